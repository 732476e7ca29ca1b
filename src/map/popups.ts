/*
 * Opens and closes what lies over the map: the popup of a discount area, the popup of a zone, and
 * the map viewer itself. Showing a discount area first puts a scanner away, then makes sure that a
 * map is there, hides the bottom sheets, and only after that shows the popup and moves the camera
 * to the region. What has to be restored waits in the cache under CurNavigationState, which
 * closing reads and empties. There is room for one such note, so a second opening overwrites the
 * first.
 */
import { createElement } from 'react';
import { HideAllBottomSheet } from '../../OvRNLibrary/src/common/overlays/sheets';
import { ShowTopMostPopup, type ShowTopMostPopupOptions } from '../../OvRNLibrary/src/common/overlays/topMostPopup';
import { GetIPhoneXBottomSpace, GetStatusBarHeight } from '../../OvRNLibrary/src/common/style/spacing';
import { app } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { GetCurrentLocation } from '../foundation/place/location';
import { onSet } from '../foundation/points';
import { IsCurrentRiding } from '../foundation/rideStore';
import { GetLocalCacheValue, SetLocalCacheValue } from '../foundation/stored/records';
import { isValidFunction, isValidLocation, type AnyRecord } from '../foundation/values';
import { NavigationGoBack } from '../navigation/registry';
import { ShowPopupViewer, type Closer } from '../navigation/viewers';
import { FindDynamicComponent } from '../script/engine/components';
import { leaveOtherNavigation, showOtherNavigation } from '../script/view/otherNavigation';
import { IsMapShown, IsServiceRegionPopupMode, mapFocused, SetServiceRegionPopupMode } from './mapStore';
import { FindServiceAreaRegionBound } from './zoneStore';

const DEFAULT_ZOOM = 16;

const isScannerShown = (): boolean => app.IsScannerShown() === true;

/** Closes the scanner when it lies over the map, and notes what has to come back. */
function putAwayScanner(): AnyRecord | undefined {
  // Without a map underneath there is nothing to go back to: the scanner stays, and the map is
  // opened over it.
  if (!IsMapShown() || !app.SaveCurQRScanState()) return undefined;
  const hidden: AnyRecord = { MapViewerIsShow: true, QRCodeScannerIsShow: isScannerShown() };
  // During a ride no centre is noted, so closing falls through to the current position.
  if (!IsCurrentRiding()) hidden.lastCenterLocation = app.GetLastCenterLocation();
  NavigationGoBack({});
  return hidden;
}

/**
 * Replaced as soon as a popup waits for the camera. Until then closing calls a function that does
 * nothing.
 */
let stopWaiting = () => {};

function openDiscountArea(locationItem: AnyRecord, onClose: ShowTopMostPopupOptions['onClose']): void {
  const regionId = locationItem.region_id;
  // Also ends here for a missing id, since undefined > 0 is false.
  if (!(regionId > 0)) return;
  const hidden = putAwayScanner();
  SetServiceRegionPopupMode(true);
  const DiscountAreaPopup = FindDynamicComponent('DiscountAreaPopup');
  const showArea = () => {
    ShowTopMostPopup({
      child: DiscountAreaPopup && createElement(DiscountAreaPopup, { locationItem }),
      style: { backgroundColor: 'transparent' },
      onClose,
    });
    // A map that has only just been opened cannot be moved yet.
    stopWaiting = onSet('MAP_CAMERA', () => {
      // The camera may report after the popup was closed, and must not be pulled to the region
      // then.
      if (!IsServiceRegionPopupMode()) return;
      app.UpdateServiceRegionPopupMode(regionId);
      AnimateToRegionId(regionId);
    });
  };
  const closeMap: unknown = ShowMapViewer({
    transitionType: isScannerShown() ? 'fadeIn' : undefined,
    // Runs at once if a map is already shown, otherwise when the new one has mounted. The popup
    // waits until the sheets are gone.
    componentDidMountFn: () => HideAllBottomSheet({ onFinished: showArea }),
  });
  // CloseMap is noted only for a map that was opened here. Its absence tells the closing side to
  // leave the map open.
  SetLocalCacheValue('CurNavigationState', isValidFunction(closeMap) ? { ...hidden, CloseMap: closeMap } : hidden);
}

