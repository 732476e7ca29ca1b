import { useImperativeHandle, useRef } from 'react';
import { CameraVideo } from '../camera/CameraVideo';
import type { PhotoCameraProps } from './types';

async function photograph(video: HTMLVideoElement | null): Promise<string> {
  if (!video?.videoWidth) throw new Error('The camera is not ready');
  video.pause();
  const canvas = document.createElement('canvas');
  canvas.width = video.videoWidth;
  canvas.height = video.videoHeight;
  canvas.getContext('2d')?.drawImage(video, 0, 0);
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.95));
  if (!blob) throw new Error('The photo could not be made');
  return URL.createObjectURL(blob);
}

export function PhotoCamera({ ref, ...props }: PhotoCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  useImperativeHandle(ref, () => ({ takePhoto: () => photograph(video.current) }), []);
  return <CameraVideo ref={video} {...props} />;
}
