/** Writes animation documents, with the same drawings that the pictures are made of. */
import { pathContours, type Contour, type Point } from '../outline';

type Json = Record<string, unknown>;
type Element = { name: string; attributes: Record<string, string>; children: Element[] };

const round = (value: number) => Math.round(value * 100) / 100;
/**
 * A value that does not change: `a` is 0 here and 1 in `moving`.
 */
const still = (value: unknown) => ({ a: 0, k: value });

/**
 * Takes `#` and six digits and gives shares of one, with full opacity at the end: `#3366cc`
 * becomes 0.2, 0.4, 0.8, 1. A colour name or a short form would not give usable numbers.
 */
function colour(text: string): number[] {
  const channels = [1, 3, 5].map((at) => Math.round((parseInt(text.slice(at, at + 2), 16) / 255) * 1000) / 1000);
  return [...channels, 1];
}

/** Reads back what the helpers of `svg.ts` write; nothing else has to be understood. */
function parse(drawing: string): Element[] {
  const root: Element = { name: 'root', attributes: {}, children: [] };
  // The elements that are not closed yet, the innermost last. A new element becomes a child of
  // that one, and a closing tag takes it off again.
  const open = [root];
  // Attributes are found only with double quotes around their values. A tag written otherwise is
  // passed over without an error.
  for (const [, end, name, attributes, single] of drawing.matchAll(
    /<(\/?)([a-zA-Z]+)((?:\s[\w-]+="[^"]*")*)\s*(\/?)>/g,
  )) {
    if (end) {
      open.pop();
      continue;
    }
    const values = [...attributes.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, key, value]) => [key, value]);
    const element: Element = { name, attributes: Object.fromEntries(values) as Record<string, string>, children: [] };
    open[open.length - 1].children.push(element);
    if (!single) open.push(element);
  }
  return root.children;
}

/**
 * Turns a contour into the three lists a player reads: points, and for each point the handles
 * toward the curve before and after it. Handles are offsets from their own point, not places, and
 * the lists must stay equally long.
 */
function bezier({ start, pieces, closed }: Contour): Json {
  const vertices: Point[] = [start];
  const into: Point[] = [[0, 0]];
  const out: Point[] = [[0, 0]];
  const toward = (from: Point, control: Point, share: number): Point => [
    round((control[0] - from[0]) * share),
    round((control[1] - from[1]) * share),
  ];
  for (const piece of pieces) {
    const from = vertices[vertices.length - 1];
    // A piece ends with its target and has its control points before that: one point is a straight
    // line, two a curve with one control point, three a curve with two. A lone control point 6
    // away thus gives a handle of 4.
    const to = piece[piece.length - 1];
    // A curve with one control point has the two of a longer one at two thirds of the way.
    const share = piece.length === 2 ? 2 / 3 : 1;
    // The way out belongs to the point before, whose entry was added with no handle in the last
    // round.
    if (piece.length > 1) out[out.length - 1] = toward(from, piece[0], share);
    vertices.push(to);
    into.push(piece.length > 1 ? toward(to, piece[piece.length - 2], share) : [0, 0]);
    out.push([0, 0]);
  }
  const last = vertices.length - 1;
  // A closed contour that has come back to its start would hold that point twice. The copy goes,
  // and its incoming handle passes to the first point, or the curve would arrive there with a
  // kink. A square of four lines keeps four points instead of five.
  if (closed && last > 0 && Math.hypot(vertices[last][0] - start[0], vertices[last][1] - start[1]) < 0.01) {
    into[0] = into[last];
    for (const list of [vertices, into, out]) list.pop();
  }
  return { i: into, o: out, v: vertices.map(([x, y]) => [round(x), round(y)]), c: closed };
}

/**
 * Gives a list because one path can have several contours, such as a shape and its hole. They
 * share one stroke and one fill, so the hole can work.
 */
