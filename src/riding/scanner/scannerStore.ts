/** What others ask about the scanner: nobody imports a screen for a flag. Only the scanner changes it. */
import type { LocationItem } from '../../map/types';

let isShown = false;
let isFocused = false;
let pendingVehicle: LocationItem | undefined;

export const IsScannerShown = (): boolean => isShown;

/** No other page lies over it. */
export const IsScannerFocused = (): boolean => isShown && isFocused;

/** The vehicle that was found and waits for the rider's options. */
export const GetPendingVehicle = (): LocationItem | undefined => pendingVehicle;

export function scannerOpened(): void {
  isShown = true;
  isFocused = true;
}

export function scannerClosed(): void {
  isShown = false;
  isFocused = false;
  pendingVehicle = undefined;
}

export function scannerFocused(focused: boolean): void {
  isFocused = focused;
}

export function vehicleChosen(vehicle: LocationItem): void {
  pendingVehicle = vehicle;
}

export function vehicleReleased(): void {
  pendingVehicle = undefined;
}
