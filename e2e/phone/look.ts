/**
 * Shows pages as a browser, an iPhone and an Android phone draw them, side by side:
 * npm run phones -- [names or parts of them] [en|ko|th] [390x844] [letters=1.3]
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { chromium } from '@playwright/test';
import { createCanvas, loadImage, type Canvas, type Image } from '@napi-rs/canvas';
import { startService } from '../../service/server';
import { serveApp } from '../../tools/appServer';
import { build } from '../../tools/build';
import { findBrowser } from '../../tools/browser.mjs';
import { logIn, START } from '../journey';
import { oddities } from './odd';
import { become, leave, NUMBERS, openerOf, PAGES, type Opener, type Visitor } from './pages';
import { paint } from './paint';
import { startPhone } from './phone';
import { openService } from './service';
import type { Os } from './types';
import { localeOf, REGIONS, translations, type Language } from './words';

// As in the browser beside them.
process.env.TZ = 'Asia/Seoul';

const FOLDER = path.resolve('.cache/phones');
const GAP = 6;

const given = process.argv.slice(2);
const language = (given.find((one) => one in REGIONS) ?? 'en') as Language;
const [width, height] = (given.find((one) => /^\d+x\d+$/.test(one)) ?? '390x844').split('x').map(Number) as [
  number,
  number,
];
const fontScale = Number(given.find((one) => one.startsWith('letters='))?.slice('letters='.length) ?? 1);
const names = given.filter((one) => !(one in REGIONS) && !/^\d+x\d+$|=/.test(one));

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
type Viewer = Opener & {
  name: string;
  wait: (ms: number) => Promise<unknown>;
  become: (visitor: Visitor) => Promise<unknown>;
  shot: () => Promise<{ picture: Canvas | Image; notes: string[] }>;
};

async function phoneViewer(os: Os): Promise<Viewer> {
  const service = openService();
  const phone = await startPhone(os, service, { width, height, locale: localeOf(language), fontScale });
  await phone.see(translations('Start', language));
  return {
    ...openerOf(phone, language),
    name: os,
    wait: phone.wait,
    become: (visitor) => become(phone, visitor),
    async shot() {
      // What comes a moment after its page belongs to it.
      await phone.wait(700);
      await phone.rest();
      const notes = [...phone.faults.splice(0), ...oddities(phone.placed())];
      return { picture: await paint(phone.placed(), phone.device, phone.keyboard(), service.load), notes };
    },
  };
}

async function browserViewer(): Promise<Viewer> {
  const service = await startService({ port: 0 });
  const app = await serveApp(path.resolve('dist/web-development'), service.url, 0);
  const browser = await chromium.launch({
    executablePath: findBrowser().browser,
    args: ['--enable-unsafe-swiftshader', '--use-fake-ui-for-media-stream', '--use-fake-device-for-media-stream'],
  });
  const tab = await browser.newPage({
    viewport: { width, height },
    locale: `${language}-${REGIONS[language]}`,
    timezoneId: 'Asia/Seoul',
    hasTouch: true,
    geolocation: START,
    permissions: ['geolocation', 'camera'],
    baseURL: app.url,
  });
  // What runs inside the page is packed here with names for its functions.
  await tab.addInitScript('globalThis.__name = (given) => given');
  await tab.goto('/');
  const words = (text: string) =>
    translations(text, language)
      .map((one) => tab.getByText(new RegExp(`^${one.replace(/[+?.()]/g, '\\$&')}`)))
      .reduce((all, one) => all.or(one))
      .last();
  await words('Start').waitFor();
  const run = (name: string, props?: unknown) =>
    tab.evaluate(([one, values]) => void window.foundation.ExcuteAppFunction(one, values as object), [
      name,
      props,
    ] as const);
  return {
    name: 'browser',
    wait,
    command: run,
    press: (text) => words(text).click({ timeout: 8000 }),
    type: (text) => tab.keyboard.type(text, { delay: 20 }),
    pressPin: (label) => tab.getByRole('button', { name: label, exact: true }).click({ timeout: 8000 }),
    async become(visitor) {
      if (NUMBERS[visitor]) await logIn(tab, NUMBERS[visitor]);
      if (visitor !== 'riding') return;
      await tab.evaluate(() => window.foundation.SetLocalCacheValue('locationItemScanType', 'number'));
      await run('StartRiding', { locationItem: { scooter_number: '123456' } });
    },
    async shot() {
      await wait(700);
      return { picture: await loadImage(await tab.screenshot()), notes: [] };
    },
  };
}

async function look(): Promise<void> {
  await Promise.all([
    build({ platform: 'web', development: true }),
    build({ platform: 'android', development: false }),
    build({ platform: 'ios', development: false }),
  ]);
  mkdirSync(FOLDER, { recursive: true });
  const viewers = await Promise.all([browserViewer(), phoneViewer('ios'), phoneViewer('android')]);
  const each = <Value>(name: string, act: (viewer: Viewer) => Promise<Value> | Value) =>
    Promise.all(
      viewers.map(async (viewer) => {
        try {
          return await act(viewer);
        } catch (error) {
          console.log(`${name} on ${viewer.name}: ${String(error).split('\n')[0]}`);
          return undefined;
        }
      }),
    );

  for (const visitor of Object.keys(PAGES) as Visitor[]) {
    const wanted = PAGES[visitor].filter(({ name }) => !names.length || names.some((one) => name.includes(one)));
    if (!wanted.length) continue;
    await each(visitor, ({ become }) => become(visitor));
    await each(visitor, (viewer) => viewer.wait(visitor === 'riding' ? 3000 : 500));
    for (const { name, open } of wanted) {
      await each(name, open);
      const shots = await each(name, ({ shot }) => shot());
      const sheet = createCanvas((width + GAP) * viewers.length - GAP, height);
      const ctx = sheet.getContext('2d');
      shots.forEach((shot, place) => {
        if (shot) ctx.drawImage(shot.picture, place * (width + GAP), 0, width, height);
        for (const note of shot?.notes ?? []) console.log(`${name} on ${viewers[place]!.name}: ${note}`);
      });
      const file = path.join(FOLDER, `${name}-${language}-${width}x${height}.png`);
      writeFileSync(file, sheet.toBuffer('image/png'));
      console.log(file);
      await each(name, async (viewer) => {
        await leave(viewer, visitor);
        await viewer.wait(500);
      });
    }
  }
}

look().then(
  () => process.exit(),
  (error) => {
    console.error(error);
    process.exit(1);
  },
);
