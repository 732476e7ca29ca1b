/*
 * Turns the browser's orientation events into compass headings.
 */
import type { Compass } from './types';

type Orientation = DeviceOrientationEvent & { webkitCompassHeading?: number };

export const compass: Compass = {
  watch(onHeading) {
    // An `alpha` of 90 becomes 270, and 0 stays 0 through the remainder. Events without a north
    // are dropped.
    const tell = (event: Event) => {
      const { webkitCompassHeading, absolute, alpha } = event as Orientation;
      // Only an absolute angle is measured from north, and it counts the other way round.
      if (typeof webkitCompassHeading === 'number') onHeading(webkitCompassHeading);
      else if (absolute && alpha !== null) onHeading((360 - alpha) % 360);
    };
    // In order of preference: the plain event is used only where the browser lacks the absolute
    // one.
    const names = ['deviceorientationabsolute', 'deviceorientation'];
    const name = names.find((each) => `on${each}` in window);
    if (!name) return () => {};
    window.addEventListener(name, tell);
    return () => window.removeEventListener(name, tell);
  },
  allow() {
    // Without `requestPermission` nothing happens, and a failed request is ignored.
    const event = window.DeviceOrientationEvent as { requestPermission?: () => Promise<string> } | undefined;
    event?.requestPermission?.().catch(() => {});
  },
};
