import { AddAppLog } from '../../../../src/foundation/appLog';
import { isValidFunction } from '../../../../src/foundation/values';

/** Runs a caller's function to its end. A failure counts as "no result"; the popup must stay usable after it. */
export async function attempt(name: string, fn: unknown): Promise<unknown> {
  if (!isValidFunction(fn)) return undefined;
  try {
    return await fn();
  } catch (error) {
    AddAppLog(`${name} failed`, String(error));
    return undefined;
  }
}
