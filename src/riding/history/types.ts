import type { RidingOrder } from '../../foundation/rideStore';
import type { AnyRecord } from '../../foundation/values';

type Amount = { value?: number; display_value?: string };

/** A line of the receipt, with what it is made of. */
export type ReceiptItem = { title?: string; amount?: Amount; sub_details?: ReceiptItem[] };

/** A ride that is over, out of the history or as the end of the ride answers it. */
export type PastRide = Omit<RidingOrder, 'total_pay_amount' | 'order_details' | 'pay_details' | 'membership'> & {
  id?: number;
  scooter_number?: string;
  start_time?: number;
  end_time?: number;
  riding_distance?: number;
  total_riding_pause_seconds?: number;
  coupon_full_name?: string;
  total_pay_amount?: Amount;
  order_details?: ReceiptItem[];
  pay_details?: ReceiptItem[];
  membership?: AnyRecord;
};
