/** Small pictures: buttons of the camera and the map, tags, notices, ways to reach the customer centre. */
import { BOLT, GLYPHS, SCOOTER_LINES } from '../glyphs';
import { percent, sign } from '../markers';
import type { Part } from '../outline';
import { GREEN, GREY, mix, NAVY, SUB_BLUE, SUB_ORANGE, SUB_RED, SUB_YELLOW, tint, WHITE } from '../palette';
import { circle, ellipse, group, line, path, place, rect, svg, text } from '../svg';
import { coin } from '../shapes/things';
import { wordmark } from './home';

/** The lines of a glyph. A part that is cut out of it is drawn in `hole`, the colour behind. */
export function glyph(name: string, size: number, colour: string, hole: string = WHITE): string {
  // An unknown name and a glyph without parts both end as an empty list, and the next line stops
  // on either. A wrong name therefore fails when the picture is drawn instead of leaving an empty
  // button.
  const parts: Part[] = GLYPHS.find((entry) => entry.name === name)?.parts ?? [];
  if (!parts.length) throw new Error(`No glyph ${name}`);
  // A part with a stroke width is drawn as a line, one without as a filled shape. A cut is no real
  // hole but paint in the colour of `hole`: it has to match what lies behind, and covers just the
  // parts listed before it.
  const drawn = parts.map(({ d, stroke, cut }) =>
    stroke ? line(d, cut ? hole : colour, stroke) : path(d, cut ? hole : colour),
  );
  // Glyphs are drawn in a box of 24. Moving them by -12 puts their middle at 0, 0 before the
  // scaling, so callers place a glyph by its centre.
  return place(group(drawn.join(''), { transform: 'translate(-12 -12)' }), 0, 0, size / 24);
}

/**
 * Content is drawn around 0, 0 and may reach half the size to each side: 28 in a picture of 56.
 */
const centred = (size: number, content: string) => svg(size, size, place(content, size / 2, size / 2));

/**
 * The wordmark's 97 by 24 becomes 145.5 by 36 at this scale, which just fills the picture.
 */
export const logo = () => svg(146, 36, place(wordmark(GREEN[200]), 0, 0, 1.5));

/**
 * Fills a box of 100, and the sign below is placed at its middle, 50, 50; both fit a picture of
 * that size only.
 */
const iconGround = (corner: number) =>
  `<linearGradient id="ground" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="${GREEN[100]}"/><stop offset="1" stop-color="${GREEN[300]}"/></linearGradient>` +
  rect(0, 0, 100, 100, corner, 'url(#ground)');
const iconSign = (size: number, colour: string = WHITE) => place(sign(SCOOTER_LINES, size, colour, 1.5), 50, 50);

/** The app's own icon: the scooter on green. */
export const appIcon = (corner = 22.5) => svg(100, 100, iconGround(corner) + iconSign(66));

/** Forms of the icon that the phones put together themselves, on clear ground. */
export const iconForms = {
  // Android cuts its own shape out of the inner two thirds.
  adaptive: () => svg(100, 100, iconSign(50)),
  // Square corners, because this form is the ground alone; the sign comes separately in
  // `adaptive`.
  ground: () => svg(100, 100, iconGround(0)),
  notification: () => svg(100, 100, iconSign(92)),
  splash: () => svg(100, 100, iconSign(94)),
};

// The scanner's and the camera's buttons lie on a dark picture.
const darkRound = (content: string) => centred(56, circle(0, 0, 28, NAVY[1000], { fillOpacity: 0.72 }) + content);

export function numberButton(): string {
  // Rows at -10, -2 and 6, and the single key at 14 keeps the same step of 8. The group's shift of
  // -2 brings the four rows to -12, -4, 4 and 12, evenly around the middle.
  const keys = [-8, 0, 8].flatMap((y) => [-8, 0, 8].map((x) => circle(x, y - 2, 2.5, WHITE)));
  return darkRound(group(keys.join('') + circle(0, 14, 2.5, WHITE), { transform: 'translate(0 -2)' }));
}

/**
 * Drawn around 12, 12 like the glyphs: 7 to 17 across and 3.4 to 20.6 down.
 */
