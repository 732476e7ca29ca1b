/** Things that return in many pictures. Each fills a box whose size its comment names. */
import { BIKE_LINES, SCOOTER_LINES } from '../glyphs';
import { pinPath, sign } from '../markers';
import { GREEN, GREY, mix, NAVY, SUB_BLUE, SUB_ORANGE, SUB_RED, SUB_YELLOW, tint, WHITE } from '../palette';
import { circle, clip, ellipse, group, line, num, path, place, rect } from '../svg';

/** The credit coin, centre at 0, 0, radius 10. */
export function coin(colour: string = SUB_YELLOW[200]): string {
  const deep = mix(colour, SUB_ORANGE[200], 0.75);
  return [
    circle(0, 0, 10, deep),
    circle(0, -0.5, 9, colour),
    circle(0, 0, 6.8, 'none', { stroke: deep, strokeWidth: 1 }),
    line('M2.7 -2.5A3.8 3.8 0 1 0 2.7 2.5', WHITE, 2),
    line('M-6.6 -4.6A8 8 0 0 1 -3.4 -7.4', WHITE, 1),
  ].join('');
}

/** A ticket in a box of 64 by 40 with a notch above and below its torn line; the sign stands on its left part. */
export function ticket(colour: string, content = '', mark = WHITE): string {
  const shape =
    'M6 4H40A4 4 0 0 0 48 4H58A4 4 0 0 1 62 8V32A4 4 0 0 1 58 36H48A4 4 0 0 0 40 36H6A4 4 0 0 1 2 32V8A4 4 0 0 1 6 4Z';
  return [
    path(shape, colour),
    path('M6 4H40A4 4 0 0 0 48 4H58A4 4 0 0 1 62 8V10H2V8A4 4 0 0 1 6 4Z', tint(colour, 0.22)),
    line('M44 11V29', mark, 1.6, { strokeDasharray: '2.4 4', strokeOpacity: 0.8 }),
    line('M53 15V25', mark, 2, { strokeOpacity: 0.8 }),
    place(content, 22, 20.6),
  ].join('');
}

/** A phone in a box of 56 by 100; the content is drawn on its screen, 46 by 84 with the corner at 0, 0. */
export function phone(content = '', name = 'screen'): string {
  return [
    rect(0, 0, 56, 100, 10, NAVY[1000]),
    place(clip(name, rect(0, 0, 46, 84, 5.5, WHITE), rect(0, 0, 46, 84, 0, WHITE) + content), 5, 8),
    rect(21, 3.2, 14, 2, 1, NAVY[600]),
  ].join('');
}

const MAP_OUTLINE = 'M0 9L29.7 0L55.8 9L85 0V58L55.8 67L29.7 58L0 67Z';
const MIDDLE_PANEL = 'M29.7 0L55.8 9V67L29.7 58Z';

/** The folded map in a box of 85 by 67: its shade lies over the middle panel. */
export const mapPanels = () =>
  [
    path(MAP_OUTLINE, NAVY[200]),
    path('M0 9L29.7 0V56L0 65Z', WHITE),
    path('M29.7 0L55.8 9V65L29.7 56Z', WHITE),
    path('M55.8 9L85 0V56L55.8 65Z', WHITE),
  ].join('');
export const mapShade = () => path(MIDDLE_PANEL, NAVY[400]);

/** The map with its streets, a park, water and a way through them. */
export function foldedMap(): string {
  const drawn = [
    path('M5 33L24 27V46L5 52Z', tint(GREEN[100], 0.55)),
    path('M55.8 46L85 34V58L55.8 67Z', tint(SUB_BLUE[100], 0.6)),
    line('M0 25L29.7 16L55.8 25L85 16', GREY[500], 3),
    line('M15 4.5V62.5M42 4.4V62.4M70 4.6V40', GREY[500], 3),
    line('M15 47L29.7 42.6L42 47V33L55.8 38L70 33.6', GREEN[200], 3.2, { strokeDasharray: '0.1 5.4' }),
  ].join('');
  return mapPanels() + clip('map', path(MAP_OUTLINE, WHITE), drawn) + group(mapShade(), { opacity: 0.4 });
}

