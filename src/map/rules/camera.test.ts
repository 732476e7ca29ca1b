/*
 * Checks how a reported camera becomes a view with bounds and zoom, and from which change on it
 * counts as moved.
 */
import type { CameraRegion } from '../types';
import { CommonRegion, isMove } from './camera';

const HERE = { latitude: 37.5, longitude: 127 };

test('a camera without a zoom tells it by the width that it shows', () => {
  const seen = CommonRegion({ ...HERE, latitudeDelta: 0.02, longitudeDelta: 0.008, zoom: 0, heading: 30 }, 360);
  // The zoom of 0 counts as missing: log2(360 / 256 / 0.008 * 360) = log2(63281.25), about
  // 15.9495.
  expect(seen?.zoom).toBeCloseTo(15.9495, 4);
  expect(seen).toMatchObject({ ...HERE, heading: 30 });
  // Half the width to the west: 127 - 0.004.
  expect(seen?.bounds.min_lng).toBeCloseTo(126.996, 6);
  expect(CommonRegion(HERE)).toBeUndefined();
});

test('a turned map covers the rectangle around its corners', () => {
  const coveringRegion = [
    { latitude: 37.4, longitude: 127 },
    { latitude: 37.5, longitude: 127.1 },
    { latitude: 37.6, longitude: 127 },
    { latitude: 37.5, longitude: 126.9 },
  ];
  const bounds = { min_lat: 37.4, min_lng: 126.9, max_lat: 37.6, max_lng: 127.1 };
  expect(CommonRegion({ ...HERE, coveringRegion, zoom: 15 })).toEqual({ ...HERE, zoom: 15, bounds });
});

test.each([
  ['9 m further', 9, 16, false],
  ['11 m further', 11, 16, true],
  ['zoomed in place', 0, 16.2, true],
])('the camera %s', (_how, metres, zoom, moved) => {
  // One degree of latitude is about 111,195 m, so north is in metres.
  const view = (north: number, at: number) =>
    ({ ...HERE, latitude: 37.5 + north / 111_195, zoom: at }) as unknown as CameraRegion;
  expect(isMove(view(0, 16), view(metres, zoom))).toBe(moved);
});
