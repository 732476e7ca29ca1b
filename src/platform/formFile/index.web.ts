import type { FormFile } from './types';

export const formFile: FormFile = async (path, type) => {
  const blob = await (await fetch(path)).blob();
  return blob.type === type ? blob : blob.slice(0, blob.size, type);
};
