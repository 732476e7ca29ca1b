/*
 * Stacks the toolkit's screens and its app-wide overlays in one view, so that popups, toasts and
 * the like can be tried outside the real app. The overlays draw from the toolkit library's own
 * state; the indicator and the tooltip also get the app object registered here.
 */
import type { ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { AppLayer } from '../../../OvRNLibrary/src/common/overlays/AppLayer';
import { SetAppInstance, type AppInstance } from '../../../OvRNLibrary/src/common/overlays/appInstance';
import { RenderIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { GetBottomSheetHeightValue, RenderBottomSheet } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { RenderToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { RenderTooltip } from '../../../OvRNLibrary/src/common/overlays/tooltipLayer';
import { RenderTopMostPopup } from '../../../OvRNLibrary/src/common/overlays/topMostPopup';
import { SmallNavigator } from './SmallNavigator';

/**
 * One object for the whole module: the library and the two layers that take it must share the same
 * one.
 */
const app: AppInstance = {};
// Runs on import, before the first render of the layers.
SetAppInstance(app);

/** The screens end where the bottom sheet begins. */
const sheetHeight = GetBottomSheetHeightValue().interpolate({
  inputRange: [0, 1],
  outputRange: [0, 1],
  extrapolateLeft: 'clamp',
});

/** The page as a screen of the small navigator, with the app-wide layers over it in the order of the app's root. */
export function AppLayers({ children }: { children: ReactNode }) {
  // Later layers lie over earlier ones, so their order is the stacking order. The empty animated
  // view pushes the screens up by the sheet's height: 300 stays 300, while -20 becomes 0.
  return (
    <View style={styles.app}>
      <AppLayer name="screens">
        <SmallNavigator>{children}</SmallNavigator>
        <Animated.View style={{ height: sheetHeight }} />
      </AppLayer>
      <AppLayer name="bottomSheet">{RenderBottomSheet()}</AppLayer>
      <AppLayer name="topMostPopup">{RenderTopMostPopup()}</AppLayer>
      <AppLayer name="busy">{RenderIndicator(app)}</AppLayer>
      <AppLayer name="tooltip">{RenderTooltip(app)}</AppLayer>
      <AppLayer name="toast">{RenderToast()}</AppLayer>
    </View>
  );
}

const styles = StyleSheet.create({ app: { flex: 1, overflow: 'hidden' } });
