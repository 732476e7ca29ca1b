import {
  Accuracy,
  ActivityType,
  type LocationObject,
  startLocationUpdatesAsync,
  stopLocationUpdatesAsync,
} from 'expo-location';
import { defineTask } from 'expo-task-manager';
import { appState } from '../appState';
import { isAnyTaskRunning } from '../background/service';
import { currentFix, readFix } from './current';
import { inSteps } from './fix';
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

const start = () =>
  inTurn(() =>
    startLocationUpdatesAsync(TASK, {
      accuracy: Accuracy.BestForNavigation,
      activityType: ActivityType.OtherNavigation,
      pausesUpdatesAutomatically: false,
      showsBackgroundLocationIndicator: true,
    }),
  );

// Only somebody with a task, such as a ride, is followed after leaving the app.
appState.onChange((state) => {
  if (watchers.size === 0) return;
  if (state === 'active') start().catch(() => {});
  else if (state === 'background' && !isAnyTaskRunning()) inTurn(() => stopLocationUpdatesAsync(TASK)).catch(() => {});
});

export const deviceLocation: DeviceLocation = {
  current: (options) => currentFix(options),
  watch(onFix, onError, { distance = 5 } = {}) {
    const watcher = { onFix: inSteps(distance, onFix), onError };
    watchers.add(watcher);
    start().catch((error: Error) => watchers.has(watcher) && onError?.(error));
    return () => {
      watchers.delete(watcher);
      void stopUnwatched();
    };
  },
};
