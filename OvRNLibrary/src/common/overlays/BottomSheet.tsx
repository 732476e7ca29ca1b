/*
 * Slides a sheet up in two steps, because its height is unknown until its content is laid out.
 * `showBottomSheet` opens the slot and draws the content out of sight; the layout then reaches
 * `setReadyToDrag`, which keeps the height and starts the show animation. For closing, the slot is
 * handed the steps that slide the sheet out, remove it and tell the owner. The settings live in a
 * field and reach the screen through `forceUpdate`, while the slot tells whether the sheet is open
 * or closing, and so which calls still count.
 */
import { createRef, type ReactNode } from 'react';
import { Animated, StyleSheet, View, type ColorValue, type TextStyle, type ViewStyle } from 'react-native';
import { APP_COLOR } from '../../../../src/foundation/looks/colors';
import { BOTTOM_SHEET_TOP_OFFSET } from '../../../../src/foundation/looks/styles';
import { ANIMATION_DURATION } from '../../../../src/foundation/timing';
import { isValidNumber, isValidString } from '../../../../src/foundation/values';
import { sound } from '../../../../src/platform/sound';
import { guarded } from '../base/attempt';
import { DrawingGuard } from '../base/DrawingGuard';
import { FocusBack, FocusInto, LeaveFocus } from '../base/focus';
import type { ForceUpdateComponent } from '../base/ForceUpdateComponent';
import { HapticFeedback } from '../base/haptics';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { layerStyle } from '../style/layers';
import { GetScreenSize } from '../style/screen';
import { moveValues } from './animate';
import { Draggable, type DragEvent } from './Draggable';
import { RenderIndicator, type IndicatorHost } from './indicator';
import { OverlaySlot, type CloseOptions } from './slot';

/**
 * Length in ms of the slide when the content of an open sheet grows.
 */
const GROWING_TIME = 100;
const USUAL_CLOSE_TIME = 1500;

export type BottomSheetStyle = ViewStyle & { shadowSize?: number; shadowColor?: ColorValue };

export type BottomSheetSettings = {
  modalVisible: boolean;
  child?: ReactNode;
  onClose?: (reason?: string) => void;
  /** Called whenever a show animation ends, so also after every change of height. */
  onFinished?: () => void;
  onContentsHeight?: (height: number) => void;
  /** Only false is silent. */
  vibrate?: boolean;
  /** Name of a packaged sound. */
  sound?: string;
  style?: BottomSheetStyle;
  /** Height of the strip above the content. */
  paddingTop: number;
  animationDuration: number;
  /** Closes by itself after that many ms; 0 never, below 0 after the usual time. */
  closeDuration?: number;
  /** The height value that this sheet drives, and whether the rider may drag it. */
  draggable?: { isDraggable?: boolean; animatedValue?: Animated.Value };
  /**
   * Set by the sheet itself from the layout, and back to 0 on closing.
   */
  contentHeight: number;
  /**
   * True once a layout was taken, also on a sheet that cannot be dragged.
   */
  readyToDrag: boolean;
};

/**
 * Without `force`, a call to a sheet that is already open is ignored.
 */
export type BottomSheetConfig = Partial<BottomSheetSettings> & { force?: boolean };

type Props = Partial<BottomSheetSettings> & {
  animatedValue?: Animated.Value;
  bottomSheetKey?: string;
};

/**
 * Progress of each sheet that is given no `animatedValue`; such sheets read and drive the same
 * value.
 */
const sharedProgress = new Animated.Value(0);

/** A sheet that slides up from the bottom edge and is as high as its content. */
export class BottomSheet extends SafeMountComponent<Props> implements IndicatorHost {
  static componentName = 'BottomSheet';
  /** The app-wide sheet. */
  static sharedInstance: BottomSheet | undefined;

  /**
   * Does nothing as long as no app-wide sheet is set.
   */
  static show(config: BottomSheetConfig): void {
    BottomSheet.sharedInstance?.showBottomSheet({ config: { ...config } });
  }

