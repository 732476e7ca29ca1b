/*
 * Shows the map in browsers with MapLibre. Once mounted, the surface loads the library, creates
 * the map in its own div and only then renders its children, which reach the map through
 * SurfaceContext. The effects of the children run before the one that attaches the listeners, so
 * what they draw is there when onAttach and the first onMoveEnd are called. The streets arrive on
 * their own and hold nothing up.
 */
import type { Map as Ground } from 'maplibre-gl';
import { useContext, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { createGround, handleOf, loadLibrary, moveOf, type Surface, surfaceOf } from './browser/ground';
import { areaFeature, pathFeature } from './browser/shapes';
import { SurfaceContext } from './browser/surfaceContext';
import { bringStreets } from './browser/streets';
import { MAP_STYLE } from '../../foundation/settings';
import { untilLoaded } from '../untilLoaded';
import type { AreaProps, MapSurfaceProps, PathProps } from './types';

export { fetchPinPictures, Pin } from './browser/Pin';

export function preloadMap(): void {
  loadLibrary().catch(() => {});
}

export function MapSurface(props: MapSurfaceProps) {
  const box = useRef<HTMLDivElement>(null);
  const current = useRef(props);
  const [opened, setOpened] = useState<{ map: Ground; surface: Surface }>();
  useEffect(() => {
    current.current = props;
  });

  useEffect(() => {
    // The cleanup sets it, and open looks at it after each await, since the surface may unmount
    // meanwhile.
    let gone = false;
    let map: Ground | undefined;

    async function open(container: HTMLElement) {
      const library = await untilLoaded(loadLibrary, () => gone, current.current.onDelay);
      if (!library || gone) return;
      map = await createGround(library, container, current.current);
      // The cleanup ran while map was still undefined and could not remove it, so that falls to
      // this branch.
      if (gone) {
        map.remove();
        return;
      }
      setOpened({ map, surface: surfaceOf(map) });
      if (MAP_STYLE) void bringStreets(map, MAP_STYLE);
    }

    // Without the graphics that the library needs, it fails here.
    if (box.current) open(box.current).catch((error: Error) => !gone && current.current.onError?.(error.message));
    return () => {
      gone = true;
      current.current.onAttach?.(null);
      // Browsers allow a page only a few drawing contexts; this gives one back.
      map?.remove();
    };
  }, []);

  // After the first drawing of what lies on the map, which may want an answer to the first move.
  useEffect(() => {
    if (!opened) return;
    const { map } = opened;
    // The library passes on the browser's event only for moves that a gesture began.
    const byHand = (event: { originalEvent?: unknown }) => event.originalEvent !== undefined;
    map.on('move', (event) => current.current.onMove?.(moveOf(map, byHand(event))));
    map.on('moveend', (event) => current.current.onMoveEnd?.(moveOf(map, byHand(event))));
    map.on('click', ({ lngLat, point }) =>
      current.current.onPress?.({
        position: { latitude: lngLat.lat, longitude: lngLat.lng },
        point: { x: point.x, y: point.y },
      }),
    );
    // The handle goes out before the first move is told, so an owner can steer the map in answer
    // to it.
    current.current.onAttach?.(handleOf(map));
    // The library reports no move at the start, but the first vehicles depend on one.
    current.current.onMoveEnd?.(moveOf(map, false));
  }, [opened]);

  return (
    <View style={[{ overflow: 'hidden' }, props.style]} onLayout={props.onLayout}>
      <div ref={box} style={{ position: 'absolute', inset: 0 }} />
      {opened ? <SurfaceContext value={opened.surface}>{props.children}</SurfaceContext> : null}
    </View>
  );
}

/**
 * A changed prop takes the old feature away and adds a new one; ShapeSource writes both changes at
 * once. Arrays are compared by identity, so new points with the same corners count as a change,
 * too.
 */
export function Area({ points, holes, fill, border, borderWidth, zIndex }: AreaProps) {
  const surface = useContext(SurfaceContext);
  useEffect(
    () => surface?.areas.add(areaFeature({ points, holes, fill, border, borderWidth, zIndex })),
    [surface, points, holes, fill, border, borderWidth, zIndex],
  );
  return null;
}

export function Path({ points, color, width, zIndex }: PathProps) {
  const surface = useContext(SurfaceContext);
  useEffect(
    () => surface?.paths.add(pathFeature({ points, color, width, zIndex })),
    [surface, points, color, width, zIndex],
  );
  return null;
}
