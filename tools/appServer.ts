import { createReadStream, existsSync, readFileSync, statSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import path from 'node:path';

const TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.mp3': 'audio/mpeg',
  '.otf': 'font/otf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.woff2': 'font/woff2',
};

/** The build leaves packed copies beside its files. The first one that the browser takes is sent. */
const PACKINGS = [
  { name: 'br', ending: '.br' },
  { name: 'gzip', ending: '.gz' },
];

/** Listens on the wanted port or, where that is taken, on the next free one. */
export function listen(server: Server, port: number, host: string): Promise<number> {
  return new Promise((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) => {
      if (error.code === 'EADDRINUSE' && port !== 0 && port < 65535) resolve(listen(server, port + 1, host));
      else reject(error);
    });
    server.listen(port, host, () => {
      const address = server.address();
      resolve(typeof address === 'object' && address ? address.port : port);
    });
  });
}

/** First and last byte of the part that a player asks for. Safari plays nothing that comes in one piece. */
function partOf(wanted: string | undefined, size: number): { start: number; end: number } | undefined {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(wanted ?? '') ?? [];
  if (!first && !last) return undefined;
  const start = first ? Number(first) : Math.max(0, size - Number(last));
  return { start, end: first && last ? Math.min(Number(last), size - 1) : size - 1 };
}

/** Addresses may hold what no file can be called, and then the system throws. */
function fileSize(file: string): number | undefined {
  try {
    const found = statSync(file);
    return found.isFile() ? found.size : undefined;
  } catch {
    return undefined;
  }
}

export interface AppServer {
  url: string;
  close(): Promise<void>;
}

/** Serves a browser build, telling the page where the local service is. */
export async function serveApp(folder: string, service: string, port: number, host = 'localhost'): Promise<AppServer> {
  const start = `<head><script>window.kivoService=${JSON.stringify(service)}</script>`;
  const index = path.join(folder, 'index.html');
  const readPage = () => readFileSync(index, 'utf8').replace('<head>', () => start);
  let page = readPage();
  const server = createServer((request, response) => {
    let name: string;
    try {
      name = decodeURIComponent(new URL(request.url ?? '/', 'http://app').pathname);
    } catch {
      response.writeHead(400).end();
      return;
    }
    const file = path.join(folder, path.normalize(name));
    const found = file.startsWith(folder + path.sep) ? fileSize(file) : undefined;
    if (found === undefined || file === index) {
      // The app has no paths of its own: whatever is no file is the app.
      const missing = path.extname(name) !== '' && file !== index;
      // A build made meanwhile names its files otherwise, and for a moment it has not put them there.
      if (existsSync(index)) page = readPage();
      response.writeHead(missing ? 404 : 200, { 'Content-Type': TYPES['.html'], 'Cache-Control': 'no-store' });
      response.end(missing ? 'Not found' : page);
      return;
    }
    const accepted = String(request.headers['accept-encoding']);
    const packing = PACKINGS.find((each) => accepted.includes(each.name) && existsSync(file + each.ending));
    const sent = file + (packing?.ending ?? '');
    const size = fileSize(sent) ?? 0;
    const part = packing ? undefined : partOf(request.headers.range, size);
    if (part && part.start > part.end) {
      response.writeHead(416, { 'Content-Range': `bytes */${size}` }).end();
      return;
    }
    response.writeHead(part ? 206 : 200, {
      'Content-Type': TYPES[path.extname(file)] ?? 'application/octet-stream',
      'Content-Length': part ? part.end - part.start + 1 : size,
      'Accept-Ranges': 'bytes',
      ...(part && { 'Content-Range': `bytes ${part.start}-${part.end}/${size}` }),
      ...(packing && { 'Content-Encoding': packing.name }),
      Vary: 'Accept-Encoding',
      // The bundler puts a hash into the names of all files under these two folders.
      'Cache-Control': /^\/(_expo|assets)\//.test(name) ? 'public, max-age=31536000, immutable' : 'no-cache',
    });
    createReadStream(sent, part)
      .on('error', () => response.destroy())
      .pipe(response);
  });
  const taken = await listen(server, port, host);
  return {
    url: `http://${host}:${taken}`,
    close: () =>
      new Promise((resolve) => {
        server.close(() => resolve());
        server.closeAllConnections();
      }),
  };
}
