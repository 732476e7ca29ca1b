import { ImageManipulator, type ImageManipulatorContext, SaveFormat } from 'expo-image-manipulator';
import { discard } from './files';
import { keepMetadata } from './keepMetadata';
import { fitted, middle, type Box } from './shapes';
import type { EditedImage, ImageEdit } from './types';

type Steps = (context: ImageManipulatorContext, size: Box) => void;

async function edit(uri: string, quality: number, steps: Steps, format = SaveFormat.JPEG): Promise<EditedImage> {
  const context = ImageManipulator.manipulate(uri);
  // Only the drawn picture tells its size as the rider sees it, after the camera's turning mark was followed.
  const original = await context.renderAsync();
  try {
    steps(context, { width: original.width, height: original.height });
    const edited = await context.renderAsync();
    const { uri: file, width, height } = await edited.saveAsync({ compress: quality, format });
    edited.release();
    return { uri: file, width, height };
  } finally {
    original.release();
    context.release();
  }
}

export const imageEdit: ImageEdit = {
  keepMetadata,
  discard,
  fitInside: (uri, box, quality = 0.85) => edit(uri, quality, (context, size) => context.resize(fitted(size, box))),
  cropToShape: (uri, box, quality = 0.85) =>
    edit(uri, quality, (context, size) => {
      const piece = middle(size, box);
      context.crop(piece);
      context.resize(fitted(piece, box));
    }),
  fill: (uri, box) => edit(uri, 1, (context, size) => context.resize(fitted(size, box, Infinity)), SaveFormat.PNG),
};
