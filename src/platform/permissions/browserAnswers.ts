import type { PermissionName } from './types';

const KEY = 'kivo.allowed';

/** What the rider has answered since the page was loaded. */
const answers = new Map<PermissionName, boolean>();

/** What he allowed on earlier visits, too. */
function allowedNames(): string[] {
  try {
    return localStorage.getItem(KEY)?.split(' ') ?? [];
  } catch {
    // This browser keeps nothing.
    return [];
  }
}

/**
 * Whoever uses the position or the camera tells here whether the rider let him. The browser itself may not know: before
 * iOS 26 an iPhone says for ever that it would ask, and Safari forgets a permission with the visit.
 */
export function browserAnswered(name: PermissionName, isAllowed: boolean): void {
  if (answers.get(name) === isAllowed) return;
  answers.set(name, isAllowed);
  const names = new Set(allowedNames());
  if (isAllowed) names.add(name);
  else names.delete(name);
  try {
    localStorage.setItem(KEY, [...names].join(' '));
  } catch {
    // The next visit begins with the app's own explanation again.
  }
}

/** Undefined where the rider has not been asked yet. */
export const lastAnswer = (name: PermissionName): boolean | undefined =>
  answers.get(name) ?? (allowedNames().includes(name) || undefined);
