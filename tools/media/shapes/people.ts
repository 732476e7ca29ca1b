/** The one figure, without a face, put together from its joints; it wears a helmet whenever it rides. */
import { GREEN, mix, NAVY, SKIN, SUB_BLUE, SUB_ORANGE, SUB_YELLOW, tint } from '../palette';
import { circle, group, line, path, place } from '../svg';

type Point = readonly [number, number];
/**
 * Coordinates follow SVG, so y grows downward and a joint higher on the body has the smaller y.
 * Joints are absolute within one picture; bone lengths are not checked, so moving one joint
 * stretches the limbs that meet there.
 */
export type Pose = {
  hip: Point;
  neck: Point;
  /** Elbow and hand, or knee and foot; the far ones lie behind the body. */
  nearArm: readonly [Point, Point];
  farArm: readonly [Point, Point];
  nearLeg: readonly [Point, Point];
  farLeg: readonly [Point, Point];
  /**
   * Degrees around the centre of the head; a positive value turns it clockwise, so the
   * right-facing figure looks down.
   */
  headTilt?: number;
};
/**
 * A `helmet` colour also decides how much hair `head` draws; without `hair` it falls back to dark
 * navy.
 */
export type Clothes = { coat: string; trousers: string; hair?: string; helmet?: string; longHair?: boolean };

export const GREEN_COAT: Clothes = { coat: GREEN[200], trousers: NAVY[900], hair: NAVY[1000] };
export const BLUE_COAT: Clothes = { coat: SUB_BLUE[100], trousers: NAVY[900], hair: NAVY[1000] };
const HELMET = SUB_YELLOW[100];
/** Who rides looks the same in every picture. */
export const RIDER: Clothes = { ...BLUE_COAT, helmet: HELMET };

/**
 * Joins the points into one open stroke: [0, -74] and [-2, -38] become `M0 -74L-2 -38`. The round
 * ends of `line` reach half the width beyond the outer points.
 */
const limb = (points: readonly Point[], colour: string, width: number) =>
  line(`M${points.map((point) => point.join(' ')).join('L')}`, colour, width);

function arm(shoulder: Point, [elbow, hand]: readonly [Point, Point], coat: string): string {
  // The sleeve ends a little before the hand.
  const cuff: Point = [elbow[0] + (hand[0] - elbow[0]) * 0.8, elbow[1] + (hand[1] - elbow[1]) * 0.8];
  // The sleeve goes last and, being wider, hides the forearm up to the cuff. With the elbow at 3,
  // -88 and the hand at 24, -96, the cuff is at 19.8, -94.4.
  return limb([elbow, hand], SKIN, 6) + circle(hand[0], hand[1], 4.4, SKIN) + limb([shoulder, elbow, cuff], coat, 9.6);
}

function leg(hip: Point, [knee, foot]: readonly [Point, Point], trousers: string): string {
  const [x, y] = foot;
  // The foot point lies on the sole, with the toe 13 to its right and the heel about 5 to its
  // left, whatever the leg's angle.
  const shoe = `M${x - 5} ${y - 8}H${x + 3.4}C${x + 6} ${y - 4.6} ${x + 12.6} ${y - 5} ${x + 13} ${y}H${x - 5.4}Z`;
  // The trousers stop 12 above the sole, but their round end reaches 5.8 lower and so overlaps the
  // shoe's top edge at 8.
  return (
    path(shoe, SUB_ORANGE[200], { stroke: SUB_ORANGE[200], strokeWidth: 1.6, strokeLinejoin: 'round' }) +
    limb([hip, knee, [x, y - 12]], trousers, 11.6)
  );
}

/** The helmet of every picture: centre of the head at 0, 0, facing right. */
export function helmet(colour = HELMET): string {
  const shade = mix(colour, NAVY[500], 0.3);
  // The straps come first so that the shell covers their upper ends; the darker band then repeats
  // the shell's lower edge exactly.
  return [
    line('M-4 2L1.6 12.6M7.4 2.6L3.4 12.4', NAVY[700], 1.5),
    path(
      'M-13.2 2.4C-14.6 -8 -8.6 -15.4 0.4 -15.4C8.8 -15.4 14.2 -9.6 14.2 -2L16.6 0.4C17.6 1.8 16.6 3 15 3L-10.6 4.4C-12.2 4.4 -13 3.6 -13.2 2.4Z',
      colour,
    ),
    path(
      'M-13.2 2.4C-13.4 0.8 -13.4 -0.6 -13.2 -2C-4 0.6 6 0.4 14.4 -1.6L16.6 0.4C17.6 1.8 16.6 3 15 3L-10.6 4.4C-12.2 4.4 -13 3.6 -13.2 2.4Z',
      shade,
    ),
    line(
      'M-6.4 -10C-3.6 -12 -0.4 -12.6 2.6 -12.2M-8.6 -5.6C-4.6 -8.2 0.6 -8.8 5.6 -7.8',
      mix(shade, NAVY[700], 0.2),
      1.8,
    ),
  ].join('');
}

/**
 * The colour is renamed because `helmet` would otherwise hide the function of that name, which is
 * called below.
 */
