/**
 * The end of a ride that still lacks its answer, its photo or its receipt. One record, which outlives the app, and only this
 * module reads or writes it; the home is built anew with each new `tickCount`.
 */
import type { AnyRecord } from '../foundation/values';
import type { RidingOrder } from '../foundation/rideStore';
import { GetLocalStorageValue, SetLocalStorageValue } from '../foundation/stored/records';
import { GetLoggedUserDataStore, GetUserId, IsLoggedIn } from '../foundation/user/store';

/** The service's answer to the end of a ride, or the same ride as the history tells of it. */
export type EndedOrder = RidingOrder & { user_info?: AnyRecord; feedback_banner?: AnyRecord };

interface PendingEnd {
  /** Id of the ride whose end was asked for and not answered. An end that was refused does not undo an earlier one. */
  asked?: number;
  /** Its photo has gone ahead of the receipt. */
  hasPhoto?: boolean;
  /** The ended ride, until its receipt was shown. */
  order?: EndedOrder;
  /** The rider's level before the ride, which the account may have left behind by the time of the receipt. */
  level?: string;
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
export const riderOfEnd = (): number | undefined => GetUserId() ?? stored().rider;

const write = (end?: PendingEnd): Promise<boolean> => SetLocalStorageValue(KEY, end && { ...end, rider: riderOfEnd() });

/** Written before the request goes out: an app that is closed meanwhile still shows the receipt. */
export const endAsked = (asked: number | undefined): void =>
  void write({ asked, level: GetLoggedUserDataStore()?.membership.level, tickCount: stored().tickCount });

export const isEndAsked = (order: number | undefined): boolean => order !== undefined && pendingEnd().asked === order;

export const endAnswered = (order: EndedOrder): Promise<boolean> =>
  write({ order, level: stored().level, tickCount: Date.now() });

export const receiptShown = (): void => void write({ tickCount: Date.now() });

/** Nothing of that ride is due any more. The next one may wait for its own photo already. */
export async function forgetEnd(order: number | undefined): Promise<void> {
  const end = stored();
  if (order !== undefined && (end.order?.order_id ?? end.asked) === order) await write();
}

/** The receipt is still due where nobody has found it yet. */
export async function photoArrived(order: number): Promise<void> {
  const end = stored();
  if (end.asked === order) await write({ ...end, hasPhoto: true });
  else await forgetEnd(order);
}