function outlines({ name, attributes }: Element): Json[] {
  const value = (key: string) => Number(attributes[key] ?? 0);
  switch (name) {
    case 'path':
      return pathContours(attributes.d).map((contour) => ({ ty: 'sh', ks: still(bezier(contour)) }));
    case 'circle':
      return [{ ty: 'el', p: still([value('cx'), value('cy')]), s: still([2 * value('r'), 2 * value('r')]) }];
    case 'ellipse':
      return [{ ty: 'el', p: still([value('cx'), value('cy')]), s: still([2 * value('rx'), 2 * value('ry')]) }];
    case 'rect': {
      const [width, height] = [value('width'), value('height')];
      // Here a rectangle is placed by its centre, in the drawing by its corner: x 8 and width 24
      // give 20.
      const centre = [round(value('x') + width / 2), round(value('y') + height / 2)];
      return [{ ty: 'rc', p: still(centre), s: still([width, height]), r: still(value('rx')) }];
    }
    default:
      // Stopping the build is better than an animation that silently lacks a part.
      throw new Error(`An animation cannot show <${name}>`);
  }
}

/**
 * Reads one move, one turn and one scale, with a single space between two numbers. The order in
 * which the text names them is lost; a player scales first, then turns, then moves.
 */
function transform({ attributes }: Element): Json {
  const found = (pattern: RegExp) => (attributes.transform?.match(pattern)?.slice(1) ?? []).map(Number);
  const [x = 0, y = 0] = found(/translate\((\S+) (\S+)\)/);
  const [turn = 0] = found(/rotate\((\S+)\)/);
  const [scaleX = 1, scaleY = scaleX] = found(/scale\(([^\s)]+)(?: (\S+))?\)/);
  return {
    ty: 'tr',
    a: still([0, 0]),
    p: still([x, y]),
    s: still([round(scaleX * 100), round(scaleY * 100)]),
    r: still(turn),
    o: still(Number(attributes.opacity ?? 1) * 100),
  };
}

/**
 * Each element becomes a group of its own, so its colours and its transform do not reach its
 * neighbours. The transform closes the list.
 */
function shape(element: Element): Json {
  if (element.name === 'g') return { ty: 'gr', it: [...shapes(element.children), transform(element)] };
  const { attributes } = element;
  const items = outlines(element);
  // The stroke goes in before the fill because what comes first lies on top, and in the drawing a
  // stroke covers its fill.
  if (attributes.stroke && attributes.stroke !== 'none') {
    // Lengths alternate between dash and gap: `0.1 6` gives a dash of 0.1 and a gap of 6.
    const dashes = (attributes['stroke-dasharray'] ?? '').split(' ').filter(Boolean);
    items.push({
      ty: 'st',
      c: still(colour(attributes.stroke)),
      o: still(Number(attributes['stroke-opacity'] ?? 1) * 100),
      w: still(Number(attributes['stroke-width'])),
      lc: attributes['stroke-linecap'] === 'round' ? 2 : 1,
      lj: attributes['stroke-linejoin'] === 'round' ? 2 : 1,
      ...(dashes.length
        ? { d: dashes.map((dash, index) => ({ n: index % 2 ? 'g' : 'd', v: still(Number(dash)) })) }
        : {}),
    });
  }
  // A missing fill paints nothing here, whereas a browser would paint it black.
  if (attributes.fill && attributes.fill !== 'none') {
    items.push({
      ty: 'fl',
      c: still(colour(attributes.fill)),
      o: still(Number(attributes['fill-opacity'] ?? 1) * 100),
      // The players ignore merged paths: holes come from the even-odd rule.
      r: attributes['fill-rule'] === 'evenodd' ? 2 : 1,
    });
  }
  return { ty: 'gr', it: [...items, transform(element)] };
}

/** The first shape of a document lies on top, the last one of a drawing. */
const shapes = (elements: Element[]): Json[] => elements.map(shape).reverse();

/**
 * Two control points of a curve from 0,0 to 1,1, with time along x and progress along y.
 */
export type Ease = readonly [x1: number, y1: number, x2: number, y2: number];
export const SMOOTH: Ease = [0.333, 0, 0.667, 1];
export const EVEN: Ease = [0.333, 0.333, 0.667, 0.667];
/** Thrown up: fast, then slower. Falling: slow, then faster. */
export const RISE: Ease = [0.2, 0.6, 0.6, 1];
export const FALL: Ease = [0.4, 0, 0.8, 0.4];

