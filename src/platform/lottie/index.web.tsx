import type { AnimationItem, LottiePlayer } from 'lottie-web';
import { useContext, useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { Seen } from '../appState/seen';
import type { LottieProps, LottieSource } from './types';

// The light player leaves out expressions, and with them a way for animation files to run scripts.
const loadPlayer = async () =>
  (await import('lottie-web/build/player/lottie_light')).default as unknown as LottiePlayer;

const FITS = { contain: 'xMidYMid meet', cover: 'xMidYMid slice', center: 'xMidYMid meet' } as const;

const addressOf = (source: LottieSource) =>
  'uri' in source && typeof source.uri === 'string' ? source.uri : undefined;

function dataOf(source: LottieSource) {
  const path = addressOf(source);
  // The player writes into the data that it gets.
  return path === undefined ? { animationData: structuredClone(source) } : { path };
}

export function Lottie(props: LottieProps) {
  const { ref, source, autoPlay = false, loop = true, speed = 1, progress, resizeMode = 'contain', style } = props;
  const box = useRef<View>(null);
  const animation = useRef<AnimationItem>(null);
  /** What was asked for before the player had loaded. */
  const waiting = useRef<((item: AnimationItem) => void) | null>(null);
  /** It rests only because nobody sees it. */
  const playsOn = useRef(false);
  const isSeen = useContext(Seen);
  const current = useRef({ ...props, isSeen });
  useEffect(() => {
    current.current = { ...props, isSeen };
  });

  /** What ends by itself goes on: somebody may wait for its end. */
  const rest = (item: AnimationItem) => {
    if (item.isPaused || current.current.loop === false) return;
    playsOn.current = true;
    item.pause();
  };

  useEffect(() => {
    let gone = false;
    const show = (player: LottiePlayer) => {
      if (gone) return;
      const item = player.loadAnimation({
        container: box.current as unknown as Element,
        renderer: 'svg',
        loop,
        autoplay: false,
        rendererSettings: { preserveAspectRatio: FITS[resizeMode] },
        ...dataOf(source),
      });
      animation.current = item;
      item.addEventListener('complete', () => current.current.onFinish?.(false));
      item.addEventListener('DOMLoaded', () => {
        const { speed: rate = 1, progress: place } = current.current;
        item.setSpeed(rate);
        if (place !== undefined) item.goToAndStop(place * item.totalFrames, true);
        else if (waiting.current) waiting.current(item);
        else if (autoPlay) item.play();
        waiting.current = null;
        if (!current.current.isSeen) rest(item);
      });
    };
    // Without the network the player may not load; the place of the animation then stays empty.
    loadPlayer().then(show).catch(console.warn);
    return () => {
      gone = true;
      animation.current?.destroy();
      animation.current = null;
    };
    // A script hands over a new record with the same address at each redraw.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [addressOf(source) ?? source, loop, autoPlay, resizeMode]);

  useEffect(() => {
    animation.current?.setSpeed(speed);
  }, [speed]);
  useEffect(() => {
    const item = animation.current;
    if (item?.isLoaded && progress !== undefined) item.goToAndStop(progress * item.totalFrames, true);
  }, [progress]);

  useImperativeHandle(ref, () => {
    const run = (step: (item: AnimationItem) => void) => {
      const item = animation.current;
      if (!item?.isLoaded) {
        waiting.current = step;
        return;
      }
      playsOn.current = false;
      step(item);
      if (!current.current.isSeen) rest(item);
    };
    return {
      play: (from, to) =>
        run((item) => {
          if (from === undefined) item.goToAndPlay(0, true);
          else item.playSegments([from, to ?? item.totalFrames], true);
        }),
      pause: () => run((item) => item.pause()),
      resume: () => run((item) => item.play()),
      reset: () => run((item) => item.goToAndStop(0, true)),
    };
  }, []);

  useEffect(() => {
    const item = animation.current;
    if (!item?.isLoaded) return;
    if (!isSeen) rest(item);
    else if (playsOn.current) {
      playsOn.current = false;
      item.play();
    }
  }, [isSeen]);

  return <View ref={box} style={style} aria-hidden />;
}
