import { Component, isValidElement, type ReactNode } from 'react';
import {
  Animated,
  StyleSheet,
  View,
  type ColorValue,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { ScaleSize } from '../../../../src/foundation/looks/styles';
import { isValidString } from '../../../../src/foundation/values';
import { sound } from '../../../../src/platform/sound';
import { guarded } from '../base/attempt';
import { DrawingGuard } from '../base/DrawingGuard';
import { HapticFeedback } from '../base/haptics';
import { layerStyle } from '../style/layers';
import { COMMON_COLOR } from '../style/palette';
import { GetStatusBarHeight } from '../style/spacing';
import { buttonText, MoreThickText, toastButtonIcon } from '../style/textStyles';
import { RenderVectorIcon } from '../text/icons';
import { StyledText } from '../text/StyledText';
import { Alert } from './spoken';
import { moveValues } from './animate';
import { CoversLayersBelow } from './AppLayer';
import { OverlaySlot } from './slot';
import { TouchZone } from './TouchZone';

const FADE_TIME = 200;
const USUAL_TIME = 1500;

const MODES: Record<string, { color: keyof typeof COMMON_COLOR; icon: string } | undefined> = {
  MESSAGE: { color: 'appGreen', icon: 'check' },
  WARNING: { color: 'appOrange', icon: 'info' },
  ERROR: { color: 'appRed', icon: 'ban' },
};

type CloseReason = 'timeout' | 'canceled' | 'pushed' | 'hide';

export type ToastConfig = {
  /** "fromTop" slides the box down, anything else only fades it. */
  animationType?: string;
  mode?: string;
  message?: string;
  styledMessage?: string;
  child?: ReactNode;
  /** A tap anywhere closes the toast. Otherwise every touch passes through it, but for those on a `child`. */
  touchable?: boolean;
  topOffset?: number;
  viewStyle?: StyleProp<ViewStyle>;
  toastStyle?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
  onClose?: (reason: CloseReason) => void;
  vibrate?: boolean;
  /** "default" for the device's notification sound, or the name of a packaged one. */
  sound?: string;
  /** Milliseconds; 0 stays until closed. */
  duration?: number;
  /** Called after the automatic close only. */
  onClosed?: () => void;
};

const DEFAULTS: ToastConfig = {
  animationType: 'fromTop',
  mode: 'MESSAGE',
  message: undefined,
  styledMessage: undefined,
  child: undefined,
  touchable: true,
  topOffset: 0,
  viewStyle: {},
  toastStyle: {},
  iconStyle: {},
  textStyle: {},
  onClose: undefined,
  vibrate: false,
  sound: undefined,
};

const slot = new OverlaySlot();

/** The app's one short message at the top of the screen. */
export class Toast extends Component {
  static toastInstance: Toast | null | undefined;

  static show(config: ToastConfig = {}): void {
    Toast.toastInstance?.showToast({ config: { ...config } });
  }

  static hide(callback?: () => void): void {
    slot.dropNext();
    Toast.closeThen(callback);
  }

  /** Shows a toast once the visible one has faded out. */
  static replace(config: ToastConfig): void {
    const skipped = () => config.onClose?.('hide');
    const open = () => {
      Toast.show(config);
      // The app's screen may have gone while the old one faded out.
      if (!Toast.toastInstance) skipped();
    };
    slot.replace({ open, skipped }, Toast.closeThen);
  }

  private static closeThen(this: void, callback?: () => void): void {
    if (slot.isOpen && Toast.toastInstance) Toast.toastInstance.closeToast('hide', callback);
    else callback?.();
  }

  animatedValue = new Animated.Value(0);
  private settings: ToastConfig & { modalVisible: boolean } = { ...DEFAULTS, modalVisible: false };

  getModalState(): boolean {
    return slot.isOpen;
  }

  showToast({ config }: { config: ToastConfig }): void {
    if (slot.isOpen) {
      // Callers wait for it.
      guarded('Toast onClose', config.onClose, 'hide');
      return;
    }
    slot.open();
    this.settings = { ...DEFAULTS, ...config, modalVisible: true };
    this.forceUpdate();
    if (config.duration !== 0) {
      const time = config.duration && config.duration > 0 ? config.duration : USUAL_TIME;
      slot.endAfter(time, () => this.closeToast('timeout', config.onClosed));
    }
    moveValues([{ value: this.animatedValue, to: 1 }], FADE_TIME);
    if (config.vibrate === true) HapticFeedback();
    if (config.sound === 'default') sound.playNotification();
    else if (isValidString(config.sound)) sound.play(config.sound);
  }

  closeToast(reason: CloseReason, onClosed?: () => void): void {
    if (!slot.isOpen) {
      onClosed?.();
      return;
    }
    const { onClose } = this.settings;
    slot.close(
      {
        fadeOut: (done) => moveValues([{ value: this.animatedValue, to: 0 }], FADE_TIME, done),
        remove: (done) => {
          this.settings.modalVisible = false;
          // Without its screen it is not drawn again, and would never tell.
          if (Toast.toastInstance === this) this.forceUpdate(done);
          else done();
        },
        closed: () => onClose?.(reason),
      },
      onClosed,
    );
  }

  getToastStyle(): Animated.WithAnimatedValue<ViewStyle> {
    const { animationType, topOffset = 0 } = this.settings;
    return {
      position: 'absolute',
      width: '100%',
      paddingHorizontal: 8,
      opacity: this.animatedValue,
      top:
        animationType === 'fromTop'
          ? this.animatedValue.interpolate({
              inputRange: [0, 1],
              outputRange: [topOffset - 80, topOffset + GetStatusBarHeight() + 4],
            })
          : topOffset,
    };
  }

  getButtonText(text?: string): string | undefined {
    return text?.trim() ? text : undefined;
  }

  render(): ReactNode {
    const { modalVisible, touchable, child, viewStyle } = this.settings;
    if (!modalVisible) return null;
    // What others have drawn may hide a button, and nobody is to press that unseen.
    const isSolid = touchable || isValidElement(child);
    return (
      <DrawingGuard>
        <View style={[StyleSheet.absoluteFill, layerStyle('toast'), isSolid ? styles.frame : styles.untouchable]}>
          {touchable && <CoversLayersBelow layer="toast" close={() => this.closeToast('canceled')} />}
          {touchable && <TouchZone style={StyleSheet.absoluteFill} onTouch={() => this.closeToast('canceled')} />}
          <Animated.View testID="toast" style={[styles.frame, this.getToastStyle(), viewStyle]}>
            {isSolid ? (
              <TouchZone onTouch={() => this.closeToast('pushed')}>{this.renderBox()}</TouchZone>
            ) : (
              this.renderBox()
            )}
          </Animated.View>
        </View>
      </DrawingGuard>
    );
  }

  private renderBox(): ReactNode {
    const { message, styledMessage, child, mode = '', toastStyle, iconStyle, textStyle } = this.settings;
    const text = [message, styledMessage].find(isValidString);
    if (!text) return child;
    const look = MODES[mode];
    return (
      <Alert
        words={text}
        style={[styles.box, look && { backgroundColor: COMMON_COLOR[look.color] as ColorValue }, toastStyle]}
      >
        {look &&
          RenderVectorIcon({
            vectorIconNames: { simpleLineIconName: look.icon },
            iconStyle: [toastButtonIcon, styles.icon, iconStyle],
          })}
        <StyledText style={[buttonText, MoreThickText, styles.text, textStyle]}>{text}</StyledText>
      </Alert>
    );
  }
}

/** The element that the app's root draws once. */
export function RenderToast(): ReactNode {
  return <Toast key="toast" ref={setInstance} />;
}

/** The next screen of an iPhone has its own before the last one goes. */
function setInstance(toast: Toast): () => void {
  Toast.toastInstance = toast;
  return () => {
    if (Toast.toastInstance === toast) Toast.toastInstance = null;
  };
}

export type ShowToastOptions = {
  mode?: string;
  message?: string;
  color?: ColorValue;
  duration?: number;
  topOffset?: number;
  touchable?: boolean;
  onClose?: (reason: CloseReason) => void;
  sound?: string;
  vibrate?: boolean;
  child?: ReactNode;
  style?: StyleProp<ViewStyle>;
  toastStyle?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/**
 * Replaces the visible toast. The box is red unless `color` says otherwise, whatever the mode, and lets every touch
 * through unless somebody waits for `onClose`.
 */
export function ShowToast({
  mode,
  color,
  duration = 3000,
  topOffset = GetStatusBarHeight() + ScaleSize(8),
  touchable = false,
  style,
  toastStyle,
  textStyle,
  ...rest
}: ShowToastOptions = {}): void {
  Toast.replace({
    ...rest,
    animationType: 'none',
    duration,
    topOffset,
    mode: mode ?? ' ',
    touchable: typeof rest.onClose === 'function' || touchable,
    toastStyle: [styles.plainBox, { backgroundColor: color ?? COMMON_COLOR.appRed }, toastStyle],
    textStyle: [styles.plainText, textStyle],
    viewStyle: [styles.plainFrame, style],
  });
}

const styles = StyleSheet.create({
  frame: { pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    paddingVertical: 8,
    marginHorizontal: 8,
    minHeight: 48,
    borderRadius: 24,
  },
  icon: { color: COMMON_COLOR.appWhite },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 0, marginRight: 12, color: COMMON_COLOR.appWhite },
  plainBox: { flexGrow: 1, minHeight: ScaleSize(36), justifyContent: 'center', paddingHorizontal: ScaleSize(16) },
  plainText: {
    flexGrow: 0,
    flexShrink: 1,
    flexBasis: 'auto',
    fontSize: ScaleSize(14),
    lineHeight: ScaleSize(20),
    marginRight: 0,
    textAlign: 'center',
  },
  plainFrame: { width: 'auto', alignSelf: 'center' },
});
