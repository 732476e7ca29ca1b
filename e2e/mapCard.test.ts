/*
 * Presses vehicles on the open map and checks the card that appears, what Back closes first, and
 * the popup behind a discount. Each test begins with the map open and vehicle 123456 on it.
 */
import type { Page } from '@playwright/test';
import { expect, openHome, press, test } from './journey';

const vehicle = (page: Page, no: string) => page.getByRole('button', { name: no, exact: true });

test.beforeEach(async ({ page, site }) => {
  await openHome(page, site);
  await page.getByText('Check on Map').click();
  await expect(vehicle(page, '123456')).toBeVisible();
});

test('the card tells of the vehicle that was pressed last, and the Back button closes first it, then the map', async ({
  page,
}) => {
  // Holds the details of 123456 until the test calls this, so its range has to show without them.
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => (release = resolve));
  await page.route('**/scooters/123456/detail*', async (route) => {
    await isReleased;
    await route.continue();
  });

  await press(vehicle(page, '123456'), page.getByText('27km Range'));
  await press(vehicle(page, '123457'), page.getByText('14km Range'));
  // Listens before the release, or the answer could pass unnoticed. It comes when the card already
  // belongs to 123457 and must not take its place.
  const late = page.waitForResponse(/123456\/detail/);
  release();
  await late;
  await expect(page.getByText('Transfer Benefit')).toBeInViewport();
  await expect(page.getByText('45%')).toBeInViewport();

  await page.goBack();
  await expect(page.getByText('14km Range')).not.toBeInViewport();
  await expect(page.getByRole('button', { name: 'Close Map' })).toBeInViewport();
  await page.goBack();
  await expect(page.getByText('Check on Map')).toBeInViewport();
});

test('a discounted vehicle shows on the map where it earns its discount', async ({ page }) => {
  const discount = page.getByRole('button', { name: 'Discounted', exact: true });
  await press(vehicle(page, '123457'), discount);
  await press(discount, page.getByText('Check your parking zone'));
  await expect(page.getByText('₩500 and get parking')).toBeInViewport();
  // While the popup is open the pressed vehicle has no marker; OK brings back both card and
  // marker.
  await expect(vehicle(page, '123457')).toHaveCount(0);
  await press(page.getByRole('button', { name: 'OK', exact: true }), discount);
  await expect(vehicle(page, '123457')).toBeInViewport();
});
