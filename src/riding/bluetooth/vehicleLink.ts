/** The Bluetooth link to the lock of the rented vehicle. The lock answers only by events; here each command has one end. */
import { AddAppLog } from '../../foundation/appLog';
import { awayUntilBack } from '../../foundation/appState';
import { SetInitializePoint } from '../../foundation/points';
import { GetScriptData } from '../../foundation/scriptDocument';
import { VEHICLE_KIT } from '../../foundation/settings';
import { isValidNumber, isValidString } from '../../foundation/values';
import { device } from '../../platform/device';
import { vehicle } from '../../platform/vehicle';
import type { Vehicle, VehicleEvent } from '../../platform/vehicle/types';
import { UpdateBleState } from '../../script/commands/utilities';
import { askByPopup } from '../../script/view/askByPopup';

type Command = 'connect' | 'disconnect' | 'lock' | 'unlock';

/** Others may wait for what the vehicle does. */
const POINTS: Record<Command, string> = {
  connect: 'BLE_CONNECT',
  disconnect: 'BLE_DISCONNECT',
  lock: 'BLE_LOCK',
  unlock: 'BLE_UNLOCK',
};

const USUAL_TIMEOUT = 5000;

export interface Credentials {
  iotImei: string;
  macAddress: string;
  deviceKey: string;
}

type Limit = { timeout?: number };
type Running = { command: Command; end: (result: boolean) => void; ended: Promise<boolean> };

export class VehicleBleManager {
  bleState = 'off';
  /** What the vehicle said last; absent until it has said anything since the last connect. */
  connected: boolean | undefined;
  locked: boolean | undefined;
  private iotImei = '';
  private running: Running | undefined;

  constructor(private readonly vehicle: Vehicle) {}

  /** Listens from now on, for as long as the app runs. */
  start(): void {
    this.vehicle.initialize(VEHICLE_KIT.applicationId, VEHICLE_KIT.applicationKey);
    this.vehicle.onState(this.hear);
    this.vehicle.onBluetoothState((state) => {
      this.bleState = isValidString(state) ? state : 'off';
      AddAppLog(`[BLE] bluetooth = ${this.bleState}`);
    });
    this.vehicle.startBluetooth(false);
    this.vehicle.checkBluetooth();
  }

  isBLEOn = (): boolean => this.bleState === 'on';
  isConnected = (): boolean => this.isBLEOn() && this.connected === true && this.iotImei !== '';
  isLocked = (): boolean => this.isBLEOn() && this.locked === true;
  isOperating = (): boolean => this.running !== undefined;

  private hear = ({ key, value }: VehicleEvent): void => {
    AddAppLog(`[BLE] stateListener [${key}] = ${value}`);
    if (typeof value !== 'boolean') return;
    if (key === 'connection') {
      if (value === this.connected) return;
      this.connected = value;
      if (!value) this.reached('disconnect');
      else if (this.isConnected()) {
        this.reached('connect');
        if (this.locked !== undefined) this.reached(this.locked ? 'lock' : 'unlock');
      }
    } else {
      if (!this.isConnected() || value === this.locked) return;
      this.locked = value;
      this.reached(value ? 'lock' : 'unlock');
    }
    UpdateBleState();
  };

  /** Only the command that runs now can end by it: an event may come long after its own command was given up. */
  private reached(command: Command): void {
    if (this.running?.command === command) this.running.end(this.isBLEOn());
    SetInitializePoint({ key: POINTS[command] });
  }

  /** True once the vehicle has told of it, false when it has not in time. The vehicle's state says what came of it. */
  private async run(command: Command, send: () => void, { timeout }: Limit = {}): Promise<boolean> {
    if (this.running) {
      // It is not sent, but whoever waits goes on no earlier than the lock is free.
      await this.running.ended;
      return false;
    }
    const usual = GetScriptData<number>('SERVER_INFO', 'ble_connect', 'default_timeout') ?? USUAL_TIMEOUT;
    const started = Date.now();
    let end = (_result: boolean): void => {};
    const ended = new Promise<boolean>((resolve) => {
      end = resolve;
    });
    this.running = { command, end, ended };
    const limit = setTimeout(end, isValidNumber(timeout) ? timeout : usual, false);
    SetInitializePoint({ key: POINTS[command], set: false });
    AddAppLog(`[BleManager] ${command}`);
    send();
    const result = await ended;
    clearTimeout(limit);
    this.running = undefined;
    // The next attempt then starts afresh.
    if (!result) this.vehicle.disconnect();
    AddAppLog(`[BleManager] ${command} (${Date.now() - started} ms) returnValue = ${result}`);
    return result;
  }

  /** Gives nothing where Bluetooth is off. */
  connect = async ({
    iotImei,
    macAddress,
    deviceKey,
    timeout,
    onFinished,
  }: Credentials & Limit & { onFinished?: (result: boolean) => void }): Promise<boolean | undefined> => {
    if (!this.isBLEOn()) return undefined;
    const connect = () => {
      AddAppLog('[BleManager]', 'connect');
      this.iotImei = iotImei;
      this.connected = undefined;
      this.locked = undefined;
      this.vehicle.connect(iotImei, macAddress, deviceKey);
    };
    const result = await this.run('connect', connect, { timeout });
    onFinished?.(result);
    return result;
  };

  disconnect = async (limit?: Limit): Promise<boolean | undefined> => {
    if (!this.isConnected()) {
      SetInitializePoint({ key: POINTS.disconnect });
      return undefined;
    }
    return this.run('disconnect', () => this.vehicle.disconnect(), limit);
  };

  lock = async (limit?: Limit): Promise<boolean | undefined> => {
    if (!this.isBLEOn()) return undefined;
    if (this.locked === true) {
      AddAppLog('[BleManager] lock - 이미 잠겨있음 !!!');
      return undefined;
    }
    return this.run('lock', () => this.vehicle.lock(), limit);
  };

  unlock = async (limit?: Limit): Promise<boolean | undefined> => {
    if (!this.isBLEOn()) return undefined;
    if (this.locked === false) {
      AddAppLog('[BleManager] lock - 이미 열려있음 !!!');
      return undefined;
    }
    return this.run('unlock', () => this.vehicle.unlock(), limit);
  };

  /** Has the rider asked to switch Bluetooth on, and calls back without waiting for the answer. */
  enableBluetooth = (callback: () => void): void => {
    if (!this.isBLEOn() && this.bleState !== 'unsupported') {
      if (device.os === 'ios') this.vehicle.startBluetooth(true);
      else void this.askForBluetooth();
    }
    callback();
  };

  private async askForBluetooth(): Promise<void> {
    const answer = await askByPopup(['BleSwitch_On', 'BleSwitch_Next'], { messagePopupDataKey: 'bleSwitch' });
    if (answer !== 'BleSwitch_On') return;
    // The system's own question takes the rider out of the app and back.
    awayUntilBack();
    this.vehicle.enableBluetooth();
  }
}

export const vehicleLink = new VehicleBleManager(vehicle);

export const IsBleOn = vehicleLink.isBLEOn;
export const IsConnected = vehicleLink.isConnected;
export const IsLocked = vehicleLink.isLocked;
