import { requireOptionalNativeModule } from 'expo-modules-core';
import type { PermissionResult } from '../permissions/types';
import type { Vehicle, VehicleEvent } from './types';

type Events = { state: VehicleEvent; bluetooth: { state: string } };

export type VehicleModule = Omit<Vehicle, 'onState' | 'onBluetoothState'> & {
  addListener<Name extends keyof Events>(name: Name, listener: (event: Events[Name]) => void): { remove(): void };
  bluetoothPermission(): PermissionResult;
};

/** The app's own native module around the vehicle maker's kit (`modules/vehicle`). */
export const vehicleModule = requireOptionalNativeModule<VehicleModule>('SegwayBleModule');
