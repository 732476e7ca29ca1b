/**
 * What a first visit in the browser waits for and loads, beside a react-native-web page with nothing but a button made by the
 * same bundler, in one run. The pages time themselves, because a browser under remote control parses the whole script once more
 * as soon as any error is caught.
 */
import { execFileSync, spawn } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { json } from 'node:stream/consumers';
import { startService } from '../../service/server';
import { DEFAULT_LOCATION } from '../../src/foundation/place/geo';
import { listen, serveApp } from '../appServer';
import { findBrowser } from '../browser.mjs';
import { build, pack, ROOT } from '../build';
import { median, sayRatio } from './shared/compare';

const ROUNDS = 11;
const LONGEST_RUN = 120_000;

interface Times {
  /** Something is to be seen: for the app its splash picture, which lies in the page itself. */
  content: number;
  /** What React drew first is to be seen. */
  drawing: number;
  /** A press on a button would reach it. */
  usable: number;
  /** Loaded from the app's own host until the first screen stood still. */
  kilobytes: number;
}

function emptyPage(folder: string): void {
  symlinkSync(path.join(ROOT, 'node_modules'), path.join(folder, 'node_modules'));
  for (const file of ['package.json', 'tsconfig.json']) cpSync(path.join(ROOT, file), path.join(folder, file));
  writeFileSync(
    path.join(folder, 'app.json'),
    JSON.stringify({ expo: { name: 'empty', slug: 'empty', web: { bundler: 'metro' } } }),
  );
  writeFileSync(
    path.join(folder, 'index.ts'),
    `import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { Text } from 'react-native';
registerRootComponent(() => createElement(Text, { role: 'button' }, 'empty'));`,
  );
  execFileSync(process.execPath, [path.join(ROOT, 'node_modules/expo/bin/cli'), 'export', '-p', 'web'], {
    cwd: folder,
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
    stdio: 'ignore',
  });
}

/**
 * Sends the page's times to the collector, whose answer is the next page. The rider has allowed everything, and his position
 * comes at once.
 */
const timing = (collector: string) => `<script>
  const position = { coords: ${JSON.stringify({ ...DEFAULT_LOCATION, accuracy: 5 })}, timestamp: Date.now() };
  navigator.geolocation.getCurrentPosition = (tell) => tell(position);
  navigator.geolocation.watchPosition = (tell) => tell(position);
  navigator.permissions.query = async () => ({ state: 'granted' });

  let drawing;
  const send = async (usable) => {
    const [content] = performance.getEntriesByName('first-contentful-paint');
    const files = [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')];
    const kilobytes = files.reduce((sum, file) => sum + file.transferSize, 0) / 1024;
    const body = JSON.stringify({ content: content.startTime, drawing, usable, kilobytes });
    location = await (await fetch('${collector}', { method: 'POST', body })).text();
  };
  const isUsable = (button) => {
    const { x, y, width, height } = button.getBoundingClientRect();
    return button.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  };
  const look = setInterval(() => {
    if (!Array.from(document.querySelectorAll('[role="button"]')).some(isUsable)) return;
    clearInterval(look);
    setTimeout(send, 1500, performance.now());
  }, 4);
  new MutationObserver((_, observer) => {
    if (!document.getElementById('root')?.firstChild) return;
    observer.disconnect();
    requestAnimationFrame(() => {
      // Its turn comes right after the frame has been painted.
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => {
        drawing = performance.now();
      };
      port2.postMessage(0);
    });
  }).observe(document, { childList: true, subtree: true });
</script>`;

async function main() {
  const work = mkdtempSync(path.join(tmpdir(), 'kivo-bench-'));
  const [empty, app] = ['empty', 'app'].map((name) => mkdtempSync(path.join(work, name)));
  emptyPage(empty);
  await pack(path.join(empty, 'dist'));
  cpSync(await build({ platform: 'web', development: false }), path.join(app, 'dist'), { recursive: true });
  const service = await startService({ port: 0 });

  const measured: Record<string, Times[]> = { empty: [], app: [] };
  let turn = 0;
  /** A host name and a port that the browser has not seen: nothing is in a cache, and the page gets a process of its own. */
  const nextPage = async () => {
    const name = turn++ % 2 ? 'app' : 'empty';
    const { url } = await serveApp(path.join({ empty, app }[name]!, 'dist'), service.url, 0);
    return url.replace('localhost', `${name}.localhost`);
  };
  let finish = () => {};
  const finished = new Promise<void>((resolve) => (finish = resolve));
  const take = async (request: IncomingMessage, response: ServerResponse) => {
    const times = (await json(request)) as Times;
    // The first page of each kind only warms the browser up.
    if (turn > 2) measured[turn % 2 ? 'empty' : 'app'].push(times);
    if (turn === 2 * (ROUNDS + 1)) finish();
    else response.writeHead(200, { 'Access-Control-Allow-Origin': '*' }).end(await nextPage());
  };
  const collector = createServer((request, response) => void take(request, response));
  const script = timing(`http://localhost:${await listen(collector, 0, 'localhost')}`);
  for (const folder of [empty, app]) {
    const index = path.join(folder, 'dist/index.html');
    writeFileSync(
      index,
      readFileSync(index, 'utf8').replace('<head>', () => `<head>${script}`),
    );
  }

  const program = findBrowser().browser;
  if (!program) throw new Error('No Chromium found.');
  const browser = spawn(
    program,
    [
      '--headless',
      '--no-sandbox',
      '--no-first-run',
      '--remote-debugging-port=0',
      '--window-size=390,844',
      `--user-data-dir=${path.join(work, 'browser')}`,
      await nextPage(),
    ],
    { stdio: 'ignore', detached: true },
  );
  const ended = new Promise((resolve) => browser.once('exit', resolve));
  const timer = setTimeout(finish, LONGEST_RUN);
  await finished;
  clearTimeout(timer);
  // The program may be a script that starts the browser proper: both are one group.
  if (browser.pid) process.kill(-browser.pid);
  await ended;
  rmSync(work, { recursive: true, force: true, maxRetries: 5 });
  if (measured.app.length === 0) throw new Error('No page told its times.');

  const figure = (name: string, key: keyof Times) => median(measured[name].map((times) => times[key]));
  for (const name of ['empty', 'app']) {
    const [content, drawing, usable, size] = (['content', 'drawing', 'usable', 'kilobytes'] as const).map((key) =>
      figure(name, key).toFixed(0),
    );
    console.log(
      `${name.padEnd(6)} first content ${content} ms, drawn by React ${drawing} ms, usable ${usable} ms, ${size} KB`,
    );
  }
  const beside = (what: string, limit: number, key: keyof Times) =>
    sayRatio(`${what} beside an empty page`, limit, figure('app', key), figure('empty', key));
  beside('What React draws first', 3.2, 'drawing');
  beside('A home that can be used', 8, 'usable');
  process.exit(0);
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
