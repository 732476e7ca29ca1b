import type { ReactNode } from 'react';
import { Keyboard, View, type ScrollView, type TextStyle } from 'react-native';
import { ButtonPress } from '../../OvRNLibrary/src/common/base/press';
import { drawGuarded } from '../../OvRNLibrary/src/common/base/DrawingGuard';
import { ShowColorButton } from '../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { GetIPhoneXBottomSpace } from '../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../OvRNLibrary/src/common/text/StyledText';
import { SetAnalyticsViewEvent } from '../foundation/analytics';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { RegisterCommandGroups } from '../script/commands/group';
import { ClassExtention, ExcuteFunction } from '../foundation/extension';
import { APP_COLOR } from '../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../foundation/looks/styles';
import { SetInitializePoint } from '../foundation/points';
import {
  CloneScript,
  GetComponentName,
  isRecord,
  isValidFunction,
  isValidNumber,
  isValidString,
  ReplaceAll,
  type AnyRecord,
} from '../foundation/values';
import type { FormRow, FormScript } from '../script-data/forms/parts';
import { GetDynamicFunction, ParseValueFromData } from '../script/engine/functions';
import { ExcuteNavigateAction } from '../script/engine/registry';
import { ConvertScriptStyle } from '../script/engine/scripts';
import { GetSubmitButtonStyle } from '../script/view/controls';
import { CheckVisibility } from '../script/view/visibility';
import { drawField } from './drawField';
import type { FormField } from './fields/FormField';
import {
  answerForForm,
  askForm,
  GetFieldValue,
  IsFieldValid,
  mountPoint,
  ResetFieldValue,
  SetFieldFocus,
} from './protocol';

/** The screen that shows the form. */
export interface FormHost {
  props: {
    onChanged?: (change: { changedFieldKey?: string; allValuesForKeys: AnyRecord }) => void;
    /** In the middle of the screen, which makes room for the keyboard by itself. */
    inPopup?: boolean;
  };
  /** The form script with the host's values filled in. */
  scripts?: Partial<FormScript>;
  _FORM_DATA_?: AnyRecord;
  submit?: (values: AnyRecord) => void;
}

export type FormSettings = Omit<Partial<FormScript['formField']['extentionProps']>, 'onFocused'> & {
  onFocused?: Record<string, string> | ((key: string) => void);
  didMountFn?: unknown;
  submitButton?: FormScript['submitButton'];
};

type Report = { target?: FormField };

const FOCUS_PAUSE = 100;

/** How many forms of a name are mounted. One that closes must leave the point to the others. */
const mounted = new Map<string, number>();

function countForm(point: string, change: 1 | -1): void {
  const count = (mounted.get(point) ?? 0) + change;
  mounted.set(point, count);
  SetInitializePoint({ key: point, set: count > 0 });
}

/**
 * Makes a screen a form: draws the fields of its script, knows which of them are valid, moves the focus on and hands the
 * values over.
 */
export class FormFieldExtention extends ClassExtention<FormHost> {
  state = { allInputValid: false, focusedKey: '' };

  readonly #validity: Record<string, boolean>;
  readonly #keys: string[];
  readonly #settings: FormSettings;
  // Reports and questions come faster than the host draws, so its state is never asked.
  #isValid: boolean;
  #focusedKey: string;

