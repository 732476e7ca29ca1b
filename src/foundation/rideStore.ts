/** Which ride is current. The map, the main view and the cards read it here; this module knows none of them. */
import type { CurrentRide } from '../api/answers';
import { ExcuteAppFunction } from './appFunctions';
import { SetLocalCacheValue } from './stored/records';
import { ForceUpdateItemPresenterReference } from './refresh';
import type { AnyRecord } from './values';

let isRiding = false;
let ridingItem: AnyRecord | undefined;

export const IsCurrentRiding = (): boolean => isRiding;

export const GetCurRidingLocationItem = (): AnyRecord | undefined => ridingItem;

/** The requests read these three together: half a ride cannot be written down. */
function writeOrder(order?: CurrentRide): void {
  SetLocalCacheValue('curOrderId', order?.order_id ?? -1);
  SetLocalCacheValue('callAmountBySection', order && order.amount_by_section !== false);
  SetLocalCacheValue('curVehicleNumber', order?.scooter_number);
}

function change(riding: boolean): void {
  if (riding === isRiding) return;
  isRiding = riding;
  ForceUpdateItemPresenterReference({ itemKey: 'IsCurrentRiding' });
  ExcuteAppFunction('SetAnalyticsViewEvent', { viewName: riding ? 'RIDING_VIEW_SCRIPT' : 'MAIN_VIEW_SCRIPT' });
}

/** The service knows of a ride that the app did not. */
export function rideRestored(order: CurrentRide): void {
  const { additional_fees, battery, model_info, region_id, scooter_number, rate_system } = order;
  ridingItem = { additional_fees, battery, model_info, region_id, scooter_number, rate_system };
  writeOrder(order);
  SetLocalCacheValue('KIVOTER_STATUS', order.kivoter_status === 'PAUSE' ? 'PAUSE' : 'RIDING');
  change(true);
}

export function rideEnded(): void {
  ridingItem = undefined;
  writeOrder();
  SetLocalCacheValue('KIVOTER_STATUS');
  change(false);
}

/** Nobody could be asked: a ride that was current stays on the screen until somebody can. */
export function rideUnknown(): void {
  writeOrder();
}
