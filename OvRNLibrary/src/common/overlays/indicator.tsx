import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  Animated,
  StyleSheet,
  View,
  type ColorValue,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { WHITE } from '../../../../src/foundation/looks/colors';
import { ScaleSize } from '../../../../src/foundation/looks/styles';
import { isValidNumber, isValidString } from '../../../../src/foundation/values';
import { APP_TEXT } from '../../../../src/foundation/words/texts';
import { DrawingGuard } from '../base/DrawingGuard';
import { ForceUpdateComponent, UpdateForceUpdateComponent } from '../base/ForceUpdateComponent';
import { layerStyle } from '../style/layers';
import { COMMON_COLOR } from '../style/palette';
import { GetScreenSize, GetWindowSize } from '../style/screen';
import { StyledText } from '../text/StyledText';
import { currentValue, moveValues, NATIVE_DRIVER } from './animate';
import { CoversLayersBelow } from './AppLayer';
import { GetAppInstance } from './appInstance';
import { OverlaySlot } from './slot';

/** After this time a busy layer that nobody hides goes by itself. */
const LONGEST_SHOW = 60000;

/** The layer is wider than the screen, so a long message would run off both its sides. */
const MESSAGE_MARGIN = 32;

type IndicatorType = 'large' | 'small' | 'hidden';

/** Anything that carries a busy layer: it draws `RenderIndicator(itself)`, and the layer's state lies on it. */
export type IndicatorHost = {
  indicatorAnimatedValue?: Animated.Value;
  indicatorRef?: ForceUpdateComponent<IndicatorDrawing> | null;
  showIndicator?: boolean;
  /** The layer catches every touch. */
  disableTouch?: boolean;
  indicatorType?: IndicatorType;
  indicatorBackgroundColor?: ColorValue;
  indicatorMessage?: string;
  indicatorMessageStyle?: StyleProp<TextStyle>;
};

type IndicatorDrawing = {
  disableTouch?: boolean;
  type?: IndicatorType;
  style?: StyleProp<ViewStyle>;
  indicatorColor?: ColorValue;
  backgroundColor?: ColorValue;
  /** Drawn in place of the spinner. */
  customIndicator?: ReactNode;
  message?: string;
  messageStyle?: StyleProp<TextStyle>;
  preChild?: ReactNode;
  child?: ReactNode;
};

export type IndicatorOptions = IndicatorDrawing & {
  /** False blocks touches without showing anything. */
  dimView?: boolean;
  duration?: number;
  /** Auto-hide after that many ms; null never. */
  timer?: number | null;
  /** Show also while the layer is shown already. */
  force?: boolean;
};

type LayerOptions = {
  style?: StyleProp<ViewStyle>;
  type?: IndicatorType;
  initialShow?: boolean;
  indicatorColor?: ColorValue;
  backgroundColor?: ColorValue;
};

type Timer = ReturnType<typeof setTimeout>;

/** What one caller has asked for. */
type Layer = { drawing: IndicatorDrawing; isDimmed: boolean; timer?: Timer };

/** Who is busy on a host. The last of the open layers is drawn. */
type Busy = {
  slot: OverlaySlot;
  open: Layer[];
  /** All scripts share one layer, and so do the popups and pages that end it for them. */
  scripts?: Layer;
};

const busyHosts = new WeakMap<object, Busy>();

function busyOf(host: IndicatorHost): Busy {
  let busy = busyHosts.get(host);
  if (!busy) busyHosts.set(host, (busy = { slot: new OverlaySlot(), open: [] }));
  return busy;
}

/** The busy layer of a host, drawn over its parent. */
export function RenderIndicator(host: IndicatorHost | null | undefined, options: LayerOptions = {}): ReactNode {
  if (!host) return null;
  if (!host.indicatorAnimatedValue) {
    host.indicatorAnimatedValue = new Animated.Value(options.initialShow || host.showIndicator ? 1 : 0);
    if (!options.initialShow) host.showIndicator ??= false;
    if (options.initialShow) takeStartUpLayer(host, options);
  }
  return (
    <ForceUpdateComponent<IndicatorDrawing>
      key="indicator"
      ref={(layer) => {
        host.indicatorRef = layer;
      }}
      propsRender={(drawing) => <DrawingGuard>{drawLayer(host, options, drawing)}</DrawingGuard>}
    />
  );
}

