/*
 * Keeps one popup component mounted at the app's root and fills it with content on demand.
 * ShowTopMostPopup and CloseTopMostPopup reach it through the static sharedInstance, and its
 * OverlaySlot is asked whether something is open or closing and is given the steps of each close.
 * What is shown lives in a plain settings field, not in React state, so a change takes effect
 * through forceUpdate, whose callback starts the focus move and the fade.
 */
import { createRef, type ComponentType, type ReactNode, type Ref } from 'react';
import { Animated, StyleSheet, type StyleProp, type View, type ViewStyle } from 'react-native';
import { APP_COLOR } from '../../../../src/foundation/looks/colors';
import { DrawingGuard } from '../base/DrawingGuard';
import { FocusBack, FocusInto, LeaveFocus } from '../base/focus';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { layerStyle } from '../style/layers';
import { GetScreenSize } from '../style/screen';
import { moveValues } from './animate';
import { overlayContent } from './content';
import { OverlaySlot, type CloseOptions } from './slot';
import { TouchZone } from './TouchZone';

type PopupSettings = {
  show: boolean;
  /** False: a tap beside the content closes the popup. */
  modal?: boolean;
  child?: ReactNode;
  onClose?: (reason: string) => void;
  style?: StyleProp<ViewStyle>;
  vibrate?: boolean;
  sound?: string;
  duration: number;
};

/**
 * With force, show replaces the settings of a popup that is already open; without it such a call
 * is ignored.
 */
type PopupConfig = Partial<PopupSettings> & { force?: boolean };

/**
 * One piece of content centred over every screen. Touches beside it reach the screen beneath, so that a popup can lie
 * over a map that is still moved.
 */
export class TopMostPopup extends SafeMountComponent<Partial<PopupSettings>> {
  static componentName = 'TopMostPopup';
  static sharedInstance: TopMostPopup | null | undefined;

  static _show(config: PopupConfig): void {
    TopMostPopup.sharedInstance?.show({ config: { ...config } });
  }

  /**
   * onClosed is called in either case: through the slot after a close, or at once when nothing is
   * open, so a waiting caller is not left hanging.
   */
  static _close(onClosed?: () => void): void {
    const popup = TopMostPopup.sharedInstance;
    if (popup?.isShow()) popup.close({ reason: 'close', onClosed });
    else onClosed?.();
  }

  animatedValue = new Animated.Value(0);
  readonly slot = new OverlaySlot();
  private readonly view = createRef<View>();
  /**
   * Props given to the element override these defaults; they are read once, at construction.
   */
  private settings: PopupSettings = { show: false, duration: 100, ...this.props };

  /** Phones take the whole screen away, and somebody may wait for the end of what it showed. */
  didMount = (): (() => void) => () => {
    if (this.slot.isOpen) this.close({ reason: 'close' });
  };

  isShow(): boolean {
    return this.slot.isOpen;
  }

  show({ config }: { config: PopupConfig }): void {
    const { force, ...given } = config;
    if (this.slot.isOpen && force !== true) return;
    this.slot.open();
    // Laid beneath the new config so that nothing of the previous popup, such as its onClose or
    // style, leaks into the next. The duration is not reset and stays until another is given.
    const reset = { modal: true, child: undefined, onClose: undefined, vibrate: false, sound: undefined, style: {} };
    // Comes before the redraw, while focus is still where it was; FocusInto needs the view and so
    // waits for the callback.
    LeaveFocus();
    this.change({ ...reset, ...given, show: true }, () => {
      FocusInto(this.view.current);
      // A close may have begun before this callback runs; fading in then would work against the
      // fade out.
      if (this.slot.isOpen && !this.slot.isClosing) {
        moveValues([{ value: this.animatedValue, to: 1 }], this.settings.duration);
      }
    });
  }

