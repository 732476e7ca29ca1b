import type { ReactNode } from 'react';
import { StyleSheet, type TextStyle } from 'react-native';
import { OvTextHolderInput, type RenderCharOptions } from '../../../OvRNLibrary/src/common/inputs/OvTextHolderInput';
import { isValidString } from '../../foundation/values';
import { GetFieldTextStyle } from '../fieldStyles';
import { CURSOR, drawCharBox, type CharProps } from './charBox';
import { EntryField, type EntryProps } from './EntryField';
import { readerFor } from './expiry';

interface MaskTextEditProps extends EntryProps, CharProps {
  /** "X" is a place for a character; all others are drawn as they are. */
  inputMask?: string;
  /** Stands there while the input is empty and not in use. */
  placeholderText?: string;
  validInputCount?: number;
  /** With so many characters it is full and takes no more. */
  finishedInputCount?: number;
  children?: ReactNode;
}

/** A pattern to fill in, such as a card number or a date. */
export class MaskTextEditField extends EntryField<MaskTextEditProps, OvTextHolderInput> {
  static componentName = 'MaskTextEditField';

  value = this.props.initialValue;
  protected readonly tellsWhenFull = true;

  private get validCount(): number {
    const { validInputCount, placeholder, inputMask = '' } = this.props;
    return validInputCount ?? (isValidString(placeholder) ? placeholder : inputMask).length;
  }

  private get fullCount(): number {
    return this.props.finishedInputCount ?? this.validCount;
  }

  protected isValidText(text: string): boolean {
    return this.props.optional === true || text.length >= this.validCount;
  }

  protected isFullText(text: string): boolean {
    return text.length >= this.fullCount;
  }

  protected drawInput(): ReactNode {
    const { inputMask = '', placeholder, placeholderText, textInputStyle, textStyle, editable, children } = this.props;
    const style = StyleSheet.flatten([GetFieldTextStyle(this), textInputStyle, textStyle]);
    return (
      <>
        <OvTextHolderInput
          ref={this.input}
          value={this.value}
          inputMask={inputMask}
          placeholder={placeholder}
          placeholderText={placeholderText}
          maxInputCount={this.fullCount}
          editable={editable}
          // The space between the characters is that of their boxes; a whole text has none of it.
          textProps={{ style: { ...style, letterSpacing: undefined } }}
          cursorStyle={CURSOR}
          renderCharFn={(char) => this.drawChar(char, style)}
          readText={readerFor(placeholder)}
          onChangeText={this.setValue}
          onEnter={this.enter}
          onBackspace={this.backspace}
          textInputProps={this.inputProps()}
        />
        {children}
      </>
    );
  }

  private drawChar(char: RenderCharOptions, textStyle: TextStyle): ReactNode {
    const { charStyles, additionalPlaceholderColor, editable = true } = this.props;
    return drawCharBox(char, {
      charStyles,
      additionalPlaceholderColor,
      textStyle,
      validCount: this.validCount,
      editable,
      spacing: (ofText, ofChar) => ofText + ofChar,
    });
  }
}
