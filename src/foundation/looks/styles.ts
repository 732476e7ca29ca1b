import { Dimensions, Platform, StyleSheet } from 'react-native';
import { COMMON_COLOR } from './colors';
import { CloneObject, isValidNumber, type AnyRecord } from '../values';

/** Width of the screen that the sizes were drawn for, and the shorter side beyond which nothing grows further. */
const DESIGN_WIDTH = 350;
const WIDEST = 430;

/** A layout size for this device: half of the way from the drawn size to one that keeps its share of the width. */
export function ScaleSize(size: number): number {
  const { width, height } = Dimensions.get('window');
  const shorter = Math.min(width, height, WIDEST) || DESIGN_WIDTH;
  return size * (1 + (shorter / DESIGN_WIDTH - 1) / 2);
}

const SIZE_KEYS = new Set(
  (
    'width height padding margin marginBottom marginEnd marginHorizontal marginLeft marginRight marginStart marginTop ' +
    'marginVertical maxHeight maxWidth minHeight minWidth paddingBottom paddingEnd paddingHorizontal paddingLeft ' +
    'paddingRight paddingStart paddingTop paddingVertical left top right bottom fontSize letterSpacing lineHeight'
  ).split(' '),
);

export const hairlineWidth = 0.1;

/** Browsers draw every line at least a pixel wide. Phones leave out what is thinner. */
export const thinnestLine = Platform.OS === 'web' ? hairlineWidth : StyleSheet.hairlineWidth;
const isLine = (key: string, size: number) => size > 0 && size < thinnestLine && /(width|height)$/i.test(key);

/** Scales the numeric sizes of a style to the screen, in place. */
export function scaleStyle(style: unknown, excludeKeys: string[] = []): AnyRecord {
  // A published style may be anything, and a text would end the drawing.
  if (typeof style !== 'object' || style === null) return {};
  const sizes: AnyRecord = style;
  for (const key of Object.keys(sizes)) {
    if (!isValidNumber(sizes[key])) continue;
    if (isLine(key, sizes[key])) sizes[key] = thinnestLine;
    else if (SIZE_KEYS.has(key) && !excludeKeys.includes(key)) sizes[key] = ScaleSize(sizes[key]);
  }
  return sizes;
}

/** A copy of a style whose numeric sizes are scaled to the screen. */
export function ApplyStyleSize({ style, excludeKeys }: { style?: unknown; excludeKeys?: string[] }): AnyRecord {
  return scaleStyle(CloneObject(style), excludeKeys);
}

export const absoluteFillObject = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 } as const;

const allBorder = (borderColor: string) => ({ borderColor, borderWidth: thinnestLine });
const topBorder = (borderTopColor: string) => ({ borderTopColor, borderTopWidth: thinnestLine });
const bottomBorder = (borderBottomColor: string) => ({ borderBottomColor, borderBottomWidth: thinnestLine });

export const lightAllBorder = allBorder(COMMON_COLOR.lightBorder);
export const normalAllBorder = allBorder(COMMON_COLOR.normalBorder);
export const darkAllBorder = allBorder(COMMON_COLOR.darkBorder);
export const lightTopBorder = topBorder(COMMON_COLOR.lightBorder);
export const normalTopBorder = topBorder(COMMON_COLOR.normalBorder);
export const darkTopBorder = topBorder(COMMON_COLOR.darkBorder);
export const lightBottomBorder = bottomBorder(COMMON_COLOR.lightBorder);
export const normalBottomBorder = bottomBorder(COMMON_COLOR.normalBorder);
export const darkBottomBorder = bottomBorder(COMMON_COLOR.darkBorder);
export const navagationBottomBorder = bottomBorder(COMMON_COLOR.navBarBottomBorder);

export const defaultShadow = {
  shadowColor: 'black',
  shadowOffset: { width: 0, height: 0 },
  shadowOpacity: 0.5,
  shadowRadius: 8,
};

export const systemWeights = {
  thin: { fontWeight: '100' },
  ultraLight: { fontWeight: '200' },
  light: { fontWeight: '300' },
  regular: { fontWeight: '400' },
  medium: { fontWeight: '500' },
  semibold: { fontWeight: '600' },
  bold: { fontWeight: '700' },
  heavy: { fontWeight: '800' },
  black: { fontWeight: '900' },
} as const;

/** Default height of the bottom operating buttons. */
export const RIDING_BOTTOM_BUTTON_HEIGHT = 60;

/** The riding bottom sheet is drawn this far upwards; what sits above it adds the same. */
export const BOTTOM_SHEET_TOP_OFFSET = 24;

export function GetBottomPaddingStyle(): { marginBottom: number } {
  return { marginBottom: 10 };
}
