/** What the answers of the service show: a partner shop, parking places, boosters and payment vendors. */
import { GREEN, GREY, mix, NAVY, SOCIAL, SUB_BLUE, SUB_ORANGE, SUB_YELLOW, tint, WHITE } from '../palette';
import { bench, building, bush, cloud, fence, lamp, rack, skyline, sun, tree } from '../shapes/street';
import { coin, shadow, shield, ticket } from '../shapes/things';
import { scooter } from '../shapes/vehicles';
import { circle, gradient, line, path, place, rect, svg } from '../svg';
import { percent } from '../markers';
import { parkingSign } from './scenes';
import { socialTile } from './placeholders';

/**
 * It must stand above `cup`, which is put together while the module loads and paints its drink in
 * this colour.
 */
const COFFEE = mix(SUB_ORANGE[200], NAVY[1000], 0.62);
const CREAM = tint(SUB_ORANGE[100], 0.72);

/** A cup in a box of 60 by 60. */
const cup = [
  line('M22 14C18 9 26 7 22 2M32 14C28 9 36 7 32 2', NAVY[400], 2.6),
  line('M46 28H50A7 7 0 0 1 50 42H44', WHITE, 4.4),
  path('M8 22H46V36A16 16 0 0 1 30 52H24A16 16 0 0 1 8 36Z', WHITE),
  path('M8 22H46V27H8Z', COFFEE),
  line('M4 57H50', WHITE, 4),
].join('');

/**
 * The cup's band from 22 to 27 has the colour of this ground and melts into it, so here the white
 * of the cup seems to begin at 27.
 */
export const shopLogo = () => svg(80, 80, rect(0, 0, 80, 80, 0, COFFEE) + place(cup, 12, 10, 1));

/**
 * Drawn upwards from its foot: the wall's lower left corner is 0, 0 and its top lies at -128, so
 * it is placed by its ground line.
 */
function shopFront(): string {
  // Ten stripes of 22 fill the wall's 220, and each ends in a half circle of radius 11, half its
  // width; these numbers must change together. Stripe 3 runs from 66 to 88 and is white, being
  // odd.
  const awning = Array.from({ length: 10 }, (_, stripe) =>
    path(
      `M${stripe * 22} 0H${stripe * 22 + 22}V20A11 11 0 0 1 ${stripe * 22} 20Z`,
      stripe % 2 ? WHITE : SUB_ORANGE[200],
    ),
  ).join('');
  // The awning comes last and hangs from -102, the lower edge of the sign band. Its scallops reach
  // -71 and so cover the upper edges of window and door.
  return [
    rect(0, -128, 220, 128, 4, CREAM),
    rect(0, -128, 220, 26, 4, COFFEE),
    line('M78 -115H142', WHITE, 5),
    rect(16, -72, 108, 52, 4, tint(SUB_BLUE[100], 0.7)),
    line('M70 -72V-20M28 -30L50 -58M84 -30L106 -58', WHITE, 3),
    rect(144, -76, 50, 76, 4, COFFEE),
    rect(151, -68, 36, 38, 3, tint(SUB_BLUE[100], 0.7)),
    circle(187, -26, 2.6, SUB_YELLOW[100]),
    place(awning, 0, -102),
  ].join('');
}

export function shopBanner(page: 1 | 2): string {
  const [w, h] = [360, 200];
  // Front and bush stand at 168, two below the start of the pavement at 166, so no gap shows under
  // them. The scooter's wheels are at 100 in its own box: 112 + 100 × 0.7 = 182, the height of its
  // shadow.
  const front = [
    place(skyline(380, 120, NAVY[300]), -8, 168),
    rect(0, 166, w, 34, 0, GREY[500]),
    place(shopFront(), 66, 168),
    place(bush(34), 28, 168),
    shadow(302, 182, 74, 0.2),
    place(scooter(), 262, 112, 0.7),
  ].join('');
  // The saucer line at 57 in the cup lands at 52 + 57 × 1.5 = 137.5, and its stroke of 6 ends at
  // 140.5, just above the counter's edge at 142.
  const counter = [
    rect(0, 0, w, h, 0, CREAM),
    circle(96, 52, 26, SUB_YELLOW[100], { fillOpacity: 0.4 }) +
      line('M96 0V38', COFFEE, 2.4) +
      path('M80 52A16 16 0 0 1 112 52Z', COFFEE),
    circle(262, 52, 26, SUB_YELLOW[100], { fillOpacity: 0.4 }) +
      line('M262 0V38', COFFEE, 2.4) +
      path('M246 52A16 16 0 0 1 278 52Z', COFFEE),
    rect(0, 148, w, 52, 0, COFFEE),
    rect(0, 142, w, 10, 0, mix(COFFEE, WHITE, 0.3)),
    circle(180, 100, 58, SUB_ORANGE[200]),
    place(cup, 138, 52, 1.5),
  ].join('');
  const sky =
    gradient('sky', tint(SUB_BLUE[100], 0.6), NAVY[100]) + rect(0, 0, w, h, 0, 'url(#sky)') + place(sun(13), 320, 34);
  return svg(w, h, page === 1 ? sky + front : counter);
}

