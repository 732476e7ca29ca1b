/**
 * What the road to the service may cost: hiding the secrets of a large answer for the log, and sending small requests.
 * The requests go from the page of a running development server to a service of their own. Run by hand,
 * `npx tsx tools/bench/requests.ts [address]`.
 */
import type { Page } from '@playwright/test';
import { startService } from '../../service/server';
import { maskedJson } from '../../src/api/masking';
import type { Api } from '../../src/shell/development/api';
import type { Foundation } from '../../src/shell/development/foundation';
import { compare } from './compare';
import { openDevelopmentPage } from './developmentPage';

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
const markers = (count: number) => ({ list: Array.from({ length: count }, (_, index) => vehicle(index)) });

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
  const large = markers(13_000);
  console.log(`An answer of ${(JSON.stringify(large).length / 1e6).toFixed(1)} million characters`);
  const mask = (answer: object) => () => maskedJson(answer, 'answer');
  await compare('Masking and writing it beside JSON.stringify', 5, mask(large), () => JSON.stringify(large));
  await compare('One of twice the size', 2.5, mask(markers(26_000)), mask(large));

  const service = await startService({ port: 0 });
  const page = await openDevelopmentPage('toolkit=none', 'api', service.url);
  await page.evaluate(async () => {
    const { api, foundation } = window as unknown as { api: Api; foundation: Foundation };
    await foundation.InitialLoadLogStorage();
    new api.App_RestAPI().extentionDidMount();
  });
  await compare('200 small requests beside bare ones', 1.5, sendSmall(page, 'client'), sendSmall(page, 'fetch'));
  await page.context().browser()?.close();
  await service.close();
}

void main();
