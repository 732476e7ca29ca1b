/** Single steps of a ride, for programs that lead a rider through it by themselves. */
import { REASON } from '../api/agreed';
import type { AmountBySection } from '../api/answers';
import { outcomeOf } from '../api/outcome';
import { GET_AMOUNT_BY_SECTION } from '../api/ridingRequests';
import { app } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { SetTowawayZone } from '../foundation/place/towawayZone';
import {
  GetCurOperation,
  IsCurrentRiding,
  IsPausedRiding,
  isRide,
  rideRestored,
  setRiding,
  type Ride,
} from '../foundation/rideStore';
import { GetLocalCacheValue, SetLocalStorageValue } from '../foundation/stored/records';
import { isValidFunction } from '../foundation/values';
import { EndTraceLocation as endTrace, OnRiderPosition, StartTraceLocation as startTrace } from '../map/tracking';
import { ShowAmountBySectionPopup } from '../riding/askRider';
import { leaveRide, Pause, ResetRidingMode, Resume as resume, takeLockState } from '../riding/ridingMode';
import { GetCurrentRidingLocation, GetRidingLocations } from '../riding/routeTrace';
import { rememberRide } from '../riding/standing/rideMemory';
import { StartAnimation } from '../script/view/controls';

export const UPDATE_RIDING_POSITIONS_ERROR = { S0001: REASON.UNKNOWN_RIDE, S0011: REASON.RIDE_OVER } as const;
export const END_RIDING_ERROR = { S0010: REASON.RIDE_GOES_ON, S0011: REASON.RIDE_OVER, S0017: 'S0017' } as const;

/** Takes the ride over as the current one, without its card. False when there is none. */
export function SET_RIDING_MODE({ locationItem, order }: Partial<Ride>): boolean {
  if (!locationItem || !order || !isRide({ locationItem, order })) {
    ResetRidingMode();
    return false;
  }
  rideRestored({ locationItem, order });
  rememberRide({ locationItem, order });
  takeLockState(order);
  return true;
}

export function SetCurrentRiding(flag: boolean): void {
  if (flag !== IsCurrentRiding()) StartAnimation();
  setRiding(flag);
}

export function Resume(callback?: unknown): void {
  resume();
  ExcuteFunction(callback);
}

let forgetCallback = () => {};

/** The callback hears of each position, and gets the way that the service does not have yet. The last one given counts. */
export function StartTraceLocation(callback?: unknown): void {
  if (isValidFunction(callback)) {
    forgetCallback();
    forgetCallback = OnRiderPosition((location) => callback(GetRidingLocations(), location));
  }
  startTrace();
}

export function EndTraceLocation(): void {
  forgetCallback();
  endTrace();
}

/** Ends whatever is being done to the ride. `force` leaves the ride as well, as its end does. */
export function FinishOperation(force = false): void {
  const operation = GetCurOperation();
  if (operation === 'START_RIDING') void SetLocalStorageValue('KIVOTER_PAUSED_LOCATION');
  if (force || operation === 'END_RIDING') leaveRide();
  else resume();
}

/** Asks the rider whether he agrees to what the place costs. `DoOperation` or `CancelOperation` hears his answer. */
export async function GetAmountBySection(): Promise<void> {
  Pause();
  if (GetLocalCacheValue('callAmountBySection') !== true) {
    app.DoOperation();
    return;
  }
  const location = GetCurrentRidingLocation();
  const outcome = await outcomeOf<AmountBySection>((answering) => GET_AMOUNT_BY_SECTION({ location, ...answering }));
  // Whoever has gone on meanwhile, or given up, is asked nothing any more.
  if (!IsPausedRiding()) return;
  if (outcome.kind !== 'done') {
    resume();
    return;
  }
  const response = outcome.answer ?? {};
  SetTowawayZone(response.is_tow_away_zone_popup === true);
  await ShowAmountBySectionPopup({ operation: GetCurOperation(), response });
}
