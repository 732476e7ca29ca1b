import { isValidNumber, isValidObject, isValidString } from '../../../../src/foundation/values';
import type { Size } from '../style/screen';

export type Rect = { left: number; top: number; width: number; height: number };

/** The measured anchor, and the size of the bubble once it is known. */
export type TooltipLayout = {
  xOffset: number;
  yOffset: number;
  elementWidth: number;
  elementHeight: number;
  tooltipWidth?: number | string;
  tooltipHeight?: number | string;
};

type PlacementOptions = {
  /** Kept free between the bubble and the sides of the screen. */
  padding?: number;
  /** Extra gap between anchor and pointer. */
  offset?: number;
  withPointer?: boolean;
  forceTop?: boolean;
  forceBottom?: boolean;
};

const POINTER_SIZE = 8;

/** A number, or a text such as "25%" of a side of the screen. */
export function ToScreenLength(length: unknown, side: number): number | undefined {
  if (isValidNumber(length)) return length;
  if (!isValidObject(length)) return undefined;
  const isShare = isValidString(length) && length.includes('%');
  const value = Number(isShare ? length.replace('%', '') : length);
  if (Number.isNaN(value)) return undefined;
  return isShare ? (side * value) / 100 : value;
}

/** Where the bubble and its pointer go: above an anchor in the lower half of the screen, else below it. */
export function GetTooltipPlacement(
  { xOffset, yOffset, elementWidth, elementHeight, tooltipWidth, tooltipHeight }: TooltipLayout,
  { padding = 16, offset = 0, withPointer = true, forceTop = false, forceBottom = false }: PlacementOptions,
  screen: Size,
): { bubble: Rect; pointer: Rect; pointsDown: boolean } {
  const givenHeight = ToScreenLength(tooltipHeight, screen.height);
  const width = ToScreenLength(tooltipWidth, screen.width) ?? elementWidth;
  const height = givenHeight ?? elementHeight;
  const centerX = xOffset + elementWidth / 2;
  const centerY = yOffset + elementHeight / 2;
  const gap = withPointer ? POINTER_SIZE : 0;

  const above = forceTop || (!forceBottom && centerY > screen.height / 2);
  const top = above ? yOffset - (givenHeight ?? 0) - gap - offset : yOffset + elementHeight + gap + offset;
  const pointerTop = above ? yOffset - gap - offset : yOffset + elementHeight + offset;

  let left = Math.max(centerX - width / 2, padding);
  if (left + width > screen.width - padding) left = screen.width - width - padding;

  return {
    bubble: { left, top, width, height },
    pointer: { left: centerX - POINTER_SIZE / 2, top: pointerTop, width: POINTER_SIZE, height: POINTER_SIZE },
    pointsDown: above,
  };
}

type Directions = number | { width?: number; height?: number };

const directions = (value: Directions) =>
  isValidNumber(value) ? { width: value, height: value } : { width: value?.width ?? 0, height: value?.height ?? 0 };

/** A rectangle grown by `inset` on every side and moved by `offset`. */
export function InflateRect({
  rect = {},
  inset = 0,
  offset = 0,
}: {
  rect?: Partial<Rect>;
  inset?: Directions;
  offset?: Directions;
}): Rect {
  const { left = 0, top = 0, width = 0, height = 0 } = rect;
  const grow = directions(inset);
  const move = directions(offset);
  return {
    left: left - grow.width + move.width,
    top: top - grow.height + move.height,
    width: width + 2 * grow.width,
    height: height + 2 * grow.height,
  };
}
