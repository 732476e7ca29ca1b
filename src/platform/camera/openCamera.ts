import { browserAnswered } from '../permissions/browserAnswers';

/** Errors that tell what the rider said. Another app may hold a camera that he allows. */
const SAID: Record<string, boolean> = { NotAllowedError: false, NotReadableError: true };

/** The picture of a camera. Rejects where the rider or the device gives none. */
export async function openCamera(video: MediaTrackConstraints | true = true): Promise<MediaStream> {
  if (!navigator.mediaDevices) throw new Error('The browser offers no camera here');
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: false, video });
    browserAnswered('camera', true);
    return stream;
  } catch (error) {
    const said = SAID[(error as Error).name];
    if (said !== undefined) browserAnswered('camera', said);
    throw error;
  }
}

export const closeCamera = (stream?: MediaStream): void => stream?.getTracks().forEach((track) => track.stop());
