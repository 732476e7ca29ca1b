import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Sleep } from '../src/foundation/timing';
import { drawnFiles, FILES } from './drawnFiles';
import { handle } from './handle';
import type { Answer } from './http';
import { createWorld } from './newWorld';
import { parse, Refused } from './parse';
import { note } from './received';
import { openState } from './stateFile';
import type { World } from './world';

const MAX_BODY = 20 * 1024 * 1024;

const ALLOWED_HEADERS = [
  'from-client',
  'client-version',
  'locale',
  'country',
  'user-latitude',
  'user-longitude',
  'userid',
  'uuid',
  'sign',
  'content-type',
  'cache-control',
  'pragma',
  'authorization',
  'last-event-id',
  'idempotency-key',
].join(', ');

export type ServiceOptions = {
  /** 0 takes any free port. */
  port?: number;
  host?: string;
  /** File that keeps the world over restarts. */
  state?: string;
  world?: World;
  isTrial?: boolean;
};

export type Service = { url: string; port: number; world: World; close(): Promise<void> };

async function readBody(incoming: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of incoming) {
    size += (chunk as Buffer).length;
    // The rest is still read, so that the sender gets the answer instead of a broken line.
    if (size <= MAX_BODY) chunks.push(chunk as Buffer);
    else if (size > 10 * MAX_BODY) throw new Refused(413, 'Body too large');
  }
  if (size > MAX_BODY) throw new Refused(413, 'Body too large');
  return Buffer.concat(chunks);
}

const isTesterPath = (path: string) => path === '/' || path === '/tester' || path.startsWith('/tester/');

/** Web pages of any origin may use the service, but only its own page may use the controls. */
function crossOriginHeaders(path: string): Record<string, string> {
  if (isTesterPath(path)) return {};
  return {
    'access-control-allow-origin': '*',
    'access-control-allow-methods': 'GET, POST, PUT, PATCH, DELETE',
    'access-control-allow-headers': ALLOWED_HEADERS,
    'access-control-max-age': '600',
  };
}

async function send(answer: Answer, path: string, outgoing: ServerResponse): Promise<void> {
  if (answer.delay) await Sleep(answer.delay);
  if (answer.cut === 'silent') outgoing.destroy();
  if (outgoing.destroyed) return;
  const headers = { 'cache-control': 'no-store', ...crossOriginHeaders(path), ...answer.headers };
  if (answer.stream) {
    outgoing.writeHead(200, { ...headers, 'content-type': 'text/event-stream' });
    outgoing.write(':\n\n');
    const end = answer.stream((event) => outgoing.write(`data: ${JSON.stringify(event)}\n\n`));
    outgoing.on('close', end);
    return;
  }
  const body = Buffer.from(answer.body ?? '');
  outgoing.writeHead(answer.status, { ...headers, 'content-length': answer.cut ? body.length + 1 : body.length });
  if (answer.cut) {
    outgoing.flushHeaders();
    await Sleep(20);
    outgoing.destroy();
    return;
  }
  outgoing.end(body);
}

export async function startService(options: ServiceOptions = {}): Promise<Service> {
  const host = options.host ?? '127.0.0.1';
  const world = options.world ?? createWorld();
  world.isTrial = options.isTrial ?? world.isTrial;
  world.drawn = drawnFiles(FILES);
  const stateFile = options.state ? openState(options.state, world) : undefined;

  const server = createServer((incoming, outgoing) => {
    void (async () => {
      const started = world.time();
      const path = (incoming.url ?? '/').split('?')[0];
      try {
        if (incoming.method === 'OPTIONS') {
          incoming.resume();
          await send({ status: 204 }, path, outgoing);
          return;
        }
        const request = await parse(incoming.method, incoming.url, incoming.headers, await readBody(incoming));
        const answer = handle(request, world);
        const finish = isTesterPath(path) ? undefined : note(world, request, answer, started);
        stateFile?.changed();
        await send(answer, path, outgoing);
        finish?.();
      } catch (error) {
        const status = error instanceof Refused ? error.status : 500;
        if (status === 500) console.error(error);
        if (outgoing.headersSent) outgoing.destroy();
        else
          await send(
            { status, body: error instanceof Refused ? error.message : 'Fault in the service' },
            path,
            outgoing,
          );
      }
    })();
  });
  // A browser repeats a request by itself when a kept-open line closes under it, so lines stay open for long.
  server.keepAliveTimeout = 120_000;
  server.headersTimeout = 125_000;

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(options.port ?? 0, host, resolve);
  });
  const { port } = server.address() as AddressInfo;
  const name = host === '127.0.0.1' || host === '0.0.0.0' || host === '::' ? 'localhost' : host;
  return {
    url: `http://${name}:${port}`,
    port,
    world,
    async close() {
      stateFile?.save();
      const closed = new Promise((resolve) => server.close(resolve));
      server.closeAllConnections();
      await closed;
    },
  };
}
