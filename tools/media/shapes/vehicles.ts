/** The one scooter and the one e-bike that every picture, marker and animation shows, seen from the side. */
import { GREEN, mix, NAVY, SUB_ORANGE, SUB_YELLOW, WHITE } from '../palette';
import { circle, line, path, rect } from '../svg';

export type Paint = { body: string; dark: string; tyre: string; rim: string };
const BRAND: Paint = { body: GREEN[200], dark: GREEN[300], tyre: NAVY[1000], rim: NAVY[300] };
/** For green grounds. */
export const WHITE_BODY: Paint = { body: WHITE, dark: NAVY[300], tyre: NAVY[1000], rim: NAVY[300] };

const wheel = (x: number, y: number, r: number, { tyre, rim }: Paint) =>
  circle(x, y, r, tyre) + circle(x, y, r * 0.56, rim) + circle(x, y, r * 0.2, tyre);

/** The scooter in a box of 100 by 100, standing on its lower edge and facing right. */
export function scooter(paint: Paint = BRAND): string {
  const { body, dark, tyre } = paint;
  return [
    wheel(15, 88, 11, paint),
    wheel(85, 88, 11, paint),
    // Rear mudguard with its light.
    line('M3.5 83.5A12.8 12.8 0 0 1 21 76.6', dark, 4),
    circle(4, 83, 2.2, mix(SUB_ORANGE[200], '#FF3A36', 0.7)),
    line('M85 87L80.6 70', tyre, 5.5),
    // Deck: rises to the steering tube in front.
    line('M23 83H59C68 83 73 77 76 69', dark, 10),
    line('M17 78H58C68 78 73.4 71 76.4 61', body, 9),
    rect(18, 73.4, 39, 3, 1.5, tyre),
    line('M80.8 71L68.6 17', body, 7),
    line('M78.4 68L67.4 19', mix(body, WHITE, 0.35), 1.8),
    // Handlebar, display and front light.
    line('M54.5 14.5L68 17', tyre, 6),
    line('M66.5 16.8L70.8 15', tyre, 6),
    path('M69.4 23.4L76.6 22A2.4 2.4 0 0 1 79.4 23.8L79.8 25.8A2.4 2.4 0 0 1 78 28.6L71.4 30Z', tyre),
    circle(77.6, 25.4, 2.1, SUB_YELLOW[100]),
  ].join('');
}

/** The e-bike in a box of 130 by 100, standing on its lower edge and facing right. */
export function bike(paint: Paint = BRAND): string {
  const { body, dark, tyre, rim } = paint;
  const spokes = (x: number) => circle(x, 76, 17, 'none', { stroke: rim, strokeWidth: 2.4 }) + circle(x, 76, 4, dark);
  return [
    circle(25, 76, 20.8, 'none', { stroke: tyre, strokeWidth: 5.4 }),
    circle(105, 76, 20.8, 'none', { stroke: tyre, strokeWidth: 5.4 }),
    spokes(25),
    spokes(105),
    // Mudguards.
    line('M1.8 70A24 24 0 0 1 41 58', dark, 3),
    line('M91 55.4A25 25 0 0 1 127 64', dark, 3),
    // Fork, then the low frame.
    line('M105 76L94.5 32', tyre, 5),
    line('M25 76L61 78', dark, 4.6),
    line('M25 76L48 50', dark, 4),
    line('M61 78L45 33', body, 6.4),
    line('M61 78C70 77 79 66 95.5 41', body, 8.6),
    line('M51.8 53C66 57 80 51 94 35', body, 5),
    // Battery behind the seat tube.
    line('M44.6 47L51.5 67', tyre, 7.4),
    circle(44.9, 48, 1.5, SUB_YELLOW[100]),
    // Crank and pedal.
    circle(61, 78, 6.4, tyre),
    circle(61, 78, 2.4, rim),
    line('M61 78L67 88M63.4 89H71', tyre, 3),
    // Saddle.
    line('M45.4 34L43 27', tyre, 4),
    path(
      'M31 23.5C31 21 33.4 20.4 36 20.6C43 21.2 48 20.4 53 20.8C56.6 21 57 24.6 53.8 25.6C47 27.6 41 29.6 36 29C32.6 28.6 31 26.4 31 23.5Z',
      tyre,
    ),
    // Handlebar and basket.
    line('M94.8 33L91.6 19', tyre, 4.4),
    line('M79 16.6C84 15 88 16 91.6 18.6', tyre, 5),
    path('M98 24H122L118.6 41.4A3 3 0 0 1 115.7 44H104.4A3 3 0 0 1 101.4 41.4Z', dark),
    line('M97 24H123', body, 3.6),
    line('M104.8 29L106.4 39M110.4 29V39M116 29L114.4 39', mix(dark, WHITE, 0.45), 1.8),
  ].join('');
}
