import { FillToolkitHost } from '../../OvRNLibrary/src/common/base/host';
import { SetRidingLocationFn } from '../api/ridingRequests';
import { RegisterItemPresenter } from '../foundation/refresh';
import { IsCurrentRiding, IsProcessingOperation } from '../foundation/rideStore';
import { OnRiderPosition } from '../map/tracking';
import { whenOpened } from '../navigation/whenOpened';
import { UseFeatures } from '../script/commands/features';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { RidingFunctions, VehicleLinkFunctions } from './commands';
import { followLogin } from './restore';
import { GetCurrentRidingLocation, takeFix } from './routeTrace';
import { QRScanButton } from './scanner/QRScanButton';
import { IsScannerShown } from './scannerStore';
import { vehicleLink } from './vehicleLink';

/**
 * Screens of riding, under the names by which scripts and commands open them. All but what the home shows at once come as
 * `whenOpened`, so that the browser fetches their code when they are first needed.
 */
const SCREENS = {
  QRScanButton,
  ParkingPhotoCamera: whenOpened('ParkingPhotoCamera', () =>
    import('./photo/ParkingPhotoCamera').then((m) => m.ParkingPhotoCamera),
  ),
  TowawayZonePopup: whenOpened('TowawayZonePopup', () =>
    import('./towing/TowawayZonePopup').then((m) => m.TowawayZonePopup),
  ),
};

/** Joins riding with the modules below it. Call it once, after the script engine has started. */
export function StartRidingModule(): void {
  RegisterCommandGroups(RidingFunctions, VehicleLinkFunctions);
  AddDynamicComponents(SCREENS);
  UseFeatures({ isProcessingOperation: IsProcessingOperation, isScannerShown: IsScannerShown });
  FillToolkitHost({ isRiding: IsCurrentRiding });
  OnRiderPosition(takeFix);
  SetRidingLocationFn(GetCurrentRidingLocation);
  vehicleLink.start();
  RegisterItemPresenter({ reference: { forceUpdate: followLogin }, componentName: 'Riding', itemKey: 'IsLoggedIn' });
}
