/**
 * Follows whether the rider sees the app, and runs what was registered for a change. Whoever sends the rider to a screen of
 * the system (camera, library, permission question) says so with `awayFromApp`: coming back from there is no return.
 */
import { appState } from '../platform/appState';
import { onSet, SCREEN_LOADED } from './points';
import { isValidFunction, isValidString } from './values';

type Action = { action: () => unknown; prevAppState?: string; always?: boolean };

let current = '';
let checking = false;
/** What each of them has to hear when the app's screen goes meanwhile. */
const visitsOutside = new Set<() => void>();
const actions = new Map<string, Map<string, Action>>();

export function GetAppState(): string {
  return current;
}

/** Runs the actions of the new state; one with a `prevAppState` only when the app comes from there. */
export function SetAppState(next: string): void {
  if (next === current) return;
  const previous = current;
  current = next;
  const counts = IsCheckAppStateBackground();
  for (const { action, prevAppState, always } of Array.from(actions.get(next)?.values() ?? [])) {
    if ((counts || always) && (!isValidString(prevAppState) || prevAppState === previous)) action();
  }
}

/** For each new screen of the app: follows the device from now on, until the returned function is called. */
export function RegisterAppStateDetector(): () => void {
  // What the last screen had opened outside the app went with it, and may never tell of its end.
  const lost = [...visitsOutside];
  visitsOutside.clear();
  for (const tell of lost) tell();
  const stop = appState.onChange(SetAppState);
  SetAppState('active');
  return stop;
}

/**
 * Registers an action for a state under a name, and runs it at once when the app is in that state. A name without an action
 * is removed from every state. With `always` it also runs at a return that counts for nothing.
 */
export function RegisterActionOnAppState({
  name,
  action,
  appState: state = '',
  prevAppState,
  always,
}: {
  name: string;
  action?: (() => unknown) | null;
  appState?: string;
  prevAppState?: string;
  always?: boolean;
}): void {
  if (!isValidString(name)) return;
  if (!isValidFunction(action)) {
    for (const named of actions.values()) named.delete(name);
    return;
  }
  actions.set(state, (actions.get(state) ?? new Map<string, Action>()).set(name, { action, prevAppState, always }));
  if (state === current) action();
}

/** Runs an action once the rider has the app before him, and at each return, until the given function is called. */
export function atEachReturn(name: string, action: () => unknown): () => void {
  RegisterActionOnAppState({ name, action, appState: 'active', prevAppState: 'background' });
  // From behind an iPhone's control centre or a call the app comes back without having been away.
  if (current === 'inactive') action();
  return () => RegisterActionOnAppState({ name });
}

/**
 * Returns to the app count for nothing until the given function is called, or until the phone has made another screen: then
 * `onLost` runs. Visits of several callers may overlap.
 */
export function awayFromApp(onLost?: () => void): () => void {
  const visit = () => onLost?.();
  visitsOutside.add(visit);
  return () => void visitsOutside.delete(visit);
}

/** For whatever the system asks in a window of its own, and every time: a return that asked again would never end. */
export async function askingOutside<T>(ask: () => Promise<T>): Promise<T> {
  const back = awayFromApp();
  try {
    return await ask();
  } finally {
    back();
  }
}

/** Runs a function so many ms after the rider has come back. */
function afterReturn(ms: number, run: () => void): void {
  const stop = appState.onChange((state) => {
    if (state !== 'active') return;
    stop();
    setTimeout(run, ms);
  });
}

/**
 * For a question of the system that tells nobody of its end: only the next return counts for nothing. Whoever else listens
 * hears of that in the same moment.
 */
export const awayUntilBack = (): void => afterReturn(0, awayFromApp());

/** An iPhone may take the old screen away only when the rider is back, and the app needs a moment for that. */
const SCREEN_GOES = 100;

/** Runs a function once the rider has the app before him again, at once if he has. */
export function onceSeen(run: () => void): void {
  if (appState.current() === 'background') afterReturn(SCREEN_GOES, run);
  else run();
}

/** For what the rider has to read: phones may take the screen away while he is elsewhere, and all that stands on it. */
export const onceOnScreen = (run: () => void): void => onceSeen(() => void onSet(SCREEN_LOADED, run));

/** For the app as a whole, and for scripts. */
export function SetCheckAppStateBackground(flag: boolean): void {
  checking = flag;
}

export function IsCheckAppStateBackground(): boolean {
  return checking && visitsOutside.size === 0;
}
