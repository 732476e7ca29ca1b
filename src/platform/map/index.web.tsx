import type { Map as Ground } from 'maplibre-gl';
import { useContext, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { createGround, handleOf, loadLibrary, moveOf, type Surface, surfaceOf } from './browser/ground';
import { areaFeature, pathFeature } from './browser/shapes';
import { SurfaceContext } from './browser/surfaceContext';
import type { AreaProps, MapSurfaceProps, PathProps } from './types';

export { Pin } from './browser/Pin';

export function preloadMap(): void {
  loadLibrary().catch(() => {});
}

export function MapSurface(props: MapSurfaceProps) {
  const box = useRef<HTMLDivElement>(null);
  const current = useRef(props);
  const [surface, setSurface] = useState<Surface | null>(null);
  useEffect(() => {
    current.current = props;
  });

  useEffect(() => {
    let gone = false;
    let map: Ground | undefined;

    async function open(container: HTMLElement) {
      map = await createGround(container, current.current);
      if (gone) return map.remove();
      const opened = map;
      const byHand = (event: { originalEvent?: unknown }) => event.originalEvent !== undefined;
      opened.on('move', (event) => current.current.onMove?.(moveOf(opened, byHand(event))));
      opened.on('moveend', (event) => current.current.onMoveEnd?.(moveOf(opened, byHand(event))));
      opened.on('click', ({ lngLat, point }) =>
        current.current.onPress?.({
          position: { latitude: lngLat.lat, longitude: lngLat.lng },
          point: { x: point.x, y: point.y },
        }),
      );
      setSurface(surfaceOf(opened));
      current.current.onAttach?.(handleOf(opened));
      // The library reports no move at the start, but the first vehicles depend on one.
      current.current.onMoveEnd?.(moveOf(opened, false));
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

  return (
    <View style={[{ overflow: 'hidden' }, props.style]} onLayout={props.onLayout}>
      <div ref={box} style={{ position: 'absolute', inset: 0 }} />
      {surface ? <SurfaceContext value={surface}>{props.children}</SurfaceContext> : null}
    </View>
  );
}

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
