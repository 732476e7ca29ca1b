/** Follows the rider's position and where the device points, for the map and for a ride. */
import { GetAppState } from '../foundation/appState';
import { distanceInMetres } from '../foundation/place/geo';
import { GetCurrentLocation, SetCurrentLocation } from '../foundation/place/location';
import { SetInitializePoint } from '../foundation/points';
import { GetCurOperation, IsCurrentRiding } from '../foundation/rideStore';
import { steadyTime } from '../foundation/steadyClock';
import { GetLocalStorageValue, SetLocalCacheValue, SetLocalStorageValue } from '../foundation/stored/records';
import type { Location } from '../foundation/values';
import { compass } from '../platform/compass';
import { deviceLocation } from '../platform/location';
import type { Fix } from '../platform/location/types';
import { ChangeUserLocation, GetUserHeading, IsMapFocused, IsMapShown, SetUserHeading } from './mapStore';
import { turnBetween } from './rules/camera';

const listeners = new Set<(location: Location) => void>();

/** Hands on every position that is taken as the rider's, until the returned function is called. */
export function OnRiderPosition(listener: (location: Location) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * A save writes all that the device keeps, the login too, and a phone that loses its power right then may have lost it. During a
 * ride positions come every second. Whoever leaves the app has his saved anyway.
 */
const SAVE_PERIOD = 5 * 60_000;
let savedAt = 0;

/** The next start shows the map there until the device knows better. */
function keepLastLocation(location: Location): void {
  const isDue = Math.abs(Date.now() - savedAt) >= SAVE_PERIOD;
  if (isDue) savedAt = Date.now();
  void SetLocalStorageValue('LAST_USER_LOCATION', location, isDue);
}

/** For the moment in which the rider leaves the app: it may not come back. */
export function SaveLastLocation(): void {
  const location = GetLocalStorageValue('LAST_USER_LOCATION');
  if (location) void SetLocalStorageValue('LAST_USER_LOCATION', location);
}

/** Takes a position as the rider's, unless it is a leap. The first one of a process ends the wait of the start-up. */
export function SetCurrentRidingLocation(position: Location, force = false): boolean {
  const known = GetCurrentLocation();
  if (!SetCurrentLocation(position, force)) return false;
  SetLocalCacheValue('INITIATE_LOCATION', true);
  SetInitializePoint({ key: 'INITIATE_LOCATION' });
  const location = GetCurrentLocation();
  if (!location || location === known) return true;
  keepLastLocation(location);
  ChangeUserLocation({ location });
  for (const listener of listeners) listener(location);
  return true;
}

const SAME_PLACE = 0.5;
/** What a device goes on telling for so long is no slip: then it was wrong before. */
const LONGEST_SLIP = 10_000;

/**
 * One wrong position costs a ride by distance its way there and back, and may keep the rider from ending it. So whoever stands
 * still is seen there anew with each fix, or after a while the speed to any other place would seem plausible.
 */
function followFixes(): (fix: Fix) => void {
  let leapSince: number | undefined;
  return (fix) => {
    const known = GetCurrentLocation();
    const isThere = known !== undefined && distanceInMetres(known, fix) < SAME_PLACE;
    const isRight = leapSince !== undefined && steadyTime() - leapSince >= LONGEST_SLIP;
    if (isThere ? SetCurrentLocation(fix, true) : SetCurrentRidingLocation(fix, isRight)) leapSince = undefined;
    else leapSince ??= steadyTime();
  };
}

let watch: { stop: () => void; hasFailed: boolean } | undefined;
let stopCompass: (() => void) | undefined;

function watchPosition(): typeof watch {
  const started = { stop: () => {}, hasFailed: false };
  const followFix = followFixes();
  started.stop = deviceLocation.watch(
    (fix) => {
      started.hasFailed = false;
      followFix(fix);
    },
    () => {
      started.hasFailed = true;
    },
    { distance: 5 },
  );
  return started;
}

/** In degrees. A compass never rests, not even when it lies on a table. */
const STEP = 1;

function turnTo(heading: number): void {
  if (turnBetween(GetUserHeading(), heading) >= STEP) SetUserHeading(Math.round(heading) % 360);
}

const isMapInFront = () => IsMapShown() && IsMapFocused() && GetAppState() !== 'background';

export function StartTraceLocation(): void {
  if (!watch || watch.hasFailed) {
    // What began before the rider gave the permission never tells anything, and neither does the compass.
    stopTracing();
    watch = watchPosition();
  }
  // Nothing else shows where the device points.
  if (isMapInFront()) stopCompass ??= compass.watch(turnTo);
}

/** For the map: nobody would end what begins in the rider's pocket or below another page. */
export function TraceForMap(): void {
  if (isMapInFront()) StartTraceLocation();
}

function restCompass(): void {
  stopCompass?.();
  stopCompass = undefined;
}

function stopTracing(): void {
  watch?.stop();
  watch = undefined;
  restCompass();
}

/** A ride is always followed, also one that is about to begin; the rider on an open map until the app is left, which `force` says. */
export function EndTraceLocation({ force = false }: { force?: boolean } = {}): void {
  if (isMapInFront() && !force) return;
  if (IsCurrentRiding() || GetCurOperation() === 'START_RIDING') restCompass();
  else stopTracing();
}
