import { type LocationSubscription, watchHeadingAsync } from 'expo-location';
import type { Compass } from './types';

export const compass: Compass = {
  watch(onHeading) {
    let stopped = false;
    let subscription: LocationSubscription | undefined;
    watchHeadingAsync(({ trueHeading, magHeading }) => {
      // Without a position the true heading is -1.
      if (!stopped) onHeading((trueHeading >= 0 ? trueHeading : magHeading) % 360);
    }).then(
      (started) => {
        if (stopped) started.remove();
        else subscription = started;
      },
      () => {},
    );
    return () => {
      stopped = true;
      subscription?.remove();
    };
  },
};
