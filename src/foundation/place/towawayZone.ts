import { ForceUpdateItemPresenterReference } from '../refresh';
import { GetLocalCacheValue, SetLocalCacheValue } from '../stored/records';

/** Vehicles are often towed away from where the rider is. */
export const IsTowawayZone = (): boolean => GetLocalCacheValue('SHOW_TOWAWAY_ZONE_POPUP') === true;

/** The riding screen offers another guide there. */
export function SetTowawayZone(isTowing: boolean): void {
  const wasTowing = IsTowawayZone();
  SetLocalCacheValue('SHOW_TOWAWAY_ZONE_POPUP', isTowing);
  if (isTowing !== wasTowing) ForceUpdateItemPresenterReference({ itemKey: 'RidingGuideButtons' });
}
