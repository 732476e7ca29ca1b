/**
 * The app in a ride and out of it, and the frame around each operation on a ride: a busy layer and a mark while it lasts,
 * and the screen as before when it is over.
 */
import { CloseBottomSheet } from '../../OvRNLibrary/src/common/overlays/sheets';
import { ResetTimerKey, SetTimerKey } from '../../OvRNLibrary/src/common/timers/registry';
import { ResetCurOperatingOption } from '../api/operatingOptions';
import { app, SetAppFunction } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { ForceUpdateItemPresenterReference } from '../foundation/refresh';
import {
  GetCurOperation,
  isInHand,
  IsCurrentRiding,
  isRide,
  IsVehiclePaused,
  operationEnded,
  operationStarted,
  rideEnded,
  ridePaused,
  rideRestored,
  rideResumed,
  rideStarted,
  routeHeld,
  type Ride,
  type RidingOperation,
  type RidingOrder,
} from '../foundation/rideStore';
import { GetLocalCacheValue } from '../foundation/stored/records';
import { isValidLocation, isValidObject } from '../foundation/values';
import { LocationTrackingMode, SetLocationTrackingMode } from '../map/mapStore';
import { GetLocationItemInfo } from '../map/rules/locationItem';
import { EndTraceLocation, StartTraceLocation } from '../map/tracking';
import { StartAnimation } from '../script/view/controls';
import { hideOtherNavigation } from '../script/view/otherNavigation';
import { coverApp, uncover } from './covers';
import { followPause, GetCurRidingTime, ResetBackgroundTimer, STARTED_MINUTE, StartRidingLoop } from './ridingLoop';
import { forgetRide, newChange, rememberLock, rememberRide, type RideChange } from './standing/rideMemory';
import { followOrder, ResetTraceLocation } from './routeTrace';
import { vehicleLink } from './bluetooth/vehicleLink';

const PAUSE_TIMER = { timerKey: 'PAUSE_TIMER' };
/** For a vehicle that does not tell its charge. */
const HALF_FULL = 50;

// Operations

/**
 * Marks an operation. Whoever began it ends it by what he gets here, and hands that in to mark it once more: when the rider has
 * agreed, and when it goes out.
 */
export function StartOperation(name: RidingOperation = 'START_RIDING', change = newChange(name)): RideChange {
  coverApp();
  operationStarted(name, change.id);
  return change;
}

/** Holds the route back while the rider is asked. */
export const Pause = routeHeld;

/** Ends whatever was going on and gives the screen back, the ride's or the home's. */
export function Resume(): void {
  hideOtherNavigation();
  if (IsCurrentRiding()) StartTraceLocation();
  else CloseBottomSheet();
  uncover();
  operationEnded();
  ForceUpdateItemPresenterReference({ itemKey: 'OperationCard' });
}

/** The same for a single operation. One that another has followed, or that is over already, has no say any more. */
export function FinishOperation(change: RideChange): void {
  if (isInHand(change)) Resume();
}

// The vehicle's lock

function followVehicle(seconds = 0): void {
  if (IsVehiclePaused()) SetTimerKey({ ...PAUSE_TIMER, offset: seconds + STARTED_MINUTE });
  else ResetTimerKey(PAUSE_TIMER);
  followPause();
  rememberLock({
    kivoter_status: IsVehiclePaused() ? 'PAUSE' : 'RIDING',
    riding_time: GetCurRidingTime(),
    riding_pause_seconds: seconds,
  });
  app.OperactionCard_SetPauseMode(IsVehiclePaused());
}

/** The vehicle stands locked at that place. Without a place, or for another vehicle, the rider's own is released. */
export function SetPauseMode({ location, scooter_number }: { location?: unknown; scooter_number?: string } = {}): void {
  if (!IsCurrentRiding()) return;
  if (isValidLocation(location) && scooter_number === GetLocalCacheValue('curVehicleNumber')) ridePaused(location);
  else rideResumed();
  followVehicle();
}

/** What the service says of the lock of the current ride. */
export function takeLockState({ kivoter_status, riding_pause_seconds }: RidingOrder): void {
  if (kivoter_status === 'PAUSE') ridePaused();
  else rideResumed();
  followVehicle(riding_pause_seconds);
}

// The ride

/** Takes the ride off the screen. What the service is owed of its way went with the end of the ride. */
function leaveScreen(): void {
  ResetBackgroundTimer();
  ResetTimerKey(PAUSE_TIMER);
  if (IsCurrentRiding()) StartAnimation();
  rideEnded();
  SetAppFunction('GetCurRidingTime');
  // The card that tells the map of the lock has gone with the ride.
  app.UpdatePausedLocationMarker();
  EndTraceLocation();
  ResetTraceLocation();
}

/** Leaves a ride behind that is over. */
export function ResetRidingMode(): void {
  // The coupon was chosen for this ride alone.
  if (IsCurrentRiding()) ResetCurOperatingOption();
  forgetRide();
  leaveScreen();
}

/** The ride is over, whatever was being done to it. */
export function leaveRide(): void {
  ResetRidingMode();
  void vehicleLink.disconnect();
  Resume();
}

/** The ride goes on, and is another rider's than the one who has the phone now. */
export function setRideAside(): void {
  leaveScreen();
  Resume();
}

/** Enters a ride, or leaves riding when there is none. Calls back only for a ride. */
export function SetRidingMode({ locationItem, order, onFinished }: Partial<Ride> & { onFinished?: unknown }): void {
  if (!locationItem || !order || !isRide({ locationItem, order })) {
    leaveRide();
    return;
  }
  const { riding_time = 0, riding_distance = 0, riding_pause_seconds = 0 } = order;
  Object.assign(locationItem, { ridingTime: riding_time, ridingDistance: riding_distance });
  GetLocationItemInfo(locationItem);

  const enter = GetCurOperation() === 'START_RIDING' ? rideStarted : rideRestored;
  followOrder(order.order_id as number);
  StartAnimation();
  enter({ locationItem, order });
  rememberRide({ locationItem, order });
  followVehicle(riding_pause_seconds);
  SetLocationTrackingMode({ trackingMode: LocationTrackingMode.LocationTrackingPositionHeading });
  SetAppFunction('GetCurRidingTime', GetCurRidingTime);

  app.ShowOperatingCard({ locationItem, onFinished: cardOpened });
  Resume();
  ExcuteFunction(onFinished, true);
  const battery = isValidObject(locationItem.battery) ? Number(locationItem.battery) : HALF_FULL;
  StartRidingLoop({
    seconds: riding_time,
    distance: riding_distance,
    battery,
  });
}

function cardOpened(): void {
  app.OperactionCard_SetPauseMode(IsVehiclePaused());
  uncover();
}
