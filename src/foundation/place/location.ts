/** The device's position. The stored one is what every other module reads; a speed filter keeps jumps out of it. */
import { deviceLocation } from '../../platform/location';
import { permissions } from '../../platform/permissions';
import type { PermissionResult } from '../../platform/permissions/types';
import { askingOutside } from '../appState';
import { steadyTime, thisMoment, type Moment } from '../steadyClock';
import { distanceInMetres } from './geo';
import { isValidLocation, type Location } from '../values';

export const RESULTS = {
  GRANTED: 'granted',
  DENIED: 'denied',
  BLOCKED: 'blocked',
  LIMITED: 'limited',
  UNAVAILABLE: 'unavailable',
} as const satisfies Record<string, PermissionResult>;

export type LocationResult = {
  location?: Location;
  permissionResult: PermissionResult;
  /** Single fixes only: the platform says that another app made this position up. */
  isFakeGPS?: boolean;
};
type Callback = (result: LocationResult) => void;

const HIGHEST_SPEED = 100;
const DISTANCE_FILTER = 5;

/** In metres. Without satellites a device tells the place of a radio mast, and how far from there it may be itself. */
const VAGUE = 100;

let accepted: { place: Location; at: Moment; isVague: boolean } | undefined;

export function GetCurrentLocation(): Location | undefined {
  return accepted?.place;
}

/** Nobody knows more than the part of the town that the device is in. */
export const IsLocationVague = (): boolean => accepted?.isVague === true;

/** The date may have been set back meanwhile, and the steady clock stands still while some phones sleep. */
const timeSince = ({ time, date }: Moment): number => Math.max(1, steadyTime() - time, Date.now() - date);

function isPlausible(position: Location): boolean {
  // There is nothing to jump from.
  if (!accepted || accepted.isVague) return true;
  const speed = (3600 * Math.round(distanceInMetres(accepted.place, position))) / timeSince(accepted.at);
  return speed > 0 && speed < HIGHEST_SPEED;
}

/**
 * Stores the position when forced, or when getting there from the last stored one took a plausible speed. A vague one that may
 * be the same place leaves that as it is.
 */
export function SetCurrentLocation(position: unknown, force = false): boolean {
  if (!isValidLocation(position)) return false;
  const { latitude, longitude, accuracy = 0 } = position as Location & { accuracy?: number | null };
  const isVague = accuracy !== null && accuracy > VAGUE;
  if (isVague && accepted && distanceInMetres(accepted.place, position) < accuracy) return true;
  if (!force && !isPlausible(position)) return false;
  accepted = { place: { latitude, longitude }, at: thisMoment(), isVague };
  return true;
}

async function permission(): Promise<PermissionResult> {
  const checked = await permissions.check('location').catch((): PermissionResult => 'denied');
  if (checked === 'granted') return checked;
  return askingOutside(() => permissions.request('location')).catch(() => checked);
}

/** Asks for the permission where needed and takes one position. */
export function GetDeviceLocation(callback: Callback, accurate = true): void {
  void takeFix(accurate).then(callback);
}

async function takeFix(accurate: boolean): Promise<LocationResult> {
  const permissionResult = await permission();
  if (permissionResult !== 'granted') return { location: undefined, permissionResult };
  try {
    const fix = await deviceLocation.current(accurate ? { accurate, maximumAge: 10_000 } : { accurate });
    if (!SetCurrentLocation(fix, true)) return { permissionResult };
    return { location: fix, permissionResult, isFakeGPS: fix.mocked };
  } catch {
    return { permissionResult };
  }
}

let watching = false;

/** Follows the position until the returned function is called; only one watch runs at a time. */
export function WatchPosition(callback: Callback): () => void {
  let stopped = false;
  let end = () => {};
  void permission().then((permissionResult) => {
    // Stopped while the question was still open.
    if (stopped) return;
    if (permissionResult !== 'granted' || watching) {
      callback({ location: undefined, permissionResult });
      return;
    }
    watching = true;
    const clear = deviceLocation.watch(
      ({ latitude, longitude }) => {
        SetCurrentLocation({ latitude, longitude });
        callback({ location: { latitude, longitude }, permissionResult });
      },
      () => callback({ permissionResult }),
      { distance: DISTANCE_FILTER },
    );
    end = () => {
      watching = false;
      clear();
    };
  });
  return () => {
    if (stopped) return;
    stopped = true;
    end();
  };
}
