import { useEffect, useLayoutEffect, useRef, type ReactNode } from 'react';
import { Animated, type View } from 'react-native';
import {
  GetLocalCacheValue,
  GetLocalStorageValue,
  SetLocalCacheValue,
  SetLocalStorageValue,
} from '../../../../src/foundation/stored/records';
import { withinTime } from '../../../../src/foundation/timing';
import { isValidNumber, isValidString } from '../../../../src/foundation/values';
import { UpdateForceUpdateComponent } from '../base/ForceUpdateComponent';
import { GetScreenSize } from '../style/screen';
import { moveValues, NATIVE_DRIVER } from './animate';
import { GetAppInstance } from './appInstance';
import { OverlaySlot } from './slot';
import { GetTooltipLayerOrigin, type TooltipDrawing, type TooltipOptions } from './tooltipLayer';
import { GetTooltipPlacement, InflateRect, type Rect, type TooltipLayout } from './tooltipPlacement';

const FADE_TIME = 200;
const LONGEST_SHOW = 60000;
/** Where the bubble is drawn until its size is known. */
const OFF_SCREEN: Rect = { left: -1000, top: -1000, width: 0, height: 0 };

/** The `tooltip` record of a script node. */
export type TooltipScript = TooltipOptions & {
  key?: string;
  /** "Always" shows the tooltip by itself, once per key unless `everytime`. */
  action?: string;
  everytime?: boolean;
};

type Anchor = { ref: View | null; script: TooltipScript };

const anchors = new Map<string, Anchor>();
const slot = new OverlaySlot();
/** Counts the shows and hides. Measuring an anchor takes a moment, and what is asked for meanwhile wins. */
let asked = 0;
/** The control that the tooltip tells of. */
let shownFor: { view: View | null; onClose?: () => void } | undefined;

type UsingTooltipOptions = {
  tooltip?: TooltipScript;
  offsetFn?: (offset: { x: number; y: number }) => void;
  render: () => ReactNode;
  /** Remembers what has been seen only until the app ends. */
  test?: boolean;
};

/** Makes a control the anchor of its tooltip; without a tooltip key it is drawn as it is. */
export function UsingTooltip(options: UsingTooltipOptions): ReactNode {
  const key = options.tooltip?.key;
  return isValidString(key) ? <TooltipAnchor key={key} {...options} /> : options.render();
}

function TooltipAnchor({ tooltip: script = {}, offsetFn, render, test = false }: UsingTooltipOptions) {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const key = script.key ?? '';
    const anchor: Anchor = { ref: view.current, script };
    anchors.set(key, anchor);
    return () => {
      // The next page may have registered the same key before this one went.
      if (anchors.get(key) === anchor) anchors.set(key, { ref: null, script });
    };
  }, [script]);
  useEffect(() => {
    const control = view.current;
    return () => {
      // Its page may close while the tooltip shows; it would go on pointing at whatever is there now.
      if (control && shownFor?.view === control) HideTooltip({ onClose: shownFor.onClose });
    };
  }, []);
  return (
    <Animated.View
      collapsable={false}
      style={script.style}
      ref={view}
      onLayout={({ nativeEvent }) => {
        offsetFn?.({ x: nativeEvent.layout.x, y: nativeEvent.layout.y });
        setTimeout(() => CheckTooltipAndShow(script, test), 250);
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

function measure(view: View): Promise<Rect> {
  return new Promise((resolve) => {
    view.measureInWindow((left, top, width, height) => resolve({ left, top, width, height }));
  });
}

/** Measured from the corner of the tooltip layer, since the app need not begin at the corner of the window. */
async function measureAnchor(view: View): Promise<Rect | undefined> {
  const origin = GetTooltipLayerOrigin();
  const [anchor, corner] = await withinTime(Promise.all([measure(view), origin ? measure(origin) : undefined]), 1000, [
    undefined,
    undefined,
  ]);
  if (!anchor || !isValidNumber(anchor.left)) return undefined;
  return { ...anchor, left: anchor.left - (corner?.left ?? 0), top: anchor.top - (corner?.top ?? 0) };
}

/** Place and script of an anchor, or nothing for an unknown key. */
export function GetTooltipLayout({
  key,
}: {
  key?: string;
}): Promise<{ rect: Rect; script: TooltipScript } | undefined> | undefined {
  const anchor = anchors.get(key ?? '');
  if (!anchor?.ref) return undefined;
  return measureAnchor(anchor.ref).then((rect) => rect && { rect, script: anchor.script });
}

/** Shows the tooltip of the anchor registered under `key`; the options win over its script. */
export function ShowTooltip({ key, ...options }: TooltipScript = {}): void {
  const measuring = GetTooltipLayout({ key });
  if (!measuring) return;
  const view = anchors.get(key ?? '')?.ref ?? null;
  const turn = ++asked;
  void measuring.then((found) => {
    if (!found || turn !== asked) return;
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
    shownFor = { view, onClose: merged.onClose };
  });
}

export function _ShowTooltip(layout: TooltipLayout | undefined, options: TooltipOptions = {}): void {
  const host = GetAppInstance();
  if (!layout || !host?.tooltipRef) return;
  if (!(layout.elementWidth > 0 && layout.elementHeight > 0)) return;
  const { disableTouch = true, duration = FADE_TIME, timer = LONGEST_SHOW, onClose } = options;
  const close = () => void HideTooltip({ onClose });

  host.disableTouchForTooltip = disableTouch;
  host.showTooltip = true;
  const isLatest = slot.take();
  const draw = (measured: TooltipLayout, onMeasured?: TooltipDrawing['onMeasured']) =>
    UpdateForceUpdateComponent(host.tooltipRef, { ...options, ...placeTooltip(measured, options), close, onMeasured });
  draw(layout, (tooltipWidth, tooltipHeight) => {
    if (isLatest()) draw({ ...layout, tooltipWidth, tooltipHeight });
  });

  if (host.tooltipAnimatedValue) {
    moveValues([{ value: host.tooltipAnimatedValue, to: 1 }], duration, undefined, NATIVE_DRIVER);
  }
  if (isValidNumber(timer) && timer > 0) slot.endAfter(timer, close);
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
  asked++;
  const host = GetAppInstance();
  const value = host?.tooltipAnimatedValue;
  if (!host) return temporary ? () => {} : undefined;
  const wasShown = host.showTooltip;
  // What is on its way out already has to leave for good.
  if (temporary && !wasShown) return () => {};
  if (!temporary) shownFor = undefined;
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
    if (!value || !isLatest()) return;
    host.showTooltip = true;
    moveValues([{ value, to: 1 }], 50, undefined, NATIVE_DRIVER);
  };
}

/**
 * For whatever comes up in front. A tooltip that takes every touch, such as a list that has dropped down, lies over it and would
 * keep the rider's thumb and the screen reader from it, even out of sight.
 */
export function EndCoveringTooltip(): void {
  if (GetAppInstance()?.disableTouchForTooltip) HideTooltip({ onClose: shownFor?.onClose });
}
