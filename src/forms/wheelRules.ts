import { isValidArray, isValidString } from '../foundation/values';

/** A field whose value is put together on several wheels. */
export interface WheelSelector {
  title?: string;
  titleStyle?: object;
  /**
   * One entry for each wheel: a list of labels or, from the second wheel on, one such list for every label of the wheel
   * before.
   */
  options?: unknown[];
  /** The wheels whose labels make up the value. */
  valueKeyIndex?: number[];
  button?: { title?: string };
}

/** What a wheel shows while the others stand as given. */
export function labelsOf({ options = [] }: WheelSelector, level: number, selected: readonly number[]): string[] {
  const own = options[level];
  if (!isValidArray(own)) return [];
  const following: unknown = level > 0 ? own[selected[level - 1]] : undefined;
  return isValidArray(following) ? following : own;
}

export function valueOf(selector: WheelSelector, selected: readonly number[]): string {
  return (selector.valueKeyIndex ?? [])
    .map((level) => labelsOf(selector, level, selected)[selected[level]])
    .filter(isValidString)
    .join(',');
}

/** A turned wheel sends those that follow it back to their beginning. */
export const turned = (selected: readonly number[], level: number, index: number): number[] =>
  selected.map((old, other) => (other < level ? old : other === level ? index : 0));
