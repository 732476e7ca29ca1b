/** What the dark screen of a running ride shows beside its buttons. */
import { GREEN, GREY, NAVY, SUB_YELLOW, WHITE } from '../palette';
import { circle, line, path, place, rect, svg } from '../svg';
import { glyph } from './signs';

/**
 * The two sound arcs mirror each other across x = 15: each pair of x values adds up to 30 (2.2 and
 * 27.8, 5.4 and 24.6), and the sweep flag flips from 1 to 0. Change both sides together, or one
 * arc bends the wrong way.
 */
export const ringBell = () =>
  svg(
    30,
    30,
    path('M15 4A8 8 0 0 1 23 12V17.4L25.4 21.6H4.6L7 17.4V12A8 8 0 0 1 15 4Z', SUB_YELLOW[100], {
      stroke: SUB_YELLOW[100],
      strokeWidth: 1.6,
      strokeLinejoin: 'round',
    }) +
      path('M11 24.4H19A4 3.4 0 0 1 11 24.4Z', SUB_YELLOW[200]) +
      line('M2.2 11A12 12 0 0 1 5.4 4.8M27.8 11A12 12 0 0 0 24.6 4.8', WHITE, 1.8),
  );

/**
 * Drawn upright around x = 8 with the lens at the top; the tilt is added when it is placed.
 */
const torch = [
  path('M3 9H13V17.6L10.6 22V32H5.4V22L3 17.6Z', GREY[300]),
  rect(1.6, 4.6, 12.8, 6, 2, GREY[600]),
  circle(8, 24, 1.5, GREEN[200]),
].join('');
/**
 * The beam is joined to the torch before both are placed, so they share one scale and one turn. It
 * starts as wide as the lens, 11.2 at y = 3, and spreads to 24 at y = -9, evenly around the same x
 * = 8.
 */
export const flashlight = () =>
  svg(30, 30, place(torch + path('M2.4 3H13.6L20 -9H-4Z', SUB_YELLOW[100], { fillOpacity: 0.8 }), 19, 5.6, 0.74, 45));

/** The throttle, a lever under the thumb. The button hides the left 16 and the lowest 14 points; from 60 on is its text. */
export const accelerator = () =>
  svg(
    88,
    84,
    place(
      [
        line('M4 25H32', GREY[800], 8),
        line('M49 25H64', GREY[900], 17),
        line('M49 20.6H63', GREY[800], 2.4),
        rect(28, 12, 14, 26, 5, GREY[600]),
        path('M29 34H41L39 56A5.4 5.4 0 0 1 28.2 55Z', GREEN[200]),
        line('M57 42C57 51 53 57 46.6 58.4M51 52.4L45.6 58.6L52.6 62.6', GREEN[100], 3.2),
      ].join(''),
      -7,
      0,
    ),
  );

/** The front light with its beam. The button shows the right half down to 70 points. */
export const lightOn = () =>
  svg(
    120,
    120,
    [
      `<linearGradient id="beam" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="${SUB_YELLOW[100]}" stop-opacity="0.7"/><stop offset="1" stop-color="${SUB_YELLOW[100]}" stop-opacity="0"/></linearGradient>`,
      path('M84 23L120 6V62L84 45Z', 'url(#beam)'),
      line('M68 118L59.4 8', GREEN[200], 10),
      path('M62 20H79A8 8 0 0 1 87 28V40A8 8 0 0 1 79 48H65Z', GREY[600]),
      path('M79 20A8 8 0 0 1 87 28V40A8 8 0 0 1 79 48C74.6 40 74.6 28 79 20Z', SUB_YELLOW[100]),
    ].join(''),
  );

/** The fare by distance, plain and chosen. */
export const distanceFare = (chosen: boolean) =>
  svg(
    32,
    32,
    circle(16, 16, 15, chosen ? GREEN[200] : GREY[400]) +
      place(glyph('riding_fare_dist', 21, chosen ? WHITE : GREY[900]), 16, 16),
  );

/**
 * Rows are 42 high and start every 51, at 18, 69 and 120; the last ends at 162, which leaves 18
 * below as above. Index 0 is the chosen row, with a green bar and a filled tick, while the others
 * get a grey bar and an empty ring. A name that is not among the glyphs makes `glyph` throw.
 */
export const rideOptionsGuide = () =>
  svg(
    280,
    180,
    rect(0, 0, 280, 180, 14, NAVY[200]) +
      [
        ['riding_plan_standard', GREEN[200]],
        ['riding_fare_time', NAVY[700]],
        ['riding_fare_dist', NAVY[700]],
      ]
        .map(([name, colour], index) =>
          place(
            rect(0, 0, 216, 42, 10, WHITE) +
              place(glyph(name, 25, colour), 26, 21) +
              line('M50 16H120M50 27H94', index ? NAVY[400] : GREEN[100], 4.4) +
              (index
                ? circle(190, 21, 8, 'none', { stroke: GREY[600], strokeWidth: 2 })
                : circle(190, 21, 9, GREEN[200]) + line('M186 21.4L189 24.4L194.4 18', WHITE, 2.2)),
            32,
            18 + index * 51,
          ),
        )
        .join(''),
  );
