/**
 * Turns strokes and shapes into one outline. A font knows filled outlines only, and fills an inner one that runs the
 * same way as the outer one; strokes that are widened and united here come out with their holes open.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

export type Part = {
  d: string;
  /** Width of the line; without it the shape is filled. */
  stroke?: number;
  /** Takes the part away from everything before it. */
  cut?: boolean;
  square?: boolean;
};

type KitPath = {
  copy(): KitPath;
  stroke(options: { width: number; join: unknown; cap: unknown }): KitPath | null;
  simplify(): KitPath | null;
  op(other: KitPath, operation: unknown): KitPath | null;
  transform(...matrix: number[]): KitPath | null;
  toCmds(): number[][];
  delete(): void;
};
type Kit = {
  FromSVGString(d: string): KitPath | null;
  NewPath(): KitPath;
  StrokeJoin: { ROUND: unknown; MITER: unknown };
  StrokeCap: { ROUND: unknown; BUTT: unknown };
  PathOp: { UNION: unknown; DIFFERENCE: unknown };
};

let kit: Kit | undefined;

export async function loadOutlineKit(): Promise<void> {
  const load = createRequire(import.meta.url);
  const wasmBinary = readFileSync(load.resolve('pathkit-wasm/bin/pathkit.wasm'));
  const start = load('pathkit-wasm/bin/pathkit.js') as (options: object) => Promise<Kit>;
  // With a global fetch the kit believes to be in a browser and asks the network for its own file.
  const fetchOfNode = globalThis.fetch;
  Reflect.deleteProperty(globalThis, 'fetch');
  try {
    kit = await new Promise<Kit>((resolve) => void start({ wasmBinary }).then((ready) => resolve({ ...ready })));
  } finally {
    globalThis.fetch = fetchOfNode;
  }
}

export type Point = [number, number];

/** Part of a circle as plain curves: the kit's own conversion writes dozens of them where four are exact enough. */
function arcCurves(from: Point, control: Point, to: Point, weight: number, halvings = 2): Point[] {
  if (!halvings) return [control, to];
  const share = 1 / (1 + weight);
  const toward = (end: Point): Point => [
    (end[0] + weight * control[0]) * share,
    (end[1] + weight * control[1]) * share,
  ];
  const first = toward(from);
  const second = toward(to);
  const middle: Point = [(first[0] + second[0]) / 2, (first[1] + second[1]) / 2];
  const next = Math.sqrt((1 + weight) / 2);
  return [...arcCurves(from, first, middle, next, halvings - 1), ...arcCurves(middle, second, to, next, halvings - 1)];
}

/** The letter of a piece, by the number of its points. */
const LETTERS = ['', 'L', 'Q', 'C'];
const [MOVE, CONIC, CLOSE] = [0, 3, 5];

/** One line or outline: the points of each piece, the last of which is where the next one starts. */
export type Contour = { start: Point; pieces: Point[][]; closed: boolean };

/** The pieces of a drawn path, arcs as plain curves. */
export function pathContours(d: string): Contour[] {
  const shape = kit?.FromSVGString(d);
  if (!shape) throw new Error(`Not a path: ${d}`);
  const found = contours(shape.toCmds());
  shape.delete();
  return found;
}

function contours(commands: number[][]): Contour[] {
  const found: Contour[] = [];
  let at: Point = [0, 0];
  for (const [verb, ...values] of commands) {
    if (verb === CLOSE) {
      const last = found.at(-1);
      if (last) last.closed = true;
      continue;
    }
    const points: Point[] = [];
    for (let index = 0; index + 1 < values.length; index += 2) points.push([values[index], values[index + 1]]);
    if (verb === MOVE) {
      found.push({ start: points[0], pieces: [], closed: false });
    } else if (verb === CONIC) {
      const curves = arcCurves(at, points[0], points[1], values[4]);
      for (let index = 0; index < curves.length; index += 2) found.at(-1)?.pieces.push(curves.slice(index, index + 2));
    } else {
      found.at(-1)?.pieces.push(points);
    }
    at = points.at(-1) ?? at;
  }
  return found;
}

const corners = ({ start, pieces }: Contour): Point[] => [start, ...pieces.flat()];

function area(points: Point[]): number {
  return points.reduce((sum, [x, y], index) => {
    const [nextX, nextY] = points[(index + 1) % points.length];
    return sum + x * nextY - nextX * y;
  }, 0);
}

function contains(points: Point[], [x, y]: Point): boolean {
  let inside = false;
  points.forEach(([x1, y1], index) => {
    const [x2, y2] = points[(index + 1) % points.length];
    if (y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1) inside = !inside;
  });
  return inside;
}

function reversed({ start, pieces, closed }: Contour): Contour {
  const ends = [start, ...pieces.map((piece) => piece[piece.length - 1])];
  return {
    closed,
    start: ends[ends.length - 1],
    pieces: pieces.map((piece, index) => [...piece.slice(0, -1).reverse(), ends[index]]).reverse(),
  };
}

/** Outlines run one way and their holes the other: else a font fills the holes. */
function pathText(commands: number[][]): string {
  const all = contours(commands).filter(({ pieces }) => pieces.length > 1);
  const shapes = all.map(corners);
  return all
    .map((contour, index) => {
      const depth = shapes.filter((shape, other) => other !== index && contains(shape, contour.start)).length;
      const forward = area(shapes[index]) > 0;
      const { start, pieces } = forward === (depth % 2 === 0) ? contour : reversed(contour);
      const curves = pieces.map((piece) => LETTERS[piece.length] + piece.flat().map(Math.round).join(' '));
      return `M${start.map(Math.round).join(' ')}${curves.join('')}Z`;
    })
    .join('');
}

/** Unites the parts, scales the outline and moves it; one text for each closed shape would lose the holes, so one text. */
export function outline(parts: Part[], scale = 1, x = 0, y = 0): string {
  if (!kit) throw new Error('loadOutlineKit comes first');
  const whole = kit.NewPath();
  for (const part of parts) {
    const shape = kit.FromSVGString(part.d);
    if (!shape) throw new Error(`Not a path: ${part.d}`);
    if (part.stroke) {
      shape.stroke({
        width: part.stroke,
        join: part.square ? kit.StrokeJoin.MITER : kit.StrokeJoin.ROUND,
        cap: part.square ? kit.StrokeCap.BUTT : kit.StrokeCap.ROUND,
      });
    }
    shape.simplify();
    whole.op(shape, part.cut ? kit.PathOp.DIFFERENCE : kit.PathOp.UNION);
    shape.delete();
  }
  whole.transform(scale, 0, x, 0, scale, y, 0, 0, 1);
  const d = pathText(whole.toCmds());
  whole.delete();
  return d;
}
