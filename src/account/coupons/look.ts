/** How a coupon of each kind reads and looks. */
import type { Coupon } from '../../api/answers';
import { APP_IMAGES } from '../../foundation/looks/images';
import { GetScriptData } from '../../foundation/scriptDocument';
import { ScaleSize } from '../../foundation/looks/styles';
import { isValidNumber, isValidString, type AnyRecord } from '../../foundation/values';
import { getStoreAndCouponTitle, TimeStampToString } from '../../foundation/words/formats';
import { dayjs } from '../../foundation/words/dateLibrary';

/**
 * These sizes are worked out once, when the module loads. The 48 by which an item exceeds its
 * image, before scaling, is the strip for the dates.
 */
export const COUPON_ITEM_HEIGHT = ScaleSize(186);
export const COUPON_IMAGE_HEIGHT = ScaleSize(138);
export const COUPON_ITEM_MARGIN_HORIZONTAL = ScaleSize(12);
export const COUPON_ITEM_MARGIN_TOP = ScaleSize(8);
export const COUPON_ITEM_MARGIN_BOTTOM = ScaleSize(8);

/** A coupon that a partner shop redeems at its counter. */
export const PARTNER = 'kivo-station';

/** Any real moment lies above it. */
const FIRST_REAL_TIME = 15_000_000;

/**
 * A used_time of 0 or another small filler therefore counts as not used, while 1589532400 counts
 * as used.
 */
export const isUsed = (time: unknown): boolean => isValidNumber(time) && time > FIRST_REAL_TIME;

/**
 * Takes seconds, so Date.now() has to be divided by 1000 first. The end itself still belongs to
 * the coupon: with an end_time of 1589532400 it is over from the next second on. Without a valid
 * end only use ends it.
 */
export const isOver = ({ used_time, end_time }: Partial<Coupon>, nowInSeconds: number): boolean =>
  isUsed(used_time) || (isValidNumber(end_time) && nowInSeconds > end_time);

const GREY = '#BFBFBF';

/**
 * picture is a bundled image, a string from the script data, or undefined, in which case
 * RenderCoupon draws an icon.
 */
export type CouponLook = { picture?: unknown; headline: string; headlineColor: string; value: string };

export function couponLook(item: Partial<Coupon>, expired: boolean): CouponLook {
  const infos = GetScriptData<AnyRecord>('SERVER_INFO', 'coupon_infos') ?? {};
  // The default entry steps in for a code without an entry, not for an entry that lacks an icon.
  const icon = (infos[item.code ?? ''] ?? infos.default)?.[expired ? 'expired' : 'normal']?.icon;
  if (icon === 'KIVO_STATION') {
    // Here the title holds both shop and offer: the shop becomes the bracketed headline and the
    // offer takes the place of the value.
    const { storeTitle, couponTitle } = getStoreAndCouponTitle(item.title);
    return {
      picture: expired ? APP_IMAGES.COUPON_KIVOPLACE_DIS : APP_IMAGES.COUPON_KIVOPLACE_DEF,
      headline: storeTitle ? `[${storeTitle}]` : '',
      headlineColor: expired ? GREY : '#4C94E9',
      value: couponTitle,
    };
  }
  return {
    picture: isValidString(icon) ? icon : undefined,
    headline: item.title ?? '',
    headlineColor: expired ? GREY : '#00A843',
    value: item.display_value ?? '',
  };
}

/** The year stands only where it says something. */
export function couponPeriod({ start_time, end_time }: Partial<Coupon>): string {
  // With either end missing or 0 there is no span to show, so the end date stands alone.
  if (!start_time || !end_time) return TimeStampToString(end_time, 'll');
  const isOneYear = dayjs.unix(start_time).year() === dayjs.unix(end_time).year();
  return `${TimeStampToString(start_time, 'll')} - ${TimeStampToString(end_time, isOneYear ? 'MMM Do' : 'll')}`;
}