  constructor(host: FormHost, settings: FormSettings = {}) {
    super(host);
    this.target = host;
    this.#settings = settings;
    this.#validity = { ...settings.validateInputs };
    this.#keys = Object.keys(this.#validity);
    this.#isValid = this.#areAllValid();
    this.state = { allInputValid: this.#isValid, focusedKey: '', ...settings.state };
    this.#focusedKey = this.state.focusedKey;
    SetInitializePoint({ key: mountPoint(host), set: false });
  }

  commands() {
    return { KeyboardDismiss: () => Keyboard.dismiss(), ResetAllInput: this.#resetAll };
  }

  extentionDidMount = (): (() => void) => {
    const form = this.target;
    RegisterCommandGroups(() => this.commands());
    const leave = answerForForm(form, {
      ValidateInput: this.validateInput,
      OnEnterForKey: this.#enter,
      OnBackspaceForKey: this.onBackscaseForKey,
      OnFocusForKey: this.onFocused,
      GetFocusedKey: () => this.#focusedKey,
    });
    ExcuteFunction(GetDynamicFunction({ scriptBlock: this.#settings.didMountFn, target: form }));
    void SetAnalyticsViewEvent({ viewName: form.scripts?.analyticsKey });
    countForm(mountPoint(form), 1);
    // Only now can the fields ask which of them has the focus.
    if (isValidString(this.#focusedKey)) this.setState({ focusedKey: this.#focusedKey });
    return () => {
      leave();
      countForm(mountPoint(form), -1);
    };
  };

  #areAllValid(): boolean {
    return Object.values(this.#validity).every((isValid) => isValid === true);
  }

  #resetAll = ({ focusKey }: { focusKey?: string } = {}): void => {
    for (const key of this.#keys) ResetFieldValue(this.target, key);
    if (isValidString(focusKey)) setTimeout(() => SetFieldFocus(this.target, focusKey), FOCUS_PAUSE);
  };

  #leaveScrollView = (): void => {};

  setScrollViewRef = (view: ScrollView | null): void => {
    this.#leaveScrollView();
    if (!view) return;
    this.#leaveScrollView = answerForForm(this.target, {
      ScrollTo: (place?: number | { y?: number; animated?: boolean }) => {
        const { y, animated = true } = isValidNumber(place) ? { y: place } : (place ?? {});
        view.scrollTo({ y, animated });
      },
      ScrollToEnd: (animated?: unknown) => view.scrollToEnd({ animated: animated !== false }),
      // Platforms keep the focused field in view themselves; scripts may still ask.
      ScrollToRect: () => {},
      ScrollToField: () => {},
    });
  };

  onFocused = (key: string): void => {
    const { onFocused } = this.#settings;
    if (isValidFunction(onFocused)) onFocused(key);
    else if (isValidString(onFocused?.[key])) {
      const name = ReplaceAll(onFocused[key], '$parentKey', GetComponentName(this.target));
      ExcuteAppFunction(ReplaceAll(name, '$fieldKey', key));
    }
    if (key !== this.#focusedKey) this.setState({ focusedKey: key });
    this.#focusedKey = key;
    askForm('ScrollToField', this.target, key);
  };

  onEnterForKey = ({ target, isFinished = true }: Report & { isFinished?: boolean }): void => {
    const next = target?.props.nextFieldKey;
    if (target?.isValid !== true || !isFinished || !isValidString(next)) return;
    if (IsFieldValid(this.target, next) !== true) ResetFieldValue(this.target, next);
    SetFieldFocus(this.target, next);
  };

  /** The key after the last field means the button below. */
  #enter = (report: Report): void => {
    if (isValidString(report.target?.props.nextFieldKey)) this.onEnterForKey(report);
    else if (this.#areAllValid()) ButtonPress(this.#submit);
  };

  onBackscaseForKey = ({ target }: Report): void => {
    if (!target || target.isValid || target.isFinished || target.value) return;
    const before = target.props.prevFieldKey;
    if (isValidString(before)) SetFieldFocus(this.target, before);
  };

  /** A field reports that its validity has changed, or that something was chosen. True when the button changes with it. */
  validateInput = ({ target }: Report = {}): boolean => {
    const changedFieldKey = target?.props.fieldKey;
    if (target) {
      this.onEnterForKey({ target, isFinished: target.isFinished });
      if (isValidString(changedFieldKey)) this.#validity[changedFieldKey] = target.isValid;
    }
    this.target.props.onChanged?.({ changedFieldKey, allValuesForKeys: this.getAllValuesForKeys() });
    const isValid = this.#areAllValid();
    if (isValid === this.#isValid) return false;
    this.#isValid = isValid;
    this.setState({ allInputValid: isValid });
    return true;
  };

  getAllValuesForKeys = (): AnyRecord =>
    Object.fromEntries(this.#keys.map((key) => [key, GetFieldValue(this.target, key)]));

  renderTitle = (title: FormScript['mainTitle']): ReactNode => drawText(title, 24, TITLE, 'heading');

  renderDescription = (description: FormScript['description']): ReactNode => drawText(description, 16, DESCRIPTION);

  renderField = (request: RowRequest): ReactNode =>
    drawGuarded(`fieldKey_${request.index}`, () => this.#drawRow(request));

  #drawRow = ({ data: row, setDynamicValue }: RowRequest): ReactNode => {
    if (!CheckVisibility(row.visibility, this.target)) return null;
    const focusedKey = this.#focusedKey;
    // What a fixed text joins, such as the parts of a number, stands on one line.
    const columnGap = row.fields?.every(({ key }) => isValidString(key)) ? 12 : 0;
    return (
      <View style={[ROW, { columnGap }, ConvertScriptStyle({ style: row.viewStyle })]}>
        {row.fields?.map((field, place, fields) =>
          drawField({
            field,
            place,
            host: this.target,
            autoFocus: field.key === focusedKey,
            // The parts of a number stand under one title.
            spokenTitle: fields.findLast(({ title }, index) => index <= place && isValidString(title))?.title,
            setDynamicValue,
          }),
        )}
      </View>
    );
  };

  renderSubmitButton = ({ submitButton }: { submitButton?: Pick<NonNullable<FormScript['submitButton']>, 'title'> }) =>
    ShowColorButton({
      ...GetSubmitButtonStyle({ enable: this.getState('allInputValid') }),
      text: submitButton?.title as string,
      buttonStyle: { borderRadius: 0 },
      viewStyle: { flexGrow: 0, marginBottom: this.target.props.inPopup ? 0 : GetIPhoneXBottomSpace() },
      onButtonPress: this.#submit,
    });

  #submit = (): void => {
    const form = this.target;
    const values = this.getAllValuesForKeys();
    if (form._FORM_DATA_) form._FORM_DATA_.allFieldsValues = values;
    const script: AnyRecord = CloneScript(this.#settings.submitButton) ?? {};
    ParseValueFromData({ script, datas: form._FORM_DATA_, target: form, parseFunction: true });
    const { appFunction, navigateAction } = script;
    if (isRecord(appFunction)) {
      ExcuteAppFunction(appFunction.functionName, appFunction.props, appFunction.nextActions);
    } else if (isRecord(navigateAction)) ExcuteNavigateAction({ navigateAction });
    else form.submit?.(values);
  };
}

interface RowRequest {
  data: FormRow;
  index: number;
  setDynamicValue?: (request: AnyRecord) => void;
}

const TITLE: TextStyle = { marginTop: 20, ...systemWeights.bold };
const DESCRIPTION: TextStyle = { marginTop: 12, ...systemWeights.regular };

function drawText(
  { text, style }: NonNullable<FormScript['mainTitle']> = {},
  size: number,
  look: TextStyle,
  role?: 'heading',
): ReactNode {
  if (!isValidString(text)) return null;
  const plain = { marginLeft: 8, fontSize: ScaleSize(size), color: APP_COLOR.KIVOTER.GREY[1100] };
  return (
    <StyledText role={role} style={[plain, { textAlign: 'left' }, look, style]}>
      {text}
    </StyledText>
  );
}

const ROW = {
  width: '100%',
  flexDirection: 'row',
  justifyContent: 'flex-start',
  alignItems: 'flex-start',
} as const;