function head({ hair = NAVY[1000], helmet: helmetColour, longHair }: Clothes): string {
  const mane = longHair ? path('M-9.4 -4C-13.6 4 -13.4 16 -16 24C-9 27 -1.6 24 1 17L-1 2Z', hair) : '';
  const face = mane + path('M-7.6 -2A8.6 8.6 0 0 1 9.2 -2V2.4C9.2 7.6 6.4 10.6 2 10.6C-3.2 10.6 -7.6 7 -7.6 2Z', SKIN);
  const ear = circle(-3.4, 2.4, 2.2, mix(SKIN, hair, 0.12));
  // Under a helmet only a strip of hair before the ear is drawn, and the helmet comes last to
  // cover the top of the face. An empty colour counts as no helmet.
  if (helmetColour)
    return face + path('M-9.4 0H-5V6.4C-8 6 -9.4 3.6 -9.4 0Z', hair) + ear + place(helmet(helmetColour), 0, -3.4);
  return (
    face +
    path(
      'M-9.8 2.4C-12.4 -8.4 -6 -13.4 1.2 -13C8 -12.8 11.4 -8.6 10 -3.6C4.6 -3 0.4 -4.4 -1.8 -6.4C-2.4 -2.6 -3.2 0.4 -5.6 0.6L-5.6 6C-8.2 6 -9.4 4.6 -9.8 2.4Z',
      hair,
    ) +
    ear
  );
}

/** Draws a figure that faces right. About 150 high when it stands. */
export function figure(pose: Pose, clothes: Clothes): string {
  const { hip, neck, headTilt = 0 } = pose;
  const { coat, trousers } = clothes;
  const shadeCoat = mix(coat, NAVY[1000], 0.18);
  const shadeTrousers = mix(trousers, '#000000', 0.25);
  const shoulder: Point = [neck[0] - 0.6, neck[1] + 8];
  // The torso is drawn hanging straight down and turned towards the hip. In `RIDING` this gives -8
  // and 44, hence a turn of 10.30 degrees, which leans the figure forward.
  const [dx, dy] = [hip[0] - neck[0], hip[1] - neck[1]];
  // Stretches the torso, drawn for a length of about 50, along its own axis only. A distance of
  // 44.72 gives (44.72 + 4) / 50 = 0.974.
  const length = Math.hypot(dx, dy);
  const torso = 'M-9 2C-9.6 -3 -5 -4.4 0 -4.4S10.4 -2.6 10.4 3L9.6 44C9.6 48 6 49.4 0 49.4S-9 48 -9 44Z';
  // The order is the depth: later parts cover earlier ones. The torso hides the tops of the legs
  // and the base of the neck, and the near arm comes after the head so that a raised hand lies on
  // the helmet.
  return [
    arm(shoulder, pose.farArm, shadeCoat),
    leg([hip[0] + 2, hip[1]], pose.farLeg, shadeTrousers),
    leg(hip, pose.nearLeg, trousers),
    limb(
      [
        [neck[0], neck[1] + 3],
        [neck[0] + 1.4, neck[1] - 7],
      ],
      mix(SKIN, NAVY[700], 0.12),
      7,
    ),
    group(
      path(torso, coat) +
        path('M-7 2.6C-7.4 -0.4 -5 -2 -2 -2.2L-3.6 46C-5.8 45.6 -6.8 44.8 -6.8 43Z', tint(coat, 0.14)),
      {
        transform: `translate(${neck[0]} ${neck[1] + 3}) rotate(${((-Math.atan2(dx, dy) * 180) / Math.PI).toFixed(2)}) scale(1 ${((length + 4) / 50).toFixed(3)})`,
      },
    ),
    place(head(clothes), neck[0] + 2.4, neck[1] - 18, 1.22, headTilt),
    arm(shoulder, pose.nearArm, mix(coat, NAVY[1000], 0.08)),
  ].join('');
}

/** Stands on the scooter of `vehicles.ts`, in the same box: reaches up to 72 above it. */
export const RIDING: Pose = {
  hip: [36, -2],
  neck: [44, -46],
  nearArm: [
    [44, -12],
    [59, 11],
  ],
  farArm: [
    [50, -12],
    [66, 12],
  ],
  nearLeg: [
    [38, 34],
    [29, 72.6],
  ],
  farLeg: [
    [50, 32],
    [47, 72.6],
  ],
  headTilt: 4,
};

/** Stands with a phone in the raised hand; the feet are at 0, 0. */
export const HOLDING_PHONE: Pose = {
  hip: [0, -74],
  neck: [1, -118],
  nearArm: [
    [3, -88],
    [24, -96],
  ],
  farArm: [
    [10, -90],
    [27, -94],
  ],
  nearLeg: [
    [-2, -38],
    [-6, 0],
  ],
  farLeg: [
    [5, -38],
    [6, 0],
  ],
  headTilt: 10,
};

/** Puts the helmet on with both hands. */
export const HELMET_ON: Pose = {
  hip: [0, -74],
  neck: [0, -118],
  nearArm: [
    [-19, -126],
    [-13, -146],
  ],
  farArm: [
    [24, -124],
    [19, -146],
  ],
  nearLeg: [
    [-3, -38],
    [-6, 0],
  ],
  farLeg: [
    [5, -38],
    [7, 0],
  ],
};
