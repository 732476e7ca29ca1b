import { CameraView } from 'expo-camera';
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { useCameraTurn } from '../camera/turn';
import { within } from '../within';
import type { PhotoCameraProps } from './types';

/** Android never answers when its camera closes at the wrong moment. */
const LONGEST_SHOT = 15_000;
const LONGEST_START = 5000;
const RATIO = 16 / 9;
/** Android's weak phones have no memory for the largest picture that their camera can take. An iPhone chooses by itself. */
const ENOUGH = Platform.OS === 'android' ? '1920x1080' : undefined;

/** Android shows the whole picture between black bands. The smallest one that leaves no room for them overlaps the place. */
function filling({ width, height }: { width: number; height: number }): ViewStyle {
  const picture = { width: Math.max(width, height / RATIO), height: Math.max(height, width * RATIO) };
  return { position: 'absolute', left: (width - picture.width) / 2, top: (height - picture.height) / 2, ...picture };
}

export function PhotoCamera({ ref, torch = false, onReady, onError, style }: PhotoCameraProps) {
  const camera = useRef<CameraView>(null);
  const ready = useRef(false);
  const [place, setPlace] = useState<ViewStyle>();
  const hasCamera = useCameraTurn();
  /** Who has pressed while another view had the camera. */
  const waiting = useRef<(() => void)[]>(undefined);
  useEffect(() => {
    if (hasCamera || !ready.current) return;
    ready.current = false;
    waiting.current = [];
  }, [hasCamera]);
  useImperativeHandle(
    ref,
    () => ({
      async takePhoto() {
        if (waiting.current) await within(LONGEST_START, new Promise<void>((go) => waiting.current?.push(go)));
        const view = camera.current;
        if (!ready.current || !view) throw new Error('The camera is not ready');
        const shot = view.takePictureAsync({ quality: 1, exif: true, shutterSound: false, maxDownsampling: 4 });
        const standStill = () => void view.pausePreview().catch(() => {});
        // Android stops the whole camera with its preview, so it has to have the photo first; until then it blinks.
        if (Platform.OS === 'ios') standStill();
        const { uri } = await within(LONGEST_SHOT, shot);
        if (Platform.OS !== 'ios') standStill();
        return uri;
      },
    }),
    [],
  );
  return (
    <View style={[style, styles.place]} onLayout={({ nativeEvent }) => setPlace(filling(nativeEvent.layout))}>
      {place && hasCamera ? (
        <CameraView
          ref={camera}
          facing="back"
          mode="picture"
          ratio="16:9"
          pictureSize={ENOUGH}
          mute
          animateShutter={Platform.OS !== 'ios'}
          enableTorch={torch}
          onCameraReady={() => {
            ready.current = true;
            waiting.current?.forEach((go) => go());
            waiting.current = undefined;
            onReady?.();
          }}
          onMountError={({ message }) => onError?.(message)}
          style={place}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ place: { overflow: 'hidden' } });
