import type { ReactNode } from 'react';
import { OvTextInput } from '../../../OvRNLibrary/src/common/inputs/OvTextInput';
import { isValidString } from '../../foundation/values';
import { GetFieldTextStyle } from '../fieldStyles';
import { EntryField, type EntryProps } from './EntryField';

interface TextEditProps extends EntryProps {
  /** The least number of characters. */
  validInputCount?: number;
}

/** Free text. Its starting value counts without being shown. */
export class TextEditField extends EntryField<TextEditProps, OvTextInput> {
  static componentName = 'TextEditField';

  value = this.props.initialValue;

  protected isValidText(text: string): boolean {
    const { optional, validInputCount = 1 } = this.props;
    return optional === true || text.trim().length >= validInputCount;
  }

  /** Keyboards put a blank behind a word that they suggest, and no name with one is found in a register. */
  protected getValue(): unknown {
    return isValidString(this.value) ? this.value.trim() : this.value;
  }

  protected drawInput(): ReactNode {
    const { editable = true, placeholder, textInputStyle, textStyle } = this.props;
    return (
      <OvTextInput
        ref={this.input}
        placeholder={placeholder}
        editable={editable}
        style={[GetFieldTextStyle(this), { width: '100%' }, textInputStyle, textStyle]}
        onChangeText={this.setValue}
        onEnter={this.enter}
        onBackspace={this.backspace}
        {...this.inputProps()}
      />
    );
  }
}
