/*
 * Answers the requests about coupons and boosters: listing, redeeming codes, using, downloading
 * from shops and buying. The handlers change the rider's record in place, and what they add to it
 * gets its number from nextNumber. Conditions are checked before a coupon, code or credit is
 * changed, so a refused request leaves those as they were.
 */
import type { Booster } from '../src/api/answers';
import { newestPage, NOTHING, pageOf, personal, Refusal, type ApiCall, type RiderCall } from './api';
import { credit, money } from './fares';
import { charge } from './payments';
import type { Country } from './places';
import { coupon, deposit, isRideCoupon, isUsable, TWENTY_PERCENT, usableCoupons } from './riders';
import type { Route } from './route';
import { say } from './say';
import { findShop, SHOP_OFFERS } from './shops';
import { DAY, nextNumber } from './world';

const BONUS_CREDIT = 1000;
const CREDIT_PACK = 10_000;

type Product = {
  id: number;
  title: string;
  /**
   * A function, since the credit pack shows an amount that is written differently by country.
   */
  summary: (country: Country) => string;
  won: number;
  /**
   * Equal to won when there is no discount to show.
   */
  before: number;
  agreements: string[];
  coupons: number;
  credit: number;
};

const PRODUCTS: Product[] = [
  {
    id: 1,
    title: say('Ride pack'),
    summary: () => say('Three 20% coupons'),
    won: 4900,
    before: 6000,
    agreements: ['purchasing_policy'],
    coupons: 3,
    credit: 0,
  },
  {
    id: 2,
    title: say('Credit pack'),
    summary: (country) => say('%s credit', credit(CREDIT_PACK, country).display_value),
    won: 9000,
    before: 10_000,
    agreements: [],
    coupons: 0,
    credit: CREDIT_PACK,
  },
  {
    id: 3,
    title: say('Safe pack'),
    summary: () => say('One 20% coupon and insurance'),
    won: 4900,
    before: 4900,
    agreements: ['purchasing_policy', 'hanhwa_insurance'],
    coupons: 1,
    credit: 0,
  },
];

/**
 * Builds both an offer on sale, whose id is the product's, and a bought booster, which gets a
 * number of its own. The picture follows the product, so it is the same for both.
 */
function booster(product: Product, id: number, country: Country, { address, time }: ApiCall): Booster {
  const summary = product.summary(country);
  // The saving in whole percent: 4900 instead of 6000 leaves 18.33, shown as 18%. With equal
  // prices it is 0, and both the old price and the discount are left empty.
  const saved = Math.round(100 - (100 * product.won) / product.before);
  // The coupons in here only show what the pack contains and are numbered from 1. Those that the
  // rider can spend are made by giveRideCoupons. Of the current products only the credit pack,
  // which has no agreements, starts with enable true.
  return {
    id,
    type: 'booster',
    title: product.title,
    summary,
    description: say('%s. Valid for 30 days after the purchase.', summary),
    image_url: `${address}/default/booster_${product.id}.png`,
    original_price: saved > 0 ? money(product.before, country).display_value : '',
    discount: saved > 0 ? `${saved}%` : '',
    discount_price: money(product.won, country).display_value,
    start_time: time,
    end_time: time + 30 * DAY,
    ok_agreements: product.agreements,
    agreements: product.agreements,
    coupons: Array.from({ length: product.coupons }, (_, index) => coupon(index + 1, time, TWENTY_PERCENT)),
    enable: product.agreements.length === 0,
  };
}

/**
 * Takes a new number for each coupon, and a count of 0 adds none, as with the credit pack.
 */
export function giveRideCoupons({ world, rider, time }: RiderCall, count: number): void {
  for (let given = 0; given < count; given++) rider.coupons.push(coupon(nextNumber(world), time, TWENTY_PERCENT));
}

function purchase(call: RiderCall) {
  const { world, rider, fields } = call;
  const product = PRODUCTS.find((one) => String(one.id) === fields.booster_id);
  if (!product) throw new Refusal(say('This booster is no longer on sale.'), 'B-0001');
  // Comes before anything is handed out, so that an error thrown here leaves the rider without
  // credit, coupons or booster.
  charge(rider);
  rider.credit += product.credit;
  giveRideCoupons(call, product.coupons);
  rider.boosters.push(booster(product, nextNumber(world), rider.country, call));
  // Built after the changes, so the balance and both counts already include this purchase.
  return {
    price: money(product.won, rider.country).display_value,
    user_info: {
      additional_coupon: product.coupons,
      additional_deposit: credit(product.credit, rider.country),
      available_deposit: deposit(rider),
      my_booster: rider.boosters.length,
      new_coupon: usableCoupons(world, rider).length,
    },
  };
}

