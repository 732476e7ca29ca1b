/*
 * Checks two rules of buying a pass without drawing anything: when the agreements allow it, and
 * what the result says was issued.
 */
import type { Booster } from '../../api/answers';
import { mayBuy, type Agreement } from './agreements';
import { broughtBy } from './purchase';

// Puts an empty component in the popup's place, so its screen code is not needed here.
jest.mock('./BoosterPurchasePopup', () => ({ BoosterPurchasePopup: () => null }));

const agreement = (mandatory: boolean, checked: boolean): Agreement => ({ agreementKey: 'a', mandatory, checked });

// An empty list allows buying, and an optional agreement may stay unticked.
test.each([
  [[], true],
  [[agreement(true, false)], false],
  [[agreement(true, true), agreement(false, false)], true],
  [[agreement(true, true), agreement(true, false)], false],
])('a pass can be bought once everything mandatory is agreed to', (agreements, allowed) => {
  expect(mayBuy(agreements)).toBe(allowed);
});

const account = (coupons: number, credit: number) => ({
  additional_coupon: coupons,
  additional_deposit: { value: credit, display_value: `${credit}C` },
});

test('the result names what was issued', () => {
  // Amounts of zero and a missing account both come out as an empty object.
  const outcomes = [account(3, 0), account(0, 500), account(0, 0), undefined].map((user_info) =>
    broughtBy({ user_info } as unknown as { price: string } & Booster),
  );
  expect(outcomes).toEqual([{ kind: 'issued_coupon', amount: 3 }, { kind: 'issued_credit', amount: '500C' }, {}, {}]);
});
