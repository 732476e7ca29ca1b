import { FillToolkitHost } from '../../OvRNLibrary/src/common/base/host';
import { IsCurrentRiding, IsProcessingOperation } from '../foundation/rideStore';
import { UseFeatures } from '../script/commands/features';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { RidingFunctions } from './commands';
import { QRScanButton } from './scanner/QRScanButton';
import { IsScannerShown } from './scannerStore';

/**
 * Screens of riding, under the names by which scripts and commands open them. All but what the home shows at once come as
 * `whenOpened`, so that the browser fetches their code when they are first needed.
 */
const SCREENS = { QRScanButton };

/** Joins riding with the modules below it. Call it once, after the script engine has started. */
export function StartRidingModule(): void {
  RegisterCommandGroups(RidingFunctions);
  AddDynamicComponents(SCREENS);
  UseFeatures({ isProcessingOperation: IsProcessingOperation, isScannerShown: IsScannerShown });
  FillToolkitHost({ isRiding: IsCurrentRiding });
}
