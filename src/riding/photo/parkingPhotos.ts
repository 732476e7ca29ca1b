/**
 * The photos of parked vehicles on their way to the service. Each is kept from the moment it was taken until the service has
 * taken or refused it, however often the app has to be started for that.
 */
import { RESULT } from '../../api/agreed';
import type { Answers } from '../../api/answers';
import type { ApiError } from '../../api/errors';
import { findOut } from '../../api/findOut';
import { outcomeOf } from '../../api/outcome';
import { ADD_PARKING } from '../../api/ridingRequests';
import { GetCurOrderId, type RidingOrder } from '../../foundation/rideStore';
import { Sleep } from '../../foundation/timing';
import { GetUserId, IsLoggedIn } from '../../foundation/user/store';
import { isRecord, isValidNumber, isValidString, parseJson, type Location } from '../../foundation/values';
import { background } from '../../platform/background';
import { imageEdit } from '../../platform/imageEdit';
import { keptPictures } from '../../platform/keptPictures';
import { storage } from '../../platform/storage';
import { pendingEnd, photoArrived, riderOfEnd } from '../end/pendingEnd';
import { GetCurrentRidingLocation } from '../routeTrace';

interface Photo {
  order: number;
  rider?: number;
  /** Where the vehicle was left. */
  location?: Location;
}

const LIST = 'PARKING_PHOTOS';
const TASK = { name: 'uploadParkingImage', title: 'Upload ParkingImage' };
const TRIES = 3;
const PAUSE = 1000;

const nameOf = ({ order }: Photo) => `parking-${order}`;

let photos: Photo[] | undefined;
/** Addresses of this run. */
const addresses = new Map<number, string>();

function listOf(text: string | null): Photo[] {
  const stored = parseJson(text);
  return Array.isArray(stored) ? stored.filter((photo) => isRecord(photo) && isValidNumber(photo.order)) : [];
}

const load = async (): Promise<Photo[]> => (photos ??= listOf(await storage.read(LIST).catch(() => null)));

async function change(next: (list: Photo[]) => Photo[]): Promise<void> {
  await load();
  const changeHere = () => (photos = next(photos ?? []));
  // Another window may have a photo of its own on its way.
  const changeStored = (stored: string | null) => (photos = next(listOf(stored)));
  await storage
    .update(LIST, (stored) => JSON.stringify(stored === undefined ? changeHere() : changeStored(stored)))
    // Where the device keeps nothing, the list is good for this run at least.
    .catch(changeHere);
}

const without = (photo: Photo) => (list: Photo[]) => list.filter(({ order }) => order !== photo.order);

async function forget(photo: Photo): Promise<void> {
  const address = addresses.get(photo.order);
  addresses.delete(photo.order);
  if (address) imageEdit.discard(address);
  await change(without(photo));
  await keptPictures.remove(nameOf(photo)).catch(() => {});
}

/** It is there already, or too large. */
const FINAL: unknown[] = [409, 413];

/** Nothing changes such an answer, however often the photo is sent. */
const isFinal = ({ errCode, status, lineStatus }: ApiError): boolean =>
  errCode === RESULT.REFUSED || status !== undefined || FINAL.includes(lineStatus);

/** Gives nothing as long as the service has neither taken nor refused it. */
async function deliver(photo: Photo): Promise<true | undefined> {
  const filePath = addresses.get(photo.order) ?? (await keptPictures.find(nameOf(photo)).catch(() => undefined));
  // The system has taken the picture away, or cannot read it just now.
  if (!filePath) return filePath === null || undefined;
  addresses.set(photo.order, filePath);
  const { order: order_id, location } = photo;
  let isAnswered = false;
  for (let tries = TRIES; tries > 0; tries -= 1) {
    const outcome = await outcomeOf<Answers['ADD_PARKING']>((answering) =>
      ADD_PARKING({ order_id, location, filePath, ...answering }),
    );
    if (outcome.kind === 'done') return true;
    isAnswered = isFinal(outcome.failure);
    if (tries > 1) await Sleep(PAUSE);
  }
  return isAnswered || undefined;
}

/** That of a ride which may still go on waits until it is clear that it has ended. */
const isDue = ({ order, rider }: Photo): boolean => IsLoggedIn() && rider === GetUserId() && order !== GetCurOrderId();

/** It gives up when the login ends. The next one finds the photo here. */
async function sendOn(photo: Photo): Promise<void> {
  const ask = () => background.run(TASK, () => deliver(photo));
  if (!(await findOut({ ask, isDone: () => true }))) return;
  await forget(photo);
  await photoArrived(photo.order);
}

/** By their orders. Each waits for itself alone. */
const sending = new Map<number, Promise<void>>();

/** Sends what is still here until the service has it. */
export async function SendParkingPhotos(): Promise<void> {
  for (const photo of (await load()).filter(isDue)) {
    const { order } = photo;
    if (!sending.has(order))
      sending.set(
        order,
        sendOn(photo).finally(() => sending.delete(order)),
      );
  }
  await Promise.all(sending.values());
}

/** Keeps a photo as the one of a ride; a later one takes its place. */
export async function keepParkingPhoto(image: unknown, order: number | undefined): Promise<void> {
  if (!isRecord(image) || !isValidString(image.uri) || !isValidNumber(order)) return;
  const photo: Photo = { order, rider: riderOfEnd(), location: GetCurrentRidingLocation() };
  // Where the device keeps nothing, the picture is good for this run at least.
  await keptPictures.keep(nameOf(photo), image.uri).then(
    () => addresses.delete(order),
    () => addresses.set(order, image.uri),
  );
  await change((list) => [...without(photo)(list), photo]);
}

export async function UploadParkingImage({
  image,
  order,
}: { image?: unknown; order?: RidingOrder } = {}): Promise<void> {
  await keepParkingPhoto(image, order?.order_id);
  // What is kept has an address of its own.
  const isSpare = isRecord(image) && isValidString(image.uri) && !Array.from(addresses.values()).includes(image.uri);
  if (isSpare) imageEdit.discard(image.uri);
  await SendParkingPhotos();
}

export const hasParkingPhoto = async (order: number): Promise<boolean> =>
  pendingEnd().hasPhoto === true || (await load()).some((photo) => photo.order === order);

/** For a ride that has not ended after all: its next end takes a photo of its own. */
export async function dropParkingPhoto(order: number | undefined): Promise<void> {
  const photo = (await load()).find((one) => one.order === order);
  if (photo) await forget(photo);
}