/** A parking place with its white lines; each number is another corner of the city. */
export function parkingPlace(number: number): string {
  // Takes whole numbers from 0 up, because remainders of it index the lists below. Number 4 gets
  // the second wall colour, the building at 176 and the lamp, without a scooter; number 5 gets the
  // third colour, the building at 146, the fence and a scooter.
  const size = 320;
  const walls = [NAVY[400], tint(SUB_ORANGE[200], 0.62), tint(SUB_BLUE[100], 0.62)];
  const beside = [
    place(tree(1.5), 52, 214),
    place(rack(3), 20, 222, 1.1),
    place(bench(), 14, 222, 1.2),
    place(bush(74), 8, 214),
    place(lamp(), 40, 222, 1.3),
    place(fence(72), 8, 222, 1.1),
  ];
  return svg(
    size,
    size,
    [
      gradient('sky', tint(SUB_BLUE[100], 0.55), NAVY[100]) + rect(0, 0, size, size, 0, 'url(#sky)'),
      place(cloud(1.3), 30 + number * 24, 58),
      place(skyline(340, 130, NAVY[300]), -number * 9, 200),
      place(building(120, 126, walls[number % 3]), 176 - (number % 2) * 30, 204),
      rect(0, 202, size, 120, 0, GREY[500]),
      rect(0, 202, size, 6, 0, GREY[600]),
      beside[number % beside.length],
      path('M96 232H286L312 296H62Z', tint(SUB_BLUE[200], 0.5)),
      line('M96 232L62 296M160 232L146 296M224 232L230 296M286 232L312 296M96 232H286', WHITE, 6),
      place(parkingSign(), 284, 226, 1),
      number % 2 ? shadow(178, 272, 92, 0.2) + place(scooter(), 132, 174, 0.98) : '',
    ].join(''),
  );
}

const pack = (ground: string, content: string) => svg(62, 62, circle(31, 31, 30, ground) + content);
/**
 * The entries have no names, so a caller can tell them apart by position alone.
 */
export const boosters = [
  () =>
    pack(
      tint(GREEN[100], 0.75),
      place(ticket(GREEN[100]), 15, 9, 0.62, 10) +
        place(ticket(GREEN[200], place(percent(WHITE), 0, 0, 3)), 8, 24, 0.68, -6),
    ),
  () => pack(tint(SUB_YELLOW[100], 0.7), place(coin(), 40, 24, 1.05) + place(coin(), 24, 36, 1.45)),
  () =>
    pack(tint(SUB_BLUE[100], 0.75), place(shield(SUB_BLUE[200], line('M-10 0.6L-3 8L11 -7', WHITE, 6)), 11.6, 9, 0.65)),
];

/** Payment vendors are tiles in their colour, as the sign-in services are; a plain card is drawn. */
export const vendors: Record<string, () => string> = {
  card: () =>
    svg(
      40,
      40,
      rect(2, 7, 36, 26, 5, NAVY[800]) +
        rect(2, 13, 36, 5, 0, NAVY[1000]) +
        rect(7, 23, 9, 5, 1.4, SUB_YELLOW[100]) +
        line('M26 27H33', NAVY[400], 2),
    ),
  kakao_pay: () => socialTile('K', SOCIAL.socialKakao, SOCIAL.socialKakaoText),
  toss_pay: () => socialTile('T', SUB_BLUE[200]),
};
