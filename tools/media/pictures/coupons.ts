/** Tickets of every kind, and the pictures of the partner shops. */
import { BOLT, SHOP } from '../glyphs';
import { percent, sign } from '../markers';
import { GREEN, GREY, mix, NAVY, SUB_BLUE, SUB_ORANGE, SUB_RED, SUB_YELLOW, tint, WHITE } from '../palette';
import { coin, ticket } from '../shapes/things';
import { circle, line, path, place, rect, svg } from '../svg';
import { glyph } from './signs';

/**
 * The middle jewel comes first in the list, so a count of 1 gives that one alone and 3 adds the
 * left and right ones. The middle one has x = 0, which counts as false and puts it at -9, above
 * the -6 of the others, as its point is taller.
 */
const crown = (colour: string, jewels: number) =>
  path('M-10 -5L-5 0L0 -8L5 0L10 -5L8 7H-8Z', colour, { stroke: colour, strokeWidth: 2, strokeLinejoin: 'round' }) +
  [0, -10, 10]
    .slice(0, jewels)
    .map((x) => circle(x, x ? -6 : -9, 2, colour))
    .join('');

/**
 * The colour is fixed to white, so the cap needs a dark ticket beneath it.
 */
const cap =
  path('M0 -8L13 -2L0 4L-13 -2Z', WHITE) +
  path('M-7 1.6V6C-3 9 3 9 7 6V1.6L0 5Z', WHITE) +
  line('M11 -1V6', WHITE, 1.6);

/**
 * Returns a drawing function; the content is already built when the module loads, and only the
 * ticket and the frame wait for the call.
 */
const card = (colour: string, content: string) => () => svg(64, 40, ticket(colour, content));

export const coupons = {
  default: card(GREEN[200], place(percent(WHITE), 0, 0, 3)),
  // Written out because card passes on two arguments only, and this ticket takes a third.
  none: () => svg(64, 40, ticket(GREY[400], line('M-7 -7L7 7M7 -7L-7 7', GREY[700], 2.6), GREY[700])),
  booster: card(SUB_BLUE[200], sign(BOLT, 28, SUB_YELLOW[100])),
  gold: card(SUB_ORANGE[100], crown(WHITE, 1)),
  vip: card(SUB_BLUE[100], crown(WHITE, 3)),
  vvip: card(NAVY[900], crown(SUB_YELLOW[100], 3)),
  university: card(NAVY[700], cap),
  partner: card(SUB_ORANGE[200], sign(SHOP, 26, WHITE)),
  partnerExpired: () => svg(64, 40, ticket(GREY[600], sign(SHOP, 26, WHITE))),
};

/** Two tickets, one over the other. */
export const couponTitle = () =>
  svg(
    72,
    56,
    place(ticket(SUB_YELLOW[200]), 12, 2, 0.9, 8) +
      place(ticket(GREEN[200], place(percent(WHITE), 0, 0, 3)), 0, 20, 0.94, -8),
  );

/** The ends of the white strip between the two halves of a coupon card: a bite out of the paper, edged as the halves are. */
export function couponNotch(top: boolean): string {
  // The half circle is 14 wide, from x = 2 to 16, and dips to y = 7, which leaves 3 of the 10 as
  // paper. The edge line lies half a point lower, so that its full width of 1 stays inside the
  // picture, and it starts and ends outside so that no line end shows. The lower notch is the same
  // drawing mirrored, with y turned into 10 - y.
  const bite = path('M0 0H2A7 7 0 0 0 16 0H18V10H0Z', WHITE) + line('M-1 0.5H2A7 7 0 0 0 16 0.5H19', '#E0E0E0', 1);
  return svg(18, 10, top ? bite : `<g transform="translate(0 10) scale(1 -1)">${bite}</g>`);
}

export const shopLabel = () =>
  svg(24, 20, rect(0, 0, 24, 20, 7, GREEN[200]) + place(sign(SHOP, 15, WHITE, 1.1), 12, 10));

/**
 * The letter is a stroked path, so no font is needed: a stem 10 high and a bowl of radius 3 on its
 * upper part.
 */
export const shopParkingLabel = () =>
  svg(
    24,
    20,
    rect(0, 0, 24, 20, 7, SUB_BLUE[200]) + place(line('M-2.4 5V-5H0.8A3 3 0 0 1 0.8 1H-2.4', WHITE, 2.2), 12, 10),
  );

