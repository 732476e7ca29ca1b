import { ImageManipulator, type ImageManipulatorContext, SaveFormat } from 'expo-image-manipulator';
import { readBytes, replaceBytes } from './files';
import { withMetadataOf } from './metadata';
import type { EditedImage, ImageEdit } from './types';

// The library's types for the browser take the object for its class.
const manipulator = ImageManipulator as unknown as { manipulate(uri: string): ImageManipulatorContext };

type Box = { width: number; height: number };
type Steps = (context: ImageManipulatorContext, size: Box) => void;

/** Size of the largest picture of the given shape that fits the box without growing. */
function fitted(size: Box, box: Box): Box {
  const scale = Math.min(1, box.width / size.width, box.height / size.height);
  const scaled = (length: number) => Math.max(1, Math.round(length * scale));
  return { width: scaled(size.width), height: scaled(size.height) };
}

async function edit(uri: string, quality: number, steps: Steps, format = SaveFormat.JPEG): Promise<EditedImage> {
  const context = manipulator.manipulate(uri);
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
  fitInside: (uri, box, quality = 0.85) => edit(uri, quality, (context, size) => context.resize(fitted(size, box))),
  async keepMetadata(original, edited) {
    const bytes = await readBytes(edited.uri);
    const complete = withMetadataOf(await readBytes(original), bytes);
    return complete === bytes ? edited : { ...edited, uri: await replaceBytes(edited.uri, complete) };
  },
  cropToShape: (uri, box, quality = 0.85) =>
    edit(uri, quality, (context, size) => {
      const scale = Math.min(size.width / box.width, size.height / box.height);
      const piece = { width: Math.floor(box.width * scale), height: Math.floor(box.height * scale) };
      context.crop({
        originX: Math.floor((size.width - piece.width) / 2),
        originY: Math.floor((size.height - piece.height) / 2),
        ...piece,
      });
      context.resize(fitted(piece, box));
    }),
  stretch: (uri, box) => edit(uri, 1, (context) => context.resize(box), SaveFormat.PNG),
};
