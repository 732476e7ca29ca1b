/** The larger pictures without words: introduction, parking guide, vehicles, invitations. */
import { SCOOTER_LINES } from '../glyphs';
import { letterP, sign } from '../markers';
import { GREEN, GREY, mix, NAVY, SKIN, SUB_BLUE, SUB_ORANGE, SUB_RED, SUB_YELLOW, tint, WHITE } from '../palette';
import {
  BLUE_COAT,
  figure,
  GREEN_COAT,
  helmet,
  HELMET_ON,
  HOLDING_PHONE,
  RIDER,
  RIDING,
  type Pose,
} from '../shapes/people';
import { bench, bush, cloud, fence, lamp, rack, skyline, tree } from '../shapes/street';
import { codePlate, coin, foldedMap, gift, mapPin, phone, shadow, shield } from '../shapes/things';
import { bike, scooter, type Paint } from '../shapes/vehicles';
import { circle, clip, group, line, path, place, rect, svg } from '../svg';

/**
 * Drawn around 0, 0 so that it can be laid straight onto a round badge. The width grows or shrinks
 * with the scale it is placed at: 6 at a scale of 0.55 comes out as 3.3.
 */
const check = (colour: string, width = 5) => line('M-10 0.6L-3 8L11 -7', colour, width);

/** A helmet on the hook under the handlebar, in the box of the scooter. */
const HUNG_HELMET = line('M74.4 41H84', NAVY[1000], 3.4) + place(helmet(), 89, 52, 0.92, 12);

/** The blue sign of a parking place on its post, standing at 0, 0. */
export const parkingSign = () =>
  line('M0 0V-74', GREY[800], 4.6) + rect(-19, -108, 38, 38, 9, SUB_BLUE[200]) + place(letterP(26, WHITE, 2.6), 0, -89);

/** The round ground that all pictures of the introduction share: 375 square. */
function stage(content: string): string {
  // Skyline and floor are clipped to the circle, which spans 37.5 to 337.5 across and 30 to 330
  // down. The content comes after the clip and is not cut by it, so things may stand out over the
  // rim. The floor begins at 288, two above the skyline's foot, to leave no gap between them.
  return svg(
    375,
    375,
    [
      circle(187.5, 180, 150, NAVY[200]),
      clip(
        'stage',
        circle(187.5, 180, 150, WHITE),
        place(skyline(320, 150, NAVY[300]), 30, 290) + rect(0, 288, 375, 60, 0, NAVY[400]),
      ),
      content,
    ].join(''),
  );
}

/**
 * The line on which things stand in these pictures, inside the floor that begins at 288. A
 * scooter's wheels rest at 100 in its own box, so it is placed at GROUND minus 100 times its
 * scale: 138 for 1.38, 210 for 2.1. Change the scale and the offset together, or it floats or
 * sinks.
 */
const GROUND = 312;

/**
 * What is not named here, such as the arms, stays as in `RIDING`; the spread must come first, or
 * it would overwrite these values. The coordinates are those of the scooter's box, since figure
 * and scooter are placed together. The near foot ends at 98, almost on the ground at 100, while
 * the far one stays up at 72.6.
 */
const kickingOff: Pose = {
  ...RIDING,
  hip: [30, 2],
  neck: [42, -42],
  nearLeg: [
    [20, 44],
    [-2, 98],
  ],
  farLeg: [
    [46, 36],
    [45, 72.6],
  ],
};

/**
 * Each picture is a function, so nothing is drawn until it is called, and its place in the list is
 * its only key. Within a picture later parts cover earlier ones. For the hanging helmet the white
 * disc lies behind the scooter, while the dashed ring and the helmet lie over it. In the kick-off
 * picture the speed lines are drawn twice, white and then half-clear green, so that the skyline
 * does not shine through them.
 */
