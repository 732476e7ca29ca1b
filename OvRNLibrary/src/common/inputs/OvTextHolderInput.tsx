import { createRef, type ReactNode } from 'react';
import {
  Animated,
  Platform,
  Pressable,
  StyleSheet,
  View,
  type BlurEvent,
  type FocusEvent,
  type MeasureOnSuccessCallback,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { absoluteFillObject, ScaleSize } from '../../../../src/foundation/looks/styles';
import { isValidString } from '../../../../src/foundation/values';
import { ButtonPress } from '../base/press';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { NATIVE_DRIVER } from '../overlays/animate';
import { COMMON_COLOR } from '../style/palette';
import { FittedText } from '../text/FittedText';
import { StyledText, type StyledTextProps } from '../text/StyledText';
import { moveCursorToEnd } from './cursor';
import { maskBoxes, type MaskBox } from './maskBoxes';
import { OvTextInput, type OvTextInputProps } from './OvTextInput';

export type RenderCharOptions = {
  curIndex: number;
  curChar: string;
  fontSize: number;
  /** The blinking bar, in the box that is typed into while the input has focus. */
  cursor?: ReactNode;
  isPlaceholder: boolean;
};

export type OvTextHolderInputProps = {
  /** The text at the start. */
  value?: string;
  /** One box for each character: "X" is an input slot, anything else a box that shows just that. */
  inputMask: string;
  /** One character for each slot; the text gets no longer than this. */
  placeholder?: string;
  /** Stands in place of the boxes while the input is empty and not in use. */
  placeholderText?: string;
  maxInputCount?: number;
  isPasscode?: boolean;
  /** The text fills the slots from the right. */
  reverse?: boolean;
  viewSize?: { width: number; height: number };
  viewProps?: StyleProp<ViewStyle>;
  textProps?: Partial<StyledTextProps>;
  textInputProps?: Partial<OvTextInputProps>;
  cursorStyle?: StyleProp<ViewStyle>;
  /** Draws one box. The default box shows only typed characters, without literals, placeholders or a cursor. */
  renderCharFn?: (options: RenderCharOptions) => ReactNode;
  useHaptic?: boolean;
  autoFocus?: boolean;
  editable?: boolean;
  style?: StyleProp<TextStyle>;
  /** A returned text takes the place of the typed one. */
  onChangeText?: (text: string) => unknown;
  /** What of a typed or pasted text is meant, before anything is cut off. */
  readText?: (text: string) => string;
  onBackspace?: () => void;
  onEnter?: OvTextInputProps['onEnter'];
  onFocus?: (event: FocusEvent) => void;
  onBlur?: (event: BlurEvent) => void;
};

type State = { focused: boolean; editable: boolean };

const NUMBER_KEYBOARDS: (string | undefined)[] = ['numeric', 'number-pad', 'phone-pad'];

/** Keyboard and screen reader find the input; the boxes before it would be read one by one. */
const FOR_FINGERS = { role: 'none', 'aria-hidden': true, accessible: false, tabIndex: -1 } as const;

/** Screen readers of phones pass over the unseen input, so there the ground below the boxes stands for it. */
const HAS_SPOKEN_GROUND = Platform.OS !== 'web';

const BLINK_TIME = 500;
const BLINK_FADE_TIME = 200;

/** A row of boxes, one for each character, over an unseen input that holds the keyboard's focus. */
export class OvTextHolderInput extends SafeMountComponent<OvTextHolderInputProps, State> {
  static componentName = 'OvTextHolderInput';

  state: State = {
    focused: false,
    editable: this.props.editable !== false && this.props.textInputProps?.editable !== false,
  };

  private text = this.capped(this.props.value ?? '');
  private readonly input = createRef<OvTextInput>();
  private readonly row = createRef<View>();
  private readonly cursorOpacity = new Animated.Value(0);
  private cursorVisible = false;
  private blinking: ReturnType<typeof setInterval> | undefined;

  didMount = (): (() => void) => () => clearInterval(this.blinking);

  /** Keeps the characters before `index`, all of them below 0, and opens the keyboard. */
  focusIndex(index: number, notify = false): void {
    if (index >= 0 && index < this.text.length) {
      this.text = this.text.slice(0, index);
      if (notify) this.report();
      this.forceUpdate();
    }
    this.input.current?.focus();
  }

  /** Starts over; `focus(-1)` goes on with the text as it is. */
  focus(index = 0): void {
    this.focusIndex(index, true);
  }

  resetInput(): void {
    this.focusIndex(0, true);
  }

  clear(): void {
    if (this.text === '') return;
    this.text = '';
    this.props.onChangeText?.('');
    this.forceUpdate();
  }

  setValue(text: string): void {
    this.text = this.capped(text);
    this.report();
    this.forceUpdate();
  }

  setEditable(value: unknown): void {
    if (value === undefined || value === null || value === this.state.editable) return;
    this.setState({ editable: Boolean(value) });
    this.input.current?.setEditable(Boolean(value));
  }

  measure(callback: MeasureOnSuccessCallback): void {
    this.row.current?.measure(callback);
  }

  /**
   * What the boxes take of a text. Riders paste numbers with hyphens and blanks, and browsers fill them in so: those have to
   * go before the text is cut, or its last digits would.
   */
  private capped(text: string): string {
    const { placeholder, maxInputCount = Infinity, textInputProps } = this.props;
    const isNumber = NUMBER_KEYBOARDS.includes(textInputProps?.keyboardType);
    const places = isValidString(placeholder) ? placeholder.length : Infinity;
    return (isNumber ? text.replace(/\D/g, '') : text).slice(0, Math.min(places, maxInputCount));
  }

  private report(): void {
    const replacement = this.props.onChangeText?.(this.text);
    if (typeof replacement === 'string') this.text = replacement;
  }

  private changeText = (typed: string): void => {
    const text = this.capped(this.props.readText?.(typed) ?? typed);
    // A further key in a full input changes nothing, and a full code must not be sent a second time.
    if (text !== this.text) {
      this.text = text;
      const replacement = this.props.onChangeText?.(text);
      if (isValidString(replacement)) this.text = replacement;
    }
    this.forceUpdate();
  };

  private blink = (): void => {
    this.cursorVisible = !this.cursorVisible;
    const toValue = this.cursorVisible ? 1 : 0;
    Animated.timing(this.cursorOpacity, { toValue, duration: BLINK_FADE_TIME, useNativeDriver: NATIVE_DRIVER }).start();
  };

  private focused = (event: FocusEvent): void => {
    clearInterval(this.blinking);
    // The bar first shows one blink after the focus.
    this.cursorVisible = this.state.focused;
    this.blinking = setInterval(this.blink, BLINK_TIME);
    (this.props.onFocus ?? this.props.textInputProps?.onFocus)?.(event);
    this.setState({ focused: true });
  };

  private blurred = (event: BlurEvent): void => {
    clearInterval(this.blinking);
    (this.props.onBlur ?? this.props.textInputProps?.onBlur)?.(event);
    this.setState({ focused: false });
  };

  render(): ReactNode {
    const { textProps = {}, placeholderText, style } = this.props;
    const { focused, editable } = this.state;
    const rowStyle = StyleSheet.flatten(style) ?? {};
    const textStyle = StyleSheet.flatten(textProps.style as StyleProp<TextStyle>) ?? {};
    const fontSize = rowStyle.fontSize ?? textStyle.fontSize ?? ScaleSize(14);
    const spacesBetween = rowStyle.justifyContent === 'space-between';
    const showsPlaceholderText = isValidString(placeholderText) && this.text === '' && !focused;
    return (
      <View ref={this.row} style={[styles.row, { pointerEvents: editable ? 'auto' : 'none' }, rowStyle as ViewStyle]}>
        {textStyle.textAlign === 'right' && <View style={styles.leadingSpace} />}
        {(HAS_SPOKEN_GROUND || !spacesBetween) && (
          <Pressable
            {...(HAS_SPOKEN_GROUND ? this.spoken() : FOR_FINGERS)}
            style={absoluteFillObject}
            onPress={() => this.press(this.text.length)}
          />
        )}
        {!showsPlaceholderText && this.drawBoxes(fontSize)}
        {!spacesBetween && <View style={styles.trailingSpace} />}
        {showsPlaceholderText && (
          <Pressable {...FOR_FINGERS} style={styles.placeholderText} onPress={() => this.press(0)}>
            <FittedText
              {...textProps}
              style={[textStyle, { color: COMMON_COLOR.appPlaceholderText, height: undefined }]}
            >
              {placeholderText}
            </FittedText>
          </Pressable>
        )}
        {this.drawInput()}
      </View>
    );
  }

  /** An iPhone would press what lies in the middle, which is a box. */
  private spoken() {
    const { textInputProps = {}, isPasscode } = this.props;
    const isSecret = isPasscode || textInputProps.secureTextEntry;
    return {
      'aria-label': textInputProps['aria-label'] ?? textInputProps.accessibilityLabel,
      'aria-disabled': !this.state.editable,
      'aria-valuetext': isSecret ? '•'.repeat(this.text.length) : this.text.split('').join(' '),
      onAccessibilityTap: () => this.press(this.text.length),
    };
  }

  private press(index: number): void {
    ButtonPress(() => this.focusIndex(index, true));
  }

  private drawInput(): ReactNode {
    const { autoFocus, textInputProps, onBackspace, onEnter, useHaptic = true } = this.props;
    return (
      <OvTextInput
        autoFocus={autoFocus === true}
        autoCorrect={false}
        autoCapitalize="none"
        selectTextOnFocus={false}
        caretHidden
        {...textInputProps}
        ref={this.input}
        value={this.text}
        style={styles.input}
        editable={this.state.editable}
        // The platform would cut a pasted text before its digits are picked out.
        maxLength={undefined}
        onBackspace={onBackspace}
        onEnter={onEnter}
        useHaptic={useHaptic}
        onChangeText={this.changeText}
        // The boxes show the cursor behind the text, so that is where it must be.
        onSelectionChange={({ target }) => moveCursorToEnd(target)}
        onFocus={this.focused}
        onBlur={this.blurred}
      />
    );
  }

  private drawBoxes(fontSize: number): ReactNode {
    const { inputMask, placeholder, reverse, renderCharFn } = this.props;
    return maskBoxes({ mask: inputMask ?? '', text: this.text, placeholder, reverse }).map((box, index) => (
      // Boxes are their places.
      <Pressable key={index} {...FOR_FINGERS} onPress={() => this.press(box.slot)}>
        {renderCharFn
          ? renderCharFn({
              curIndex: box.slot,
              curChar: box.char,
              fontSize,
              cursor: box.isCursor && this.state.focused && this.state.editable ? this.drawCursor(fontSize) : undefined,
              isPlaceholder: box.isPlaceholder,
            })
          : this.drawDefaultBox(box, index)}
      </Pressable>
    ));
  }

  private drawCursor(fontSize: number): ReactNode {
    const { reverse, cursorStyle } = this.props;
    return (
      <Animated.View
        style={[
          styles.cursor,
          { height: fontSize + 4, alignSelf: reverse ? 'flex-end' : 'flex-start' },
          cursorStyle,
          { opacity: this.cursorOpacity },
        ]}
      />
    );
  }

  private drawDefaultBox({ isCursor }: MaskBox, index: number): ReactNode {
    const { viewSize = { width: 40, height: 60 }, viewProps, textProps, isPasscode } = this.props;
    const char = this.text.charAt(index);
    return (
      <View style={[styles.box, viewSize, { backgroundColor: isCursor ? '#CCDDDD' : '#ffffff' }, viewProps]}>
        <StyledText {...textProps}>{isPasscode && char ? '*' : char}</StyledText>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { flex: 1, alignSelf: 'stretch', flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center' },
  leadingSpace: { height: 40, flexShrink: 1, flexGrow: 100 },
  trailingSpace: { flex: 1, pointerEvents: 'none' },
  placeholderText: { ...absoluteFillObject, justifyContent: 'center' },
  cursor: { width: 2, borderRadius: 2, backgroundColor: '#0000CC99' },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    margin: 8,
    borderRadius: 8,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: '#CCCCCC',
  },
  input: {
    position: 'absolute',
    opacity: 0,
    pointerEvents: 'none',
    // Some browsers zoom in on an input with smaller letters.
    fontSize: 16,
    // A browser scrolls to the focused input, so there it lies over the row.
    ...Platform.select({ web: { left: 0, right: 0, top: 0, bottom: 0, width: '100%' }, default: { left: 10000 } }),
  },
});
