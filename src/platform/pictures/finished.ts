import type { ImagePickerAsset } from 'expo-image-picker';
import { imageEdit } from '../imageEdit';
import type { Picture, PictureOptions } from './types';

/** The picked picture in the shape and size that was asked for. */
export async function finished(
  picked: ImagePickerAsset,
  { cropping, width = 1024, height = width }: PictureOptions,
): Promise<Picture> {
  const box = { width, height };
  const image = await (cropping ? imageEdit.cropToShape(picked.uri, box) : imageEdit.fitInside(picked.uri, box));
  const name = (picked.fileName ?? 'photo').replace(/\.[^.]*$/, '');
  return { path: image.uri, width: image.width, height: image.height, mime: 'image/jpeg', name: `${name}.jpg` };
}
