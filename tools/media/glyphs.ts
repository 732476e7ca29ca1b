/**
 * The app's own pictograms on a grid of 24, drawn as lines two wide with round ends. The order and the first sixteen
 * code points are fixed: the glyph document lists them so.
 */
import type { Part } from './outline';

/**
 * Stroke widths count in units of the 24 grid. The `sign` function of the markers takes a part
 * with a stroke as a line and one without as a filled shape, so a stroke of 0 would be filled
 * there.
 */
const line = (d: string, stroke = 2): Part => ({ d, stroke });
const fill = (d: string): Part => ({ d });
/**
 * The markers' `sign` does not look at `cut` and would paint such a part in the sign's own colour.
 * The lists it draws, from SCOOTER_LINES to SHOP, therefore have to do without cuts.
 */
const cut = (d: string, stroke?: number): Part => ({ d, stroke, cut: true });
/**
 * Two half circles, because an SVG arc that ends where it starts draws nothing. ring(12, 12, 3)
 * starts at 9 12, goes 6 to the right and then 6 back.
 */
const ring = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;
/**
 * With a radius the path starts after the top left corner and runs clockwise, each edge shortened
 * by 2r. A box of 7.6 with radius 2.2 keeps straight edges of 3.2; with 3.8 none is left and it
 * becomes a disc, as in filter_all. A radius above half the shorter side would make edges run
 * backwards.
 */
const box = (x: number, y: number, w: number, h: number, r = 0) =>
  r
    ? `M${x + r} ${y}h${w - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${h - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}h${2 * r - w}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - h}a${r} ${r} 0 0 1 ${r} ${-r}z`
    : `M${x} ${y}h${w}v${h}h${-w}z`;

/**
 * Shared by the glyph filter_sct and the vehicle pins, so a change here shows in the font and on
 * the map. The pins draw it 1.3 times bolder at size 20: a stroke of 2 becomes 2.6, then about 2.2
 * after scaling by 20/24.
 */
export const SCOOTER_LINES: Part[] = [
  line('M12.8 4H16L18.6 15.6'),
  line('M7.4 18.4H12.4C14.8 18.4 16.4 16.6 17 13.4'),
  line(ring(4.6, 18.4, 2.2)),
  line(ring(19.4, 18.4, 2.2)),
];

/**
 * Also drawn both as a glyph and on the pins, there at size 21 and 1.15 times bolder, which takes
 * the strokes of 1.7 and 1.8 to about 1.96 and 2.07 before scaling.
 */
export const BIKE_LINES: Part[] = [
  line(ring(5.4, 16.4, 3.9), 1.8),
  line(ring(18.6, 16.4, 3.9), 1.8),
  line('M5.4 16.4L9 9.6H15.6M12 16.4L9 9.6M12 16.4L15.8 10M18.6 16.4L15.2 5.6H17.6', 1.7),
  line('M7 6.6H10.4', 1.7),
  line('M8.6 6.8L9.2 9.6', 1.7),
];

const PHONE =
  'M6.2 3.6H8.6A1.4 1.4 0 0 1 10 4.7L10.6 7.4A1.6 1.6 0 0 1 10.1 9L8.7 10.3A12.4 12.4 0 0 0 13.7 15.3L15 13.9A1.6 1.6 0 0 1 16.6 13.4L19.3 14A1.4 1.4 0 0 1 20.4 15.4V17.8A2.6 2.6 0 0 1 17.6 20.4C10 19.8 4.2 14 3.6 6.4A2.6 2.6 0 0 1 6.2 3.6Z';
/**
 * Four glyphs share this outline: the three riding plans and insurance. The premium one both fills
 * and strokes it, since a fill alone would end at the path and look one unit smaller on each side
 * than the stroked ones.
 */
const SHIELD = 'M12 2.8L19.4 5.4V11.4C19.4 15.9 16.4 19.4 12 21.2C7.6 19.4 4.6 15.9 4.6 11.4V5.4Z';
const BELL = 'M12 3.4A6 6 0 0 1 18 9.4V13.4L19.8 16.6H4.2L6 13.4V9.4A6 6 0 0 1 12 3.4Z';
const TRIANGLE = 'M12 3.8L21 19.6H3Z';
const BUBBLE =
  'M12 4C17 4 20.8 7.2 20.8 11.4S17 18.8 12 18.8C11 18.8 10 18.7 9.1 18.4L5 20.4L5.7 16.8C4.1 15.4 3.2 13.5 3.2 11.4C3.2 7.2 7 4 12 4Z';
