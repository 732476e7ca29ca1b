/** Pictures from the camera and from the photo library. */
import { pictures } from '../../platform/pictures';
import type { Picture } from '../../platform/pictures/types';
import { awayFromApp, GetAppState } from '../appState';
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

/** Camera and library are screens of the system. The app becomes active only a while after their result, if there is one. */
async function visiting<T>(visit: () => Promise<T>): Promise<T | undefined> {
  const back = awayFromApp(() => pictures.screenGone());
  try {
    return await visit();
  } catch {
    return undefined;
  } finally {
    void isBack().then(back);
  }
}

async function isBack(): Promise<void> {
  do await Sleep(SETTLED);
  while (GetAppState() === 'background');
}

/** A photo, or nothing when none was taken. The last function runs where there is no camera for the app. */
export async function LoadImageFromCamera(
  options: ImageOptions = {},
  callback?: (picture: Picture | undefined) => void,
  refused?: () => void,
): Promise<Picture | undefined> {
  const take = () => {
    return pictures.takePhoto(shape(options)).catch(() => refused?.());
  };
  const picture = (await visiting(take)) ?? undefined;
  if (isValidFunction(callback)) callback(picture);
  return picture;
}

/** With `maxFiles` 1 a single record, else a list, also of one picture; nothing when none was picked. */
export async function LoadImageFromPicker<Files extends number = 5>(
  options: ImageOptions & { maxFiles?: Files } = {},
  callback?: (picked: any) => void,
): Promise<(Files extends 1 ? Picture : Picture[]) | undefined> {
  const maximum: number = options.maxFiles ?? 5;
  const list = (await visiting(() => pictures.pick({ ...shape(options), maximum }))) ?? [];
  const picked = maximum > 1 ? list.slice(0, maximum) : list[0];
  const result = list.length > 0 ? picked : undefined;
  if (isValidFunction(callback)) callback(result);
  return result as (Files extends 1 ? Picture : Picture[]) | undefined;
}

export function GetImageSize(address: string): Promise<{ width: number; height: number }> {
  return pictures.size(address);
}
