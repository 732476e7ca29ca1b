/**
 * What the road to the service may cost: writing a large answer into the log without its secrets, and sending small requests.
 * Taken in the browser, as large texts cost each engine something else.
 */
import type { Page } from '@playwright/test';
import type { Api } from '../../src/shell/development/api';
import type { Foundation } from '../../src/shell/development/foundation';
import { compare, compareTimes } from './shared/compare';
import { openDevelopmentPage } from './shared/openApp';

/** Writes an answer with so many vehicles, masked for the log or as it is. */
const write = (page: Page, count: number, way: 'masked' | 'plain') => (): Promise<number> =>
  page.evaluate(
    ([vehicles, chosen]) => {
      const { maskedJson } = (window as unknown as { api: Api }).api;
      const vehicle = (id: number) => ({
        id,
        scooter_number: String(id),
        lat: 37.5 + id / 1e6,
        lng: 127 + id / 1e6,
        battery: id % 100,
        model_info: { id: 1, name: 'Kivo "S"' },
        rate_system: { type: 'time', price_info: { unlock_amount: { value: 1000, display_value: '₩1,000' } } },
        bluetooth_info: { mac_address: null, token: 'secret' },
      });
      const answer = { list: Array.from({ length: vehicles }, (_, index) => vehicle(index)) };
      // The log keeps only the beginning, and the clock of a page is too coarse for writing that once.
      const times = chosen === 'masked' ? 20 : 1;
      const start = performance.now();
      for (let time = 0; time < times; time++) {
        if (chosen === 'masked') maskedJson(answer, 'answer');
        else JSON.stringify(answer);
      }
      return (performance.now() - start) / times;
    },
    [count, way] as const,
  );

/** Sends small requests one after the other, by the client or by `fetch` alone. */
const sendSmall = (page: Page, way: 'client' | 'fetch') => (): Promise<void> =>
  page.evaluate(async (chosen) => {
    const { api, kivoService } = window as unknown as { api: Api; kivoService: string };
    const endPoint = `${kivoService}/api/v1/user/unpaid-amount`;
    for (let count = 0; count < 200; count++) {
      if (chosen === 'client') await api.GetRequest({ functionName: 'SMALL', endPoint });
      else await (await fetch(endPoint, { headers: { locale: 'ko' } })).json();
    }
  }, way);

async function main(): Promise<void> {
  const { page, close } = await openDevelopmentPage('toolkit=none', 'api');
  const mask = (count: number) => write(page, count, 'masked');
  await compareTimes(
    'Masking and writing a large answer beside JSON.stringify',
    5,
    mask(13_000),
    write(page, 13_000, 'plain'),
  );
  await compareTimes('One of twice the size', 2.5, mask(26_000), mask(13_000));

  await page.evaluate(async () => {
    const { api, foundation } = window as unknown as { api: Api; foundation: Foundation };
    await foundation.InitialLoadLogStorage();
    new api.App_RestAPI().extentionDidMount();
  });
  await compare('200 small requests beside bare ones', 1.5, sendSmall(page, 'client'), sendSmall(page, 'fetch'));
  await close();
}

void main();
