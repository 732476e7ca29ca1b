/** Named flags that code can wait on, such as "the server information is loaded". Each key has at most one waiter. */
import { ForceUpdateItemPresenterReference, RegisterItemPresenter } from './refresh';
import { isExistKey, isValidFunction, isValidString } from './values';

export const DEFAULT_INITIALIZE_POINT: Record<string, boolean> = {
  UPDATED_SERVER_INFO: false,
  UPDATED_USER_INFO: false,
  UPDATED_CURRENT_RIDING: false,
};

/** All others; they gain keys as they are set. The second navigator is hidden at start. */
export const INITIALIZE_POINT: Record<string, boolean> = { HIDE_OTHER_NAVIGATION: true };

const waiters = new Map<unknown, () => void>();
const ALL = 'ALL';

const tableOf = (key: string) =>
  isExistKey(DEFAULT_INITIALIZE_POINT, key) ? DEFAULT_INITIALIZE_POINT : INITIALIZE_POINT;

export function IsInitialize(key: unknown): boolean {
  return isValidString(key) && tableOf(key)[key] === true;
}

/** The waiter leaves the table before it runs, so it may wait again for its own key. */
function release(key: unknown): void {
  const waiter = waiters.get(key);
  waiters.delete(key);
  waiter?.();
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

export function CheckAllInitialized(): boolean {
  if (!Object.values(DEFAULT_INITIALIZE_POINT).every((set) => set === true)) return false;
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

let count = 0;

/**
 * True once the point is set, false when the time has run out. It does not take the one place that each point has for a
 * waiter, so neither can push the other out.
 */
export function whenSet(key: string, ms: number): Promise<boolean> {
  if (IsInitialize(key)) return Promise.resolve(true);
  return new Promise((resolve) => {
    const end = (isSet: boolean) => {
      clearTimeout(timer);
      stop();
      resolve(isSet);
    };
    const timer = setTimeout(() => end(false), ms);
    const reference = { forceUpdate: () => IsInitialize(key) && end(true) };
    const stop = RegisterItemPresenter({ reference, itemKey: key, componentName: `whenSet_${++count}` });
  });
}
