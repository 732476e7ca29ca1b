import type { Page } from '@playwright/test';
import { endButton, expect, logIn, openHome, press, startRide, test, tester } from './journey';

const webPage = (page: Page) => page.frameLocator('iframe').last();
const heading = (page: Page, name: string) => webPage(page).getByRole('heading', { name });

test.beforeEach(async ({ page, site }) => {
  await openHome(page, site);
  await logIn(page);
});

test('pages of the service open others and the forms of the app, and all of them lead back', async ({ page }) => {
  const back = () => webPage(page).getByRole('button', { name: 'Back' }).click();
  const guide = page.getByRole('button', { name: 'Service Guide' });
  await press(guide, heading(page, 'From the map to the receipt'));
  await webPage(page).getByRole('button', { name: 'Fare' }).click();
  await expect(webPage(page).getByText('₩1,000')).toBeInViewport();
  await back();
  await expect(page.locator('iframe')).toHaveCount(1);
  await back();
  await expect(page.locator('iframe')).toHaveCount(0);

  await press(page.getByRole('button', { name: 'Customer Center' }), heading(page, 'How can we help?'));
  await webPage(page).getByRole('button', { name: 'A broken vehicle' }).click();
  await expect(page.getByText('Select vehicle for report')).toBeInViewport();
  await page.goBack();
  await expect(heading(page, 'How can we help?')).toBeInViewport();
});

test('in the chat the last answer stands above the row to write in', async ({ page }) => {
  await press(page.getByRole('button', { name: 'Customer Center' }), heading(page, 'How can we help?'));
  await press(webPage(page).getByRole('button', { name: 'Chat' }), webPage(page).getByText('What can we do for you?'));
  const write = webPage(page).getByRole('textbox');
  for (const [asked, answer] of [
    ['How do I start a ride?', 'Scan the QR code'],
    ['How do I end a ride?', 'Park, press'],
    ['Where can I park?', 'In the light areas'],
  ]) {
    await webPage(page).getByRole('button', { name: asked }).click();
    const bubble = webPage(page).getByText(answer);
    await expect
      .poll(async () => {
        const [above, below] = [await bubble.boundingBox(), await write.boundingBox()];
        return above && below && above.y + above.height < below.y;
      })
      .toBe(true);
  }
});

test('where vehicles are towed away a ride ends once the guide was read, or while it does not come', async ({
  page,
  site,
}) => {
  const unread = { 'SERVER_INFO^towaway_zone^isReadTowawayZone': false };
  await tester(page, site, 'documents', { type: 'live', version: '9.1', set: unread });
  await tester(page, site, 'spots', { kind: 'towing', lat: 37.49737, lng: 127.027722 });
  await page.reload();
  await page.getByText('Mina').click({ trial: true });
  await startRide(page);
  await page.setViewportSize({ width: 390, height: 480 });
  let arrive = () => {};
  await page.route('**/tow-guide.html*', (route) => {
    arrive = () => void route.continue();
  });
  await press(endButton(page), page.getByRole('button', { name: 'Continue' }));
  await expect(endButton(page).last()).toBeEnabled();
  const gist = page.getByText('Vehicles may be towed away here');
  await expect(gist).toBeInViewport();
  arrive();
  await expect(heading(page, 'Vehicles are towed away here')).toBeVisible();
  await expect(gist).toHaveCount(0);
  await expect(endButton(page).last()).toBeDisabled();
  await webPage(page).getByText('Take a photo').scrollIntoViewIfNeeded();
  await expect(endButton(page).last()).toBeEnabled();
});
