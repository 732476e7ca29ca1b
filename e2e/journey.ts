import path from 'node:path';
import { test as base, type Page } from '@playwright/test';
import { startService } from '../service/server';
import { serveApp } from '../tools/appServer';

export { expect } from '@playwright/test';

interface Site {
  /** Address of the app. */
  app: string;
  /** Address of the local service. */
  service: string;
}

/** Where the world of the local service has its vehicles. */
export const START = { latitude: 37.49737, longitude: 127.027722 };

/** Every worker has a service with a world of its own, and the optimised browser build that talks to it. */
export const test = base.extend<{ errors: string[] }, { site: Site }>({
  site: [
    async ({ browserName: _ }, run) => {
      const service = await startService({ port: 0 });
      const app = await serveApp(path.resolve('dist/web-development'), service.url, 0);
      await run({ app: app.url, service: service.url });
      await app.close();
      await service.close();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ site }, run) => run(site.app),
  geolocation: START,
  permissions: ['geolocation', 'camera'],
  /** What the browser's console reported as an error while the journey ran. */
  errors: async ({ page }, run) => {
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(error.message));
    page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
    await run(errors);
  },
});

/** Sends a tester control to the local service. */
export async function tester(page: Page, site: Site, control: string, body: object = {}) {
  const answer = await page.request.post(`${site.service}/tester/${control}`, { data: body });
  if (!answer.ok()) throw new Error(`/tester/${control} answered ${answer.status()}`);
}
