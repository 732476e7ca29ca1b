import { CameraView } from 'expo-camera';
import { useImperativeHandle, useRef } from 'react';
import type { PhotoCameraProps } from './types';

export function PhotoCamera({ ref, torch = false, onReady, onError, style }: PhotoCameraProps) {
  const camera = useRef<CameraView>(null);
  const ready = useRef(false);
  useImperativeHandle(
    ref,
    () => ({
      async takePhoto() {
        if (!ready.current || !camera.current) throw new Error('The camera is not ready');
        return (await camera.current.takePictureAsync({ quality: 1, exif: true, shutterSound: false })).uri;
      },
    }),
    [],
  );
  return (
    <CameraView
      ref={camera}
      facing="back"
      mode="picture"
      ratio="16:9"
      mute
      animateShutter={false}
      enableTorch={torch}
      onCameraReady={() => {
        ready.current = true;
        onReady?.();
      }}
      onMountError={({ message }) => onError?.(message)}
      style={style}
    />
  );
}
