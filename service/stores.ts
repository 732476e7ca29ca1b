/*
 * Keeps what the app stores, reports and subscribes to in world.state, and answers a few fixed
 * addresses beside that. A document is saved under its whole path, and a collection is not saved
 * at all: it is gathered from the document paths when it is read.
 */
import { PING_WORD } from '../src/api/agreed';
import { json, notFound, text } from './http';
import { route, type Route } from './route';
import { now, type World } from './world';

const KEPT_ENTRIES = 500;

function collection(world: World, path: string, orderBy: string | undefined, limit: number): unknown[] {
  // The closing slash matters: for the path 'a', 'a/1' belongs to the collection, while 'ab/1'
  // does not, and 'a/1/b/2' is dropped as it lies deeper.
  const prefix = `${path}/`;
  const documents = Object.entries(world.state.documents)
    .filter(([key]) => key.startsWith(prefix) && !key.slice(prefix.length).includes('/'))
    .map(([, document]) => document as Record<string, unknown>);
  // The highest value comes first, and a document without the field counts as 0.
  if (orderBy) documents.sort((a, b) => Number(b[orderBy] ?? 0) - Number(a[orderBy] ?? 0));
  return documents.slice(0, limit);
}

const texts = (value: unknown): string[] => (Array.isArray(value) ? value.map(String) : []);

/** What the app writes to and, apart from documents, never reads again. */
export const storeRoutes: Route[] = [
  route('PUT /store/{path*}', 'STORE', ({ world, path, request }) => {
    // JSON has no undefined, so a missing body is kept as null and the path still exists.
    world.state.documents[path.path] = request.json ?? null;
    return json({});
  }),
  route('GET /store/{path*}', 'STORE', ({ world, path, request }) => {
    // Asks for the key and not for the value, so a stored null is answered as a document.
    if (Object.hasOwn(world.state.documents, path.path)) return json(world.state.documents[path.path]);
    const { orderBy, limit } = request.query;
    const documents = collection(world, path.path, orderBy, Number(limit) || KEPT_ENTRIES);
    // A document has an even number of segments, a collection an odd one and may be empty.
    return documents.length > 0 || path.path.split('/').length % 2 === 1 ? json(documents) : notFound();
  }),
  route('POST /analytics', 'ANALYTICS', ({ world, request }) => {
    const entry = (request.json ?? {}) as { kind?: string; name?: string; params?: unknown };
    const { analytics } = world.state;
    analytics.push({ kind: entry.kind ?? '', name: entry.name ?? '', params: entry.params ?? null, time: now(world) });
    // Each call adds one entry, so dropping the oldest one is enough to hold the limit.
    if (analytics.length > KEPT_ENTRIES) analytics.shift();
    return json({});
  }),
  route('POST /push/topics', 'PUSH_TOPICS', ({ world, request }) => {
    const body = (request.json ?? {}) as { token?: string; subscribe?: unknown; unsubscribe?: unknown };
    const token = String(body.token ?? '');
    const topics = new Set(world.state.topics[token]);
    for (const topic of texts(body.subscribe)) topics.add(topic);
    // Runs after the additions: a topic named in both lists ends up unsubscribed.
    for (const topic of texts(body.unsubscribe)) topics.delete(topic);
    world.state.topics[token] = [...topics];
    return json({});
  }),
  route('GET /testUserData_V2.json', 'TESTERS', ({ world }) => json(world.state.testers)),
  route('GET /ping.html', 'PING', () => text(PING_WORD, 'text/html; charset=utf-8')),
  route('GET /generate_204', 'REACHABILITY', () => ({ status: 204 })),
  route('HEAD /generate_204', 'REACHABILITY', () => ({ status: 204 })),
];
