/** What riders do beside riding: they look around, buy, pay, and lend their phone. */
import { openerOf, PAGES } from '../pages';
import type { Event } from './life';
import { FAULTS } from './mishaps';
import type { Rider } from './rider';

/** Where he gets by a menu or a message, of all that the app can show. */
const WAYS = [
  'academy',
  'bell',
  'chat',
  'coupons',
  'debt',
  'guides',
  'helpMenu',
  'licenceUsa',
  'map',
  'myPage',
  'nickname',
  'notices',
  'passes',
  'payments',
  'questions',
  'reportBroken',
  'reportPark',
  'reportRent',
  'reportResults',
  'riderMenu',
  'ridingList',
  'scanner',
  'settings',
  'shop',
];

/** The change that he wants, the page, and what he presses there. For a number he types the answer of that number. */
const ERRANDS: Record<string, [request: string, page: string, ...(RegExp | number)[]]> = {
  'buys credit': ['PURCHASE_BOOSTER', 'passes', /^Credit pack 1/, /^Purchase$/],
  'buys a pass': ['PURCHASE_BOOSTER', 'passes', /^Ride pack T/, /동의|Agree/, /^Purchase$/],
  'pays his debt': ['CHARGE_CACHE', 'debt', /^Pay Off Balance$/],
  'adds a card': ['REGISTER_CREDIT_CARD', 'payments', /^Add New Card/, 0, /^OK$/],
  'adds a card that never pays': ['REGISTER_CREDIT_CARD', 'payments', /^Add New Card/, 1, /^OK$/],
  'adds a bad card': ['REGISTER_CREDIT_CARD', 'payments', /^Add New Card/, 2, /^OK$/],
  'has a code for a coupon': ['REGISTER_COUPON', 'coupons', 0, /^Register$/],
  'has a code for credit': ['REGISTER_COUPON', 'coupons', 1, /^Register$/],
  'uses the coupon of a shop': ['USE_COUPON', 'coupons', /Free americano/, /^Confirm staff$/],
  'takes an offer': ['DOWNLOAD_COUPON', 'shop', /^Free americano$/],
  'deletes a card': ['DELETE_PAYMENT_METHOD', 'payments', /^Edit$/, /delete your/, /^Delete$/],
  'names a card': ['MODIFY_PAYMENT_METHOD_NICKNAME', 'payments', /^Edit$/, /Edit Credit card$/, 0, /^Exit$/],
  'names himself': ['UPDATE_NICKNAME', 'nickname', 0, /^Save$/],
};

/** Goes back to the home, and opens a page from there. */
async function open(rider: Rider, name: string): Promise<boolean> {
  // While the app starts there is nothing to press.
  const isHome = () => rider.buttons().length > 0 && rider.phone.take('GetLastRouteName')() === 'Main';
  for (let step = 0; step < 4 && rider.sees && !isHome(); step++) {
    const way = rider.buttons().findLast(({ words }) => /^(Back|Close|Exit|Cancel|OK|Maybe)/.test(words));
    if (way) await rider.press(way.words);
    else rider.goBack();
    await rider.phone.wait(700);
  }
  if (!isHome()) return false;
  const page = Object.values(PAGES)
    .flat()
    .find((one) => one.name === name)!;
  void page.open(openerOf(rider.phone));
  return true;
}

export const ERRAND_EVENTS: Record<string, Event> = {
  errand: {
    often: 0,
    with: (pick) => ({
      name: pick(Object.keys(ERRANDS)),
      pause: pick([500, 1000, 1800]),
      fault: pick([undefined, pick(FAULTS)]),
    }),
    async run(rider, { name, pause, fault }) {
      const [request, page, ...presses] = ERRANDS[name]!;
      if (!rider.sees) return false;
      if (fault) rider.service.tester('faults', { name: request, ...fault });
      if (!(await open(rider, page))) return true;
      for (const press of presses) {
        await rider.phone.wait(pause);
        if (typeof press === 'number') await rider.fill(press);
        else {
          const button = rider.buttons().findLast(({ words }) => words.length < 200 && press.test(words));
          if (!button) break;
          await rider.press(button.words);
        }
      }
      return true;
    },
  },
  'opens a page': {
    often: 0,
    with: (pick) => pick(WAYS),
    run: (rider, page) => rider.sees && open(rider, page).then(() => true),
  },
  'links a wallet': {
    often: 0,
    run({ service }) {
      const [secret, linking] = Object.entries(service.world.state.linking)[0] ?? [];
      return secret !== undefined && service.ask('POST', `/pay/${linking!.vendor}/${secret}`);
    },
  },
  'logs out': {
    often: 0,
    run: (rider) => rider.sees && rider.id > 0 && void rider.phone.command('Logout'),
  },
  /** Himself, or a friend on his phone. */
  'logs in': {
    often: 0,
    with: (pick, { kind }) => pick(kind.mobiles),
    async run(rider, mobile) {
      if (!rider.sees || rider.phone.device.isOffline || rider.id) return false;
      rider.mobile = mobile;
      await rider.phone.logIn(mobile).catch(() => {});
      // As after the pages of the login: the home learns who is there, and what he has yet to hear.
      rider.phone.command('ReloadApp');
      return true;
    },
  },
};