export const onboarding: readonly (() => string)[] = [
  // Helmet and safety.
  () =>
    stage(
      [
        shadow(184, GROUND, 270),
        place(scooter(), 180, GROUND - 138, 1.38),
        place(figure(HELMET_ON, RIDER), 122, GROUND, 1.5),
        place(shield(GREEN[200], check(WHITE, 6)), 238, 62, 1.3),
        line('M78 74L66 62M100 56L94 40M146 56L152 40', GREEN[100], 5),
      ].join(''),
    ),
  // Map and code scan.
  () =>
    stage(
      [
        place(
          phone(
            rect(0, 0, 46, 84, 0, NAVY[200]) +
              place(foldedMap(), -30, 2, 1.3) +
              place(mapPin(GREEN[200], 'scooter'), 15, 46, 0.6) +
              place(mapPin(SUB_YELLOW[200], 'dot'), 35, 29, 0.5),
          ),
          74,
          62,
          2.3,
          -6,
        ),
        place(
          [
            rect(-14, -14, 68, 68, 12, NAVY[1000]),
            codePlate(),
            line(
              'M-6 4V-2A4 4 0 0 1 -2 -6H4M36 -6H42A4 4 0 0 1 46 -2V4M46 36V42A4 4 0 0 1 42 46H36M4 46H-2A4 4 0 0 1 -6 42V36',
              GREEN[100],
              3.4,
            ),
            line('M-4 20H44', SUB_RED, 2.4),
          ].join(''),
          212,
          176,
          1.7,
          4,
        ),
      ].join(''),
    ),
  // The helmet hangs on its hook.
  () =>
    stage(
      [
        shadow(176, GROUND, 230),
        circle(268, 208, 56, WHITE),
        place(scooter(), 78, GROUND - 210, 2.1),
        circle(268, 208, 56, 'none', {
          stroke: GREEN[200],
          strokeWidth: 4,
          strokeDasharray: '9 9',
          strokeLinecap: 'round',
        }),
        place(HUNG_HELMET, 78, GROUND - 210, 2.1),
        line('M300 118C316 128 320 142 314 158', GREEN[200], 6) + line('M303 149L313.6 160L325 151', GREEN[200], 6),
      ].join(''),
    ),
  // Kick off, then press the throttle.
  () =>
    stage(
      [
        shadow(190, GROUND, 210),
        place(scooter() + figure(kickingOff, RIDER), 128, GROUND - 130, 1.3),
        line('M44 214H96M30 240H84M52 266H92', WHITE, 6),
        line('M44 214H96M30 240H84M52 266H92', GREEN[100], 6, { strokeOpacity: 0.55 }),
        place(
          [
            circle(0, 0, 43, WHITE),
            circle(0, 0, 43, 'none', { stroke: GREEN[200], strokeWidth: 4 }),
            line('M-29 -6H-14', NAVY[900], 11),
            line('M-4 -6H27', NAVY[1000], 17),
            path('M-17 -15H-9A3 3 0 0 1 -6 -12V0L-11 19A4.6 4.6 0 0 1 -20 17L-18 0Z', GREEN[200]),
            line('M20 10C16 22 8 26 -1 25M5 18.4L-2 25L5.4 31.4', GREEN[200], 4),
          ].join(''),
          300,
          98,
        ),
      ].join(''),
    ),
  // Park, and hang the helmet back.
  () =>
    stage(
      [
        place(tree(1.5), 88, GROUND - 14),
        path('M92 304H306L326 332H72Z', SUB_BLUE[100], { fillOpacity: 0.28 }),
        line('M92 304H306L326 332H72Z', WHITE, 4, { strokeDasharray: '14 9' }),
        place(parkingSign(), 300, GROUND - 4, 1.9),
        shadow(190, GROUND + 4, 170, 0.2),
        place(scooter() + HUNG_HELMET, 112, GROUND - 146, 1.5),
      ].join(''),
    ),
  // The parking photo.
  () =>
    stage(
      [
        place(
          phone(
            rect(0, 0, 46, 84, 0, NAVY[300]) +
              place(skyline(60, 34, NAVY[400]), -4, 50) +
              rect(0, 50, 46, 34, 0, NAVY[500]) +
              place(scooter(), 7, 26, 0.32) +
              line('M5 27V22H10M36 22H41V27M41 57V62H36M10 62H5V57', GREEN[100], 1.6) +
              circle(23, 74, 5.4, WHITE) +
              circle(23, 74, 7, 'none', { stroke: WHITE, strokeWidth: 0.9 }),
          ),
          115,
          46,
          2.6,
        ),
        // A finger on the shutter.
        line('M316 312L396 336', RIDER.coat, 56, { strokeLinecap: 'butt' }),
        line('M262 290L246 312', mix(SKIN, SUB_ORANGE[200], 0.2), 19),
        line('M280 296L266 322', mix(SKIN, SUB_ORANGE[200], 0.2), 20),
        line('M286 302L316 312', SKIN, 48),
        line('M199 268L282 294', SKIN, 21),
        place(circle(0, 0, 30, WHITE) + circle(0, 0, 26, GREEN[200]) + check(WHITE, 6), 276, 84),
      ].join(''),
    ),
];

/**
 * Dashes of 46 with gaps of 36. The last one starts at 342 and runs past the picture's 343, where
 * the frame of `parkingScene` cuts it. The two grounds below are built while the module loads, so
 * this has to be defined before them.
 */
const roadLines = (y: number) =>
  line(`M14 ${y}H60M96 ${y}H142M178 ${y}H224M260 ${y}H306M342 ${y}H360`, WHITE, 3, { strokeOpacity: 0.7 });
