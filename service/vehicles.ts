/*
 * Describes single vehicles as the service's answers give them, out of three layers: a fixed
 * table, what the world has recorded since, and the wishes of the one who asks. vehicleRecord
 * finds the number in the table, puts the recorded place and a running ride over it, and hands the
 * merged copy to the helpers for fares, plans, fees and licence. These take the country from the
 * place anew on each call, so a vehicle that has been moved changes its money and region with it.
 * Fields laid over by a tester go in last and win.
 */
import { DRIVER_LICENSE_LEVEL as LEVEL } from '../src/api/agreed';
import type { Choice, Fee, Money, Place, RateSystem, RidingSelector, Vehicle } from '../src/api/answers';
import { bluetoothInfo } from './cipher';
import { HUNDRED_METRES, LOCKED_MINUTE, MINUTE, money, REGION_DISCOUNT, STANDARD_PLAN, UNLOCK } from './fares';
import { BANGKOK, beside, countryOf, DALLAS, HOME, REGIONS, regionAt, zonesOf } from './places';
import { isRideCoupon, usableCoupons, type Rider } from './riders';
import { say } from './say';
import { now, type World } from './world';

const SCOOTER = 10;
const LIGHT_SCOOTER = 12;
const BICYCLE = 17;

/**
 * Shares the id space of the insurance plans in selector, where 1 is Lite and 2 is Standard, so it
 * must differ from both.
 */
const TRANSFER_PLAN = 3;

/**
 * Decides what selector offers: 'all' gives Lite or Standard and a fare by time or by distance,
 * 'transfer' gives Lite or the transfer plan at a fixed fare per minute, 'none' gives an empty
 * selector. Only 'transfer' also brings the discount fee and the two extra tags.
 */
type Options = 'all' | 'transfer' | 'none';

type KnownVehicle = {
  no: number;
  place: Place;
  model: number;
  battery: number;
  licence: number;
  options: Options;
  /**
   * Stands only while nobody rides the vehicle; a running ride puts RIDING or PAUSE in its place.
   */
  status: string;
  /**
   * Undefined is the one value that means for rent, since availability is tested with `===
   * undefined`. A text is passed on as the message.
   */
  refusal: string | null | undefined;
  /**
   * Goes out as is_activated and has no part in is_available: 123499 is inactive and still has no
   * refusal.
   */
  active: boolean;
  bluetooth: boolean;
};

const near = (north: number, east: number): Place => beside(HOME, north, east);

/**
 * The given fields are spread last and so replace the defaults. A field passed as an explicit
 * undefined would replace its default too.
 */
const vehicle = (no: number, place: Place, fields: Partial<KnownVehicle> = {}): KnownVehicle => ({
  no,
  place,
  model: SCOOTER,
  battery: 85,
  licence: LEVEL.ENCOURAGE,
  options: 'all',
  status: '',
  refusal: undefined,
  active: true,
  bluetooth: true,
  ...fields,
});

/**
 * Ten columns by six rows with fixed arithmetic instead of chance, so every start gives the same
 * vehicles. Index 23 becomes number 130024 in row 2, column 3, at 37.5105 / 127.034; its battery
 * is 20 + 161 % 80 = 21, and 23 % 4 = 3 makes it a bicycle. Batteries stay between 20 and 99.
 */
const crowd = Array.from({ length: 60 }, (_, index) => {
  const row = Math.floor(index / 10);
  const column = index % 10;
  const place = { lat: 37.5085 + row * 0.001, lng: 127.0295 + column * 0.0015 };
  return vehicle(130001 + index, place, {
    battery: 20 + ((index * 7) % 80),
    model: index % 4 === 3 ? BICYCLE : SCOOTER,
  });
});

