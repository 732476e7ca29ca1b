import { Directory, File, Paths } from 'expo-file-system';
import type { KeptPictures } from './types';

/** Worked out anew each time: on iPhones the folder moves with each update of the app. */
function fileOf(name: string): File {
  const directory = new Directory(Paths.document, 'pictures');
  directory.create({ intermediates: true, idempotent: true });
  return new File(directory, `${encodeURIComponent(name)}.jpg`);
}

export const keptPictures: KeptPictures = {
  async keep(name, uri) {
    new File(uri).copySync(fileOf(name), { overwrite: true });
  },
  async find(name) {
    const file = fileOf(name);
    return file.exists ? file.uri : null;
  },
  async remove(name) {
    const file = fileOf(name);
    if (file.exists) file.delete();
  },
};
