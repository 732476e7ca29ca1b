import { Accuracy, type LocationSubscription, watchPositionAsync } from 'expo-location';
import { appState } from '../appState';
import { currentFix, readFix } from './current';
import { inSteps } from './fix';
import type { DeviceLocation } from './types';

const PERIOD = 1_000;

export const deviceLocation: DeviceLocation = {
  current: (options) => currentFix(options),
  watch(onFix, onError, { distance = 5 } = {}) {
    let stopped = false;
    let asking = false;
    let subscription: LocationSubscription | undefined;
    const tell = inSteps(distance, onFix);

    watchPositionAsync(
      { accuracy: Accuracy.BestForNavigation, timeInterval: PERIOD, mayShowUserSettingsDialog: false },
      (position) => !stopped && tell(readFix(position)),
      (reason) => !stopped && onError?.(new Error(reason)),
    ).then(
      (started) => {
        if (stopped) started.remove();
        else subscription = started;
      },
      (error: Error) => !stopped && onError?.(error),
    );

    // The system stops the watch when the app leaves the screen; single fixes still come while a background task runs.
    const timer = setInterval(() => {
      if (asking || appState.current() !== 'background') return;
      asking = true;
      currentFix({}, true)
        .then((fix) => !stopped && tell(fix))
        .catch(() => {})
        .finally(() => {
          asking = false;
        });
    }, PERIOD);

    return () => {
      stopped = true;
      clearInterval(timer);
      subscription?.remove();
    };
  },
};
