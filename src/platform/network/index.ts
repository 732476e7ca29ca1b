import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { appState } from '../appState';
import { fetchWithin } from '../fetchWithin';
import type { Network, NetworkState, ProbeSettings } from './types';

// The library's own probing goes on in the rider's pocket, and each change of a slow network may add another round of it.
NetInfo.configure({ reachabilityShouldRun: () => false });

const listeners = new Set<(state: NetworkState) => void>();
let current: NetworkState = { type: 'unknown', connected: null, reachable: null };
let probe: ProbeSettings | undefined;
let stopProbing = () => {};
/** A question that waits until the rider is back. */
let waiting: (() => void) | undefined;

function change(to: Partial<NetworkState>): void {
  current = { ...current, ...to };
  for (const listener of listeners) listener(current);
}

function found(reachable: boolean | null): void {
  if (reachable !== current.reachable) change({ reachable });
}

function probeAnew(): void {
  stopProbing();
  waiting = undefined;
  if (!probe || !current.connected) return;
  const { url, timeout, pauseAfterSuccess, pauseAfterFailure } = probe;
  const end = new AbortController();
  let pause: ReturnType<typeof setTimeout> | undefined;
  const ask = async () => {
    if (appState.current() === 'background') {
      waiting = () => void ask();
      found(null);
      return;
    }
    const init: RequestInit = { cache: 'no-cache', signal: end.signal };
    const reachable = await fetchWithin(timeout, url, init, async ({ status }) => status === 204).catch(() => false);
    if (end.signal.aborted) return;
    found(reachable);
    pause = setTimeout(() => void ask(), reachable ? pauseAfterSuccess : pauseAfterFailure);
  };
  stopProbing = () => {
    end.abort();
    clearTimeout(pause);
  };
  void ask();
}

function take({ type, isConnected: connected }: NetInfoState): NetworkState {
  if (type !== current.type || connected !== current.connected) {
    // What was found out about another network tells nothing.
    change({ type, connected, reachable: null });
    probeAnew();
  }
  return current;
}

NetInfo.addEventListener(take);

appState.onChange((state) => {
  if (state === 'background') return;
  waiting?.();
  waiting = undefined;
});

// A browser may tell NetInfo of a change before it knows itself whether it is online, and never again. Phones have no
// such events.
for (const event of ['online', 'offline']) {
  globalThis.addEventListener?.(event, () => void NetInfo.refresh());
}

export const network: Network = {
  state: async () => take(await NetInfo.fetch()),
  onChange(listener) {
    listeners.add(listener);
    void network.state().then((state) => listeners.has(listener) && listener(state));
    return () => listeners.delete(listener);
  },
  setProbe(settings) {
    if (JSON.stringify(settings) === JSON.stringify(probe)) return;
    probe = settings;
    probeAnew();
  },
};
