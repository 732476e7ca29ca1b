import { FillToolkitHost } from '../../OvRNLibrary/src/common/base/host';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { RidingFunctions } from './commands';
import { IsCurrentRiding } from '../foundation/rideStore';
import { QRScanButton } from './scanner/QRScanButton';

/** Joins riding with the modules below it. Call it once, after the script engine has started. */
export function StartRidingModule(): void {
  RegisterCommandGroups(RidingFunctions);
  AddDynamicComponents({ QRScanButton });
  FillToolkitHost({ isRiding: IsCurrentRiding });
}
