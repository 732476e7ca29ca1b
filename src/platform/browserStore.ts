import { createStore, type UseStore } from 'idb-keyval';

/** What this page has begun and not handed over yet. Nobody else gets at those records meanwhile. */
const running = new Set<IDBTransaction>();
const putOff = new WeakSet<IDBTransaction>();

/** Set while the rider is on another page. */
let comesBack: Promise<void> | undefined;

function leave() {
  comesBack ??= new Promise((resolve) => {
    const arrive = () => {
      comesBack = undefined;
      resolve();
    };
    addEventListener('pageshow', arrive, { once: true });
  });
  for (const transaction of running) stop(transaction);
}

function stop(transaction: IDBTransaction) {
  try {
    transaction.abort();
    putOff.add(transaction);
  } catch {
    // It is complete, or the browser completes it without the page.
  }
}

/**
 * A store that stays open to the other pages of the app. Safari keeps a page that the rider leaves as it stands, with all that
 * it was doing to the store: the next one would wait for it for ever. So that ends with the page, and is done when he is back.
 */
export function openStore(database: string, name: string): UseStore {
  const store = createStore(database, name);
  addEventListener('pagehide', leave);
  return async (mode, run) => {
    for (;;) {
      await comesBack;
      let begun: IDBTransaction | undefined;
      try {
        return await store(mode, (records) => {
          begun = records.transaction;
          running.add(begun);
          if (comesBack) stop(begun);
          return run(records);
        });
      } catch (error) {
        if (!begun || !putOff.has(begun)) throw error;
      } finally {
        if (begun) running.delete(begun);
      }
    }
  };
}
