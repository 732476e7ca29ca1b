import { File } from 'expo-file-system';
import type { FormFile } from './types';

export const formFile: FormFile = async (path) => {
  const file = new File(path);
  if (!file.exists) throw new Error(`There is no file at ${path}`);
  return file;
};
