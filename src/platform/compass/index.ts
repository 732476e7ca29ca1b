import { type LocationSubscription, watchHeadingAsync } from 'expo-location';
import type { Compass } from './types';

/** Android tells only the last watch, so all listeners share one. */
const listeners = new Set<{ onHeading: (degrees: number) => void }>();
let watch: Promise<LocationSubscription | undefined> | undefined;

const start = () =>
  watchHeadingAsync(({ trueHeading, magHeading }) => {
    // Without a position the true heading is -1; a little west of north Android gives other negative ones.
    const heading = ((trueHeading === -1 ? magHeading : trueHeading) + 360) % 360;
    for (const { onHeading } of listeners) onHeading(heading);
  }).catch(() => {
    // Without the permission; the next listener may have it.
    watch = undefined;
    return undefined;
  });

export const compass: Compass = {
  watch(onHeading) {
    const listener = { onHeading };
    listeners.add(listener);
    watch ??= start();
    return () => {
      if (!listeners.delete(listener) || listeners.size > 0) return;
      void watch?.then((started) => started?.remove());
      watch = undefined;
    };
  },
  allow() {},
};
