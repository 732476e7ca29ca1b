import { Directory, File } from 'expo-file-system';
import {
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { Image, Platform } from 'react-native';
import { finished } from './finished';
import type { PictureOptions, Pictures } from './types';

const pickerOptions = ({ cropping, circle, width = 1024, height = width }: PictureOptions): ImagePickerOptions => ({
  mediaTypes: ['images'],
  quality: 1,
  allowsEditing: cropping ?? false,
  aspect: [width, height],
  shape: circle ? 'oval' : 'rectangle',
});

let isOpen = false;
let isLost = false;

async function opened(launch: () => Promise<ImagePickerResult>): Promise<ImagePickerResult> {
  // Android's picker takes a lost visit for one that goes on, and answers the next call with nothing instead of opening.
  if (isLost) await launch();
  isLost = false;
  isOpen = true;
  try {
    return await launch();
  } finally {
    isOpen = false;
  }
}

export const pictures: Pictures = {
  async takePhoto(options = {}) {
    const permission = await requestCameraPermissionsAsync();
    if (!permission.granted) throw new Error('The camera may not be used');
    const [photo] = await finished(await opened(() => launchCameraAsync(pickerOptions(options))), options);
    return photo ?? null;
  },
  async pick({ maximum = 1, ...options } = {}) {
    const several = maximum > 1;
    const request: ImagePickerOptions = {
      ...pickerOptions(options),
      // The system crops only a single picture; several are cut from their middle.
      allowsEditing: !several && (options.cropping ?? false),
      allowsMultipleSelection: several,
      selectionLimit: maximum,
      orderedSelection: true,
    };
    const result = await opened(() => launchImageLibraryAsync(request));
    return finished(result, options, maximum);
  },
  screenGone() {
    isLost = isOpen && Platform.OS === 'android';
  },
  size: (address) => Image.getSize(address),
  async move(from, to) {
    const target = new File(to);
    new Directory(target.parentDirectory).create({ intermediates: true, idempotent: true });
    await new File(from).move(target);
  },
};
