import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { startProbing } from './probe';
import type { Network, NetworkState, ProbeSettings } from './types';

// The library's own probing goes on in the rider's pocket, and each change of a slow network may add another round of it.
NetInfo.configure({ reachabilityShouldRun: () => false });

const listeners = new Set<(state: NetworkState) => void>();
let current: NetworkState = { type: 'unknown', connected: null, reachable: null };
let probe: ProbeSettings | undefined;
let stopProbing = () => {};

function change(to: Partial<NetworkState>): void {
  current = { ...current, ...to };
  for (const listener of listeners) listener(current);
}

function probeAnew(): void {
  stopProbing();
  stopProbing = () => {};
  if (!probe || !current.connected) return;
  stopProbing = startProbing(probe, (reachable) => {
    if (reachable !== current.reachable) change({ reachable });
  });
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
