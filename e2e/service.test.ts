/*
 * Talks to the service and to the app's server over plain HTTP and checks statuses, headers and
 * bodies. Each test gets a fresh service from the hook, which is closed afterwards; servers that a
 * test starts by itself it also closes by itself. `form` and `control` build the two kinds of POST
 * used here, multipart fields and JSON to the controls.
 */
import { mkdtempSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { gunzipSync } from 'node:zlib';
import { expect, test } from '@playwright/test';
import { startService, type Service } from '../service/server';
import { PING_WORD } from '../src/api/agreed';
import { serveApp } from '../tools/appServer';

// The service over HTTP, as any program sees it. Only the last test needs a browser.

let service: Service;

test.beforeEach(async () => {
  service = await startService();
});
test.afterEach(() => service.close());

/**
 * No content type is set, because fetch has to write it together with the boundary that it chooses
 * for the form.
 */
const form = (fields: Record<string, string | Blob>) => {
  const body = new FormData();
  for (const [key, value] of Object.entries(fields)) body.append(key, value);
  return { method: 'POST', body };
};

const control = (name: string, body: object, headers = {}) =>
  fetch(`${service.url}/tester/${name}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', ...headers },
    body: JSON.stringify(body),
  });

test('it goes on running after every request that it cannot take', async () => {
  const garbled = { method: 'POST', headers: { 'content-type': 'multipart/form-data; boundary=x' }, body: 'garbled' };
  expect((await fetch(`${service.url}/api/v1/certify/sms`, garbled)).status).toBe(400);
  // 21 MB is more than the service accepts, so it answers 413.
  const large = form({ image: new Blob([new Uint8Array(21 * 1024 * 1024)]) });
  expect((await fetch(`${service.url}/upload`, large)).status).toBe(413);
  expect((await fetch(`${service.url}/api/v1/nothing`)).status).toBe(404);
  // An incomplete percent escape, which cannot be decoded.
  expect((await fetch(`${service.url}/%E0%A4%A`)).status).toBe(404);
  // The slashes are escaped because fetch would resolve a plain `../` itself before sending.
  expect((await fetch(`${service.url}/..%2f..%2fpackage.json`)).status).toBe(404);
  // A lookup in a plain object would find this inherited name, though nothing is stored under it.
  expect((await fetch(`${service.url}/__proto__`)).status).toBe(404);
  // An ordinary request at the end shows that the service is still running.
  expect(await (await fetch(`${service.url}/ping.html`)).text()).toBe(PING_WORD);
});

test("the app's server sends the part of a sound that a player asks for, and outlives names that no file can have", async () => {
  const folder = mkdtempSync(path.join(tmpdir(), 'kivo-app-'));
  writeFileSync(path.join(folder, 'index.html'), '<head></head>');
  writeFileSync(path.join(folder, 'ring.mp3'), '0123456789');
  // Port 0 lets the system choose a free port; `app.url` tells which.
  const app = await serveApp(folder, service.url, 0);
  const part = async (range: string) => {
    const answer = await fetch(`${app.url}/ring.mp3`, { headers: { range } });
    return [answer.status, answer.headers.get('content-range'), await answer.text()];
  };
  // The sound has ten bytes, numbered 0 to 9, and the end of a range is included. So 0-1 gives two
  // bytes, 7- the last three and -2 the last two, while 10- begins behind the end and gets 416.
  expect(await part('bytes=0-1')).toEqual([206, 'bytes 0-1/10', '01']);
  expect(await part('bytes=7-')).toEqual([206, 'bytes 7-9/10', '789']);
  expect(await part('bytes=-2')).toEqual([206, 'bytes 8-9/10', '89']);
  expect(await part('bytes=10-')).toEqual([416, 'bytes */10', '']);
  for (const name of ['%00', 'a'.repeat(5000)]) expect((await fetch(`${app.url}/${name}`)).status).toBe(200);
  await app.close();
});

test('pages of other origins may send requests but not use the controls', async () => {
  const preflight = (place: string) => fetch(`${service.url}${place}`, { method: 'OPTIONS' });
  expect((await preflight('/api/v1/user')).headers.get('access-control-allow-headers')).toContain('userid');
  for (const place of ['/tester/clock', '/tester/requests', '/']) {
    expect((await preflight(place)).headers.has('access-control-allow-origin')).toBe(false);
  }
  expect((await control('clock', { add: 5 }, { origin: 'http://elsewhere.example' })).status).toBe(403);
  // A browser may send a form to another origin without asking first, which it may not do with
  // JSON. The controls therefore refuse a form even without a foreign origin.
  expect((await fetch(`${service.url}/tester/clock`, form({ add: '5' }))).status).toBe(400);
  expect((await fetch(`${service.url}/staging/tester/requests`)).status).toBe(404);
});

test('a changed document is published packed, with this address in it', async () => {
  const download = async () => {
    const answer = await fetch(`${service.url}/ScriptData_live_V3.json.compressed.test.gz`);
    // With a `content-encoding` header, fetch would unpack the body itself and `gunzipSync` would
    // fail on the result.
    expect(answer.headers.has('content-encoding')).toBe(false);
    return JSON.parse(gunzipSync(Buffer.from(await answer.arrayBuffer())).toString());
  };
  expect((await download()).API_ENDPOINT.production.base_url.api).toBe(service.url);
  const change = { type: 'live', version: '9.9', set: { 'SERVER_INFO^server_maintenance^doing': true } };
  await control('documents', change);
  const changed = await download();
  expect([changed.SCRIPT_INFO.version, changed.SERVER_INFO.server_maintenance.doing]).toEqual(['9.9', true]);
  await control('documents', { type: 'live', broken: true });
  // The broken document fails while being unpacked or parsed, so the download as a whole rejects.
  await expect(download()).rejects.toThrow();
});

test('the world outlives a restart, and a damaged file is kept beside a new world', async () => {
  const folder = mkdtempSync(path.join(tmpdir(), 'kivo-'));
  const state = path.join(folder, 'world.json');
  // The picture claims to be HTML but has to come back as `application/octet-stream`, so that a
  // browser does not show it as a page. Both uploads use the same key, and the later content must
  // win.
  const photo = (content: string) => form({ key: 'uploads/a b.jpg', file: new Blob([content], { type: 'text/html' }) });

  const first = await startService({ state });
  await fetch(`${first.url}/upload`, photo('earlier picture'));
  // Each service is closed before the next one opens the same state file.
  await first.close();
  const between = await startService({ state });
  await fetch(`${between.url}/upload`, photo('picture'));
  await between.close();
  const second = await startService({ state });
  const kept = await fetch(`${second.url}/uploads/a%20b.jpg`);
  expect([await kept.text(), kept.headers.get('content-type')]).toEqual(['picture', 'application/octet-stream']);
  await second.close();

  // The first 100 characters are no longer a complete document, which imitates a file cut off
  // while being written.
  writeFileSync(state, readFileSync(state, 'utf8').slice(0, 100));
  const told: string[] = [];
  const { error } = console;
  console.error = (text: string) => told.push(text);
  // The real `console.error` is put back even if the start fails; otherwise later messages would
  // vanish into `told`.
  const third = await startService({ state }).finally(() => (console.error = error));
  // Nine riders are what a new world begins with.
  expect(third.world.state.riders).toHaveLength(9);
  await third.close();
  const [damaged] = readdirSync(folder).filter((name) => name.includes('damaged'));
  expect(told.join()).toContain(path.join(folder, damaged));
});

test('markup in any field shows as text on the page of requests', async ({ page }) => {
  // If this became a real element, its image would fail to load and set `window.hit`.
  const markup = '<img src=x onerror="window.hit=1">';
  await fetch(`${service.url}/analytics?q=${encodeURIComponent(markup)}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', 'from-client': markup },
    body: JSON.stringify({ kind: markup, name: markup, params: { [markup]: markup } }),
  });
  await page.goto(service.url);
  // Waiting for the row comes first, because an empty page would pass the next two checks without
  // proving anything.
  await expect(page.locator('#requests tbody tr')).toHaveCount(1);
  // The image `#code` belongs to the page itself and is left out of the count.
  await expect(page.locator('img:not(#code)')).toHaveCount(0);
  expect(await page.evaluate(() => 'hit' in window)).toBe(false);
});
