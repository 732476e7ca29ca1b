/*
 * Keeps a list of the latest requests with their answers. note adds a row at once and returns a
 * function that fills in the duration, which is null until then.
 */
import type { Answer, Request } from './http';
import { splitServer } from './paths';
import { pathOfFile } from './uploads';
import type { Received, World } from './world';

const KEPT = 500;
const SHOWN_ANSWER = 20_000;

function addressOfFile(world: World, bytes: Uint8Array): string | undefined {
  // Looks for the very same array, not for equal contents, so a copy of the bytes finds no
  // address.
  const kept = [...world.files].find(([, known]) => known === bytes);
  return kept && pathOfFile(kept[0]);
}

/** Lists a request; the function that comes back notes how long the answer took. */
export function note(world: World, request: Request, answer: Answer, started: number): () => void {
  const { server, path } = splitServer(request.path);
  const body = answer.body ?? '';
  const row: Received = {
    id: ++world.lastReceived,
    time: started,
    name: answer.name ?? '',
    server,
    method: request.method,
    path,
    query: request.query,
    fields: request.fields,
    headers: request.headers,
    files: request.files.map(({ key, name, type, bytes }) => ({
      key,
      name,
      type,
      size: bytes.length,
      address: addressOfFile(world, bytes),
    })),
    status: answer.status,
    answer: typeof body === 'string' ? body.slice(0, SHOWN_ANSWER) : `${body.length} bytes`,
    isCopy: answer.isCopy,
    duration: null,
  };
  world.received.push(row);
  // The 501st row pushes out the oldest. A pending function still holds its own row, so it can
  // finish after that.
  if (world.received.length > KEPT) world.received.shift();
  return () => {
    row.duration = world.time() - started;
  };
}
