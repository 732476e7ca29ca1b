/**
 * What this phone remembers of a rider's ride: the ride itself, and the last change that was asked for, with what has become
 * of it. One record, which outlives the app and the login, and only this module writes it. Whose ride it is, what the service
 * may still be at work on, what was chosen for the ride: all of that is a question to this record.
 */
import { AFTERWARDS, VEHICLE_TIMEOUT } from '../../api/agreed';
import {
  GetCurOperatingOption,
  GetOperatingOptions,
  RestoreOperatingOptions,
  SetCurOperatingOption,
  type OperatingOptions,
} from '../../api/operatingOptions';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { GetCurOrderId, type Ride, type RidingOperation, type RidingOrder } from '../../foundation/rideStore';
import { isJustNow, isOfThisRun, thisMoment, timeLeft, type Moment } from '../../foundation/steadyClock';
import { GetLocalCacheValue, GetLocalStorageValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { GetUserId, IsLoggedIn } from '../../foundation/user/store';
import { appState } from '../../platform/appState';

export interface RideChange {
  /** Whoever began the change holds it in his hand, and ends no other. */
  id: string;
  operation: RidingOperation | 'CHANGE_SPEED_MODE';
  rider?: number;
  /** A start gets it from the service. */
  order?: number;
  vehicle?: string;
  /** Coupon, plan, way of paying and the like, as they were chosen when a start went out. */
  chosen?: OperatingOptions;
  /** The mode that a change of the speed asks for. */
  speed?: unknown;
  sent?: Moment;
  /** When its line broke, or when it became known how it ended. */
  heard?: Moment;
  /** Absent as long as nobody knows. */
  end?: 'done' | 'refused';
}

interface Memory {
  /**
   * The last change comes first; after it stand those before of which nobody knows how they ended, the last one that was done,
   * and the last one of each other rider.
   */
  changes?: RideChange[];
  ride?: KnownRide;
}

/** `chosen` are the options that are in force for it. */
type KnownRide = Ride & { rider?: number; date: number; chosen?: OperatingOptions };

/** Its name on the device, and for whoever follows it. */
export const RIDE_MEMORY = 'RIDE_MEMORY';

const memory = (): Memory => GetLocalStorageValue<Memory>(RIDE_MEMORY) ?? {};
function write(news: Memory): void {
  void SetLocalStorageValue(RIDE_MEMORY, { ...memory(), ...news });
  ForceUpdateItemPresenterReference({ itemKey: RIDE_MEMORY });
}

const changes = (): RideChange[] => memory().changes ?? [];
const ownChanges = (): RideChange[] => changes().filter(({ rider }) => rider === GetUserId());
const lastDone = (): RideChange | undefined => ownChanges().find(({ end }) => end === 'done');

// Changes

export const newChange = (operation: RideChange['operation'], speed?: unknown): RideChange => ({
  id: Math.random().toString(36).slice(2),
  operation,
  speed,
});

/** `vehicle` is the one of a ride that begins; every other change is one of the current ride. */
export function changeSent(change: RideChange, vehicle?: string): void {
  const about = vehicle
    ? { vehicle, chosen: GetOperatingOptions() }
    : { order: GetCurOrderId(), vehicle: GetLocalCacheValue<string>('curVehicleNumber') };
  const news = { ...change, ...about, rider: GetUserId(), sent: thisMoment() };
  const done = lastDone();
  write({ changes: [news, ...changes().filter((one) => !one.end || one.rider !== news.rider || one === done)] });
}

/** Without an `end` its answer was lost. */
export function changeHeard({ id, operation }: RideChange, end?: RideChange['end']): void {
  const heard = thisMoment();
  const begun = end === 'done' ? GetCurOrderId() : undefined;
  write({ changes: changes().map((one) => (one.id === id ? { ...one, order: one.order ?? begun, heard, end } : one)) });
  // Whatever else was asked of that ride is settled with it.
  if (operation === 'END_RIDING' && end === 'done') takeTold({}, mayHappenYet());
}

/** How it ended. Nothing while that is not known, and when another change has followed. */
export const endOf = (id: string): RideChange['end'] => changes().find((one) => one.id === id)?.end;

export const hasGoneOut = (id: string): boolean => changes().some((one) => one.id === id);

export const isLastChange = (id: string): boolean => changes()[0]?.id === id;

/** The service may yet unlock the vehicle, or have done so unseen. */
export const mayBeUnlocked = (): boolean => unclearChanges().some(({ operation }) => operation === 'RESUME_RIDING');

/** For so many milliseconds the service may still be at work on it. */
const workLeft = ({ end, sent, heard }: RideChange): number =>
  end ? 0 : Math.max(timeLeft(sent, VEHICLE_TIMEOUT), timeLeft(heard, AFTERWARDS));

/** What the rider's phone does not know the end of. */
export const unclearChanges = (): RideChange[] => ownChanges().filter(({ end }) => !end);

/** Until then no answer of the service is the last word. */
export const longestWork = (): number => Math.max(0, ...unclearChanges().map(workLeft));

/**
 * What may yet happen after this moment. Taken before a question goes out, since its answer tells only of what was done by
 * then.
 */
export const mayHappenYet = (): RideChange[] => unclearChanges().filter((change) => workLeft(change) > 0);

/** The service may yet end the ride. A vehicle that is unlocked meanwhile would be left behind open. */
export const endToCome = (): RideChange | undefined =>
  mayHappenYet().find(({ operation }) => operation === 'END_RIDING');

// What the service tells

/** The current ride as the service tells of it. Without an order there is none. */
export interface Told {
  order?: number;
  vehicle?: string;
  isLocked?: boolean;
  speed?: unknown;
}

/**
 * What carries a request may send it twice, and of a change that went through the service may refuse the copy. A change of no
 * ride has never gone out.
 */
const mayBeCopy = ({ id, end, heard, order = 0 }: RideChange): boolean =>
  end === 'refused' && isLastChange(id) && order >= 0 && isJustNow(heard, AFTERWARDS);

/** What the service has not told the end of for sure. */
const doubtfulChanges = (): RideChange[] => ownChanges().filter((change) => !change.end || mayBeCopy(change));

/**
 * Of several starts of one vehicle that may be under way a ride is only one, and the others may still bring another. A ride
 * that the phone knows already, such as the one before with that vehicle, is none of theirs.
 */
function isFromStart({ order, vehicle }: Told, { id, vehicle: wanted }: RideChange): boolean {
  const isStart = (one: RideChange) => one.operation === 'START_RIDING' && one.vehicle === wanted;
  const isNew = order !== undefined && !changes().some((one) => one.order === order);
  return isNew && vehicle === wanted && doubtfulChanges().find(isStart)?.id === id;
}

const SHOWS: Record<RideChange['operation'], (told: Told, change: RideChange) => boolean> = {
  START_RIDING: (told, change) =>
    change.order === undefined ? isFromStart(told, change) : told.order === change.order,
  PAUSE_RIDING: (told, { order }) => told.order === order && told.isLocked === true,
  RESUME_RIDING: (told, { order }) => told.order === order && !told.isLocked,
  END_RIDING: (told, { order }) => told.order !== order,
  CHANGE_SPEED_MODE: (told, { order, speed }) => told.order === order && told.speed === speed,
};
const shows = (told: Told, change: RideChange) => SHOWS[change.operation](told, change);

/** Right after a change an answer that does not know of it yet tells of the time before, unless a later change explains it. */
export function isOutdated(told: Told): boolean {
  const done = lastDone();
  return isJustNow(done?.heard, AFTERWARDS) && ![done, ...doubtfulChanges()].some((one) => one && shows(told, one));
}

/** Its end was asked for here, and the service has told that it is done. */
const hasEnded = (order: number | undefined): boolean =>
  changes().some((one) => one.operation === 'END_RIDING' && one.end === 'done' && one.order === order);

/** What the rider has asked for in another window is told there, unless he has come to this one. */
const isToldHere = ({ sent }: RideChange): boolean => isOfThisRun(sent) || appState.current() !== 'background';

export interface UnseenEnd {
  order: number;
  /** When the rider asked for it. */
  date: number;
}

/**
 * Writes down how the unclear changes have ended. Gives the end of a ride that turns out to be done, once: who has pressed a
 * second time gets no second receipt.
 */
export function takeTold(told: Told, mayHappen: RideChange[]): UnseenEnd | undefined {
  const heard = thisMoment();
  const doubtful = doubtfulChanges().filter(isToldHere);
  const known = doubtful.flatMap((change): RideChange[] => {
    const isOver = change.order !== undefined && change.order !== told.order;
    const isOpen = !isOver && mayHappen.some(({ id }) => id === change.id);
    // The vehicle may be locked by the next change, while the service is still at work on this one.
    const isSure = !isOpen || isLastChange(change.id) || change.operation === 'START_RIDING';
    if (isSure && shows(told, change)) return [{ ...change, order: change.order ?? told.order, heard, end: 'done' }];
    return isOpen || change.end ? [] : [{ ...change, heard, end: 'refused' }];
  });
  const ended = known.find((one) => one.operation === 'END_RIDING' && one.end === 'done' && !hasEnded(one.order));
  if (known.length > 0) {
    write({ changes: changes().map((one) => known.find(({ id }) => id === one.id) ?? one) });
  }
  return ended?.order === undefined || !ended.sent ? undefined : { order: ended.order, date: ended.sent.date };
}

// The ride, for a start of the app at which nobody can be asked

/** The vehicle's fields that its card needs. */
const KEPT = ['scooter_number', 'battery', 'model_info', 'region_id', 'rate_system', 'additional_fees'] as const;

export function rememberRide({ locationItem, order }: Ride): void {
  const kept = Object.fromEntries(KEPT.map((key) => [key, locationItem[key]])) as Ride['locationItem'];
  const before = memory().ride;
  // Without a login nobody knows what its rider has chosen.
  const chosen = before?.order.order_id === order.order_id ? before?.chosen : GetOperatingOptions();
  write({ ride: { locationItem: kept, order, rider: GetUserId() ?? before?.rider, date: Date.now(), chosen } });
}

/** Where the ride itself does not tell, as from an older release, its changes do. */
function chosenFor(order: number | undefined): OperatingOptions | undefined {
  const { ride } = memory();
  const isKnown = ride?.order.order_id === order;
  return (isKnown ? ride?.chosen : undefined) ?? ownChanges().find((one) => one.order === order)?.chosen;
}

/** Another coupon or speed for the ride that is on. */
export function chooseForRide(key: string, option: unknown): void {
  SetCurOperatingOption(key, option);
  const { ride } = memory();
  if (!ride) return;
  const chosen = { ...chosenFor(ride.order.order_id), [key]: GetCurOperatingOption(key) ?? {} };
  write({ ride: { ...ride, chosen } });
}

/**
 * Brings back what was chosen for that ride. Meanwhile the rider may have looked at the options of another vehicle or chosen in
 * another window, or somebody else have had the phone.
 */
export function takeChosen(order: number | undefined): void {
  const chosen = IsLoggedIn() ? chosenFor(order) : undefined;
  if (chosen) RestoreOperatingOptions(chosen);
}

/** What the service tells one rider says nothing of another one's ride. Without a login it is everybody's. */
const isOwn = ({ rider }: KnownRide): boolean => rider === (GetUserId() ?? rider);

/** Its clocks go on from here. */
export function rememberLock(news: RidingOrder): void {
  const { ride } = memory();
  if (!ride || (ride.order.kivoter_status === 'PAUSE') === (news.kivoter_status === 'PAUSE')) return;
  write({ ride: { ...ride, order: { ...ride.order, ...news }, date: Date.now() } });
}

/** The service has ended it, or knows nothing of it. */
export function forgetRide(): void {
  const { ride } = memory();
  if (ride && isOwn(ride)) write({ ride: undefined });
}

/** Whose ride this phone has. */
export const riderOfRide = (): number | undefined => memory().ride?.rider;

/** As it stands by now, if nobody has ended it. Without a login everybody sees it, since it is paid for. */
export function recalledRide(): Ride | undefined {
  const { ride } = memory();
  if (!ride || !isOwn(ride) || hasEnded(ride.order.order_id)) return undefined;
  const { order, date } = ride;
  const runs = order.kivoter_status === 'PAUSE' ? 'riding_pause_seconds' : 'riding_time';
  const seconds = Math.max(0, Math.round((Date.now() - date) / 1000));
  return { locationItem: { ...ride.locationItem }, order: { ...order, [runs]: (order[runs] ?? 0) + seconds } };
}
