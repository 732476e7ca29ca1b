import type { Page, Ride } from '../../api/answers';
import { isSameNumber, recordsOf } from '../../foundation/values';

/** A ride as its end would have answered it, out of a page of the history, which calls the order's number `id`. */
export function endedRideOf(history: Page<Ride>, order: number): (Ride & { order_id: number }) | undefined {
  const ride = recordsOf<Ride>(history.data).find(({ id }) => isSameNumber(id, order));
  return ride && { ...ride, order_id: order };
}
