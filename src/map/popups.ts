import { createElement } from 'react';
import { GetIPhoneXBottomSpace, GetStatusBarHeight } from '../../OvRNLibrary/src/common/style/spacing';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { GetCurrentLocation } from '../foundation/place/location';
import { onSet } from '../foundation/points';
import { IsCurrentRiding } from '../foundation/rideStore';
import { GetLocalCacheValue, SetLocalCacheValue } from '../foundation/stored/records';
import { isValidFunction, isValidLocation, type AnyRecord } from '../foundation/values';
import { NavigationGoBack } from '../navigation/registry';
import { ShowPopupViewer } from '../navigation/viewers';
import { FindDynamicComponent } from '../script/engine/components';
import { leaveOtherNavigation, showOtherNavigation } from '../script/view/otherNavigation';
import type { CommandGroup } from '../script/commands/group';
import { IsMapShown, mapFocused, SetServiceRegionPopupMode } from './mapStore';
import { FindServiceAreaRegionBound } from './zoneStore';

const DEFAULT_ZOOM = 16;

const isScannerShown = (): boolean => ExcuteAppFunction('IsScannerShown') === true;

/** Popups over the map. The discount areas put away what lies on the map and bring it back afterwards. */
export const MapPopupFunctions: CommandGroup = () => {
  /** Closes the scanner when it lies over the map, and notes what has to come back. */
  const putAwayScanner = (): AnyRecord | undefined => {
    if (!IsMapShown() || !ExcuteAppFunction('SaveCurQRScanState')) return undefined;
    const hidden: AnyRecord = { MapViewerIsShow: true, QRCodeScannerIsShow: isScannerShown() };
    if (!IsCurrentRiding()) hidden.lastCenterLocation = ExcuteAppFunction('GetLastCenterLocation');
    NavigationGoBack({});
    return hidden;
  };

  let stopWaiting = () => {};

  const openDiscountArea = (locationItem: AnyRecord, onClose: unknown) => {
    const regionId = locationItem.region_id;
    if (!(regionId > 0)) return;
    const hidden = putAwayScanner();
    SetServiceRegionPopupMode(true);
    const DiscountAreaPopup = FindDynamicComponent('DiscountAreaPopup');
    const showArea = () => {
      ExcuteAppFunction('ShowTopMostPopup', {
        child: DiscountAreaPopup && createElement(DiscountAreaPopup, { locationItem }),
        style: { backgroundColor: 'transparent' },
        onClose,
      });
      // A map that has only just been opened cannot be moved yet.
      stopWaiting = onSet('MAP_CAMERA', () => {
        ExcuteAppFunction('UpdateServiceRegionPopupMode', regionId);
        ExcuteAppFunction('AnimateToRegionId', regionId);
      });
    };
    const closeMap: unknown = ExcuteAppFunction('ShowMapViewer', {
      transitionType: isScannerShown() ? 'fadeIn' : undefined,
      componentDidMountFn: () => void ExcuteAppFunction('HideAllBottomSheet', { onFinished: showArea }),
    });
    SetLocalCacheValue('CurNavigationState', isValidFunction(closeMap) ? { ...hidden, CloseMap: closeMap } : hidden);
  };

  const closeDiscountArea = (locationItem: AnyRecord) => {
    stopWaiting();
    const hidden = GetLocalCacheValue<AnyRecord>('CurNavigationState');
    // Back pressed again while the popup fades would open a second scanner.
    SetLocalCacheValue('CurNavigationState');
    const closesMap = isValidFunction(hidden?.CloseMap);
    const reopensScanner = !closesMap && Boolean(hidden?.QRCodeScannerIsShow);
    if (closesMap) hidden?.CloseMap();
    if (reopensScanner) {
      mapFocused(false);
      ExcuteAppFunction('ShowQRScanView', { checkUserCredit: false, transitionType: 'fadeIn' });
    }
    // A rented vehicle's record still tells where it was picked up.
    const place = IsCurrentRiding() ? undefined : locationItem.location;
    const coord = [hidden?.lastCenterLocation, place, GetCurrentLocation()].find(isValidLocation);
    SetServiceRegionPopupMode(false);
    ExcuteAppFunction('ShowTopMostPopup');
    ExcuteAppFunction('HideAllBottomSheet', { hide: false, duration: 0 });
    if (closesMap) return;
    // Who looks at the area during a ride is about to ride there, and the map goes on following him.
    const releaseTracking = !IsCurrentRiding();
    const center = () => void ExcuteAppFunction('AnimateToCoordinate', { coord, zoom: DEFAULT_ZOOM, releaseTracking });
    setTimeout(center, reopensScanner ? 250 : 0);
  };

  return {
    ShowDiscountArea: ({ show = true, locationItem, onClose }: AnyRecord = {}) => {
      if (!locationItem) return;
      if (show) openDiscountArea(locationItem, onClose);
      else closeDiscountArea(locationItem);
    },

    ShowZonePopup: async ({ show = true, locationItem, closeFn }: AnyRecord = {}) => {
      const Element = FindDynamicComponent(locationItem?.zone_info?.popupComponent ?? 'ParkingSpotPopup');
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
        componentWillUnmountFn: () => {
          mapFocused(true);
          leaveOtherNavigation();
        },
      });
    },

    ShowMapViewer: (options: AnyRecord = {}) => {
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
    },

    ShowMapViewerWithLocation: () =>
      void ShowPopupViewer({ Screen: FindDynamicComponent('MapScreen'), withoutGesture: true }),

    AnimateToRegionId: (regionId: unknown = 0) => {
      const region = Number(regionId) > 0 ? FindServiceAreaRegionBound(Number(regionId)) : undefined;
      if (region) ExcuteAppFunction('AnimateToRegion', { region });
    },

    SetServiceRegionPopupMode,
  };
};
