/** What stands on the map. A marker is read at 38 by 46 points on a busy map: one body, one sign, one ring. */
import { BIKE_LINES, BOLT, LOCK, SCOOTER_LINES, SHOP } from './glyphs';
import type { Part } from './outline';
import { GREEN, GREY, mix, NAVY, SUB_BLUE, SUB_ORANGE, SUB_RED, SUB_YELLOW, WHITE } from './palette';
import { circle, group, line, num, path, place, rect, svg } from './svg';

type Vehicle = 'sct' | 'byc';
type Price = 'normal' | 'discount';
type State = 'def' | 'sel' | 'dis';

/** A pin whose round head has its centre at 0, 0; the rounded tip ends `tip` below. */
export function pinPath(r: number, tip: number): string {
  const end = r * 0.13;
  const down = tip - end;
  // Both sides touch the head and the small round tip.
  const slope = Math.asin((r - end) / down);
  const [x, y] = [Math.cos(slope), Math.sin(slope)];
  const point = (side: number, radius: number, shift: number) => `${num(side * radius * x)} ${num(radius * y + shift)}`;
  return `M${point(-1, r, 0)}A${num(r)} ${num(r)} 0 1 1 ${point(1, r, 0)}L${point(1, end, down)}A${num(end)} ${num(end)} 0 0 1 ${point(-1, end, down)}Z`;
}

/** A pictogram of the glyph set in bolder lines, its centre at 0, 0. */
export function sign(parts: Part[], size: number, colour: string, bolder = 1): string {
  const lines = parts.map(({ d, stroke }) => (stroke ? line(d, colour, stroke * bolder) : path(d, colour)));
  return place(group(lines.join(''), { transform: 'translate(-12 -12)' }), 0, 0, size / 24);
}

/** Four parts of a ring, filled clockwise from the top as the battery is. */
function batteryRing(r: number, level: number, full: string, empty: string, width: number): string {
  const gap = 0.16;
  return [0, 1, 2, 3]
    .map((quarter) => {
      const [from, to] = [quarter + gap, quarter + 1 - gap].map((turn) => (turn * Math.PI) / 2);
      const point = (angle: number) => `${(r * Math.sin(angle)).toFixed(2)} ${(-r * Math.cos(angle)).toFixed(2)}`;
      return line(`M${point(from)}A${r} ${r} 0 0 1 ${point(to)}`, quarter < level ? full : empty, width);
    })
    .join('');
}

const LOOKS: Record<Price, Record<State, { body: string; sign: string; full: string; empty: string }>> = {
  normal: {
    def: { body: GREEN[300], sign: WHITE, full: WHITE, empty: mix(GREEN[300], NAVY[1000], 0.35) },
    sel: { body: NAVY[1000], sign: WHITE, full: GREEN[100], empty: NAVY[700] },
    dis: { body: GREY[600], sign: GREY[100], full: GREY[200], empty: GREY[700] },
  },
  discount: {
    def: { body: SUB_YELLOW[100], sign: NAVY[1000], full: NAVY[1000], empty: mix(SUB_YELLOW[100], WHITE, 0.6) },
    sel: { body: NAVY[1000], sign: SUB_YELLOW[100], full: SUB_YELLOW[100], empty: NAVY[700] },
    dis: { body: GREY[500], sign: GREY[800], full: GREY[800], empty: GREY[100] },
  },
};

const MARKER_SIZE = { normal: { width: 38, height: 46 }, discount: { width: 40, height: 47 } };

/** The pin of a vehicle: the centre of its head at 0, 0. */
function vehiclePin(vehicle: Vehicle, price: Price, level: number, state: State, tip: number): string {
  const look = LOOKS[price][state];
  return [
    path(pinPath(17.8, tip), WHITE),
    path(pinPath(16.4, tip - 2.2), look.body),
    batteryRing(14.4, level, look.full, look.empty, 2.3),
    vehicle === 'sct'
      ? place(sign(SCOOTER_LINES, 20, look.sign, 1.3), -0.2, -0.4)
      : place(sign(BIKE_LINES, 21, look.sign, 1.15), 0, -0.4),
    // Beside the tip, where it hides nothing of the ring.
    price === 'discount' ? place(discountBadge(state === 'dis' ? GREY[800] : SUB_RED), 13.5, 19.4) : '',
  ].join('');
}

function vehicleMarker(vehicle: Vehicle, price: Price, level: number, state: State): string {
  const { width, height } = MARKER_SIZE[price];
  const centre = price === 'normal' ? 18.6 : 19;
  return svg(width, height, place(vehiclePin(vehicle, price, level, state, 45 - centre), width / 2, centre));
}

const WINTER_HAT =
  path('M-13 -13C-11 -26 0 -31 13 -27L10 -13Z', SUB_RED) +
  circle(14, -25, 3.6, WHITE) +
  line('M-13 -12.6C-5 -17 5 -17 12 -13', WHITE, 5.4);
const FESTIVE_STAR = path(
  'M11 -21L12.9 -17L17.3 -16.5L14 -13.5L14.9 -9.1L11 -11.3L7.1 -9.1L8 -13.5L4.7 -16.5L9.1 -17Z',
  SUB_ORANGE[200],
  {
    stroke: WHITE,
    strokeWidth: 1.4,
  },
);

type Served = { path: string; width: number; height: number; draw: () => string };
type Spot = { width: number; height: number; x: number; tip: number };

/** The markers of a season: the usual pin, whose tip stands at `x` and `tip`, with something on its head. */
const seasonal = (name: string, { width, height, x, tip }: Spot, hat: string, price: Price): Served[] =>
  (['def', 'sel'] as const).map((state) => ({
    path: `default/${name}_${state}`,
    width,
    height,
    draw: () => svg(width, height, place(vehiclePin('sct', price, 4, state, 26.4) + hat, x, tip - 26.4)),
  }));

