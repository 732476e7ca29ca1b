import { discard } from './files';
import { keepMetadata } from './keepMetadata';
import { fitted, middle, type Box } from './shapes';
import type { EditedImage, ImageEdit } from './types';

async function load(uri: string): Promise<HTMLImageElement> {
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.src = uri;
  await image.decode();
  return image;
}

/** A slow device needs a second for each encoding of a photo, so each picture is drawn and encoded once. */
async function draw(
  uri: string,
  plan: (size: Box) => { piece?: ReturnType<typeof middle>; size: Box },
  type: string,
  quality: number,
): Promise<EditedImage> {
  const image = await load(uri);
  const whole = { width: image.naturalWidth, height: image.naturalHeight };
  const { piece = { ...whole, originX: 0, originY: 0 }, size } = plan(whole);
  const canvas = Object.assign(document.createElement('canvas'), size);
  const pen = canvas.getContext('2d');
  if (!pen) throw new Error('The browser draws no picture');
  pen.imageSmoothingQuality = 'high';
  pen.drawImage(image, piece.originX, piece.originY, piece.width, piece.height, 0, 0, size.width, size.height);
  const file = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, quality));
  if (!file) throw new Error('The picture could not be made');
  return { uri: URL.createObjectURL(file), ...size };
}

const PHOTO = 'image/jpeg';

export const imageEdit: ImageEdit = {
  keepMetadata,
  discard,
  fitInside: (uri, box, quality = 0.85) => draw(uri, (size) => ({ size: fitted(size, box) }), PHOTO, quality),
  cropToShape: (uri, box, quality = 0.85) =>
    draw(
      uri,
      (size) => {
        const piece = middle(size, box);
        return { piece, size: fitted(piece, box) };
      },
      PHOTO,
      quality,
    ),
  fill: (uri, box) => draw(uri, (size) => ({ size: fitted(size, box, Infinity) }), 'image/png', 1),
};
