import { OnCheckedLocation } from '../foundation/place/permissionChecks';
import { UseFeatures } from '../script/commands/features';
import { RegisterCommandGroups } from '../script/commands/group';
import { IsMapShown, mapFocused, SetServiceRegionPopupMode } from './mapStore';
import { EndTraceLocation, SetCurrentRidingLocation } from './tracking';

/** Joins the map with the modules below it. Call it once, after the script engine has started. */
export function StartMapModule(): void {
  RegisterCommandGroups(() => ({ EndTraceLocation }));
  OnCheckedLocation(SetCurrentRidingLocation);
  UseFeatures({ isMapShown: IsMapShown, setMapFocused: mapFocused, SetServiceRegionPopupMode });
}