/**
 * Pavement from 126, kerb from 156 and road from 160. The kerb is painted over the pavement's
 * lower edge. A vehicle parked at the default 150 thus stands on the pavement, just short of the
 * kerb.
 */
const ROAD_IN_FRONT =
  rect(0, 126, 343, 34, 0, GREY[400]) +
  rect(0, 156, 343, 4, 0, GREY[600]) +
  rect(0, 160, 343, 30, 0, NAVY[600]) +
  roadLines(174);
/**
 * The same street seen from the other side: road from 108, kerb from 134, pavement from 138. The
 * order matters, as the road's rectangle reaches down to 138 and the kerb has to cover its last 4.
 * The dashes at 121 lie in the middle of the part that stays visible.
 */
const ROAD_BEHIND =
  rect(0, 108, 343, 30, 0, NAVY[600]) +
  roadLines(121) +
  rect(0, 134, 343, 4, 0, GREY[600]) +
  rect(0, 138, 343, 50, 0, GREY[400]);

/** Where a scooter stands well: one scene a place, 343 by 186. */
function parkingScene(content: string, ground = ROAD_IN_FRONT): string {
  // The clip rounds the corners and cuts whatever reaches beyond, such as the skyline that starts
  // at -8. The ground follows the skyline and hides its foot at 128. The tick comes last, so a
  // high scene like the brick wall cannot cover it.
  return svg(
    343,
    186,
    clip(
      'frame',
      rect(0, 0, 343, 186, 12, WHITE),
      [
        rect(0, 0, 343, 186, 0, NAVY[200]),
        place(skyline(360, 104, NAVY[300]), -8, 128),
        ground,
        content,
        place(circle(0, 0, 15, WHITE) + circle(0, 0, 13, GREEN[200]) + place(check(WHITE, 6), 0, 0, 0.55), 318, 25),
      ].join(''),
    ),
  );
}

/**
 * `x` is the left edge of the scooter's box, while `y` is the line its wheels stand on. With the
 * default scale the box is 86 wide, and the shadow is centred at half of that, 43. For
 * `parked(128, 146)` the box starts at 146 - 86 = 60 and the shadow lies around 171.
 */
const parked = (x: number, y = 150, scale = 0.86) =>
  shadow(x + 43, y, 88, 0.2) + place(scooter(), x, y - 100 * scale, scale);

export const goodParking: readonly (() => string)[] = [
  // Near the bicycle rack.
  () =>
    parkingScene(
      place(rack(6), 30, 148, 1.15) +
        place(bike({ body: SUB_BLUE[100], dark: SUB_BLUE[200], tyre: NAVY[1000], rim: NAVY[300] }), 42, 68, 0.8) +
        parked(212),
    ),
  // Along the wall, out of everybody's way.
  () => {
    // Five courses of 18 fill the 90 of the wall, from 44 to 134. Each course gives one piece of
    // path data: the joint along its top and the upright joints below it.
    const bricks = [0, 1, 2, 3, 4].map((row) => {
      // Odd courses are shifted left by half a brick, 16 of 32. Their twelve joints run from -16
      // to 336, those of the even courses from 0 to 352, so both reach across the 343 of the
      // picture. Joints outside it are cut by the frame.
      const starts = Array.from(
        { length: 12 },
        (_, column) => `M${column * 32 - (row % 2) * 16} ${44 + row * 18}v18`,
      ).join('');
      // Each piece starts with its own absolute move, so all courses can be joined and drawn as a
      // single line.
      return `M0 ${44 + row * 18}H343${starts}`;
    });
    // The wall covers the pavement's first 8, from 126 to 134, and so seems to stand on it. The
    // coping is painted after the joints and hides the topmost one at 44. One bush comes before
    // the scooter and one after it, so the second would lie in front where they meet.
    return parkingScene(
      rect(0, 44, 343, 90, 0, mix(SUB_ORANGE[200], NAVY[400], 0.62)) +
        line(bricks.join(''), mix(SUB_ORANGE[200], NAVY[200], 0.8), 2.4) +
        rect(0, 36, 343, 10, 3, GREY[700]) +
        place(bush(56), 20, 136) +
        parked(128, 146) +
        place(bush(40), 262, 136),
    );
  },
  // Along the fence between pavement and road.
  () => parkingScene(place(fence(343), 6, 146, 1) + place(lamp(), 40, 146, 0.96) + parked(136, 170, 0.92), ROAD_BEHIND),
  // In the strip with benches and trees.
  () =>
    parkingScene(
      place(tree(1), 50, 134) + place(bench(), 78, 140, 1.1) + parked(170, 148) + place(tree(1.1), 292, 134),
    ),
];

