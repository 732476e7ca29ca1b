/**
 * Over the streets of the home screen's map button: two pins hop in turn, first the right one, then the left one. For the
 * other half of the time nothing moves, since a phone pays for each picture that differs from the last.
 */
import { GREEN, NAVY, SUB_BLUE, SUB_YELLOW, WHITE } from '../palette';
import { mapPin } from '../shapes/things';
import { circle, ellipse, line } from '../svg';
import { documentOf, drawn, FALL, moving, RISE, SMOOTH, type Key } from './lottie';

/** Heights that a pin reaches, each with the frame where it lands again. */
const HOPS = [
  [40, 24],
  [15, 40],
  [6, 51],
  [2, 58],
] as const;

function pin(name: string, drawing: string, x: number, y: number, start: number) {
  const height: Key[] = [[start, [x, y, 0], RISE]];
  const shape: Key[] = [[start, [100, 100, 100]]];
  const shadow: Key[] = [[start, [100, 100, 100]]];
  let from = 0;
  for (const [hop, land] of HOPS) {
    const top = (from + land) / 2;
    const squeeze = hop / 3;
    height.push([start + top, [x, y - hop, 0], FALL], [start + land, [x, y, 0], RISE]);
    shape.push(
      [start + land - 2, [100, 100, 100]],
      [start + land + 1, [100 + squeeze, 100 - squeeze, 100]],
      [start + land + 5, [100, 100, 100]],
    );
    shadow.push([start + top, [100 - hop, 100 - hop, 100]], [start + land, [100, 100, 100]]);
    from = land;
  }
  return [
    drawn(name, drawing, { position: moving(height), scale: moving(shape) }),
    drawn(`${name} 그림자`, ellipse(0, 0, 9, 2.8, NAVY[1000], { fillOpacity: 0.22 }), {
      position: [x, y],
      scale: moving(shadow),
    }),
  ];
}

export function mapButton(): object {
  const ring = circle(0, 0, 11, SUB_BLUE[100], { fillOpacity: 0.4 });
  const [right, rightShadow] = pin('마커', mapPin(GREEN[200], 'scooter'), 122, 84, 0);
  const [left, leftShadow] = pin('마커2', mapPin(SUB_YELLOW[200], 'bike'), 36, 98, 67);
  const pulse = (start: number): Key[] => [
    [start, [60, 60, 100]],
    [start + 50, [170, 170, 100], 'hold'],
  ];
  const fade = (start: number): Key[] => [
    [start, 100],
    [start + 50, 0, 'hold'],
  ];
  return documentOf('Frame 5792', { width: 158, height: 186 }, { rate: 29.97, end: 292 }, [
    right,
    left,
    rightShadow,
    leftShadow,
    drawn('위치', circle(0, 0, 6.4, WHITE) + circle(0, 0, 4.6, SUB_BLUE[200]), { position: [79, 62] }),
    drawn('위치 물결', ring, {
      position: [79, 62],
      scale: moving([0, 73].flatMap(pulse)),
      opacity: moving([0, 73].flatMap(fade)),
    }),
    drawn('길', line('M36 98L61 91L79 62L104 66L122 84', GREEN[100], 3, { strokeDasharray: '0.1 6' }), {
      opacity: moving([
        [0, 70, SMOOTH],
        [63, 100, SMOOTH],
        [126, 70],
      ]),
    }),
  ]);
}
