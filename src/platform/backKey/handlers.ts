import type { BackKey } from './types';

type Entry = { order: number; handler: () => boolean };

/** The list of handlers, without the key itself. `onChange` tells how many there are. */
export function createBackHandlers(onChange: (count: number) => void = () => {}): BackKey {
  let last = 0;
  let entries: Entry[] = [];
  return {
    nextOrder: () => ++last,
    add(handler, order = ++last) {
      const entry = { order, handler };
      // Of two with the same order the later one is the newer.
      const place = entries.findIndex((other) => other.order <= order);
      // A new list, for a handler may add another one while the key is offered.
      entries = place < 0 ? [...entries, entry] : [...entries.slice(0, place), entry, ...entries.slice(place)];
      onChange(entries.length);
      return () => {
        entries = entries.filter((other) => other !== entry);
        onChange(entries.length);
      };
    },
    press: () => entries.some(({ handler }) => handler()),
  };
}
