/** Whether a step of a ride goes over Bluetooth, and what the app log tells of it. */
import { AddAppLog } from '../../foundation/appLog';
import { GetScriptData, IsSwitchedOn } from '../../foundation/scriptDocument';
import { GetLocalStorageValue } from '../../foundation/stored/records';
import type { RidingOperation } from '../../foundation/rideStore';
import { GetBleConnectionInfo } from './credentials';
import { vehicleLink, type Credentials } from './vehicleLink';

const PHOTO_FIRST = 'after_taking_parking_photo';

/** The parking photo is taken before the vehicle is locked. Testers can switch it on for themselves. */
export const isPhotoFirst = (): boolean =>
  IsSwitchedOn('SERVER_INFO', 'ble_connect', PHOTO_FIRST, 'use') || GetLocalStorageValue(PHOTO_FIRST) === true;

/**
 * What connects to the vehicle for an operation, without a number to that of the current ride. Nothing where the service does
 * the work instead.
 */
export function linkFor(
  operation: RidingOperation,
  vehicle?: string,
): (Credentials & { timeout?: number }) | undefined {
  const path = isPhotoFirst() ? [PHOTO_FIRST, operation] : [operation];
  const { use_ble, timeout } =
    GetScriptData<{ use_ble?: boolean; timeout?: number }>('SERVER_INFO', 'ble_connect', ...path) ?? {};
  const credentials = GetBleConnectionInfo(vehicle);
  return credentials && vehicleLink.isBLEOn() && use_ble === true ? { ...credentials, timeout } : undefined;
}

/** Notes a step under the title of its operation; with the moment at which it began also how long it has taken. */
export const stepLog =
  (title: string) =>
  (step: string, since?: number): void =>
    AddAppLog(title, since === undefined ? step : `${step} ${Date.now() - since} ms`);
