import { GetRidingDistanceText } from './roughDistance';

test('a distance is told in steps, the nearer the finer', () => {
  expect([0, 12, 120, 499, 949, 950].map((metres) => GetRidingDistanceText(metres, '~'))).toEqual([
    '0 m',
    '~ 20 m',
    '~ 150 m',
    '~ 500 m',
    '~ 1000 m',
    '~ 0.9 km',
  ]);
});
