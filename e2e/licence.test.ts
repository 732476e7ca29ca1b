import { closeRidingGuide, expect, fillLicence, logIn, openHome, received, test, typeVehicle } from './journey';

test('a start that is refused for want of a licence leads to its form, which can be sent', async ({ page, site }) => {
  test.slow();
  await openHome(page, site);
  await logIn(page, '01000000001');
  await page.getByRole('button').filter({ hasText: 'QR Scan' }).first().click();
  await typeVehicle(page, '100004');
  await page.getByRole('button', { name: 'Later' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await closeRidingGuide(page);
  await page.getByRole('button', { name: 'Start Ride' }).click();

  await expect(page.getByText('Add Driver License')).toBeInViewport();
  await fillLicence(page);
  await page.getByRole('button', { name: 'OK' }).click();
  await expect.poll(() => received(page, site, 'REGISTER_LICENSE')).toHaveLength(1);
});
