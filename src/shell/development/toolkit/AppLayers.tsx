/*
 * Sets the toolkit up as a small app: a navigator whose first page is the content given by the
 * caller, with the sheet, popup, indicator, tooltip and toast layers stacked over it. Importing
 * the module registers the shared `app` object and the toolkit's entries before anything here
 * renders. `children` reach the first page through a context, because the navigator is given a
 * component and not elements.
 */
import { createContext, useContext, useEffect, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { FillToolkitHost, type Navigation } from '../../../../OvRNLibrary/src/common/base/host';
import { AppLayer } from '../../../../OvRNLibrary/src/common/overlays/AppLayer';
import { SetAppInstance, type AppInstance } from '../../../../OvRNLibrary/src/common/overlays/appInstance';
import { RenderIndicator } from '../../../../OvRNLibrary/src/common/overlays/indicator';
import { GetBottomSheetHeightValue, RenderBottomSheet } from '../../../../OvRNLibrary/src/common/overlays/sheets';
import { RenderToast } from '../../../../OvRNLibrary/src/common/overlays/toast';
import { RenderTooltip } from '../../../../OvRNLibrary/src/common/overlays/tooltipLayer';
import { RenderTopMostPopup } from '../../../../OvRNLibrary/src/common/overlays/topMostPopup';
import { SCREEN_LOADED, SetInitializePoint } from '../../../foundation/points';
import { AppNavigator } from '../../../navigation/AppNavigator';
import { SetRootNavigation } from '../../../navigation/registry';
import { toolkitEntries } from '../../../navigation/toolkitEntries';

/**
 * The indicator and tooltip layers get this same object in `AppLayers`; a second one would part
 * them from what is registered here.
 */
const app: AppInstance = {};
SetAppInstance(app);
FillToolkitHost(toolkitEntries);

/** The screens end where the bottom sheet begins. */
const sheetHeight = GetBottomSheetHeightValue().interpolate({
  inputRange: [0, 1],
  outputRange: [0, 1],
  extrapolateLeft: 'clamp',
});

const Content = createContext<ReactNode>(null);

/** The toolkit page as the first page of the navigator. */
function Main({ navigation }: { navigation: Navigation }) {
  useEffect(() => {
    // Set before the point below, so that whatever waits for the loaded screen finds a navigation
    // to use.
    SetRootNavigation(navigation);
    // What the rider is to read waits for it.
    SetInitializePoint({ key: SCREEN_LOADED });
  }, [navigation]);
  return useContext(Content);
}

/** The page with the app-wide layers over it, in the order of the app's root. */
export function AppLayers({ children }: { children: ReactNode }) {
  // The spacer below the navigator follows the sheet: a value of 300 gives a height of 300, as the
  // interpolation carries on past 1, while -20 is held at 0.
  return (
    <View style={styles.app}>
      <AppLayer name="screens">
        <Content value={children}>
          <AppNavigator first="Main" Screen={Main} />
        </Content>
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
