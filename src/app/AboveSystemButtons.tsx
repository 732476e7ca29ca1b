import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import {
  initialWindowMetrics,
  SafeAreaInsetsContext,
  SafeAreaProvider,
  useSafeAreaInsets,
} from 'react-native-safe-area-context';
import { WHITE } from '../foundation/colors';

/**
 * Android draws an app also below the system's own buttons, where nothing of ours could be read or pressed. Ours ends above
 * them, so no screen has to think of it.
 */
export function AboveSystemButtons({ children }: { children: ReactNode }): ReactNode {
  if (Platform.OS !== 'android') return children;
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Raised>{children}</Raised>
    </SafeAreaProvider>
  );
}

function Raised({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingBottom: insets.bottom }]}>
      <SafeAreaInsetsContext value={{ ...insets, bottom: 0 }}>{children}</SafeAreaInsetsContext>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: WHITE } });
