import { del, get, set, type UseStore } from 'idb-keyval';
import { openStore } from '../browserStore';
import type { KeptPictures } from './types';

let opened: UseStore | undefined;
const store = () => (opened ??= openStore('kivo-pictures', 'pictures'));

export const keptPictures: KeptPictures = {
  async keep(name, uri) {
    const picture = await (await fetch(uri)).blob();
    await set(name, picture, store());
  },
  async find(name) {
    const picture = await get<Blob>(name, store());
    return picture ? URL.createObjectURL(picture) : null;
  },
  remove: (name) => del(name, store()),
};
