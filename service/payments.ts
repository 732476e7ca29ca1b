/*
 * Keeps the payment methods of a rider, takes the price of a ride and settles what stayed unpaid.
 * Cards arrive through registerCard, wallets in two steps: connect hands out a page under a random
 * secret, and posting that page adds the method. Both go through add, which keeps the limit and
 * sets a first primary method. An unpaid part gets the title NOT_PAID in collect, and settleDebt
 * finds it on the receipt by that title. Whether a method can pay rests on its neverPays flag
 * alone.
 */
import { randomUUID } from 'node:crypto';
import { REASON } from '../src/api/agreed';
import type { PaymentMethod } from '../src/api/answers';
import { NOTHING, personal, Refusal, type ApiCall, type RiderCall } from './api';
import { money, type Charge } from './fares';
import { notFound } from './http';
import { cardNamed, owed, primaryMethod, type Method, type Rider } from './riders';
import { route, type Route } from './route';
import { say } from './say';
import { form, lead, sheet } from './sheet';
import { nextNumber } from './world';

const MOST_METHODS = 10;
/**
 * Serves as a mark as well as a title: collect writes it and settleDebt compares with it, so both
 * need the same constant.
 */
const NOT_PAID = say('Not paid');

type Vendor = { code: string; title: string; badge: string | null };

const VENDORS: Vendor[] = [
  { code: 'kakao_pay', title: say('Kakao Pay'), badge: say('Event') },
  { code: 'toss_pay', title: say('Toss Pay'), badge: null },
];

/** Takes an amount from the rider's credit, then from the primary method, and tells what nobody paid. */
export function collect(rider: Rider, won: number): { parts: Charge[]; unpaid: number } {
  // With 1000 credit and 3000 to pay, 1000 comes off the credit and a rest of 2000 goes on to the
  // method. The credit is spent even when that rest then stays unpaid.
  const fromCredit = Math.min(rider.credit, won);
  rider.credit -= fromCredit;
  const parts: Charge[] = fromCredit > 0 ? [{ title: say('Credit'), won: fromCredit }] : [];
  const rest = won - fromCredit;
  if (rest === 0) return { parts, unpaid: 0 };
  const method = primaryMethod(rider);
  if (method && !method.neverPays) return { parts: [...parts, { title: method.title, won: rest }], unpaid: 0 };
  // The rest is only reported: rider.debt is not set here, so that is left to the caller.
  return { parts: [...parts, { title: NOT_PAID, won: rest }], unpaid: rest };
}

/** Charges the primary method alone, and tells which one that was. */
export function charge(rider: Rider): Method {
  // No amount is passed and no credit is touched: either a method that can pay comes back, or a
  // Refusal is thrown.
  const method = primaryMethod(rider);
  if (!method) throw new Refusal(say('Please register a payment method first.'), REASON.NO_PAYMENT_METHOD);
  if (method.neverPays) throw new Refusal(say('Your payment was declined. Please use another card.'), 'P-0002');
  return method;
}

/** The receipt of the ride says from now on what paid for it. */
function settleDebt(rider: Rider, { title }: Method): void {
  const { debt } = rider;
  // Start time and scooter number together pick the ride. If none fits, no receipt changes, but
  // the debt is cleared all the same.
  const ride = rider.rides.find((one) => one.start_time === debt?.start && one.scooter_number === debt.scooter);
  for (const part of ride?.pay_details ?? []) if (part.title === NOT_PAID) part.title = title;
  rider.debt = null;
}

const picture = (address: string, vendor: string) => `${address}/default/payment_${vendor}.png`;

const shown = ({ address, rider }: RiderCall, method: Method): PaymentMethod => ({
  id: method.id,
  title: method.title,
  description: method.description,
  vendor_code: method.vendor_code,
  vendor_image_url: picture(address, method.vendor_code),
  is_primary: method.id === rider.primary,
  badge: null,
  created_at: method.created_at,
});

/** These wallets exist in Korea alone. */
const unlinked = (rider: Rider) =>
  VENDORS.filter(
    ({ code }) => rider.country === 'kr' && !rider.methods.some(({ vendor_code }) => vendor_code === code),
  );

