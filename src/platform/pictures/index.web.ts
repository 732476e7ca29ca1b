import { launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';
import { finished } from './finished';
import type { Pictures } from './types';

export const pictures: Pictures = {
  async takePhoto(options = {}) {
    const [photo] = await finished(await launchCameraAsync({ mediaTypes: ['images'] }), options);
    return photo ?? null;
  },
  async pick({ maximum = 1, ...options } = {}) {
    const result = await launchImageLibraryAsync({ mediaTypes: ['images'], allowsMultipleSelection: maximum > 1 });
    return finished(result, options, maximum);
  },
  screenGone() {},
  size: (address) =>
    new Promise((resolve, reject) => {
      const image = new Image();
      image.addEventListener('load', () => resolve({ width: image.naturalWidth, height: image.naturalHeight }));
      image.addEventListener('error', () => reject(new Error(`There is no picture at ${address}`)));
      image.src = address;
    }),
  // A picked picture has no place among files here: its address is all there is.
  async move() {},
};