const large = (name: string, draw: (state: State) => string): Served[] =>
  (['def', 'sel'] as const).map((state) => ({
    path: `atlas/${name}_${state}`,
    width: 60,
    height: 72,
    draw: () => svg(60, 72, place(draw(state), 30, 28.6, 1.6)),
  }));

/** The markers that the built-in themes name. */
export const THEME_MARKERS: Served[] = [
  ...seasonal('christmas', { width: 40, height: 59, x: 19, tip: 58.4 }, WINTER_HAT, 'normal'),
  ...seasonal('christmas_discount', { width: 43, height: 59, x: 19, tip: 58.4 }, WINTER_HAT, 'discount'),
  ...seasonal('zuzoredi_ravev', { width: 42, height: 49, x: 23, tip: 47 }, FESTIVE_STAR, 'normal'),
  ...seasonal('zuzoredi_ravev_discount', { width: 39, height: 47, x: 18, tip: 45 }, FESTIVE_STAR, 'discount'),
  ...large('def_marker', (state) => vehiclePin('sct', 'normal', 4, state, 26.4)),
  ...large('discount_marker', (state) => vehiclePin('sct', 'discount', 4, state, 26.4)),
  ...large('def_zone', (state) =>
    pin(17.8, 26.4, state === 'sel' ? NAVY[1000] : SUB_BLUE[200], letterP(16, WHITE, 2.6)),
  ),
  ...large('def_kivoplace', (state) =>
    pin(17.8, 26.4, state === 'sel' ? NAVY[1000] : SUB_ORANGE[200], sign(SHOP, 21, WHITE)),
  ),
  ...large('def_kivoplace_zone', (state) =>
    pin(17.8, 26.4, state === 'sel' ? NAVY[1000] : SUB_BLUE[100], sign(SHOP, 21, WHITE)),
  ),
];

/** Every vehicle marker. The app holds them all, and the picture host serves the same ones. */
export const VEHICLE_MARKERS = (['sct', 'byc'] as const).flatMap((vehicle) =>
  (['normal', 'discount'] as const).flatMap((price) =>
    [1, 2, 3, 4].flatMap((level) =>
      (['def', 'sel', 'dis'] as const).map((state) => ({
        vehicle,
        price,
        level,
        state,
        ...MARKER_SIZE[price],
        draw: () => vehicleMarker(vehicle, price, level, state),
      })),
    ),
  ),
);

/** A percent sign that stays readable at five points. */
export function percent(colour: string): string {
  return line('M2 -2.2L-2 2.2', colour, 1.1) + circle(-1.8, -1.7, 1.15, colour) + circle(1.8, 1.7, 1.15, colour);
}

const discountBadge = (colour: string) => circle(0, 0, 6.2, WHITE) + circle(0, 0, 5.2, colour) + percent(WHITE);

/** A pin without a ring: places, and vehicles that wait for their rider. */
function pin(r: number, tip: number, colour: string, inside: string): string {
  return path(pinPath(r, tip), WHITE) + path(pinPath(r - 1.4, tip - 2), colour) + inside;
}

/** The letter P as lines, its centre at 0, 0. */
export const letterP = (size: number, colour: string, width: number) =>
  place(line('M-3.2 6V-6H0.8A3.7 3.7 0 0 1 0.8 1.4H-3.2', colour, width), 0.2, 0, size / 12);

export const selectedPin = () =>
  svg(38, 46, place(pin(17.8, 26.4, NAVY[1000], circle(0, 0, 6.4, GREEN[100]) + circle(0, 0, 2.4, WHITE)), 19, 18.6));

/** A locked vehicle: the rider's own in green, another rider's in grey. */
export function pausedMarker(own: boolean): string {
  const inside = own
    ? circle(0, 0, 12.2, WHITE) + sign(LOCK, 17, GREEN[300])
    : circle(0, 0, 12.2, WHITE) + sign(LOCK, 17, GREY[900]);
  return svg(39, 46, place(pin(17.8, 26.4, own ? GREEN[200] : GREY[800], inside), 19, 18.6));
}

const parkingPin = () => pin(13.8, 23, SUB_BLUE[200], letterP(13, WHITE, 2.6));

export const parkingZone = () => svg(28, 37, place(parkingPin(), 14, 14));

export const parkingDiscountZone = () =>
  svg(36, 45, place(parkingPin(), 14, 22) + place(discountBadge(SUB_RED), 27.4, 10.6, 1.35));

export function chargeStation(available: boolean): string {
  const colour = available ? SUB_BLUE[100] : GREY[700];
  return svg(28, 35, place(pin(13.8, 21, colour, sign(BOLT, 17, WHITE)), 14, 14));
}

const shopTile = () => circle(0, 0, 15.4, WHITE) + circle(0, 0, 13.9, SUB_ORANGE[200]) + sign(SHOP, 18, WHITE);

export const partnerPlace = () => svg(31, 31, place(shopTile(), 15.5, 15.5));

export const partnerParking = () =>
  svg(
    38,
    31,
    place(shopTile(), 15.5, 15.5) +
      place(
        rect(-7, -7, 14, 14, 4.4, WHITE) + rect(-5.8, -5.8, 11.6, 11.6, 3.4, SUB_BLUE[200]) + letterP(7.4, WHITE, 2.8),
        31,
        23.6,
      ),
  );

export const clusterMarker = () => svg(40, 40, circle(20, 20, 19.4, WHITE) + circle(20, 20, 17.8, GREEN[300]));

export const priceHolder = () =>
  svg(64, 40, path('M16 1H48A15 15 0 0 1 48 31H37.5L32 39L26.5 31H16A15 15 0 0 1 16 1Z', NAVY[1000]));
