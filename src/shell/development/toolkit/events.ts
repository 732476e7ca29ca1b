import { useSyncExternalStore } from 'react';

export type ToolkitEvent = { id: number; name: string; values: string };

let events: readonly ToolkitEvent[] = [];
const listeners = new Set<() => void>();
let count = 0;

const change = (next: readonly ToolkitEvent[]) => {
  events = next;
  listeners.forEach((listener) => listener());
};

const written = (value: unknown): string => {
  if (typeof value === 'function') return 'ƒ';
  if (typeof value === 'string') return `"${value}"`;
  try {
    return JSON.stringify(value) ?? String(value);
  } catch {
    // Native events and component references lead in circles.
    return Object.prototype.toString.call(value);
  }
};

/** Adds a line to the page's list of callbacks, newest first. */
export function logEvent(name: string, ...values: unknown[]): void {
  const line = { id: ++count, name, values: values.map(written).join(', ') };
  change([line, ...events.slice(0, 199)]);
}

/** A callback that only writes itself into the list. */
export const logged =
  (name: string) =>
  (...values: unknown[]): void =>
    logEvent(name, ...values);

export const clearEvents = (): void => change([]);

export const listEvents = (): readonly ToolkitEvent[] => events;

export const useEvents = (): readonly ToolkitEvent[] =>
  useSyncExternalStore((listener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  }, listEvents);
