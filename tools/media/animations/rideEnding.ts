/** Two dots that part and meet while they turn: the ride is being ended. */
import { GREEN } from '../palette';
import { documentOf, moving, shaped } from './lottie';

const RADIUS = 26;
/**
 * With handles of this share of the radius, about 14.36 here, four curves come very close to a
 * circle.
 */
const HANDLE = RADIUS * 0.5523;

/** Four points: front, lower side, back, upper side. As a drop the dot is drawn out and pointed at its back. */
function dot(drop: boolean): object {
  // Both forms have four points in the same order, which lets a player blend one into the other
  // point by point.
  const [front, side, back] = drop ? [28, 22, -37] : [RADIUS, RADIUS, -RADIUS];
  const shift = drop ? 6 : 0;
  const along = drop ? 15 : HANDLE;
  const tip = drop ? [11, 6] : [0, HANDLE];
  return {
    v: [
      [front, 0],
      [shift, side],
      [back, 0],
      [shift, -side],
    ],
    i: [[0, -HANDLE], [HANDLE, 0], tip, [-along, 0]],
    o: [
      [0, HANDLE],
      [-along, 0],
      [tip[0], -tip[1]],
      [HANDLE, 0],
    ],
    c: true,
  };
}

export function rideEnding(): object {
  const ease = { o: { x: 0.4, y: 0 }, i: { x: 0.3, y: 1 } };
  const fill = {
    ty: 'fl',
    c: { a: 0, k: [1, 3, 5].map((at) => parseInt(GREEN[200].slice(at, at + 2), 16) / 255).concat(1) },
    o: { a: 0, k: 100 },
    r: 1,
  };
  // The left dot is the right one mirrored by a scale of -100, so both point outwards. At first
  // they touch in the middle; at frame 16 they reach 46 + 28 = 74, just inside the half width of
  // 75.
  const one = (side: 1 | -1) => ({
    ty: 'gr',
    it: [
      {
        ty: 'sh',
        ks: {
          a: 1,
          k: [
            { t: 0, s: [dot(false)], ...ease },
            { t: 16, s: [dot(true)], ...ease },
            { t: 24, s: [dot(false)] },
          ],
        },
      },
      fill,
      {
        ty: 'tr',
        a: { a: 0, k: [0, 0] },
        p: moving([
          [0, [side * RADIUS, 0], [0.4, 0, 0.3, 1]],
          [16, [side * (RADIUS + 20), 0], [0.5, 0, 0.3, 1]],
          [36, [side * RADIUS, 0]],
        ]),
        s: { a: 0, k: [side * 100, 100] },
        r: { a: 0, k: 0 },
        o: { a: 0, k: 100 },
      },
    ],
  });
  // Half a turn is enough: the dots are alike and only change places, so the last frame looks like
  // the first.
  const turn = moving([
    [0, 0, [0.8, 0, 0.2, 1]],
    [36, 180],
  ]);
  return documentOf(
    'ride ending',
    { width: 150, height: 150 },
    { rate: 24, end: 36 },
    [shaped('dots', [one(1), one(-1)], { position: [75, 75], rotation: turn })],
    { version: '5.5.7' },
  );
}
