import { DRIVER_LICENSE_LEVEL, REASON } from '../src/api/agreed';
import type {
  Bell,
  CurrentRide,
  EndedRide,
  Item,
  Money,
  Order,
  Place,
  RateSystem,
  Ride,
  StatusBanners,
  Vehicle,
} from '../src/api/answers';
import {
  newestPage,
  NOTHING,
  open,
  parseList,
  parseRecord,
  personal,
  Refusal,
  scripted,
  type ApiCall,
  type RiderCall,
} from './api';
import { giveRideCoupons } from './coupons';
import { charges, COUPON_ENTRY, money, REGION_DISCOUNT, RETURN_FEE, total, type Charge } from './fares';
import type { Request } from './http';
import { collect } from './payments';
import { countryOf, distance, regionAt, rulesAt, toPlace } from './places';
import { deposit, isRideCoupon, LEVEL_COUPONS, levelOf, primaryMethod, usableCoupons, type Rider } from './riders';
import type { Route } from './route';
import { say } from './say';
import { keepPhoto } from './uploads';
import { hasAmountBySection, vehicleRecord, type View } from './vehicles';
import { nextNumber, type RunningRide, type World } from './world';

const POINTS_PER_RIDE = 100;
const FREE_UNLOCK_SECONDS = 12 * 60 * 60;

const look = (call: ApiCall, no: number, more: Pick<View, 'trace' | 'byDistance'> = {}): Vehicle | undefined =>
  vehicleRecord(call.world, no, {
    rider: call.rider,
    otp: call.fields.otp,
    needsZones: call.fields.need_service_zone === 'true',
    address: call.address,
    ...more,
  });

const numberOf = (text: string): number => (/^\d{6}$/.test(text) ? Number(text) : 0);

export const runningOf = (world: World, rider: Rider): RunningRide | undefined =>
  world.state.running.find((ride) => ride.rider === rider.id);

function secondsOf(ride: RunningRide, time: number): { riding: number; locked: number } {
  const locked = ride.lockedSeconds + (ride.lockedAt === null ? 0 : time - ride.lockedAt);
  return { riding: Math.max(0, time - ride.start - locked), locked };
}

/** Tells the rider of a slow zone while in it; without banners the app takes earlier ones away. */
function bannersAt(call: ApiCall, place: Place): { riding_status_banners?: StatusBanners } {
  if (!rulesAt(place, call.world.state.spots).slow) return {};
  const language = call.request.headers.locale === 'ko' ? 'KO' : 'EN';
  return { riding_status_banners: { scriptKey: `UPDATE_RIDING_STATUS_10_${language}` } };
}

function orderOf(call: ApiCall, ride: RunningRide, rate_system: RateSystem): Order & { order_id: number } {
  const { riding, locked } = secondsOf(ride, call.time);
  return {
    order_id: ride.id,
    riding_time: riding,
    riding_distance: Math.round(ride.metres),
    riding_pause_seconds: locked,
    amount_by_section: hasAmountBySection(ride.vehicle),
    kivoter_status: ride.lockedAt === null ? 'RIDING' : 'PAUSE',
    rate_system,
    ...bannersAt(call, ride.place),
  };
}

/** Starts that are refused whoever asks. */
const REFUSED: Record<number, Refusal> = {
  100003: new Refusal(say('Please register a payment method first.'), REASON.NO_PAYMENT_METHOD),
  100004: new Refusal(say("Please register your driver's license first."), REASON.NO_LICENCE),
};

