import { GetLocalCacheValue } from '../../foundation/stored/records';
import { SetCachedUserId } from '../../foundation/user/store';
import type { Vehicle, VehicleEvent } from '../../platform/vehicle/types';
import { bluetoothInfo } from '../../../service/cipher';
import { SetBleConnectionInfo } from './credentials';
import { VehicleBleManager } from './vehicleLink';

jest.mock('../../foundation/settings', () => {
  const settings = jest.requireActual('../../foundation/settings');
  return { ...settings, CRYPTO_KEY: settings.TEST_CRYPTO_KEY };
});

const CREDENTIALS = { iotImei: '1', macAddress: 'A0:A0:A0:12:34:56', deviceKey: 'key' };

let commands: string[];
let tell: (event: VehicleEvent) => void;
let tellBluetooth: (state: string) => void;
let link: VehicleBleManager;

beforeEach(() => {
  jest.useFakeTimers();
  commands = [];
  const command = (name: string) => () => void commands.push(name);
  const vehicle: Vehicle = {
    initialize() {},
    connect: command('connect'),
    disconnect: command('disconnect'),
    lock: command('lock'),
    unlock: command('unlock'),
    onState: (listener) => {
      tell = listener;
      return () => {};
    },
    onBluetoothState: (listener) => {
      tellBluetooth = listener;
      return () => {};
    },
    startBluetooth() {},
    checkBluetooth: () => tellBluetooth('on'),
    enableBluetooth: command('enable'),
  };
  link = new VehicleBleManager(vehicle);
  link.start();
});
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const connected = () => tell({ key: 'connection', value: true });
const lock = (value: boolean) => tell({ key: 'lock', value });

async function connect() {
  const done = link.connect(CREDENTIALS);
  connected();
  lock(false);
  return done;
}

test('each command ends once, by its own event or its time limit', async () => {
  expect(await connect()).toBe(true);
  const locking = link.lock({ timeout: 1000 });
  await pass(1000);
  expect(await locking).toBe(false);

  // The lock closes after all, while the next command already runs.
  const leaving = link.disconnect();
  lock(true);
  await pass(100);
  expect([link.isOperating(), link.isLocked()]).toEqual([true, true]);
  tell({ key: 'connection', value: false });
  expect(await leaving).toBe(true);
  expect(commands).toEqual(['connect', 'lock', 'disconnect', 'disconnect']);
});

test('a command during another one is not sent and ends no earlier', async () => {
  await connect();
  const first = link.lock();
  const second = link.disconnect();
  const third = jest.fn();
  void second.then(third);
  await pass(100);
  expect(third).not.toHaveBeenCalled();
  lock(true);
  expect([await first, await second]).toEqual([true, false]);
  expect(commands).toEqual(['connect', 'lock']);
});

test('what is so already, or cannot be, is not sent', async () => {
  expect(await link.disconnect()).toBeUndefined();
  await connect();
  expect(await link.unlock()).toBeUndefined();
  tellBluetooth('off');
  expect([await link.lock(), await link.connect(CREDENTIALS)]).toEqual([undefined, undefined]);
  expect(commands).toEqual(['connect']);
});

test('credentials open with the code of their own question', () => {
  SetCachedUserId(17);
  const enciphered = bluetoothInfo(123456, 'abc123', 17);
  SetBleConnectionInfo({ bluetooth_info: { otp: 'abc123', ...enciphered } });
  expect(GetLocalCacheValue('BleConnectionInfo')).toEqual({
    iotImei: '865000000123456',
    macAddress: 'A0:A0:A0:12:34:56',
    deviceKey: 'key-123456-A0A0A0123456',
  });
  for (const bluetooth_info of [undefined, {}, { otp: 'another', ...enciphered }]) {
    SetBleConnectionInfo({ bluetooth_info });
    expect(GetLocalCacheValue('BleConnectionInfo')).toBeUndefined();
  }
});