  close({ reason = 'modal', onClosed, animationDuration }: CloseOptions = {}): void {
    // Read before anything changes, so that the close reports to the popup it was started for even
    // if the settings are replaced meanwhile.
    const { onClose, duration } = this.settings;
    // Focus goes back while the view is still mounted; after the redraw with show false the ref is
    // empty.
    const remove = (done: () => void) => {
      FocusBack(this.view.current);
      this.change({ show: false }, done);
    };
    const closed = () => onClose?.(reason);
    // An animationDuration of 0 counts as not given and the popup's own duration is used.
    const fadeOut = (done: () => void) =>
      moveValues([{ value: this.animatedValue, to: 0 }], animationDuration || duration, done);
    this.slot.close({ fadeOut, remove, closed }, onClosed);
  }

  private change(settings: Partial<PopupSettings>, done: () => void): void {
    this.settings = { ...this.settings, ...settings };
    // React does not run the forceUpdate callback of an unmounted component. Once this popup is no
    // longer the shared one, done is called directly so that the steps waiting for it go on.
    if (TopMostPopup.sharedInstance === this) this.forceUpdate(done);
    else done();
  }

  render(): ReactNode {
    const { show, modal, child, style } = this.settings;
    if (!show) return null;
    // On a screen 640 high, bottom is -640 at value 0, -320 at 0.005 and 0 from 0.01 on, so the
    // layer settles while it is all but invisible. As bottom is a layout property, this value
    // cannot run on the native driver.
    const bottom = this.animatedValue.interpolate({
      inputRange: [0, 0.01],
      outputRange: [-GetScreenSize().height, 0],
      extrapolate: 'clamp',
    });
    return (
      <Animated.View
        ref={this.view}
        style={[
          styles.layer,
          layerStyle('topMostPopup'),
          { backgroundColor: APP_COLOR.popupBackground, opacity: this.animatedValue, bottom },
          style,
        ]}
      >
        {modal === false && <TouchZone style={StyleSheet.absoluteFill} onPress={() => this.close()} />}
        <DrawingGuard onFailed={() => this.close()}>{child}</DrawingGuard>
      </Animated.View>
    );
  }
}

/** The next screen of an iPhone has its own before the last one goes. */
function setInstance(popup: TopMostPopup): () => void {
  TopMostPopup.sharedInstance = popup;
  return () => {
    if (TopMostPopup.sharedInstance === popup) TopMostPopup.sharedInstance = null;
  };
}

/** The element that the app's root draws once. */
export function RenderTopMostPopup(): ReactNode {
  return <TopMostPopup key="topMostPopup" ref={setInstance} />;
}

export type ShowTopMostPopupOptions = {
  modal?: boolean;
  child?: ReactNode;
  childScript?: unknown[];
  Screen?: ComponentType<any>;
  properties?: Record<string, unknown>;
  ref?: Ref<unknown>;
  onClose?: (reason: string) => void;
  style?: StyleProp<ViewStyle>;
  sound?: string;
  vibrate?: boolean;
};

/** Closes the current popup and then shows the new one; without content it only closes. */
export function ShowTopMostPopup(options: ShowTopMostPopupOptions = {}): void {
  const { modal = true, onClose, style = {}, sound, vibrate } = options;
  const popup = TopMostPopup.sharedInstance;
  if (!popup) return;
  popup.slot.replace(
    {
      // The content is built when the slot calls open, not when the popup is requested. If that
      // gives nothing, the popup stays closed.
      open: () => {
        const child = overlayContent(options);
        if (child) TopMostPopup._show({ modal, child, sound, vibrate, onClose, style });
      },
      // A caller whose popup never appeared still hears an end, with the same reason that _close
      // gives.
      skipped: () => onClose?.('close'),
    },
    (done) => TopMostPopup._close(done),
  );
}

export function CloseTopMostPopup(): void {
  TopMostPopup.sharedInstance?.slot.dropNext();
  TopMostPopup._close();
}

/**
 * No bottom is set here because render animates it. With box-none the layer itself takes no
 * touches while its children still do, which the touch zone of a non-modal popup depends on.
 */
const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
});
