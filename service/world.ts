import type { Place, Vehicle } from '../src/api/answers';
import type { DeviceSettings } from '../src/platform/tester/types';
import type { Form } from './forms';
import type { Answer, ReceivedFile } from './http';
import type { Spot } from './places';
import type { Rider } from './riders';

export type Received = {
  id: number;
  /** Epoch milliseconds of the real clock, not of the world's own. */
  time: number;
  name: string;
  server: string;
  method: string;
  path: string;
  query: Record<string, string>;
  fields: Record<string, string>;
  headers: Record<string, string>;
  /** `address` of those that the service has kept. */
  files: (Omit<ReceivedFile, 'bytes'> & { size: number; address?: string })[];
  status: number;
  answer: string;
  /** The request had come before and was answered as then. */
  isCopy?: boolean;
  duration: number | null;
};

export type RunningRide = {
  id: number;
  rider: number;
  vehicle: number;
  start: number;
  /** When the present lock began; null while the vehicle rolls. */
  lockedAt: number | null;
  lockedSeconds: number;
  metres: number;
  place: Place;
  /** Every place that was counted, oldest first. */
  way?: Place[];
  /** Time of the last counted sample, in epoch milliseconds of the phone. */
  lastSample: number;
  speed: string;
  plan: number;
  byDistance: boolean;
  freeUnlock: boolean;
};

export type VehicleChange = { place?: Place; photo?: string; over?: Partial<Vehicle> };

export type Fault = {
  name?: string;
  path?: string;
  times: number;
  code?: number;
  developer?: string;
  message?: string;
  status?: number;
  response?: unknown;
  next_action?: Record<string, unknown>;
  /** Milliseconds until the answer goes out, or until the work is done that comes late. */
  delay?: number;
  /** The line breaks: before the service has heard of it, after the work, or at once with the work done later. */
  drop?: 'before' | 'after' | 'late';
  /**
   * The line breaks once the answer has begun. Earlier, a browser sends the request again by itself, unless the line was new,
   * and the rider notices nothing.
   */
  forGood?: boolean;
};

export type Published = { version?: string; set?: Record<string, unknown>; broken?: boolean };

/** Everything that a restart keeps; plain JSON. */
export type State = {
  clock: { ahead: number; stoppedAt: number | null };
  riders: Rider[];
  vehicles: Record<number, VehicleChange>;
  running: RunningRide[];
  /** The next number of a ride, a rider, a coupon, a report and so on: none is given twice. */
  next: number;
  /** Codes that were sent, by phone number or e-mail address. */
  codes: Record<string, { sent: number; until: number }>;
  /** Phone numbers of carrier checks, by their sequence number. */
  checks: Record<string, string>;
  /** Payment vendors whose page a rider has opened, by the page's secret, and whether he has confirmed it there. */
  linking: Record<string, { rider: number; vendor: string; isDone?: boolean }>;
  spots: Spot[];
  faults: Fault[];
  /** What changes were answered, for copies of them that may yet come. */
  answered?: Record<string, { time: number; answer: Answer }>;
  /** How the answers are written, where not in full. */
  form?: Form;
  /** What a tester set for a rider's device, or under "" for every device. */
  devices: Record<string, DeviceSettings>;
  published: Record<string, Published>;
  links: Record<string, string>;
  /** Type of each uploaded file, by the key under which it is served. */
  files: Record<string, string>;
  /** The document store: a document by its path. */
  documents: Record<string, unknown>;
  analytics: { kind: string; name: string; params: unknown; time: number }[];
  topics: Record<string, string[]>;
  /** Who may switch servers and documents, by phone number. */
  testers: Record<string, { description: string }>;
};

export type Listener = { token: string; send: (event: unknown) => void };

export type World = {
  state: State;
  files: Map<string, Uint8Array>;
  received: Received[];
  lastReceived: number;
  listeners: Set<Listener>;
  /** Events for devices that do not listen yet, by rider's phone number or "". */
  waiting: { mobile: string; event: unknown }[];
  /** Epoch milliseconds of the real clock, which the world's own clock builds on. */
  time: () => number;
  /** Does something after so many milliseconds of that clock. */
  later: (run: () => void, milliseconds: number) => void;
  /** Somebody tries Kivo here who knows nothing of it: he stands among its vehicles, and codes type themselves. */
  isTrial: boolean;
  /** A file that the build drew for the app, by its path. */
  drawn: (name: string) => Uint8Array | undefined;
};

/** In seconds. */
export const DAY = 86_400;

/** The world's time in epoch seconds. */
export function now(world: World): number {
  const { ahead, stoppedAt } = world.state.clock;
  return Math.floor((stoppedAt ?? world.time() / 1000) + ahead);
}

export const nextNumber = (world: World): number => world.state.next++;
