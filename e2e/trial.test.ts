import type { Page } from '@playwright/test';
import { closeRidingGuide, expect, press, test, tester, typeInto, typeVehicle } from './journey';

// Recording the moving picture of the camera would take longer than the ride.
test.use({ isTrial: true, locale: 'en-US', timezoneId: 'America/Los_Angeles', trace: 'off' });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const words = (page: Page, text: string) => page.getByText(text, { exact: true }).last();

test.describe('from San Francisco', () => {
  test.use({ geolocation: { latitude: 37.7749, longitude: -122.4194 } });

  test('somebody new signs up, rides and reads his receipt, without a word from anybody', async ({ page }) => {
    test.slow();
    await page.goto('/');
    await words(page, 'Find').click();
    await press(button(page, '123456'), words(page, '123456'));
    await button(page, 'Ride').click();
    await typeInto(page, 'Phone Number', '4155550123');
    await press(button(page, 'OK'), words(page, 'Agree all'));
    await words(page, 'Agree all').click();
    await button(page, 'Agree and continue').click();
    await typeInto(page, 'mail-address', 'alex@example.com');
    await button(page, 'OK').click();
    await expect(button(page, 'Register')).toBeInViewport();
    await press(button(page, 'Register'), words(page, 'Add New Card'));
    await press(words(page, 'Add New Card'), words(page, 'Add debit/credit card'));
    await typeInto(page, 'Card Number', '4242424242424242');
    await typeInto(page, 'Exp. Date', '1230');
    await typeInto(page, 'Password', '12');
    await typeInto(page, 'CVC', '123');
    await press(button(page, 'OK'), words(page, 'Enter Number'));
    await typeVehicle(page);
    await closeRidingGuide(page);
    await press(button(page, 'Start Ride'), button(page, 'End'));
    await press(button(page, 'End'), button(page, 'Take Photo'));
    await press(button(page, 'Take Photo'), words(page, 'Total Fare'));
    await expect(words(page, 'Card 4242')).toBeInViewport();
  });
});

test.describe('where the rider refuses position and camera', () => {
  // What is not named is refused.
  test.use({ permissions: ['notifications'], geolocation: undefined });
  test.beforeEach(({ page, site }) => tester(page, site, 'reset'));

  test('vehicles stand around, and a press on the page of the service leads to those of another city', async ({
    page,
    site,
    context,
  }) => {
    await page.goto('/');
    await words(page, 'Find').click();
    await expect(button(page, '123456')).toBeVisible();
    const controls = await context.newPage();
    await controls.goto(site.service);
    await controls.getByRole('button', { name: 'Bangkok' }).click();
    await expect(button(page, '300001')).toBeVisible();
  });

  test('who allows his position later stands among the vehicles of his city', async ({ page, context }) => {
    await page.goto('/');
    await words(page, 'Find').click();
    await expect(button(page, '123456')).toBeVisible();
    await context.setGeolocation({ latitude: 13.7463, longitude: 100.5347 });
    await context.grantPermissions(['geolocation']);
    await expect(button(page, '300001')).toBeVisible();
  });
});
