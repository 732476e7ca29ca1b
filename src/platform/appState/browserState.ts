import { onServiceEvent } from '../tester';
import type { AppStateName } from './types';

let set: AppStateName | undefined;

export const browserState = (): AppStateName =>
  set ?? (document.visibilityState === 'hidden' ? 'background' : 'active');

const listeners = new Set<(state: AppStateName) => void>();
let told: AppStateName | undefined;

function tell() {
  const state = browserState();
  if (state === told) return;
  told = state;
  for (const listener of listeners) listener(state);
}

/** "active" leaves the state to the browser. */
function take(state: AppStateName) {
  set = state === 'background' ? state : undefined;
  tell();
}

let watching = false;

function watch() {
  if (watching) return;
  watching = true;
  told = browserState();
  document.addEventListener('visibilitychange', tell);
  onServiceEvent((event) => {
    if ('device' in event && event.device.state) take(event.device.state);
  });
}

export function onBrowserState(listener: (state: AppStateName) => void): () => void {
  watch();
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/**
 * A phone's rider leaves the app to change what it may do, and it looks around when he comes back. In a browser he does so
 * without leaving the page.
 */
export function leaveAndComeBack(): void {
  take('background');
  take('active');
}