/**
 * Its top edge at 10.4 is where the shackles of lock, unlock and LOCK end. If the body moves,
 * those three lines have to move with it.
 */
const LOCK_BODY = box(4.6, 10.4, 14.8, 10.2, 2.6);
const THUMB =
  'M7.4 10.8L11 3.4C12.6 3.4 13.8 4.5 13.8 6.2V9.2H18.6C20 9.2 21 10.5 20.7 11.9L19.5 18.4C19.3 19.6 18.3 20.4 17.2 20.4H7.4Z';
/**
 * The glyph `like` fills and strokes this path and `unlike` only strokes it, so both have the same
 * outer edge and can replace each other without a change in size.
 */
const HEART =
  'M12 20.2C6.6 16.4 3.2 13.2 3.2 9.2A4.7 4.7 0 0 1 12 6.8A4.7 4.7 0 0 1 20.8 9.2C20.8 13.2 17.4 16.4 12 20.2Z';

/** A gear: teeth as short lines around a ring. */
function gear(): Part[] {
  // Eight teeth, 45 degrees apart. Tooth 0 runs from 19.400 12.000 to 20.600 12.000; toFixed keeps
  // the long tails of sine and cosine out of the path.
  const teeth = Array.from({ length: 8 }, (_, tooth) => {
    const angle = (tooth * Math.PI) / 4;
    const point = (r: number) => `${(12 + r * Math.cos(angle)).toFixed(3)} ${(12 + r * Math.sin(angle)).toFixed(3)}`;
    return line(`M${point(7.4)}L${point(8.6)}`, 2.8);
  });
  // The ring covers the radii 5.1 to 7.3 and the teeth start at 7.4. Only their round ends, 1.4
  // deep, reach back to 6.0 and join them to the ring; outwards they reach 10.
  return [line(ring(12, 12, 6.2), 2.2), ...teeth, line(ring(12, 12, 2.3), 1.8)];
}

/** A square code that no reader takes for a real one: the three corners, and a fixed pattern between them. */
function dummyCode(): Part[] {
  const size = 21;
  const step = 24 / size;
  // Each corner square takes 7 cells, but 8 are kept free, which leaves an empty strip between it
  // and the pattern. On the far side that means cells 13 to 20, with the square at 14 to 20.
  const inCorner = (x: number, y: number) => (x < 8 && y < 8) || (x > 12 && y < 8) || (x < 8 && y > 12);
  const parts: Part[] = [];
  // A fixed start gives the same pattern on every run. The products can exceed what a double holds
  // exactly, so the pattern also rests on that rounding, and exact integer arithmetic would draw
  // another one.
  let seed = 7;
  for (let y = 0; y < size; y++) {
    for (let x = 0; x < size; x++) {
      // Steps on for every cell, also those in the corners, so the value of a cell depends on its
      // place alone and a change to `inCorner` leaves the others as they are. The first step turns
      // 7 into 1282168116, a share of about 0.597, which is no dark cell.
      seed = (seed * 1103515245 + 12345) % 2147483648;
      // Cells are one percent larger than the step, so neighbours overlap by about 0.011 instead
      // of merely touching, where a hairline could show.
      if (!inCorner(x, y) && seed / 2147483648 < 0.5)
        parts.push(fill(box(x * step, y * step, step * 1.01, step * 1.01)));
    }
  }
  for (const [x, y] of [
    [0, 0],
    [14, 0],
    [0, 14],
  ]) {
    parts.push(fill(box(x * step, y * step, 7 * step, 7 * step, 1.6)));
    // Set in by one cell on each side, and the centre below by two: squares of 7, 5 and 3 cells
    // give a frame one cell wide, a gap of one cell and a solid middle.
    parts.push(cut(box((x + 1) * step, (y + 1) * step, 5 * step, 5 * step, 0.8)));
    parts.push(fill(box((x + 2) * step, (y + 2) * step, 3 * step, 3 * step, 0.6)));
  }
  return parts;
}

