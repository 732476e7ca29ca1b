import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import type { Network, NetworkState, ProbeSettings } from './types';

const listeners = new Set<(state: NetworkState) => void>();
let probe: ProbeSettings | undefined;
let stopListening: (() => void) | undefined;

const read = (state: NetInfoState): NetworkState => ({
  type: state.type,
  connected: state.isConnected,
  reachable: probe ? (state.isInternetReachable ?? null) : null,
});

// Until somebody names a probe address, nothing is asked for.
NetInfo.configure({ reachabilityShouldRun: () => probe !== undefined });

/** A new configuration makes the service forget its listeners, so it gets a single one that is put back. */
function listen() {
  stopListening?.();
  stopListening = listeners.size
    ? NetInfo.addEventListener((state) => {
        const current = read(state);
        for (const listener of listeners) listener(current);
      })
    : undefined;
}

// A browser may tell NetInfo of a change before it knows itself whether it is online, and never again. Phones have no
// such events.
for (const change of ['online', 'offline']) {
  globalThis.addEventListener?.(change, () => void NetInfo.refresh());
}

export const network: Network = {
  state: async () => read(await NetInfo.fetch()),
  onChange(listener) {
    listeners.add(listener);
    if (listeners.size === 1) listen();
    else void network.state().then((state) => listeners.has(listener) && listener(state));
    return () => {
      listeners.delete(listener);
      if (listeners.size === 0) listen();
    };
  },
  setProbe(settings) {
    if (JSON.stringify(settings) === JSON.stringify(probe)) return;
    probe = settings;
    NetInfo.configure({
      reachabilityUrl: settings.url,
      reachabilityMethod: 'GET',
      reachabilityTest: async (response) => response.status === 204,
      reachabilityLongTimeout: settings.pauseAfterSuccess,
      reachabilityShortTimeout: settings.pauseAfterFailure,
      reachabilityRequestTimeout: settings.timeout,
      reachabilityShouldRun: () => true,
      useNativeReachability: false,
    });
    listen();
  },
};
