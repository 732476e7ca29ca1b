import { File } from 'expo-file-system';
import type { FormFile, FormPart } from './types';

export const formFile: FormFile = async (path, type, name) => {
  const file = new File(path);
  if (!file.exists) throw new Error(`There is no file at ${path}`);
  // The form would take the name from the file itself, and drop the one that it's given beside it.
  return { name: name ?? file.name, type, bytes: () => file.bytes() } as unknown as FormPart;
};
