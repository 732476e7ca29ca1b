import { defineConfig } from '@playwright/test';
import { findBrowser } from './tools/browser.mjs';
import { forgetSettings } from './tools/settings.cjs';

forgetSettings();

const { browser, problem } = findBrowser();
if (!browser) throw new Error(problem);

/** These run the phones' bundles, which take long to build. */
const PHONES = /phone\w*\.test\.ts$/;

/** Journeys play builds of today's sources. `name` ends the name of the test that makes them. */
const buildsFirst = (name: string) => ({
  name: `build for ${name}`,
  testMatch: 'builds.ts',
  grep: new RegExp(`${name}$`),
});

export default defineConfig({
  testDir: 'e2e',
  outputDir: '.cache/journeys',
  fullyParallel: true,
  workers: 4,
  // Also the longest journey on a machine that is busy with other things.
  timeout: 120_000,
  // A first page alone takes a busy machine more than ten seconds.
  expect: { timeout: 30_000 },
  projects: [
    buildsFirst('browser'),
    buildsFirst('phones'),
    { name: 'browser', testIgnore: PHONES, dependencies: ['build for browser'] },
    { name: 'phones', testMatch: PHONES, dependencies: ['build for phones'] },
  ],
  forbidOnly: Boolean(process.env.CI),
  reporter: 'list',
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'en-US',
    timezoneId: 'Asia/Seoul',
    hasTouch: true,
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
    launchOptions: {
      executablePath: browser,
      args: ['--enable-unsafe-swiftshader', '--use-fake-ui-for-media-stream', '--use-fake-device-for-media-stream'],
    },
  },
});
