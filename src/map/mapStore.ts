/**
 * What the map, its buttons and a ride share: where device and camera look, whether the camera follows the rider, which
 * marker is selected, and whether a map shows at all. It lives on while no map is open.
 */
import { Animated } from 'react-native';
import { NATIVE_DRIVER } from '../../OvRNLibrary/src/common/overlays/animate';
import { app, ExcuteAppFunction } from '../foundation/appFunctions';
import { GetCurrentLocation } from '../foundation/place/location';
import { SetLocalCacheValue } from '../foundation/stored/records';
import { isValidLocation, isValidNumber, type Location } from '../foundation/values';
import type { PinHandle } from '../platform/map/types';
import { isOffCentre } from './rules/camera';
import type { LocationItem } from './types';

export const LocationTrackingMode = {
  LocationTrackingNone: 0,
  LocationTrackingPosition: 1,
  /** The camera also turns with the device. */
  LocationTrackingPositionHeading: 2,
} as const;
export type TrackingMode = (typeof LocationTrackingMode)[keyof typeof LocationTrackingMode];

const { LocationTrackingNone, LocationTrackingPosition, LocationTrackingPositionHeading } = LocationTrackingMode;

// The viewer

const viewer = { isShown: false, isFocused: false };

export const IsMapShown = (): boolean => viewer.isShown;
export const IsMapFocused = (): boolean => viewer.isFocused;

export function mapOpened(): void {
  viewer.isShown = true;
  viewer.isFocused = true;
}

export function mapClosed(): void {
  viewer.isShown = false;
  viewer.isFocused = false;
  // A phone that takes the screen away takes the popup too, which nobody will close any more.
  isRegionPopup = false;
  regionAlone = 0;
}

export function mapFocused(isFocused: boolean): void {
  viewer.isFocused = isFocused;
}

/** One service region stands alone on the map, which shows no vehicles meanwhile. */
let isRegionPopup = false;
let regionAlone = 0;

export const IsServiceRegionPopupMode = (): boolean => isRegionPopup;

export function SetServiceRegionPopupMode(isOn: boolean): void {
  isRegionPopup = isOn;
  regionAlone = 0;
  app.UpdateServiceRegionPopupMode();
}

/** Id of the service region that shows without the others; 0 while all of them do. */
export const GetRegionAlone = (): number => regionAlone;

export function regionChosen(regionId: number): void {
  regionAlone = regionId;
}

// The marker of the rider

interface UserMarker {
  ref: PinHandle;
  /** Degrees. */
  rotateAnimatedValue: Animated.Value;
  /** 1 while the map turns with the device, else 0. */
  trackModeAnimatedValue: Animated.Value;
}

let userMarker: UserMarker | undefined;

export function SerUserLocationMarkerReference(marker: UserMarker | undefined): void {
  userMarker = marker;
  UpdateLocationTrackingMode({ duration: 0 });
}

function animate(value: Animated.Value | undefined, toValue: number, duration: number): void {
  if (duration > 0 && value) Animated.timing(value, { toValue, duration, useNativeDriver: NATIVE_DRIVER }).start();
  else value?.setValue(toValue);
}

// Headings

let userHeading = 0;
let cameraHeading: number | undefined = 0;

export const GetUserHeading = (): number => userHeading;
export const GetCameraHeading = (): number | undefined => cameraHeading;

/** Where the device points, seen from the map's up. */
export const GetCurrentHeading = (): number => userHeading - (cameraHeading ?? 0);

export function SetUserHeading(heading?: number): void {
  if (isValidNumber(heading) && heading !== userHeading) {
    userHeading = heading;
    SetLocalCacheValue('USER_HEADING', heading);
    if (trackingMode === LocationTrackingPositionHeading) ChangeMapCenterPoint();
  }
  userMarker?.rotateAnimatedValue.setValue(GetCurrentHeading());
}

/** `finished` once the camera has come to rest. */
export function SetCameraHeading(heading: number | undefined, finished: boolean): void {
  cameraHeading = heading;
  app.SetCompassHeading({ value: heading, finished });
  SetUserHeading();
}

export function RotateUserLocation({ heading, duration = 0 }: { heading: number; duration?: number }): void {
  const angle = heading - GetCurrentHeading();
  animate(userMarker?.rotateAnimatedValue, angle > 180 ? angle - 360 : angle, duration);
}

