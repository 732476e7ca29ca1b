import type { Camera, LatLng, Region } from './types';

/** The maps throw, and on Android the app ends, at a place that is none. */
export const isPlace = ({ latitude, longitude }: LatLng): boolean =>
  Math.abs(latitude) <= 90 && Math.abs(longitude) <= 540;

export const isShape = (points: LatLng[], least: number): boolean => points.length >= least && points.every(isPlace);

export const isRegion = (region: Region): boolean =>
  isPlace(region) && Number.isFinite(region.latitudeDelta) && Number.isFinite(region.longitudeDelta);

/** What of a camera the map can take. */
export const soundCamera = ({ center, heading, zoom }: Partial<Camera>): Partial<Camera> => ({
  ...(center && isPlace(center) && { center }),
  ...(Number.isFinite(heading) && { heading }),
  ...(Number.isFinite(zoom) && { zoom }),
});

/** Walks the straight way within `duration` and tells each step. Returns what ends the walk. */
export function walk(from: LatLng, to: LatLng, duration: number, place: (at: LatLng) => void): () => void {
  const start = performance.now();
  let frame = 0;
  const step = () => {
    const part = duration > 0 ? Math.min(1, (performance.now() - start) / duration) : 1;
    place({
      latitude: from.latitude + (to.latitude - from.latitude) * part,
      longitude: from.longitude + (to.longitude - from.longitude) * part,
    });
    if (part < 1) frame = requestAnimationFrame(step);
  };
  step();
  return () => cancelAnimationFrame(frame);
}
