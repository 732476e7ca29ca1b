/** A magnifying glass sweeps over the folded map while the map loads its vehicles. */
import { outline, type Point } from '../outline';
import { NAVY } from '../palette';
import { lensLight, magnifier, magnifierShape, mapPanels, mapShade } from '../shapes/things';
import { path } from '../svg';
import { composed, documentOf, drawn, moving, type Ease } from './lottie';

const SIZE = { width: 127, height: 95 };
// The design tool keeps frame times in single precision.
const RATE = Math.fround(29.97);
const END = 72.0000029326;
/**
 * Layers last longer than the document, so none of them vanishes before its last frame.
 */
const LAYER_END = 95.0000038694;

const FROM_REST: Ease = [0.333, 0, 0.667, 1];
const ON_THE_WAY: Ease = [0.167, 0.167, 0.667, 1];
/**
 * Both points are offsets: `out` from the key that carries it, `into` from the key after it.
 */
const bend = (out: Point, into: Point) => [out, into] as const;

/** The glass and its handle as one shape on the grid of the drawing. */
function shadowShape(): string {
  const { rim, hole, handle } = magnifierShape();
  // Hundredths survive the rounding of the outline.
  const whole = outline([{ d: rim }, { d: handle }, { d: hole, cut: true }], 100);
  // The outline comes in whole hundredths, and each number is brought back to the size of the
  // drawing: 1234 becomes 12.34. The pattern counts on whole numbers and would take a decimal
  // apart.
  return whole.replace(/-?\d+/g, (value) => String(Number(value) / 100));
}

export function mapLoading(): object {
  // Anchor and place are both the middle, 127 / 2 and 95 / 2, so the layer lies exactly over the
  // picture.
  const still = { position: [63.5, 47.5], anchor: [63.5, 47.5], to: LAYER_END };
  const glass = { position: [36.5, 5], to: LAYER_END };
  const map = { position: [21, 21.6], to: LAYER_END };
  // The glass swings left, right across the map, left again and home by frame 67, then waits until
  // the cycle ends at 72.
  const sweep = moving([
    [0, [63.5, 47.5, 0], FROM_REST, bend([-5.2, 1.5], [6, -4])],
    [16, [32.5, 56.5, 0], ON_THE_WAY, bend([-6, 4], [-10, -3])],
    [33, [84, 65, 0], ON_THE_WAY, bend([10, 3], [10, 3])],
    [50, [32.5, 56.5, 0], ON_THE_WAY, bend([-10, -3], [-5.2, 1.5])],
    [67, [63.5, 48, 0]],
  ]);
  // The glass moves as a whole, with its shadow 5 lower in the same asset, while the map stays
  // still beneath it. `sweep` must come after the spread or the still position would win.
  return documentOf(
    'Group 5874',
    SIZE,
    { rate: RATE, end: END },
    [
      composed('magnifying glass', 'comp_0', SIZE.width, SIZE.height, { ...still, position: sweep }),
      composed('map', 'comp_1', SIZE.width, SIZE.height, still),
    ],
    {
      assets: [
        {
          id: 'comp_0',
          layers: [
            drawn('body', magnifier(), glass),
            drawn('glass', lensLight(), { ...glass, opacity: 60 }),
            drawn('shadow', path(shadowShape(), NAVY[900], { fillRule: 'evenodd' }), {
              ...glass,
              position: [36.5, 10],
              opacity: 15,
            }),
          ],
        },
        {
          id: 'comp_1',
          layers: [drawn('fold shade', mapShade(), { ...map, opacity: 40 }), drawn('map', mapPanels(), map)],
        },
      ],
    },
  );
}
