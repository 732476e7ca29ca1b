import { CameraView } from 'expo-camera';
import { useEffect, useRef } from 'react';
import type { CodeCameraProps } from './types';

export function CodeCamera({ armed, onCode, torch = false, onReady, onError, style }: CodeCameraProps) {
  // The camera reports a code in view again and again.
  const reported = useRef(false);
  useEffect(() => {
    reported.current = false;
  }, [armed]);
  return (
    <CameraView
      facing="back"
      enableTorch={torch}
      barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
      onBarcodeScanned={
        armed
          ? ({ data }) => {
              if (reported.current || !data) return;
              reported.current = true;
              onCode(data);
            }
          : undefined
      }
      onCameraReady={onReady}
      onMountError={({ message }) => onError?.(message)}
      style={style}
    />
  );
}
