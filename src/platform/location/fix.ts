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
