import { SetCurrentLocation } from '../foundation/place/location';
import { SetInitializePoint } from '../foundation/points';
import { SetLocalCacheValue, SetLocalStorageValue } from '../foundation/stored/records';
import type { Location } from '../foundation/values';

/** Takes a position as the rider's. The first one of a process ends the wait of the start-up. */
export function SetCurrentRidingLocation(location: Location, force = false): void {
  if (!SetCurrentLocation(location, force)) return;
  SetLocalCacheValue('INITIATE_LOCATION', true);
  SetInitializePoint({ key: 'INITIATE_LOCATION' });
  void SetLocalStorageValue('LAST_USER_LOCATION', { latitude: location.latitude, longitude: location.longitude });
}
