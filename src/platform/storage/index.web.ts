import { createStore, del, get, set } from 'idb-keyval';
import type { TextStorage } from './types';

let opened: ReturnType<typeof createStore> | undefined;
const store = () => (opened ??= createStore('kivo', 'texts'));

export const storage: TextStorage = {
  async read(name) {
    return (await get<string>(name, store())) ?? null;
  },
  // Async, because a browser that keeps nothing throws at once: that must fail the write, not the start of the app.
  async write(name, text) {
    await set(name, text, store());
  },
  async remove(name) {
    await del(name, store());
  },
};
