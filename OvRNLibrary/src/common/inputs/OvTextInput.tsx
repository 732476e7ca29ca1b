import type { ReactNode } from 'react';
import {
  Keyboard,
  Platform,
  StyleSheet,
  TextInput,
  type BlurEvent,
  type FocusEvent,
  type TextInputKeyPressEvent,
  type TextInputProps,
  type TextInputSubmitEditingEvent,
  type TextStyle,
} from 'react-native';
import { isValidString } from '../../../../src/foundation/values';
import { guarded } from '../base/attempt';
import { GiveFocus } from '../base/focus';
import { holdsEntries } from '../base/halfFilled';
import { HapticFeedback } from '../base/haptics';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { COMMON_COLOR } from '../style/palette';
import { GetGlobalFontFamily } from '../text/OvText';
import { cutText } from '../text/strings';
import { scalingSettings, type ScalingProps } from '../text/textScale';
import { heldCursor } from './cursor';

export type OvTextInputProps = Omit<TextInputProps, 'onChangeText'> &
  ScalingProps & {
    /** A returned text takes the place of the typed one. */
    onChangeText?: (text: string) => unknown;
    /** Backspace in an input that is empty already, which leads to the field before. */
    onBackspace?: () => void;
    onEnter?: (event?: TextInputSubmitEditingEvent | TextInputKeyPressEvent) => void;
    /** A tick for each key. */
    useHaptic?: boolean;
    setReference?: (input: TextInput | null) => void;
  };

const IN_BROWSER = Platform.OS === 'web';
/** An iPhone counts a Korean vowel before it joins its syllable, and refuses to finish the last one of a full field. */
const CUTS_ITSELF = Platform.OS === 'ios';

/** For smaller letters the browser of an iPhone enlarges the whole page, and leaves it so. */
const SMALLEST_IN_BROWSER = 16;
const LETTERS_OF_BROWSER = 14;

/** On phones a press into a field is the field's alone. A browser tells what lies around it, too, such as a row that closes it. */
const OWN_PRESSES = IN_BROWSER && { onClick: (event: { stopPropagation(): void }) => event.stopPropagation() };

type State = { focused: boolean; editable: boolean };

const BARE: TextStyle = Platform.select({
  android: { padding: 0 },
  // The fields have frames of their own; the browser's would stand beside them, and its usual style knows no width.
  web: { outlineStyle: 'solid', outlineWidth: 0 },
  default: {},
});

/** The one text input of the app. It always shows the text that it holds. */
export class OvTextInput extends SafeMountComponent<OvTextInputProps, State> {
  static componentName = 'OvTextInput';

  state: State = { focused: false, editable: this.props.editable !== false };

  private text = this.props.value ?? this.props.defaultValue ?? '';
  private input: TextInput | null = null;
  private isTyped = false;

  didMount = (): (() => void) => {
    // A browser gives the focus while the screen is still being put together, when nobody there can hear of it.
    if (IN_BROWSER && this.props.autoFocus) queueMicrotask(() => this.focus());
    const release = holdsEntries(() => this.isTyped && this.text !== '');
    return () => {
      release();
      // React Native forgets the field before it takes its focus, and Android's keyboard would stay.
      if (!IN_BROWSER && this.input?.isFocused()) this.input.blur();
    };
  };

  focus(): void {
    // The back key closes Android's keyboard and leaves the field its focus: asked for it again, it would do nothing.
    if (Platform.OS === 'android' && this.input?.isFocused() && !Keyboard.isVisible()) this.input.blur();
    if (IN_BROWSER) GiveFocus(this.input);
    else this.input?.focus();
  }

  clear(): void {
    if (this.text !== '') {
      this.text = '';
      this.props.onChangeText?.('');
      this.forceUpdate();
    }
    this.input?.clear();
  }

  setEditable(editable: unknown): void {
    if (typeof editable === 'boolean' && editable !== this.state.editable) this.setState({ editable });
  }

  setValue(text: string): void {
    this.text = text;
    const replacement = this.props.onChangeText?.(text);
    if (typeof replacement === 'string') this.text = replacement;
    this.forceUpdate();
  }

  private setInput = (input: TextInput | null): void => {
    this.input = input;
    guarded('setReference', this.props.setReference, input);
  };

  private changeText = (typed: string): void => {
    const text = CUTS_ITSELF ? cutText(typed, this.props.maxLength ?? Infinity, this.text) : typed;
    if (text === this.text) return;
    this.text = text;
    this.isTyped = true;
    const putBackCursor = heldCursor(this.input);
    const replacement = this.props.onChangeText?.(text);
    if (isValidString(replacement)) this.text = replacement;
    this.forceUpdate(this.text === text ? undefined : putBackCursor);
  };

  private pressKey = (event: TextInputKeyPressEvent): void => {
    const { onBackspace, onEnter, multiline, useHaptic } = this.props;
    const { key } = event.nativeEvent;
    if (key === 'Backspace' && this.text === '') onBackspace?.();
    // In one line the same press also submits, and that is when it counts.
    else if (key === 'Enter' && multiline) onEnter?.(event);
    if (useHaptic) HapticFeedback();
    this.props.onKeyPress?.(event);
  };

  private submit = (event: TextInputSubmitEditingEvent): void => {
    this.props.onEnter?.(event);
    this.props.onSubmitEditing?.(event);
  };

  private focused = (event: FocusEvent): void => {
    this.props.onFocus?.(event);
    this.setState({ focused: true });
  };

  private blurred = (event: BlurEvent): void => {
    this.props.onBlur?.(event);
    this.setState({ focused: false });
  };

  render(): ReactNode {
    const { style, fontScaling, maxScaling, defaultValue, value, ...props } = this.props;
    const { editable } = this.state;
    const ownStyle = StyleSheet.flatten(style);
    const isSmall = (ownStyle?.fontSize ?? LETTERS_OF_BROWSER) < SMALLEST_IN_BROWSER;
    // A text handed in replaces the inner one too, or Backspace in an emptied input would go unnoticed.
    if (value !== undefined) this.text = value;
    return (
      <TextInput
        {...scalingSettings({ fontScaling, maxScaling })}
        lineBreakStrategyIOS="hangul-word"
        {...(editable && OWN_PRESSES)}
        {...props}
        value={this.text}
        maxLength={CUTS_ITSELF ? undefined : props.maxLength}
        editable={editable}
        autoFocus={!IN_BROWSER && props.autoFocus}
        placeholderTextColor={props.placeholderTextColor ?? COMMON_COLOR.appPlaceholderText}
        blurOnSubmit={false}
        onChangeText={this.changeText}
        onKeyPress={this.pressKey}
        onSubmitEditing={this.submit}
        onFocus={this.focused}
        onBlur={this.blurred}
        ref={this.setInput}
        style={[
          { overflow: 'visible', textAlignVertical: 'center', fontFamily: GetGlobalFontFamily() },
          BARE,
          ownStyle,
          IN_BROWSER && isSmall && { fontSize: SMALLEST_IN_BROWSER },
          !editable && { color: COMMON_COLOR.appMoreLightText },
        ]}
      />
    );
  }
}