function add(rider: Rider, method: Method): void {
  if (rider.methods.length >= MOST_METHODS) throw new Refusal(say('You have 10 payment methods already.'), 'P-0010');
  rider.methods.push(method);
  // A new method becomes primary by itself only while the rider has no primary one.
  rider.primary ??= method.id;
}

function registerCard({ world, rider, fields, time }: RiderCall) {
  const number = (fields.card_number ?? '').replace(/\D/g, '');
  if (number.length < 14 || number.length > 16)
    throw new Refusal(say('Please check the card number.'), REASON.CARD_NUMBER);
  if (number.endsWith('0007')) throw new Refusal(say('The bank does not accept this card.'), REASON.CARD_NUMBER);
  // Of the number only the last four digits are passed on. A card ending in 0002 registers
  // normally, but its neverPays flag makes charge refuse and collect report the rest as unpaid.
  add(rider, {
    id: nextNumber(world),
    ...cardNamed(number.slice(-4)),
    vendor_code: 'card',
    created_at: time,
    expires: fields.expire_date ?? `${fields.expire_month ?? ''}${fields.expire_year ?? ''}`,
    neverPays: number.endsWith('0002'),
  });
  return NOTHING;
}

function methodOf({ rider, path }: RiderCall): Method {
  // The id in the path is text, hence String(). Only the rider's own methods are searched, so the
  // id of another rider's method is refused as unknown.
  const method = rider.methods.find((one) => String(one.id) === path.id);
  if (!method) throw new Refusal(say('There is no such payment method.'), 'P-0004');
  return method;
}

function remove(rider: Rider, id: number): void {
  // A debt blocks the removal of every method, not only of the primary one.
  if (rider.debt) throw new Refusal(say('Please pay off your balance first.'), 'P-0005');
  rider.methods = rider.methods.filter((one) => one.id !== id);
  // The first method left in the list takes over, or null if none is left, which lets add set a
  // primary one again.
  if (rider.primary === id) rider.primary = rider.methods[0]?.id ?? null;
}

function connect(call: RiderCall) {
  // The path may write "kakao-pay" where VENDORS has "kakao_pay".
  const code = call.path.vendor.replaceAll('-', '_');
  const vendor = VENDORS.find((one) => one.code === code);
  if (!vendor) throw new Refusal(say('This payment provider is not supported.'), 'P-0013');
  // includes compares objects, which works because unlinked filters VENDORS itself and hands back
  // the same entries.
  if (!unlinked(call.rider).includes(vendor))
    throw new Refusal(say('%s is linked already.', vendor.title), REASON.LINKED_ALREADY);
  const secret = randomUUID();
  // The page routes take no rider from their call, so the secret has to lead back to who is
  // linking and to which vendor.
  call.world.state.linking[secret] = { rider: call.rider.id, vendor: code };
  const page = `${call.address}/pay/${code}/${secret}`;
  return { common_url: page, android_url: page, title: vendor.title };
}

const linkedPage = ({ title }: (typeof VENDORS)[number]) =>
  sheet({ title, body: lead(say('%s is linked', title), say('You can go back to Kivo.')) });

const vendorPages: Route[] = [
  route('GET /pay/{vendor}/{secret}', 'PAGE', ({ world, path }) => {
    const linking = world.state.linking[path.secret];
    const vendor = VENDORS.find((one) => one.code === linking?.vendor);
    if (!vendor) return notFound();
    // A browser's Back button leads here again first.
    if (linking?.isDone) return linkedPage(vendor);
    return sheet({
      title: vendor.title,
      body: lead(vendor.title, say('Pay for your Kivo rides with %s.', vendor.title)) + form('', say('Link')),
    });
  }),
  route('POST /pay/{vendor}/{secret}', 'PAGE', ({ world, path }) => {
    const linking = world.state.linking[path.secret];
    const vendor = VENDORS.find((one) => one.code === linking?.vendor);
    const rider = world.state.riders.find((one) => one.id === linking?.rider);
    if (!linking || !vendor || !rider) return notFound();
    // Comes before add, so that sending the form again does not add the wallet twice.
    if (linking.isDone) return linkedPage(vendor);
    try {
      add(rider, {
        id: nextNumber(world),
        title: vendor.title,
        description: say('Linked account'),
        vendor_code: vendor.code,
        created_at: Math.floor(world.time() / 1000),
        digits: '',
        expires: '',
        neverPays: false,
      });
    } catch (error) {
      // A full list makes add throw. isDone stays unset, so the same page works again once a
      // method has been removed.
      return sheet({ title: vendor.title, body: lead((error as Error).message) });
    }
    linking.isDone = true;
    return linkedPage(vendor);
  }),
];

