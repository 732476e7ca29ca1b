/*
 * Shows a vehicle's code to the browser's camera and follows the rider from the scan to the ride's
 * options, with one download failing on the way.
 */
import { cameraShowing } from './cameraVideo';
import { expect, logIn, openHome, received, test } from './journey';

test.use(cameraShowing('https://example.test/q?b=KV0123457'));

test('a rider holds the code of a vehicle before the camera and chooses how to ride it', async ({ page, site }) => {
  test.slow();
  const thrown: Error[] = [];
  // Listening begins before the page opens, so an uncaught error from the failed download would be
  // noticed.
  page.on('pageerror', (error) => thrown.push(error));
  // The line breaks while the reader of codes is on its way, before the camera shows anything.
  await page.route(/\/ponyfill-[^/]*\.js/, (route) => route.abort(), { times: 1 });
  await openHome(page, site);
  await logIn(page);
  await page.getByRole('button').filter({ hasText: 'QR Scan' }).first().click();
  await expect(page.getByRole('button', { name: 'Start Ride' })).toBeVisible({ timeout: 60_000 });
  // KV0123457 is asked for as 123457, and just once.
  expect((await received(page, site, 'GET_VEHICLE_INFO')).map(({ path }) => path.split('/').at(-1))).toEqual([
    '123457',
  ]);
  expect(thrown).toEqual([]);
});
