import type { ReceivedFile } from './http';
import { notFound, type Answer } from './http';
import { nextNumber, type World } from './world';

const PICTURES = new Set(['image/jpeg', 'image/png', 'image/webp', 'image/gif']);

/** Keeps an uploaded file under a key and gives the key back. */
export function keepFile(world: World, file: ReceivedFile, key: string): string {
  world.files.set(key, file.bytes);
  // A page that somebody uploads must not run as a page of this service.
  world.state.files[key] = PICTURES.has(file.type) ? file.type : 'application/octet-stream';
  return key;
}

/** Where a kept file is served, below the service's own address. */
export const pathOfFile = (key: string): string => `/${key.split('/').map(encodeURIComponent).join('/')}`;

export const keepPhoto = (world: World, file: ReceivedFile, folder: string): string =>
  keepFile(world, file, `uploads/photos/${folder}/${nextNumber(world)}.jpg`);

export function keptFile(world: World, key: string): Answer {
  const body = world.files.get(key);
  if (!body) return notFound();
  return {
    status: 200,
    headers: { 'content-type': world.state.files[key], 'x-content-type-options': 'nosniff' },
    body,
  };
}

/** Small pictures are asked for by the last part of the photo's address alone. */
export const findPhoto = (world: World, name: string): string | undefined =>
  [...world.files.keys()].find((key) => key === name || key.endsWith(`/${name}`));
