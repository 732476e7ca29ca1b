import type { ReactNode } from 'react';
import { OvTextInput } from '../../../OvRNLibrary/src/common/inputs/OvTextInput';
import { isValidEmail, isValidString } from '../../foundation/values';
import { GetFieldTextStyle } from '../fieldStyles';
import { EntryField, type EntryProps } from './EntryField';

/** An e-mail address. One that is known already stays as it is until the field is reset. */
export class EmailEditField extends EntryField<EntryProps, OvTextInput> {
  static componentName = 'EmailEditField';

  value = this.props.initialValue;
  isValid = false;

  /** What it begins with may be valid; the form hears of it as soon as it is there. */
  protected joinForm(): () => void {
    const leave = super.joinForm();
    const { initialValue = '', optional } = this.props;
    if (initialValue || optional) this.setValue(initialValue);
    return leave;
  }

  protected isValidText(text: string): boolean {
    return isValidEmail(text) || (this.props.optional === true && text === '');
  }

  protected drawInput(): ReactNode {
    const { editable = true, initialValue, placeholder, textInputStyle, textStyle } = this.props;
    return (
      <OvTextInput
        ref={this.input}
        defaultValue={initialValue}
        placeholder={placeholder}
        editable={editable && !isValidString(initialValue)}
        autoCapitalize="none"
        keyboardType="email-address"
        style={[GetFieldTextStyle(this), textStyle, { width: '100%' }, textInputStyle]}
        // A blank that came along with a pasted address is not seen, but would keep the form from being sent.
        onChangeText={(text) => this.setValue(text.trim())}
        onEnter={this.enter}
        onBackspace={this.backspace}
        {...this.inputProps()}
      />
    );
  }
}