function drawLayer(host: IndicatorHost, options: LayerOptions, drawing: IndicatorDrawing = {}): ReactNode {
  const { customIndicator, message, messageStyle, preChild, child } = drawing;
  const catches = drawing.disableTouch ?? host.disableTouch === true;
  // Most hosts are idle most of the time. A layer beyond their edges would cost, and a browser would scroll there.
  if (host.showIndicator === false && !catches) return null;
  const type = drawing.type ?? host.indicatorType ?? options.type ?? 'large';
  const backgroundColor =
    drawing.backgroundColor ??
    host.indicatorBackgroundColor ??
    options.backgroundColor ??
    COMMON_COLOR.indicatorBackground;
  const { width, height } = GetWindowSize();
  const value = host.indicatorAnimatedValue;
  return (
    <Animated.View
      aria-hidden={!host.showIndicator && value !== undefined && currentValue(value) === 0}
      style={[
        styles.layer,
        { backgroundColor, opacity: value, pointerEvents: catches ? 'auto' : 'none' },
        // Far beyond the parent, so that no padding of it stays uncovered.
        { left: -width / 2, right: -width / 2, top: -height / 2, bottom: -height / 2 },
        layerStyle('busy'),
        drawing.style ?? options.style,
      ]}
    >
      {catches && host === GetAppInstance() && <CoversLayersBelow layer="busy" />}
      {preChild}
      {customIndicator ??
        (type !== 'hidden' && (
          <View style={type === 'large' ? styles.ground : styles.spinner}>
            <ActivityIndicator
              accessibilityLabel={APP_TEXT('ACCOUNT', 'TITLE', 'LOADING_TEXT')}
              size={type}
              color={drawing.indicatorColor ?? options.indicatorColor ?? WHITE}
              // A spinner that nobody sees would still cost battery.
              animating={host.showIndicator !== false}
            />
          </View>
        ))}
      {isValidString(message) && (
        <StyledText style={[styles.message, { maxWidth: GetScreenSize().width - 2 * MESSAGE_MARGIN }, messageStyle]}>
          {message}
        </StyledText>
      )}
      {child}
    </Animated.View>
  );
}

/** It is drawn before anybody has asked for one. The first `HideIndicator` ends it, or a start that hangs would leave the app dead. */
function takeStartUpLayer(host: IndicatorHost, { type, backgroundColor }: LayerOptions): void {
  const busy = busyOf(host);
  const layer: Layer = { drawing: { disableTouch: host.disableTouch, type, backgroundColor }, isDimmed: true };
  layer.timer = setTimeout(() => close(host, layer), LONGEST_SHOW);
  busy.scripts = layer;
  busy.open.push(layer);
}

const isSeen = ({ drawing, isDimmed }: Layer): boolean => isDimmed && drawing.type !== 'hidden';

/** It has nothing that could fade, and would only go on taking presses. */
const isClear = ({ drawing }: Layer): boolean => drawing.type === 'hidden' && drawing.backgroundColor === 'transparent';

function open(host: IndicatorHost, options: IndicatorOptions): Layer {
  const { dimView = true, duration = 200, timer = LONGEST_SHOW, force = false, ...rest } = options;
  const drawing: IndicatorDrawing = {
    ...rest,
    disableTouch: rest.disableTouch ?? true,
    type: rest.type ?? 'large',
    backgroundColor: rest.backgroundColor ?? COMMON_COLOR.indicatorBackground,
  };
  const layer: Layer = { drawing, isDimmed: dimView };
  if (isValidNumber(timer)) layer.timer = setTimeout(() => close(host, layer), timer);

  const layers = busyOf(host).open;
  const top = layers.at(-1);
  // What the rider sees stays as it is, unless there is nothing to see.
  if (top && !force && (isSeen(top) || !isSeen(layer))) layers.unshift(layer);
  else {
    layers.push(layer);
    present(host, layer, duration);
  }
  return layer;
}

