import { File } from 'expo-file-system';

export const readBytes = (uri: string): Promise<Uint8Array> => new File(uri).bytes();

/** Gives the address under which the file now lies. */
export async function replaceBytes(uri: string, bytes: Uint8Array): Promise<string> {
  new File(uri).write(bytes);
  return uri;
}

export function discard(uri: string): void {
  try {
    new File(uri).delete();
  } catch {
    // The system has tidied up before.
  }
}