/** The vehicles of a smaller town around its centre, where the first one stands. */
const town = (first: number, centre: Place, licence: number): KnownVehicle[] => {
  // The order counts, because the index is added to the first number: in the town that begins at
  // 200001 the last entry, the one with a refusal, is 200010. An entry put in between renumbers
  // those after it.
  const fields: [north: number, east: number, Partial<KnownVehicle>][] = [
    [0, 0, {}],
    [45, 70, { model: BICYCLE, battery: 64 }],
    [-60, 55, { model: LIGHT_SCOOTER, battery: 92 }],
    [95, -20, { battery: 38 }],
    [20, -95, { model: BICYCLE, battery: 71 }],
    [-90, -50, { battery: 100 }],
    [-35, 130, { model: LIGHT_SCOOTER, battery: 19 }],
    [130, 85, { battery: 56 }],
    [-130, 20, { model: BICYCLE, battery: 83 }],
    [70, -130, { battery: 47, refusal: say('This vehicle is waiting for a new battery.') }],
  ];
  return fields.map(([north, east, more], index) =>
    vehicle(first + index, beside(centre, north, east), { licence, ...more }),
  );
};

/** `refusal` null: not for rent, without a word why. */
const VEHICLES: KnownVehicle[] = [
  vehicle(123456, near(30, 40), { battery: 87 }),
  vehicle(123457, near(-45, 70), { battery: 45, licence: LEVEL.NO_CHECK, model: BICYCLE, options: 'transfer' }),
  vehicle(123458, near(85, -30), { battery: 0, licence: LEVEL.MANDATORY }),
  vehicle(123459, near(-80, -60), { licence: LEVEL.DAZAZAR_MANDATORY }),
  vehicle(123460, near(60, 130)),
  vehicle(123461, near(-20, -140), { status: 'RIDING', refusal: say('Another rider is using this vehicle.') }),
  vehicle(123462, near(110, 60), { status: 'REPAIR', refusal: null }),
  vehicle(100000, near(15, -90)),
  vehicle(100001, near(-110, 10), { licence: LEVEL.NO_CHECK, options: 'none', bluetooth: false }),
  vehicle(100002, near(50, -100), { refusal: say('This vehicle is waiting for a new battery.') }),
  vehicle(100003, near(-60, 140)),
  vehicle(100004, near(125, -40)),
  vehicle(100005, near(-130, -50)),
  vehicle(123499, near(5, 100), { active: false }),
  ...crowd,
  ...town(200001, DALLAS, LEVEL.ENCOURAGE_GO_RIDE),
  ...town(300001, BANGKOK, LEVEL.NO_CHECK),
];

/**
 * Holds the same objects as the table, so whoever looks one up must copy it before changing a
 * field. Of two entries with one number, the later would be found.
 */
const BY_NUMBER = new Map(VEHICLES.map((one) => [one.no, one]));

export const vehicleNumbers = (): number[] => VEHICLES.map((one) => one.no);

/**
 * True for every other number, also for one that no vehicle has.
 */
export const hasAmountBySection = (no: number): boolean => no !== 100001;

function tags(one: KnownVehicle, fare: string): RateSystem['tags'] {
  const fee = { key: 'feeForRiding', value: fare };
  if (one.options !== 'transfer') return [fee];
  return [fee, { key: 'discountScooter', value: 'true' }, { key: 'transferScooter', value: 'true' }];
}

/** After a ride the next one begins without the fee, for a while. */
function unlockPrice(world: World, { place }: KnownVehicle, rider: Rider | undefined): Money {
  // The fee returns in the very second that freeUnlockUntil names, as the comparison includes
  // equality. A free unlock is still an amount of 0 in the country's money; only its text is
  // replaced.
  const country = countryOf(place);
  if (!rider || rider.freeUnlockUntil <= now(world)) return money(UNLOCK, country);
  return { ...money(0, country), display_value: say('Free') };
}

/**
 * byDistance changes the type, the description and the fare in the tags. The prices per minute and
 * per 100 m are both sent either way.
 */
