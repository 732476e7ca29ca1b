import { askingOutside } from '../../foundation/appState';
import { permissions } from '../../platform/permissions';
import { vehicleLink } from './vehicleLink';

let isChecking = false;

async function ask(): Promise<void> {
  if ((await permissions.check('bluetooth')) !== 'granted') await askingOutside(() => permissions.request('bluetooth'));
}

/**
 * Asks for Bluetooth and has it switched on. It always calls back, since a ride also goes without; a call during another one
 * is dropped.
 */
export async function CheckBlePermission(callback: () => void): Promise<void> {
  if (isChecking) return;
  isChecking = true;
  await ask().catch(() => {});
  vehicleLink.enableBluetooth(() => {
    isChecking = false;
    callback();
  });
}
