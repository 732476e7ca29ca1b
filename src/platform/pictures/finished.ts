import type { ImagePickerAsset, ImagePickerResult } from 'expo-image-picker';
import { imageEdit } from '../imageEdit';
import type { Picture, PictureOptions } from './types';

async function finishedPicture(
  picked: ImagePickerAsset,
  { cropping, width = 1024, height = width }: PictureOptions,
): Promise<Picture> {
  const box = { width, height };
  const made = cropping ? imageEdit.cropToShape(picked.uri, box) : imageEdit.fitInside(picked.uri, box);
  // The picker hands over a copy of its own, which holds megabytes.
  const image = await made.finally(() => imageEdit.discard(picked.uri));
  const name = (picked.fileName ?? 'photo').replace(/\.[^.]*$/, '');
  return { path: image.uri, width: image.width, height: image.height, mime: 'image/jpeg', name: `${name}.jpg` };
}

/** The picked pictures in the shape and size that was asked for. */
export const finished = ({ assets }: ImagePickerResult, options: PictureOptions, maximum = 1): Promise<Picture[]> =>
  Promise.all((assets ?? []).slice(0, maximum).map((picked) => finishedPicture(picked, options)));