/** A vehicle on its own ground, shown where its parking photo is missing. */
export const vehicleCard = (size: number, kind: 'scooter' | 'bike', paint?: Paint) =>
  svg(
    size,
    size,
    group(
      [
        rect(0, 0, 160, 160, 0, NAVY[200]),
        circle(80, 74, 56, WHITE, { fillOpacity: 0.75 }),
        shadow(80, 129, 110),
        kind === 'scooter' ? place(scooter(paint), 30, 28, 1) : place(bike(paint), 15, 28, 1),
      ].join(''),
      { transform: `scale(${size / 160})` },
    ),
  );

export const PRO: Paint = { body: NAVY[800], dark: NAVY[1000], tyre: NAVY[1000], rim: GREEN[100] };

/**
 * Area and dashed border use the same outline and have to be changed together. The post's foot at
 * 80, 128 lies inside it, between 112 and 140, so the sign stands in the middle of the place.
 */
export const parkingCard = () =>
  svg(
    160,
    160,
    [
      rect(0, 0, 160, 160, 0, NAVY[200]),
      path('M20 112H140L154 140H6Z', tint(SUB_BLUE[100], 0.55)),
      line('M20 112H140L154 140H6Z', WHITE, 3, { strokeDasharray: '10 7' }),
      place(parkingSign(), 80, 128, 1.02),
    ].join(''),
  );

/** Lies over the camera's picture: thin lines that the parked vehicle should fill, readable on light and dark ground. */
export const parkingGuide = () =>
  svg(
    200,
    200,
    place(
      group(sign(SCOOTER_LINES, 200, NAVY[1000], 0.46), { opacity: 0.4 }) + sign(SCOOTER_LINES, 200, WHITE, 0.28),
      100,
      100,
    ),
  );

/** Two friends and what both get. */
export const inviteFriends = () =>
  svg(
    204,
    180,
    [
      circle(102, 92, 84, tint(GREEN[100], 0.8)),
      shadow(102, 170, 180),
      place(figure(HOLDING_PHONE, GREEN_COAT), 50, 170, 0.94),
      place(
        figure({ ...HOLDING_PHONE, headTilt: 0 }, { ...BLUE_COAT, hair: mix(SUB_ORANGE[200], NAVY[1000], 0.6) }),
        154,
        170,
        0.94,
        0,
        true,
      ),
      place(gift(), 80, 116, 0.76),
      place(coin(), 102, 34, 1.5),
      place(coin(), 78, 58, 0.9),
      place(coin(), 128, 58, 0.9),
    ].join(''),
  );

/**
 * Returns bare shapes without a picture around them, to be placed in a larger one. The body is 110
 * by 58, but the wheels reach down to 68 and the headlight out to 112, so leave room for both.
 */
export function bus(colour: string = SUB_BLUE[200]): string {
  // The door follows the stripe and interrupts it. The line that splits the door takes the body's
  // colour, so it suits whatever colour is passed.
  return [
    rect(0, 0, 110, 58, 9, colour),
    rect(0, 36, 110, 8, 0, mix(colour, WHITE, 0.55)),
    ...[8, 32, 56].map((x) => rect(x, 9, 20, 20, 3, NAVY[200])),
    rect(82, 9, 21, 40, 3, NAVY[200]),
    line('M92.5 9V49', colour, 2),
    circle(24, 58, 10, NAVY[1000]) + circle(24, 58, 4.4, NAVY[300]),
    circle(84, 58, 10, NAVY[1000]) + circle(84, 58, 4.4, NAVY[300]),
    rect(106, 40, 6, 8, 2, SUB_YELLOW[100]),
  ].join('');
}

/** From one vehicle straight to the next: the benefit for changing. */
export const transfer = () =>
  svg(
    123,
    117,
    [
      circle(61, 56, 54, tint(SUB_BLUE[100], 0.78)),
      place(bike({ body: SUB_BLUE[100], dark: SUB_BLUE[200], tyre: NAVY[1000], rim: NAVY[300] }), 4, 8, 0.52),
      line('M84 26C98 28 104 36 104 48M97 42L104.4 50L111 41', GREEN[200], 4.4),
      shadow(74, 108, 74),
      place(scooter(), 40, 44, 0.64),
    ].join(''),
  );

/** The discounted vehicle beside a sale, on clear ground. */
export const discountVehicle = (width: number, height: number) =>
  svg(
    width,
    height,
    place(cloud(0.5, NAVY[200]), 2, 30) +
      place(
        scooter({ body: SUB_YELLOW[200], dark: SUB_ORANGE[200], tyre: NAVY[1000], rim: NAVY[300] }),
        width - 80,
        height - 76,
        0.75,
      ) +
      line(`M4 ${height - 26}H${width - 86}M10 ${height - 14}H${width - 82}`, NAVY[300], 3),
  );
