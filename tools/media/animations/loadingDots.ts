/** Three dots that bounce in turn while a popup over the map loads. */
import { WHITE } from '../palette';
import { circle } from '../svg';
import { documentOf, drawn, moving, SMOOTH } from './lottie';

export function loadingDots(): object {
  // A hop takes 12 frames up and 12 down. With starts at 0, 5 and 10 the last dot lands at frame
  // 34, and all three rest until the cycle ends at 64.
  const dot = (name: string, x: number, start: number) =>
    drawn(name, circle(0, 0, 11.5, WHITE), {
      position: moving([
        [start, [x, 100, 0], SMOOTH],
        [start + 12, [x, 80, 0], SMOOTH],
        [start + 24, [x, 100, 0]],
      ]),
      to: 76,
      start: -62,
    });
  return documentOf(
    'dots',
    { width: 200, height: 200 },
    { rate: 60, end: 64 },
    [dot('left', 52, 0), dot('centre', 100, 5), dot('right', 148, 10)],
    { version: '4.8.0' },
  );
}
