/** The coupons that a rider can choose for a ride. */
import type { Coupon } from '../../api/answers';
import { APP_COLOR } from '../../foundation/looks/colors';
import { isValidNumber, recordsOf, Sprintf, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';

export type CouponChoice = Partial<Coupon> & { title_with_value?: string; couponTitle?: string };

/** A fresh entry for riding without one. */
export function NO_COUPON_RIDING(): CouponChoice {
  const text = (name: string) => APP_TEXT('RIDING', 'COUPON', name);
  const title = text('NO_COUPON_TITLE');
  return {
    id: 0,
    title,
    title_with_value: title,
    couponTitle: title,
    display_value: `[@C=${APP_COLOR.KIVOTER.GREY[700]}~${text('NO_COUPON_DISPLAY')}]`,
    description: text('NO_COUPON_DESCRIPTION'),
  };
}

/** Title and value of a coupon, and how many of its kind the rider has. */
export function titleWithValue({ title, display_value, bunch_count }: CouponChoice): string {
  const text = Sprintf('%1$s (%2$s)', title ?? '', display_value ?? '');
  const isSeveral = isValidNumber(bunch_count) && bunch_count > 1;
  return isSeveral ? `${text} [@S=9~✕ ][@S=13@@W=500~${bunch_count}]` : text;
}

export function nameCoupons(coupons: unknown): CouponChoice[] {
  const known = recordsOf<CouponChoice>(coupons);
  for (const coupon of known) coupon.title_with_value = titleWithValue(coupon);
  return known;
}

export const withNoCoupon = (coupons: unknown): CouponChoice[] => [NO_COUPON_RIDING(), ...nameCoupons(coupons)];

/** What the coupon list answers; a failure leaves only the ride without one. */
export const couponChoices = (answer: AnyRecord | undefined): CouponChoice[] => withNoCoupon(answer?.data);
