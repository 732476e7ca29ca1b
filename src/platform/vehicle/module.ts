import { requireOptionalNativeModule } from 'expo-modules-core';
import type { PermissionResult } from '../permissions/types';
import type { Vehicle, VehicleEvent } from './types';

type Events = { state: VehicleEvent; bluetooth: { state: string } };

export type VehicleModule = Omit<Vehicle, 'onState' | 'onBluetoothState'> & {
  addListener<Name extends keyof Events>(name: Name, listener: (event: Events[Name]) => void): { remove(): void };
  bluetoothPermission(): PermissionResult;
  /** Whether this build holds the maker's kit. */
  hasKit(): boolean;
};

const native = requireOptionalNativeModule<VehicleModule>('SegwayBleModule');

/** The app's own native module around the vehicle maker's kit (`modules/vehicle`). There is none without the kit. */
export const vehicleModule = native?.hasKit() ? native : undefined;
