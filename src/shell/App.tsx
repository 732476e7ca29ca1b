/*
 * Draws the whole app as one stack of layers and does the setup that has to come before the first
 * render. The constructor puts the extensions on the instance, sets fonts, icons and hooks, and
 * makes the instance known to the overlays; `didMount` then deals with the status bar and the
 * splash. After that the instance serves calls from elsewhere: a reload that goes by way of the
 * home, and showing or hiding the riding sheet. The height value of that sheet is shared state, as
 * a spacer below the screens follows it.
 */
import type { ReactNode } from 'react';
import { Animated, Platform, StatusBar, StyleSheet, UIManager, View } from 'react-native';
import { SafeMountComponent } from '../../OvRNLibrary/src/common/base/SafeMountComponent';
import { AppLayer } from '../../OvRNLibrary/src/common/overlays/AppLayer';
import { SetAppInstance, type AppInstance } from '../../OvRNLibrary/src/common/overlays/appInstance';
import { BottomSheet } from '../../OvRNLibrary/src/common/overlays/BottomSheet';
import { RenderIndicator } from '../../OvRNLibrary/src/common/overlays/indicator';
import {
  GetBottomSheetHeightValue,
  HideBottomSheetIndicator,
  IsShowBottomSheet,
  RenderBottomSheet,
} from '../../OvRNLibrary/src/common/overlays/sheets';
import { RenderToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { RenderTooltip } from '../../OvRNLibrary/src/common/overlays/tooltipLayer';
import { RenderTopMostPopup } from '../../OvRNLibrary/src/common/overlays/topMostPopup';
import { clipped } from '../../OvRNLibrary/src/common/style/layers';
import { TEXT_FAMILY } from '../../OvRNLibrary/src/common/text/fonts';
import { LoadCustomIcon } from '../../OvRNLibrary/src/common/text/icons';
import { SetGlobalFontFamily } from '../../OvRNLibrary/src/common/text/OvText';
import { App_RestAPI } from '../api/setUp';
import { SetAnalyticsViewEvent } from '../foundation/analytics';
import { app } from '../foundation/appFunctions';
import { RegisterCommandGroups } from '../script/commands/group';
import { RegisterAppStateDetector, SetCheckAppStateBackground } from '../foundation/appState';
import { ExtentClass } from '../foundation/extension';
import { onSet, whenSet } from '../foundation/points';
import { InitS3WriteEndPoint } from '../foundation/uploadEndPoint';
import { GetComponentName } from '../foundation/values';
import { MapScreen } from '../map/start';
import { AppNavigator, type PageType } from '../navigation/AppNavigator';
import { GoMain } from '../navigation/registry';
import { TRANSITIONS } from '../navigation/transitions';
import { backKey } from '../platform/backKey';
import { inAppMessages } from '../platform/inAppMessages';
import { splash } from '../platform/splash';
import GLYPHS from '../res/glyphs/kivoterCodes.json';
import { GetCurRidingLocationItem } from '../foundation/rideStore';
import { ParkingPhotoViewer, QRCameraScreen } from '../riding/start';
import { StartAnimation } from '../script/view/controls';
import { DynamicModalViewer } from '../script/view/DynamicModalViewer';
import { hideOtherNavigation } from '../script/view/otherNavigation';
import { SetDefaultWebViewerMessageHandler } from './actions/intakes';
import { ClearOfSystemBars } from './ClearOfSystemBars';
import { App_Lottie } from './AppLottie';
import { App_Splash } from './start/AppSplash';
import { AppVersionIndicator } from './start/AppVersionIndicator';
import { App_Linking } from './links';
import { MainScreen } from './home/MainScreen';
import { App_OtherNavigation } from './OtherNavigation';
import { App_Loading } from './start/loading';

/** Pages that only this navigator has, beside the common ones. */
const SCREENS: Record<string, PageType> = {
  DynamicModalViewer: { Screen: DynamicModalViewer, transition: TRANSITIONS.fadeIn, isTransparent: true },
  MapScreen: { Screen: MapScreen, transition: TRANSITIONS.fromBottom },
  ParkingPhotoViewer: { Screen: ParkingPhotoViewer, transition: TRANSITIONS.fadeIn, isTransparent: true },
  QRCameraScreen: { Screen: QRCameraScreen, transition: TRANSITIONS.fromBottom },
};

/**
 * How long `reload` waits for the home to come into focus before it gives up.
 */
const LONGEST_WAY_HOME = 5000;

/** The screens end where the bottom sheet begins. */
const sheetHeight = GetBottomSheetHeightValue().interpolate({
  inputRange: [0, 1],
  outputRange: [0, 1],
  extrapolateLeft: 'clamp',
});

/** The root: every layer of the app, and what has to be ready before the first of them is drawn. */
export class App extends SafeMountComponent implements AppInstance {
  static componentName = 'App';

  /** Until the first page is ready the busy layer takes every touch. */
  disableTouch = true;

  // The extensions bring these.
  renderSplashView!: () => ReactNode;
  renderLottieView!: () => ReactNode;
  renderOtherNavigation!: () => ReactNode;
  /**
   * Declared here only for the type; it is there once the constructor has applied the extensions.
   * `reload` calls it as well.
   */
  loadDataOnActivate!: () => Promise<void>;

  constructor(props: object) {
    // The fields of this class, such as `disableTouch` and the arrow functions, are set as soon as
    // this returns. They are therefore in place before any extension is applied to the instance.
    super(props);
    for (const extension of [
      App_Splash,
      App_Lottie,
      App_Linking,
      App_OtherNavigation,
      App_RestAPI,
      // The last one starts the loading, which needs all the others.
      App_Loading,
    ]) {
      ExtentClass(this, extension);
    }
    // The document says which screens are counted, and the home is there before it.
    SafeMountComponent.GlobalHookFn = ({ target }) =>
      void onSet(
        'INIT_SCRIPT_DATA',
        () => void SetAnalyticsViewEvent({ viewName: GetComponentName(target), force: false }),
      );
    // Icons and font are set in the constructor, and not on mount, so that they are there before
    // the first text is drawn.
    LoadCustomIcon(GLYPHS);
    SetGlobalFontFamily(TEXT_FAMILY);
    void InitS3WriteEndPoint();
    // Comes after the extensions, so whoever gets the app through this finds their members already
    // on it.
    SetAppInstance(this);
    SetCheckAppStateBackground(true);
    this.addUnmountedCaller(RegisterAppStateDetector());
    // Handed over as a function, so the commands are put together when they are asked for and not
    // here.
    RegisterCommandGroups(() => this.commands());
    // Android's older architecture ignores layout animations until they are switched on. The
    // optional call covers a platform where this function does not exist.
    if (Platform.OS === 'android') UIManager.setLayoutAnimationEnabledExperimental?.(true);
    SetDefaultWebViewerMessageHandler();
  }

  commands() {
    // `ReloadApp` is wrapped so that its caller gets no promise to wait for.
    // `hideRidingBottomSheet` can be passed bare, because an arrow function keeps its `this`.
    return { ReloadApp: () => void this.reload(), HideRidingBottomSheet: this.hideRidingBottomSheet };
  }

  didMount = (): void => {
    StatusBar.setBarStyle('dark-content');
    // Lets the app draw below a see-through status bar, which are settings of Android only.
    // `ClearOfSystemBars` makes up for the part of the bar that is taller than the screens count
    // on.
    if (Platform.OS === 'android') {
      StatusBar.setTranslucent(true);
      StatusBar.setBackgroundColor('transparent', false);
    }
    // By now the layers have been mounted, the app's own splash among them, so something stands
    // behind the platform's splash when it goes.
    splash.hide();
    // The main view allows them once a rider is known.
    void inAppMessages.suppress(true).catch(() => {});
  };

  private async reload(): Promise<void> {
    // What lies over the home goes first, and then the home is asked for. Data is loaded only
    // after the home has the focus; if that takes longer than the limit, the reload ends here with
    // the home asked for but nothing loaded.
    hideOtherNavigation();
    GoMain();
    app.ShowMenu(false);
    if (!(await whenSet('MAIN_VEIW_FOCUSED', LONGEST_WAY_HOME))) return;
    // Not waited for, so the animation below starts while the data is still on its way.
    void this.loadDataOnActivate();
    StartAnimation();
  }

  showRidingBottomSheet = (): void => {
    const sheet = BottomSheet.sharedInstance;
    if (!sheet) return;
    // A sheet on its way out counts as gone: asking for the riding sheet then requests a new card
    // and does not revive the old one.
    if (IsShowBottomSheet() && !sheet.slot.isClosing) {
      // The pages of a login keep it away, also from a rider who has just read his code in another app.
      if (!sheet.isAway) sheet.startShowAnimation(0);
      // Runs also for a sheet that is kept away, since only the animation above depends on that.
      HideBottomSheetIndicator();
    } else {
      // The riding location is read at the moment of the call, so the card does not get one from
      // an earlier ride.
      app.ShowOperatingCard({ locationItem: GetCurRidingLocationItem() });
    }
  };

  hideRidingBottomSheet = (): void => {
    const sheet = BottomSheet.sharedInstance;
    // A card that waits for the one before it to close would open now.
    sheet?.slot.dropNext();
    // A duration of 0 closes the sheet without an animation, so nothing of it is left over
    // whatever comes next.
    sheet?.closeBottomSheet({ animationDuration: 0 });
    // Set by hand so that the spacer below the screens collapses even when no sheet is mounted and
    // the two calls above did nothing. The spacer takes this value as it is, apart from holding
    // negatives at zero: 300 stays 300, and -20 becomes 0.
    GetBottomSheetHeightValue().setValue(0);
  };

  renderVersionIndicator = (): ReactNode => <AppVersionIndicator />;

  /**
   * The order of the layers is their stacking, as React Native draws later siblings over earlier
   * ones. The busy layer comes after the screens, sheets, popups and second navigator and so can
   * cover them, while tooltips and toasts stay above it. Moving a layer changes what it hides and
   * whose touches it takes.
   */
  render(): ReactNode {
    return (
      <ClearOfSystemBars>
        {/* Two fingers that draw a Z: an iPhone's way back for whoever does not see what else would close. */}
        <View style={styles.app} onAccessibilityEscape={() => void backKey.press()}>
          <AppLayer name="screens">
            <AppNavigator first="Main" Screen={MainScreen} screens={SCREENS} />
            <Animated.View style={{ height: sheetHeight }} />
          </AppLayer>
          <AppLayer name="animation">{this.renderLottieView()}</AppLayer>
          <AppLayer name="splash">{this.renderSplashView()}</AppLayer>
          <AppLayer name="bottomSheet">{RenderBottomSheet()}</AppLayer>
          <AppLayer name="topMostPopup">{RenderTopMostPopup()}</AppLayer>
          <AppLayer name="versionIndicator">{this.renderVersionIndicator()}</AppLayer>
          <AppLayer name="secondNavigator">{this.renderOtherNavigation()}</AppLayer>
          <AppLayer name="busy">
            {RenderIndicator(this, { initialShow: true, type: 'hidden', backgroundColor: 'transparent' })}
          </AppLayer>
          <AppLayer name="tooltip">{RenderTooltip(this as AppInstance)}</AppLayer>
          <AppLayer name="toast">{RenderToast()}</AppLayer>
        </View>
      </ClearOfSystemBars>
    );
  }
}

const styles = StyleSheet.create({ app: { flex: 1, ...clipped } });
