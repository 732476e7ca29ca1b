import { chromium, type Page } from '@playwright/test';
import { findBrowser } from '../browser.mjs';

/** Of a running development server; the command line may name another one. */
const ADDRESS = process.argv[2] ?? 'http://localhost:8081';

/** Opens a page of the development build and waits for what it shows to the console. Ends by `page.context().browser()`. */
export async function openDevelopmentPage(query: string, shown: string, service?: string): Promise<Page> {
  const browser = await chromium.launch({ executablePath: findBrowser().browser });
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  // The compiler marks functions with this helper, which the page does not have.
  await page.addInitScript('globalThis.__name = (fn) => fn');
  if (service) await page.addInitScript(`globalThis.kivoService = '${service}'`);
  // Someone saving a file must not reload the page in the middle.
  await page.routeWebSocket(/./, () => {});
  await page.goto(`${ADDRESS}/?${query}`);
  await page.waitForFunction((name) => name in window, shown);
  return page;
}

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
