/** The pictures beside the service's news, one for each of the built-in posts: 172 by 120. */
import { GREEN, mix, NAVY, SUB_BLUE, SUB_ORANGE, SUB_YELLOW, tint, WHITE } from '../palette';
import { figure, helmet, RIDER, RIDING } from '../shapes/people';
import { cloud, skyline, sun, tree } from '../shapes/street';
import { coin, foldedMap, mapPin, shadow, shield } from '../shapes/things';
import { scooter } from '../shapes/vehicles';
import { circle, line, path, place, rect, svg } from '../svg';
import { bus, parkingSign } from './scenes';

/**
 * Later pieces cover earlier ones: sky, houses, ground, then the content. The houses stand at
 * height 100 and the ground begins at 99, which hides their lower edge. Both take their colour
 * from the sky, so one colour sets the mood of the scene.
 */
const street = (sky: string, content: string) => () =>
  svg(
    172,
    120,
    rect(0, 0, 172, 120, 0, sky) +
      place(skyline(190, 62, mix(sky, NAVY[500], 0.24)), -8, 100) +
      rect(0, 99, 172, 21, 0, mix(sky, NAVY[700], 0.3)) +
      content,
  );

/**
 * For single objects: a paler disc in the middle of a plain ground, with the content over it.
 */
const sheet = (ground: string, content: string) => () =>
  svg(172, 120, rect(0, 0, 172, 120, 0, ground) + circle(86, 60, 50, mix(ground, WHITE, 0.35)) + content);

/**
 * Fourteen slanted strokes in one path, 12 apart. The remainder scatters their heights without
 * chance, so each build draws the same rain: the first three start at 34, 57 and 40, and none
 * starts below 73.
 */
const rain = Array.from({ length: 14 }, (_, drop) => `M${12 + drop * 12} ${34 + ((drop * 23) % 40)}l-4 10`).join('');
/**
 * Drawn around the origin, so that place can set it anywhere.
 */
const leaf =
  path('M-24 20C-30 -12 -6 -28 27 -28C29 8 9 30 -15 25L-24 31Z', GREEN[200]) + line('M-18 22L10 -11', WHITE, 4);

/**
 * The entries have no keys and are told apart by position alone, so their order matters. Within a
 * scene a shadow comes before the scooter that stands on it, and the rain before both, which keeps
 * it behind them.
 */
export const blogPictures: readonly (() => string)[] = [
  street(
    tint(SUB_BLUE[100], 0.7),
    place(sun(9), 146, 22) + shadow(86, 109, 60, 0.2) + place(scooter() + figure(RIDING, RIDER), 60, 55, 0.54),
  ),
  sheet(tint(SUB_ORANGE[100], 0.45), place(helmet(), 84, 66, 3)),
  street(
    tint(GREEN[100], 0.75),
    place(parkingSign(), 126, 104, 0.84) +
      place(tree(0.8), 30, 102) +
      shadow(80, 109, 56, 0.2) +
      place(scooter(), 52, 48, 0.6),
  ),
  street(
    NAVY[400],
    place(cloud(1.1, NAVY[200]), 24, 34) +
      place(cloud(0.9, WHITE), 98, 30) +
      line(rain, SUB_BLUE[100], 2.2) +
      shadow(84, 109, 56, 0.2) +
      place(scooter(), 56, 48, 0.6),
  ),
  street(
    tint(SUB_YELLOW[100], 0.6),
    place(bus(), 10, 62, 0.64) +
      line('M86 60C96 50 108 50 114 58M106 58L114.6 59L116 50', GREEN[300], 3.4) +
      place(scooter(), 108, 56, 0.52),
  ),
  sheet(tint(SUB_BLUE[100], 0.5), place(foldedMap(), 36, 30, 1.16) + place(mapPin(GREEN[200], 'scooter'), 92, 72, 1.1)),
  sheet(tint(GREEN[100], 0.55), place(leaf, 76, 58) + place(coin(), 118, 86, 1.5) + place(coin(), 132, 60, 1)),
  sheet(
    tint(SUB_BLUE[100], 0.65),
    place(shield(SUB_BLUE[200], line('M-10 0.6L-3 8L11 -7', WHITE, 6)), 94, 22, 1.05) + place(scooter(), 34, 44, 0.62),
  ),
];
