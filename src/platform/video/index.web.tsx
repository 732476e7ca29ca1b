import { Asset } from 'expo-asset';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { VideoProps } from './types';

const FITS = { contain: 'contain', cover: 'cover', stretch: 'fill' } as const;

export function Video({ source, paused = false, repeat = false, resizeMode = 'contain', ...props }: VideoProps) {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    // A browser may refuse to play sound that nobody asked for; the rider then has the controls.
    if (paused) video.current?.pause();
    else video.current?.play().catch(() => {});
  }, [paused, source]);
  return (
    <View style={[{ overflow: 'hidden' }, props.style]}>
      <video
        ref={video}
        src={typeof source === 'object' ? source.uri : Asset.fromModule(source).uri}
        loop={repeat}
        muted={props.muted}
        controls={props.controls}
        playsInline
        onEnded={props.onEnd}
        onError={props.onError}
        style={{ width: '100%', height: '100%', objectFit: FITS[resizeMode] }}
      />
    </View>
  );
}
