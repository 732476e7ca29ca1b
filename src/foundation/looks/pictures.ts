/** Pictures from the camera and from the photo library. */
import { pictures } from '../../platform/pictures';
import type { Picture } from '../../platform/pictures/types';
import { GetAppState, SetCheckAppStateBackground } from '../appState';
import { dayjs } from '../words/dateLibrary';
import { Sleep } from '../timing';
import { isValidFunction } from '../values';

export type ImageOptions = {
  cropping?: boolean;
  cropperCircleOverlay?: boolean;
  imageWidth?: number;
  imageHeight?: number;
};

const shape = ({ cropping = false, cropperCircleOverlay = false, imageWidth = 1024, imageHeight }: ImageOptions) => ({
  cropping,
  circle: cropperCircleOverlay,
  width: imageWidth,
  height: imageHeight ?? imageWidth,
});

const SETTLED = 500;
let visits = 0;

/**
 * Camera and library are screens of the system. Coming back from them must not count as a return to the app, so the check
 * goes on again only a while after the result and after the app is active, also when nothing was picked.
 */
async function awayFromApp<T>(visit: () => Promise<T>): Promise<T | undefined> {
  const number = ++visits;
  SetCheckAppStateBackground(false);
  try {
    return await visit();
  } catch {
    return undefined;
  } finally {
    void checkAgain(number);
  }
}

async function checkAgain(number: number): Promise<void> {
  do await Sleep(SETTLED);
  while (GetAppState() === 'background');
  // A newer visit looks after the check itself.
  if (number === visits) SetCheckAppStateBackground(true);
}

/** A photo, or nothing when none was taken. */
export async function LoadImageFromCamera(
  options: ImageOptions = {},
  callback?: (picture: Picture | undefined) => void,
): Promise<Picture | undefined> {
  const picture = (await awayFromApp(() => pictures.takePhoto(shape(options)))) ?? undefined;
  if (isValidFunction(callback)) callback(picture);
  return picture;
}

/** With `maxFiles` 1 a single record, else a list, also of one picture; nothing when none was picked. */
export async function LoadImageFromPicker<Files extends number = 5>(
  options: ImageOptions & { maxFiles?: Files } = {},
  callback?: (picked: any) => void,
): Promise<(Files extends 1 ? Picture : Picture[]) | undefined> {
  const maximum: number = options.maxFiles ?? 5;
  const list = (await awayFromApp(() => pictures.pick({ ...shape(options), maximum }))) ?? [];
  const picked = maximum > 1 ? list.slice(0, maximum) : list[0];
  const result = list.length > 0 ? picked : undefined;
  if (isValidFunction(callback)) callback(result);
  return result as (Files extends 1 ? Picture : Picture[]) | undefined;
}

export function GetImageSize(address: string): Promise<{ width: number; height: number }> {
  return pictures.size(address);
}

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
