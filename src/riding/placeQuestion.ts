/** What the rider has to agree to before the vehicle is locked or returned where he stands. */
import type { AmountBySection } from '../api/answers';
import type { RidingOperation } from '../foundation/rideStore';

export interface Spot {
  operation: RidingOperation | undefined;
  /** What the service says of the place. Anything may be missing. */
  response: Partial<AmountBySection>;
  /** Vehicles are towed away from there, of which a notice of its own tells. */
  isTowing: boolean;
  isPaused: boolean;
}

export const discountOf = ({ additional_fees }: Partial<AmountBySection>) =>
  additional_fees?.find((fee) => fee?.name === 'discount_scooter');

/** Key of the popup that asks; nothing where nothing has to be asked. */
export function choosePopup({ operation, response, isTowing, isPaused }: Spot): string | undefined {
  if (response.is_no_parking_zone === true) {
    return operation === 'PAUSE_RIDING' ? 'cantPauseOnNoParkingZone' : 'cantEndRidingOnNoParkingZone';
  }
  if (operation === 'PAUSE_RIDING') return isTowing ? undefined : 'pause';
  if (operation !== 'END_RIDING') return undefined;
  const discount = discountOf(response);
  const losesDiscount = discount !== undefined && discount.applied !== true;
  if ((response.return_cost?.value ?? 0) > 0) {
    return losesDiscount ? 'endRidingWithReturnCostWithoutDiscount' : 'endRidingWithReturnCost';
  }
  if (losesDiscount) return 'endRidingWithoutDiscount';
  return isPaused && !isTowing ? 'endRidingOnPause' : undefined;
}

/** The others are asked over the map, whose zones show the reason. */
export const asksAtOnce = (popup: string): boolean => popup === 'pause' || popup === 'endRidingOnPause';
