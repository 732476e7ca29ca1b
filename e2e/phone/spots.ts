/** Where everything lies on the screen, after scrolling and transforms. */
import type { Placed } from './layout';

export type Spot = {
  one: Placed;
  /** What it lies in, from the outermost. */
  around: Placed[];
  x: number;
  y: number;
  width: number;
  height: number;
  opacity: number;
};

/** In the order in which they are painted. */
export const layered = ({ children }: Placed): Placed[] =>
  children
    .map((child, place) => ({ child, place, layer: Number(child.view.props.zIndex ?? 0) }))
    .sort((a, b) => a.layer - b.layer || a.place - b.place)
    .map(({ child }) => child);

export function spotsOf(placed: Placed[]): Spot[] {
  const spots: Spot[] = [];
  const go = (one: Placed, around: Placed[], at: { x: number; y: number; scale: number }, clear: number) => {
    const { frame, view } = one;
    const { transform, display } = view.props;
    if (display === 'none') return;
    let { scale } = at;
    let x = at.x + frame.x * scale;
    let y = at.y + frame.y * scale;
    for (const step of Array.isArray(transform) ? transform : []) {
      const [[name, value]] = Object.entries<any>(step) as [[string, any]];
      const by = (whole: number) => (typeof value === 'string' ? (parseFloat(value) / 100) * whole : value) * scale;
      if (name === 'translateX') x += by(frame.width);
      if (name === 'translateY') y += by(frame.height);
      if (name === 'scale') {
        x += (frame.width * scale * (1 - value)) / 2;
        y += (frame.height * scale * (1 - value)) / 2;
        scale *= value;
      }
    }
    const opacity = clear * Number(view.props.opacity ?? 1);
    spots.push({ one, around, x, y, width: frame.width * scale, height: frame.height * scale, opacity });
    const scroll = view.handle.scroll ?? { x: 0, y: 0 };
    const inner = { x: x - scroll.x * scale, y: y - scroll.y * scale, scale };
    for (const child of layered(one)) go(child, [...around, one], inner, opacity);
  };
  placed.forEach((one) => go(one, [], { x: 0, y: 0, scale: 1 }, 1));
  return spots;
}

const PICTURES = /[\uE000-\uF8FF\uFFFC]/g;

/** What a rider reads there, without the pictures in it. */
export const textOf = ({ paragraph }: Placed): string =>
  (paragraph?.lines.map(({ parts }) => parts.map(({ text }) => text).join('')).join(' ') ?? '')
    .replace(PICTURES, '')
    .trim();
