/**
 * Which ride is current, and what is being done to it. The map, the main view and the cards read it here; this module
 * knows none of them. Only riding changes it, by the transitions below.
 */
import type { Order } from '../api/answers';
import type { LocationItem } from '../map/types';
import { SetAnalyticsViewEvent } from './analytics';
import { app } from './appFunctions';
import { ForceUpdateItemPresenterReference } from './refresh';
import { GetLocalCacheValue, GetLocalStorageValue, SetLocalCacheValue, SetLocalStorageValue } from './stored/records';
import { isValidNumber, isValidString, type Location } from './values';

/** A ride as the service tells of it when it starts, goes on or has ended. Anything may be missing. */
export type RidingOrder = Partial<Order>;

export type RidingOperation = 'START_RIDING' | 'PAUSE_RIDING' | 'RESUME_RIDING' | 'END_RIDING';

export type Ride = { locationItem: LocationItem; order: RidingOrder };

let isRiding = false;
let ridingItem: LocationItem | undefined;
/** What is being done to the ride. */
let inHand: { id: string; operation: RidingOperation } | undefined;
let isHeld = false;

export const IsCurrentRiding = (): boolean => isRiding;

export const GetCurRidingLocationItem = (): LocationItem | undefined => ridingItem;

/** The vehicle is locked for a while and stays the rider's. */
export const IsVehiclePaused = (): boolean => GetLocalCacheValue('KIVOTER_STATUS') === 'PAUSE';

/** Id of the current ride; -1 when there is none, absent while nobody has answered whether there is one. */
export const GetCurOrderId = (): number | undefined => GetLocalCacheValue('curOrderId');

export const IsNeedCheckCurrentRiding = (): boolean => GetCurOrderId() === undefined;

export const GetCurOperation = (): RidingOperation | undefined => inHand?.operation;

export const IsProcessingOperation = (): boolean => inHand !== undefined;

/** What the rider has agreed to, until it is over. */
export const changeInHand = () => (isHeld ? undefined : inHand);

/** Nobody has begun anything else since, and nobody has ended it. */
export const isInHand = ({ id }: { id: string }): boolean => inHand?.id === id;

/** No position of the route is taken or sent while the rider is asked whether to pause or end. */
export const IsPausedRiding = (): boolean => isHeld;

/** An order counts only with its id and its vehicle. */
export function isRide({ locationItem, order }: Partial<Ride>): boolean {
  return isValidNumber(order?.order_id) && order.order_id > 0 && isValidString(locationItem?.scooter_number);
}

/** The requests read these three together: half a ride cannot be written down. Without an order there is no ride. */
export function cacheOrder(order?: RidingOrder, vehicleNumber?: string): void {
  SetLocalCacheValue('curOrderId', order?.order_id ?? -1);
  SetLocalCacheValue('callAmountBySection', order && order.amount_by_section !== false);
  SetLocalCacheValue('curVehicleNumber', vehicleNumber);
}

/** Every write saves the whole record of the device. */
function forgetPausedLocation(): void {
  if (GetLocalStorageValue('KIVOTER_PAUSED_LOCATION')) void SetLocalStorageValue('KIVOTER_PAUSED_LOCATION');
}

// The phone opens a vehicle that it reaches over Bluetooth. Until it has seen it open, a ride may cost money in front of a
// locked vehicle, also after a restart, and also when the rider has tried another vehicle meanwhile.

let isOpening = false;

/** A rider has one ride at a time. The older ones are of rides that have ended. */
const MOST_CLOSED = 5;

const closedVehicles = (): string[] => GetLocalStorageValue('CLOSED_VEHICLES') ?? [];
const ridden = () => GetLocalCacheValue<string>('curVehicleNumber') ?? '';

/** The rider's vehicle is not known to be open, though the service does not count it as locked. */
export const IsVehicleClosed = (): boolean => isRiding && !isOpening && closedVehicles().includes(ridden());

/** `opens`: the phone is about to open it. */
export function vehicleClosed(number = ridden(), opens = false): void {
  isOpening = opens;
  const known = closedVehicles();
  if (!known.includes(number)) void SetLocalStorageValue('CLOSED_VEHICLES', [...known, number].slice(-MOST_CLOSED));
}

export function vehicleOpened(): void {
  isOpening = false;
  const known = closedVehicles();
  const others = known.filter((number) => number !== ridden());
  if (others.length < known.length) void SetLocalStorageValue('CLOSED_VEHICLES', others);
}

export function setRiding(flag: boolean): void {
  if (flag === isRiding) return;
  app.UnselectMarker();
  isRiding = flag;
  app.LoadLocationItems();
  ForceUpdateItemPresenterReference({ itemKey: 'IsCurrentRiding' });
  void SetAnalyticsViewEvent({ viewName: flag ? 'RIDING_VIEW_SCRIPT' : 'MAIN_VIEW_SCRIPT' });
}

/** The service knows of this ride, whether it has just begun or the app did not know of it. */
export function rideRestored(ride: Ride): void {
  ridingItem = ride.locationItem;
  cacheOrder(ride.order, ride.locationItem.scooter_number);
  SetLocalCacheValue('KIVOTER_STATUS', ride.order.kivoter_status === 'PAUSE' ? 'PAUSE' : 'RIDING');
  setRiding(true);
}

export function rideStarted(ride: Ride): void {
  forgetPausedLocation();
  rideRestored(ride);
}

/** `location` is where the vehicle stands; without one an earlier one stays. */
export function ridePaused(location?: Location): void {
  SetLocalCacheValue('KIVOTER_STATUS', 'PAUSE');
  if (location) void SetLocalStorageValue('KIVOTER_PAUSED_LOCATION', location);
}

export function rideResumed(): void {
  SetLocalCacheValue('KIVOTER_STATUS', 'RIDING');
  forgetPausedLocation();
}

export function rideEnded(): void {
  ridingItem = undefined;
  cacheOrder();
  SetLocalCacheValue('KIVOTER_STATUS');
  SetLocalCacheValue('OperatingItemState');
  forgetPausedLocation();
  setRiding(false);
}

/** Nobody could be asked. A ride that is current stays as it is; without one the home need not wait any longer. */
export function rideUnknown(): void {
  if (!isRiding) cacheOrder();
}

let receipts = 0;

/** The receipt of the ride that has just ended is on the screen. It shows once. */
export const IsReceiptShown = (): boolean => receipts > 0;

/** Gives back what ends it. */
export function receiptShown(): () => void {
  receipts += 1;
  return () => {
    receipts -= 1;
  };
}

/** `id` is known only to whoever has begun it. */
export function operationStarted(operation: RidingOperation, id: string = operation): void {
  inHand = { id, operation };
  isHeld = false;
}

export function operationEnded(): void {
  inHand = undefined;
  isHeld = false;
}

export function routeHeld(): void {
  isHeld = true;
}