function registerCode({ world, rider, fields, time }: RiderCall) {
  // Spaces around the code and its case do not matter: " kivo20 " is read as KIVO20.
  const code = (fields.code ?? '').trim().toUpperCase();
  if (code !== 'KIVO20' && code !== 'KIVO1000') throw new Refusal(say('This coupon code does not exist.'), 'C-0001');
  if (rider.usedCodes.includes(code)) throw new Refusal(say('You have used this coupon code already.'), 'C-0002');
  // Remembers the code, so each one works once per rider. KIVO20 then answers with the new coupon,
  // KIVO1000 with the new balance.
  rider.usedCodes.push(code);
  if (code === 'KIVO20') {
    const added = coupon(nextNumber(world), time, TWENTY_PERCENT);
    rider.coupons.push(added);
    return { coupon: added };
  }
  rider.credit += BONUS_CREDIT;
  return {
    user_info: { available_deposit: deposit(rider), additional_deposit: credit(BONUS_CREDIT, rider.country) },
  };
}

function download({ world, rider, fields, time }: RiderCall) {
  const shop = findShop(fields.vendor_id);
  const offer = SHOP_OFFERS(time).find((one) => String(one.id) === fields.coupon_id);
  if (!shop || !offer) throw new Refusal(say('This coupon does not exist.'), 'C-0001');
  if (offer.issue_ended_time <= time) throw new Refusal(say('This offer has ended.'), 'C-0003');
  // Names the shop as well as the offer, so a rider can have the same offer once from each shop.
  // These keys share usedCodes with typed codes but contain a slash, which those do not.
  const code = `${fields.vendor_id}/${offer.id}`;
  if (rider.usedCodes.includes(code)) throw new Refusal(say('You have this coupon already.'), 'C-0002');
  rider.usedCodes.push(code);
  const added = coupon(nextNumber(world), time, {
    code: 'kivo-station',
    title: `${shop}|${offer.title}`,
    description: offer.description,
    shown: offer.title,
  });
  rider.coupons.push(added);
  return added;
}

export const couponRoutes: Route[] = [
  personal('GET /api/v1/coupons', 'GET_COUPON_LIST', ({ rider, fields, time }) => {
    // Any type but "unusable", a missing one included, lists the usable coupons. Likewise only "0"
    // leaves out those that are not for rides.
    const wanted = fields.type !== 'unusable';
    const others = fields.include_others !== '0';
    const coupons = rider.coupons.filter((one) => isUsable(one, time) === wanted && (others || isRideCoupon(one)));
    return newestPage(coupons, fields.page);
  }),
  ...['/api/v1/coupons/register', '/api/v3/coupons/coupon-registration'].map((pattern) =>
    personal(`POST ${pattern}`, 'REGISTER_COUPON', registerCode),
  ),
  personal('POST /api/v1/coupons/use', 'USE_COUPON', ({ rider, fields, time }) => {
    const found = rider.coupons.find((one) => String(one.id) === fields.coupon_id);
    // Number and code must belong to the same coupon, and a wrong code is refused in the same
    // words as an unknown number.
    if (!found || found.coupon_code !== fields.coupon_code)
      throw new Refusal(say('This coupon does not exist.'), 'C-0001');
    if (!isUsable(found, time)) throw new Refusal(say('This coupon was used already.'), 'C-0004');
    found.used_time = time;
    return NOTHING;
  }),
  personal('POST /api/v1/coupons/download', 'DOWNLOAD_COUPON', download),
  personal('GET /api/v1/boosters', 'GET_BOOSTER_LIST', (call) =>
    pageOf(
      PRODUCTS.map((product) => booster(product, product.id, call.rider.country, call)),
      call.fields.page,
    ),
  ),
  personal('GET /api/v1/boosters/orders', 'GET_PURCHASED_BOOSTER_LIST', ({ rider, fields }) =>
    pageOf(rider.boosters.toReversed(), fields.page),
  ),
  personal('POST /api/v1/boosters/purchase', 'PURCHASE_BOOSTER', purchase),
];
