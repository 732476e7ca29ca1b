import { createStore, del, get, set, update, type UseStore } from 'idb-keyval';
import type { TextStorage } from './types';

let opened: UseStore | undefined;

/** Safari drops the connection of a page that was away, at times without a word: a second try opens a new one. */
async function withStore<T>(run: (store: UseStore) => Promise<T>): Promise<T> {
  try {
    return await run((opened ??= createStore('kivo', 'texts')));
  } catch {
    opened = createStore('kivo', 'texts');
    return run(opened);
  }
}

// Also a browser that keeps nothing and throws at once only fails the promise: the app starts all the same.
export const storage: TextStorage = {
  read: (name) => withStore(async (store) => (await get<string>(name, store)) ?? null),
  write: (name, text) => withStore((store) => set(name, text, store)),
  update: (name, make) => withStore((store) => update<string>(name, (stored) => make(stored ?? null), store)),
  remove: (name) => withStore((store) => del(name, store)),
};
