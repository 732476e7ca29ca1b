import { Directory, File, Paths } from 'expo-file-system';
import { requireOptionalNativeModule } from 'expo-modules-core';
import type { TextStorage } from './types';

/** The app's own native module for iPhones (`modules/storage`). Android makes no backups of this app. */
const storageKit = requireOptionalNativeModule<{ leaveOutOfBackups(folder: string): void }>('StorageKit');

let isLeftOut = false;

/** A backup would carry the rider's login along. */
function leaveOutOfBackups(directory: Directory): void {
  if (isLeftOut) return;
  isLeftOut = true;
  try {
    storageKit?.leaveOutOfBackups(directory.uri);
  } catch {
    // What is stored has to be read and written all the same.
  }
}

const folder = () => {
  const directory = new Directory(Paths.document, 'texts');
  directory.create({ intermediates: true, idempotent: true });
  leaveOutOfBackups(directory);
  return directory;
};

const files = (name: string) => {
  const directory = folder();
  const file = (ending: string) => new File(directory, encodeURIComponent(name) + ending);
  return { stored: file('.txt'), next: file('.next'), partial: file('.part') };
};

/**
 * A text is written whole beside the stored one before it takes its place. iOS deletes the old file before it moves the
 * new one there, so a complete ".next" left by a killed app counts as the stored text. A moved `File` follows its file.
 */
export const storage: TextStorage = {
  async read(name) {
    const { stored, next } = files(name);
    const file = next.exists ? next : stored;
    return file.exists ? file.text() : null;
  },
  async write(name, text) {
    const { stored, next, partial } = files(name);
    partial.create({ overwrite: true });
    partial.write(text);
    partial.moveSync(next, { overwrite: true });
    partial.moveSync(stored, { overwrite: true });
  },
  update: (name, make) => storage.write(name, make()),
  exchange: async (name, make) => storage.write(name, make(await storage.read(name))),
  async remove(name) {
    for (const file of Object.values(files(name))) if (file.exists) file.delete();
  },
};
