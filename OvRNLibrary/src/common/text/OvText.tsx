/*
 * Draws a text with the toolkit's defaults, which the caller's props and style can override. The
 * font family is held once for the whole module and read at each render, so it should be set
 * before the first text is drawn: a text already on the screen keeps its old family until it
 * renders again.
 */
import type { ReactNode, Ref } from 'react';
import { Animated, StyleSheet, type StyleProp, type Text, type TextProps, type TextStyle } from 'react-native';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { scalingSettings, type ScalingProps } from './textScale';

let globalFontFamily: string | undefined;

/** The family of every text drawn from now on. */
export function SetGlobalFontFamily(name: string | undefined): void {
  globalFontFamily = name;
}

export const GetGlobalFontFamily = (): string | undefined => globalFontFamily;

/** Single values of the style may be animated ones. */
export type AnimatableTextStyle = Animated.WithAnimatedValue<StyleProp<TextStyle>>;

export type OvTextProps = Omit<TextProps, 'style'> &
  ScalingProps & {
    style?: AnimatableTextStyle;
    setReference?: Ref<Text>;
    children?: ReactNode;
  };

/** The plain text of the toolkit. */
export class OvText extends SafeMountComponent<OvTextProps> {
  static componentName = 'OvText';

  render(): ReactNode {
    const { style, fontScaling, maxScaling, setReference, ...props } = this.props;
    // Order decides who wins: props replace the scaling and line settings above them, and the
    // caller's style, flattened into one record, replaces the default family and alignment.
    return (
      <Animated.Text
        {...scalingSettings({ fontScaling, maxScaling })}
        ellipsizeMode="tail"
        lineBreakStrategyIOS="hangul-word"
        {...props}
        style={[
          { textAlignVertical: 'center', fontFamily: globalFontFamily },
          StyleSheet.flatten(style as StyleProp<TextStyle>),
        ]}
        ref={setReference}
      />
    );
  }
}
