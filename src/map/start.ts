/*
 * Connects the map to the script engine, the app state, the location check and the service country
 * by handing them functions and components, so that those modules need not import the map.
 */
import { RegisterActionOnAppState } from '../foundation/appState';
import { OnCheckedLocation } from '../foundation/place/permissionChecks';
import { SetServiceCountryHandlers } from '../foundation/place/serviceCountry';
import { whenOpened } from '../navigation/whenOpened';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { LocationItemDistance } from './card/LocationItemDistance';
import { LocationItemPhoto } from './card/LocationItemPhoto';
import { LocationItemScrollTags } from './card/LocationItemScrollTags';
import { LocationItemTitle } from './card/LocationItemTitle';
import { MapPopupFunctions } from './popups';
import { EndTraceLocation, SaveLastLocation, SetCurrentRidingLocation } from './tracking';
import { LoadAllServiceZone, ResetServiceArea } from './zoneStore';

/**
 * The import stands inside a function, so loading this module does not yet load the screen.
 */
export const MapScreen = whenOpened('MapScreen', () => import('./MapScreen'));
const MapViewer = whenOpened('MapViewer', () => import('./viewer/MapViewer'));

const DiscountAreaPopup = whenOpened('DiscountAreaPopup', () => import('./DiscountAreaPopup'));

export const mapCommands = [MapPopupFunctions, () => ({ EndTraceLocation, LoadAllServiceZone })] as const;

/** Joins the map with the modules below it. Call it once, after the script engine has started. */
export function StartMapModule(): void {
  RegisterCommandGroups(...mapCommands);
  // The keys are the names under which the components are registered; `LocationItemTags` differs
  // from the name of its component.
  AddDynamicComponents({
    MapScreen,
    MapViewer,
    DiscountAreaPopup,
    LocationItemTitle,
    LocationItemPhoto,
    LocationItemTags: LocationItemScrollTags,
    LocationItemDistance,
  });
  // A position from the check takes the same way as a tracked one, so the listeners of the
  // tracking hear of it too.
  OnCheckedLocation(SetCurrentRidingLocation);
  RegisterActionOnAppState({ name: 'SaveLastLocation', appState: 'background', action: SaveLastLocation });
  SetServiceCountryHandlers({ emptyZones: ResetServiceArea });
}