function start(call: RiderCall): Order {
  const { world, rider, fields, time } = call;
  const no = numberOf(fields.scooter_number ?? '');
  const chosen = parseRecord(fields.riding_selector_ids);
  const byDistance = Number(chosen.riding_fee_type) === 2;
  const vehicle = look(call, no, { byDistance });
  if (!vehicle) throw new Refusal(say('There is no vehicle with this number.'), 'V-0001');
  if (REFUSED[no]) throw REFUSED[no];
  if (rider.debt) throw new Refusal(say('Please pay off your balance first.'), 'U-0007');
  if (runningOf(world, rider)) throw new Refusal(say('You are already riding.'), 'S0002');
  if (!vehicle.available_info.is_available) {
    throw new Refusal(vehicle.available_info.message ?? say('This vehicle cannot be rented now.'), 'V-0002');
  }
  if (!primaryMethod(rider))
    throw new Refusal(say('Please register a payment method first.'), REASON.NO_PAYMENT_METHOD);
  if (vehicle.license_check_info.license_allow === DRIVER_LICENSE_LEVEL.MANDATORY && !rider.has_driver_license) {
    throw new Refusal(say("Please register your driver's license first."), REASON.NO_LICENCE);
  }

  const ride: RunningRide = {
    id: nextNumber(world),
    rider: rider.id,
    vehicle: no,
    start: time,
    lockedAt: null,
    lockedSeconds: 0,
    metres: 0,
    place: { lat: vehicle.lat, lng: vehicle.lng },
    lastSample: 0,
    speed: chosen.riding_speed_mode === 'low' ? 'low' : 'high',
    plan: Number(chosen.insurance_plan ?? fields.default_insurance_plan_id ?? 0),
    byDistance,
    freeUnlock: rider.freeUnlockUntil > time,
  };
  const order = orderOf(call, ride, vehicle.rate_system);
  if (no === 100005) return { ...order, order_id: undefined };
  world.state.running.push(ride);
  return order;
}

function current(call: ApiCall): { has_order: boolean; riding?: CurrentRide } {
  const ride = call.rider && runningOf(call.world, call.rider);
  const vehicle = ride && look(call, ride.vehicle, { byDistance: ride.byDistance });
  if (!ride || !vehicle) return { has_order: false };
  const { riding_speed_mode } = vehicle.riding_selector;
  return {
    has_order: true,
    riding: {
      ...orderOf(call, ride, vehicle.rate_system),
      scooter_number: vehicle.scooter_number,
      battery: vehicle.battery,
      model_info: vehicle.model_info,
      region_id: vehicle.region_id,
      additional_fees: vehicle.additional_fees,
      riding_speed_mode: riding_speed_mode && { ...riding_speed_mode, selected_id: ride.speed },
      bluetooth_info: vehicle.bluetooth_info,
      service_zone: vehicle.service_zone,
    },
  };
}

/** The rider's own running ride of that number. */
function orderFor({ world, rider }: RiderCall, text: string | undefined): RunningRide {
  const id = Number(text);
  const ride = runningOf(world, rider);
  if (ride?.id === id) return ride;
  if (rider.rides.some((past) => past.id === id)) throw new Refusal(say('This ride is over.'), REASON.RIDE_OVER);
  throw new Refusal(say('There is no such ride.'), REASON.UNKNOWN_RIDE);
}

function move(ride: RunningRide, place: Place): void {
  const last = ride.way?.at(-1);
  if (last && ride.lockedAt === null) ride.metres += distance(last, place);
  ride.place = place;
  (ride.way ??= []).push(place);
}

const placesOf = (locations: unknown[]) => locations.map((entry) => toPlace((entry ?? {}) as Record<string, string>));

function follow(ride: RunningRide, locations: unknown[], times: unknown[]): void {
  placesOf(locations).forEach((place, index) => {
    const sampled = Number(times[index]);
    // A list whose answer was lost comes again with the next one.
    if (!place || !(sampled > ride.lastSample)) return;
    move(ride, place);
    ride.lastSample = sampled;
  });
}

/** The end brings its way without times: what an upload brought before it stands at the end of the known way. */
function followToEnd(ride: RunningRide, places: Place[]): void {
  const { way = [] } = ride;
  const isKnown = (count: number) =>
    way
      .slice(way.length - count)
      .every(({ lat, lng }, index) => lat === places[index].lat && lng === places[index].lng);
  let known = Math.min(places.length, way.length);
  while (!isKnown(known)) known -= 1;
  for (const place of places.slice(known)) move(ride, place);
}

type Price = {
  list: Charge[];
  vehicle: Vehicle;
  /** In the money that the vehicle showed before the ride, whatever the rider pays with at home. */
  show: (won: number) => Money;
  discounted: boolean;
  returnFee: boolean;
};

