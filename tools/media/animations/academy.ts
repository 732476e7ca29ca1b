/** The student offer: a student with her mail above the form, and the coupon she gets. */
import { percent } from '../markers';
import { GREEN, NAVY, SUB_BLUE, SUB_ORANGE, SUB_RED, SUB_YELLOW, tint, WHITE } from '../palette';
import { figure, HOLDING_PHONE } from '../shapes/people';
import { tree } from '../shapes/street';
import { ticket } from '../shapes/things';
import { scooter } from '../shapes/vehicles';
import { circle, ellipse, line, path, place, rect } from '../svg';
import { documentOf, drawn, FALL, moving, RISE, SMOOTH, type Key } from './lottie';

/**
 * Cap, envelope and tick are drawn around 0,0, since a layer turns and grows about that point
 * unless it names another anchor.
 */
const cap =
  path('M0 -9L20 -1L0 7L-20 -1Z', NAVY[1000]) +
  path('M-10 3V10C-5 14 5 14 10 10V3L0 7Z', NAVY[800]) +
  line('M17 0V10', SUB_YELLOW[100], 2.2);
/**
 * The frame is drawn last and without a fill, so it lies over the ends of the flap's lines.
 */
const envelope =
  rect(-24, -16, 48, 32, 5, WHITE) +
  line('M-22 -13L0 4L22 -13', SUB_BLUE[200], 3.4) +
  rect(-24, -16, 48, 32, 5, 'none', { stroke: SUB_BLUE[200], strokeWidth: 3 });
const tick = circle(0, 0, 10, GREEN[200]) + line('M-4.4 0.4L-1.2 3.6L4.6 -3.2', WHITE, 2.4);

/** Up and down and back to the start, so that the cycle closes. */
const floating = (x: number, y: number, height: number, end: number) =>
  moving([
    [0, [x, y, 0], SMOOTH],
    [end / 2, [x, y - height, 0], SMOOTH],
    [end, [x, y, 0]],
  ]);

/**
 * The layers stand from front to back: tick, mail and cap over the student, the ground behind
 * everything. Every movement ends at the value it began with, so the four seconds (120 frames at
 * 30 a second) repeat without a jump.
 */
export function student(): object {
  const end = 120;
  const ground =
    circle(171, 126, 112, tint(GREEN[100], 0.82)) + ellipse(171, 238, 130, 7, NAVY[1000], { fillOpacity: 0.1 });
  const girl = figure(
    { ...HOLDING_PHONE, headTilt: 6 },
    { coat: SUB_YELLOW[200], trousers: SUB_BLUE[200], hair: NAVY[1000], longHair: true },
  );
  return documentOf('student', { width: 343, height: 256 }, { rate: 30, end }, [
    drawn('tick', tick, {
      position: floating(286, 68, 8, end),
      scale: moving([
        [0, [0, 0, 100]],
        [40, [0, 0, 100], RISE],
        [50, [125, 125, 100]],
        [58, [100, 100, 100], 'hold'],
        [108, [100, 100, 100], FALL],
        [end, [0, 0, 100]],
      ]),
    }),
    drawn('mail', envelope, {
      position: floating(262, 88, 8, end),
      rotation: moving([
        [0, -5],
        [60, 5],
        [end, -5],
      ]),
    }),
    drawn('cap', cap, {
      position: floating(147, 33, 5, end),
      rotation: moving([
        [0, -4],
        [60, 4],
        [end, -4],
      ]),
    }),
    drawn('student', place(girl, 138, 238, 1.28)),
    drawn('scooter', place(scooter(), 188, 146, 0.92)),
    drawn('tree', place(tree(1.1), 78, 238)),
    drawn('ground', ground),
  ]);
}

export function coupon(): object {
  const end = 120;
  // The middle of the picture, rounded down: 343 / 2 is 171.5. The coupon sits here and the sparks
  // fly out from here.
  const [x, y] = [171, 104];
  const colours = [GREEN[100], SUB_YELLOW[100], SUB_BLUE[100], SUB_RED, SUB_ORANGE[200]];
  // Twenty sparks stand 18 degrees apart. Their reach goes round through 88, 106 and 124, so they
  // do not form a plain ring, and it is stretched sideways because the picture is wider than high.
  // The spark at index 0 flies 88 * 1.35 = 118.8 to the right and not at all up or down.
  const sparks = Array.from({ length: 20 }, (_, index) => {
    const angle = (index / 20) * 2 * Math.PI;
    const far = 88 + (index % 3) * 18;
    const [dx, dy] = [Math.cos(angle) * far * 1.35, Math.sin(angle) * far * 0.78];
    // Out until frame 44, slowing down, then 34 lower by frame 80, faster and faster, as if it had
    // weight.
    const way: Key[] = [
      [12, [x, y, 0], RISE],
      [44, [x + dx, y + dy, 0], FALL],
      [80, [x + dx * 1.06, y + dy + 34, 0]],
    ];
    // Two shapes against five colours give ten different pairs before one comes again.
    const drawing = index % 2 ? circle(0, 0, 4, colours[index % 5]) : rect(-3, -6, 6, 12, 1.4, colours[index % 5]);
    // The held key at 11 keeps a spark unseen until it starts at 12; without the hold it would
    // begin to fade in a frame early.
    return drawn(`spark ${index + 1}`, drawing, {
      position: moving(way),
      rotation: moving([
        [12, 0],
        [80, 300],
      ]),
      opacity: moving([
        [11, 0, 'hold'],
        [12, 100],
        [52, 100],
        [80, 0],
      ]),
    });
  });
  // The strokes make a 1 and a 0 in front of the sign. They are lines and an ellipse because the
  // animation writer knows no text.
  const words = ticket(
    GREEN[200],
    place(
      line('M-12 -6L-8.6 -8V8', WHITE, 3) +
        ellipse(-0.6, 0, 3.8, 7.6, 'none', { stroke: WHITE, strokeWidth: 3 }) +
        place(percent(WHITE), 11, 0, 2),
      0,
      0,
    ),
  );
  // The coupon comes first and so covers the sparks as they leave its middle. It shoots past its
  // size to 110 %, drops to 96 % and settles at frame 31.
  return documentOf('coupon', { width: 343, height: 200 }, { rate: 30, end }, [
    drawn('coupon', place(words, -96, -60, 3), {
      position: [x, y],
      scale: moving([
        [0, [20, 20, 100], RISE],
        [16, [110, 110, 100]],
        [24, [96, 96, 100]],
        [31, [100, 100, 100], SMOOTH],
        [76, [103, 103, 100]],
        [end, [100, 100, 100]],
      ]),
      rotation: moving([
        [0, -18, RISE],
        [16, 4],
        [24, -2],
        [31, 0],
        [76, 2],
        [end, 0],
      ]),
    }),
    ...sparks,
  ]);
}
