/*
 * Turns named looks and a few options into props for the toolkit's buttons, check boxes and icons,
 * so that forms and script screens share one appearance. The button helpers give only props, which
 * the caller spreads on a colour button; the two Render functions give finished elements.
 * SetColorButtonStyle and StartAnimation act on what is already on the screen. Wherever the caller
 * may pass styles, they are laid over the defaults.
 */
import type { ReactNode } from 'react';
import { Animated, LayoutAnimation, StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { COLOR_BUTTON } from '../../../OvRNLibrary/src/common/buttons/buttonGroups';
import { ShowCheckBox } from '../../../OvRNLibrary/src/common/buttons/ShowCheckBox';
import type { ColorButtonProps } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { RenderTouchableIcon, type TouchableIconOptions } from '../../../OvRNLibrary/src/common/images/touchables';
import { APP_COLOR, TRANSPARENT } from '../../foundation/looks/colors';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { lightAllBorder, ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { ANIMATION_DURATION } from '../../foundation/timing';
import type { ButtonStyleType } from '../engine/types';

const { GREEN, GREY, SUB_RED, WHITE } = APP_COLOR.KIVOTER;

/** The display mask of a domestic phone number, and a sample of one. */
export const PHONE_NUMBER_MASK = 'XXX-XXXX-XXXX';
export const PHONE_NUMBER_PLACEHOLDER = '01000000000';

/**
 * A preset with a fill has a coloured ground, one with an outline a border in that colour.
 * GetButtonStyleProps decides by these fields and not by the name of the preset.
 */
interface Preset {
  fill?: string;
  text: string;
  outline?: string;
  /** Neither border nor radius. */
  bare?: boolean;
}

/**
 * The Record type demands an entry for each ButtonStyleType, so a new type does not compile until
 * it has its look here.
 */
const PRESETS: Record<ButtonStyleType, Preset> = {
  no_outline: { text: GREY[900], bare: true },
  outline: { text: GREY[900], outline: GREY[900] },
  fill: { fill: GREY[900], text: WHITE },
  yes_outline: { text: GREEN[200], outline: GREEN[200] },
  yes_fill: { fill: GREEN[200], text: WHITE },
  no_fill: { fill: SUB_RED, text: WHITE },
};

interface PresetRequest {
  buttonStyleType?: string;
  textStyle?: StyleProp<TextStyle>;
  viewStyle?: StyleProp<ViewStyle>;
  buttonHeight?: number;
  borderRadius?: number;
}

/** The colour-button props of a preset; nothing for a type that is none, so that the button keeps its own colours. */
export function GetButtonStyleProps({
  buttonStyleType,
  textStyle,
  viewStyle,
  buttonHeight = 60,
  borderRadius = 8,
}: PresetRequest): Partial<ColorButtonProps> {
  // The type may come as any string. Asking for an own key keeps inherited names such as
  // "toString" from passing as a preset.
  if (!buttonStyleType || !Object.hasOwn(PRESETS, buttonStyleType)) return {};
  const { fill, text, outline, bare } = PRESETS[buttonStyleType as ButtonStyleType];
  // A disabled button greys what makes it visible: the ground of a filled one, the border of an
  // outlined one. A bare one has neither, so below only its text changes.
  const disabled = fill ? { backgroundColor: APP_COLOR.buttonDisabled } : { borderColor: APP_COLOR.buttonDisabled };
  // With the defaults, "yes_outline" gives a transparent ground, a green border 1 wide, radius 8
  // and height 60. "no_outline" gets an empty buttonStyle, so a borderRadius that was passed has
  // no effect on it. A height in viewStyle overrides buttonHeight for the outer view only, since
  // the later style wins.
  return {
    buttonColor: fill ?? TRANSPARENT,
    textStyle: StyleSheet.flatten([{ color: text, fontSize: 14, ...systemWeights.bold }, textStyle]),
    buttonStyle: bare ? {} : { ...(outline && { borderWidth: 1, borderColor: outline }), borderRadius },
    disableStyle: { buttonStyle: bare ? {} : disabled, textStyle: { color: APP_COLOR.appDisabledText } },
    buttonHeight,
    viewStyle: StyleSheet.flatten([{ height: buttonHeight }, viewStyle]),
  };
}

/** Props of the wide submit button at the foot of forms. */
export function GetSubmitButtonStyle({
  enable = true,
  textStyle = {},
}: { enable?: boolean; textStyle?: TextStyle } = {}): Partial<ColorButtonProps> {
  // Colours follow enable, but textStyle comes last: a colour given there stays the same when the
  // button is disabled.
  return {
    enable,
    buttonColor: enable ? APP_COLOR.buttonOK : APP_COLOR.buttonDisabled,
    textStyle: { color: enable ? WHITE : APP_COLOR.appDisabledText, ...systemWeights.bold, ...textStyle },
    buttonHeight: 60,
  };
}

interface RoundCheckBox {
  size?: number;
  selected?: boolean;
  text?: string;
  textStyle?: TextStyle;
  checkColor?: string;
  showUnselect?: boolean;
  style?: ViewStyle;
  boxStyle?: ViewStyle;
  checkStyle?: ViewStyle;
  onValueChangeFn?: (selected: boolean) => void;
}

/**
 * Draws the toolkit's check box as a circle, green when selected and a grey ring otherwise. It
 * keeps no state: the owner passes selected again after onValueChangeFn has reported a change.
 */
export function RenderCheckBox({
  size = 22,
  selected,
  text,
  textStyle,
  checkColor,
  showUnselect = true,
  style,
  boxStyle,
  checkStyle,
  onValueChangeFn,
}: RoundCheckBox): ReactNode {
  const frame = selected ? { borderColor: GREEN[300], backgroundColor: GREEN[300] } : { borderColor: GREY[500] };
  // An empty checkColor counts as none, because of the || below. In boxStyle the frame of the
  // current state lies over the fixed style, and the caller's boxStyle over both.
  return ShowCheckBox({
    value: selected,
    text,
    size,
    showUnselect,
    checkRatio: 1.1,
    checkColor: checkColor || (selected ? WHITE : GREY[500]),
    checkStyle: { borderBottomWidth: 2.25, borderLeftWidth: 2.25, marginTop: 1, ...checkStyle },
    boxStyle: { ...styles.checkBox, ...frame, ...boxStyle },
    textStyle: { fontSize: ScaleSize(14), color: GREY[900], ...systemWeights.regular, ...textStyle },
    style: { width: 40, ...style },
    onValueChangeFn,
  });
}

/**
 * The outer view is an Animated one, so that style may carry animated values, such as a moving
 * offset or opacity.
 */
export function RenderIconButton(iconProps: TouchableIconOptions, style: StyleProp<ViewStyle> = {}): ReactNode {
  return <Animated.View style={[styles.iconButton, style]}>{RenderTouchableIcon(iconProps)}</Animated.View>;
}

/** Refreshes the colour buttons of a key: spinner, enabled state, text, height or highlight. */
export function SetColorButtonStyle(itemKey: string, props?: unknown): void {
  ForceUpdateItemPresenterReference({ itemKey, componentName: COLOR_BUTTON, props });
}

/** Lets the next change of the layout fade instead of jump. The browser has no such animation. */
export function StartAnimation(duration: unknown = ANIMATION_DURATION): void {
  // The default parameter covers only undefined. A null or a string, as script data may hold, gets
  // the usual duration here.
  const length = typeof duration === 'number' ? duration : ANIMATION_DURATION;
  const { Types, Properties } = LayoutAnimation;
  LayoutAnimation.configureNext(LayoutAnimation.create(length, Types.easeInEaseOut, Properties.opacity));
}

const styles = StyleSheet.create({
  checkBox: { borderWidth: 2, borderRadius: 100, paddingRight: 1, paddingBottom: 1, backgroundColor: TRANSPARENT },
  iconButton: {
    width: 56,
    height: 56,
    backgroundColor: '#FFFFFF',
    borderRadius: 100,
    ...lightAllBorder,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
