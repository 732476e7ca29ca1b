import { Animated, Platform } from 'react-native';

/** Browsers have no native animation driver. Only for values that drive nothing but opacity and transforms. */
export const NATIVE_DRIVER = Platform.OS !== 'web';

/**
 * Moves animated values together and calls `done` once, at the latest when their time is over: a page in the background
 * gets no animation frames, and an overlay must not hang there half closed.
 */
export function moveValues(
  moves: { value: Animated.Value; to: number }[],
  duration: number,
  done: () => void = () => {},
  useNativeDriver = false,
): void {
  let finished = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const finish = () => {
    if (finished) return;
    finished = true;
    clearTimeout(timer);
    done();
  };
  if (duration <= 0) {
    moves.forEach(({ value, to }) => value.setValue(to));
    finish();
    return;
  }
  timer = setTimeout(() => {
    // Whoever moves one of the values elsewhere has ended the animation, and with it this timer.
    moves.forEach(({ value, to }) => value.setValue(to));
    finish();
  }, duration);
  Animated.parallel(
    moves.map(({ value, to }) => Animated.timing(value, { toValue: to, duration, useNativeDriver })),
    { stopTogether: false },
  ).start(finish);
}

/** The value that an animated number has right now. Correct for values that are driven from script. */
export function currentValue(value: Animated.Value): number {
  return (value as unknown as { __getValue(): number }).__getValue();
}
