import { onServiceEvent, testerSettings } from '../tester';
import type { DeviceSettings } from '../tester/types';
import { fixOf } from './fix';
import type { DeviceLocation, Fix } from './types';

const read = ({ coords, timestamp }: GeolocationPosition) => fixOf(coords, timestamp);

const NOWHERE = { altitude: null, accuracy: 5, heading: null, speed: null };

/** A position that a tester set; null when there is to be none. */
function testerFix(position: DeviceSettings['position']): Fix | null {
  if (!position || typeof position === 'string') return null;
  return fixOf({ ...NOWHERE, latitude: position.lat, longitude: position.lng }, Date.now(), position.mocked);
}

function browserFix(options: PositionOptions): Promise<Fix> {
  return new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      (position) => resolve(read(position)),
      (error) => reject(new Error(error.message)),
      options,
    );
  });
}

/**
 * While a watch runs, the browser knows the present position and answers with it. A newer one it would give only once
 * the rider moves.
 */
const runningWatches = new Set<number>();

function stopWatch(watch: number | undefined): void {
  if (watch === undefined) return;
  navigator.geolocation.clearWatch(watch);
  runningWatches.delete(watch);
}

export const deviceLocation: DeviceLocation = {
  async current({ accurate = true, timeout = 15_000, maximumAge = 0 } = {}) {
    const { position } = await testerSettings();
    if (position === undefined) {
      const age = runningWatches.size > 0 ? Infinity : maximumAge;
      return browserFix({ enableHighAccuracy: accurate, timeout, maximumAge: age });
    }
    if (position === 'silent') await new Promise((resolve) => setTimeout(resolve, timeout));
    const fix = testerFix(position);
    if (!fix) throw new Error('No position');
    return fix;
  },
  watch(onFix, onError) {
    let stopped = false;
    let watch: number | undefined;

    const follow = ({ position }: DeviceSettings) => {
      if (stopped) return;
      if (position === undefined) {
        if (watch !== undefined) return;
        watch = navigator.geolocation.watchPosition(
          (found) => onFix(read(found)),
          (error) => onError?.(new Error(error.message)),
          { enableHighAccuracy: true },
        );
        runningWatches.add(watch);
        return;
      }
      stopWatch(watch);
      watch = undefined;
      const fix = testerFix(position);
      if (fix) onFix(fix);
    };

    void testerSettings().then(follow);
    const stopEvents = onServiceEvent((event) => 'device' in event && follow(event.device));
    return () => {
      stopped = true;
      stopEvents();
      stopWatch(watch);
    };
  },
};
