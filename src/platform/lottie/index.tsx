import type LottieView from 'lottie-react-native';
import { lazy, Suspense, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import type { LottieProps } from './types';

const Player = lazy(() => import('lottie-react-native'));

export function Lottie({ ref, source, loop = true, resizeMode = 'contain', onFinish, style, ...props }: LottieProps) {
  const player = useRef<LottieView>(null);
  useImperativeHandle(
    ref,
    () => ({
      play: (from, to) => player.current?.play(from, to),
      pause: () => player.current?.pause(),
      resume: () => player.current?.resume(),
      reset: () => player.current?.reset(),
    }),
    [],
  );
  return (
    <View style={style}>
      <Suspense fallback={null}>
        <Player
          {...props}
          ref={player}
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
