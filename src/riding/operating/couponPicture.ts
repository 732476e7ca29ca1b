import type { APP_IMAGES } from '../../foundation/looks/images';
import { isValidString } from '../../foundation/values';

type Picture = keyof typeof APP_IMAGES;

const PICTURES: Record<string, Picture> = {
  membership_vvip: 'COUPON_VVIP',
  membership_vip: 'COUPON_VIP',
  membership_gold: 'COUPON_GOLD',
};

/** The packaged picture of a kind of coupon. */
export function couponPicture(code: unknown): Picture {
  if (!isValidString(code)) return 'COUPON_NO_ITEM';
  if (Object.hasOwn(PICTURES, code)) return PICTURES[code];
  return code.includes('BOOSTER_') ? 'COUPON_BOOSTER' : 'COUPON_DEFAULT';
}
