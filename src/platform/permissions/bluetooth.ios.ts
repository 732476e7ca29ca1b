import { vehicleModule } from '../vehicle/module';
import type { PermissionResult } from './types';

const check = async (): Promise<PermissionResult> => vehicleModule?.bluetoothPermission() ?? 'unavailable';

export const bluetoothPermission = {
  check,
  async request(): Promise<PermissionResult> {
    // The system asks by itself when the app first wants Bluetooth switched on.
    vehicleModule?.startBluetooth(true);
    return check();
  },
};