const offer = ({ address }: ApiCall, vendor: Vendor): PaymentMethod => ({
  title: vendor.title,
  description: say('Link your account'),
  vendor_code: vendor.code,
  vendor_image_url: picture(address, vendor.code),
  is_primary: false,
  badge: vendor.badge,
  created_at: 0,
});

const METHODS = '/api/v1/user/payment-methods';

/**
 * The route of registerCard stands before the one with {vendor}, whose pattern would fit "cards"
 * as well.
 */
export const paymentRoutes: Route[] = [
  ...vendorPages,
  personal(`GET ${METHODS}`, 'FETCH_PAYMENT_METHODS_LIST', (call) => ({
    user_payment_methods: call.rider.methods.map((method) => shown(call, method)),
    registrable_payment_methods: unlinked(call.rider).map((vendor) => offer(call, vendor)),
  })),
  personal(`POST ${METHODS}/cards`, 'REGISTER_CREDIT_CARD', registerCard),
  personal('DELETE /api/v1/user/cards', 'DELETE_CREDIT_CARD', ({ rider }) => {
    // Takes no id: the primary method goes, even if it is a linked wallet.
    const method = primaryMethod(rider);
    if (!method) throw new Refusal(say('There is no card.'), 'P-0004');
    remove(rider, method.id);
    return NOTHING;
  }),
  personal(`POST ${METHODS}/{vendor}`, 'CONNECT_TO_SIMPLE_PAYMENT_METHOD', connect),
  personal(`POST ${METHODS}/{id}/change-primary`, 'SET_TO_PRIMARY_PAYMENT_METHOD', (call) => {
    call.rider.primary = methodOf(call).id;
    return NOTHING;
  }),
  personal(`DELETE ${METHODS}/{id}`, 'DELETE_PAYMENT_METHOD', (call) => {
    remove(call.rider, methodOf(call).id);
    return NOTHING;
  }),
  personal(`PATCH ${METHODS}/{id}/nickname`, 'MODIFY_PAYMENT_METHOD_NICKNAME', (call) => {
    const method = methodOf(call);
    const title = (call.fields.nickname ?? '').trim();
    if (!title) throw new Refusal(say('Please enter a name.'), 'P-0006');
    method.title = title.slice(0, 40);
    return NOTHING;
  }),
  personal('GET /api/v1/user/unpaid-amount', 'GET_UNPAID_AMOUNT', ({ rider }) => {
    const { debt } = rider;
    if (!debt) throw new Refusal(say('You have no balance due.'), 'P-0020');
    return {
      start_time: debt.start,
      end_time: debt.end,
      scooter_number: debt.scooter,
      total_amount: money(owed(rider), rider.country),
      pay_amount: money(debt.fare, rider.country),
      return_cost: money(debt.returnCost, rider.country),
    };
  }),
  personal('POST /api/v1/user/unpaid-amount', 'CHARGE_CACHE', ({ rider, fields }) => {
    if (!rider.debt) throw new Refusal(say('You have no balance due.'), 'P-0020');
    // The app has to send the value that the GET route gives as total_amount. A missing or
    // unreadable pay_amount becomes NaN, which equals nothing and is refused too.
    if (Number(fields.pay_amount) !== money(owed(rider), rider.country).value) {
      throw new Refusal(say('The amount has changed. Please look at your balance again.'), 'P-0021');
    }
    // charge runs first and throws if nothing can pay, so the debt is cleared only after a method
    // was found.
    settleDebt(rider, charge(rider));
    return NOTHING;
  }),
];
