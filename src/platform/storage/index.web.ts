import { createStore, del, get, set } from 'idb-keyval';
import type { TextStorage } from './types';

let opened: ReturnType<typeof createStore> | undefined;
const store = () => (opened ??= createStore('kivo', 'texts'));

export const storage: TextStorage = {
  async read(name) {
    return (await get<string>(name, store())) ?? null;
  },
  write: (name, text) => set(name, text, store()),
  remove: (name) => del(name, store()),
};
