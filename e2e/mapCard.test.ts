import { expect, press, test } from './journey';

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await page.getByText('Check on Map').click();
});

test('the card tells of the vehicle that was pressed last, and the Back button closes first it, then the map', async ({
  page,
}) => {
  const vehicle = (no: string) => page.getByRole('button', { name: no, exact: true });
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => (release = resolve));
  await page.route('**/scooters/123456/detail*', async (route) => {
    await isReleased;
    await route.continue();
  });

  await press(vehicle('123456'), page.getByText('27km Range'));
  await press(vehicle('123457'), page.getByText('14km Range'));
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
