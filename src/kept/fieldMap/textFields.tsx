/*
 * Draws the text fields of a form, as a plain input, a masked input or fixed text, with an
 * optional title and button. `RenderTextField` builds the frame and picks one of the three. Both
 * inputs share the same handlers, which write typed text into the field and move the focus to
 * other fields by key. They also leave a setter in the field while mounted, through which the page
 * can change the text from outside. Messages and prefix labels are separate pieces that a field's
 * `render` can add.
 */
import type { ReactNode } from 'react';
import { Animated, Platform, StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { ShowColorButton, type ColorButtonProps } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { OvTextHolderInput } from '../../../OvRNLibrary/src/common/inputs/OvTextHolderInput';
import { OvTextInput, type OvTextInputProps } from '../../../OvRNLibrary/src/common/inputs/OvTextInput';
import { RenderVectorIcon, type IconNames } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { absoluteFillObject, ScaleSize } from '../../foundation/looks/styles';
import { asText, isValidString } from '../../foundation/values';
import { GetAnimatedValue, type Field } from './fields';
import type { FieldDrawing } from './RenderAllFields';

/**
 * Only `key` and `field` are required, so these functions can also be called without a full
 * drawing; that is why its functions are called with `?.` below.
 */
export interface TextFieldOptions extends Partial<Omit<FieldDrawing, 'key'>> {
  key: string;
  field: Field;
  preChild?: ReactNode;
  placeholder?: string;
  placeholderText?: string;
  inputMask?: string;
  /** The fields that get the focus after Enter, and after Backspace in an empty input. */
  targetKeyAfterEnter?: string;
  targetKeyAfterBack?: string;
  maxLength?: number;
  multiline?: boolean;
  autoFocus?: boolean;
  isPassword?: boolean;
  reverse?: boolean;
  textInputProps?: Partial<OvTextInputProps>;
  textInputStyle?: StyleProp<TextStyle>;
  onFocus?: () => void;
  onBlur?: () => void;
  /** The focus moves on when they answer true. */
  onEnter?: () => unknown;
  onBackspace?: () => unknown;
  onChangeText?: (text: string) => void;
  fontSize?: number;
  boxHeight?: number;
  marginTop?: number;
  marginBottom?: number;
  button?: ColorButtonProps;
}

/**
 * Stands in for a missing handler, so that the focus moves on without asking.
 */
const always = () => true;

/** What the text of a field does, whichever input shows it. */
export function GetTextInputPropsForField(options: TextFieldOptions) {
  const { key, targetKeyAfterBack, targetKeyAfterEnter, onBackspace = always, onEnter = always } = options;
  // The answer may be a promise. Only exactly true moves the focus, so a handler that returns
  // nothing keeps it where it is.
  const goOn = async (ask: () => unknown, target?: string) => {
    if ((await ask()) === true && isValidString(target)) options.setFocusInputField?.(target);
  };
  return {
    autoFocus: options.autoFocus,
    onFocus: options.onFocus,
    onBlur: options.onBlur,
    onEnter: () => void goOn(onEnter, targetKeyAfterEnter),
    onBackspace: () => void goOn(onBackspace, targetKeyAfterBack),
    // The field is changed first, so `onChangeText` already finds the new value in it.
    onChangeText: (text: string) => {
      options.setFieldValue?.({ key, value: text });
      options.onChangeText?.(text);
    },
  };
}

/** Keeps the input, and with it the way to change its text from outside. */
const holdInput =
  ({ field, setTextInputReference }: TextFieldOptions) =>
  (input: OvTextInput | OvTextHolderInput | null) => {
    // Each drawing makes a new ref function, so React calls the old one with null and then the new
    // one with the input. The setter is renewed that way, and is gone once the input is unmounted.
    setTextInputReference?.(input);
    field.setTextValue = input ? (text) => input.setValue(text) : undefined;
  };

/**
 * The placeholder also stands in for an empty text. `isPassword` plays no part here.
 */
export const RenderText = ({ value, placeholder, fontSize = 13, textInputStyle }: TextFieldOptions): ReactNode => (
  <StyledText style={[{ fontSize: ScaleSize(fontSize) }, textInputStyle]}>{asText(value) || placeholder}</StyledText>
);

/**
 * The value is only a default; later changes from outside go through `setTextValue`.
 * `textInputProps` comes last and wins: an `onChangeText` in it would replace the one that stores
 * the text.
 */
export const RenderTextInput = (options: TextFieldOptions): ReactNode => (
  <OvTextInput
    ref={holdInput(options)}
    defaultValue={asText(options.value)}
    placeholder={options.placeholder}
    maxLength={options.maxLength}
    multiline={options.multiline}
    secureTextEntry={options.isPassword}
    style={[{ flex: 1, fontSize: ScaleSize(options.fontSize ?? 13) }, options.textInputStyle]}
    {...GetTextInputPropsForField(options)}
    {...options.textInputProps}
  />
);

/**
 * Divisors of the font size that give a character's width; others use 1.6. At size 13 a comma is
 * 3.25 wide, a hyphen 6.5 and a digit 8.125.
 */
const CHAR_SHARES: Record<string, number> = { ',': 4, '-': 2 };

/**
 * Each character is drawn in a box of its own. With `reverse`, placeholder characters are left out
 * except the one at the cursor, which would otherwise vanish with it. Passwords show dots for
 * typed characters only. Here `textInputProps` is handed on as a prop of its own and does not
 * override the handlers.
 */
export function RenderMaskTextInput(options: TextFieldOptions): ReactNode {
  const { inputMask = '', isPassword, placeholder, placeholderText, reverse, textInputProps, value } = options;
  return (
    <OvTextHolderInput
      ref={holdInput(options)}
      value={asText(value)}
      inputMask={inputMask}
      placeholder={placeholder}
      placeholderText={placeholderText}
      reverse={reverse}
      cursorStyle={{ backgroundColor: APP_COLOR.focusedCursor }}
      style={{ fontSize: ScaleSize(options.fontSize ?? 13) }}
      renderCharFn={({ curChar, cursor, fontSize, isPlaceholder }) =>
        reverse && isPlaceholder && !cursor ? null : (
          <View style={{ width: fontSize / (CHAR_SHARES[curChar] ?? 1.6) }}>
            <StyledText style={{ fontSize, color: isPlaceholder ? APP_COLOR.appPlaceholderText : APP_COLOR.appText }}>
              {isPassword && !isPlaceholder ? '●' : curChar}
            </StyledText>
            {cursor && <View style={styles.cursor}>{cursor}</View>}
          </View>
        )
      }
      textInputProps={textInputProps}
      {...GetTextInputPropsForField(options)}
    />
  );
}

/** A titled text of the page, to type into while the page is being edited. */
export function RenderTextField(options: TextFieldOptions): ReactNode {
  const { title, preChild, editable = true, enable = editable, inputMask, button } = options;
  // Without a title the top margin turns negative: with the default 8 the row moves up by 8
  // instead of keeping that distance from the title.
  const { boxHeight = 40, marginTop = 8, marginBottom = 18 } = options;
  // The mask is asked first, so a masked field is drawn by `RenderMaskTextInput` whatever
  // `editable` says.
  const draw = isValidString(inputMask) ? RenderMaskTextInput : editable ? RenderTextInput : RenderText;
  // The button works only if its own `enable` is exactly true and the field is enabled too. Its
  // colour can be replaced by the caller, but text and view style come after the spread and are
  // fixed.
  return (
    <View style={{ marginBottom }}>
      {isValidString(title) && <StyledText style={[styles.title, { fontSize: ScaleSize(14) }]}>{title}</StyledText>}
      <View
        style={[styles.row, { height: ScaleSize(boxHeight), marginTop: isValidString(title) ? marginTop : -marginTop }]}
      >
        {preChild}
        <View style={[styles.input, button && styles.besideButton]}>{draw(options)}</View>
        {button &&
          ShowColorButton({
            buttonColor: '#666666',
            ...button,
            enable: button.enable === true && enable,
            textStyle: { fontSize: 13 },
            viewStyle: { width: ScaleSize(76), height: ScaleSize(40) },
          })}
      </View>
    </View>
  );
}

interface MessageOptions {
  field: Field;
  errorMessage?: string;
  errorIcon?: IconNames;
  messageColor?: string;
}

/** Lies over the field and shows while the field's animated value is up. */
export function RenderAnimatedMessage({
  field,
  errorMessage,
  errorIcon = { customIconName: 'check' },
  messageColor = '#FF3A14',
}: MessageOptions): ReactNode {
  // Leaves before the animated value is created. That value starts at 0, so a message stays
  // invisible until something such as `BlinkAnimatedValue` raises it.
  if (!isValidString(errorMessage)) return null;
  return (
    <Animated.View style={[styles.message, { opacity: GetAnimatedValue(field) }]}>
      {RenderVectorIcon({ vectorIconNames: errorIcon, iconStyle: { color: messageColor } })}
      <StyledText style={{ color: messageColor }}>{errorMessage}</StyledText>
    </Animated.View>
  );
}

interface PrefixOptions {
  editable?: boolean;
  size?: number;
  left?: number;
  paddingTop?: number;
  paddingLeft?: number;
  prifix?: string;
}

/** A label at the left edge of an input, and the room that its text must leave there. */
export function GetEditorPrifix({
  editable = true,
  size = 13,
  left = 8,
  paddingTop = 3,
  paddingLeft = Platform.OS === 'ios' ? 31 : 29,
  prifix,
}: PrefixOptions = {}): { preChild: ReactNode; textInputStyle: TextStyle } {
  const color = editable ? APP_COLOR.appLightText : APP_COLOR.appPlaceholderText;
  // The two parts belong together: the label is placed absolutely and takes no room, so only the
  // padding keeps the text clear of it. With the defaults on iOS the label has 31 - 8 = 23 to
  // itself.
  return {
    preChild: <StyledText style={[styles.prefix, { left, paddingTop, color, fontSize: size }]}>{prifix}</StyledText>,
    textInputStyle: { paddingLeft },
  };
}

/**
 * `message` covers its parent but lets touches through to the input beneath. `besideButton`
 * squares the corners that meet the button.
 */
const styles = StyleSheet.create({
  title: { fontWeight: '700' },
  row: { flexDirection: 'row', alignItems: 'center' },
  input: { flex: 1, alignSelf: 'stretch', justifyContent: 'center', borderRadius: 4 },
  besideButton: { borderTopRightRadius: 0, borderBottomRightRadius: 0 },
  cursor: { position: 'absolute', left: 0 },
  message: { ...absoluteFillObject, flexDirection: 'row', alignItems: 'center', pointerEvents: 'none' },
  prefix: { position: 'absolute', zIndex: 1 },
});
