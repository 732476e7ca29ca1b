import {
  Accuracy,
  ActivityType,
  type LocationObject,
  startLocationUpdatesAsync,
  stopLocationUpdatesAsync,
} from 'expo-location';
import { defineTask } from 'expo-task-manager';
import { currentFix, readFix } from './current';
import type { DeviceLocation, Fix } from './types';

const TASK = 'kivo-position';

type Watcher = { onFix: (fix: Fix) => void; onError?: (error: Error) => void };
const watchers = new Set<Watcher>();

// One change at a time, so that a stop cannot overtake the start before it.
let last: Promise<unknown> = Promise.resolve();
const inTurn = (step: () => Promise<void>) => (last = last.then(step, step));

const stopUnwatched = () =>
  inTurn(async () => {
    if (watchers.size === 0) await stopLocationUpdatesAsync(TASK);
  }).catch(() => {});

// Only updates that belong to a task go on while the app is in the background, and they keep it running.
defineTask<{ locations: LocationObject[] }>(TASK, async ({ data, error }) => {
  // The system remembers the task of an app that was killed and goes on with it in the next one.
  if (watchers.size === 0) await stopUnwatched();
  for (const { onFix, onError } of watchers) {
    if (error) onError?.(new Error(error.message));
    else for (const position of data.locations) onFix(readFix(position));
  }
});

export const deviceLocation: DeviceLocation = {
  current: currentFix,
  watch(onFix, onError, { distance = 5 } = {}) {
    const watcher = { onFix, onError };
    watchers.add(watcher);
    inTurn(() =>
      startLocationUpdatesAsync(TASK, {
        accuracy: Accuracy.BestForNavigation,
        activityType: ActivityType.OtherNavigation,
        distanceInterval: distance,
        pausesUpdatesAutomatically: false,
        showsBackgroundLocationIndicator: true,
      }),
    ).catch((error: Error) => watchers.has(watcher) && onError?.(error));
    return () => {
      watchers.delete(watcher);
      void stopUnwatched();
    };
  },
};