/** The wordmark: the scooter, then the four letters, the last one a wheel. */
const WORDMARK: Part[] = [
  line('M14.6 3.6H18.4L22 16.6', 2.8),
  line('M8 19.4H14.4C17.4 19.4 19.4 17.2 20.2 13.4', 2.8),
  line(ring(4.8, 19.2, 2.5), 2.6),
  line(ring(22.8, 19.2, 2.5), 2.6),
  line('M34 4.4V19.6M46.4 4.4L34.4 13.2M39.6 9.8L46.8 19.6', 3.8),
  line('M54.4 4.4V19.6', 3.8),
  line('M61.8 4.4L69 19.4L76.2 4.4', 3.8),
  line(ring(87.2, 12, 7.7), 3.8),
  fill(ring(87.2, 12, 2.2)),
];

/** Signs that only pictures need. */
export const LOCK: Part[] = [line('M8 10.4V7.4A4 4 0 0 1 16 7.4V10.4', 2.4), fill(LOCK_BODY)];
/**
 * The same path filled and stroked: the line of width 1 rounds the sharp corners and adds half a
 * unit all around.
 */
export const BOLT: Part[] = [
  fill('M13.6 2.6L5.6 13.4H11L10 21.4L18.4 10.2H12.8Z'),
  line('M13.6 2.6L5.6 13.4H11L10 21.4L18.4 10.2H12.8Z', 1),
];
export const SHOP: Part[] = [
  line('M4.8 4.6H19.2L20.8 9.4A2.9 2.9 0 0 1 15 9.8A3 3 0 0 1 9 9.8A2.9 2.9 0 0 1 3.2 9.4Z'),
  line('M5.4 12.8V19.6H18.6V12.8'),
  line('M12 19.6V16', 2.6),
];

/**
 * `parts` count on the grid of 24, but `width` counts on the font's grid of 1024. Without a width
 * a glyph gets 1024; with 991 its drawing is shifted by -16.5 to stay in the middle. The
 * wordmark's 4139 is about 97 units of the small grid, just enough for its last wheel, which ends
 * at 96.8.
 */
export type Glyph = { name: string; parts: Part[]; code?: number; width?: number };

/**
 * A glyph without a code gets 59800 plus its place in this list: accident, at place 16, gets
 * 59816. New ones belong at the end, because an insertion or removal further up would shift the
 * codes of all later glyphs without a fixed one, and also the ids in the glyph document.
 */
