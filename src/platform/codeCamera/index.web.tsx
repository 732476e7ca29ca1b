import { useEffect, useRef } from 'react';
import { CameraVideo } from '../camera/CameraVideo';
import type { CodeCameraProps } from './types';

/** A code that fills the frame is read as well from half the picture, and the buttons answer sooner. */
const CODE_LINES = 720;
const PAUSE = 150;
const PAUSE_AFTER_FAILURE = 3_000;

async function createReader() {
  const [{ BarcodeDetector, prepareZXingModule }, wasm] = await Promise.all([
    import('barcode-detector/ponyfill'),
    import('./readerFile'),
  ]);
  // Left to itself the reader fetches this file from a public host.
  prepareZXingModule({ overrides: { locateFile: () => wasm.address } });
  return new BarcodeDetector({ formats: ['qr_code'] });
}

let reader: ReturnType<typeof createReader> | undefined;
let pen: CanvasRenderingContext2D | null | undefined;

/** The part with which the rider aims, a little above the middle. Reading all of it holds up a slow phone twice as long. */
function aimedAt(picture: HTMLVideoElement): ImageData | HTMLVideoElement {
  const { videoWidth, videoHeight } = picture;
  const side = Math.min(videoWidth, videoHeight);
  const top = Math.max(0, (videoHeight - side) / 2 - side / 10);
  pen ??= document.createElement('canvas').getContext('2d', { willReadFrequently: true });
  if (!pen || side === 0) return picture;
  if (pen.canvas.width !== side) Object.assign(pen.canvas, { width: side, height: side });
  pen.drawImage(picture, (videoWidth - side) / 2, top, side, side, 0, 0, side, side);
  return pen.getImageData(0, 0, side, side);
}

export function CodeCamera({ armed, onCode, ...props }: CodeCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const handlers = useRef({ onCode, onError: props.onError });
  useEffect(() => {
    handlers.current = { onCode, onError: props.onError };
  });

  useEffect(() => {
    if (!armed) return;
    let stopped = false;
    let timer: ReturnType<typeof setTimeout>;

    async function look() {
      const detector = await (reader ??= createReader());
      const picture = video.current;
      const [code] = picture && picture.readyState >= 2 ? await detector.detect(aimedAt(picture)) : [];
      if (stopped) return;
      if (code?.rawValue) handlers.current.onCode(code.rawValue);
      else timer = setTimeout(start, PAUSE);
    }
    const start = () => {
      look().catch((error: Error) => {
        reader = undefined;
        if (stopped) return;
        handlers.current.onError?.(error.message);
        // Its code comes over the network, which may be back by then.
        timer = setTimeout(start, PAUSE_AFTER_FAILURE);
      });
    };

    start();
    return () => {
      stopped = true;
      clearTimeout(timer);
    };
  }, [armed]);

  return <CameraVideo ref={video} height={CODE_LINES} {...props} />;
}
