import type LottieView from 'lottie-react-native';
import { lazy, Suspense, useCallback, useContext, useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { Seen } from '../appState/seen';
import type { LottieProps } from './types';

const Player = lazy(() => import('lottie-react-native'));

export function Lottie(props: LottieProps) {
  const { ref, source, autoPlay = false, loop = true, resizeMode = 'contain', onFinish, style, ...rest } = props;
  const player = useRef<LottieView>(null);
  /** What was asked for before the player had loaded. */
  const waiting = useRef<((view: LottieView) => void) | null>(null);
  /** As its owner wants it, whether anybody sees it or not. */
  const plays = useRef(autoPlay);
  const rests = useRef(false);
  useImperativeHandle(ref, () => {
    const run = (step: (view: LottieView) => void, playsThen: boolean) => {
      plays.current = playsThen;
      if (player.current) step(player.current);
      else waiting.current = step;
      if (rests.current) player.current?.pause();
    };
    return {
      play: (from, to) => run((view) => view.play(from, to), true),
      pause: () => run((view) => view.pause(), false),
      resume: () => run((view) => view.resume(), true),
      reset: () => run((view) => view.reset(), false),
    };
  }, []);
  const attach = useCallback((view: LottieView | null) => {
    player.current = view;
    if (!view) return;
    waiting.current?.(view);
    waiting.current = null;
    if (rests.current) view.pause();
  }, []);

  // What ends by itself goes on: somebody may wait for its end.
  const canRest = !useContext(Seen) && loop;
  useEffect(() => {
    if (!canRest) return undefined;
    rests.current = true;
    player.current?.pause();
    return () => {
      rests.current = false;
      if (plays.current) player.current?.resume();
    };
  }, [canRest]);

  return (
    <View style={style}>
      <Suspense fallback={null}>
        <Player
          {...rest}
          ref={attach}
          autoPlay={autoPlay}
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
