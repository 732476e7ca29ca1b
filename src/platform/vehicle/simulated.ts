import type { Vehicle, VehicleEvent } from './types';

type Command = 'connect' | 'disconnect' | 'lock' | 'unlock';

/** How the simulated vehicle behaves; may be changed at any time. */
export type Behaviour = {
  /** The phone's Bluetooth. */
  on: boolean;
  /** Milliseconds until the event of a command. */
  delay: Record<Command, number>;
  /** Commands that bring no event. */
  silent: Command[];
};

export type Locks = { read(imei: string): boolean; write(imei: string, locked: boolean): void };

const ADDRESS = /^([\dA-F]{2}:){5}[\dA-F]{2}$/i;

/** A vehicle nearby that answers as the maker's kit does. It connects only to an address that was deciphered rightly. */
export function simulateVehicle(locks: Locks): { vehicle: Vehicle; behaviour: Behaviour } {
  const vehicleListeners = new Set<(event: VehicleEvent) => void>();
  const bluetoothListeners = new Set<(state: string) => void>();
  let bluetooth = true;
  let imei = '';
  let connected = false;

  const tell = (event: VehicleEvent) => vehicleListeners.forEach((listener) => listener(event));
  const tellBluetooth = () => bluetoothListeners.forEach((listener) => listener(bluetooth ? 'on' : 'off'));

  function disconnected() {
    if (!connected) return;
    connected = false;
    tell({ key: 'connection', value: false });
  }

  const behaviour: Behaviour = {
    get on() {
      return bluetooth;
    },
    set on(on) {
      bluetooth = on;
      tellBluetooth();
      if (!on) disconnected();
    },
    delay: { connect: 300, disconnect: 50, lock: 200, unlock: 200 },
    silent: [],
  };

  const later = (command: Command, step: () => void) => {
    setTimeout(() => {
      if (bluetooth && !behaviour.silent.includes(command)) step();
    }, behaviour.delay[command]);
  };

  const turn = (command: 'lock' | 'unlock') =>
    later(command, () => {
      if (!connected) return;
      locks.write(imei, command === 'lock');
      tell({ key: 'lock', value: command === 'lock' });
    });

  const vehicle: Vehicle = {
    initialize() {},
    connect(iotImei, macAddress, deviceKey) {
      later('connect', () => {
        if (!iotImei || !deviceKey || !ADDRESS.test(macAddress)) return;
        imei = iotImei;
        connected = true;
        tell({ key: 'connection', value: true });
        tell({ key: 'lock', value: locks.read(imei) });
      });
    },
    disconnect: () => later('disconnect', disconnected),
    lock: () => turn('lock'),
    unlock: () => turn('unlock'),
    onState(listener) {
      vehicleListeners.add(listener);
      return () => vehicleListeners.delete(listener);
    },
    onBluetoothState(listener) {
      bluetoothListeners.add(listener);
      return () => bluetoothListeners.delete(listener);
    },
    startBluetooth: tellBluetooth,
    checkBluetooth: tellBluetooth,
    enableBluetooth() {
      behaviour.on = true;
    },
  };
  return { vehicle, behaviour };
}
