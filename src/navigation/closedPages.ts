import { guarded } from '../../OvRNLibrary/src/common/base/attempt';

const shown = new Set<string>();
const waiting = new Map<string, (() => void)[]>();

/** Runs the function once the page has left the screen; soon when it is not there. */
export function whenClosed(key: string | undefined, fn: () => void): void {
  if (key !== undefined && shown.has(key)) waiting.set(key, [...(waiting.get(key) ?? []), fn]);
  else queueMicrotask(fn);
}

export function pageShown(key: string): void {
  shown.add(key);
}

export function pageClosed(key: string): void {
  shown.delete(key);
  const callers = waiting.get(key) ?? [];
  waiting.delete(key);
  for (const caller of callers) guarded('Closing of a page', caller);
}
