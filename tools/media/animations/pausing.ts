/** A padlock that sways on its shackle and comes to rest: the ride is paused, the vehicle locked. */
import { GREEN, WHITE } from '../palette';
import { circle, line, rect } from '../svg';
import { documentOf, drawn, moving } from './lottie';

const SHACKLE = [20, 7];

const padlock = [
  line('M13 18V13A7 7 0 0 1 27 13V18', WHITE, 3.4),
  rect(8, 17, 24, 18, 4.6, WHITE),
  circle(20, 24.4, 2.7, GREEN[200]),
  line('M20 25V29', GREEN[200], 2.6),
].join('');

export function pausing(): object {
  return documentOf('pausing', { width: 40, height: 40 }, { rate: 30, end: 90 }, [
    drawn('padlock', padlock, {
      anchor: SHACKLE,
      position: SHACKLE,
      rotation: moving([
        [0, 0],
        [9, 11],
        [21, -9],
        [32, 6],
        [42, -3],
        [51, 0],
        [90, 0],
      ]),
    }),
  ]);
}
