import { chromium, type Page } from '@playwright/test';
import { START } from '../../../e2e/journey';
import { startService } from '../../../service/server';
import { serveApp } from '../../appServer';
import { findBrowser } from '../../browser.mjs';
import { build } from '../../build';

declare global {
  interface Window {
    /** Components that were drawn again, and when. */
    drawn: { name?: string; isOnMap: boolean; time: number }[];
  }
}

/** React tells its developer tools of every change of the page; a part that was drawn again bears a mark. */
const WATCH = `
  window.drawn = [];
  const look = (first, isMap) => {
    for (let part = first; part; part = part.sibling) {
      if (!part.alternate) continue;
      const name = part.type?.componentName;
      const isOnMap = isMap || name === 'MapViewer';
      if (typeof part.type === 'function' && part.flags & 1) window.drawn.push({ name, isOnMap, time: performance.now() });
      if (part.child !== part.alternate.child) look(part.child, isOnMap);
    }
  };
  window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true, renderers: new Map(), inject: () => 1, onCommitFiberUnmount() {},
    onCommitFiberRoot: (_, { current }) => look(current.alternate && current),
  };`;

interface Opened {
  page: Page;
  /** Address of the local service, which nobody else uses. */
  service: string;
  close: () => Promise<void>;
}

/** Opens the optimised development build as a phone would show it. With `watches` the page notes what is drawn again. */
export async function openApp({ query = '', watches = false, flags = [] as string[] } = {}): Promise<Opened> {
  const folder = await build({ platform: 'web', development: true });
  const service = await startService({ port: 0 });
  const app = await serveApp(folder, service.url, 0);
  const browser = await chromium.launch({
    executablePath: findBrowser().browser,
    args: [
      '--enable-unsafe-swiftshader',
      '--use-fake-ui-for-media-stream',
      '--use-fake-device-for-media-stream',
      ...flags,
    ],
  });
  const page = await browser.newPage({
    viewport: { width: 390, height: 844 },
    permissions: ['geolocation', 'camera'],
    geolocation: START,
    locale: 'en-US',
  });
  // The compiler marks functions with this helper, which the page does not have.
  await page.addInitScript(`globalThis.__name = (fn) => fn; ${watches ? WATCH : ''}`);
  await page.goto(`${app.url}/?${query}`);
  return {
    page,
    service: service.url,
    async close() {
      await browser.close();
      await app.close();
      await service.close();
    },
  };
}

/** Opens a page of the development build and waits for what it shows to the console. */
export async function openDevelopmentPage(query: string, shown: string): Promise<Opened> {
  const opened = await openApp({ query });
  await opened.page.waitForFunction((name) => name in window, shown);
  return opened;
}
