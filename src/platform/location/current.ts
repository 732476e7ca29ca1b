import { Accuracy, getCurrentPositionAsync, getLastKnownPositionAsync, type LocationObject } from 'expo-location';
import { within } from '../within';
import { fixOf } from './fix';
import type { Fix, FixOptions } from './types';

export const readFix = ({ coords, timestamp, mocked }: LocationObject): Fix => fixOf(coords, timestamp, mocked);

/**
 * Android may ask the rider to let it look for networks as well. A no holds until the next start, and so does a question whose
 * answer was lost with the app's screen: whoever asked again would wait with it for ever.
 */
let mayAsk = true;

async function position(accuracy: Accuracy, isQuiet: boolean): Promise<LocationObject> {
  if (mayAsk && !isQuiet) {
    mayAsk = false;
    let isRefused = false;
    try {
      return await getCurrentPositionAsync({ accuracy });
    } catch (error) {
      isRefused = (error as { code?: string }).code === 'ERR_LOCATION_SETTINGS_UNSATISFIED';
      if (!isRefused) throw error;
    } finally {
      mayAsk = !isRefused;
    }
  }
  return getCurrentPositionAsync({ accuracy, mayShowUserSettingsDialog: false });
}

/** The library waits for a fix for ever, so the wait ends here. A quiet request never brings up a question. */
export async function currentFix(
  { accurate = true, timeout = 15_000, maximumAge = 0 }: FixOptions = {},
  isQuiet = false,
): Promise<Fix> {
  if (maximumAge > 0) {
    const known = await getLastKnownPositionAsync({ maxAge: maximumAge, requiredAccuracy: accurate ? 50 : undefined });
    if (known) return readFix(known);
  }
  return readFix(await within(timeout, position(accurate ? Accuracy.BestForNavigation : Accuracy.Balanced, isQuiet)));
}
