import { useEffect, useLayoutEffect, useRef, useSyncExternalStore, type ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { DrawingGuard } from '../base/DrawingGuard';
import { HoldFocus, OnEscape, ReturnFocus } from '../base/focus';
import { clipped, LAYERS, layerStyle, type Layer } from '../style/layers';

type Drawn = { inert?: boolean };

const drawn = new Map<Layer, Drawn>();
const covering: Layer[] = [];
const watchers = new Set<() => void>();

const isCovered = (name: Layer) => covering.some((layer) => LAYERS.indexOf(name) < LAYERS.indexOf(layer));

/**
 * In a browser the Tab key still reaches what a layer covers. `inert` takes the layers below out of reach; the focus
 * comes back with them, so that a rider who was typing can go on. On phones a view has no such property.
 */
function updateReach(): void {
  for (const [layer, view] of drawn) {
    if (!('inert' in view)) continue;
    const covered = isCovered(layer);
    if (covered && !view.inert) HoldFocus(view);
    view.inert = covered;
  }
  ReturnFocus();
  watchers.forEach((tell) => tell());
}

function watch(tell: () => void): () => void {
  watchers.add(tell);
  return () => watchers.delete(tell);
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
  // Screen readers of phones look at this.
  const covered = useSyncExternalStore(watch, () => Platform.OS !== 'web' && isCovered(name));
  return (
    <View ref={view} aria-hidden={covered} style={[StyleSheet.absoluteFill, styles.layer, layerStyle(name)]}>
      <DrawingGuard>{children}</DrawingGuard>
    </View>
  );
}

/** Drawn by a layer for as long as it catches every touch. `close` is what a touch beside its content does. */
export function CoversLayersBelow({ layer, close }: { layer: Layer; close?: () => void }) {
  const latest = useRef(close);
  useEffect(() => {
    latest.current = close;
  });
  const canClose = close !== undefined;
  useEffect(() => (canClose ? OnEscape(() => latest.current?.()) : undefined), [canClose]);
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
