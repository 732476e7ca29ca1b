/** The two large buttons of the home screen, and the pictures that fill a whole screen. */
import { GLYPHS } from '../glyphs';
import { GREEN, mix, NAVY, SUB_BLUE, tint, WHITE } from '../palette';
import { scooter, WHITE_BODY } from '../shapes/vehicles';
import { codePlate, foldedMap, mapPin } from '../shapes/things';
import { skyline, tree } from '../shapes/street';
import { circle, group, line, num, path, place, rect, svg } from '../svg';

/** The wordmark, 97 by 24. */
export function wordmark(colour: string): string {
  const parts = GLYPHS.find(({ name }) => name === 'logo_kivo')?.parts ?? [];
  return parts.map(({ d, stroke }) => (stroke ? line(d, colour, stroke) : path(d, colour))).join('');
}

type StreetColours = { ground: string; road: string; park: string; water: string };

/** Streets from above; everything beyond the size is cut off by the picture's edge. */
function streets(width: number, height: number, colours: StreetColours, cell = 62): string {
  const { ground, road, park, water } = colours;
  const parts = [rect(0, 0, width, height, 0, ground)];
  // The turned grid reaches further to the left the lower it goes.
  const first = -2 - Math.ceil((height * 0.26) / cell);
  const columns = Math.ceil(width / cell) + 3;
  const rows = Math.ceil(height / cell) + 3;
  const blocks: string[] = [];
  for (let row = -1; row < rows; row++) {
    for (let column = first; column < columns; column++) {
      const kind = (row * 5 + column * 3 + 90) % 9;
      if (kind === 0 || kind === 4) blocks.push(rect(column * cell + 4, row * cell + 4, cell - 8, cell - 8, 6, park));
    }
  }
  const lines: string[] = [];
  for (let row = -1; row < rows; row++) lines.push(`M${first * cell} ${row * cell}H${columns * cell}`);
  for (let column = first; column < columns; column++) lines.push(`M${column * cell} ${-cell}V${rows * cell}`);
  const river = `M${width * 0.72} ${-cell}C${width * 0.6} ${height * 0.25} ${width * 0.95} ${height * 0.4} ${width * 0.86} ${height * 0.62}S${width * 1.1} ${height * 0.9} ${width * 1.06} ${height * 1.3}`;
  parts.push(
    group(blocks.join('') + line(river, water, cell * 0.42) + line(lines.join(''), road, cell / 9), {
      transform: 'rotate(-14)',
    }),
  );
  return parts.join('');
}

/** Behind "look at the map": streets above, white under the words. */
export function mapButton(): string {
  const [w, h] = [158, 186];
  const colours = { ground: NAVY[300], road: WHITE, park: tint(GREEN[100], 0.6), water: tint(SUB_BLUE[100], 0.6) };
  const veil = `<linearGradient id="veil" x1="0" y1="0" x2="0" y2="1"><stop offset="0.42" stop-color="${WHITE}" stop-opacity="0"/><stop offset="0.62" stop-color="${WHITE}" stop-opacity="0.96"/></linearGradient>`;
  return svg(w, h, veil + streets(w, h, colours, 38) + rect(0, 0, w, h, 0, 'url(#veil)'));
}

/** Behind "scan": the scooter's handlebar from the front. The scan window lies over the code on its stem. */
export function scanButton(): string {
  const [w, h] = [190, 223];
  return svg(
    w,
    h,
    [
      rect(0, 0, w, h, 0, NAVY[400]),
      place(skyline(220, 150, NAVY[500]), -10, 190),
      rect(0, 186, w, 40, 0, NAVY[600]),
      line('M30 34C60 30 80 34 95 36C110 34 130 30 160 34', NAVY[1000], 11),
      line('M20 33.6H46M144 33.6H170', NAVY[700], 15),
      line('M52 42L64 52M138 42L126 52', NAVY[900], 4),
      rect(72, 46, 46, 190, 12, GREEN[300]),
      rect(72, 46, 15, 190, 12, GREEN[200]),
      rect(68, 22, 54, 26, 9, NAVY[1000]),
      rect(74, 27, 42, 15, 4, NAVY[800]),
      circle(82, 34.5, 3, GREEN[100]),
      line('M90 34.5H108', NAVY[500], 3),
      place(codePlate(), 75, 53, 1),
    ].join(''),
  );
}

/**
 * A calm pattern over the camera of the scanner, drawn out over several screen widths. Nothing of it lies where the
 * rider aims: the scan window is 80 wide, and stands up to 30 above the middle.
 */
export function scannerBackground(): string {
  const water = mix(NAVY[800], SUB_BLUE[200], 0.25);
  const pattern = streets(400, 400, { ground: NAVY[900], road: NAVY[700], park: NAVY[800], water });
  // In steps that nobody sees under the dim layer: a smooth edge would make the file five times as large.
  const steps = [0.2, 0.4, 0.6, 0.8, 1].map((opacity, index) => {
    const [from, to] = [index, index + 1].map((step) => num(0.42 + step * 0.07));
    const stop = (offset: string) => `<stop offset="${offset}" stop-color="${WHITE}" stop-opacity="${opacity}"/>`;
    return stop(from) + stop(to);
  });
  const inside = `<stop offset="0.42" stop-color="${WHITE}" stop-opacity="0"/>`;
  const edge = `<radialGradient id="edge">${inside}${steps.join('')}</radialGradient>`;
  const around = `<mask id="around">${rect(0, 0, 400, 400, 0, 'url(#edge)')}</mask>`;
  return svg(400, 400, edge + around + group(pattern, { mask: 'url(#around)' }));
}

/** Under white words and a dark magnifying glass: both must stand out. */
export function loadingBackground(): string {
  const [w, h] = [390, 844];
  const ground = mix(GREEN[300], NAVY[1000], 0.3);
  const [road, park, water] = [WHITE, GREEN[100], SUB_BLUE[100]].map((colour) => mix(ground, colour, 0.12));
  return svg(w, h, streets(w, h, { ground, road, park, water }));
}

/** Shown on the brand green while the app starts; clear where the ground shows through. */
export function splash(): string {
  const [w, h] = [390, 844];
  const light = mix(GREEN[200], WHITE, 0.2);
  // Nothing touches the edges: on a wider or taller screen the green goes on around the picture.
  return svg(
    w,
    h,
    [
      rect(0, 0, w, h, 0, GREEN[200]),
      place(wordmark(WHITE), 98, 300, 2),
      place(skyline(268, 130, light), 62, 640),
      place(tree(0.9), 62, 640) + place(tree(0.7), 336, 640),
      line('M24 640H366', WHITE, 4),
      line('M60 654H120M150 654H290M312 654H332', light, 4),
      place(scooter(WHITE_BODY), 125, 498, 1.4),
    ].join(''),
  );
}

/** The same two buttons as small pictures. */
export const mapIcon = () =>
  svg(64, 64, place(foldedMap(), 4, 18, 0.64) + place(mapPin(GREEN[200], 'scooter'), 36, 42, 0.9));

export const scanIcon = () =>
  svg(
    64,
    64,
    place(codePlate(), 12, 12) +
      line(
        'M4 16V9A5 5 0 0 1 9 4H16M48 4H55A5 5 0 0 1 60 9V16M60 48V55A5 5 0 0 1 55 60H48M16 60H9A5 5 0 0 1 4 55V48',
        GREEN[200],
        4,
      ),
  );
