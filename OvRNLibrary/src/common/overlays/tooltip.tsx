import { Fragment, type ReactNode } from 'react';
import {
  Animated,
  StyleSheet,
  View,
  type ColorValue,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import {
  GetLocalCacheValue,
  GetLocalStorageValue,
  SetLocalCacheValue,
  SetLocalStorageValue,
} from '../../../../src/foundation/records';
import { ScaleSize } from '../../../../src/foundation/styles';
import { withinTime } from '../../../../src/foundation/timing';
import { isValidNumber, isValidString } from '../../../../src/foundation/values';
import { ForceUpdateComponent, UpdateForceUpdateComponent } from '../base/ForceUpdateComponent';
import { RenderTouchableIcon } from '../images/touchables';
import { layerStyle } from '../style/layers';
import { COMMON_COLOR } from '../style/palette';
import { GetScreenSize } from '../style/screen';
import { StyledText } from '../text/StyledText';
import { moveValues, NATIVE_DRIVER } from './animate';
import { CoversLayersBelow } from './AppLayer';
import { GetAppInstance } from './appInstance';
import { RenderSVG } from './dimMask';
import { OverlaySlot } from './slot';
import { TouchZone } from './TouchZone';
import { GetTooltipPlacement, InflateRect, type Rect, type TooltipLayout } from './tooltipPlacement';

const FADE_TIME = 200;
const LONGEST_SHOW = 60000;
/** Where the bubble is drawn until its size is known. */
const OFF_SCREEN: Rect = { left: -1000, top: -1000, width: 0, height: 0 };

export type TooltipOptions = {
  message?: string;
  messageStyle?: StyleProp<TextStyle>;
  child?: ReactNode;
  backgroundColor?: ColorValue;
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  withPointer?: boolean;
  /** Kept free at the sides of the screen; a quarter of it around the anchor. */
  padding?: number;
  offset?: number;
  forceTop?: boolean;
  forceBottom?: boolean;
  /** Only an icon in the bubble closes the tooltip. */
  closeButton?: boolean;
  maskRadius?: number;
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

/** The `tooltip` record of a script node. */
export type TooltipScript = TooltipOptions & {
  key?: string;
  /** "Always" shows the tooltip by itself, once per key unless `everytime`. */
  action?: string;
  everytime?: boolean;
};

/** The app's root, which carries the tooltip layer. */
export type TooltipHost = {
  tooltipAnimatedValue?: Animated.Value;
  tooltipRef?: ForceUpdateComponent<Drawing> | null;
  showTooltip?: boolean;
  disableTouchForTooltip?: boolean;
};

type Drawing = TooltipOptions & {
  bubble: Rect;
  /** The size is the caller's; otherwise the bubble is as large as its content. */
  sized: boolean;
  pointer: Rect;
  pointsDown: boolean;
  hole: Rect;
  onMeasured?: (width: number, height: number) => void;
};

type Anchor = { ref: View | null; script: TooltipScript };

const anchors = new Map<string, Anchor>();
const slot = new OverlaySlot();
let layerOrigin: View | null = null;

type UsingTooltipOptions = {
  tooltip?: TooltipScript;
  offsetFn?: (offset: { x: number; y: number }) => void;
  render: () => ReactNode;
  /** Remembers what has been seen only until the app ends. */
  test?: boolean;
};

/** Makes a control the anchor of its tooltip; without a tooltip key it is drawn as it is. */
export function UsingTooltip({ tooltip, offsetFn, render, test = false }: UsingTooltipOptions): ReactNode {
  const key = tooltip?.key;
  if (!isValidString(key)) return render();
  return (
    <Animated.View
      key={key}
      collapsable={false}
      style={tooltip?.style}
      ref={(ref: View | null) => {
        anchors.set(key, { ref, script: tooltip ?? {} });
      }}
      onLayout={({ nativeEvent }) => {
        offsetFn?.({ x: nativeEvent.layout.x, y: nativeEvent.layout.y });
        setTimeout(() => CheckTooltipAndShow(tooltip ?? {}, test), 250);
      }}
    >
      {render()}
    </Animated.View>
  );
}

export function CheckTooltipAndShow(tooltip: TooltipScript, test = false): void {
  if (tooltip.action !== 'Always') return;
  const flag = `Tooltip_${tooltip.key}` as const;
  const seen = test ? GetLocalCacheValue(flag) : GetLocalStorageValue(flag);
  if (seen === true && !tooltip.everytime) return;
  if (test) SetLocalCacheValue(flag, true);
  else void SetLocalStorageValue(flag, true);
  ShowTooltip(tooltip);
}

type Measured = { x: number; y: number; width: number; height: number };

function measure(view: View): Promise<Measured> {
  return new Promise((resolve) => {
    view.measureInWindow((x, y, width, height) => resolve({ x, y, width, height }));
  });
}

/** Measured from the corner of the tooltip layer, since the app need not begin at the corner of the window. */
async function measureAnchor(view: View): Promise<Measured | undefined> {
  const [anchor, origin] = await withinTime(
    Promise.all([measure(view), layerOrigin ? measure(layerOrigin) : undefined]),
    1000,
    [undefined, undefined],
  );
  if (!anchor || !isValidNumber(anchor.x)) return undefined;
  return { ...anchor, x: anchor.x - (origin?.x ?? 0), y: anchor.y - (origin?.y ?? 0) };
}

/** Place and script of an anchor, or nothing for an unknown key. */
export function GetTooltipLayout({
  key,
}: {
  key?: string;
}): Promise<{ rect: Rect; script: TooltipScript } | undefined> | undefined {
  const anchor = anchors.get(key ?? '');
  if (!anchor?.ref) return undefined;
  return measureAnchor(anchor.ref).then(
    (found) =>
      found && {
        rect: { left: found.x, top: found.y, width: found.width, height: found.height },
        script: anchor.script,
      },
  );
}

/** Shows the tooltip of the anchor registered under `key`; the options win over its script. */
export function ShowTooltip({ key, ...options }: TooltipScript): void {
  void GetTooltipLayout({ key })?.then((found) => {
    if (!found) return;
    const { key: _key, ...script } = found.script;
    const merged = { ...script, ...options };
    const { left, top, width, height } = found.rect;
    _ShowTooltip(
      {
        xOffset: left,
        yOffset: top,
        elementWidth: width,
        elementHeight: height,
        tooltipWidth: merged.tooltipWidth,
        tooltipHeight: merged.tooltipHeight,
      },
      merged,
    );
  });
}

export function _ShowTooltip(layout: TooltipLayout | undefined, options: TooltipOptions = {}): void {
  const host = GetAppInstance();
  if (!layout || !host?.tooltipRef) return;
  if (!(layout.elementWidth > 0 && layout.elementHeight > 0)) return;
  const { disableTouch = true, duration = FADE_TIME, timer = LONGEST_SHOW, onClose } = options;

  host.disableTouchForTooltip = disableTouch;
  host.showTooltip = true;
  const isLatest = slot.take();
  const draw = (measured: TooltipLayout, onMeasured?: Drawing['onMeasured']) =>
    UpdateForceUpdateComponent(host.tooltipRef, { ...options, ...placeTooltip(measured, options), onMeasured });
  draw(layout, (tooltipWidth, tooltipHeight) => {
    if (isLatest()) draw({ ...layout, tooltipWidth, tooltipHeight });
  });

  if (host.tooltipAnimatedValue) {
    moveValues([{ value: host.tooltipAnimatedValue, to: 1 }], duration, undefined, NATIVE_DRIVER);
  }
  if (isValidNumber(timer) && timer > 0) slot.endAfter(timer, () => HideTooltip({ onClose }));
}

function placeTooltip(layout: TooltipLayout, options: TooltipOptions) {
  const { padding = 16 } = options;
  const { xOffset: left, yOffset: top, elementWidth: width, elementHeight: height } = layout;
  const hole = InflateRect({ rect: { left, top, width, height }, inset: padding / 4 });
  // A share of the screen is no size to begin with: such a bubble is measured first.
  if (!(Number(layout.tooltipWidth) > 0)) {
    return { bubble: OFF_SCREEN, pointer: OFF_SCREEN, pointsDown: true, sized: false, hole };
  }
  const sized = layout.tooltipWidth === options.tooltipWidth;
  return { ...GetTooltipPlacement(layout, options, GetScreenSize()), sized, hole };
}

type HideOptions = { duration?: number; onClose?: () => void; temporary?: boolean };

/** With `temporary` the tooltip only goes out of sight, and the function that is returned brings it back. */
export function HideTooltip(options: HideOptions & { temporary: true }): () => void;
export function HideTooltip(options?: HideOptions): (() => void) | undefined;
export function HideTooltip({ duration = FADE_TIME, onClose, temporary = false }: HideOptions = {}):
  | (() => void)
  | undefined {
  const host = GetAppInstance();
  const value = host?.tooltipAnimatedValue;
  if (!host) return temporary ? () => {} : undefined;
  const wasShown = host.showTooltip;
  host.showTooltip = false;
  const isLatest = slot.take();
  const end = () => {
    if (temporary) return;
    if (isLatest()) {
      host.disableTouchForTooltip = false;
      UpdateForceUpdateComponent(host.tooltipRef);
    }
    onClose?.();
  };
  if (value) moveValues([{ value, to: 0 }], duration, end, NATIVE_DRIVER);
  else end();
  if (!temporary) return undefined;
  return () => {
    if (!value || !wasShown || !isLatest()) return;
    host.showTooltip = true;
    moveValues([{ value, to: 1 }], 50, undefined, NATIVE_DRIVER);
  };
}

type RenderTooltipOptions = { style?: StyleProp<ViewStyle>; initialShow?: boolean };

/** The tooltip layer, drawn once by the app's root. */
export function RenderTooltip(
  app: TooltipHost | null | undefined,
  { style = {}, initialShow = false }: RenderTooltipOptions = {},
): ReactNode {
  if (!app) return null;
  app.tooltipAnimatedValue ??= new Animated.Value(initialShow ? 1 : 0);
  return (
    <Fragment key="tooltip">
      <View ref={setLayerOrigin} collapsable={false} style={styles.origin} />
      <ForceUpdateComponent<Drawing>
        ref={(layer) => {
          app.tooltipRef = layer;
        }}
        propsRender={(drawing) => drawing && drawLayer(app, drawing, style)}
      />
    </Fragment>
  );
}

function setLayerOrigin(view: View | null): void {
  layerOrigin = view;
}

function drawLayer(app: TooltipHost, drawing: Drawing, style: StyleProp<ViewStyle>): ReactNode {
  const { dimView = true, closeButton, withPointer = true, onClose, hole, maskRadius = 8 } = drawing;
  const catches = drawing.disableTouch ?? app.disableTouchForTooltip ?? true;
  const close = () => void HideTooltip({ onClose });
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
      {catches && <CoversLayersBelow layer="tooltip" />}
      {catches && !closeButton ? (
        <TouchZone style={StyleSheet.absoluteFill} onPress={close}>
          {mask}
        </TouchZone>
      ) : (
        <View style={StyleSheet.absoluteFill}>{mask}</View>
      )}
      {withPointer && <TooltipPointer {...drawing} />}
      {drawBubble(drawing, close)}
    </Animated.View>
  );
}

function drawBubble(drawing: Drawing, close: () => void): ReactNode {
  const { bubble, sized, padding = 16, message, messageStyle, child, closeButton, onMeasured } = drawing;
  return (
    <View
      role="tooltip"
      onLayout={({ nativeEvent: { layout } }) => {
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
        sized && { width: bubble.width, height: bubble.height },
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
          viewStyle: styles.closeIcon,
          iconStyle: { fontSize: 18, color: '#FFFFFF' },
        })}
    </View>
  );
}

function TooltipPointer({ pointer, pointsDown, backgroundColor = BUBBLE_COLOR }: Drawing) {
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
