/*
 * Draws the home, or the riding form while a ride goes on, from the script keys listed in
 * `VIEW_SCRIPTS`, and a splash picture as long as that document is missing. The constructor
 * registers the navigation and the focus, `didMount` answers the commands by which other code
 * refreshes or redraws the view, and `leave` takes the registration back. A refresh ends in
 * `endRefreshing` unless maintenance is announced. The scroll offset lives in `scrollY`, which the
 * top bar shares, and in the flag `isScrolled`, by which an update knows whether to bring the list
 * back to its top.
 */
import { createRef, type ReactNode } from 'react';
import {
  Animated,
  Image,
  StyleSheet,
  View,
  type ImageSourcePropType,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
} from 'react-native';
import { DrawingGuard, drawGuarded } from '../../../OvRNLibrary/src/common/base/DrawingGuard';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { NATIVE_DRIVER } from '../../../OvRNLibrary/src/common/overlays/animate';
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { GetBottomPaddingForRiding } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { GetIPhoneXBottomSpace, GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { AddAppLog } from '../../foundation/appLog';
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { cleanUpAll, ExtentClass } from '../../foundation/extension';
import { APP_IMAGES } from '../../foundation/looks/images';
import { SetInitializePoint, SetInitializePoints } from '../../foundation/points';
import { GetLocalStorageValue } from '../../foundation/stored/records';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { IsCurrentRiding, IsNeedCheckCurrentRiding } from '../../foundation/rideStore';
import { GetScriptData } from '../../foundation/scriptDocument';
import { IsLoggedIn } from '../../foundation/user/store';
import { isPlainRecord, isValidNumber, type AnyRecord } from '../../foundation/values';
import { GetRootNavigation, SetRootNavigation } from '../../navigation/registry';
import { inAppMessages } from '../../platform/inAppMessages';
import type { LottieHandle } from '../../platform/lottie/types';
import { ExcuteDynamicFunction } from '../../script/engine/functions';
import { GetScript } from '../../script/engine/scripts';
import { StartAnimation } from '../../script/view/controls';
import { RenderComponent, type NodeHooks } from '../../script/view/render';
import { MainAPIExtention } from '../start/locationInfos';
import { fetchAhead } from './fetchAhead';
import { pullToRefresh } from './pullToRefresh';
import { GetNavigationBarHeight, MainNavigationBar, SetNavigationBarHeight } from '../menu/MainNavigationBar';

const { APP_BACKGROUND, GREY, WHITE } = APP_COLOR.KIVOTER;

/**
 * The keys are also the names of the lists in `VIEW_SCRIPTS`, so `render` picks colours and
 * scripts by one name.
 */
const LOOKS = {
  MAIN_VIEW_SCRIPT: { backgroundColor: APP_BACKGROUND, iconColor: GREY[1200] },
  RIDING_VIEW_SCRIPT: { backgroundColor: GREY[1100], iconColor: WHITE },
};

/** The animation on the map button starts anew with each drawing. */
const getPropsForKey: NodeHooks['getPropsForKey'] = ({ key, props }) =>
  key === 'MapButton_Lottie' && props?.autoPlay
    ? { ...props, ref: (animation: LottieHandle | null) => animation?.play() }
    : props;

/** Published with the scripts, so it may be anything. */
const styleOf = (style: unknown) => (isPlainRecord(style) ? style : undefined);

interface Props {
  navigation: Navigation;
  isCurrentRiding: boolean;
  showMenuFn: () => void;
}

/** The home, or during a ride its riding form: one list of view scripts under the top bar. */
export class MainView extends SafeMountComponent<Props, { refreshing: boolean }> {
  static componentName = 'MainView';

  state = { refreshing: false };
  isFocused = true;
  readonly scrollY = new Animated.Value(0);
  private readonly scroll = createRef<ScrollView>();
  /**
   * Declared below `scrollY`, since fields are set from top to bottom and the event is bound to
   * that very value. The listener runs beside it in JavaScript and keeps only whether the offset
   * is above 0.
   */
  private readonly onScroll = Animated.event([{ nativeEvent: { contentOffset: { y: this.scrollY } } }], {
    useNativeDriver: NATIVE_DRIVER,
    listener: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      this.isScrolled = nativeEvent.contentOffset.y > 0;
    },
  });
  /**
   * Not state: a change while scrolling must not draw the home again.
   */
  private isScrolled = false;

  constructor(props: Props) {
    super(props);
    SetRootNavigation(props.navigation);
    ExtentClass(this, MainAPIExtention);
    this.focus(true);
  }

  commands() {
    return {
      // Only a literal `false` takes the focus away; a call without an argument, or with 0 or
      // null, gives it.
      ForceMainViewFocus: (flag: unknown) => this.focus(flag !== false),
      IsMainViewFocused: () => this.isFocused,
      RefreshMainView: this.refresh,
      ForceUpdateMainView: () => this.forceUpdate(),
    };
  }

  didMount = (): (() => void) => cleanUpAll([answerWhileMounted(this.commands()), this.leave]);

  /** What ends while there is no screen, such as a ride, must not take its pages for shown. */
  private leave = (): void => {
    // A newer view may have registered its own navigation already; then the registration and the
    // focus belong to it and stay.
    if (GetRootNavigation() !== this.props.navigation) return;
    SetRootNavigation(undefined);
    this.focus(false);
  };

  onWillFocusFn = (): void => this.focus(true);
  onWillBlurFn = (): void => this.focus(false);

  private focus(isFocused: boolean): void {
    this.isFocused = isFocused;
    SetInitializePoint({ key: 'MAIN_VEIW_FOCUSED', set: isFocused });
  }

  /**
   * `fetchAhead` does its work at the first call alone, so this may run after each refresh.
   */
  private endRefreshing(): void {
    this.setState({ refreshing: false });
    StartAnimation();
    fetchAhead();
  }

  /**
   * Tries three ways in order and takes the first that fits: maintenance, the update of a
   * logged-in user, the notifications. A logged-in user whose home lacks the focus, without
   * `force`, thus ends in the third.
   */
  refresh = ({ force = false, checkRiding = true }: { force?: boolean; checkRiding?: boolean } = {}): void => {
    const maintenance = GetScriptData<AnyRecord>('SERVER_INFO', 'server_maintenance');
    // During a ride the maintenance is passed over and the refresh goes on below. Otherwise its
    // function runs in place of the refresh, and the spinner stays as it is.
    if (maintenance?.doing === true && !IsCurrentRiding()) {
      ExcuteDynamicFunction({ function: maintenance });
      return;
    }
    if ((this.isFocused || force) && IsLoggedIn()) {
      if (IsNeedCheckCurrentRiding()) this.setState({ refreshing: true });
      const onFinished = () => {
        this.endRefreshing();
        SetInitializePoint({ key: 'UPDATED_USER_INFO' });
        void inAppMessages.suppress(false).catch(() => {});
      };
      app.UpdateMainView({ onFinished, checkRiding });
      return;
    }
    app.LoadAllNotifications(() => {
      this.endRefreshing();
      SetInitializePoints({ keys: ['UPDATED_CURRENT_RIDING', 'UPDATED_USER_INFO'] });
      HideIndicator();
      ForceUpdateItemPresenterReference({ itemKey: 'isTestServerUser' });
      app.HideSplashView();
    });
  };

  /**
   * `RefreshControl` follows its `refreshing` prop: unless that turns true at once, the spinner
   * springs back. Unlike `refresh`, a pull asks neither for maintenance nor for focus or login.
   */
  private pull = (): void => {
    this.setState({ refreshing: true });
    app.UpdateMainView({ onFinished: () => this.endRefreshing() });
  };

  /** Fresh content begins at its top, and no scroll tells so: without this the bar kept the line of the old one. */
  private begin = (content: View | null): void => {
    // React passes null when the old view goes. As `begin` is the same function at each drawing,
    // it runs anew only when the `key` in `render` changes, not at every update.
    if (!content) return;
    this.scrollY.setValue(0);
    this.isScrolled = false;
  };

  /**
   * Any update of a scrolled home slides it back to the top, a turn of `refreshing` included.
   * Where the content was exchanged, `begin` has run before this and cleared the flag, so nothing
   * slides.
   */
  componentDidUpdate(): void {
    if (this.isScrolled) this.scroll.current?.scrollTo({ y: 0, animated: true });
  }

  render(): ReactNode {
    const views = GetScriptData<AnyRecord>('VIEW_SCRIPTS');
    if (!isPlainRecord(views)) {
      return <Image source={APP_IMAGES.SPLASH_IMAGE as ImageSourcePropType} resizeMode="cover" style={styles.splash} />;
    }
    const { navigation, isCurrentRiding } = this.props;
    const name = isCurrentRiding ? 'RIDING_VIEW_SCRIPT' : 'MAIN_VIEW_SCRIPT';
    const { backgroundColor, iconColor } = LOOKS[name];
    const keys: unknown[] = Array.isArray(views[name]) ? views[name] : [];
    // Set before the next line reads it. `top` then serves twice: as the space that the list
    // leaves free under the bar and as the offset of the spinner. With a bar of 64 and a status
    // bar of 24 it is 88.
    SetNavigationBarHeight(isValidNumber(views.navigationBarHeight) ? views.navigationBarHeight : 64);
    const top = GetNavigationBarHeight() + GetStatusBarHeight();
    // On a phone the spinner comes within `scrollProps` as a `refreshControl`, and `spinner` is
    // null; in a browser `scrollProps` holds touch handlers and `spinner` is a view at `offset +
    // 8`.
    const { scrollProps, spinner } = pullToRefresh({
      onRefresh: this.pull,
      refreshing: this.state.refreshing,
      offset: top,
    });
    return (
      <View
        // After a ride nothing of the old content may stay.
        key={`${name}_MainView_${GetLocalStorageValue('EndRidingOrder^tickCount')}`}
        ref={this.begin}
        onLayout={({ nativeEvent: { layout } }) =>
          AddAppLog('MainView onLayout', `layoutWidth = ${layout.width}, layoutHeight = ${layout.height}`)
        }
        style={[styles.view, { backgroundColor }]}
      >
        <MainNavigationBar
          {...this.props}
          scrollValue={this.scrollY}
          iconColor={iconColor}
          style={{ backgroundColor }}
        />
        {/* Beside it the home goes on: it is what hides the splash picture and takes the next document. */}
        <DrawingGuard>
          <Animated.ScrollView
            ref={this.scroll}
            {...scrollProps}
            onScroll={this.onScroll}
            scrollEventThrottle={64}
            showsVerticalScrollIndicator={false}
            style={[styles.scroll, styleOf(views.style)]}
            contentContainerStyle={[
              {
                paddingHorizontal: 24,
                paddingBottom: GetBottomPaddingForRiding(Math.max(GetIPhoneXBottomSpace(), 16)),
              },
              styleOf(views.contentContainerStyle),
              { paddingTop: top },
            ]}
          >
            {keys.map((key, index) =>
              drawGuarded(`MainScript_${index}`, () =>
                RenderComponent({
                  target: this,
                  navigation,
                  // Without an index: a button then registers under its own key, by which the transfer card is refreshed.
                  script: GetScript(key),
                  defaultKey: `MainScript_${index}`,
                  getPropsForKey,
                }),
              ),
            )}
          </Animated.ScrollView>
        </DrawingGuard>
        {spinner}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  splash: { flex: 1, width: '100%' },
  view: { flex: 1, overflow: 'visible' },
  scroll: { flex: 1, backgroundColor: 'transparent', overflow: 'scroll' },
});
