export class OutOfTime extends Error {}

/**
 * One request, broken off unless all that `read` takes of the answer is there within `ms`: a host that stalls halfway must
 * not keep anybody waiting.
 */
export async function fetchWithin<T>(
  ms: number,
  address: string,
  init: RequestInit,
  read: (answer: Response) => Promise<T>,
): Promise<T> {
  const abort = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => {
      reject(new OutOfTime(`timeout of ${ms}ms exceeded`));
      abort.abort();
    }, ms);
  });
  try {
    return await Promise.race([fetch(address, { ...init, signal: abort.signal }).then(read), limit]);
  } finally {
    clearTimeout(timer);
  }
}
