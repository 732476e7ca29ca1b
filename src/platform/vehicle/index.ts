import { missingVehicle } from './missing';
import { type VehicleModule, vehicleModule } from './module';
import type { Vehicle } from './types';

const linked = (native: VehicleModule): Vehicle => ({
  initialize: (applicationId, applicationKey) => native.initialize(applicationId, applicationKey),
  connect: (iotImei, macAddress, deviceKey) => native.connect(iotImei, macAddress, deviceKey),
  disconnect: () => native.disconnect(),
  lock: () => native.lock(),
  unlock: () => native.unlock(),
  onState(listener) {
    const subscription = native.addListener('state', listener);
    return () => subscription.remove();
  },
  onBluetoothState(listener) {
    const subscription = native.addListener('bluetooth', ({ state }) => listener(state));
    return () => subscription.remove();
  },
  startBluetooth: (alert) => native.startBluetooth(alert),
  checkBluetooth: () => native.checkBluetooth(),
  enableBluetooth: () => native.enableBluetooth(),
});

export const vehicle: Vehicle = vehicleModule ? linked(vehicleModule) : missingVehicle();
