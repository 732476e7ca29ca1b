import { isValidArray, isValidNumber } from '../../../../src/foundation/values';

/** Added to a filling row, so that a short list can still be pulled. */
const OVERFILL = 0.1;

export type Row<T> =
  | { kind: 'header' | 'noItem' | 'moreItem' | 'blankView'; height: number }
  | { kind: 'item'; height: number; item: T; index: number };

type RowSource<T> = {
  data?: readonly T[] | null;
  itemHeight?: number;
  header?: { height?: number };
  noItem?: { height?: number };
  moreItem?: { height?: number };
};

/**
 * The rows of a list from top to bottom. Every height is known beforehand, so that the place of each row follows by
 * counting; the blank row at the end fills what a short list leaves of the visible height.
 */
export function listRows<T>(source: RowSource<T>, visibleHeight: number): Row<T>[] {
  const { data, itemHeight, header, noItem, moreItem } = source;
  const rows: Row<T>[] = [];
  if (header) rows.push({ kind: 'header', height: header.height ?? 0 });
  if (isValidArray<T>(data)) {
    data.forEach((item, index) => rows.push({ kind: 'item', height: itemHeight ?? 0, item, index }));
    if (moreItem) rows.push({ kind: 'moreItem', height: moreItem.height ?? 0 });
  } else {
    rows.push({ kind: 'noItem', height: noItem?.height || visibleHeight + OVERFILL });
  }
  const taken = rows.reduce((sum, { height }) => sum + height, 0);
  const left = visibleHeight - taken;
  rows.push({ kind: 'blankView', height: isValidNumber(left) && left > 0 ? left + OVERFILL : 0 });
  return rows;
}

/** Where each row begins, and where the last one ends. */
export function rowOffsets(rows: readonly Row<unknown>[]): number[] {
  const offsets = [0];
  rows.forEach(({ height }, index) => offsets.push(offsets[index] + height));
  return offsets;
}
