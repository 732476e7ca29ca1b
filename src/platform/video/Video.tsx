import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useRef } from 'react';
import type { VideoProps } from './types';

const FITS = { contain: 'contain', cover: 'cover', stretch: 'fill' } as const;

export function Video(props: VideoProps) {
  const { source, paused = false, repeat = false, muted = false, resizeMode = 'contain', controls = false } = props;
  const player = useVideoPlayer(source);
  const events = useRef(props);

  useEffect(() => {
    events.current = props;
  });
  useEffect(() => {
    Object.assign(player, { loop: repeat, muted });
    if (paused) player.pause();
    else player.play();
  }, [player, paused, repeat, muted]);
  useEffect(() => {
    const subscriptions = [
      player.addListener('playToEnd', () => events.current.onEnd?.()),
      player.addListener('statusChange', ({ status }) => status === 'error' && events.current.onError?.()),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [player]);

  return <VideoView player={player} nativeControls={controls} contentFit={FITS[resizeMode]} style={props.style} />;
}
