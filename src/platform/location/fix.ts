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
 * Hands a fix on only once the rider has come so far. The systems could do that as well, but iOS puts the app to sleep
 * while it has nothing to tell, and a ride's clock stands still with it.
 */
export function spaced(distance: number, onFix: (fix: Fix) => void): (fix: Fix) => void {
  let last: Fix | undefined;
  return (fix) => {
    if (last && metresBetween(last, fix) < distance) return;
    last = fix;
    onFix(fix);
  };
}