function rateSystem(one: KnownVehicle, unlock: Money, byDistance = false): RateSystem {
  const country = countryOf(one.place);
  const show = (won: number) => money(won, country).display_value;
  const fare = byDistance ? say('%s/100 m', show(HUNDRED_METRES)) : say('%s/min', show(MINUTE));
  return {
    type: byDistance ? 'odometer' : 'time',
    description: say('%s to unlock, then %s', unlock.display_value, fare),
    price_info: {
      unlock_amount: unlock,
      riding_pause_amount: money(LOCKED_MINUTE, country),
      unit_sec_per_amount: money(MINUTE, country),
      unit_meter_per_amount: money(HUNDRED_METRES, country),
    },
    tags: tags(one, fare),
  };
}

/** They stand beside the "OFF" and the "ON" of one switch. */
const SPEEDS: Choice[] = [
  { id: 'high', title: say('Safe\nmode'), safe_mode: false },
  { id: 'low', title: say('Safe\nmode'), safe_mode: true },
];

/**
 * Each selected_id of 1 must name an entry in the data beside it, so whoever renumbers the choices
 * must change both. The transfer branch returns riding_fee with a single entry where the other
 * returns riding_fee_type with two. Without a rider the coupon list is empty, but it is still
 * sent.
 */
function selector(world: World, one: KnownVehicle, unlock: Money, rider: Rider | undefined): RidingSelector {
  if (one.options === 'none') return {};
  const country = countryOf(one.place);
  const show = (won: number) => money(won, country).display_value;
  const lite: Choice = { id: 1, title: say('Lite'), price: say('Free'), icon_key: 'riding_plan_lite' };
  const coupons = rider ? usableCoupons(world, rider).filter(isRideCoupon) : [];
  const riding_speed_mode = { selected_id: 'high', data: SPEEDS };
  const available_coupon = { selected_id: 0, data: coupons };
  const perMinute = say('%s/min', show(MINUTE));
  const unlock_fee = { selected_id: 1, data: [{ id: 1, title: say('Unlock'), price: unlock.display_value }] };
  if (one.options === 'transfer') {
    const plan = { id: TRANSFER_PLAN, title: say('Transfer'), price: say('Free'), icon_key: 'riding_plan_standard' };
    const data: Choice[] = [lite, { ...plan, is_transfer_plan: true }];
    const riding_fee = { selected_id: 1, data: [{ id: 1, title: say('Riding'), price: perMinute }] };
    return { riding_speed_mode, unlock_fee, riding_fee, insurance_plan: { selected_id: 1, data }, available_coupon };
  }
  return {
    riding_speed_mode,
    insurance_plan: {
      selected_id: 1,
      data: [lite, { id: 2, title: say('Standard'), price: show(STANDARD_PLAN), icon_key: 'riding_plan_standard' }],
    },
    riding_fee_type: {
      selected_id: 1,
      data: [
        {
          id: 1,
          title: say('By time'),
          price: perMinute,
          icon_key: 'riding_fare_time',
          description: say('You pay per minute, rounded up.'),
        },
        {
          id: 2,
          title: say('By distance'),
          price: say('%s/100 m', show(HUNDRED_METRES)),
          icon_key: 'riding_fare_odometer',
          description: say('You pay per 100 m, rounded up, however long it takes.'),
        },
      ],
    },
    available_coupon,
    unlock_fee,
  };
}

const fees = (one: KnownVehicle): Fee[] =>
  one.options === 'transfer'
    ? [
        {
          name: 'discount_scooter',
          display_value: money(REGION_DISCOUNT, countryOf(one.place)).display_value,
          applied: true,
          region_id: 1,
        },
      ]
    : [];

/** Only licences of the country can be registered there, so visitors are not asked for theirs where one may go without. */
const licenceOf = ({ licence, place }: KnownVehicle, rider: Rider | undefined): number =>
  licence === LEVEL.ENCOURAGE && rider && rider.country !== countryOf(place) ? LEVEL.NO_CHECK : licence;

/**
 * How many past positions a vehicle reports when a trace is asked for. Numbers not listed here get
 * no last_iot_coordinates at all.
 */
const TRACES: Record<number, number> = { 123456: 5, 123457: 2 };

/**
 * What the answer depends on besides the vehicle. Bluetooth details need both `rider` and `otp`;
 * `address` goes before the path of a parking photo.
 */
