import { isValidString } from '../../foundation/values';

const PICTURES: Record<string, string> = {
  membership_vvip: 'COUPON_VVIP',
  membership_vip: 'COUPON_VIP',
  membership_gold: 'COUPON_GOLD',
};

/** The packaged picture of a kind of coupon. */
export function couponPicture(code: unknown): string {
  if (!isValidString(code)) return 'COUPON_NO_ITEM';
  if (Object.hasOwn(PICTURES, code)) return PICTURES[code];
  return code.includes('BOOSTER_') ? 'COUPON_BOOSTER' : 'COUPON_DEFAULT';
}
