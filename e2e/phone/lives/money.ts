/** What has to hold of a rider's money after a quiet minute. */
import { deposit, levelOf, usableCoupons, type Rider as Account } from '../../../service/riders';
import type { World } from '../../../service/world';
import { ORDERS } from './diary';
import type { Rider } from './rider';
import type { Truths } from './truths';

/** What the app keeps of his account, and what the service has booked. */
const KEPT: Record<string, (account: Account, world: World) => unknown> = {
  'available_deposit^value': (account) => deposit(account).value,
  new_coupon: (account, world) => usableCoupons(world, account).length,
  my_booster: ({ boosters }) => boosters.length,
  'membership^eco_point': ({ eco_point }) => eco_point,
  'membership^level': ({ eco_point }) => levelOf(eco_point),
  'primary_pay_method_info^id': ({ primary }) => primary ?? undefined,
  nickname: ({ nickname }) => nickname,
};

/** The app looks at his account only once he has answered these, and has seen how his ride ended. */
const FIRST = /^(Agree|Got it|Your app notification|Need to set up|Take a picture of your parking)/;
/** What his rides on another phone have brought and cost, this one may hear later. */
const isAtHome = ({ phone, wasElsewhere }: Rider): boolean =>
  !wasElsewhere && phone.take('IsLoggedIn')() && !phone.inSight().some((text) => FIRST.test(text));

const entriesOf = ({ diary }: Rider, order: string) => diary.entries.filter((one) => one.order === order);

/** Each press orders one thing for whoever was logged in then. */
function isOrdered(rider: Rider, order: string): boolean {
  const open = new Map<number, number>();
  return entriesOf(rider, order).every(({ what, rider: id }) => {
    if (what !== 'read') open.set(id, (open.get(id) ?? 0) + (what === 'pressed' ? 1 : -1));
    return open.get(id) !== -1;
  });
}

function isSentOnce(rider: Rider, order: string): boolean {
  const { received } = rider.service.world;
  const sent = received.filter(({ name }) => name === ORDERS[order]!.request);
  const presses = entriesOf(rider, order).filter(({ what }) => what === 'pressed');
  return new Set(sent.map(({ headers }) => headers['idempotency-key'])).size <= presses.length;
}

function isTold(rider: Rider, order: string): boolean {
  const own = entriesOf(rider, order).filter((one) => one.rider === rider.id);
  const count = (wanted: string) => own.filter(({ what }) => what === wanted).length;
  return count('booked') === count('read');
}

const forEach = (names: string[], truth: (name: string) => [string, Truths[string]]): Truths =>
  Object.fromEntries(names.map(truth));

const names = Object.keys(ORDERS);
export const MONEY: Truths = {
  ...forEach(names, (order) => [`no ${order} without a press`, (rider) => isOrdered(rider, order)]),
  ...forEach(names, (order) => [`one press sends one ${order}`, (rider) => isSentOnce(rider, order)]),
  ...forEach(
    names.filter((order) => ORDERS[order]!.told),
    (order) => [`he reads that his ${order} is paid`, (rider) => isTold(rider, order)],
  ),
  ...forEach(Object.keys(KEPT), (field) => [
    `the app knows his ${field}`,
    (rider) => {
      const { world } = rider.service;
      const account = world.state.riders.find(({ id }) => id === rider.id);
      const shown = rider.phone.take('GetUserDataStoreField')(field) ?? undefined;
      return !account || !isAtHome(rider) || (shown ?? 0) === (KEPT[field]!(account, world) ?? 0);
    },
  ]),
  'his home shows his credit': (rider) => {
    const { phone, account } = rider;
    if (!account || rider.id !== account.id || phone.take('GetLastRouteName')() !== 'Main' || rider.ride) return true;
    const { value } = deposit(account);
    return !value || !isAtHome(rider) || phone.texts().join(' ').includes(value.toLocaleString('en'));
  },
  'the page of his cards shows them all': (rider) => {
    const { phone, account } = rider;
    const texts = phone.texts();
    if (!account || rider.id !== account.id || !texts.includes('My Payment Methods')) return true;
    return account.methods.every(({ title, digits }) => texts.some((text) => text === title || text.includes(digits)));
  },
};