  /**
   * `onClosed` is called at once if nothing is open, so a caller can go on from there in either
   * case.
   */
  static close(onClosed?: () => void): void {
    const sheet = BottomSheet.sharedInstance;
    if (sheet?.getModalState()) sheet.closeBottomSheet({ reason: 'close', onClosed });
    else onClosed?.();
  }

  /** Show progress, from 0 (out of sight) to 1. */
  animatedValue: Animated.Value;
  /** Slid away for a while by `HideAllBottomSheet`. */
  isAway = false;
  readonly slot = new OverlaySlot();

  indicatorAnimatedValue?: Animated.Value;
  indicatorRef?: ForceUpdateComponent | null;
  showIndicator?: boolean;
  disableTouch?: boolean;
  indicatorType?: IndicatorHost['indicatorType'];
  indicatorBackgroundColor?: ColorValue;
  indicatorMessage?: string;
  indicatorMessageStyle?: TextStyle;

  private readonly frame = createRef<View>();
  /**
   * Taken from the props once, in the constructor, and replaced by `change` afterwards.
   */
  private settings: BottomSheetSettings;
  /**
   * Laid-out height less `BOTTOM_SHEET_TOP_OFFSET`, changed by drags too. 0 means that no layout
   * was taken since the last opening or closing.
   */
  private currentHeight = 0;
  /**
   * The height as the layout told it, kept for new content that causes no layout event.
   */
  private laidOutHeight = 0;
  private dragStart = 0;

  constructor(props: Props) {
    super(props);
    const { animatedValue, bottomSheetKey: _key, ...settings } = props;
    this.settings = {
      modalVisible: false,
      vibrate: false,
      paddingTop: 40,
      animationDuration: ANIMATION_DURATION,
      closeDuration: 0,
      contentHeight: 0,
      readyToDrag: false,
      ...settings,
    };
    this.animatedValue = animatedValue ?? sharedProgress;
    // A sheet that is mounted visible begins at full progress; its height still comes from the
    // first layout.
    if (this.settings.modalVisible) {
      this.animatedValue.setValue(1);
      this.slot.open();
    }
  }

  getModalState(): boolean {
    return this.slot.isOpen;
  }

  /** The height that the sheet takes from the screens above it. */
  getContentHeight(): number {
    return this.currentHeight;
  }

  showBottomSheet({ config }: { config: BottomSheetConfig }): void {
    const { force, ...given } = config;
    const wasOpen = this.slot.isOpen;
    if (wasOpen && force !== true) return;
    this.slot.open();
    this.isAway = false;
    // Marks the next layout as the first one, which slides in at the usual speed, and lets the
    // timeout below see whether a layout came at all.
    this.currentHeight = 0;
    // Content, callback and sound of one showing must not pass to the next. What is not listed,
    // such as `style` or `closeDuration`, stays as it was last set.
    const reset = { child: undefined, onClose: undefined, sound: undefined, vibrate: false, readyToDrag: false };
    // The app-wide sheet belongs to the home; the others answer a press.
    const isAnswer = this !== BottomSheet.sharedInstance;
    if (isAnswer) LeaveFocus();
    this.change({ ...reset, modalVisible: true, ...given }, () => {
      // Called after the drawing, when `frame` holds the view.
      if (isAnswer) FocusInto(this.frame.current);
      // New content as high as the old one reports no layout of its own.
      if (wasOpen) setTimeout(() => this.currentHeight === 0 && this.setReadyToDrag(this.laidOutHeight), 50);
    });
  }

