import { CloneScript, deepCopy, isExistKey, isPlainRecord, isValidObject } from '../../foundation/values';

const SHARED_KEYS = new Set(['navigation', 'ref', 'target']);

/**
 * The copy that a command gets of its props: plain records and lists are copied, functions, components and what stands
 * under `navigation`, `ref` and `target` stay the same objects. With `dataOnly` all of these are left out at the top
 * level, which makes the copy fit for storing.
 */
export function SafeCloneObject<T>(value: T, { dataOnly = false } = {}): T {
  const copy = deepCopy(value, { keep: (key) => SHARED_KEYS.has(key) });
  if (!dataOnly || !isPlainRecord(copy)) return copy;
  const kept = Object.entries(copy).filter(([key, entry]) => !SHARED_KEYS.has(key) && isData(entry));
  return Object.fromEntries(kept) as T;
}

function isData(value: unknown): boolean {
  return typeof value === 'object' && value !== null ? isContainer(value) : typeof value !== 'function';
}

export function isContainer(value: unknown): value is Record<string, unknown> {
  return Array.isArray(value) || (isPlainRecord(value) && !('$$typeof' in value));
}

/**
 * Lays source over target, in place and through all levels; lists merge position by position. A missing value deletes
 * nothing, and a plain value never replaces a record or list.
 */
export function MergeScript(target: unknown, source: unknown): void {
  if (!isValidObject(target) || !isContainer(source)) return;
  const receiver = target as Record<string, unknown>;
  for (const key of Object.keys(source)) {
    const value = source[key];
    if (key === '__proto__' || !isValidObject(value)) continue;
    const held = isExistKey(receiver, key) ? receiver[key] : undefined;
    if (typeof held === 'object' && held !== null) MergeScript(held, value);
    else receiver[key] = CloneScript(value);
  }
}
