import { cameraShowing } from './cameraVideo';
import type { Received } from '../service/world';
import { expect, logIn, test, tester } from './journey';

test.use(cameraShowing('https://example.test/q?b=KV0123457'));

test('a rider holds the code of a vehicle before the camera and chooses how to ride it', async ({ page, site }) => {
  test.slow();
  await tester(page, site, 'reset');
  await page.goto('/');
  await page.getByText('Start', { exact: true }).click({ trial: true });
  await logIn(page);
  await page.getByRole('button').filter({ hasText: 'QR Scan' }).first().click();
  await expect(page.getByRole('button', { name: 'Start Ride' })).toBeVisible({ timeout: 60_000 });
  const answer = await page.request.get(`${site.service}/tester/requests`, { params: { name: 'GET_VEHICLE_INFO' } });
  expect(((await answer.json()) as Received[]).map(({ path }) => path.split('/').at(-1))).toEqual(['123457']);
});