/**
 * `bend` curves the way to the next key: the first offset starts from this key's place, the second
 * from the next one's.
 */
export type Key = readonly [
  frame: number,
  value: readonly number[] | number,
  ease?: Ease | 'hold',
  bend?: readonly [Point, Point],
];

/** A value that changes: each key's ease leads to the next key. */
export function moving(keys: readonly Key[]): Json {
  return {
    a: 1,
    k: keys.map(([t, value, ease = SMOOTH, bend], index) => {
      const s = typeof value === 'number' ? [value] : value;
      // Nothing follows the last key, so an ease or hold given with it is dropped.
      if (index === keys.length - 1) return { t, s };
      // A held value stays until the next key and then jumps, so it needs no curve.
      if (ease === 'hold') return { t, s, h: 1 };
      const curve = { o: { x: ease[0], y: ease[1] }, i: { x: ease[2], y: ease[3] } };
      return { t, s, ...curve, ...(bend ? { to: bend[0], ti: bend[1] } : {}) };
    }),
  };
}

export type LayerOptions = {
  anchor?: readonly number[];
  position?: readonly number[] | Json;
  scale?: Json;
  rotation?: Json | number;
  opacity?: Json | number;
  /** The layer's own span of frames, where it differs from the document's. */
  from?: number;
  to?: number;
  start?: number;
};

/**
 * What `moving` has written passes as it is and is known by its `a`; a bare number or list is
 * wrapped as still. Only a missing value takes the initial one, so an opacity of 0 stays 0.
 */
const property = (value: unknown, initial: unknown) =>
  value && typeof value === 'object' && 'a' in value ? value : still(value ?? initial);

/**
 * `op` may stay undefined here, because the document's end is not known yet; `numbered` fills it
 * in.
 */
function layer(name: string, body: Json, options: LayerOptions): Json {
  return {
    ddd: 0,
    nm: name,
    sr: 1,
    ks: {
      o: property(options.opacity, 100),
      r: property(options.rotation, 0),
      p: property(options.position, [0, 0]),
      a: property(options.anchor, [0, 0]),
      s: property(options.scale, [100, 100]),
    },
    ao: 0,
    ip: options.from ?? 0,
    op: options.to,
    st: options.start ?? 0,
    bm: 0,
    ...body,
  };
}

export const drawn = (name: string, drawing: string, options: LayerOptions = {}) =>
  layer(name, { ty: 4, shapes: shapes(parse(drawing)) }, options);

export const shaped = (name: string, items: Json[], options: LayerOptions = {}) =>
  layer(name, { ty: 4, shapes: items }, options);

/**
 * Shows the layers of an asset as one layer. `refId` has to be the `id` of an asset handed to
 * `documentOf`.
 */
export const composed = (name: string, refId: string, w: number, h: number, options: LayerOptions = {}) =>
  layer(name, { ty: 0, refId, w, h }, options);

export type Size = { width: number; height: number };
export type Frames = { rate: number; end: number };

/** Numbers the layers and gives them the document's length where they name none of their own. */
const numbered = (layers: Json[], end: number): Json[] =>
  layers.map((entry, index) => ({ ind: index + 1, ...entry, op: entry.op ?? end }));

/**
 * Layers lie from front to back in the order given. Each asset counts its layers from 1 again, and
 * layers without an end of their own get the document's there too.
 */
export function documentOf(
  name: string,
  { width, height }: Size,
  { rate, end }: Frames,
  layers: Json[],
  more: { version?: string; assets?: { id: string; layers: Json[] }[] } = {},
): Json {
  return {
    v: more.version ?? '5.7.8',
    fr: rate,
    ip: 0,
    op: end,
    w: width,
    h: height,
    nm: name,
    ddd: 0,
    assets: (more.assets ?? []).map((asset) => ({ ...asset, layers: numbered(asset.layers, end) })),
    layers: numbered(layers, end),
    markers: [],
  };
}