function present(host: IndicatorHost, { drawing, isDimmed }: Layer, duration: number): void {
  const wasIdle = host.showIndicator === false;
  host.showIndicator = true;
  // A layer that was fading out comes back.
  busyOf(host).slot.take();

  const remembered: Partial<IndicatorHost> = {
    disableTouch: drawing.disableTouch,
    indicatorBackgroundColor: drawing.backgroundColor,
    indicatorType: drawing.type,
    indicatorMessage: drawing.message,
    indicatorMessageStyle: drawing.messageStyle,
  };
  const changed = (Object.keys(remembered) as (keyof IndicatorHost)[]).some((key) => host[key] !== remembered[key]);
  if (changed) {
    Object.assign(host, remembered);
    UpdateForceUpdateComponent(host.indicatorRef, drawing);
  } else if (wasIdle) {
    UpdateForceUpdateComponent(host.indicatorRef, host.indicatorRef?.userProps);
  }
  if (isDimmed) fade(host, 1, duration);
}

function fade(host: IndicatorHost, to: number, duration: number, done?: () => void): void {
  if (!host.indicatorAnimatedValue) done?.();
  else moveValues([{ value: host.indicatorAnimatedValue, to }], duration, done, NATIVE_DRIVER);
}

function close(host: IndicatorHost, layer: Layer | undefined, duration = 200): void {
  const layers = busyOf(host).open;
  const place = layers.indexOf(layer as Layer);
  if (!layer || place < 0) return;
  clearTimeout(layer.timer);
  layers.splice(place, 1);
  const next = layers.at(-1);
  if (!next) vanish(host, isClear(layer) ? 0 : duration);
  else if (place === layers.length) {
    present(host, next, duration);
    if (!next.isDimmed) fade(host, 0, duration);
  }
}

function vanish(host: IndicatorHost, duration: number): void {
  host.showIndicator = false;
  const isLatest = busyOf(host).slot.take();
  fade(host, 0, duration, () => {
    if (!isLatest()) return;
    host.disableTouch = false;
    UpdateForceUpdateComponent(host.indicatorRef);
  });
}

/** Takes away the layer that it came with, and no other. Further calls do nothing. */
export type EndBusy = () => void;

/**
 * Covers the whole app, or another host, until the caller ends it. Layers of several callers overlap: it is busy for as long
 * as one of them is open.
 */
export function showBusy(options: IndicatorOptions = {}, host: IndicatorHost | undefined = GetAppInstance()): EndBusy {
  if (!host) return () => {};
  const layer = open(host, options);
  return () => close(host, layer);
}

/** Covers the whole app until the work is done, however it ends. */
export async function whileBusy<Result>(work: () => Promise<Result>, options?: IndicatorOptions): Promise<Result> {
  const endBusy = showBusy(options);
  try {
    return await work();
  } finally {
    endBusy();
  }
}

/**
 * For scripts, whose show and hide are two commands. All of them have one layer: one `HideIndicator` ends it whatever number
 * of shows preceded, and a show while it is shown does nothing unless forced. The layers of `showBusy` are not touched.
 */
export function ShowIndicator(givenHost?: IndicatorHost | null, options: IndicatorOptions = {}): void {
  const host = givenHost ?? GetAppInstance();
  if (!host) return;
  const busy = busyOf(host);
  const shown = busy.open.find((layer) => layer === busy.scripts);
  // The start-up layer has not been shown by anybody.
  if (shown && host.showIndicator && !options.force) return;
  busy.scripts = open(host, options);
  close(host, shown);
}

export function HideIndicator(givenHost?: IndicatorHost | null, duration = 200): void {
  const host = givenHost ?? GetAppInstance();
  if (!host) return;
  const busy = busyOf(host);
  if (busy.open.length === 0) vanish(host, duration);
  else close(host, busy.scripts, duration);
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  spinner: { paddingLeft: 2, paddingTop: 2 },
  // The ring is white, and so are many pages.
  ground: { padding: 12, borderRadius: 12, backgroundColor: '#00000066' },
  message: { color: COMMON_COLOR.appWhite, fontSize: ScaleSize(20), marginTop: ScaleSize(20), textAlign: 'center' },
});
