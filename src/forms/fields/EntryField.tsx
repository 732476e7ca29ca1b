/*
 * Joins a text input to its form: subclasses draw the input and judge the text, and this class
 * keeps the answer and tells the form about it. Typed text goes through setValue, which stores it
 * at once but leaves the report to a check tied to the form's mount point. Requests from the form
 * take the other way, through the input's ref.
 */
import { createRef, type ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import type { OvTextInputProps } from '../../../OvRNLibrary/src/common/inputs/OvTextInput';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import type { AppFunction } from '../../foundation/appFunctions';
import { onSet } from '../../foundation/points';
import { GetFieldBorderStyle, GetFieldTitleStyle } from '../fieldStyles';
import { askForm, mountPoint } from '../protocol';
import { FormField, type FieldProps } from './FormField';

export interface EntryProps extends FieldProps {
  autoFocus?: boolean;
  initialValue?: string;
  placeholder?: string;
  textStyle?: StyleProp<TextStyle>;
  textInputStyle?: StyleProp<TextStyle>;
  /** Win over what the field itself tells its input. */
  textInputProps?: Partial<OvTextInputProps>;
}

interface Input {
  focus(index?: number): void;
  clear(): void;
  setEditable(editable: unknown): void;
  setValue(text: string): void;
}

/** A field that the rider types into. */
export abstract class EntryField<P extends EntryProps, I extends Input> extends FormField<P> {
  protected readonly input = createRef<I>();
  /** A field that was valid already also tells when it is full, for the focus to move on. */
  protected readonly tellsWhenFull: boolean = false;

  /**
   * Calls off the check that setValue registered last; before the first one there is nothing to
   * call off.
   */
  private stopWaiting = (): void => {};

  protected abstract isValidText(text: string): boolean;

  /**
   * Unless a subclass overrides this, isFinished stays false, however much is typed.
   */
  protected isFullText(_text: string): boolean {
    return false;
  }

  protected answers(): Record<string, AppFunction> {
    // SetText goes to the input and not to setValue, so that the text shown changes too.
    return { ...this.areaAnswers(this.focus), SetText: (text: string) => this.input.current?.setValue(text) };
  }

  /** Goes on with what has been typed. */
  protected focus = (): void => this.input.current?.focus(-1);

  /** The answer stands in the input from then on. */
  setValue = (text: string): unknown => {
    // Read before isFinished is overwritten below, because only the step from not full to full
    // counts.
    const wasFinished = this.isFinished;
    const isValid = this.isValidText(text);
    this.value = text;
    this.isFinished = isValid && this.isFullText(text);
    const isFullNow = this.tellsWhenFull && this.isFinished && !wasFinished;
    const check = () => {
      // Compares with isValid as it is when the check runs. If 15 characters are valid and 16 are
      // full, the 15th reports the change to valid; the 16th changes no validity and is reported
      // only where tellsWhenFull is set.
      if (!this.isMounted() || (isValid === this.isValid && !isFullNow)) return;
      this.isValid = isValid;
      this.report();
    };
    // A newer text replaces the waiting check of the older one, which would otherwise set isValid
    // for a text that is no longer there.
    this.stopWaiting();
    this.stopWaiting = onSet(mountPoint(this.props.parent), check);
    return this.value;
  };

  protected reset(editable?: unknown): void {
    this.input.current?.clear();
    // Without a boolean the input stays as editable as it was.
    if (typeof editable === 'boolean') this.input.current?.setEditable(editable);
    super.reset();
  }

  /** What the inputs of all fields get. */
  protected inputProps(): Partial<OvTextInputProps> {
    const { autoFocus, editable = true, spokenTitle, fieldKey, parent, textInputProps } = this.props;
    return {
      'aria-label': typeof spokenTitle === 'string' ? spokenTitle : undefined,
      autoCorrect: false,
      autoFocus: autoFocus === true && editable,
      returnKeyType: 'next',
      // An onFocus in textInputProps replaces this one, and the form is then not asked.
      onFocus: () => askForm('OnFocusForKey', parent, fieldKey),
      ...textInputProps,
    };
  }

  protected enter = (): void => askForm('OnEnterForKey', this.props.parent, { target: this });
  protected backspace = (): void => askForm('OnBackspaceForKey', this.props.parent, { target: this });

  private press = (): void => {
    const { editable = true } = this.props;
    if (!editable) return;
    // Lets a full field count as newly full again: the next full text is reported even if its
    // validity is unchanged.
    this.isFinished = false;
    this.focus();
  };

  protected abstract drawInput(): ReactNode;

  /**
   * The whole area takes the press, title included, and each layout measures it anew for
   * GetFieldRect.
   */
  render(): ReactNode {
    const { fieldTitle, titleStyle } = this.props;
    return (
      <Pressable
        ref={this.area}
        accessible={false}
        tabIndex={-1}
        onPress={this.press}
        onLayout={this.measureArea}
        style={this.areaStyle()}
      >
        <StyledText numberOfLines={1} style={[styles.title, GetFieldTitleStyle(this), titleStyle]}>
          {fieldTitle}
        </StyledText>
        <View style={GetFieldBorderStyle(this)}>{this.drawInput()}</View>
      </Pressable>
    );
  }
}

const styles = StyleSheet.create({
  // One line, but without the edge that would cut the marks below Thai letters.
  title: { textAlign: 'left', flexShrink: 0, overflow: 'visible' },
});