export type View = {
  rider?: Rider;
  otp?: string;
  needsZones?: boolean;
  trace?: boolean;
  /** For the rider who has chosen that fare. */
  byDistance?: boolean;
  address: string;
};

/** A vehicle as the requests give it, or nothing for a number that no vehicle has. */
export function vehicleRecord(world: World, no: number, view: View): Vehicle | undefined {
  const known = BY_NUMBER.get(no);
  if (!known) return undefined;
  const changes = world.state.vehicles[no];
  const place = changes?.place ?? known.place;
  // A copy, so that the table keeps the original place. The helpers below must get this one and
  // not `known`, or they would reckon with the country where the vehicle first stood.
  const one = { ...known, place };
  // A place outside every region takes the first region of its country, and failing that the first
  // of all, so the region fields can always be filled.
  const region = regionAt(place) ?? REGIONS.find(({ country }) => country === countryOf(place)) ?? REGIONS[0];
  const ride = world.state.running.find((running) => running.vehicle === no);
  // Compared with null and not tested for truth, because lockedAt is a time and 0 would count as a
  // lock.
  const status = ride ? (ride.lockedAt === null ? 'RIDING' : 'PAUSE') : one.status;
  const refusal = ride ? say('Another rider is using this vehicle.') : one.refusal;
  const photo = changes?.photo;
  // Worked out once and given to both rateSystem and selector, so that the two show the same
  // unlock price.
  const unlock = unlockPrice(world, one, view.rider);
  const record: Vehicle = {
    id: no,
    scooter_number: String(no),
    ...place,
    battery: one.battery,
    is_activated: one.active,
    kivoter_status: status,
    is_discount_scooter: one.options === 'transfer',
    model_info: { id: one.model },
    rate_system: rateSystem(one, unlock, view.byDistance),
    riding_selector: selector(world, one, unlock, view.rider),
    license_check_info: {
      license_allow: licenceOf(one, view.rider),
      no_license_speed_limit: 17,
      region: { id: region.id, name: region.name, country_code: region.country },
    },
    available_info: { is_available: refusal === undefined, ...(refusal && { message: refusal }) },
    parking_image: photo ? `${view.address}/${photo}` : '',
    region_id: region.id,
    region_name: region.name,
    country_code: region.country,
    additional_fees: fees(one),
  };
  if (view.otp && view.rider && one.bluetooth) record.bluetooth_info = bluetoothInfo(no, view.otp, view.rider.id);
  if (view.needsZones) record.service_zone = zonesOf(region.country);
  if (view.trace && TRACES[no]) {
    // Runs from the oldest point to the present place. With 5 points `back` goes 4, 3, 2, 1, 0:
    // the first lies 0.0012 north and 0.0008 west, the last exactly on the vehicle. Array.from
    // passes only two arguments, so the third parameter always takes its default.
    record.last_iot_coordinates = Array.from({ length: TRACES[no] }, (_, index, back = TRACES[no] - 1 - index) => ({
      latitude: place.lat + back * 0.0003,
      longitude: place.lng - back * 0.0002,
    }));
  }
  // A shallow merge: an override of model_info replaces the whole object, and one of lat moves
  // only that number, while region and prices still follow the recorded place.
  return { ...record, ...changes?.over };
}

/** Everything that a tester may lay over a vehicle. */
export const VEHICLE_FIELDS = Object.keys({
  id: 1,
  scooter_number: 1,
  lat: 1,
  lng: 1,
  battery: 1,
  is_activated: 1,
  kivoter_status: 1,
  is_discount_scooter: 1,
  model_info: 1,
  rate_system: 1,
  riding_selector: 1,
  license_check_info: 1,
  bluetooth_info: 1,
  available_info: 1,
  qrscan_message: 1,
  parking_image: 1,
  region_id: 1,
  region_name: 1,
  country_code: 1,
  additional_fees: 1,
  service_zone: 1,
  last_iot_coordinates: 1,
} satisfies Record<keyof Vehicle, 1>);
