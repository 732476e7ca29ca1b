import { Directory, File, Paths } from 'expo-file-system';
import { useEffect, useState } from 'react';
import { PixelRatio } from 'react-native';
import { imageEdit } from '../../imageEdit';
import type { PinPictures, PinProps } from '../types';

type Size = NonNullable<PinProps['size']>;
/** Packaged, or a file in the very size in which it is drawn: the map takes pictures point for point. */
export type PinPicture = number | { uri: string };

/** An operator may put another picture under the same address. */
const FRESH = 24 * 60 * 60 * 1000;
const WAITS_BEFORE_RETRY = [2_000, 10_000, 60_000];

const ready = new Map<string, PinPicture>();
const fetching = new Map<string, Promise<PinPicture>>();

const nameOf = (address: string, { width, height }: Size) =>
  `${width}x${height}_${address.replace(/\W+/g, '_').slice(-160)}`;

async function fetchPicture(address: string, size: Size): Promise<PinPicture> {
  const folder = new Directory(Paths.cache, 'pins');
  folder.create({ intermediates: true, idempotent: true });
  const file = new File(folder, `${nameOf(address, size)}.png`);
  const picture = { uri: file.uri };
  const renew = async () => {
    const given = await File.downloadFileAsync(address, new File(folder, `${nameOf(address, size)}.part`), {
      idempotent: true,
    });
    const pixels = (length: number) => PixelRatio.getPixelSizeForLayoutSize(length);
    const drawn = await imageEdit.fill(given.uri, { width: pixels(size.width), height: pixels(size.height) });
    new File(drawn.uri).moveSync(file, { overwrite: true });
    given.delete();
  };
  // An old picture is better than a vehicle that nobody sees until the network has answered.
  if (!file.exists) await renew();
  else if (Date.now() - (file.lastModified ?? 0) > FRESH) renew().catch(() => {});
  return picture;
}

async function fetchUntilThere(address: string, size: Size): Promise<PinPicture> {
  for (const wait of WAITS_BEFORE_RETRY) {
    try {
      return await fetchPicture(address, size);
    } catch {
      await new Promise((resolve) => setTimeout(resolve, wait));
    }
  }
  return fetchPicture(address, size);
}

/** Each picture is fetched once, however many pins show it. */
function pictureFor(address: string, size: Size): Promise<PinPicture> {
  const name = nameOf(address, size);
  const running = fetching.get(name) ?? fetchUntilThere(address, size);
  fetching.set(name, running);
  running.then(
    (picture) => ready.set(name, picture),
    () => fetching.delete(name),
  );
  return running;
}

const NO_SIZE: Size = { width: 0, height: 0 };

const addressOf = (image: PinProps['image']) => (typeof image === 'object' ? image.uri : image);

export async function fetchPinPictures(pictures: PinPictures): Promise<void> {
  await Promise.allSettled(
    pictures.map(async ({ image, size = NO_SIZE }) => {
      const address = addressOf(image);
      if (typeof address === 'string' && address) await pictureFor(address, size);
    }),
  );
}

/** What the map can draw for the picture; the one before until the new one is there. */
export function usePinPicture(image: PinProps['image'], { width, height } = NO_SIZE): PinPicture | undefined {
  const address = addressOf(image);
  const known = typeof address === 'string' ? ready.get(nameOf(address, { width, height })) : address;
  const [last, setLast] = useState(known);
  if (known !== undefined && known !== last) setLast(known);

  useEffect(() => {
    if (known !== undefined || typeof address !== 'string' || !address) return;
    let isWanted = true;
    pictureFor(address, { width, height }).then(
      (picture) => isWanted && setLast(picture),
      () => {},
    );
    return () => {
      isWanted = false;
    };
  }, [address, known, width, height]);

  return address ? (known ?? last) : undefined;
}
