/** Every animation: name of its file, size, document. The served ones lie on the picture host. */
import { coupon, student } from './academy';
import { levelUp } from './levelUp';
import { loadingDots } from './loadingDots';
import { mapButton } from './mapButton';
import { mapLoading } from './mapLoading';
import { pausing } from './pausing';
import { rideEnding } from './rideEnding';

/**
 * With `served` the build writes the document into the service's folder, otherwise into the app's
 * own resources.
 */
export type Animation = { name: string; width: number; height: number; document: object; served?: boolean };

/**
 * Sizes are repeated by hand and have to equal those inside each document, such as 158 by 186 for
 * the map button. Each call draws everything anew, so the build calls it once, after the outline
 * kit has loaded.
 */
export const animations = (): Animation[] => [
  { name: 'mapButton', width: 158, height: 186, document: mapButton() },
  { name: 'rideEnding', width: 150, height: 150, document: rideEnding() },
  { name: 'pausing', width: 40, height: 40, document: pausing() },
  { name: 'mapLoading', width: 127, height: 95, document: mapLoading() },
  { name: 'loadingDots', width: 200, height: 200, document: loadingDots() },
  { name: 'levelUp', width: 390, height: 844, document: levelUp() },
  { name: 'edu_girl-0126', width: 343, height: 256, document: student(), served: true },
  { name: 'edu_coupon-0126', width: 343, height: 200, document: coupon(), served: true },
];
