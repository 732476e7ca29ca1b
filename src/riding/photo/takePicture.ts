import { device } from '../../platform/device';
import { imageEdit } from '../../platform/imageEdit';
import type { EditedImage } from '../../platform/imageEdit/types';
import type { PhotoCameraHandle } from '../../platform/photoCamera/types';

export interface Taken {
  photo: EditedImage | null;
  thumbnail: EditedImage | null;
}

const NOTHING: Taken = { photo: null, thumbnail: null };
const PHOTO = { width: 1024, height: 1024 };
const THUMBNAIL = { width: 256, height: 256 };

/** The photo keeps when and where it was taken, which may have to prove something. */
async function fitted(uri: string, box: typeof PHOTO): Promise<EditedImage> {
  return imageEdit.keepMetadata(uri, await imageEdit.fitInside(uri, box));
}

/** A ride must also end without a camera, so a failure is no more than a missing photo. */
export async function takePicture(camera: PhotoCameraHandle | null): Promise<Taken> {
  if (device.isEmulator || !camera) return NOTHING;
  try {
    const taken = await camera.takePhoto();
    const photo = await fitted(taken, PHOTO).finally(() => imageEdit.discard(taken));
    // The photo is the proof, with or without a small one.
    return { photo, thumbnail: await fitted(photo.uri, THUMBNAIL).catch(() => null) };
  } catch {
    return NOTHING;
  }
}