const TORCH: Part[] = [
  { d: 'M7 3.4H17V7.4L14.6 11.4V20.6H9.4V11.4L7 7.4Z', stroke: 2 },
  { d: 'M7 7.4H17', stroke: 2 },
  { d: 'M12 14V15.6', stroke: 2 },
];
export const torchButton = () => darkRound(sign(TORCH, 28, WHITE));

export function cameraFlash(state: 'auto' | 'on' | 'off'): string {
  // The dark line lies beneath the white one and shows 1.4 on each side, which keeps the slash
  // apart from the white bolt.
  const slash = line('M-10 -10L10 10', NAVY[1000], 5) + line('M-10 -10L10 10', WHITE, 2.2);
  const auto = text('A', 9.5, 13, { size: 11, fill: SUB_YELLOW[100] });
  // The bolt is yellow for `on` alone. The state also picks the one mark laid over it: the letter
  // for `auto`, nothing for `on`, the slash for `off`.
  return centred(32, sign(BOLT, 26, state === 'on' ? SUB_YELLOW[100] : WHITE) + { auto, on: '', off: slash }[state]);
}

/**
 * The ring's stroke reaches 38 + 2 = 40, exactly the picture's edge; a larger radius would be cut
 * off.
 */
export const shutter = () =>
  centred(80, circle(0, 0, 38, 'none', { stroke: WHITE, strokeWidth: 4 }) + circle(0, 0, 31, WHITE));

/**
 * The second half of each path is the first turned by 180 degrees, with both signs flipped. Change
 * the halves together.
 */
export const cameraFlip = () =>
  centred(
    32,
    line('M-10 -2A10.4 10.4 0 0 1 8 -6.6M10 2A10.4 10.4 0 0 1 -8 6.6', WHITE, 2.4) +
      line('M8.8 -12V-6.2H3M-8.8 12V6.2H-3', WHITE, 2.4),
  );

/** The white buttons over the map. */
const mapButton = (content: string) =>
  centred(
    56,
    circle(0, 1.6, 23.4, NAVY[1000], { fillOpacity: 0.06 }) +
      circle(0, 0.9, 23, NAVY[1000], { fillOpacity: 0.1 }) +
      circle(0, 0, 22.5, WHITE) +
      content,
  );

/**
 * The ring's outer edge is at 7.8 + 1.1 = 8.9, so the ticks, starting at 8.6, join it without a
 * gap.
 */
const target = (colour: string) =>
  line('M0 -11.6V-8.6M0 8.6V11.6M-11.6 0H-8.6M8.6 0H11.6', colour, 2.2) +
  circle(0, 0, 7.8, 'none', { stroke: colour, strokeWidth: 2.2 });

/**
 * `mapButton` is the round button defined above, not the function of the same name in home.ts.
 */
export const locationButtons = {
  none: () => mapButton(target(GREY[1000]) + circle(0, 0, 2.6, GREY[1000])),
  tracking: () => mapButton(target(GREEN[200]) + circle(0, 0, 4, GREEN[200])),
  heading: () =>
    mapButton(
      path('M0 -10.4L8 9.4L0 5.4L-8 9.4Z', GREEN[200], { stroke: GREEN[200], strokeWidth: 2, strokeLinejoin: 'round' }),
    ),
  compass: () =>
    mapButton(path('M0 -14.4L5 0H-5Z', SUB_RED) + path('M0 14.4L5 0H-5Z', GREY[600]) + circle(0, 0, 1.7, WHITE)),
};

/** The rider's own position: a dot with the direction in front of it. */
export const ownPosition = () =>
  centred(
    32,
    circle(0, 0, 11.4, WHITE) + circle(0, 0, 8.6, SUB_BLUE[200]) + circle(-2.6, -2.8, 2, tint(SUB_BLUE[200], 0.45)),
  );

/** A dot with a beak that points where the rider looks. */
export const ownPositionArrow = () =>
  centred(
    32,
    path('M0 -14.6L7.3 -7.4A10.4 10.4 0 1 1 -7.3 -7.4Z', WHITE) +
      path('M0 -11.2L5.6 -5.4A7.8 7.8 0 1 1 -5.6 -5.4Z', SUB_BLUE[200]),
  );

