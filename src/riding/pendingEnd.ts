/**
 * What follows an ended ride: its photo and its receipt, as long as one of them is due. One record, which outlives the app,
 * and only this module reads or writes it; the home is built anew with each new `tickCount`.
 */
import type { AnyRecord } from '../foundation/values';
import type { RidingOrder } from '../foundation/rideStore';
import { GetLocalStorageValue, SetLocalStorageValue } from '../foundation/stored/records';
import { LONGEST_WRITE, withinTime } from '../foundation/timing';
import { GetLoggedUserDataStore, GetUserId, IsLoggedIn } from '../foundation/user/store';
import { riderOfRide } from './rideMemory';

/** The service's answer to the end of a ride, or the same ride as the history tells of it. */
export type EndedOrder = RidingOrder & { user_info?: AnyRecord; feedback_banner?: AnyRecord };

interface PendingEnd {
  /** Id of a ride whose end got no answer. The service has told since that it is over. */
  unseen?: number;
  /** Its photo has gone ahead of the receipt. */
  hasPhoto?: boolean;
  /** The ended ride, until its receipt was shown. */
  order?: EndedOrder;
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

/** Before the request goes out. */
export const endBegins = (): void =>
  void write({ level: GetLoggedUserDataStore()?.membership.level, tickCount: stored().tickCount });

/** `date`: when its end was asked for. */
export const endedWithoutAnswer = (unseen: number, date: number): void =>
  void write({ unseen, level: stored().level, tickCount: date });

export function endAnswered(order: EndedOrder): Promise<boolean> {
  const { level, unseen, tickCount, hasPhoto } = stored();
  const isUnseen = unseen !== undefined && unseen === order.order_id;
  return write({ order, level, ...(isUnseen ? { unseen, tickCount, hasPhoto } : { tickCount: Date.now() }) });
}

export const receiptShown = (): void => void write({ tickCount: Date.now() });

/** Nothing of that ride is due any more. The next one may wait for its own photo already. */
export async function forgetEnd(order: number | undefined): Promise<void> {
  const end = stored();
  if (order !== undefined && (end.order?.order_id ?? end.unseen) === order) await write();
}

/** Of an end without an answer the receipt may come later than the photo has arrived. */
export async function photoArrived(order: number): Promise<void> {
  const end = stored();
  if (end.unseen === order) await write({ ...end, hasPhoto: true });
  else await forgetEnd(order);
}
