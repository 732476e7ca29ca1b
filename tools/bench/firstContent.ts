/**
 * How long the browser needs to the first content of the app, beside an empty react-native-web page made by the same
 * bundler, in one run. Run by hand: the figures depend on the computer.
 */
import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync, symlinkSync, writeFileSync, cpSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { chromium } from '@playwright/test';
import { serveApp } from '../appServer';
import { findBrowser } from '../browser.mjs';
import { build, ROOT } from '../build';

const ROUNDS = 9;

function emptyPage(): string {
  const folder = mkdtempSync(path.join(tmpdir(), 'kivo-empty-'));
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
registerRootComponent(() => createElement(Text, null, 'empty'));`,
  );
  execFileSync(process.execPath, [path.join(ROOT, 'node_modules/expo/bin/cli'), 'export', '-p', 'web'], {
    cwd: folder,
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
    stdio: 'ignore',
  });
  return folder;
}

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

async function main() {
  const empty = emptyPage();
  const servers = {
    empty: await serveApp(path.join(empty, 'dist'), '', 0),
    app: await serveApp(await build({ platform: 'web', development: false }), '', 0),
  };
  const browser = await chromium.launch({ executablePath: findBrowser().browser });
  const times: Record<string, number[]> = { empty: [], app: [] };
  for (let round = 0; round < ROUNDS; round += 1) {
    for (const [name, server] of Object.entries(servers)) {
      const page = await (await browser.newContext({ viewport: { width: 390, height: 844 } })).newPage();
      await page.goto(server.url);
      const paint = () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime;
      await page.waitForFunction(paint);
      times[name].push((await page.evaluate(paint)) ?? Number.NaN);
      await page.context().close();
    }
  }
  await browser.close();
  for (const server of Object.values(servers)) await server.close();
  rmSync(empty, { recursive: true });
  const [base, app] = [median(times.empty), median(times.app)];
  console.log(
    `First content: empty page ${base.toFixed(0)} ms, app ${app.toFixed(0)} ms, ratio ${(app / base).toFixed(2)}`,
  );
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