export const GLYPHS: Glyph[] = [
  { name: 'filter_sct', code: 59765, parts: SCOOTER_LINES },
  {
    name: 'filter_all',
    code: 59763,
    parts: [
      fill(box(3, 3, 7.6, 7.6, 2.2)),
      fill(box(13.4, 3, 7.6, 7.6, 3.8)),
      fill(box(3, 13.4, 7.6, 7.6, 3.8)),
      fill(box(13.4, 13.4, 7.6, 7.6, 2.2)),
    ],
  },
  { name: 'filter_byc', code: 59764, parts: BIKE_LINES },
  {
    name: 'alert',
    code: 59720,
    width: 991,
    parts: [line(BELL), line('M10 20.2H14'), line('M2.4 8.6A9.4 9.4 0 0 1 5 3.8M21.6 8.6A9.4 9.4 0 0 0 19 3.8', 1.8)],
  },
  {
    name: 'info',
    code: 59747,
    width: 975,
    parts: [line(ring(12, 12, 9)), line('M12 11.4V16.4'), fill(ring(12, 7.8, 1.3))],
  },
  {
    name: 'lock',
    code: 59753,
    parts: [
      line('M8 10.4V7.4A4 4 0 0 1 16 7.4V10.4'),
      fill(LOCK_BODY),
      cut(ring(12, 14.6, 1.5)),
      cut('M12 14.6V17.2', 1.4),
    ],
  },
  {
    name: 'riding_fare_dist',
    code: 59754,
    width: 991,
    parts: [
      line('M6 20.4H15.4A3.4 3.4 0 0 0 15.4 13.6H9A3.2 3.2 0 0 1 9 7.2H11'),
      line(ring(17.6, 5.6, 2.2)),
      fill(ring(4.8, 20.4, 1.8)),
    ],
  },
  {
    name: 'riding_fare_time',
    code: 59756,
    width: 991,
    parts: [line(ring(12, 13.4, 7.8)), line('M12 9.4V13.4L14.6 15.2'), line('M9.8 2.6H14.2')],
  },
  { name: 'riding_plan_light', code: 59759, width: 991, parts: [line(SHIELD), line('M9 12H15')] },
  {
    name: 'riding_plan_premium',
    code: 59760,
    width: 991,
    parts: [
      fill(SHIELD),
      line(SHIELD),
      cut('M12 7L13.5 10.3L17.1 10.7L14.4 13.1L15.2 16.7L12 14.8L8.8 16.7L9.6 13.1L6.9 10.7L10.5 10.3Z'),
    ],
  },
  { name: 'riding_plan_standard', code: 59761, width: 991, parts: [line(SHIELD), line('M8.6 12L11.2 14.6L15.6 9.6')] },
  {
    name: 'unlock',
    code: 59762,
    width: 983,
    parts: [
      line('M8 10.4V6.4A4 4 0 0 1 15.6 4.8'),
      fill(LOCK_BODY),
      cut(ring(12, 14.6, 1.5)),
      cut('M12 14.6V17.2', 1.4),
    ],
  },
  { name: 'logo_kivo', code: 59755, width: 4139, parts: WORDMARK },
  { name: 'menu', code: 59752, parts: [line('M4 6.4H20M4 12H20M4 17.6H14', 2.2)] },
  {
    name: 'ServiceInfo',
    code: 59757,
    parts: [
      line('M9 5L3.6 7.4V19.4L9 17L15 19.4L20.4 17V12.8'),
      line('M9 5V17M15 13.4V19.4'),
      line('M9 5L11 5.8'),
      line('M16.8 9.8C14.6 7.6 13.6 6.2 13.6 4.8A3.2 3.2 0 0 1 20 4.8C20 6.2 19 7.6 16.8 9.8Z', 1.8),
    ],
  },
  { name: 'call', code: 59758, parts: [line(PHONE)] },
  { name: 'accident', parts: [line(TRIANGLE), line('M12 9.4V13.2'), fill(ring(12, 16.4, 1.3))] },
  { name: 'arrow_close', parts: [line('M5 15.4L12 8.6L19 15.4', 2.2)] },
  { name: 'arrow_spread', parts: [line('M5 8.6L12 15.4L19 8.6', 2.2)] },
  { name: 'arrow_next', parts: [line('M8.6 5L15.4 12L8.6 19', 2.2)] },
  { name: 'arrow_previous', parts: [line('M15.4 5L8.6 12L15.4 19', 2.2)] },
  { name: 'bell', parts: [line(BELL), line('M10 20.4H14')] },
  {
    name: 'chatting',
    parts: [line(BUBBLE), fill(ring(8.2, 11.4, 1.2)), fill(ring(12, 11.4, 1.2)), fill(ring(15.8, 11.4, 1.2))],
  },
  { name: 'insurance', parts: [line(SHIELD), line('M12 8.4V15.6M8.4 12H15.6')] },
  {
    name: 'invite',
    parts: [
      line(ring(9.4, 8, 3.8)),
      line('M2.8 20C2.8 16.4 5.6 14.4 9.4 14.4S16 16.4 16 20'),
      line('M18.6 7.6V13.6M15.6 10.6H21.6'),
    ],
  },
  { name: 'check', parts: [line('M4.6 12.4L9.8 17.6L19.4 7', 2.4)] },
  { name: 'checkcircle_bg', parts: [fill(ring(12, 12, 10)), cut('M7.4 12.4L10.8 15.6L16.8 9', 2.2)] },
  { name: 'close', parts: [line('M5.4 5.4L18.6 18.6M18.6 5.4L5.4 18.6', 2.2)] },
  { name: 'close_circle', parts: [fill(ring(12, 12, 10)), cut('M8.4 8.4L15.6 15.6M15.6 8.4L8.4 15.6', 2.2)] },
  { name: 'dot_50', parts: [fill(ring(12, 12, 3))] },
  {
    name: 'download',
    parts: [
      line('M12 3.8V14.6M7.2 10.2L12 15L16.8 10.2'),
      line('M4.4 16.6V18.2A2 2 0 0 0 6.4 20.2H17.6A2 2 0 0 0 19.6 18.2V16.6'),
    ],
  },
  { name: 'exclamation', parts: [fill(ring(12, 12, 10)), cut('M12 7V12.6', 2.2), cut(ring(12, 16.4, 1.4))] },
  {
    name: 'kivoter',
    parts: [
      line('M12.4 3.6H16.2L18.8 15', 2.6),
      line('M7.6 18.2H12.2C14.8 18.2 16.6 16.4 17.2 13', 3),
      fill(ring(4.4, 18.6, 3)),
      fill(ring(19.6, 18.6, 3)),
      cut(ring(4.4, 18.6, 1.1)),
      cut(ring(19.6, 18.6, 1.1)),
    ],
  },
  {
    name: 'kivoter_cs_call',
    parts: [
      line('M4.4 13.4V11.6A7.6 7.6 0 0 1 19.6 11.6V13.4'),
      fill(box(2.6, 12.2, 4.6, 6.4, 2)),
      fill(box(16.8, 12.2, 4.6, 6.4, 2)),
      line('M19.4 17.6C19.4 19.8 17.8 20.8 14.4 20.8', 1.8),
      fill(ring(13.4, 20.8, 1.5)),
    ],
  },
  {
    name: 'kivoter_ring',
    parts: [
      line('M3.4 9.4V14.6H6.6L11.6 18.8V5.2L6.6 9.4Z'),
      line('M15 9A4.4 4.4 0 0 1 15 15M17.8 6A8.4 8.4 0 0 1 17.8 18'),
    ],
  },
  { name: 'like', parts: [fill(HEART), line(HEART)] },
  { name: 'unlike', parts: [line(HEART)] },
  { name: 'option_vert', parts: [fill(ring(12, 5, 1.9)), fill(ring(12, 12, 1.9)), fill(ring(12, 19, 1.9))] },
  { name: 'plus', parts: [line('M12 4.6V19.4M4.6 12H19.4', 2.2)] },
  {
    name: 'parking',
    parts: [line(box(3.4, 3.4, 17.2, 17.2, 4.6)), line('M9.6 17V7.4H12.8A3.1 3.1 0 0 1 12.8 13.6H9.6', 2.2)],
  },
  {
    name: 'qr_scan',
    parts: [
      line(
        'M3.6 8V5.6A2 2 0 0 1 5.6 3.6H8M16 3.6H18.4A2 2 0 0 1 20.4 5.6V8M20.4 16V18.4A2 2 0 0 1 18.4 20.4H16M8 20.4H5.6A2 2 0 0 1 3.6 18.4V16',
      ),
      line('M7 12H17'),
    ],
  },
  { name: 'qrcode_torvan', parts: dummyCode() },
  {
    name: 'scan_target_m',
    parts: [
      line(
        'M0.3 5.4V2.7A2.4 2.4 0 0 1 2.7 0.3H5.4M18.6 0.3H21.3A2.4 2.4 0 0 1 23.7 2.7V5.4M23.7 18.6V21.3A2.4 2.4 0 0 1 21.3 23.7H18.6M5.4 23.7H2.7A2.4 2.4 0 0 1 0.3 21.3V18.6',
        0.6,
      ),
    ],
  },
  { name: 'Setting', parts: gear() },
  { name: 'thumbs', parts: [line(THUMB), line('M3.6 10.8V20.4')] },
  { name: 'thumbs_big', parts: [fill(THUMB), line(THUMB), cut('M6 9.4V21.6', 1.4), line('M3.4 10.8V20.4', 2.4)] },
  { name: 'time', parts: [line(ring(12, 12, 8.8)), line('M12 7V12L15.4 14')] },
  { name: 'home', parts: [line('M3.8 11L12 4L20.2 11'), line('M6 9.6V20H18V9.6'), line('M12 20V15')] },
  {
    name: 'shortcut',
    parts: [
      line('M10.4 5H6.4A2 2 0 0 0 4.4 7V17.6A2 2 0 0 0 6.4 19.6H17A2 2 0 0 0 19 17.6V13.6'),
      line('M14.4 4.4H19.6V9.6M19.4 4.6L11.4 12.6'),
    ],
  },
  {
    name: 'instagram',
    parts: [line(box(3, 6.6, 18, 13.4, 3)), line('M8.4 6.4L9.6 4H14.4L15.6 6.4'), line(ring(12, 13, 3.3))],
  },
  {
    name: 'youtube',
    parts: [line(ring(12, 12, 9.2)), fill('M10 8.4L16 12L10 15.6Z'), line('M10 8.4L16 12L10 15.6Z', 0.9)],
  },
  { name: 'facebook', parts: [line('M10.6 20.4V8A4 4 0 0 1 14.6 4H16.4M7 11.2H15')] },
  {
    name: 'blog',
    parts: [line('M14.4 4.8L19.2 9.6L8.6 20.2H3.8V15.4Z'), line('M12 7.2L16.8 12'), line('M14 20.2H20.2')],
  },
];
