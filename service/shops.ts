/*
 * Builds the shop part of a zone's data: title, pictures, links, opening hours and coupons. The
 * zone's kind is the key into SHOPS, and a kind without an entry gives an empty record. Kind 3
 * also gets the parking discount, written as money of the given country.
 */
import type { Shop } from '../src/api/answers';
import { money, REGION_DISCOUNT } from './fares';
import type { Country } from './places';
import { say } from './say';
import { DAY } from './world';

const SHOPS: Record<number, string> = { 2: say('Han Cafe'), 3: say('Han Cafe') };

/**
 * The id arrives as text, so '2' becomes 2 before the lookup. A missing id becomes NaN, which is
 * no key, and the result is undefined.
 */
export const findShop = (id: string | undefined): string | undefined => SHOPS[Number(id)];

/**
 * The end times are counted from the given time, so coupon 73 has ended a day ago whenever the
 * list is built, while 71 and 72 still run for 30 and 10 days.
 */
export const SHOP_OFFERS = (time: number): Shop['coupons'] => [
  {
    id: 71,
    title: say('Free americano'),
    description: say('One cup for everyone who arrives on a Kivo'),
    issue_ended_time: time + 30 * DAY,
  },
  { id: 72, title: say('20% off cakes'), description: say('Every day until 6 pm'), issue_ended_time: time + 10 * DAY },
  { id: 73, title: say('Opening gift'), description: say('A small bag of beans'), issue_ended_time: time - DAY },
];

/** The partner shops are the zones of the kinds 2 and 3. */
export function shopOf(kind: number, address: string, time: number, country: Country): Partial<Shop> {
  if (!SHOPS[kind]) return {};
  return {
    kivostation_id: kind,
    title: SHOPS[kind],
    logo: `${address}/default/shop_logo.png`,
    banner_images: [1, 2].map((index) => `${address}/banners/shop_${index}.png`),
    infos: {
      urls: [
        { type: 'home', url: `${address}/webView/han-cafe`, text: say('Home page') },
        { type: 'instagram', url: `${address}/webView/han-cafe-pictures`, text: '@han.cafe' },
      ],
      hours: [
        { default: say('Mon to Fri 08:00 - 21:00'), other: say('last order 20:30') },
        { default: say('Sat, Sun 10:00 - 19:00') },
      ],
    },
    coupons: SHOP_OFFERS(time),
    ...(kind === 3 && {
      parking_zone_info: {
        type: 'end_discount',
        display_value: money(REGION_DISCOUNT, country).display_value,
        images: [1, 2, 3].map((index) => `${address}/default/parking_zone_${index}.png`),
      },
    }),
  };
}
