export async function readBytes(uri: string): Promise<Uint8Array> {
  return new Uint8Array(await (await fetch(uri)).arrayBuffer());
}

export async function replaceBytes(uri: string, bytes: Uint8Array): Promise<string> {
  URL.revokeObjectURL(uri);
  return URL.createObjectURL(new Blob([bytes as BlobPart], { type: 'image/jpeg' }));
}

export const discard = (uri: string): void => URL.revokeObjectURL(uri);
