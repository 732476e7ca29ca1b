import { onServiceEvent, testerSettings } from '../tester';
import type { DeviceSettings } from '../tester/types';
import { browserPosition, positionListeners } from './browserPosition';
import { fixAt, inSteps } from './fix';
import { fixToTry, standIn } from './trial';
import type { DeviceLocation, Fix } from './types';

/** A position that a tester set; null when there is to be none. */
const testerFix = (position: DeviceSettings['position']): Fix | null =>
  !position || typeof position === 'string' ? null : fixAt(position);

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
    const { position, places } = await testerSettings();
    if (position === undefined) {
      const age = runningWatches.size > 0 ? Infinity : maximumAge;
      const ask = () => browserPosition({ enableHighAccuracy: accurate, timeout, maximumAge: age });
      return places ? fixToTry(ask, places) : ask();
    }
    if (position === 'silent') await new Promise((resolve) => setTimeout(resolve, timeout));
    const fix = testerFix(position);
    if (!fix) throw new Error('No position');
    return fix;
  },
  watch(onFix, onError, { distance = 5 } = {}) {
    let stopped = false;
    let watch: number | undefined;
    const tell = inSteps(distance, onFix);

    const follow = ({ position, places }: DeviceSettings) => {
      if (stopped) return;
      if (position === undefined) {
        if (watch !== undefined) return;
        const listeners = positionListeners(
          (fix) => tell(places ? standIn(fix, places) : fix),
          (error) => (places ? tell(standIn(undefined, places)) : onError?.(error)),
        );
        watch = navigator.geolocation.watchPosition(...listeners, { enableHighAccuracy: true });
        runningWatches.add(watch);
        return;
      }
      stopWatch(watch);
      watch = undefined;
      const fix = testerFix(position);
      if (fix) tell(fix);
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
