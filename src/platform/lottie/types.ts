import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type LottieHandle = {
  /** From the beginning, or from one frame to another. */
  play(from?: number, to?: number): void;
  pause(): void;
  resume(): void;
  /** Stops at the first frame. */
  reset(): void;
};

/** Animation data in the Lottie format, or the address where it lies. */
export type LottieSource = { uri: string } | object;

/** Props of `Lottie`. The player loads when the first animation is drawn. */
export type LottieProps = {
  ref?: Ref<LottieHandle>;
  source: LottieSource;
  autoPlay?: boolean;
  /** Default true. */
  loop?: boolean;
  speed?: number;
  /** 0 to 1; the animation stands there instead of playing. */
  progress?: number;
  resizeMode?: 'contain' | 'cover' | 'center';
  /** The animation came to its end, or was stopped (true). */
  onFinish?: (stopped: boolean) => void;
  style?: StyleProp<ViewStyle>;
};
