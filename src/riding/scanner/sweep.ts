import { Animated, Easing } from 'react-native';
import { NATIVE_DRIVER } from '../../../OvRNLibrary/src/common/overlays/animate';

const ease = Easing.inOut(Easing.ease);

/** Moves the value to 1 and back to 0, with a pause before each way, until the returned function is called. */
export function startSweep(value: Animated.Value, pause: number, speed: number): () => void {
  const duration = 2 * (pause + speed);
  // Both ways in one: a phone repeats without the app only what does not consist of several.
  const easing = (share: number) => {
    const way = (start: number) => {
      const time = share * duration - start;
      return time > 0 ? ease(Math.min(1, time / speed)) : 0;
    };
    return way(pause) - way(pause + speed + pause);
  };
  value.setValue(0);
  const loop = Animated.loop(Animated.timing(value, { toValue: 1, duration, easing, useNativeDriver: NATIVE_DRIVER }));
  loop.start();
  return () => loop.stop();
}
