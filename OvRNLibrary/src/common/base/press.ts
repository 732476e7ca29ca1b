/** Time in which the app takes no second press, whatever button it lands on. */
const PRESS_GUARD_TIME = 250;

let guarded = false;

/**
 * The one gate for every press: a second press shortly after an accepted one is dropped, also on another button, so
 * that an impatient rider opens one page and pays once.
 */
export function ButtonPress<A extends unknown[], R>(
  fn: ((...args: A) => R) | null | undefined,
  ...args: A
): R | undefined {
  // Armed before the handler runs, so that a handler that throws cannot leave the buttons dead.
  setTimeout(() => {
    guarded = false;
  }, PRESS_GUARD_TIME);
  if (guarded || typeof fn !== 'function') return undefined;
  guarded = true;
  return fn(...args);
}
