export class OutOfTime extends Error {}

/**
 * One request, broken off unless all that `read` takes of the answer is there within `ms`: a host that stalls halfway must
 * not keep anybody waiting. The `signal` of `init` breaks it off earlier.
 */
export async function fetchWithin<T>(
  ms: number,
  address: string,
  init: RequestInit,
  read: (answer: Response) => Promise<T>,
): Promise<T> {
  const abort = new AbortController();
  const giveUp = () => abort.abort();
  if (init.signal?.aborted) giveUp();
  init.signal?.addEventListener('abort', giveUp);
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => {
      reject(new OutOfTime(`timeout of ${ms}ms exceeded`));
      giveUp();
    }, ms);
  });
  try {
    return await Promise.race([fetch(address, { ...init, signal: abort.signal }).then(read), limit]);
  } finally {
    clearTimeout(timer);
    init.signal?.removeEventListener('abort', giveUp);
  }
}
