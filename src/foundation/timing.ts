/** Default length of the show and close animations of sheets, in ms. */
export const ANIMATION_DURATION = 250;

/** The cover over the app goes after this time, however long the change of a ride still takes. In ms. */
export const RIDING_FUNCTION_TIMEOUT = 180000;

/** A device that cannot store must not keep the rider waiting, neither for his receipt nor for "paid". In ms. */
export const LONGEST_WRITE = 2000;

export function Sleep(ms = 1000): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, ms));
}

/** Work that the first drawing can do without waits until that is on the screen: the second frame follows the first. */
export function FirstFrame(): Promise<void> {
  return new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(() => resolve())));
}

const pending = new Map<string, ReturnType<typeof setTimeout>>();

/** Of a burst of calls under one key only the last runs its callback, `delay` ms after that call. */
export function Debounce<P = Record<string, unknown>>({
  debouceKey,
  params = {} as P,
  callback,
  delay,
}: {
  debouceKey: string;
  params?: P;
  callback: (params: P) => void;
  delay?: number;
}): void {
  clearTimeout(pending.get(debouceKey));
  const timer = setTimeout(() => {
    pending.delete(debouceKey);
    callback(params);
  }, delay);
  pending.set(debouceKey, timer);
}

/** The answer of `promise`, or `fallback` when it fails or takes longer than `ms`. */
export async function withinTime<T, F>(promise: Promise<T>, ms: number, fallback: F): Promise<T | F> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<F>((resolve) => {
    timer = setTimeout(() => resolve(fallback), ms);
  });
  try {
    return await Promise.race([promise, limit]);
  } catch {
    return fallback;
  } finally {
    clearTimeout(timer);
  }
}

/** Debug output is off in the released app; lasting entries go to the app log. */
export function ConsoleLog(..._values: unknown[]): void {}
