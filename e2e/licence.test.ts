import { closeRidingGuide, expect, fillLicence, logIn, openHome, received, test, typeVehicle } from './journey';

/** After the list of coupons has closed. */
const TOOLTIP_RETURNS = 800;
/** The line of the scanner is somewhere else by then. */
const SWEEP = 250;

test('a start that is refused for want of a licence leads to its form, which can be sent', async ({ page, site }) => {
  test.slow();
  await openHome(page, site);
  await logIn(page, '01000000001');
  await page.getByRole('button').filter({ hasText: 'QR Scan' }).first().click();
  await typeVehicle(page, '100004');
  await page.getByRole('button', { name: 'Later' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  // Back closes the guide alone.
  await page.getByText('TIP', { exact: true }).waitFor();
  await page.goBack();
  await page.getByRole('button', { name: 'Start Ride' }).click();

  await expect(page.getByText('Add Driver License')).toBeInViewport();
  await fillLicence(page);
  await page.getByRole('button', { name: 'OK' }).click();
  await expect.poll(() => received(page, site, 'REGISTER_LICENSE')).toHaveLength(1);
});

test('who registers a licence on the way chooses his options in peace', async ({ page, site }) => {
  test.slow();
  await openHome(page, site);
  await logIn(page, '01000000001');
  await page.getByRole('button').filter({ hasText: 'QR Scan' }).first().click();
  await typeVehicle(page);
  await page.getByRole('button', { name: 'Register DL' }).click();
  await fillLicence(page);
  await page.getByRole('button', { name: 'OK' }).click();
  await closeRidingGuide(page);
  await expect(page.getByText('Scan QR code to Ride')).toHaveCount(0);
  await expect(page.getByRole('img', { name: 'Scan QR code to Ride' })).toHaveCount(0);
  // Nor does the line sweep on behind the options.
  const places = () =>
    page.getByLabel('Scan QR code to Ride').evaluate((scanner) => {
      return Array.from(scanner.querySelectorAll<HTMLElement>('[style*=transform]'), ({ style }) => style.transform);
    });
  const before = await places();
  await page.waitForTimeout(SWEEP);
  expect(await places()).toEqual(before);
  const tooltip = page.getByText("E-scooter's max speed");
  await expect(tooltip).toBeInViewport();

  // Nothing says that safe mode is off once it is on, also after the list of coupons has closed.
  await page.getByRole('switch').click();
  await expect(tooltip).toHaveCount(0);
  await page.getByText('Ride Without Coupon').click();
  await page.getByText('Ride Without Coupon').last().click();
  await expect(page.getByText('Ride Without Coupon')).toHaveCount(1);
  await page.waitForTimeout(TOOLTIP_RETURNS);
  await expect(tooltip).toHaveCount(0);
});
