import { readBytes, replaceBytes } from './files';
import { withMetadataOf } from './metadata';
import type { ImageEdit } from './types';

export const keepMetadata: ImageEdit['keepMetadata'] = async (original, edited) => {
  const bytes = await readBytes(edited.uri);
  const complete = withMetadataOf(await readBytes(original), bytes);
  return complete === bytes ? edited : { ...edited, uri: await replaceBytes(edited.uri, complete) };
};
