import type { Fix } from './types';

type Coordinates = Omit<Fix, 'timestamp' | 'mocked'>;

const known = (value: number | null | undefined) => (typeof value === 'number' && value >= 0 ? value : null);

export const fixOf = (coords: Coordinates, timestamp: number, mocked = false): Fix => ({
  latitude: coords.latitude,
  longitude: coords.longitude,
  altitude: coords.altitude ?? null,
  accuracy: known(coords.accuracy),
  heading: known(coords.heading),
  speed: known(coords.speed),
  timestamp,
  mocked,
});

const NOWHERE = { altitude: null, accuracy: 5, heading: null, speed: null };

/** A made-up position. */
export const fixAt = ({ lat, lng, mocked }: { lat: number; lng: number; mocked?: boolean }): Fix =>
  fixOf({ ...NOWHERE, latitude: lat, longitude: lng }, Date.now(), mocked);

const METRES_A_DEGREE = 111_195;

export const metresBetween = (from: Fix, to: Fix) =>
  METRES_A_DEGREE *
  Math.hypot(to.latitude - from.latitude, (to.longitude - from.longitude) * Math.cos((from.latitude * Math.PI) / 180));

/**
 * The place changes only once the rider has come so far: a standing phone trembles, which would add up to a way. The systems
 * could leave such fixes out, but then nobody would learn that he is still there, and iOS puts the app to sleep while it has
 * nothing to tell, and a ride's clock with it.
 */
export function inSteps(distance: number, onFix: (fix: Fix) => void): (fix: Fix) => void {
  let place: Fix | undefined;
  return (fix) => {
    // Nothing is near a damaged one.
    if (!place || !(metresBetween(place, fix) < distance)) place = fix;
    onFix({ ...fix, latitude: place.latitude, longitude: place.longitude });
  };
}
