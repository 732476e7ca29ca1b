/*
 * Compares, extends and reorders lists that may be missing. The comparisons share `equalBy`, after
 * sorting copies where order shouldn't count. The insert functions change the list they are given,
 * and the reordering ones return a new one.
 */
import { getValidObject, type AnyRecord } from '../foundation/values';

export function CountMap<T>(count: number, fn: (index: number) => T): T[] {
  // A negative, missing or NaN count gives an empty list.
  return Array.from({ length: Math.max(0, count || 0) }, (_, index) => fn(index));
}

type Maybe<T> = T[] | null | undefined;

function equalBy<T>(a: Maybe<T>, b: Maybe<T>, same: (first: T, second: T) => boolean): boolean {
  // A missing list equals nothing, not even another missing one.
  if (!a || !b) return false;
  return a === b || (a.length === b.length && a.every((item, index) => same(item, b[index])));
}

function sorted<T>(list: Maybe<T>, value: (item: T) => unknown): Maybe<T> {
  // Sorts a copy, so comparing never reorders the caller's list; a missing list is passed on as it
  // is.
  return list && [...list].sort((first, second) => Number(value(first)) - Number(value(second)));
}

export function arraysEqualByKey(a: Maybe<AnyRecord>, b: Maybe<AnyRecord>, key: string): boolean {
  return equalBy(a, b, (first, second) => first?.[key] === second?.[key]);
}

export function arraysEqualByNumber(a: Maybe<number>, b: Maybe<number>, sort = true): boolean {
  const order = (list: Maybe<number>) => (sort ? sorted(list, Number) : list);
  return equalBy(order(a), order(b), (first, second) => first === second);
}

export function arraysEqualByOjectId(a: Maybe<AnyRecord>, b: Maybe<AnyRecord>, sort = true): boolean {
  const order = (list: Maybe<AnyRecord>) => (sort ? sorted(list, (item) => item?.id) : list);
  return equalBy(order(a), order(b), (first, second) => first?.id === second?.id);
}

/**
 * Order counts here: the strings are compared position by position.
 */
export function arraysEqualByString(a: Maybe<string>, b: Maybe<string>): boolean {
  return equalBy(a, b, (first, second) => first.localeCompare(second) === 0);
}

export function edgesEqualByOjectId(a: Maybe<AnyRecord>, b: Maybe<AnyRecord>): boolean {
  const id = (edge: AnyRecord) => getValidObject(edge, 'node', 'id');
  return equalBy(sorted(a, id), sorted(b, id), (first, second) => id(first) === id(second));
}

/**
 * Returns whether the list grew.
 */
export function insertIdToArray<T>(list: T[], id: T): boolean {
  if (list.includes(id)) return false;
  list.push(id);
  return true;
}

export function insertObjectToArray<T extends AnyRecord>(list: T[], item: T, key = 'id'): boolean {
  // Two items that both lack the key count as the same, so the second is refused.
  if (list.some((held) => held[key] === item[key])) return false;
  list.push(item);
  return true;
}

/** The items in the order of their ids; with `remove` each one found also leaves `items`. */
export function sortArrayByIDArray<T extends AnyRecord>(items: Maybe<T>, ids: Maybe<unknown>, remove = false): T[] {
  // Unless items are to be removed, lists of different length aren't matched at all: a copy in the
  // old order comes back.
  if (!items || !ids || (!remove && items.length !== ids.length)) return [...(items ?? [])];
  const result: T[] = [];
  for (const id of ids) {
    const index = items.findIndex((item) => item.id === id);
    // An id without an item is skipped, so the result can be shorter than `ids`.
    if (index < 0) continue;
    result.push(items[index]);
    if (remove) items.splice(index, 1);
  }
  return result;
}

export function sortArrayByIndexArray<T>(items: Maybe<T>, indexes: Maybe<number>): T[] {
  if (!items || !indexes || items.length !== indexes.length) return [...(items ?? [])];
  // Indexes outside the list are dropped: [2, 0, 5] on three items gives the third and the first.
  return indexes.filter((index) => index >= 0 && index < items.length).map((index) => items[index]);
}
