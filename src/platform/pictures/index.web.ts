import { type ImagePickerResult, launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';
import { Image } from 'react-native';
import { finished } from './finished';
import type { Pictures } from './types';

const chosen = (result: ImagePickerResult) => result.assets ?? [];

export const pictures: Pictures = {
  async takePhoto(options = {}) {
    const [photo] = chosen(await launchCameraAsync({ mediaTypes: ['images'] }));
    return photo ? finished(photo, options) : null;
  },
  async pick({ maximum = 1, ...options } = {}) {
    const result = await launchImageLibraryAsync({ mediaTypes: ['images'], allowsMultipleSelection: maximum > 1 });
    return Promise.all(
      chosen(result)
        .slice(0, maximum)
        .map((picture) => finished(picture, options)),
    );
  },
  size: (address) => Image.getSize(address),
  // A picked picture has no place among files here: its address is all there is.
  async move() {},
};