export function headingCone(): string {
  // The gradient is measured in the drawing's own units, so its radius of 58 is that of the cone's
  // arc, and the colour reaches zero right at the rim. The corner at -31, -49 lies 58 from the
  // middle as well.
  const fade = `<radialGradient id="cone" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="58"><stop offset="0.1" stop-color="${SUB_BLUE[200]}" stop-opacity="0.6"/><stop offset="1" stop-color="${SUB_BLUE[200]}" stop-opacity="0"/></radialGradient>`;
  return centred(
    118,
    fade +
      path('M0 0L-31 -49A58 58 0 0 1 31 -49Z', 'url(#cone)') +
      circle(0, 0, 10.6, WHITE) +
      circle(0, 0, 8, SUB_BLUE[200]),
  );
}

export const tooltipArrow = () => svg(16, 12, path('M0 0H16L9.4 10.4A1.8 1.8 0 0 1 6.6 10.4Z', GREY[1200]));

// Tags, marks and notices.
const tile = (size: number, colour: string, content: string) =>
  svg(size, size, rect(0, 0, size, size, size * 0.28, colour) + place(content, size / 2, size / 2));

/**
 * All tags are 16 square and their content is drawn around the middle. Marks in the tile's own
 * colour, like the line on the coupon, look like gaps in the white.
 */
export const tags = {
  coupon: () =>
    tile(
      16,
      GREEN[200],
      path('M-5 -3.4H5V-1.4A1.4 1.4 0 0 0 5 1.4V3.4H-5V1.4A1.4 1.4 0 0 0 -5 -1.4Z', WHITE) +
        line('M1.6 -1.8V1.8', GREEN[200], 1),
    ),
  discount: () => tile(16, SUB_RED, place(percent(WHITE), 0, 0, 1.5)),
  transfer: () => tile(16, SUB_BLUE[200], line('M-4.4 -2H4L1.8 -4.4M4.4 2H-4L-1.8 4.4', WHITE, 1.5)),
  fare1: () => tile(16, SUB_ORANGE[200], glyph('time', 12.4, WHITE)),
  fare2: () => tile(16, NAVY[600], glyph('riding_fare_dist', 12.4, WHITE)),
  lateNight: () => tile(16, NAVY[900], path('M2.2 -5A5.2 5.2 0 1 0 5 3.2A4.6 4.6 0 0 1 2.2 -5Z', SUB_YELLOW[100])),
};

/**
 * The stroke in the fill's colour rounds the corners and adds 1.5 all round. Scaled by 0.74 and
 * raised by 1.4 in `noticeIcon`, the corners all end about 8.9 from the middle, inside the 10 of
 * the round sign.
 */
const warning =
  path('M0 -8.6L9 7.4H-9Z', SUB_ORANGE[100], { stroke: SUB_ORANGE[100], strokeWidth: 3, strokeLinejoin: 'round' }) +
  line('M0 -3.6V1.6', NAVY[1000], 2.2) +
  circle(0, 5.4, 1.3, NAVY[1000]);

/** Notifications show it in a round frame, so the corners of the triangle stay clear of one. */
export const noticeIcon = (kind: 'ok' | 'alert', size: number) =>
  centred(
    size,
    place(
      kind === 'ok'
        ? circle(0, 0, 10, GREEN[100]) + line('M-4.4 0.4L-1.2 3.6L4.6 -3.2', WHITE, 2.3)
        : place(warning, 0, -1.4, 0.74),
      0,
      0,
      size / 21,
    ),
  );

export const reportIcon = () =>
  centred(
    20,
    place(
      line('M-5 9V-8', GREY[900], 2) +
        path('M-5 -8H6.4L3.6 -3.6L6.4 0.8H-5Z', GREY[900], {
          stroke: GREY[900],
          strokeWidth: 1.6,
          strokeLinejoin: 'round',
        }),
      0.4,
      0,
    ),
  );

export const fullScreenIcon = () =>
  svg(
    20,
    20,
    rect(0, 0, 20, 20, 6, NAVY[1000], { fillOpacity: 0.6 }) +
      line('M5.4 8.4V5.4H8.4M11.6 5.4H14.6V8.4M14.6 11.6V14.6H11.6M8.4 14.6H5.4V11.6', WHITE, 1.6),
  );

