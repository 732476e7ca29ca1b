import type LottieView from 'lottie-react-native';
import { lazy, Suspense, useCallback, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import type { LottieProps } from './types';

const Player = lazy(() => import('lottie-react-native'));

export function Lottie({ ref, source, loop = true, resizeMode = 'contain', onFinish, style, ...props }: LottieProps) {
  const player = useRef<LottieView>(null);
  /** What was asked for before the player had loaded. */
  const waiting = useRef<((view: LottieView) => void) | null>(null);
  useImperativeHandle(ref, () => {
    const run = (step: (view: LottieView) => void) => {
      if (player.current) step(player.current);
      else waiting.current = step;
    };
    return {
      play: (from, to) => run((view) => view.play(from, to)),
      pause: () => run((view) => view.pause()),
      resume: () => run((view) => view.resume()),
      reset: () => run((view) => view.reset()),
    };
  }, []);
  const attach = useCallback((view: LottieView | null) => {
    player.current = view;
    if (!view) return;
    waiting.current?.(view);
    waiting.current = null;
  }, []);
  return (
    <View style={style}>
      <Suspense fallback={null}>
        <Player
          {...props}
          ref={attach}
          source={source as LottieView['props']['source']}
          loop={loop}
          resizeMode={resizeMode}
          onAnimationFinish={onFinish}
          style={{ flex: 1 }}
        />
      </Suspense>
    </View>
  );
}
