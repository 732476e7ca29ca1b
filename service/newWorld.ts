/*
 * Builds the state that a new world begins with, and the world around it. The clock and the timer
 * can be handed in, so a caller may run a world on a time of its own; firstState reads that same
 * clock once.
 */
import { firstRiders } from './firstRiders';
import type { State, World } from './world';

/** The ride that stands locked in a new world: 425 s after its start, of which it was locked for 300. */
const lockedRide = (time: number): State['running'][number] => ({
  id: 2000,
  rider: 23,
  vehicle: 123460,
  start: time - 425,
  lockedAt: time - 300,
  lockedSeconds: 0,
  metres: 1900,
  place: { lat: 37.49797, lng: 127.029022 },
  lastSample: 0,
  speed: 'high',
  plan: 1,
  byDistance: false,
  freeUnlock: false,
});

/**
 * Takes milliseconds, as Date.now gives them, but passes whole seconds on to the riders and the
 * ride: 5999 becomes 5. Numbering goes on at 2001, because the locked ride already has 2000.
 */
export function firstState(milliseconds: number): State {
  const time = Math.floor(milliseconds / 1000);
  return {
    clock: { ahead: 0, stoppedAt: null },
    riders: firstRiders(time),
    vehicles: {},
    running: [lockedRide(time)],
    next: 2001,
    codes: {},
    checks: {},
    linking: {},
    spots: [],
    faults: [],
    devices: {},
    published: {},
    links: {},
    files: {},
    documents: {},
    analytics: [],
    topics: {},
    testers: { '01000000001': { description: 'tester' } },
  };
}

export const createWorld = (
  time: World['time'] = Date.now,
  later: World['later'] = (run, milliseconds) => void setTimeout(run, milliseconds),
): World => ({
  state: firstState(time()),
  files: new Map(),
  received: [],
  lastReceived: 0,
  listeners: new Set(),
  waiting: [],
  time,
  later,
  isTrial: false,
  drawn: () => undefined,
});
