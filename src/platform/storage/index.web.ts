import { del, getMany, promisifyRequest, set, type UseStore } from 'idb-keyval';
import { openStore } from '../browserStore';
import type { TextStorage } from './types';

let opened: UseStore | undefined;

/** Safari drops the connection of a page that was away, at times without a word: a second try opens a new one. */
async function withStore<T>(run: (store: UseStore) => Promise<T>): Promise<T> {
  try {
    return await run((opened ??= openStore('kivo', 'texts')));
  } catch {
    opened = openStore('kivo', 'texts');
    return run(opened);
  }
}

/** Beside a text lies the mark of its last update, which tells at little cost whether somebody else has changed it since. */
const markOf = (name: string) => `${name} mark`;
/** The marks of the texts as this window knows them. */
const known = new Map<string, string | undefined>();

/** In one transaction, so that no other window writes meanwhile. */
const change = (name: string, make: (stored?: string | null) => string, mayKnow: boolean) =>
  withStore((store) =>
    store('readwrite', async (texts) => {
      const mark: unknown = await promisifyRequest(texts.get(markOf(name)));
      const isKnown = mayKnow && mark !== undefined && mark === known.get(name);
      const text = isKnown ? undefined : ((await promisifyRequest<string | undefined>(texts.get(name))) ?? null);
      const next = `${Math.random()}`;
      texts.put(make(text), name);
      texts.put(next, markOf(name));
      // From here on the browser needs this page no more, which may be about to close.
      texts.transaction.commit?.();
      await promisifyRequest(texts.transaction);
      known.set(name, next);
    }),
  );

// Also a browser that keeps nothing and throws at once only fails the promise: the app starts all the same.
export const storage: TextStorage = {
  read: (name) =>
    withStore(async (store) => {
      const [text, mark] = await getMany<string>([name, markOf(name)], store);
      known.set(name, mark);
      return text ?? null;
    }),
  write: (name, text) => withStore((store) => set(name, text, store)),
  update: (name, make) => change(name, make, true),
  exchange: (name, make) => change(name, (stored) => make(stored ?? null), false),
  remove: (name) => withStore((store) => del(name, store)),
};
