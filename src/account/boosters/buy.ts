import { GET_PURCHASED_BOOSTER_LIST, PURCHASE_BOOSTER } from '../../api/accountRequests';
import { PAYMENT_TIMEOUT } from '../../api/agreed';
import type { Answers, Booster } from '../../api/answers';
import { askCount } from '../../api/entryCount';
import type { Outcome } from '../../api/outcome';
import { PayOnce } from '../../api/payOnce';
import type { AnyRecord } from '../../foundation/values';

/** Where the answer was lost, only the price is known of it. */
export type Purchase = Partial<Answers['PURCHASE_BOOSTER']>;
export type Sale = Outcome<Purchase | undefined>;

export const purchases = new PayOnce<Purchase, number>({
  name: 'PURCHASE',
  takes: PAYMENT_TIMEOUT,
  // Only a new entry in the purchase history tells that a pass was bought: he may have had the same before.
  ask: () => askCount<Booster>(GET_PURCHASED_BOOSTER_LIST),
  isDone: (now, before) => now > before,
  ended: (sale, known) => void import('./purchase').then(({ tellSale }) => tellSale(sale, known)),
});

/** Sells a pass with the agreements that the rider accepted. `later` hears of the end when it takes too long to wait for. */
export const PurchaseBooster = (
  { id, discount_price: price }: Booster,
  terms_conditions: AnyRecord | undefined,
  later: (sale: Sale) => void,
): Promise<Sale> =>
  purchases.run<Purchase>(
    { price },
    (answering) => PURCHASE_BOOSTER({ booster: { id, terms_conditions }, ...answering }),
    later,
  );
