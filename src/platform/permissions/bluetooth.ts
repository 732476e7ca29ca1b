/*
 * Answers for Bluetooth on the basis of the system version and the connect permission, and gives
 * `unavailable` wherever the vehicle module is absent. `check` gets a plain yes or no from the
 * system, so only `request` can tell `blocked` from `denied`.
 */
import { PermissionsAndroid, Platform } from 'react-native';
import { vehicleModule } from '../vehicle/module';
import type { PermissionResult } from './types';

const { BLUETOOTH_CONNECT, BLUETOOTH_SCAN } = PermissionsAndroid.PERMISSIONS;

/** Older systems ask for nothing: the app's record is enough. */
const free = () => Number(Platform.Version) < 31;

export const bluetoothPermission = {
  async check(): Promise<PermissionResult> {
    if (!vehicleModule) return 'unavailable';
    return free() || (await PermissionsAndroid.check(BLUETOOTH_CONNECT)) ? 'granted' : 'denied';
  },
  async request(): Promise<PermissionResult> {
    if (!vehicleModule) return 'unavailable';
    if (free()) return 'granted';
    // One question of the system covers both.
    const answers = await PermissionsAndroid.requestMultiple([BLUETOOTH_CONNECT, BLUETOOTH_SCAN]);
    const answer = answers[BLUETOOTH_CONNECT];
    // The system's other two answers, `granted` and `denied`, already are results.
    return answer === 'never_ask_again' ? 'blocked' : answer;
  },
};
