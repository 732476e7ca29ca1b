/** The way of the current ride: where the rider is, which positions the service does not have yet, and sending them. */
import { UPDATE_RIDING_POSITIONS } from '../api/ridingRequests';
import type { Answers } from '../api/answers';
import { distanceInMetres } from '../foundation/place/geo';
import { GetCurrentLocation, IsLocationVague } from '../foundation/place/location';
import type { Location } from '../foundation/values';
import { outcomeOf, type Outcome } from '../api/outcome';

type Place = { lat: number; lng: number };
type Fix = { location: Location; time: number };

let latest: Fix | undefined;
let previous: Fix | undefined;

export function takeFix(location: Location): void {
  previous = latest;
  latest = { location, time: Date.now() };
}

/** Where the rider is, for everything that is asked or told during a ride. */
export const GetCurrentRidingLocation = (): Location | undefined => latest?.location ?? GetCurrentLocation();

/** In km/h, for a way that was covered between the last two positions. */
export function GetVehicleSpeed(metres: number): number {
  const time = latest && previous ? latest.time - previous.time : 0;
  return metres > 0 && time > 0 ? (3600 * metres) / time : 100;
}

/** What is still to be sent. Each ride has a record of its own, so that a late answer finds only the one it is about. */
interface Route {
  order?: number;
  places: Place[];
  times: number[];
  /** When the last place was taken, also after it was sent. */
  last: number;
}

const newRoute = (): Route => ({ places: [], times: [], last: 0 });
let route = newRoute();

function add({ latitude, longitude }: Location): void {
  // From there to where the rider really is would count as a way.
  if (IsLocationVague()) return;
  // A service takes what is no newer than the last one for sent twice, and a date can be set back on the way.
  route.last = Math.max(Date.now(), route.last + 1);
  route.places.push({ lat: latitude, lng: longitude });
  route.times.push(route.last);
}

/** Gives the metres since the position before. */
export function AccumulateRidingLocation(): number {
  if (!latest) return 0;
  add(latest.location);
  return previous ? distanceInMetres(previous.location, latest.location) : 0;
}

export function ResetTraceLocation(): void {
  route = newRoute();
}

/** A new way, from here. */
export function InitTraceLocation(): void {
  ResetTraceLocation();
  AccumulateRidingLocation();
}

/** A way that was begun before the order was known becomes the order's; that of another order is over. */
export function followOrder(order: number): void {
  if (route.order !== undefined && route.order !== order) InitTraceLocation();
  route.order = order;
}

export const GetRidingLocations = (): Place[] => [...route.places];
export const GetRidingLocationTimes = (): number[] => [...route.times];

type Sent = Outcome<Answers['UPDATE_RIDING_POSITIONS']> | undefined;

let running: Promise<unknown> = Promise.resolve();
let next: Promise<Sent> | undefined;

async function send(): Promise<Sent> {
  const sent = route;
  const locations = [...sent.places];
  if (locations.length === 0) return undefined;
  const outcome = await outcomeOf<Answers['UPDATE_RIDING_POSITIONS']>((answering) =>
    UPDATE_RIDING_POSITIONS({ locations, ridingLocationTimes: [...sent.times], ...answering }),
  );
  if (sent !== route) return undefined;
  if (outcome.kind === 'done') {
    // Positions that were taken meanwhile go with the next ones.
    sent.places.splice(0, locations.length);
    sent.times.splice(0, locations.length);
  }
  return outcome;
}

/**
 * Sends what the service does not have yet, one list after the other. Gives nothing when there was nothing to send, or when
 * the answer tells of a ride that is no longer the current one.
 */
export function SendRoute(): Promise<Sent> {
  next ??= running.then(() => {
    next = undefined;
    const sending = send();
    running = sending;
    return sending;
  });
  return next;
}

/**
 * Sends the rest of the way before a ride is paused or ended, the present position included, and gives its places: the end
 * brings them once more, in case this does not arrive.
 */
export function FlushRidingRoute(): Place[] {
  const here = GetCurrentRidingLocation();
  if (here) add(here);
  void SendRoute();
  return GetRidingLocations();
}
