/** What riders have ordered by a press, what the service has booked for them, and what they have read of it, in order. */
import { isRideCoupon, type Rider as Account } from '../../../service/riders';
import type { World } from '../../../service/world';

type Order = {
  /** The button that orders it. */
  button: RegExp;
  request: string;
  /** How often the service has booked it. */
  count: (account: Account) => number;
  /** What he reads of a good end, where he has paid for it. */
  told?: RegExp;
};

export const ORDERS: Record<string, Order> = {
  pass: {
    button: /^Purchase$/,
    request: 'PURCHASE_BOOSTER',
    count: ({ boosters }) => boosters.length,
    // Before he pays he reads of the tax as well, and after a ride that it is paid.
    told: /Payment Completed\|(.*\|)?vat included/s,
  },
  debt: {
    button: /^Pay Off Balance$/,
    request: 'CHARGE_CACHE',
    count: ({ debt }) => (debt ? 0 : 1),
    told: /Payment Successful/,
  },
  // A wallet is linked on a page of its vendor.
  card: {
    button: /^OK$/,
    request: 'REGISTER_CREDIT_CARD',
    count: ({ methods }) => methods.filter(({ digits }) => digits).length,
  },
  // Where a debt stands in its way, it goes on by itself once that is paid.
  'end of a card': {
    button: /^(Delete|Pay Off Balance)$/,
    request: 'DELETE_PAYMENT_METHOD',
    count: ({ methods }) => -methods.length,
  },
  code: {
    button: /^(Register|Free americano)$/,
    request: 'REGISTER_COUPON',
    count: ({ usedCodes }) => usedCodes.length,
  },
  'coupon of a shop': {
    button: /^Confirm staff$/,
    request: 'USE_COUPON',
    count: ({ coupons }) => coupons.filter((one) => one.used_time && !isRideCoupon(one)).length,
  },
};

type Entry = { what: 'pressed' | 'booked' | 'read'; order: string; rider: number };

const countsOf = ({ state }: World) =>
  new Map(state.riders.map((one) => [one.id, Object.values(ORDERS).map(({ count }) => count(one))]));

export function keepDiary(world: World) {
  const entries: Entry[] = [];
  let counts = countsOf(world);
  let seen = '';
  const note = (what: Entry['what'], rider: number, times: (order: Order, place: number) => number | boolean) => {
    for (const [place, [order, one]] of Object.entries(ORDERS).entries())
      for (let left = Number(times(one, place)); left > 0; left--) entries.push({ what, order, rider });
  };
  return {
    entries,
    pressed: (rider: number, words: string) => note('pressed', rider, ({ button }) => button.test(words)),
    /** What has come since the last look. */
    look(rider: number, texts: string[]): void {
      const before = counts;
      counts = countsOf(world);
      for (const [id, now] of counts) note('booked', id, (_, place) => now[place]! - (before.get(id) ?? now)[place]!);
      const last = seen;
      seen = texts.join('|');
      note('read', rider, ({ told }) => told !== undefined && told.test(seen) && !told.test(last));
    },
  };
}
