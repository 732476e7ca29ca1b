/*
 * Lays a text entry in a row between two optional neighbours and passes its options on to
 * `OvTextInput`. The text is handed over only as a default value, so the input holds what is typed
 * and the caller follows it through `onChangeTextFn`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type TextInput, type TextStyle, type ViewStyle } from 'react-native';
import { byPlatform, darkAllBorder } from '../style/constants';
import { appTextInputText } from '../style/textStyles';
import type { ScalingProps } from '../text/textScale';
import { OvTextInput, type OvTextInputProps } from '../inputs/OvTextInput';

export type ShowTextInputOptions = ScalingProps & {
  /** The text at the start. */
  value?: string;
  placeHolder?: string;
  onChangeTextFn?: (text: string) => unknown;
  setReferenceFn?: (input: TextInput | null) => void;
  viewStyle?: StyleProp<ViewStyle>;
  /**
   * Comes last in the style list, so it wins over the border and text looks set here.
   */
  textInputStyle?: StyleProp<TextStyle>;
  /**
   * Spread after the other props, so it replaces any of them. A `style` in it drops the whole
   * style list, border included, and an `onChangeText` in it takes the place of `onChangeTextFn`.
   */
  textInputProps?: Partial<OvTextInputProps>;
  /** Drawn before and after the input. */
  preChild?: ReactNode;
  child?: ReactNode;
};

/** A bordered entry of one line. */
export function ShowTextInput({
  value,
  placeHolder,
  onChangeTextFn,
  setReferenceFn,
  fontScaling,
  maxScaling,
  viewStyle,
  textInputStyle,
  textInputProps,
  preChild,
  child,
}: ShowTextInputOptions): ReactNode {
  return (
    <View style={[styles.row, viewStyle]}>
      {preChild}
      <OvTextInput
        defaultValue={value}
        placeholder={placeHolder}
        style={[styles.input, darkAllBorder, appTextInputText, textInputStyle]}
        fontScaling={fontScaling}
        maxScaling={maxScaling}
        autoCorrect={false}
        onChangeText={onChangeTextFn}
        setReference={setReferenceFn}
        {...textInputProps}
      />
      {child}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: 8, marginTop: 8 },
  input: {
    flex: 1,
    minWidth: 0,
    textAlign: 'left',
    alignSelf: 'center',
    marginHorizontal: 4,
    paddingLeft: 8,
    paddingRight: 0,
    paddingTop: byPlatform(4, 5),
    paddingBottom: byPlatform(4, 3),
    borderRadius: 4,
  },
});