function priceOf(call: RiderCall, ride: RunningRide, place: Place, couponId?: string): Price {
  const vehicle = look(call, ride.vehicle) as Vehicle;
  const { riding, locked } = secondsOf(ride, call.time);
  const coupon = usableCoupons(call.world, call.rider).find((one) => isRideCoupon(one) && String(one.id) === couponId);
  const discounted = vehicle.is_discount_scooter && regionAt(place)?.id === 1;
  const { returnFee } = rulesAt(place, call.world.state.spots);
  const list = charges({
    seconds: riding,
    lockedSeconds: locked,
    metres: ride.metres,
    byDistance: ride.byDistance,
    standardPlan: ride.plan === 2,
    freeUnlock: ride.freeUnlock,
    discount: discounted ? REGION_DISCOUNT : 0,
    returnFee,
    couponPercent: coupon?.unit === '%' ? coupon.number : 0,
    couponAmount: coupon && coupon.unit !== '%' ? coupon.number : 0,
  });
  return { list, vehicle, show: (won) => money(won, countryOf(vehicle)), discounted, returnFee };
}

function end(call: RiderCall): EndedRide {
  const { world, rider, fields, time, path } = call;
  const ride = orderFor(call, path.order);
  const places = placesOf(parseList(fields.locations)).filter((place) => place !== undefined);
  const place = places.at(-1) ?? ride.place;
  if (rulesAt(place, world.state.spots).noParking) throw new Refusal(say('You cannot end your ride here.'), 'S0017');
  // Not before: after a refusal the same way comes again with the next upload.
  followToEnd(ride, places);

  const { list, show, returnFee } = priceOf(call, ride, place, fields.coupon_id);
  const { riding, locked } = secondsOf(ride, time);
  const sum = total(list);
  const item = (title: string, won: number): Item => ({ title, amount: show(won), sub_details: [] });
  const coupon = rider.coupons.find((one) => String(one.id) === fields.coupon_id);
  const usesCoupon = list.some((entry) => entry.title === COUPON_ENTRY) && coupon;
  if (usesCoupon) usesCoupon.used_time = time;

  const levelBefore = levelOf(rider.eco_point);
  rider.eco_point += POINTS_PER_RIDE;
  const level = levelOf(rider.eco_point);
  if (level !== levelBefore) giveRideCoupons(call, LEVEL_COUPONS[level]);
  rider.freeUnlockUntil = time + FREE_UNLOCK_SECONDS;
  world.state.running = world.state.running.filter((one) => one !== ride);
  world.state.vehicles[ride.vehicle] = { ...world.state.vehicles[ride.vehicle], place };

  const payment = collect(rider, sum);
  const receipt: Ride = {
    id: ride.id,
    scooter_number: String(ride.vehicle),
    start_time: ride.start,
    end_time: Math.max(time, ride.start + riding),
    riding_distance: Math.round(ride.metres),
    total_riding_pause_seconds: locked,
    ...(usesCoupon && { coupon_full_name: usesCoupon.title }),
    total_pay_amount: show(sum),
    order_details: list.map((entry) => item(entry.title, entry.won)),
    pay_details: payment.parts.map((entry) => item(entry.title, entry.won)),
  };
  rider.rides.push(receipt);
  if (payment.unpaid > 0) {
    const returnCost = returnFee ? Math.min(payment.unpaid, RETURN_FEE) : 0;
    rider.debt = {
      scooter: receipt.scooter_number,
      start: receipt.start_time,
      end: receipt.end_time,
      fare: payment.unpaid - returnCost,
      returnCost,
    };
  }
  return {
    ...receipt,
    order_id: ride.id,
    membership: { eco_point: rider.eco_point, level },
    feedback_banner: PARKING_ADVICE(call),
    user_info: {
      available_deposit: deposit(rider),
      new_coupon: usableCoupons(world, rider).length,
      my_booster: rider.boosters.length,
      transfer_info: { limit_time: FREE_UNLOCK_SECONDS },
    },
  };
}

const PARKING_ADVICE = ({ address, time }: ApiCall): Bell => ({
  id: 1,
  add_time: time,
  bell_title: say('Did you park well?'),
  text: say('Leave room for pedestrians and take a clear photo of the whole vehicle.'),
  image_url: `${address}/in_app_notification/bell_noti_ok.png`,
});

const twin =
  <A extends string>(name: A) =>
  (request: Request): A | `${A}_BLE` =>
    request.fields.iot_request_type === 'ble' ? `${name}_BLE` : name;

