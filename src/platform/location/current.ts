import { Accuracy, getCurrentPositionAsync, getLastKnownPositionAsync, type LocationObject } from 'expo-location';
import { fixOf } from './fix';
import type { DeviceLocation, Fix } from './types';

export const readFix = ({ coords, timestamp, mocked }: LocationObject): Fix => fixOf(coords, timestamp, mocked);

/** The library waits for a fix for ever, so the wait ends here. */
export const currentFix: DeviceLocation['current'] = async ({
  accurate = true,
  timeout = 15_000,
  maximumAge = 0,
} = {}) => {
  if (maximumAge > 0) {
    const known = await getLastKnownPositionAsync({ maxAge: maximumAge, requiredAccuracy: accurate ? 50 : undefined });
    if (known) return readFix(known);
  }
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('No position in time')), timeout);
  });
  try {
    const accuracy = accurate ? Accuracy.BestForNavigation : Accuracy.Balanced;
    return readFix(await Promise.race([getCurrentPositionAsync({ accuracy }), limit]));
  } finally {
    clearTimeout(timer);
  }
};
