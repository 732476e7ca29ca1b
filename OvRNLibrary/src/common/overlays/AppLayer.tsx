import { useEffect, useLayoutEffect, useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DrawingGuard } from '../base/DrawingGuard';
import { clipped, LAYERS, layerStyle, type Layer } from '../style/layers';

type Drawn = { inert?: boolean; contains?(other: unknown): boolean };

const drawn = new Map<Layer, Drawn>();
const covering: Layer[] = [];
let focused: HTMLElement | undefined;

/**
 * In a browser the Tab key still reaches what a layer covers. `inert` takes the layers below out of reach; the focus
 * comes back with them, so that a rider who was typing can go on. On phones a view has no such property.
 */
function updateReach(): void {
  const highest = Math.max(-1, ...covering.map((layer) => LAYERS.indexOf(layer)));
  const active = globalThis.document?.activeElement as HTMLElement | null | undefined;
  for (const [layer, view] of drawn) {
    if (!('inert' in view)) continue;
    const covered = LAYERS.indexOf(layer) < highest;
    if (covered && !view.inert && active && view.contains?.(active)) focused = active;
    view.inert = covered;
  }
  if (highest < 0 && focused) {
    if (focused.isConnected && (!active || active === document.body)) focused.focus({ preventScroll: true });
    focused = undefined;
  }
}

/** A browser gives no focus to what a layer covers. The input that was to have it gets it when the layer has gone. */
export function FocusOnceReachable(input: unknown): void {
  const isRefused = covering.length > 0 && globalThis.document?.activeElement !== input;
  if (isRefused) focused = input as HTMLElement;
}

/** One of the app's layers, filling the app's root. Only what is drawn in it takes touches. */
export function AppLayer({ name, children }: { name: Layer; children?: ReactNode }) {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    drawn.set(name, view.current as Drawn);
    updateReach();
    return () => {
      drawn.delete(name);
    };
  }, [name]);
  return (
    <View ref={view} style={[StyleSheet.absoluteFill, styles.layer, layerStyle(name)]}>
      <DrawingGuard>{children}</DrawingGuard>
    </View>
  );
}

/** Drawn by a layer for as long as it catches every touch. */
export function CoversLayersBelow({ layer }: { layer: Layer }) {
  useEffect(() => {
    covering.push(layer);
    updateReach();
    return () => {
      covering.splice(covering.indexOf(layer), 1);
      updateReach();
    };
  }, [layer]);
  return null;
}

const styles = StyleSheet.create({ layer: { ...clipped, pointerEvents: 'box-none' } });
