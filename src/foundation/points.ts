/**
 * Named flags that code can wait on, such as "the server information is loaded". Scripts share one place for a waiter at each
 * of them. Our own code waits with `whenSet` and `onSet`, and nobody pushes it out.
 */
import { ForceUpdateItemPresenterReference } from './refresh';
import { isExistKey, isValidFunction, isValidString } from './values';

export const DEFAULT_INITIALIZE_POINT: Record<string, boolean> = {
  UPDATED_SERVER_INFO: false,
  UPDATED_USER_INFO: false,
  UPDATED_CURRENT_RIDING: false,
};

/** All others; they gain keys as they are set. The second navigator is hidden at start. */
export const INITIALIZE_POINT: Record<string, boolean> = { HIDE_OTHER_NAVIGATION: true };

/** There is a screen, and it shows what it has to. The app may run on without one. */
export const SCREEN_LOADED = 'SCREEN_LOADED';

const waiters = new Map<unknown, () => void>();
const ALL = 'ALL';
const waiting = new Map<unknown, Set<() => void>>();

const tableOf = (key: string) =>
  isExistKey(DEFAULT_INITIALIZE_POINT, key) ? DEFAULT_INITIALIZE_POINT : INITIALIZE_POINT;

export function IsInitialize(key: unknown): boolean {
  return isValidString(key) && tableOf(key)[key] === true;
}

/** The waiter leaves the table before it runs, so it may wait again for its own key. */
function release(key: unknown): void {
  const waiter = waiters.get(key);
  waiters.delete(key);
  const own = waiting.get(key) ?? [];
  waiting.delete(key);
  waiter?.();
  for (const run of own) run();
}

export function CheckInitialized(key: unknown): boolean {
  if (!IsInitialize(key)) return false;
  release(key);
  // The button that started the wait shows a spinner under this key.
  ForceUpdateItemPresenterReference({
    itemKey: key as string,
    componentName: 'COLOR_BUTTON',
    props: { showIndicator: false },
  });
  return true;
}

const areAllSet = () => Object.values(DEFAULT_INITIALIZE_POINT).every((set) => set === true);

export function CheckAllInitialized(): boolean {
  if (!areAllSet()) return false;
  release(ALL);
  return true;
}

export function SetInitializePoint({ key, set = true }: { key: string; set?: boolean }): void {
  tableOf(key)[key] = set;
  CheckInitialized(key);
  CheckAllInitialized();
  ForceUpdateItemPresenterReference({ itemKey: key });
}

export function SetInitializePoints({ keys, set = true }: { keys?: string[]; set?: boolean }): void {
  for (const key of keys ?? []) SetInitializePoint({ key, set });
}

/**
 * Runs `nextFn` once the point is set, at once if it is; without a key, once all three default points are. Replaces a
 * waiter that is still pending for the key. True when the waiter is still pending after the call.
 */
export function WaitUntilInitialezed({
  key,
  nextFn,
  params = [],
}: {
  key?: string;
  nextFn?: (...params: any[]) => unknown;
  params?: unknown[];
}): boolean {
  const waitsForAll = key === undefined || key === null;
  if (isValidFunction(nextFn)) waiters.set(waitsForAll ? ALL : key, () => void nextFn(...params));
  else waiters.delete(waitsForAll ? ALL : key);
  const reached = !waitsForAll && CheckInitialized(key);
  const allReached = CheckAllInitialized();
  return !(waitsForAll ? allReached : reached);
}

/**
 * Runs a function once the point is set, at once if it is; with "ALL", once all three default points are. The same function
 * waits once only. What it gives back ends the wait.
 */
export function onSet(key: string, run: () => void): () => void {
  if (key === ALL ? areAllSet() : IsInitialize(key)) {
    run();
    return () => {};
  }
  const others = waiting.get(key) ?? new Set<() => void>();
  waiting.set(key, others.add(run));
  return () => void others.delete(run);
}

/** True once the point is set, false when the time has run out. */
export function whenSet(key: string, ms: number): Promise<boolean> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => {
      stop();
      resolve(false);
    }, ms);
    const stop = onSet(key, () => {
      clearTimeout(timer);
      resolve(true);
    });
  });
}
