export const MARGIN = 8;
export const RADIUS = 6;
export const ARROW = { width: 16, height: 12 };

export interface CaptionPlace {
  /** Of the whole bubble, from the left edge of the map. */
  left: number;
  /** Of the arrow, from the left edge of the bubble. */
  arrowPosition: number;
}

/** Keeps a bubble on the map, with its arrow under the tapped spot as far as the margins allow. */
export function getBoundPopupPosition(x: number, width: number, mapWidth: number): CaptionPlace {
  let left = Math.max(MARGIN, x - width / 2);
  if (left + width > mapWidth) left = mapWidth - width - MARGIN;
  const furthest = mapWidth - left - ARROW.width - RADIUS - MARGIN;
  return { left, arrowPosition: Math.min(Math.max(RADIUS, x - left - ARROW.width / 2), furthest) };
}
