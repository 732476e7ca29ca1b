/*
 * Follows one ride while the operator publishes new documents, to see which changes take effect at
 * once and which wait until the ride is over. Each document is published under a higher version
 * and picked up when the rider returns to the app. A reload in the middle checks that the ride
 * itself survives.
 */
import type { Page } from '@playwright/test';
import { comeBack, expect, logIn, openHome, press, received, test, tester, typeVehicle } from './journey';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

/**
 * The key is a path into the document, its parts joined by ^. Each publish names its full set of
 * changes, so a text left out of the next one falls back to the old words.
 */
const NEW_MENU = { 'LOCALIZATION^APP_MENU^MY_MENU^MyPage^title^EN': 'My Kivo' };
const NEW_BUTTON = { 'LOCALIZATION^SCRIPT_TEXT^OperatingButtons^EndRiding^text^EN': 'Finish' };
const MAINTENANCE = { 'SERVER_INFO^server_maintenance^doing': true };

test('a ride outlasts new texts and a maintenance; after it the menu is the new one', async ({ page, site }) => {
  test.slow();
  /** Ends once a return to the app has shown that it took the document. */
  const publish = async (version: string, set: object, seen: () => Promise<void>) => {
    await tester(page, site, 'documents', { type: 'live', version, set });
    await comeBack(page, site, seen);
  };
  const loaded = async () => (await received(page, site, 'SCRIPT_DATA')).length;
  const notice = page.locator('img[src*="maintenance"]').first();

  await openHome(page, site);
  await logIn(page);
  await press(page.getByText('QR Scan'), page.getByText('Enter Number'));
  await typeVehicle(page, '100001');
  await expect(button(page, 'Start Ride')).toBeInViewport();
  await press(button(page, 'Start Ride'), button(page, 'End'));

  await publish('9.1', { ...NEW_MENU, ...NEW_BUTTON }, () =>
    expect(button(page, 'Finish')).toBeInViewport({ timeout: 5000 }),
  );
  const before = await loaded();
  // A maintenance stays hidden during a ride, so there is nothing on the screen to wait for. The
  // requests are counted instead: with 3 before, at least 5 are needed.
  await publish('9.2', { ...NEW_MENU, ...MAINTENANCE }, () =>
    // The index and the document.
    expect.poll(loaded, { timeout: 5000 }).toBeGreaterThan(before + 1),
  );
  await page.reload();
  // Version 9.2 no longer carries the new button text, so "End" in place of "Finish" shows that
  // the later document is in use after the reload.
  await expect(button(page, 'End')).toBeInViewport();
  await press(button(page, 'End'), button(page, 'Take Photo'));
  await press(button(page, 'Take Photo'), button(page, 'Home'));
  await button(page, 'Home').click();
  await expect(page.getByText('Ride Result')).toHaveCount(0);
  // The same maintenance that was held back during the ride must show on the first return after
  // it.
  await comeBack(page, site, () => expect(notice).toBeAttached({ timeout: 5000 }));

  // Without the maintenance entry the notice goes away, and only now is the menu opened to find
  // the new title.
  await publish('9.3', NEW_MENU, () => expect(notice).not.toBeAttached({ timeout: 5000 }));
  await press(button(page, 'Menu'), button(page, 'My Kivo'));
});
