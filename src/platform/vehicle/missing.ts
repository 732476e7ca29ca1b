import type { Vehicle } from './types';

/** Without the maker's kit there is no Bluetooth to switch on, and rides go over the server. */
export function missingVehicle(): Vehicle {
  const listeners = new Set<(state: string) => void>();
  const tell = () => listeners.forEach((listener) => listener('unsupported'));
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
