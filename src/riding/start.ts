import { FillToolkitHost } from '../../OvRNLibrary/src/common/base/host';
import { SetRidingLocationFn } from '../api/ridingRequests';
import { onRefresh } from '../foundation/refresh';
import { IsCurrentRiding } from '../foundation/rideStore';
import { OnRiderPosition } from '../map/tracking';
import { whenOpened } from '../navigation/whenOpened';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { RidingFunctions, VehicleLinkFunctions } from './commands';
import { CheckDriverLicense } from './licence';
import { PreviewOptionSelector } from './options/ShowOptionSelectorPopup';
import { AskForRide, followLogin } from './standing/askForRide';
import { SetAskForRideFn } from './ridingLoop';
import { GetCurrentRidingLocation, takeFix } from './routeTrace';
import { ScannerFunctions } from './scanner/openers';
import { QRScanButton } from './scanner/QRScanButton';
import { IsScannerShown } from './scanner/scannerStore';
import { followRiderAway } from './tellRider';
import { vehicleLink } from './bluetooth/vehicleLink';

/**
 * Screens of riding, under the names by which scripts and commands open them. All but what the home shows at once come as
 * `whenOpened`, so that the browser fetches their code when they are first needed.
 */
const OptionSelector = whenOpened('OptionSelector', () => import('./options/OptionSelector'));
/** The scanner as a page of the app's own navigator. */
export const QRCameraScreen = whenOpened('QRCameraScreen', () => import('./scanner/QRCameraScreen'));

/** The photo of a parked vehicle, over whatever page asks for it. */
export const ParkingPhotoViewer = whenOpened('ParkingPhotoViewer', () => import('./guides/ParkingPhotoViewer'));

const SCREENS = {
  QRScanButton,
  MaskView: whenOpened('MaskView', () => import('./scanner/MaskView')),
  OptionSelector,
  OperatingCard: whenOpened('OperatingCard', () => import('./operating/OperatingCard')),
  MyRidingList: whenOpened('MyRidingList', () => import('./history/MyRidingList')),
  RidingItemView: whenOpened('RidingItemView', () => import('./history/RidingItemView')),
  GoodParkingPopupContainer: whenOpened(
    'GoodParkingPopupContainer',
    () => import('./guides/GoodParkingPopupContainer'),
  ),
  ParkingPhotoCamera: whenOpened('ParkingPhotoCamera', () => import('./photo/ParkingPhotoCamera')),
  TowawayZonePopup: whenOpened('TowawayZonePopup', () => import('./towing/TowawayZonePopup')),
};

export const ridingCommands = [
  RidingFunctions,
  VehicleLinkFunctions,
  ScannerFunctions,
  () => ({ CheckDriverLicense, ShowOptionSelectorPopup: PreviewOptionSelector, IsScannerShown }),
] as const;

/** Joins riding with the modules below it. Call it once, after the script engine has started. */
export function StartRidingModule(): void {
  RegisterCommandGroups(...ridingCommands);
  AddDynamicComponents(SCREENS);
  FillToolkitHost({ isRiding: IsCurrentRiding });
  OnRiderPosition(takeFix);
  SetRidingLocationFn(GetCurrentRidingLocation);
  SetAskForRideFn(AskForRide);
  vehicleLink.start();
  onRefresh('IsLoggedIn', followLogin);
  followRiderAway();
}
