import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { onBrowserState } from '../appState/browserState';
import { closeCamera, openCamera } from './openCamera';

type Props = {
  ref?: Ref<HTMLVideoElement>;
  torch?: boolean;
  /** Lines of the picture. Each frame costs the device time in proportion. */
  height?: number;
  onReady?: () => void;
  onError?: (text: string) => void;
  style?: StyleProp<ViewStyle>;
};

function light(track: MediaStreamTrack | null, torch: boolean): void {
  // Not every camera has a light, and one without it refuses.
  track?.applyConstraints({ advanced: [{ torch } as MediaTrackConstraintSet] }).catch(() => {});
}

/** The picture of the camera on the device's back, or of the only one, as a plain video element. */
export function CameraVideo({ ref, torch = false, height = 1080, onReady, onError, style }: Props) {
  const video = useRef<HTMLVideoElement>(null);
  const track = useRef<MediaStreamTrack>(null);
  const wanted = useRef({ torch, onReady, onError });

  useEffect(() => {
    wanted.current = { torch, onReady, onError };
  });
  useImperativeHandle(ref, () => video.current!, []);

  useEffect(() => {
    let gone = false;
    let stream: MediaStream | undefined;
    const picture = video.current;

    async function start() {
      const size = { width: { ideal: (height * 16) / 9 }, height: { ideal: height } };
      stream = await openCamera({ facingMode: 'environment', ...size });
      // The rider may have left while the browser asked; nothing else would switch the camera off again.
      if (gone || !picture) return closeCamera(stream);
      track.current = stream.getVideoTracks()[0];
      picture.srcObject = stream;
      // It may have been asked for while the camera was still to come, or before another app took it.
      if (wanted.current.torch) light(track.current, true);
      await picture.play();
      if (!gone) wanted.current.onReady?.();
    }

    let starting: Promise<void> | undefined;
    const tryToStart = () => {
      starting ??= start()
        .catch((error: Error) => {
          if (!gone) wanted.current.onError?.(error.message);
        })
        .finally(() => {
          starting = undefined;
        });
    };
    tryToStart();
    // Another app may have held the camera, or have taken it meanwhile.
    const stopWaiting = onBrowserState((state) => {
      if (state === 'active' && !stream?.active) tryToStart();
    });
    return () => {
      gone = true;
      stopWaiting();
      // A player that still shows a camera as it stops brings Safari's engine to a standstill.
      if (picture) picture.srcObject = null;
      closeCamera(stream);
    };
  }, [height]);

  useEffect(() => light(track.current, torch), [torch]);

  return (
    <View style={[{ overflow: 'hidden', backgroundColor: '#000000' }, style]}>
      <video ref={video} autoPlay playsInline muted style={{ width: '100%', height: '100%', objectFit: 'cover' }} />
    </View>
  );
}