/**
 * Both states are equally large: the empty ring reaches 9.1 + 0.9 = 10, the radius of the filled
 * one, so nothing jumps when the choice changes.
 */
export const radio = (on: boolean) =>
  centred(
    24,
    on
      ? circle(0, 0, 10, GREEN[200]) + line('M-4.4 0.4L-1.2 3.6L4.6 -3.2', WHITE, 2.3)
      : circle(0, 0, 9.1, WHITE, { stroke: GREY[600], strokeWidth: 1.8 }),
  );

/** A bubble that hangs below its bar. The screen gives the colour: white on clear. */
export const levelBubble = () =>
  svg(
    36,
    30,
    path('M6 30H30A6 6 0 0 0 36 24V12A6 6 0 0 0 30 6H22L18 0L14 6H6A6 6 0 0 0 0 12V24A6 6 0 0 0 6 30Z', WHITE),
  );

// Ways to reach the customer centre, on coloured buttons.
export const contact = {
  chat: () => centred(30, glyph('chatting', 28, WHITE)),
  call: () => centred(30, glyph('call', 26, WHITE)),
  insurance: () => centred(30, glyph('insurance', 28, WHITE)),
  email: () =>
    centred(
      25,
      place(
        rect(-9.6, -7, 19.2, 14, 3, 'none', { stroke: WHITE, strokeWidth: 2 }) +
          line('M-8.6 -5.4L0 1.8L8.6 -5.4', WHITE, 2),
        0,
        0,
      ),
    ),
  // The key does not hide the imported `line`, which still draws the stroke inside.
  line: () =>
    centred(
      25,
      path(
        'M0 -9.6C6 -9.6 10.6 -5.8 10.6 -1S6 7.6 0 7.6C-0.8 7.6 -1.6 7.5 -2.4 7.4L-6.2 9.8L-5.8 6.2C-8.8 4.6 -10.6 2 -10.6 -1C-10.6 -5.8 -6 -9.6 0 -9.6Z',
        WHITE,
      ) + line('M-5 -1H5', mix(GREEN[200], WHITE, 0.15), 2),
    ),
};

export const creditCoin = () => centred(19, place(coin(), 0, 0, 0.92));

export const invitedFriend = () => centred(20, glyph('invite', 20, GREEN[200]));

export const plusMark = () => centred(24, circle(0, 0, 11, GREEN[200]) + line('M0 -5V5M-5 0H5', WHITE, 2.4));

/**
 * The clip circle has no centre of its own and so sits at 0, 0, the middle that `centred`
 * provides. It cuts the shoulders, which would reach down to 42. Head and shoulders have the same
 * measures as in placeholders.ts.
 */
export const profile = () =>
  centred(
    60,
    circle(0, 0, 30, GREEN[100]) +
      `<clipPath id="face"><circle r="30"/></clipPath>` +
      group(circle(0, -6, 10.4, WHITE) + ellipse(0, 25, 19, 17, WHITE), { clipPath: 'url(#face)' }),
  );

// Hand-drawn marks that explain a screen on its first showing.
export const coachmarkArrow1 = () =>
  svg(39, 43, line('M8 4C26 6 33 18 29 36', WHITE, 2.6) + line('M20 30.4L28.6 37.6L35.6 28.6', WHITE, 2.6));
export const coachmarkArrow2 = () =>
  svg(42, 34, line('M3 6C18 2 33 9 35.4 27', WHITE, 2.6) + line('M26.6 21.8L35.6 29.2L39.4 18.6', WHITE, 2.6));
export const coachmarkUnderline = () =>
  svg(172, 44, line('M6 27C50 13 110 10 164 17C120 17 74 21 40 33C74 26 110 25 138 29', GREEN[100], 3.4));

/**
 * The pill keeps 2 clear above and below, and its radius is half its height: 10 for the default.
 * The width does not follow the words, so longer ones need a wider tag.
 */
export const newTag = (words = 'NEW', width = 42, height = 24, colour: string = SUB_RED) =>
  svg(
    width,
    height,
    rect(0, 2, width, height - 4, (height - 4) / 2, colour) +
      text(words, width / 2, height / 2 + 4.2, { size: 11.6, fill: WHITE, weight: 800 }),
  );
