/**
 * The record of photos and receipts that are due to the rider. It outlives the app, and only this module writes it; the home is
 * built anew with each new `tickCount`.
 */
import { GetLocalStorageValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { LONGEST_WRITE, withinTime } from '../../foundation/timing';
import { GetLoggedUserDataStore, GetUserId, IsLoggedIn } from '../../foundation/user/store';
import type { PastRide } from '../history/types';
import { riderOfRide } from '../standing/rideMemory';

export interface PendingEnd {
  /** Rides whose end got no answer, the last one at the end. The service has told since that they are over. */
  awaited?: number[];
  /** Only a receipt is due: the photo has gone ahead of it, or the rider has ended another ride since. */
  hasPhoto?: boolean;
  /** The ended ride, until its receipt was shown. */
  order?: PastRide;
  /** The rider's level before the ride, which the account may have left behind by the time of the receipt. */
  level?: string;
  /** When the ride ended, or its receipt was shown. */
  tickCount?: number;
  rider?: number;
}

const KEY = 'EndRidingOrder';

const stored = (): PendingEnd => GetLocalStorageValue<PendingEnd>(KEY) ?? {};

/** What waits for the rider who is logged in. Another one may have taken the phone since. */
export function pendingEnd(): PendingEnd {
  const end = stored();
  return IsLoggedIn() && (end.rider === undefined || end.rider === GetUserId()) ? end : {};
}

/** The login may end by itself before photo and receipt, which stay the same rider's. */
export const riderOfEnd = (): number | undefined => GetUserId() ?? riderOfRide() ?? stored().rider;

const write = (end?: PendingEnd): Promise<boolean> =>
  withinTime(SetLocalStorageValue(KEY, end && { ...end, rider: riderOfEnd() }), LONGEST_WRITE, false);

/** What is due to the rider whose ride ends. */
function due(): PendingEnd & { awaited: number[] } {
  const end = stored();
  const isOwn = end.rider === undefined || end.rider === riderOfEnd();
  return { awaited: [], ...(isOwn ? end : undefined) };
}

/** Before the request goes out. What is due of a ride before stays so: this one may go on. */
export const endBegins = (): Promise<boolean> =>
  write({ ...due(), level: GetLoggedUserDataStore()?.membership.level, tickCount: stored().tickCount });

/** `date`: when its end was asked for. */
export function endedWithoutAnswer(order: number, date: number): void {
  const { awaited, level } = due();
  void write({ awaited: [...awaited.filter((one) => one !== order), order], level, tickCount: date });
}

export function endAnswered(order: PastRide, hasPhoto = false): Promise<boolean> {
  const { level, awaited, tickCount } = due();
  const isAwaited = awaited.some((one) => one === order.order_id);
  return write({ order, level, awaited, hasPhoto, tickCount: isAwaited ? tickCount : Date.now() });
}

const lastEnded = ({ order, awaited }: PendingEnd): number | undefined => order?.order_id ?? awaited?.at(-1);

/** The rider has not ended another one since. */
export const isLastEnded = (order: number): boolean => lastEnded(due()) === order;

/** The home below it is built anew. */
export function receiptSeen(): void {
  const { order, awaited } = due();
  void write({ tickCount: Date.now(), awaited: awaited.filter((one) => one !== order?.order_id), hasPhoto: true });
}

/** Nothing of that ride is due any more. The next one may wait for its own photo already. */
export async function forgetEnd(order: number | undefined): Promise<void> {
  if (order === undefined) return;
  const end = stored();
  const { awaited = [] } = end;
  const others = awaited.filter((one) => one !== order);
  if (lastEnded(end) === order) await write(others.length > 0 ? { awaited: others, hasPhoto: true } : undefined);
  else if (others.length < awaited.length) await write({ ...end, awaited: others });
}

/** The receipt may come later than the photo has arrived, or wait for the rider to come back. */
export async function photoArrived(order: number): Promise<void> {
  const end = stored();
  if (!end.hasPhoto && !end.awaited?.includes(order)) await forgetEnd(order);
  else if (lastEnded(end) === order) await write({ ...end, hasPhoto: true });
}
