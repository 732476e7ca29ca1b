import type { Vehicle } from './types';

/** Without the maker's kit Bluetooth counts as off, and rides go over the server. */
export function missingVehicle(): Vehicle {
  const listeners = new Set<(state: string) => void>();
  const tell = () => listeners.forEach((listener) => listener('off'));
  return {
    initialize() {},
    connect() {},
    disconnect() {},
    lock() {},
    unlock() {},
    onState: () => () => {},
    onBluetoothState(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    startBluetooth: tell,
    checkBluetooth: tell,
    enableBluetooth() {},
  };
}
