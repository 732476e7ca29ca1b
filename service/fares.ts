import type { Money } from '../src/api/answers';
import type { Country } from './places';
import { say } from './say';

// Every price is kept in won; riders of other countries see and pay their own money.

const CURRENCY = {
  kr: { sign: '₩', divisor: 1, decimals: 0 },
  us: { sign: '$', divisor: 1000, decimals: 2 },
  th: { sign: '฿', divisor: 50, decimals: 0 },
};

export const UNLOCK = 1000;
export const MINUTE = 200;
export const LOCKED_MINUTE = 150;
export const HUNDRED_METRES = 40;
export const STANDARD_PLAN = 300;
export const RETURN_FEE = 5000;
export const REGION_DISCOUNT = 500;

function converted(won: number, country: Country, decimals: number): { value: number; digits: string } {
  const { divisor } = CURRENCY[country];
  const value = Number((won / divisor).toFixed(2));
  const shown = Number.isInteger(value) ? decimals : 2;
  const digits = Math.abs(value).toLocaleString('en-US', {
    minimumFractionDigits: shown,
    maximumFractionDigits: shown,
  });
  return { value, digits: `${value < 0 ? '-' : ''}${digits}` };
}

export function money(won: number, country: Country): Money {
  const { sign, decimals } = CURRENCY[country];
  const { value, digits } = converted(won, country, decimals);
  return { value, display_value: value < 0 ? `-${sign}${digits.slice(1)}` : sign + digits };
}

/** Money that the rider has with the service. */
export function credit(won: number, country: Country): Money {
  const { value, digits } = converted(won, country, 0);
  return { value, display_value: `${digits}C` };
}

export type RideFacts = {
  seconds: number;
  lockedSeconds: number;
  metres: number;
  byDistance: boolean;
  standardPlan: boolean;
  freeUnlock: boolean;
  discount: number;
  returnFee: boolean;
  couponPercent: number;
  couponAmount: number;
};

export const COUPON_ENTRY = say('Coupon');

export type Charge = { title: string; won: number };

/** What a ride costs, entry by entry; discounts are negative. */
export function charges(ride: RideFacts): Charge[] {
  const list: Charge[] = [{ title: say('Unlock'), won: ride.freeUnlock ? 0 : UNLOCK }];
  if (ride.byDistance) list.push({ title: say('Distance fare'), won: Math.ceil(ride.metres / 100) * HUNDRED_METRES });
  else list.push({ title: say('Time fare'), won: Math.ceil(ride.seconds / 60) * MINUTE });
  if (ride.lockedSeconds > 0) {
    list.push({ title: say('Temporary lock fee'), won: Math.ceil(ride.lockedSeconds / 60) * LOCKED_MINUTE });
  }
  if (ride.standardPlan) list.push({ title: say('Kivo Care'), won: STANDARD_PLAN });

  const fare = list.reduce((sum, entry) => sum + entry.won, 0);
  const coupon = Math.min(fare, Math.floor((fare * ride.couponPercent) / 100) + ride.couponAmount);
  const discount = Math.min(fare - coupon, ride.discount);
  if (coupon > 0) list.push({ title: COUPON_ENTRY, won: -coupon });
  if (discount > 0) list.push({ title: say('Area discount'), won: -discount });
  if (ride.returnFee) list.push({ title: say('Return fee'), won: RETURN_FEE });
  return list;
}

export const total = (list: Charge[]): number => list.reduce((sum, entry) => sum + entry.won, 0);
