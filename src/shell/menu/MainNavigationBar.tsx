/*
 * Draws the bar at the top of the main view, with the logo, the bell and the menu button, and
 * keeps the bar's height for other code to read or set. That height is a module variable, so a
 * mounted bar follows a change only at its next render. The shadow is tied to the parent's
 * animated scroll value and needs no render to change.
 */
import type { ReactNode } from 'react';
import { Animated, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { RenderTouchableIcon } from '../../../OvRNLibrary/src/common/images/touchables';
import { Shadow } from '../../../OvRNLibrary/src/common/style/Shadow';
import { GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { APP_COLOR } from '../../foundation/looks/colors';
import { GetBackend } from '../../foundation/backend';
import { APP_TEXT } from '../../foundation/words/texts';
import { BellNotificationButton } from '../notices/BellNotificationButton';

const { GREY, GREEN } = APP_COLOR.KIVOTER;

/**
 * Without the status bar, which render adds: 64 and a status bar of 24 make a bar 88 high. Code
 * that leaves room for the bar has to add it too.
 */
let navigationBarHeight = 64;
export const GetNavigationBarHeight = (): number => navigationBarHeight;
export function SetNavigationBarHeight(height: number): void {
  navigationBarHeight = height;
}

interface Props {
  /**
   * Takes away the menu button, and with it the use of showMenuFn; the logo and the bell stay.
   */
  isCurrentRiding?: boolean;
  /** How far the content below has been scrolled. */
  scrollValue: Animated.Value;
  iconColor?: string;
  showMenuFn: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The bar over the main view. Its shadow comes as soon as content slides under it. */
export class MainNavigationBar extends SafeMountComponent<Props> {
  static componentName = 'MainNavigationBar';

  render(): ReactNode {
    const { isCurrentRiding, scrollValue, iconColor = GREY[900], showMenuFn, style } = this.props;
    // The backend's colour goes first; green is used only when it gives null or undefined.
    const logoColor = GetBackend('style', 'appTitleColor') ?? GREEN[200];
    // The shadow is unseen at 0, half there at 0.05 and full from 0.1 on. Without the clamp a
    // scroll of 10 would give an opacity of 100, and a pull below 0 a negative one.
    const opacity = scrollValue.interpolate({ inputRange: [0, 0.1], outputRange: [0, 1], extrapolate: 'clamp' });
    // Added to the height and again as padding, so the icons are centred in the part below the
    // status bar.
    const top = GetStatusBarHeight();
    return (
      <View style={[styles.bar, { height: navigationBarHeight + top, paddingTop: top }, style]}>
        <Shadow shadowHeight={6} pointerEvents="none" style={[StyleSheet.absoluteFill, { opacity }]} />
        {RenderVectorIcon({
          vectorIconNames: { customIconName: 'logo_kivo' },
          iconSize: 18,
          iconStyle: { color: logoColor },
        })}
        <View style={styles.buttons}>
          <BellNotificationButton componentName="mainViewBellNotificationButton" iconStyle={{ color: iconColor }} />
          {!isCurrentRiding &&
            RenderTouchableIcon({
              iconName: { customIconName: 'menu' },
              iconStyle: { color: iconColor },
              onButtonPress: showMenuFn,
              accessibilityLabel: APP_TEXT('APP_COMMON', 'BUTTON', 'MENU'),
            })}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // Read before the content that it lies on.
  bar: {
    position: 'absolute',
    zIndex: 1,
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    paddingRight: 8,
  },
  buttons: { flexDirection: 'row', alignItems: 'center' },
});
