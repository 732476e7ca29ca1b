import { GetScriptData } from '../foundation/scriptDocument';
import { GetLocalStorageValue } from '../foundation/stored/records';
import type { RidingOperation } from '../foundation/rideStore';

const PHOTO_FIRST = 'after_taking_parking_photo';

/** The parking photo is taken before the vehicle is locked. Testers can switch it on for themselves. */
export const isPhotoFirst = (): boolean =>
  GetScriptData('SERVER_INFO', 'ble_connect', PHOTO_FIRST, 'use') === true ||
  GetLocalStorageValue(PHOTO_FIRST) === true;

/** Whether an operation goes over Bluetooth, and how long a connection may take. */
export function linkSettings(operation: RidingOperation): { use_ble?: boolean; timeout?: number } {
  const path = isPhotoFirst() ? [PHOTO_FIRST, operation] : [operation];
  return GetScriptData('SERVER_INFO', 'ble_connect', ...path) ?? {};
}
