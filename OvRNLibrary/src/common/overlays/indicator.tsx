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

const slots = new WeakMap<object, OverlaySlot>();

function slotOf(host: IndicatorHost): OverlaySlot {
  let slot = slots.get(host);
  if (!slot) slots.set(host, (slot = new OverlaySlot()));
  return slot;
}

/** The busy layer of a host, drawn over its parent. */
export function RenderIndicator(host: IndicatorHost | null | undefined, options: LayerOptions = {}): ReactNode {
  if (!host) return null;
  if (!host.indicatorAnimatedValue) {
    host.indicatorAnimatedValue = new Animated.Value(options.initialShow || host.showIndicator ? 1 : 0);
    if (!options.initialShow) host.showIndicator ??= false;
    // A start that hangs must not leave the app dead for ever.
    if (options.initialShow) slotOf(host).endAfter(LONGEST_SHOW, () => HideIndicator(host));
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
          <View style={styles.spinner}>
            <ActivityIndicator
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

/**
 * Covers the host, the whole app when none is given. Shows do not nest: one `HideIndicator` ends all of them, and a show
 * while the layer is shown does nothing unless forced.
 */
export function ShowIndicator(givenHost?: IndicatorHost | null, options: IndicatorOptions = {}): void {
  const host = givenHost ?? GetAppInstance();
  if (!host) return;
  const { dimView = true, duration = 200, timer = LONGEST_SHOW, force = false, ...rest } = options;
  if (host.showIndicator && !force) return;
  const drawing: IndicatorDrawing = {
    ...rest,
    disableTouch: rest.disableTouch ?? true,
    type: rest.type ?? 'large',
    backgroundColor: rest.backgroundColor ?? COMMON_COLOR.indicatorBackground,
  };

  const wasIdle = host.showIndicator === false;
  host.showIndicator = true;
  const slot = slotOf(host);
  slot.take();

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

  if (dimView && host.indicatorAnimatedValue) {
    moveValues([{ value: host.indicatorAnimatedValue, to: 1 }], duration, undefined, NATIVE_DRIVER);
  }
  if (isValidNumber(timer)) slot.endAfter(timer, () => HideIndicator(host));
}

export function HideIndicator(givenHost?: IndicatorHost | null, duration = 200): void {
  const host = givenHost ?? GetAppInstance();
  if (!host) return;
  host.showIndicator = false;
  const isLatest = slotOf(host).take();
  const end = () => {
    if (!isLatest()) return;
    host.disableTouch = false;
    UpdateForceUpdateComponent(host.indicatorRef);
  };
  if (!host.indicatorAnimatedValue) end();
  else moveValues([{ value: host.indicatorAnimatedValue, to: 0 }], duration, end, NATIVE_DRIVER);
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  spinner: { paddingLeft: 2, paddingTop: 2 },
  message: { color: COMMON_COLOR.appWhite, fontSize: ScaleSize(20), marginTop: ScaleSize(20), textAlign: 'center' },
});
