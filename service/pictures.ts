/*
 * Answers addresses that name a picture or another file. find tries an uploaded photo first, then
 * a drawn file, and paints a plain picture only if the name ends like an image; what is left is
 * not found.
 */
import { notFound, type Answer } from './http';
import { plainPicture } from './plainPicture';
import { route, type Route } from './route';
import { findPhoto, keptFile } from './uploads';
import type { World } from './world';

const TYPES = new Map([
  ['png', 'image/png'],
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['gif', 'image/gif'],
  ['webp', 'image/webp'],
  ['json', 'application/json'],
  ['mp3', 'audio/mpeg'],
]);

/**
 * Without a dot the whole name counts as the ending, as lastIndexOf gives -1 and the slice starts
 * at 0.
 */
const typeOf = (name: string) => TYPES.get(name.slice(name.lastIndexOf('.') + 1).toLowerCase());

export const picture = (name: string, delay?: number): Answer => ({
  status: 200,
  headers: { 'content-type': 'image/png' },
  body: plainPicture(name),
  delay,
});

/** An uploaded photo, a drawn file, or a plain picture that stands in for one. */
function find(world: World, name: string): Answer {
  // A name with a slash has to match a kept file exactly; only a bare one goes to findPhoto.
  const photo = world.files.has(name) ? name : name.includes('/') ? undefined : findPhoto(world, name);
  if (photo) return keptFile(world, photo);
  const type = typeOf(name);
  const body = world.drawn(name);
  if (body && type) return { status: 200, headers: { 'content-type': type }, body };
  return type?.startsWith('image/') ? picture(name) : notFound();
}

/** These come last: every other address is tried first. */
export const pictureRoutes: Route[] = [
  route(
    'GET /{name}',
    ({ query }) => (query.size ? 'GET_THUMBNAIL_IMAGE' : 'PICTURE'),
    ({ world, path }) => find(world, path.name),
  ),
  route('GET /{name*}', 'PICTURE', ({ world, path }) => find(world, path.name)),
];
