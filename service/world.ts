import type { ReceivedFile } from './http';

export type Received = {
  id: number;
  /** Epoch milliseconds of this computer, not of the world's clock. */
  time: number;
  name: string;
  server: string;
  method: string;
  path: string;
  query: Record<string, string>;
  fields: Record<string, string>;
  headers: Record<string, string>;
  files: (Omit<ReceivedFile, 'bytes'> & { size: number })[];
  status: number;
  answer: string;
  duration: number | null;
};

/** Everything that a restart keeps; plain JSON. */
export type State = {
  clock: { ahead: number; stoppedAt: number | null };
  /** Type of each uploaded file, by the key under which it is served. */
  files: Record<string, string>;
  /** The document store: a document by its path. */
  documents: Record<string, unknown>;
  analytics: { kind: string; name: string; params: unknown; time: number }[];
  topics: Record<string, string[]>;
  /** Who may switch servers and documents, by phone number. */
  testers: Record<string, { description: string }>;
};

export type Listener = { token: string; send(event: unknown): void };

export type World = {
  state: State;
  files: Map<string, Uint8Array>;
  received: Received[];
  lastReceived: number;
  listeners: Set<Listener>;
  /** Epoch milliseconds of the real clock, which the world's own clock builds on. */
  time(): number;
};

export const seededState = (): State => ({
  clock: { ahead: 0, stoppedAt: null },
  files: {},
  documents: {},
  analytics: [],
  topics: {},
  testers: { '01000000001': { description: 'tester' } },
});

export const createWorld = (time: () => number = Date.now): World => ({
  state: seededState(),
  files: new Map(),
  received: [],
  lastReceived: 0,
  listeners: new Set(),
  time,
});

/** The world's time in epoch seconds. */
export function now(world: World): number {
  const { ahead, stoppedAt } = world.state.clock;
  return Math.floor((stoppedAt ?? world.time() / 1000) + ahead);
}