function closeDiscountArea(locationItem: AnyRecord): void {
  stopWaiting();
  const hidden = GetLocalCacheValue<AnyRecord>('CurNavigationState');
  // Back pressed again while the popup fades would open a second scanner.
  SetLocalCacheValue('CurNavigationState');
  const closesMap = isValidFunction(hidden?.CloseMap);
  // The scanner was closed only if a map lay under it, so it comes back only where that map stays.
  const reopensScanner = !closesMap && Boolean(hidden?.QRCodeScannerIsShow);
  if (closesMap) hidden?.CloseMap();
  if (reopensScanner) {
    mapFocused(false);
    app.ShowQRScanView({ checkUserCredit: false, transitionType: 'fadeIn' });
  }
  // A rented vehicle's record still tells where it was picked up.
  const place = IsCurrentRiding() ? undefined : locationItem.location;
  // The first usable place wins: the centre from before, then the vehicle, then the current
  // position.
  const coord = [hidden?.lastCenterLocation, place, GetCurrentLocation()].find(isValidLocation);
  SetServiceRegionPopupMode(false);
  ShowTopMostPopup();
  HideAllBottomSheet({ hide: false, duration: 0 });
  // The map that was opened for the popup is gone, so no camera is left to move.
  if (closesMap) return;
  // Who looks at the area during a ride is about to ride there, and the map goes on following him.
  const releaseTracking = !IsCurrentRiding();
  const center = () => void app.AnimateToCoordinate({ coord, zoom: DEFAULT_ZOOM, releaseTracking });
  // A returning scanner gets 250 ms to fade in before the camera moves; otherwise the move only
  // waits for the running code to end.
  setTimeout(center, reopensScanner ? 250 : 0);
}

/** Puts away what lies on the map, and brings it back afterwards. */
export function ShowDiscountArea({ show = true, locationItem, onClose }: AnyRecord = {}): void {
  if (!locationItem) return;
  if (show) openDiscountArea(locationItem, onClose);
  else closeDiscountArea(locationItem);
}

export async function ShowZonePopup({ show = true, locationItem, closeFn }: AnyRecord = {}): Promise<void> {
  const Element = FindDynamicComponent(locationItem?.zone_info?.popupComponent ?? 'ParkingSpotPopup');
  // Hiding does nothing here; the viewer is closed by its own closer.
  if (!locationItem || !show || !Element) return;
  const navigation = await showOtherNavigation();
  ShowPopupViewer({
    navigation,
    Element,
    transitionType: 'fadeIn',
    withoutGesture: true,
    properties: { locationItem },
    style: {
      flex: 1,
      paddingHorizontal: 16,
      paddingTop: GetStatusBarHeight() + 8,
      paddingBottom: Math.max(GetIPhoneXBottomSpace(), 16),
    },
    closeFn: isValidFunction(closeFn) ? closeFn : undefined,
    // Undoes showOtherNavigation however the popup was closed, as it hangs on the unmounting.
    componentWillUnmountFn: () => {
      mapFocused(true);
      leaveOtherNavigation();
    },
  });
}

/** Gives its closer, unless a map is there already. */
export function ShowMapViewer(options: AnyRecord = {}): Closer | undefined {
  // The callback runs here too, so a caller can put its next step there whether or not a map was
  // open.
  if (IsMapShown()) {
    ExcuteFunction(options.componentDidMountFn);
    return undefined;
  }
  return ShowPopupViewer({
    Screen: FindDynamicComponent('MapViewer'),
    withoutGesture: true,
    properties: { initLocation: GetCurrentLocation() },
    ...options,
  });
}

export function AnimateToRegionId(regionId: unknown = 0): void {
  // A text such as "12" works as well. Zero, a text without a number and an unknown region leave
  // the camera where it is.
  const region = Number(regionId) > 0 ? FindServiceAreaRegionBound(Number(regionId)) : undefined;
  if (region) app.AnimateToRegion({ region });
}

/** Popups over the map. */
export const MapPopupFunctions = () => ({
  ShowDiscountArea,
  ShowZonePopup,
  ShowMapViewer,
  ShowMapViewerWithLocation: () =>
    void ShowPopupViewer({ Screen: FindDynamicComponent('MapScreen'), withoutGesture: true }),
  AnimateToRegionId,
  SetServiceRegionPopupMode,
});
