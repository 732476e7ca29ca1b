import { onServiceEvent } from '../tester';
import type { AppStateName, AppStatePort } from './types';

let set: AppStateName | undefined;

const current = (): AppStateName => set ?? (document.visibilityState === 'hidden' ? 'background' : 'active');

const listeners = new Set<(state: AppStateName) => void>();
let told = current();

function tell() {
  const state = current();
  if (state === told) return;
  told = state;
  for (const listener of listeners) listener(state);
}

let watching = false;

function watch() {
  if (watching) return;
  watching = true;
  told = current();
  document.addEventListener('visibilitychange', tell);
  onServiceEvent((event) => {
    if (!('device' in event) || !event.device.state) return;
    // "active" again leaves the state to the browser.
    set = event.device.state === 'background' ? 'background' : undefined;
    tell();
  });
}

export const appState: AppStatePort = {
  current,
  onChange(listener) {
    watch();
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};