  /** Takes the height that the content was laid out with, and slides the sheet there. */
  setReadyToDrag(layoutHeight: number): void {
    // Kept even if the checks below turn the call away.
    this.laidOutHeight = layoutHeight;
    if (!this.slot.isOpen || this.slot.isClosing || layoutHeight <= 0) return;
    // Once ready, a draggable sheet gets its height from the animated value. The layouts that
    // follow from a drag must not be taken for new content.
    if (this.isDraggable && this.settings.readyToDrag) return;
    const height = layoutHeight - BOTTOM_SHEET_TOP_OFFSET;
    const before = this.currentHeight;
    // Growing from 200 to 260 slides for 100 ms, and shrinking to 150 asks for 0. A first layout,
    // with `before` at 0, passes no duration and so gets the one in the settings.
    const grown = height > before ? GROWING_TIME : 0;
    this.currentHeight = height;
    this.settings.onContentsHeight?.(height);
    this.change({ readyToDrag: true, contentHeight: height }, () => {
      // A sheet that was slid away takes the new height but stays out of sight.
      if (!this.isAway) this.startShowAnimation(before === 0 ? undefined : grown);
    });
  }

  startShowAnimation(duration?: number): void {
    if (!this.slot.isOpen || this.slot.isClosing) return;
    const { closeDuration, animationDuration, draggable, vibrate, sound: soundName } = this.settings;
    this.isAway = false;
    // Asked again when the animation ends: `onFinished` is called only if this showing is still
    // the latest.
    const isLatest = this.slot.take();
    // 3000 closes after 3000 ms, -1 after 1500, and 0 or undefined not at all. `onClose` then gets
    // 'timeout' as its reason.
    if (closeDuration) {
      const time = closeDuration > 0 ? closeDuration : USUAL_CLOSE_TIME;
      this.slot.endAfter(time, () => this.closeBottomSheet({ reason: 'timeout' }));
    }
    const moves = [{ value: this.animatedValue, to: 1 }];
    // The height value runs in the same animation as the progress, so position and height change
    // together.
    if (draggable?.animatedValue) moves.push({ value: draggable.animatedValue, to: this.currentHeight });
    moveValues(moves, isValidNumber(duration) ? duration : animationDuration, () => {
      if (isLatest()) guarded('BottomSheet onFinished', this.settings.onFinished);
    });
    if (vibrate !== false) HapticFeedback();
    if (isValidString(soundName)) sound.play(soundName);
  }

  /**
   * A bound property rather than a method, since it is also handed on as a callback, to
   * `DrawingGuard`.
   */
  closeBottomSheet = ({ reason, onClosed, animationDuration }: CloseOptions = {}): void => {
    // `onClose` is read at the start, so the owner of this content is told even if the settings
    // change before the closing ends.
    const { draggable, onClose, animationDuration: usual } = this.settings;
    const moves = [{ value: this.animatedValue, to: 0 }];
    if (draggable?.animatedValue) moves.push({ value: draggable.animatedValue, to: 0 });
    const hidden = { modalVisible: false, readyToDrag: false, contentHeight: 0 };
    const length = isValidNumber(animationDuration) ? animationDuration : usual;
    // From here on `getContentHeight` answers 0, so the screens above get their room back while
    // the sheet is still sliding.
    this.currentHeight = 0;
    this.slot.close(
      {
        fadeOut: (done) => moveValues(moves, length, done),
        // Sets the values to 0 once more, so that the end state does not depend on the slide
        // having run.
        remove: (done) => {
          moveValues(moves, 0);
          this.laidOutHeight = 0;
          // Has to come before `change`, after which nothing is drawn and `frame` is empty.
          FocusBack(this.frame.current);
          this.change(hidden, done);
        },
        closed: () => onClose?.(reason),
      },
      onClosed,
      length <= 0,
    );
  };

  private get isDraggable(): boolean {
    return this.settings.draggable?.isDraggable === true;
  }

  /** Held beside React's state, which would still show the old settings to a call in the same turn. */
  private change(settings: Partial<BottomSheetSettings>, done: () => void): void {
    this.settings = { ...this.settings, ...settings };
    // `done` waits for the drawing, while the field above has changed at once.
    this.forceUpdate(done);
  }

  private willDrag = ({ nativeEvent }: DragEvent): void => {
    this.dragStart = nativeEvent.pageY;
  };

