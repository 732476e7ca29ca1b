export type Placement = { scale: number; offsetX: number; offsetY: number };

type Axis = {
  scale: number;
  offset: number;
  /** Length of the view and of its content. */
  view: number;
  content: number;
  /** How far the content's edges may stand inside the view's. */
  before: number;
  after: number;
};

/** The offset that keeps the content from leaving a gap at either edge. */
export function boundedOffset({ scale, offset, view, content, before, after }: Axis): number {
  const centre = view / 2;
  const half = content / 2;
  if (centre + (offset - half) * scale > before) return half - (centre - before) / scale;
  if (centre + (offset + half) * scale < view - after) return (view - centre - after) / scale - half;
  return offset;
}
