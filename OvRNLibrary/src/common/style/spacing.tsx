import type { ReactNode } from 'react';
import { Platform, View } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { COMMON_COLOR } from './palette';

export const APPBAR_HEIGHT = Platform.select({ ios: 44, android: 56, default: 64 });

const NOTCH_SPACE = 24;

/** A status bar taller than the plain 20 points means a notch. On Android the root of the app keeps clear of the bars. */
const hasNotch = () => Platform.OS === 'ios' && (initialWindowMetrics?.insets.top ?? 0) > 20;

export function GetIPhoneXHeaderSpace(): number {
  return hasNotch() ? NOTCH_SPACE : 0;
}

export function GetStatusBarHeight(): number {
  return 20 + GetIPhoneXHeaderSpace();
}

export function GetIPhoneXBottomSpace(): number {
  return hasNotch() ? (initialWindowMetrics?.insets.bottom ?? 0) + 4 : 0;
}

export function ShowIPhoneXBottomBar(colour?: string): ReactNode {
  if (!hasNotch()) return null;
  return (
    <View
      style={{
        position: 'absolute',
        left: 0,
        right: 0,
        bottom: 0,
        height: GetIPhoneXBottomSpace(),
        zIndex: 100,
        backgroundColor: colour ?? COMMON_COLOR.appBackground,
      }}
    />
  );
}

export function ShowIPhoneXHeaderBar(colour: string = COMMON_COLOR.navBarBackground): ReactNode {
  return hasNotch() ? <View style={{ height: NOTCH_SPACE, backgroundColor: colour }} /> : null;
}