  /**
   * Page coordinates grow downwards, so a pull up adds height: at 300, a drag from 500 to 440
   * gives 300 + 500 - 440 = 360. Nothing is stored here.
   */
  private dragging = ({ nativeEvent }: DragEvent): number => this.currentHeight + this.dragStart - nativeEvent.pageY;

  /**
   * Only the end of a drag fixes the new height, because `dragging` counts from the height at its
   * start.
   */
  private didDrag = ({ nativeEvent }: DragEvent): void => {
    this.currentHeight += this.dragStart - nativeEvent.pageY;
  };

  /**
   * For content of 300 and a strip of 40, progress 0 puts `bottom` at -340 less twice the offset,
   * and progress 1 at minus the offset. The opacity is full from progress 0.01 on, so the sheet
   * slides and does not fade.
   */
  render(): ReactNode {
    const { modalVisible, child, contentHeight, readyToDrag, paddingTop, draggable, style = {} } = this.settings;
    if (!modalVisible) return null;
    // Shadow and corners belong to the outer views, the rest to the content box. The background
    // stays in the rest and colours the strip as well.
    const { shadowSize = 8, shadowColor = '#00000033', borderRadius = 24, ...contentStyle } = style;
    const white = APP_COLOR.KIVOTER.WHITE;
    const strip = { height: paddingTop, backgroundColor: style.backgroundColor ?? white };
    const corners = { borderTopLeftRadius: borderRadius, borderTopRightRadius: borderRadius };
    // Undefined until the height is known, since the content must first take its natural height to
    // be measured. Afterwards the value sets the height and the inner view fills it.
    const heightValue = this.isDraggable && readyToDrag ? draggable?.animatedValue : undefined;

    // Parked above the screen until the content has told its height.
    const bottom =
      readyToDrag || contentHeight > 0
        ? this.animatedValue.interpolate({
            inputRange: [0, 1],
            outputRange: [-(contentHeight + paddingTop) - 2 * BOTTOM_SHEET_TOP_OFFSET, -BOTTOM_SHEET_TOP_OFFSET],
          })
        : GetScreenSize().height;
    // The shadow would still look over the edge while the sheet is slid away.
    const opacity = this.animatedValue.interpolate({
      inputRange: [0, 0.01],
      outputRange: [0, 1],
      extrapolate: 'clamp',
    });

    return (
      <Animated.View ref={this.frame} style={[styles.frame, layerStyle('bottomSheet'), { bottom, opacity }]}>
        <View
          style={[
            styles.shadow,
            corners,
            { boxShadow: `0px ${-shadowSize / 4}px ${shadowSize}px ${String(shadowColor)}` },
          ]}
        >
          <View style={[styles.clip, corners]}>
            {this.isDraggable ? (
              <Draggable
                style={strip}
                dragAnimatedValue={draggable?.animatedValue}
                componentWillDrag={this.willDrag}
                componentDragging={this.dragging}
                componentDidDrag={this.didDrag}
              />
            ) : (
              <View style={[styles.clip, strip]} />
            )}
            <Animated.View
              style={[
                { backgroundColor: white },
                contentStyle,
                heightValue && { height: Animated.add(heightValue, BOTTOM_SHEET_TOP_OFFSET) },
              ]}
            >
              <View
                style={heightValue && styles.fill}
                onLayout={({ nativeEvent }) => this.setReadyToDrag(nativeEvent.layout.height)}
              >
                <DrawingGuard onFailed={this.closeBottomSheet}>{child}</DrawingGuard>
              </View>
              {RenderIndicator(this)}
            </Animated.View>
          </View>
        </View>
      </Animated.View>
    );
  }
}

/**
 * The shift in `shadow` and the frame's `bottom` at full progress are the same offset in opposite
 * directions, so they cancel out when the sheet is up.
 */
const styles = StyleSheet.create({
  frame: { position: 'absolute', left: 0, right: 0 },
  shadow: { top: -BOTTOM_SHEET_TOP_OFFSET },
  clip: { overflow: 'hidden' },
  fill: { flex: 1 },
});