export const rideRoutes: Route[] = [
  ...['/api/v2/scooters/{no}/detail', '/api/v1/vehicles/{no}/detail'].map((pattern) =>
    open(`GET ${pattern}`, 'GET_MARKER_DETAILS', (call) => look(call, numberOf(call.path.no), { trace: true }) ?? null),
  ),
  ...['/api/v2/scooters/{no}', '/api/v1/vehicles/{no}'].map((pattern) =>
    personal(`GET ${pattern}`, 'GET_VEHICLE_INFO', (call) => look(call, numberOf(call.path.no)) ?? null),
  ),
  ...['/api/v2/trips', '/api/v3/trips'].map((pattern) => personal(`POST ${pattern}`, twin('START_RIDING'), start)),
  ...['/api/v2/trips/current', '/api/v3/trips/current'].map((pattern) =>
    open(`GET ${pattern}`, 'GET_CURRENT_RIDING', current),
  ),
  ...['/default/userupdate', '/dev/userupdate'].map((pattern) =>
    personal(`POST ${pattern}`, 'UPDATE_RIDING_POSITIONS', (call) => {
      const ride = orderFor(call, call.fields.order_id);
      follow(ride, parseList(call.fields.locations), parseList(call.fields.timeline));
      return {
        riding_time: secondsOf(ride, call.time).riding,
        riding_distance: Math.round(ride.metres),
        battery: look(call, ride.vehicle)?.battery ?? 0,
        ...bannersAt(call, ride.place),
      };
    }),
  ),
  personal('GET /api/v1/fees/amount-by-section', 'GET_AMOUNT_BY_SECTION', (call) => {
    const ride = orderFor(call, call.fields.order_id);
    const rules = rulesAt(call.place, call.world.state.spots);
    const { list, vehicle, show, discounted } = priceOf(call, ride, call.place);
    return {
      is_no_parking_zone: rules.noParking,
      return_cost: show(rules.returnFee ? RETURN_FEE : 0),
      total_pay_amount: show(total(list)),
      additional_fees: vehicle.additional_fees.map((fee) => ({ ...fee, applied: discounted })),
      is_tow_away_zone_popup: rules.towing,
    };
  }),
  personal('PATCH /api/v1/trips/{order}/pause', 'PAUSE_RIDING', (call) => {
    const ride = orderFor(call, call.path.order);
    ride.lockedAt ??= call.time;
    return { ...ride.place, scooter_number: String(ride.vehicle) };
  }),
  personal('PATCH /api/v1/trips/{order}/resume', 'RESUME_RIDING', (call) => {
    const ride = orderFor(call, call.path.order);
    if (ride.lockedAt !== null) ride.lockedSeconds += call.time - ride.lockedAt;
    ride.lockedAt = null;
    return NOTHING;
  }),
  personal('POST /api/v1/trips/{order}/speed-change', 'CHANGE_SPEED_MODE', (call) => {
    orderFor(call, call.path.order).speed = call.fields.riding_speed_mode === 'low' ? 'low' : 'high';
    return NOTHING;
  }),
  personal('POST /api/v2/trips/{order}/complete', twin('END_RIDING'), end),
  personal('POST /api/v1/trips/{order}/parking', 'ADD_PARKING', ({ world, rider, path, files }) => {
    const ride = rider.rides.find((past) => String(past.id) === path.order);
    const vehicle = Number(ride?.scooter_number ?? runningOf(world, rider)?.vehicle);
    if (!vehicle) throw new Refusal(say('There is no such ride.'), REASON.UNKNOWN_RIDE);
    if (files.length === 0) throw new Refusal(say('The photo is missing.'), 'S0020');
    world.state.vehicles[vehicle] = { ...world.state.vehicles[vehicle], photo: keepPhoto(world, files[0], 'parkings') };
    return NOTHING;
  }),
  personal('POST /api/v1/scooters/{no}/toot', 'FIND_SCOOTER', () => NOTHING),
  personal('GET /api/v2/trips', 'GET_MY_RIDING_LIST', ({ rider, fields }) => newestPage(rider.rides, fields.page)),
  personal('GET /api/v1/scooters/{no}/bluetooth-connection-info', 'GET_BLE_CONNECTION_INFO', () => NOTHING),
  personal('GET /api/v1/trips/{order}/validation', 'PAUSE_RIDING_AVAILABLE', () => NOTHING),
  scripted('POST /api/v1/scooters/light', 'LIGHT', () => NOTHING),
  scripted('POST /api/v1/scooters/throttle', 'THROTTLE', () => NOTHING),
];
