/*
 * Draws a panel that slides in from the right with the app's menu rows, over a backdrop that
 * closes it when pressed. Control enters through `toggleMenu`, which notes the wanted state at
 * once and starts the animation. When that animation ends, `cover` puts the result into React
 * state, moves the focus and tells the parent. So `isWanted` runs ahead and `isShown` follows. The
 * animated position belongs to the module and not to the component, which is why the clean-up of a
 * mount has to set it back.
 */
import { createRef, type ReactNode } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { FocusInto, LeaveFocus } from '../../../OvRNLibrary/src/common/base/focus';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { RenderTouchableIcon } from '../../../OvRNLibrary/src/common/images/touchables';
import { moveValues, NATIVE_DRIVER } from '../../../OvRNLibrary/src/common/overlays/animate';
import { TouchZone } from '../../../OvRNLibrary/src/common/overlays/TouchZone';
import { ZINDEX } from '../../../OvRNLibrary/src/common/style/layers';
import { GetIPhoneXBottomSpace, GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { SetAnalyticsActionEvent } from '../../foundation/analytics';
import { registerWhileMounted } from '../../foundation/appFunctions';
import { awayFromApp, GetAppState } from '../../foundation/appState';
import { APP_COLOR } from '../../foundation/looks/colors';
import { RegisterItemPresenter } from '../../foundation/refresh';
import { ScaleSize } from '../../foundation/looks/styles';
import { GetScriptDocument } from '../../foundation/scriptDocument';
import { APP_TEXT } from '../../foundation/words/texts';
import { isValidObject } from '../../foundation/values';
import { GetAppVersion, versionText } from '../../foundation/version';
import { GetLastRouteName } from '../../navigation/registry';
import { GetPopupViewerStackCount, GetStackViewerStackCount } from '../../navigation/viewers';
import { appState } from '../../platform/appState';
import { BellNotificationButton } from '../notices/BellNotificationButton';
import { GetNavigationBarHeight } from './MainNavigationBar';
import { MenuRenderer } from './MenuRenderer';
import { GetAppMenu } from './model';

interface Props {
  navigation?: Navigation;
  /**
   * Also the distance the panel travels, since at position 0 it is shifted right by its whole
   * width. 200 when not given.
   */
  menuWidth?: number;
  /** Milliseconds of opening and closing. */
  duration?: number;
  /**
   * While true the corner has no close button, and the change to true closes a menu that is open
   * or opening.
   */
  isCurrentRiding?: boolean;
  /** Told whenever it begins or ends to lie over the main view, and whether no other page lies above both. */
  onCovering: (covers: boolean, isOnTop: boolean) => void;
}

/** From 0, where the menu lies beside the screen, to 1. */
const position = new Animated.Value(0);

/** The menu that slides in from the right over the main screen. */
export class MenuView extends SafeMountComponent<Props, { isShown: boolean }> {
  static componentName = 'MenuView';

  /**
   * Decides whether the view takes touches and is open to screen readers. It changes only after
   * the animation, so it is still false while the menu slides in.
   */
  state = { isShown: false };
  /**
   * The target of the latest toggle. A toggle without an argument reverses this and not `isShown`,
   * so a second call during the animation undoes the first.
   */
  private isWanted = false;
  private readonly view = createRef<View>();

  /**
   * What `awayFromApp` returned for the open menu. It is called before the field gets a new value,
   * and once more at unmount.
   */
  private back: (() => void) | undefined;

  /**
   * Subscribes to what the drawing depends on and returns the clean-up. Without the reset of
   * `position` there, a menu mounted next would be drawn open while its `isShown` is false.
   */
  didMount = (): (() => void) => {
    const redraw = () => this.forceUpdate();
    const removers = [
      ...['IsLoggedIn', 'UserDataStore'].map((itemKey) => RegisterItemPresenter({ reference: this, itemKey })),
      registerWhileMounted('ForceUpdateMenuView', redraw),
      // Whoever redrew it out of the rider's sight has emptied it.
      appState.onChange((state) => state === 'active' && redraw()),
    ];
    return () => {
      removers.forEach((remove) => remove());
      position.setValue(0);
      this.back?.();
    };
  };

  /** A ride that comes late, or after a logout, has no menu, and its card would lie over this one. */
  componentDidUpdate({ isCurrentRiding }: Props): void {
    // Only the step from not riding to riding counts, so later updates during the same ride leave
    // the menu alone. Asking `isWanted` also catches a menu that is still sliding in.
    if (this.props.isCurrentRiding && !isCurrentRiding && this.isWanted) this.close();
  }

  /**
   * The two counts are added, so a single open popup or stacked page is enough for false.
   */
  private isOnTop(): boolean {
    return GetLastRouteName() === 'Main' && GetPopupViewerStackCount() + GetStackViewerStackCount() === 0;
  }

  /**
   * True means that the press was used up here. During the opening animation `isShown` is still
   * false, so the press is left to others and the menu goes on opening.
   */
  onBackPress = (): boolean => {
    if (!this.isOnTop() || !this.state.isShown) return false;
    this.toggleMenu(false);
    return true;
  };

  /** Opens or closes it, or without an argument does the other of both. Gives the new state at once. */
  toggleMenu(show?: unknown): boolean {
    const isShown = isValidObject(show) ? Boolean(show) : !this.isWanted;
    this.isWanted = isShown;
    moveValues(
      [{ value: position, to: isShown ? 1 : 0 }],
      this.props.duration ?? 100,
      () => {
        // Drops the end of an animation that was overtaken. If the menu is opened and closed again
        // within the duration, the first callback finds `isWanted` false against its own true and
        // must not mark the menu as shown.
        if (this.isWanted !== isShown) return;
        // A look at another app must not load the home anew under the open menu.
        this.back?.();
        // The earlier function has just been called, so opening a menu that is already open does
        // not pile up a second one.
        this.back = isShown ? awayFromApp() : undefined;
        // Toggling to the state already shown moves no focus and tells the parent nothing.
        if (this.state.isShown !== isShown) this.cover(isShown);
      },
      NATIVE_DRIVER,
    );
    void SetAnalyticsActionEvent({ eventName: show ? 'MenuView^Show' : 'MenuView^Hide' });
    return isShown;
  }

  /**
   * `isOnTop` is read once, so that leaving the focus, the message to the parent and entering the
   * focus agree with each other. The focus enters in the callback of `setState`, when the view is
   * no longer hidden from screen readers.
   */
  private cover(isShown: boolean): void {
    const isOnTop = this.isOnTop();
    if (isOnTop) LeaveFocus();
    this.setState({ isShown }, () => {
      this.props.onCovering(isShown, isOnTop);
      if (isShown && isOnTop) FocusInto(this.view.current);
    });
  }

  /**
   * Passes an explicit false, so a second press during the closing cannot open the menu again.
   */
  private close = (): void => {
    this.toggleMenu(false);
  };

  render(): ReactNode {
    // Its rows come with the script document.
    if (GetAppState() !== 'active' || !GetScriptDocument()) return null;
    const { menuWidth = 200, isCurrentRiding } = this.props;
    const { isShown } = this.state;
    // Serves the corner as its height and, with the status bar added, the spacer that keeps the
    // rows below that corner.
    const bar = { height: GetNavigationBarHeight() };
    const top = GetStatusBarHeight();
    // With a width of 200, position 0 shifts the panel by 200, just past the right edge, 0.5 by
    // 100 and 1 not at all.
    const translateX = position.interpolate({ inputRange: [0, 1], outputRange: [menuWidth, 0] });
    const bottom = Math.max(ScaleSize(24), GetIPhoneXBottomSpace());
    return (
      <View
        ref={this.view}
        aria-hidden={!isShown}
        style={[StyleSheet.absoluteFill, { [ZINDEX]: 10, pointerEvents: isShown ? 'auto' : 'none' }]}
      >
        <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: position }]}>
          <TouchZone style={StyleSheet.absoluteFill} onPress={this.close} />
        </Animated.View>
        <Animated.View style={[styles.panel, { width: menuWidth, transform: [{ translateX }] }]}>
          <View style={{ height: bar.height + top }} />
          <ScrollView role="navigation" style={styles.rows} showsVerticalScrollIndicator={false}>
            <MenuRenderer menuScripts={GetAppMenu()} />
          </ScrollView>
          <StyledText style={[styles.version, { marginBottom: bottom }]}>
            {versionText(GetAppVersion().slice(0, 5))}
          </StyledText>
        </Animated.View>
        <Animated.View style={[styles.corner, bar, { top, opacity: position }]}>
          <BellNotificationButton onPushed={this.close} />
          {!isCurrentRiding &&
            RenderTouchableIcon({
              iconName: { materialCommunityIconName: 'close' },
              onButtonPress: this.close,
              accessibilityLabel: APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE'),
            })}
        </Animated.View>
      </View>
    );
  }
}

/**
 * The panel already pads 16 at the side, so the version takes that off its own margin and ends
 * `ScaleSize(24)` from the edge.
 */
const styles = StyleSheet.create({
  backdrop: { backgroundColor: APP_COLOR.popupBackground },
  panel: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: 16,
    backgroundColor: APP_COLOR.appWhite,
  },
  rows: { flex: 1 },
  version: {
    alignSelf: 'flex-end',
    marginRight: ScaleSize(24) - 16,
    marginTop: 8,
    fontSize: ScaleSize(12),
    color: APP_COLOR.KIVOTER.GREY[800],
  },
  corner: { position: 'absolute', right: 8, flexDirection: 'row', alignItems: 'center' },
});
