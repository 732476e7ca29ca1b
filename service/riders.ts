import type { Account, Booster, Coupon, Money, Notifications, Report, Ride } from '../src/api/answers';
import { md5 } from './digest';
import { credit } from './fares';
import type { Request } from './http';
import type { Country } from './places';
import { say } from './say';
import { DAY, now, type World } from './world';

export type Method = {
  id: number;
  title: string;
  description: string;
  vendor_code: string;
  /** The last four of a card. */
  digits: string;
  created_at: number;
  expires: string;
  /** Accepted by the service, refused by the bank. */
  neverPays: boolean;
};

export type Debt = { scooter: string; start: number; end: number; fare: number; returnCost: number };

export type Rider = {
  id: number;
  mobile: string;
  country: Country;
  email: string;
  nickname: string;
  real_name: string;
  avatar: string;
  profile_text: string;
  has_driver_license: boolean;
  eco_point: number;
  credit: number;
  debt: Debt | null;
  coupons: Coupon[];
  boosters: Booster[];
  methods: Method[];
  primary: number | null;
  rides: Ride[];
  reports: { problems: Report[]; parkings: Report[] };
  notifications: Notifications;
  topics: string[];
  unreadBells: number;
  /** Codes that were turned into coupons or credit. */
  usedCodes: string[];
  /** Until then the next unlock is free. */
  freeUnlockUntil: number;
  /** Device tokens that have proved to be this rider's; null until the first device asks. */
  devices: string[] | null;
  /** False once a login has ended, until the next one. */
  loggedIn: boolean;
  /** What a tester laid over the account record. */
  over: Record<string, unknown>;
};

export const LEVELS = [
  { level: 'white', points_required: 0, benefits: '-' },
  { level: 'green', points_required: 1000, benefits: say('one 20% coupon') },
  { level: 'blue', points_required: 3000, benefits: say('two 20% coupons') },
];

/** What a rider gets who reaches a level. */
export const LEVEL_COUPONS: Record<string, number> = { green: 1, blue: 2 };

const GATEWAYS: Record<Country, string> = { kr: 'settlebank', us: 'stripe', th: 'gb_prime_pay' };

export const levelOf = (points: number): string =>
  LEVELS.findLast((level) => points >= level.points_required)?.level ?? LEVELS[0].level;

const sameNumber = (a: string, b: string): boolean => a.replace(/^0+/, '') === b.replace(/^0+/, '');

export const findRider = (world: World, mobile: string): Rider | undefined =>
  mobile ? world.state.riders.find((rider) => sameNumber(rider.mobile, mobile)) : undefined;

/** Coupons that a ride can use; those of partner shops are shown at their counters. */
export const isRideCoupon = (coupon: Coupon): boolean => coupon.code !== 'kivo-station';

export const isUsable = (coupon: Coupon, time: number): boolean => coupon.used_time === 0 && coupon.end_time > time;

export const usableCoupons = (world: World, rider: Rider): Coupon[] =>
  rider.coupons.filter((coupon) => isUsable(coupon, now(world)));

export const owed = (rider: Rider): number => (rider.debt ? rider.debt.fare + rider.debt.returnCost : 0);

export const deposit = (rider: Rider): Money => credit(rider.debt ? -owed(rider) : rider.credit, rider.country);

export const primaryMethod = (rider: Rider): Method | undefined =>
  rider.methods.find((method) => method.id === rider.primary);

export function accountOf(world: World, rider: Rider): Account {
  const method = primaryMethod(rider);
  const account: Account = {
    user_id: rider.id,
    mobile: rider.mobile,
    email: rider.email,
    nickname: rider.nickname,
    real_name: rider.real_name,
    avatar: rider.avatar,
    profile_text: rider.profile_text,
    available_deposit: deposit(rider),
    new_coupon: usableCoupons(world, rider).length,
    my_booster: rider.boosters.length,
    card_num: method?.digits ?? '',
    card_end_time: method?.expires ?? '',
    has_driver_license: rider.has_driver_license,
    country_info: { user_country_code: rider.country, payment_gateway: GATEWAYS[rider.country] },
    primary_pay_method_info: method ? { id: method.id, title: method.title, description: method.description } : null,
    membership: { eco_point: rider.eco_point, level: levelOf(rider.eco_point), table: LEVELS },
    notifications: rider.notifications,
    topic_infos: rider.topics,
  };
  return { ...account, ...rider.over };
}

/** Tokens that the app sends while it has none. */
export const isDevice = (token: string | undefined): token is string => Boolean(token) && token !== 'logouted';

/** Logs the rider in from a device that is already known, or from the first one that ever asks. */
export function enter(rider: Rider, device: string): boolean {
  if (!isDevice(device)) return false;
  rider.devices ??= [device];
  if (!rider.devices.includes(device)) return false;
  rider.loggedIn = true;
  return true;
}

export type Login = Rider | 'none' | 'refused';

/** Whose login a request carries. Riders who are logged out send their device alone. */
export function loginOf(world: World, request: Request): Login {
  const { userid, uuid = '', sign } = request.headers;
  if (!userid && !sign) return 'none';
  const rider = world.state.riders.find((one) => String(one.id) === userid);
  if (!rider || !isDevice(uuid) || sign !== md5(userid + uuid)) return 'refused';
  if (rider.devices === null && rider.loggedIn) enter(rider, uuid);
  return rider.loggedIn && rider.devices?.includes(uuid) ? rider : 'refused';
}

export const marketing = (agree: boolean, time: number): Notifications => ({
  all: { agree },
  sub_list: { marketing_push: { agree, update_at: new Date(time * 1000).toISOString() } },
});

export function newRider(id: number, mobile: string, country: Country, time: number): Rider {
  return {
    id,
    mobile,
    country,
    email: '',
    nickname: say('Rider %s', id),
    real_name: '',
    avatar: '',
    profile_text: '',
    has_driver_license: false,
    eco_point: 0,
    credit: 0,
    debt: null,
    coupons: [],
    boosters: [],
    methods: [],
    primary: null,
    rides: [],
    reports: { problems: [], parkings: [] },
    notifications: marketing(false, time),
    topics: ['all', country],
    unreadBells: 0,
    usedCodes: [],
    freeUnlockUntil: 0,
    devices: null,
    loggedIn: true,
    over: {},
  };
}

type CouponKind = { code?: string; title: string; description: string; number?: number; unit?: string; shown: string };

export function coupon(id: number, time: number, kind: CouponKind, days = 30): Coupon {
  return {
    id,
    code: kind.code ?? 'event',
    coupon_code: `K${String(id).padStart(7, '0')}`,
    marketing_coupon_code: '',
    title: kind.title,
    description: kind.description,
    number: kind.number ?? 0,
    unit: kind.unit ?? '%',
    display_value: kind.shown,
    start_time: time,
    end_time: time + days * DAY,
    used_time: 0,
    bunch_count: 1,
  };
}

export const TWENTY_PERCENT: CouponKind = {
  title: say('Ride coupon'),
  description: say('20% off one ride'),
  number: 20,
  unit: '%',
  shown: '20%',
};

export const cardNamed = (digits: string): Pick<Method, 'title' | 'description' | 'digits'> => ({
  title: say('Card %s', digits),
  description: say('Credit card'),
  digits,
});

export const card = (id: number, digits: string, time: number, neverPays = false): Method => ({
  id,
  ...cardNamed(digits),
  vendor_code: 'card',
  created_at: time,
  expires: '0930',
  neverPays,
});
