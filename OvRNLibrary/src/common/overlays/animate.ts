import { Animated, Platform } from 'react-native';

/** Browsers have no native animation driver. Only for values that drive nothing but opacity and transforms. */
export const NATIVE_DRIVER = Platform.OS !== 'web';

/**
 * Moves animated values together and calls `done` once, at the latest when their time is over: a page in the background
 * gets no animation frames, and an overlay must not hang there half closed. A value that somebody else moves meanwhile
 * is theirs.
 */
export function moveValues(
  moves: { value: Animated.Value; to: number }[],
  duration: number,
  done: () => void = () => {},
  useNativeDriver = false,
): void {
  if (duration <= 0 || moves.length === 0) {
    moves.forEach(({ value, to }) => value.setValue(to));
    done();
    return;
  }
  const moving = new Set(moves);
  // Setting a value ends its animation.
  const timer = setTimeout(() => moving.forEach(({ value, to }) => value.setValue(to)), duration);
  for (const move of moves) {
    Animated.timing(move.value, { toValue: move.to, duration, useNativeDriver }).start(() => {
      moving.delete(move);
      if (moving.size > 0) return;
      clearTimeout(timer);
      done();
    });
  }
}

/** The value that an animated number has right now. Correct for values that are driven from script. */
export function currentValue(value: Animated.Value): number {
  return (value as unknown as { __getValue(): number }).__getValue();
}
