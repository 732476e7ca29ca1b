import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import {
  initialWindowMetrics,
  SafeAreaInsetsContext,
  SafeAreaProvider,
  useSafeAreaInsets,
} from 'react-native-safe-area-context';
import { GetStatusBarHeight } from '../../OvRNLibrary/src/common/style/spacing';
import { WHITE } from '../foundation/looks/colors';

/** The device may not know its bars yet. The app has to be there all the same, for its start counts on its first page. */
const FIRST_METRICS = initialWindowMetrics ?? {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: 0, height: 0 },
};

/**
 * Android draws an app also below the system's own bars, where nothing of ours could be read or pressed. Ours ends above the
 * buttons, and where a camera makes the status bar taller than our sizes count on, it begins lower. So no screen has to think
 * of it.
 */
export function ClearOfSystemBars({ children }: { children: ReactNode }): ReactNode {
  if (Platform.OS !== 'android') return children;
  return (
    <SafeAreaProvider initialMetrics={FIRST_METRICS}>
      <Inset>{children}</Inset>
    </SafeAreaProvider>
  );
}

function Inset({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const top = Math.min(insets.top, GetStatusBarHeight());
  return (
    <View style={[styles.screen, { paddingTop: insets.top - top, paddingBottom: insets.bottom }]}>
      <SafeAreaInsetsContext value={{ ...insets, top, bottom: 0 }}>{children}</SafeAreaInsetsContext>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: WHITE } });
