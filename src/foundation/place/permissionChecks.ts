/** Asks for what a screen needs before it opens: the position, the camera, the photo library. */
import { device } from '../../platform/device';
import { permissions } from '../../platform/permissions';
import type { PermissionName, PermissionResult } from '../../platform/permissions/types';
import { askingOutside } from '../appState';
import { GetDeviceLocation, type LocationResult } from './location';
import type { Location } from '../values';

type LocationCallback = (
  location: Location | null | undefined,
  permissionResult: PermissionResult | null,
  isFakeGPS?: boolean,
) => void;

let takePosition: ((location: Location, force: boolean) => void) | undefined;

/** The tracking of a ride hands in how it takes a position as the current one. */
export function OnCheckedLocation(take: (location: Location, force: boolean) => void): void {
  takePosition = take;
}

let waiting: LocationCallback[] | undefined;

/**
 * Position and whether it is made up; without the permission null and why. A call while another check runs joins it.
 */
export function CheckLocationPermission(callback: LocationCallback, accurately = true): void {
  if (waiting) {
    waiting.push(callback);
    return;
  }
  waiting = [callback];
  GetDeviceLocation((result) => void report(result), accurately);
}

async function report({ location, permissionResult, isFakeGPS }: LocationResult): Promise<void> {
  let answer: Parameters<LocationCallback> = [location, null, isFakeGPS];
  if (permissionResult !== 'granted') {
    const second = await askingOutside(() => permissions.request('location')).catch(() => permissionResult);
    answer = second === 'granted' ? [location, null] : [null, permissionResult];
  }
  const callbacks = waiting ?? [];
  waiting = undefined;
  if (location) takePosition?.(location, true);
  // What one of them throws must not leave the others waiting for ever, such as the scan button.
  for (const callback of callbacks) queueMicrotask(() => callback(...answer));
}

/** On an iPhone "limited" means the pictures that the rider chose, and that is all we want to see. */
const isPermitted = (result: string) => result === 'granted' || result === 'limited';

async function checkPermission(name: PermissionName, callback: () => void, refused?: () => void): Promise<void> {
  if (!isPermitted(await permissions.check(name).catch(() => 'denied'))) {
    const result = await askingOutside(() => permissions.request(name)).catch(() => 'denied');
    if (!isPermitted(result)) {
      refused?.();
      return;
    }
  }
  callback();
}

/** Calls the first function back with the permission only, the second one without it. */
export function CheckCameraPermission(callback: () => void, refused?: () => void): void {
  void checkPermission('camera', callback, refused);
}

/** Android's own picker needs no permission. */
export function CheckAlbumPermission(callback: () => void): void {
  if (device.os === 'android') callback();
  else void checkPermission('photos', callback);
}

/** Whether only the system settings can still give the permission. */
export function checkShowGlobalSettingStatus(result: PermissionResult): boolean {
  return device.os === 'ios' || result === 'blocked' || result === 'unavailable';
}
