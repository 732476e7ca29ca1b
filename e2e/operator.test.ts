import type { Page } from '@playwright/test';
import { comeBack, expect, logIn, openHome, press, test, tester } from './journey';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

const NEW_MENU = { 'LOCALIZATION^APP_MENU^MY_MENU^MyPage^title^EN': 'My Kivo' };
const NEW_BUTTON = { 'LOCALIZATION^SCRIPT_TEXT^OperatingButtons^EndRiding^text^EN': 'Finish' };
const MAINTENANCE = { 'SERVER_INFO^server_maintenance^doing': true };

test('a ride outlasts new texts and a maintenance; after it the menu is the new one', async ({ page, site }) => {
  test.slow();
  /** Ends once the app has asked for what shows that it took the document. */
  const publish = async (version: string, set: object, answer: RegExp) => {
    await tester(page, site, 'documents', { type: 'live', version, set });
    const taken = page.waitForResponse(answer);
    await comeBack(page, site);
    await taken;
  };
  const notice = page.locator('img[src*="maintenance"]').first();

  await openHome(page, site);
  await logIn(page);
  await press(page.getByText('QR Scan'), page.getByText('Enter Number'));
  await press(page.getByText('Enter Number'), page.locator('input:focus'));
  await page.keyboard.type('100001');
  await expect(button(page, 'Start Ride')).toBeInViewport({ timeout: 30_000 });
  await press(button(page, 'Start Ride'), button(page, 'End'));

  await publish('9.1', { ...NEW_MENU, ...NEW_BUTTON }, /trips\/current/);
  await expect(button(page, 'Finish')).toBeInViewport();
  await publish('9.2', { ...NEW_MENU, ...MAINTENANCE }, /trips\/current/);
  await page.reload();
  await expect(button(page, 'End')).toBeInViewport({ timeout: 30_000 });
  await press(button(page, 'End'), button(page, 'Take Photo'));
  await press(button(page, 'Take Photo'), button(page, 'Home'));
  await button(page, 'Home').click();
  await expect(page.getByText('Ride Result')).toHaveCount(0);
  await comeBack(page, site);
  await expect(notice).toBeAttached({ timeout: 20_000 });

  await publish('9.3', NEW_MENU, /locations/);
  await expect(notice).not.toBeAttached({ timeout: 20_000 });
  await press(button(page, 'Menu'), button(page, 'My Kivo'));
});
