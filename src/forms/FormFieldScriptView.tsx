import { ExcuteFunction } from '../foundation/extension';
import { CloneScript, type AnyRecord } from '../foundation/values';
import type { FormScript } from '../script-data/forms/parts';
import { ParseValueFromData } from '../script/engine/functions';
import { GetScript, SetDynamicValue } from '../script/engine/scripts';
import { FormScreen, type FormScreenProps } from './FormScreen';

export type FormViewProps = FormScreenProps & {
  /** The form's key among the forms of the script data. */
  scriptKey?: string;
  /** What the form shows and chooses from. */
  formData?: AnyRecord;
  /** Gets the values, and the page for closing it, when the form's own button names no action. */
  onSubmit?: (values: AnyRecord, page: FormFieldScriptView) => void;
};

/** Any form of the script data, as a page of its own or inside another screen. */
export class FormFieldScriptView extends FormScreen<FormViewProps> {
  static componentName = 'FormFieldScriptView';

  _FORM_DATA_: AnyRecord = this.props.formData ?? {};
  private readonly source: Partial<FormScript>;

  constructor(props: FormViewProps) {
    super(props);
    this.source = GetScript('FormFields', props.scriptKey);
    this.startForm(this.filledScript(), { submitButton: CloneScript(this.source.submitButton) });
  }

  /** A copy of the script with the values of now. */
  private filledScript(): Partial<FormScript> {
    const script = CloneScript(this.source);
    ParseValueFromData({ script, datas: this._FORM_DATA_, target: this });
    return script;
  }

  SetDynamicValue = ({ type, key, value, update = false, onFinished }: ValueRequest): void => {
    SetDynamicValue({ type, key, value, target: this });
    this.scripts = this.filledScript();
    if (update) this.forceUpdate();
    ExcuteFunction(onFinished);
  };

  protected setDynamicValue = this.SetDynamicValue;

  submit = (values: AnyRecord): void => this.props.onSubmit?.(values, this);
}

interface ValueRequest {
  type?: string;
  key?: string;
  value?: unknown;
  update?: boolean;
  onFinished?: () => void;
}
