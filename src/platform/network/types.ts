export type NetworkState = {
  /** Such as "wifi", "cellular", "none" or "unknown". */
  type: string;
  /** Joined to a network, whatever it leads to. Null while not yet known. */
  connected: boolean | null;
  /** The probe address answered. Null while not yet known. */
  reachable: boolean | null;
};

export type ProbeSettings = {
  /** An address that answers with status 204. */
  url: string;
  /** Milliseconds between probes after a success, and after a failure. */
  pauseAfterSuccess: number;
  pauseAfterFailure: number;
  timeout: number;
};

/** The network connection. `network` of this folder. */
export interface Network {
  state(): Promise<NetworkState>;
  onChange(listener: (state: NetworkState) => void): () => void;
  /** Equal settings again change nothing; others begin the probing anew. */
  setProbe(settings: ProbeSettings): void;
}
