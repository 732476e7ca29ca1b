/*
 * Draws the tooltip above the app: a dim mask with a clear hole, a pointer and a bubble, each
 * placed from rectangles that arrive ready-made in one TooltipDrawing. RenderTooltip leaves an
 * opacity value and the ref of a ForceUpdateComponent on the host object, so the holder of the
 * host can fade this layer or hand it a drawing. The bubble answers through onMeasured when its
 * real size differs from the rectangle it was given. The view at the layer's corner is shared by
 * the whole module through one variable.
 */
import { Fragment, useEffect, useRef, type ReactNode } from 'react';
import {
  Animated,
  Platform,
  StyleSheet,
  View,
  type ColorValue,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { ScaleSize } from '../../../../src/foundation/looks/styles';
import { APP_TEXT } from '../../../../src/foundation/words/texts';
import { isValidString } from '../../../../src/foundation/values';
import { DrawingGuard } from '../base/DrawingGuard';
import { FocusInto } from '../base/focus';
import { ForceUpdateComponent } from '../base/ForceUpdateComponent';
import { RenderTouchableIcon } from '../images/touchables';
import { layerStyle } from '../style/layers';
import { COMMON_COLOR } from '../style/palette';
import { GetScreenSize } from '../style/screen';
import { ownText } from '../text/ownTexts';
import { StyledText } from '../text/StyledText';
import { CoversLayersBelow } from './AppLayer';
import { RenderSVG } from './dimMask';
import { useReadOut } from './spoken';
import { TouchZone } from './TouchZone';
import type { Rect } from './tooltipPlacement';

export type TooltipOptions = {
  message?: string;
  messageStyle?: StyleProp<TextStyle>;
  child?: ReactNode;
  backgroundColor?: ColorValue;
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /**
   * Counts as true when left out; false leaves out the pointer but moves nothing else in this
   * layer.
   */
  withPointer?: boolean;
  /** Kept free at the sides of the screen; a quarter of it around the anchor. */
  padding?: number;
  offset?: number;
  forceTop?: boolean;
  forceBottom?: boolean;
  /** Only an icon in the bubble closes the tooltip. */
  closeButton?: boolean;
  maskRadius?: number;
  /**
   * True unless given. False only drops the dark mask; whether touches are caught is decided apart
   * from it.
   */
  dimView?: boolean;
  /** The layer catches every touch, and a touch beside the bubble closes the tooltip. */
  disableTouch?: boolean;
  duration?: number;
  /** Auto-hide after that many ms; 0 never. */
  timer?: number;
  tooltipWidth?: number | string;
  tooltipHeight?: number | string;
  onClose?: () => void;
};

/** The app's root, which carries the tooltip layer. */
export type TooltipHost = {
  /**
   * Opacity of the whole layer, bubble included. It is made at the first draw unless the host
   * already brings one.
   */
  tooltipAnimatedValue?: Animated.Value;
  tooltipRef?: ForceUpdateComponent<TooltipDrawing> | null;
  showTooltip?: boolean;
  /**
   * Used when a drawing says nothing about disableTouch. With neither of them set, touches are
   * caught.
   */
  disableTouchForTooltip?: boolean;
};

/**
 * Everything one drawing needs: the caller's options plus the rectangles worked out beforehand,
 * which this layer takes as they are.
 */
export type TooltipDrawing = TooltipOptions & {
  bubble: Rect;
  /** The size is the caller's; otherwise the bubble is as large as its content. */
  sized: boolean;
  pointer: Rect;
  pointsDown: boolean;
  /**
   * The part of the screen that the mask leaves undimmed; maskRadius rounds its corners, by 8 if
   * not given.
   */
  hole: Rect;
  close: () => void;
  onMeasured?: (width: number, height: number) => void;
};

type RenderTooltipOptions = { style?: StyleProp<ViewStyle>; initialShow?: boolean };

/** The tooltip layer, drawn once by the app's root. */
export function RenderTooltip(
  app: TooltipHost | null | undefined,
  { style = {}, initialShow = false }: RenderTooltipOptions = {},
): ReactNode {
  if (!app) return null;
  // Made only once, so that a redraw of the root does not swap the value under a running fade. For
  // the same reason initialShow has no effect from the second draw on.
  app.tooltipAnimatedValue ??= new Animated.Value(initialShow ? 1 : 0);
  return (
    <Fragment key="tooltip">
      <View ref={setLayerOrigin} collapsable={false} style={styles.origin} />
      <ForceUpdateComponent<TooltipDrawing>
        ref={(layer) => {
          // React passes null here when the layer unmounts, so holders of the host must expect an
          // empty tooltipRef.
          app.tooltipRef = layer;
        }}
        propsRender={(drawing) => drawing && <DrawingGuard>{drawLayer(app, drawing, style)}</DrawingGuard>}
      />
    </Fragment>
  );
}

let layerOrigin: View | null = null;

/**
 * Kept outside the component so that its identity is stable: React would call a new inline ref
 * with null and then the view again on every render.
 */
function setLayerOrigin(view: View | null): void {
  layerOrigin = view;
}

/** A view in the corner of the layer, from which places on the screen are counted. */
export const GetTooltipLayerOrigin = (): View | null => layerOrigin;

/**
 * The order of the children matters: the bubble comes last and lies over the full-screen touch
 * zone, so a press on its close icon reaches the icon and not the zone.
 */
function drawLayer(app: TooltipHost, drawing: TooltipDrawing, style: StyleProp<ViewStyle>): ReactNode {
  const { dimView = true, closeButton, withPointer = true, close, hole, maskRadius = 8 } = drawing;
  // An explicit false in the drawing wins over the host, as only null and undefined fall through.
  // When the result is false, pointerEvents 'none' lets touches pass through the bubble too.
  const catches = drawing.disableTouch ?? app.disableTouchForTooltip ?? true;
  const mask = dimView && RenderSVG({ masks: [{ ...hole, radius: maskRadius }], fillColor: '#00000066' });
  return (
    <Animated.View
      style={[
        StyleSheet.absoluteFill,
        styles.layer,
        layerStyle('tooltip'),
        { opacity: app.tooltipAnimatedValue, pointerEvents: catches ? 'auto' : 'none' },
        style,
      ]}
    >
      {catches && <CoversLayersBelow layer="tooltip" close={close} />}
      {catches && !closeButton ? (
        <TouchZone label={ownText('GOT_IT')} style={StyleSheet.absoluteFill} onPress={close}>
          {mask}
        </TouchZone>
      ) : (
        <View style={StyleSheet.absoluteFill}>{mask}</View>
      )}
      {withPointer && <TooltipPointer {...drawing} />}
      <Bubble {...drawing} />
    </Animated.View>
  );
}

/**
 * Style order decides what a caller can change: containerStyle follows the colour, size and
 * message padding and may override them, but the close button or centring styles come after it and
 * keep the last word on alignment.
 */
function Bubble(drawing: TooltipDrawing) {
  // The same default of 16 as in GetTooltipPlacement; the two have to agree. On a screen 360 wide
  // the bubble may grow to 360 - 2 * 16 = 328.
  const { bubble, sized, padding = 16, message, messageStyle, child, closeButton, close, onMeasured } = drawing;
  const view = useRef<View>(null);
  const spoken = useReadOut(message);
  useEffect(() => {
    // A browser's focus stays where the rider goes on.
    if (!spoken && Platform.OS !== 'web') FocusInto(view.current);
  }, [spoken]);
  return (
    <View
      ref={view}
      role="tooltip"
      aria-live="polite"
      onLayout={({ nativeEvent: { layout } }) => {
        // Only a differing size is reported. A bubble drawn as 40 by 40 and laid out as 180 by 36
        // reports 180 and 36; once it is redrawn with these numbers the next layout matches and
        // the exchange ends.
        if (layout.width !== bubble.width || layout.height !== bubble.height) onMeasured?.(layout.width, layout.height);
      }}
      style={[
        styles.bubble,
        {
          backgroundColor: drawing.backgroundColor ?? BUBBLE_COLOR,
          maxWidth: GetScreenSize().width - 2 * padding,
          // Moved rather than placed, so that the text wraps alike wherever the bubble stands.
          transform: [{ translateX: bubble.left }, { translateY: bubble.top }],
        },
        sized && { width: bubble.width, height: drawing.tooltipHeight === undefined ? undefined : bubble.height },
        isValidString(message) && styles.messageBubble,
        drawing.containerStyle,
        closeButton ? styles.withCloseButton : styles.centred,
      ]}
    >
      {child ?? <StyledText style={[styles.message, messageStyle]}>{message}</StyledText>}
      {closeButton &&
        RenderTouchableIcon({
          iconName: { materialIconName: 'clear' },
          onButtonPress: close,
          accessibilityLabel: APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE'),
          viewStyle: styles.closeIcon,
          iconStyle: { fontSize: 18, color: '#FFFFFF' },
        })}
    </View>
  );
}

/**
 * A triangle made of borders around an empty box: the bottom border is coloured, the side borders
 * are transparent, so it points up until it is turned. A pointer 8 wide gives side 6, thus a base
 * of 12 and a height of 8, centred over its rectangle. A width of 0 falls back to 10.
 */
function TooltipPointer({ pointer, pointsDown, backgroundColor = BUBBLE_COLOR }: TooltipDrawing) {
  const size = pointer.width || 10;
  const side = size / 2 + 2;
  return (
    <View style={[styles.pointer, pointer]}>
      <View
        style={{
          width: 0,
          height: 0,
          borderLeftWidth: side,
          borderRightWidth: side,
          borderBottomWidth: size,
          borderLeftColor: 'transparent',
          borderRightColor: 'transparent',
          borderBottomColor: backgroundColor,
          transform: [{ rotate: pointsDown ? '180deg' : '0deg' }],
        }}
      />
    </View>
  );
}

/**
 * Shared by bubble and pointer, which must have the same colour to look like one shape.
 */
const BUBBLE_COLOR = '#161D24';

const styles = StyleSheet.create({
  origin: { position: 'absolute', left: 0, top: 0, width: 0, height: 0 },
  layer: { overflow: 'hidden' },
  bubble: { position: 'absolute', left: 0, top: 0, justifyContent: 'center' },
  messageBubble: { borderRadius: 8, padding: 8, paddingHorizontal: 14 },
  withCloseButton: { flexDirection: 'row', alignItems: 'flex-start' },
  centred: { alignItems: 'center' },
  message: { color: COMMON_COLOR.appWhite, fontSize: ScaleSize(14), flexShrink: 1 },
  closeIcon: { width: 36, height: 36, marginRight: -15, marginTop: -16 },
  pointer: { position: 'absolute', alignItems: 'center' },
});
