import { AddAppLog } from '../../../../src/foundation/appLog';
import { isValidFunction } from '../../../../src/foundation/values';

const noteFailure = (name: string, error: unknown) => AddAppLog(`${name} failed`, String(error));

/** Runs a caller's function to its end. A failure counts as "no result"; the popup must stay usable after it. */
export async function attempt(name: string, fn: unknown): Promise<unknown> {
  if (!isValidFunction(fn)) return undefined;
  try {
    return await fn();
  } catch (error) {
    noteFailure(name, error);
    return undefined;
  }
}

/**
 * Runs somebody else's function while a component appears, changes or goes. For an error thrown there React takes the
 * whole app off the screen, and others who wait for the same moment would never hear of it.
 */
export function guarded<A extends unknown[], R>(
  name: string,
  fn: ((...args: A) => R) | null | undefined,
  ...args: A
): R | undefined {
  if (!isValidFunction(fn)) return undefined;
  try {
    return fn(...args);
  } catch (error) {
    noteFailure(name, error);
    return undefined;
  }
}
