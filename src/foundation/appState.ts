/**
 * Follows whether the rider sees the app, and runs what was registered for a change. Flows that send the rider to a system
 * screen (camera, library, permission question) switch the check off, so that the return does not count as a return.
 */
import { appState } from '../platform/appState';
import { isValidFunction, isValidString } from './values';

type Action = { action: () => unknown; prevAppState?: string };

let current = '';
let checking = false;
const actions = new Map<string, Map<string, Action>>();

export function GetAppState(): string {
  return current;
}

/** Runs the actions of the new state; one with a `prevAppState` only when the app comes from there. */
export function SetAppState(next: string): void {
  if (next === current) return;
  const previous = current;
  current = next;
  if (!checking) return;
  for (const { action, prevAppState } of Array.from(actions.get(next)?.values() ?? [])) {
    if (!isValidString(prevAppState) || prevAppState === previous) action();
  }
}

/** Follows the device from now on, until the returned function is called. */
export function RegisterAppStateDetector(): () => void {
  const stop = appState.onChange(SetAppState);
  SetAppState('active');
  return stop;
}

/**
 * Registers an action for a state under a name, and runs it at once when the app is in that state. A name without an action
 * is removed from every state.
 */
export function RegisterActionOnAppState({
  name,
  action,
  appState: state = '',
  prevAppState,
}: {
  name: string;
  action?: (() => unknown) | null;
  appState?: string;
  prevAppState?: string;
}): void {
  if (!isValidString(name)) return;
  if (!isValidFunction(action)) {
    for (const named of actions.values()) named.delete(name);
    return;
  }
  actions.set(state, (actions.get(state) ?? new Map<string, Action>()).set(name, { action, prevAppState }));
  if (state === current) action();
}

export function SetCheckAppStateBackground(flag: boolean): void {
  checking = flag;
}

export function IsCheckAppStateBackground(): boolean {
  return checking;
}
