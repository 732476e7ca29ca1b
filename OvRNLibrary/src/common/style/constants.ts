/*
 * Holds shared sizes, flex layouts, borders and a shadow, and the helper that picks a value by
 * platform. The border styles are built once, when the module loads, from the palette of that
 * moment; a later SetAPPColor does not change them.
 */
import { Platform, StyleSheet, type ViewStyle } from 'react-native';
import { COMMON_COLOR } from './palette';

export const isAndroid = Platform.OS === 'android';

/** In the browser sizes and weights that differ by platform take the Android column. */
export const byPlatform = <T>(android: T, ios: T): T => (Platform.OS === 'ios' ? ios : android);

/**
 * Anything but Android gets 44 here, the browser included, unlike with byPlatform.
 */
export const TITLE_HEADER_HEIGHT = isAndroid ? 56 : 44;
export const MIN_TITLE_PRESENTER_HEIGHT = 44;
export const COMMON_ICON_SIZE = 44;

export const rowCenter: ViewStyle = { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' };
export const columnCenter: ViewStyle = { flexDirection: 'column', alignItems: 'center', justifyContent: 'center' };

// Borders, shadow and text styles keep the colours of load time.
const { lightBorder, normalBorder, darkBorder, navBarBottomBorder } = COMMON_COLOR;
/**
 * The thinnest line the device can draw, which depends on its pixel density.
 */
const width = StyleSheet.hairlineWidth;

/**
 * The three builders differ only in the edges they touch, so a top and a bottom border can be
 * combined in one style.
 */
const allBorder = (color: string) => ({ borderWidth: width, borderColor: color });
const topBorder = (color: string) => ({ borderTopWidth: width, borderTopColor: color });
const bottomBorder = (color: string) => ({ borderBottomWidth: width, borderBottomColor: color });

export const lightAllBorder = allBorder(lightBorder);
export const normalAllBorder = allBorder(normalBorder);
export const darkAllBorder = allBorder(darkBorder);
export const lightTopBorder = topBorder(lightBorder);
export const normalTopBorder = topBorder(normalBorder);
export const darkTopBorder = topBorder(darkBorder);
export const lightBottomBorder = bottomBorder(lightBorder);
export const normalBottomBorder = bottomBorder(normalBorder);
export const darkBottomBorder = bottomBorder(darkBorder);
export const navagationBottomBorder = bottomBorder(navBarBottomBorder);

export const defaultShadow: ViewStyle = {
  shadowColor: 'black',
  shadowOffset: { width: 0, height: 0 },
  shadowOpacity: 0.25,
  shadowRadius: 4,
};
