/*
 * Shows a sheet as a page of its own that slides up over a dim layer. One Animated.Value from 0 to
 * 1 drives both the dimming and the slide. Closing runs in a fixed order: the value returns to 0,
 * the caller's closeFn is awaited, the navigation goes back, and the unmount then reports to
 * onClosed.
 */
import type { ReactNode } from 'react';
import { Animated, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { APP_COLOR } from '../../../../src/foundation/looks/colors';
import { attempt } from '../base/attempt';
import { DrawingGuard } from '../base/DrawingGuard';
import { toolkitHost, type Navigation } from '../base/host';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { moveValues, NATIVE_DRIVER } from '../overlays/animate';
import { TouchZone } from '../overlays/TouchZone';
import { GetScreenSize } from '../style/screen';
import { popupCloser, popupReference } from './reference';

export type ActionSheetProps = {
  navigation?: Navigation;
  child?: ReactNode;
  /** Length of the slide in ms. */
  duration?: number;
  /** A tap beside the sheet does not close it. */
  modal?: boolean;
  /** Only the dim layer fades. */
  noAnimation?: boolean;
  /**
   * Applied to the dim layer, not to the sheet.
   */
  style?: StyleProp<ViewStyle>;
  /** Drawn on top of everything. */
  others?: ReactNode;
  /** Awaited before the page closes. */
  closeFn?: () => unknown;
  /** Gets the value that the closer was called with, once the sheet has gone. */
  onClosed?: (userData?: unknown) => void;
};

/** Opens the route "ActionSheet" and returns its closer. */
export function ShowActionSheet({
  navigation = toolkitHost.currentNavigation(),
  ...props
}: ActionSheetProps & { ref?: unknown; [parameter: string]: unknown } = {}): (userData?: unknown) => void {
  // Without a navigation nothing opens, yet the caller still gets a function it can call.
  if (!navigation) return () => {};
  const holder = popupReference<ActionSheetContainer>(props.ref);
  // The holder replaces the caller's ref in the route's parameters, as the returned closer works
  // through it.
  navigation.navigate('ActionSheet', { ...props, ref: holder });
  return popupCloser(holder);
}

export class ActionSheetContainer extends SafeMountComponent<ActionSheetProps> {
  static componentName = 'ActionSheetContainer';

  private readonly shown = new Animated.Value(0);
  private closing = false;
  private userData: unknown;

  didMount = (): (() => void) => {
    moveValues([{ value: this.shown, to: 1 }], this.duration, undefined, NATIVE_DRIVER);
    // Tied to the unmount, so onClosed is also called when the page goes without closeFn; the
    // value is then undefined.
    return () => this.props.onClosed?.(this.userData);
  };

  onBackPress = (): boolean => {
    // Back starts the animated close; true marks the press as handled, so that the page is not
    // removed at once.
    this.closeFn();
    return true;
  };

  private get duration(): number {
    // A duration of 0 is kept; only a missing one becomes 100.
    return this.props.duration ?? 100;
  }

  /**
   * An arrow field because it is handed on without its object, as the guard's onFailed.
   */
  closeFn = (userData?: unknown): void => {
    // Stored before the check: a second call during the slide starts nothing, but its value is the
    // one onClosed receives.
    this.userData = userData;
    if (this.closing) return;
    this.closing = true;
    moveValues([{ value: this.shown, to: 0 }], this.duration, () => void this.leave(), NATIVE_DRIVER);
  };

  private async leave(): Promise<void> {
    await attempt('ActionSheet closeFn', this.props.closeFn);
    toolkitHost.goBack({ target: this, navigation: this.props.navigation });
  }

  render(): ReactNode {
    const { child, modal, noAnimation, others, style } = this.props;
    // On a screen 640 high the sheet is 640 down at 0, 480 at 0.25 and in place at 1.
    const translateY = this.shown.interpolate({ inputRange: [0, 1], outputRange: [GetScreenSize().height, 0] });
    return (
      <View style={styles.page}>
        <Animated.View
          style={[StyleSheet.absoluteFill, { backgroundColor: APP_COLOR.popupBackground, opacity: this.shown }, style]}
        />
        <Animated.View style={[StyleSheet.absoluteFill, !noAnimation && { transform: [{ translateY }] }]}>
          <TouchZone style={styles.grow} onTouch={modal ? undefined : () => this.closeFn()} />
          <DrawingGuard onFailed={this.closeFn}>{child}</DrawingGuard>
        </Animated.View>
        {others}
      </View>
    );
  }
}

/**
 * The growing touch zone fills what the child leaves free and so holds the sheet at the bottom.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  grow: { flexGrow: 1 },
});
