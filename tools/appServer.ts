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

export interface AppServer {
  url: string;
  close(): Promise<void>;
}

/** Serves a browser build, telling the page where the local service is. */
export async function serveApp(folder: string, service: string, port: number, host = 'localhost'): Promise<AppServer> {
  const start = `<head><script>window.kivoService=${JSON.stringify(service)}</script>`;
  const index = path.join(folder, 'index.html');
  const page = readFileSync(index, 'utf8').replace('<head>', () => start);
  const server = createServer((request, response) => {
    let name: string;
    try {
      name = decodeURIComponent(new URL(request.url ?? '/', 'http://app').pathname);
    } catch {
      response.writeHead(400).end();
      return;
    }
    const file = path.join(folder, path.normalize(name));
    const found = file.startsWith(folder + path.sep) ? statSync(file, { throwIfNoEntry: false }) : undefined;
    if (!found?.isFile() || file === index) {
      // The app has no paths of its own: whatever is no file is the app.
      const missing = path.extname(name) !== '' && file !== index;
      response.writeHead(missing ? 404 : 200, { 'Content-Type': TYPES['.html'], 'Cache-Control': 'no-store' });
      response.end(missing ? 'Not found' : page);
      return;
    }
    const accepted = String(request.headers['accept-encoding']);
    const packing = PACKINGS.find((each) => accepted.includes(each.name) && existsSync(file + each.ending));
    const sent = file + (packing?.ending ?? '');
    response.writeHead(200, {
      'Content-Type': TYPES[path.extname(file)] ?? 'application/octet-stream',
      'Content-Length': statSync(sent).size,
      ...(packing && { 'Content-Encoding': packing.name }),
      Vary: 'Accept-Encoding',
      // The bundler puts a hash into the names of all files under these two folders.
      'Cache-Control': /^\/(_expo|assets)\//.test(name) ? 'public, max-age=31536000, immutable' : 'no-cache',
    });
    createReadStream(sent).pipe(response);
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