/** Turns the map back to north. */
export function ResetCompass(): void {
  const isTurning = trackingMode === LocationTrackingPositionHeading;
  const move = { location: lastCentre, duration: 250 };
  SetCameraHeading(0, true);
  SetLocationTrackingMode({ trackingMode: isTurning ? LocationTrackingPosition : trackingMode, ...move });
  app.AnimateToCoordinate({ coord: lastCentre, heading: 0, duration: 250, releaseTracking: false });
}

// Following the rider

interface Centring {
  location?: Location;
  duration?: number;
  /** How long the next call may still replace a turn of the camera. */
  timeout?: number;
  force?: boolean;
}

let trackingMode: TrackingMode = LocationTrackingPosition;
let lastCentre: Location | undefined;
let waitingTurn: ReturnType<typeof setTimeout> | undefined;

export const GetLocationTrackingMode = (): TrackingMode => trackingMode;

/** What a press on the my-location button leads to. */
export const nextTrackingMode = (): TrackingMode =>
  trackingMode === LocationTrackingPosition ? LocationTrackingPositionHeading : LocationTrackingPosition;

/** Without a mode it steps on, as the my-location button does. True when the mode has changed. */
export function SetLocationTrackingMode({
  trackingMode: wanted,
  location,
  duration = 0,
}: { trackingMode?: TrackingMode; location?: Location; duration?: number } = {}): boolean {
  const mode = isValidNumber(wanted) ? wanted : nextTrackingMode();
  const hasChanged = mode !== trackingMode;
  if (hasChanged) {
    trackingMode = mode;
    // A turn that still waits belongs to the old mode: it would pull the map back from under the rider's finger.
    clearTimeout(waitingTurn);
    app.UpdateMapButtons();
    UpdateLocationTrackingMode();
  }
  const timeout = mode === LocationTrackingPositionHeading ? undefined : 0;
  ChangeMapCenterPoint({ location, duration, force: true, timeout });
  return hasChanged;
}

export function UpdateLocationTrackingMode({ duration = 150 }: { duration?: number } = {}): void {
  animate(userMarker?.trackModeAnimatedValue, trackingMode === LocationTrackingPositionHeading ? 1 : 0, duration);
}

/** Moves the camera to the rider when the map follows him and he has left its middle. */
export function ChangeMapCenterPoint({ location, duration = 150, timeout = 500, force }: Centring = {}): void {
  // A region that is framed for the rider to look at must not slip away with his next step.
  if (!viewer.isShown || isRegionPopup || trackingMode === LocationTrackingNone) return;
  const coord = location ?? GetCurrentLocation();
  if (!isValidLocation(coord)) return;
  if (!force && cameraHeading !== undefined && !isOffCentre(lastCentre, coord, GetCurrentHeading())) return;
  clearTimeout(waitingTurn);
  lastCentre = coord;
  const move = (heading: number | undefined) =>
    void app.AnimateToCoordinate({ coord, heading, duration, releaseTracking: false });
  if (trackingMode === LocationTrackingPosition) move(cameraHeading);
  // The compass reports many times a second; only the last of a burst turns the camera.
  else waitingTurn = setTimeout(() => move(userHeading), timeout);
}

/** The camera has come to rest there. */
export function ChangedCenterLocation(location: Location): void {
  lastCentre = location;
}

export function ResetMapCenterPoint(): void {
  lastCentre = undefined;
}

/** The rider is there now. */
export function ChangeUserLocation({ location, duration = 100 }: { location: Location; duration?: number }): void {
  ChangeMapCenterPoint({ location });
  userMarker?.ref.moveTo(location, duration);
}

// Markers

/** Marks one marker as selected or no longer so, without drawing the others again. */
export function SelectLocation(locationItem?: LocationItem, selected = false): boolean {
  const id = locationItem?.id;
  SetLocalCacheValue('SELECTED_KIVO_MARKER_ID', selected ? id : undefined);
  if (isValidNumber(id)) ExcuteAppFunction(`SetKivoMarkerState_${id}`, { selected });
  return Boolean(locationItem);
}

// Why the camera moves

export const MapDraggingReason = {
  MapChangedNone: 1,
  MapChangedByAPI: 0,
  MapChangedByGesture: -1,
  MapChangedByControl: -2,
  MapChangedByLocation: -3,
} as const;
export type DraggingReason = (typeof MapDraggingReason)[keyof typeof MapDraggingReason];

export function GetDraggingReason(reason: unknown): string {
  const found = Object.entries(MapDraggingReason).find(([, value]) => value === reason);
  return found?.[0] ?? 'MapChangedNone';
}
