import type { Fix } from './types';

type Coordinates = {
  latitude: number;
  longitude: number;
  altitude: number | null;
  accuracy: number | null;
  heading: number | null;
  speed: number | null;
};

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