/**
 * At 0.75 the 64 by 40 ticket measures 48 by 30, so the offsets 1 and 5 centre it in 50 by 40.
 */
export const shopCoupon = () => svg(50, 40, place(ticket(GREEN[200], sign(SHOP, 27, WHITE, 1.1)), 1, 5, 0.75));

/**
 * A ticket of its own for this small size: half circles of radius 3 are cut from both sides
 * between y = 9 and 15, and three short dashes at x = 21 mark the tear line.
 */
const smallTicket = (colour: string) => () =>
  svg(
    32,
    24,
    path(
      'M4 3H28A2 2 0 0 1 30 5V9A3 3 0 0 0 30 15V19A2 2 0 0 1 28 21H4A2 2 0 0 1 2 19V15A3 3 0 0 0 2 9V5A2 2 0 0 1 4 3Z',
      colour,
    ) +
      line('M21 7V8.4M21 11.3V12.7M21 15.6V17', WHITE, 1.6) +
      line('M8 9H15M8 14H13', WHITE, 1.8),
  );
export const shopTickets = {
  green: smallTicket(GREEN[200]),
  gray: smallTicket(GREY[700]),
  blue: smallTicket(SUB_BLUE[200]),
};

/** The torn-off end of a partner coupon; the small ticket is laid over its round ground. */
export function couponEnd(used: boolean): string {
  // Both left corners are bitten out by half circles of radius 8, the right ones are rounded. The
  // bites end at y = 8 and 88, so the dashed line from 16 to 80 keeps 8 clear of each.
  const paper = 'M0 0A8 8 0 0 0 16 0H88A8 8 0 0 1 96 8V88A8 8 0 0 1 88 96H16A8 8 0 0 0 0 96Z';
  return svg(
    96,
    96,
    [
      path(paper, WHITE),
      line('M8 16V80', GREY[500], 1.6, { strokeDasharray: '3 6' }),
      circle(used ? 64 : 66, 48, 25, used ? GREY[400] : tint(GREEN[100], 0.78)),
    ].join(''),
  );
}

/**
 * The circles reach beyond the ground on purpose of the layout: the one at 350 with radius 90
 * extends to x = 440, so only part of it lies on the 390 wide header.
 */
export function couponHeader(): string {
  const lighter = mix(GREEN[200], WHITE, 0.12);
  return svg(
    390,
    120,
    [
      rect(0, 0, 390, 120, 0, GREEN[200]),
      circle(350, 10, 90, lighter),
      circle(20, 130, 60, lighter),
      place(ticket(mix(GREEN[200], WHITE, 0.28), '', GREEN[200]), 276, 44, 1.5, -14),
    ].join(''),
  );
}

/**
 * The order of the pieces counts: the dark strip repeats the left edge of the white body and lies
 * on it, the red nose then covers the top of both, and the window comes after them. The orange
 * flame lies within the yellow one.
 */
export const booster = () =>
  svg(
    62,
    62,
    [
      circle(31, 31, 30, tint(SUB_BLUE[100], 0.75)),
      path('M31 6C40 14 44 24 43 38H19C18 24 22 14 31 6Z', WHITE),
      path('M31 6C27 14 25.6 26 26 38H19C18 24 22 14 31 6Z', NAVY[300]),
      path('M31 6C34.6 9.2 37.4 12.8 39.4 16.8H22.6C24.6 12.8 27.4 9.2 31 6Z', SUB_RED),
      circle(31, 24, 4.4, SUB_BLUE[200]),
      path('M19 28L11 40V44L19 41ZM43 28L51 40V44L43 41Z', SUB_BLUE[200]),
      path('M24 40H38L34.8 52L31 57L27.2 52Z', SUB_YELLOW[200]),
      path('M27.6 40H34.4L31 50Z', SUB_ORANGE[200]),
    ].join(''),
  );

/**
 * The coin is placed by its middle and grows with the size: 42 puts it at 21, 21 with a scale of
 * 2.
 */
export const creditTag = (size: number) => svg(size, size, place(coin(), size / 2, size / 2, size / 21));
export const insuranceSelector = () => svg(32, 32, place(glyph('insurance', 30, GREEN[200]), 16, 16));
/**
 * Half of 64 by 40 is 32 by 20, which fills the width; the offset of 6 centres it in the height of
 * 32.
 */
export const couponSelector = () => svg(32, 32, place(ticket(GREEN[200], place(percent(WHITE), 0, 0, 3)), 0, 6, 0.5));
