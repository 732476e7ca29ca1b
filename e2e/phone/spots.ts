/** Where everything lies on the screen, after scrolling and transforms: a picture shows it there, and a thumb finds it there. */
import type { Frame, Placed } from './layout';

/** As canvases write it. */
type Matrix = [a: number, b: number, c: number, d: number, e: number, f: number];

/** The box around it on the screen. */
export type Spot = Frame & {
  one: Placed;
  /** What it lies in. */
  parent?: Spot;
  /** Leads from its own points to those of the screen. */
  matrix: Matrix;
  opacity: number;
};

type Size = { width: number; height: number };

const move = (x: number, y: number): Matrix => [1, 0, 0, 1, x, y];
const joined = (...all: Matrix[]): Matrix =>
  all.reduce(([a, b, c, d, e, f], [g, h, i, j, k, l]) => [
    a * g + c * h,
    b * g + d * h,
    a * i + c * j,
    b * i + d * j,
    a * k + c * l + e,
    b * k + d * l + f,
  ]);

/** What the steps of a style do to a view of that size. */
export function transformOf(steps: unknown, { width, height }: Size): Matrix {
  const all = (Array.isArray(steps) ? steps : []).map((step): Matrix => {
    const [[name, value]] = Object.entries<any>(step) as [[string, any]];
    const length = (whole: number) => (typeof value === 'string' ? (parseFloat(value) / 100) * whole : value);
    if (name === 'translateX') return move(length(width), 0);
    if (name === 'translateY') return move(0, length(height));
    if (name.startsWith('scale')) return [name === 'scaleY' ? 1 : value, 0, 0, name === 'scaleX' ? 1 : value, 0, 0];
    if (!/^rotateZ?$/.test(name)) return move(0, 0);
    const turn = parseFloat(value) * (String(value).endsWith('deg') ? Math.PI / 180 : 1);
    return [Math.cos(turn), Math.sin(turn), -Math.sin(turn), Math.cos(turn), 0, 0];
  });
  return joined(move(width / 2, height / 2), ...all, move(-width / 2, -height / 2));
}

function boxOf([a, b, c, d, e, f]: Matrix, { width, height }: Size): Frame {
  const [x, y] = [
    Math.min(0, a * width) + Math.min(0, c * height) + e,
    Math.min(0, b * width) + Math.min(0, d * height) + f,
  ];
  return {
    x,
    y,
    width: Math.abs(a * width) + Math.abs(c * height),
    height: Math.abs(b * width) + Math.abs(d * height),
  };
}

/** Whether what lies in it ends at its edges. */
export const isClipping = ({ name, props }: Placed['view']): boolean =>
  props.overflow === 'hidden' || props.overflow === 'scroll' || /ScrollView|Image|Svg/.test(name);

const layerOf = ({ view }: Placed) => Number(view.props.zIndex ?? 0);
const layered = ({ children }: Placed): Placed[] =>
  children.some(layerOf) ? [...children].sort((a, b) => layerOf(a) - layerOf(b)) : children;

/** In the order in which they are painted. */
export function spotsOf(placed: Placed[]): Spot[] {
  const spots: Spot[] = [];
  const go = (one: Placed, around: Matrix, parent?: Spot) => {
    const { frame, view } = one;
    const { transform, display, opacity, contentOffset } = view.props;
    if (display === 'none') return;
    const matrix = joined(around, move(frame.x, frame.y), ...(transform ? [transformOf(transform, frame)] : []));
    const spot = {
      ...boxOf(matrix, frame),
      one,
      parent,
      matrix,
      opacity: (parent?.opacity ?? 1) * Number(opacity ?? 1),
    };
    spots.push(spot);
    const { x, y } = view.handle.scroll ?? contentOffset ?? { x: 0, y: 0 };
    const inside = x || y ? joined(matrix, move(-x, -y)) : matrix;
    for (const child of layered(one)) go(child, inside, spot);
  };
  placed.forEach((one) => go(one, move(0, 0)));
  return spots;
}

/** The spot and all that it lies in, from the inside. */
export const chainOf = (spot?: Spot): Spot[] => (spot ? [spot, ...chainOf(spot.parent)] : []);

const PICTURES = /[\uE000-\uF8FF\uFFFC]/g;

/** What a rider reads there, without the pictures in it. */
export const textOf = ({ paragraph }: Placed): string =>
  (paragraph?.lines.map(({ parts }) => parts.map(({ text }) => text).join('')).join(' ') ?? '')
    .replace(PICTURES, '')
    .trim();
