/** Paper snow over the whole screen: the rider has reached a new level. */
import { GREEN, SUB_BLUE, SUB_ORANGE, SUB_RED, SUB_YELLOW } from '../palette';
import { circle, line, path, rect } from '../svg';
import { documentOf, drawn, EVEN, moving, type Key } from './lottie';

const SIZE = { width: 390, height: 844 };
const END = 120;
const COLOURS = [GREEN[100], SUB_YELLOW[100], SUB_BLUE[100], SUB_RED, SUB_ORANGE[200], GREEN[200]];

const SHAPES = [
  (colour: string) => rect(-4, -7, 8, 14, 1.5, colour),
  (colour: string) => circle(0, 0, 4.6, colour),
  (colour: string) => line('M-9 -4C-5 -10 -2 4 2 -2S8 0 9 -5', colour, 3),
  (colour: string) => path('M0 -7L6.4 5H-6.4Z', colour),
  (colour: string) => rect(-6, -6, 12, 12, 2, colour),
];

const round = (value: number) => Math.round(value * 10) / 10;

/** Chance that is the same on every run. */
function dice(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}

/** Falls through the screen once a cycle. It starts somewhere on its way, so the cycle has no beginning to see. */
function paper(index: number, chance: () => number) {
  const x = chance() * SIZE.width;
  const phase = 0.04 + chance() * 0.92;
  const sway = 10 + chance() * 30;
  const size = 1.1 + chance() * 0.9;
  const place = (share: number) => [
    round(x + Math.sin((share * 1.5 + phase) * 2 * Math.PI) * sway),
    round(-30 + share * (SIZE.height + 60)),
    0,
  ];
  // Down to the lower edge, at once back to the upper one, and on to where it began.
  const wrap = round((1 - phase) * END);
  const way = (from: number, to: number, start: number, end: number): Key[] =>
    [0, 1, 2, 3, 4].map((step) => [
      round(start + ((end - start) * step) / 4),
      place(from + ((to - from) * step) / 4),
      EVEN,
    ]);
  const down = way(phase, 1, 0, wrap);
  down[down.length - 1] = [wrap, place(1), 'hold'];

  const turned = round(chance() * 360);
  const flat = round(END * (0.1 + chance() * 0.3));
  const full = [size * 100, size * 100, 100];
  const edge = [size * 100, size * 25, 100];
  return drawn(`paper ${index + 1}`, SHAPES[index % SHAPES.length](COLOURS[Math.floor(chance() * COLOURS.length)]), {
    position: moving([...down, ...way(0, phase, wrap + 0.1, END)]),
    rotation: moving([
      [0, turned, EVEN],
      [END, turned + (index % 2 ? 360 : -360)],
    ]),
    scale: moving([
      [0, full],
      [flat, edge],
      [flat * 2, full],
      [round((flat * 2 + END) / 2), edge],
      [END, full],
    ]),
  });
}

export function levelUp(): object {
  const chance = dice(20);
  return documentOf(
    'level up',
    SIZE,
    { rate: 30, end: END },
    Array.from({ length: 56 }, (_, index) => paper(index, chance)),
  );
}
