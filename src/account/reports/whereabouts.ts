import { GetCurrentLocation, GetDeviceLocation } from '../../foundation/place/location';
import type { Location } from '../../foundation/values';
import { within } from '../../platform/within';

const PATIENCE = 3000;

/** Where the rider is. A report without it is better than none, so nobody waits long for a position. */
export async function whereabouts(): Promise<Location | undefined> {
  const known = GetCurrentLocation();
  if (known) return known;
  const fix = new Promise<Location | undefined>((resolve) => {
    GetDeviceLocation(({ location }) => resolve(location), false);
  });
  return within(PATIENCE, fix).catch(() => undefined);
}
