import { guarded } from '../../OvRNLibrary/src/common/base/attempt';
import type { FocusEvent, Subscription } from '../../OvRNLibrary/src/common/base/host';

/** Longer than any transition: then its end was missed, and screens that wait for it must go on. */
const LONGEST_TRANSITION = 1_000;

type Entry = { page: string; event: FocusEvent; listener: () => void; hasHeard?: boolean };

const listeners = new Set<Entry>();

/** The page on top of each navigator. */
const onTop = new Map<string, string>();

/** What each page is told once the transitions of its navigator have ended. */
const waiting = new Map<string, { navigator: string; event: FocusEvent }>();

function tell(page: string, event: FocusEvent, isMeant = (_: Entry) => true): void {
  for (const entry of listeners) {
    if (entry.page !== page || entry.event !== event || !isMeant(entry)) continue;
    entry.hasHeard = true;
    guarded(event, entry.listener);
  }
}

export function listenForFocus(page: string, event: FocusEvent, listener: () => void): Subscription {
  const entry: Entry = { page, event, listener };
  listeners.add(entry);
  return { remove: () => void listeners.delete(entry) };
}

/**
 * The page came to the top or was covered. It is told at once, and again when the transition has ended; a page that
 * changed once more meanwhile hears of the last change only.
 */
export function focusChanged(navigator: string, page: string, focused: boolean, moves: boolean): void {
  const change = { navigator, event: focused ? 'didFocus' : 'didBlur' } as const;
  waiting.set(page, change);
  if (focused) onTop.set(navigator, page);
  tell(page, focused ? 'willFocus' : 'willBlur');
  const end = () => waiting.get(page) === change && transitionEnded(navigator);
  setTimeout(end, moves ? LONGEST_TRANSITION : 0);
}

/** A covered page never hears of an end itself, so any end in the navigator counts for all its pages. */
export function transitionEnded(navigator: string): void {
  const ready = [...waiting].filter(([, entry]) => entry.navigator === navigator);
  for (const [page] of ready) waiting.delete(page);
  for (const [page, { event }] of ready) tell(page, event);
}

/** A screen whose code arrived after its page had come to the top hears now what it missed. */
export function catchUpOnFocus(page: string): void {
  if (![...onTop.values()].includes(page)) return;
  const hasMissed = ({ hasHeard }: Entry) => !hasHeard;
  tell(page, 'willFocus', hasMissed);
  if (!waiting.has(page)) tell(page, 'didFocus', hasMissed);
}
