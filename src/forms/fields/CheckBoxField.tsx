import { ScriptCheckBox } from '../../script/view/ScriptSwitch';

/** A check box in a form. It holds nothing: its caller draws it again with the new value. */
export class CheckBoxField extends ScriptCheckBox {
  static componentName = 'CheckBoxField';
}
