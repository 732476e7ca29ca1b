import { SERVICE_ADDRESS } from '../foundation/settings';
import { fetchWithin } from './fetchWithin';

const TIMEOUT = 10_000;

let address = SERVICE_ADDRESS;

/** A service that moves tells where in its script document. Without such a word it is where the app was built for. */
export function SetServiceAddress(moved: unknown): void {
  address = typeof moved === 'string' && moved !== '' ? moved : SERVICE_ADDRESS;
}

/** One request to the service that stands behind several ports. Rejects unless it succeeded; gives the parsed answer. */
export function askService(method: 'GET' | 'POST' | 'PUT', path: string, body?: unknown): Promise<unknown> {
  const json =
    body === undefined ? undefined : { headers: { 'content-type': 'application/json' }, body: JSON.stringify(body) };
  return fetchWithin(TIMEOUT, address + path, { method, ...json }, async (answer) => {
    const text = await answer.text();
    if (!answer.ok) throw new Error(`${method} ${path}: ${answer.status}`);
    return text ? (JSON.parse(text) as unknown) : undefined;
  });
}
