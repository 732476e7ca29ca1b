import { SERVICE_ADDRESS } from '../foundation/settings';

const TIMEOUT = 10_000;

/** One request to the service that stands behind several ports. Rejects unless it succeeded; gives the parsed answer. */
export async function askService(method: 'GET' | 'POST' | 'PUT', path: string, body?: unknown): Promise<unknown> {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), TIMEOUT);
  try {
    const answer = await fetch(SERVICE_ADDRESS + path, {
      method,
      signal: abort.signal,
      ...(body === undefined
        ? undefined
        : { headers: { 'content-type': 'application/json' }, body: JSON.stringify(body) }),
    });
    const text = await answer.text();
    if (!answer.ok) throw new Error(`${method} ${path}: ${answer.status}`);
    return text ? (JSON.parse(text) as unknown) : undefined;
  } finally {
    clearTimeout(timer);
  }
}