/** A map pin, tip at 0, 0, 40 high, with a vehicle or a dot in its head. */
export function mapPin(colour: string = GREEN[200], inside: 'scooter' | 'bike' | 'dot' = 'dot'): string {
  const signs = {
    scooter: () => sign(SCOOTER_LINES, 17, colour, 1.25),
    bike: () => sign(BIKE_LINES, 17.6, colour, 1.15),
    dot: () => '',
  };
  return place(
    path(pinPath(15, 25), colour) +
      path('M-10.6 -10.6A15 15 0 0 1 -1 -15V-12.6A12.6 12.6 0 0 0 -9 -8.8Z', tint(colour, 0.35)) +
      circle(0, 0, inside === 'dot' ? 5.6 : 11, WHITE) +
      signs[inside](),
    0,
    -25,
  );
}

const evenOdd = { fillRule: 'evenodd' };
const ring = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;
const HANDLE = 'M41.2 48.8A5.4 5.4 0 0 1 48.8 41.2L67.2 59.6A5.4 5.4 0 0 1 59.6 67.2Z';

/** The magnifying glass in a box of 69 by 69: rim at the upper left, handle at the lower right. */
export const magnifier = () =>
  [
    path('M38.6 43.6L43.6 38.6L50 45L45 50Z', NAVY[900]),
    path(HANDLE, NAVY[900]),
    path('M41.2 48.8A5.4 5.4 0 0 1 48.8 41.2L53 45.4L45.4 53Z', NAVY[1000]),
    path('M53 45.4L56 48.4L48.4 56L45.4 53Z', GREEN[100]),
    path(ring(25, 25, 25) + ring(25, 25, 20), NAVY[900], evenOdd),
    path(ring(25, 25, 20) + ring(25, 25, 18.2), NAVY[700], evenOdd),
  ].join('');

/** The light on its glass. */
export const lensLight = () => path('M5 25A20 20 0 0 1 45 25C45 28.6 43.6 32 41.4 35C31 36 18 33 8 24Z', WHITE);

/** The shape of rim and handle as one, for its shadow. */
export const magnifierShape = () => ({ rim: ring(25, 25, 25), hole: ring(25, 25, 18.2), handle: HANDLE });

/** A shadow on the ground. */
export const shadow = (x: number, y: number, width: number, opacity = 0.14) =>
  ellipse(x, y, width / 2, width / 22 + 1, NAVY[1000], { fillOpacity: opacity });

/** A gift in a box of 60 by 60. */
export function gift(): string {
  return [
    rect(6, 26, 48, 32, 4, SUB_YELLOW[200]),
    rect(3, 17, 54, 12, 3.4, SUB_YELLOW[100]),
    rect(25, 17, 10, 41, 0, SUB_RED),
    line('M30 16C22 16 15 13 16.4 7.6S28 5.4 30 16C32 5.4 42 2 43.6 7.6S38 16 30 16Z', SUB_RED, 4),
  ].join('');
}

/** A shield in a box of 60 by 70 with a sign on it. */
export function shield(colour: string, content: string): string {
  return (
    path('M30 2L56 11V32C56 49 45 61 30 68C15 61 4 49 4 32V11Z', colour) +
    path('M30 2V68C15 61 4 49 4 32V11Z', tint(colour, 0.16)) +
    place(content, 30, 33)
  );
}

/** One row of the code a text: only its look matters. */
const CODE = [
  '....#.#....',
  '....##.....',
  '....#.##...',
  '....##.#...',
  '#.##.#.##.#',
  '.#.##.#..#.',
  '##.#..##.##',
  '....##.#.#.',
  '....#.##..#',
  '....##..##.',
  '....#.#.#.#',
];

/** The code that riders scan: a plate of 40 by 40. */
export function codePlate(): string {
  const step = 30 / CODE.length;
  const dots = CODE.flatMap((row, y) =>
    row
      .split('')
      .map((cell, x) =>
        cell === '#'
          ? `M${num(5 + x * step)} ${num(5 + y * step)}h${num(step + 0.02)}v${num(step + 0.02)}h${num(-step - 0.02)}z`
          : '',
      ),
  );
  const finder = (x: number, y: number) =>
    rect(x, y, 8, 8, 1.6, 'none', { stroke: NAVY[1000], strokeWidth: 2 }) +
    rect(x + 2.5, y + 2.5, 3, 3, 0.6, NAVY[1000]);
  return [
    rect(0, 0, 40, 40, 5, WHITE),
    path(dots.join(''), NAVY[1000]),
    finder(6, 6),
    finder(26, 6),
    finder(6, 26),
  ].join('');
}
