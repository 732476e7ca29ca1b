import { CameraView } from 'expo-camera';
import { useEffect, useRef } from 'react';
import { useCameraTurn } from '../camera/turn';
import type { CodeCameraProps } from './types';

export function CodeCamera({ armed, onCode, torch = false, onReady, onError, style }: CodeCameraProps) {
  // The camera reports a code in view again and again.
  const isAwaited = useRef(armed);
  useEffect(() => {
    isAwaited.current = armed;
  }, [armed]);
  if (!useCameraTurn()) return null;
  return (
    <CameraView
      facing="back"
      enableTorch={torch}
      barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
      // Always there: without it Android's camera starts anew, and the picture goes black for a moment.
      onBarcodeScanned={({ data }) => {
        if (!isAwaited.current || !data) return;
        isAwaited.current = false;
        onCode(data);
      }}
      onCameraReady={onReady}
      onMountError={({ message }) => onError?.(message)}
      style={style}
    />
  );
}
