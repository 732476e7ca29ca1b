import type { ReactNode } from 'react';
import { Platform, View } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { COMMON_COLOR } from './palette';

export const APPBAR_HEIGHT = Platform.select({ ios: 44, android: 56, default: 64 });

const PLAIN_STATUS_BAR = 20;
const NOTCH_SPACE = 24;
/** The status bar beside a notch ends higher, and the one around a Dynamic Island lower. */
const TALLEST_BESIDE_NOTCH = 50;

const topInset = () => initialWindowMetrics?.insets.top ?? 0;

/** On Android the root of the app keeps clear of the bars. */
const hasNotch = () => Platform.OS === 'ios' && topInset() > PLAIN_STATUS_BAR;

export function GetIPhoneXHeaderSpace(): number {
  if (!hasNotch()) return 0;
  return topInset() > TALLEST_BESIDE_NOTCH ? topInset() - PLAIN_STATUS_BAR : NOTCH_SPACE;
}

export function GetStatusBarHeight(): number {
  return PLAIN_STATUS_BAR + GetIPhoneXHeaderSpace();
}

/** For what stands in the middle of the screen and may be as high as there is room. */
export const clearOfStatusBar = () => ({ marginVertical: GetStatusBarHeight() });

export function GetIPhoneXBottomSpace(): number {
  return hasNotch() ? (initialWindowMetrics?.insets.bottom ?? 0) + 4 : 0;
}

export function ShowIPhoneXBottomBar(colour?: string): ReactNode {
  if (!hasNotch()) return null;
  return (
    <View
      style={{
        height: GetIPhoneXBottomSpace(),
        zIndex: 100,
        backgroundColor: colour ?? COMMON_COLOR.appBackground,
      }}
    />
  );
}

export function ShowIPhoneXHeaderBar(colour: string = COMMON_COLOR.navBarBackground): ReactNode {
  return hasNotch() ? <View style={{ height: GetIPhoneXHeaderSpace(), backgroundColor: colour }} /> : null;
}
