/** Where everything lies on the screen, after scrolling and transforms. */
import type { Placed } from './layout';

export type Spot = {
  one: Placed;
  /** What it lies in. */
  parent?: Spot;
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
  const go = (one: Placed, parent: Spot | undefined, at: { x: number; y: number; scale: number }) => {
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
    const opacity = (parent?.opacity ?? 1) * Number(view.props.opacity ?? 1);
    const spot = { one, parent, x, y, width: frame.width * scale, height: frame.height * scale, opacity };
    spots.push(spot);
    const scroll = view.handle.scroll ?? { x: 0, y: 0 };
    const inner = { x: x - scroll.x * scale, y: y - scroll.y * scale, scale };
    for (const child of layered(one)) go(child, spot, inner);
  };
  placed.forEach((one) => go(one, undefined, { x: 0, y: 0, scale: 1 }));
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
