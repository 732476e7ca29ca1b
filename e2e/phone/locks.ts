/** The locks of the vehicles, as somebody sees them who stands beside: the service turns them, and a phone by Bluetooth. */
import type { World } from '../../service/world';
import type { Clock } from './clock';
import type { Device } from './types';

/** Whether a vehicle is locked, by its number. All others are. */
export type Locks = Map<number, boolean>;

export function watchLocks(world: World) {
  const locks: Locks = new Map();
  const rides = () => new Map(world.state.running.map((ride) => [ride.id, { ...ride }]));
  return {
    locks,
    /** Does something that may change rides. Where the phone has turned the lock, the service leaves it. */
    during<Value>(change: () => Value, isByPhone = false): Value {
      const before = rides();
      const result = change();
      const after = rides();
      for (const [id, { vehicle, lockedAt }] of after) {
        const was = before.get(id);
        if (was ? (was.lockedAt === null) !== (lockedAt === null) : !isByPhone) locks.set(vehicle, lockedAt !== null);
      }
      for (const [id, { vehicle }] of before) if (!after.has(id) && !isByPhone) locks.set(vehicle, true);
      return result;
    },
  };
}

const SPAN = 250;

/** The maker's kit with its vehicles, as the app's own module hands it on. */
export function createKit(
  device: Device,
  locks: Locks,
  emit: (name: string, event: unknown) => void,
  later: Clock['later'],
) {
  let vehicle: number | undefined;
  /** A vehicle that does not answer says nothing, and the app has to notice by itself. */
  const answer = (run: () => void) => void later(() => device.bluetooth === 'on' && run(), SPAN);
  const tell = (key: 'connection' | 'lock', value: boolean) => emit('state', { key, value });
  const tellBluetooth = () => emit('bluetooth', { state: device.bluetooth === 'off' ? 'off' : 'on' });
  const turn = (isLocked: boolean) =>
    answer(() => {
      if (vehicle === undefined) return;
      locks.set(vehicle, isLocked);
      tell('lock', isLocked);
    });
  return {
    hasKit: () => device.bluetooth !== undefined,
    bluetoothPermission: () => 'granted',
    connect: (serial: string) =>
      answer(() => {
        vehicle = Number(serial.slice(4));
        tell('connection', true);
        tell('lock', locks.get(vehicle) ?? true);
      }),
    disconnect: () =>
      answer(() => {
        vehicle = undefined;
        tell('connection', false);
      }),
    lock: () => turn(true),
    unlock: () => turn(false),
    startBluetooth: () => void later(tellBluetooth),
    checkBluetooth: () => void later(tellBluetooth),
  };
}
