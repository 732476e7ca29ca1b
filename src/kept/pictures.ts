import { dayjs } from '../foundation/words/dateLibrary';
import { pictures } from '../platform/pictures';

export async function IsValidImage(address: string): Promise<boolean> {
  try {
    const { width, height } = await pictures.size(address);
    return width > 0 && height > 0;
  } catch {
    return false;
  }
}

export async function MoveAttachment(source: string, target: string): Promise<true> {
  await pictures.move(source, target);
  return true;
}

/** Gives the picture a name with its time. The way into the photo library would need access to all photos: left out. */
export async function SaveImage(path: string, baseName: string, extension = 'png'): Promise<void> {
  const name = `${baseName}_${dayjs().format('YYYYMMDD_HHmmSSS')}.${extension}`;
  await MoveAttachment(path, path.slice(0, path.lastIndexOf('/') + 1) + name).catch(() => {});
}
