/*
 * Checks which rows the menu lists for a visitor, a member and a rider, where Back leads from its
 * pages, how an open page follows the account, and what remains when a page is unknown or cannot
 * load. Rides, pages and account changes are often set off by app commands or direct API calls, so
 * a test can alter the state while something else is on the screen.
 */
import type { Page } from '@playwright/test';
import { command, expect, logIn, openHome, press, test } from './journey';

const menu = (page: Page) => page.getByRole('navigation');
const rows = (page: Page) => menu(page).getByRole('button');
const openMenu = (page: Page) => page.getByRole('button', { name: 'Menu' }).click();

test.beforeEach(async ({ page, site }) => {
  await openHome(page, site);
});

test('the menu lists what the rider may do now', async ({ page }) => {
  await openMenu(page);
  // Given an array, toHaveText asks for exactly these rows in this order, so an additional row
  // fails as well.
  await expect(rows(page)).toHaveText(['Sign Up/In', 'Notice/Event', 'Service Guide', 'Customer Center']);
  await logIn(page);
  // The rows that a ride leaves in the menu. Without a ride a member has three more above them,
  // and the end of the test compares this list alone.
  const riding = ['Notice/Event', 'Service Guide', 'Discounts', 'Customer Center', 'Report Malfunction'];
  await expect(rows(page)).toHaveText(['My Info', /^Booster/, 'Invite', ...riding]);

  await page.evaluate(
    () =>
      new Promise((resolve, reject) => {
        // Starts the ride at the API, past the app's own buttons, so the open menu learns of it
        // only from the command below. A failed start rejects the promise and ends the test.
        void window.api.START_RIDING({
          vehicleNumber: '123456',
          scanType: 'number',
          successed: resolve,
          failed: reject,
        } as never);
      }),
  );
  // Found while the menu is open, which a ride does not have.
  await command(page, 'UpdateCurrentRiding');
  await expect(page.getByRole('button', { name: 'Menu' })).toHaveCount(0);
  await expect(rows(page)).toHaveCount(0);
  // The button is gone during a ride, but the command still opens the menu, now without the
  // account rows.
  await command(page, 'ShowMenu');
  await expect(rows(page)).toHaveText(riding);
});

test('a page opened from the menu leads back to it, the second one home', async ({ page }) => {
  await logIn(page);
  await openMenu(page);
  const nickname = page.getByRole('button', { name: /^Nickname.*Mina/ });
  await press(rows(page).getByText('My Info'), nickname);
  await page.goBack();
  await expect(rows(page).first()).toBeInViewport();

  await press(rows(page).getByText('My Info'), nickname);
  // Opened over a page that came from the menu. One step back shows that page again, and the next
  // ends at home with the menu closed, whereas the single page before led back to the menu.
  await command(page, 'NavigateSubPage', { menuKey: 'SubMenu_Setting' });
  await expect(page.getByText('Deactivate Account')).toBeInViewport();
  await page.goBack();
  await expect(nickname).toBeInViewport();
  await page.goBack();
  await expect(rows(page)).toHaveCount(0);
  // Whoever moves by keyboard goes on where he has begun.
  await expect(page.getByRole('button', { name: 'Menu' })).toBeFocused();
  await openMenu(page);
  await expect(rows(page).first()).toBeInViewport();
  await page.goBack();
  await expect(rows(page)).toHaveCount(0);
  // Nothing may be left lying over the button, which the trial click would notice.
  await page.getByRole('button', { name: 'Menu' }).click({ trial: true });
});

test('an open page follows the account, however the change came', async ({ page }) => {
  await logIn(page);
  await command(page, 'NavigateSubPage', { menuKey: 'SubMenu_Setting' });
  const consent = page.getByRole('switch');
  await expect(consent).toHaveAttribute('aria-checked', 'true');
  // A new record takes the place of the one that the page was drawn from.
  await page.evaluate(
    () => new Promise((onFinished) => window.foundation.ExcuteAppFunction('GetAccountInfo', { onFinished })),
  );
  await command(page, 'TogglePushNotification', { notificationKeys: ['sub_list', 'marketing_push'], showPopup: false });
  await expect(consent).toHaveAttribute('aria-checked', 'false');

  await command(page, 'NavigateSubPage', { menuKey: 'MyPage' });
  await expect(page.getByText('Card 1234')).toBeVisible();
  // The card is changed behind the app's back. The open page can only show the new one after
  // GetAccountInfo has fetched the account again.
  await page.evaluate(
    () => new Promise((successed) => void window.api.SET_TO_PRIMARY_PAYMENT_METHOD({ params: { id: 2 }, successed })),
  );
  await command(page, 'GetAccountInfo');
  await expect(page.getByText('Card 5678')).toBeVisible();
});

test('testers only reach their tools by key, and a screen that is missing leaves no trace', async ({ page }) => {
  await logIn(page);
  const screen = { menuKey: 'UserGuide', Screen: 'OfALaterVersion', title: 'Nothing' };
  for (const menuKey of ['TesterPage_UseTestServer', 'TesterPage', 'HiddenPage', 'unknown']) {
    await command(page, 'NavigateSubPage', { menuKey });
  }
  await command(page, 'ShowStackViewer', screen);
  await command(page, 'ShowPopupViewer', screen);
  await page.getByRole('button', { name: 'Menu' }).click();
  // A page opened by one of the calls above would cover the menu; a first row in view shows that
  // none was left behind.
  await expect(rows(page).first()).toBeInViewport();
});

test('a web page that does not come leaves a way back', async ({ page, context }) => {
  const service = page.getByRole('button', { name: 'Service Guide' }).first();
  // Waits for the home screen to be usable before the network goes, as the app itself could not
  // load without it.
  await service.click({ trial: true });
  await context.setOffline(true);
  await press(service, page.getByText('check your network'));
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect(page.frameLocator('iframe').getByRole('heading').first()).toBeVisible();
  await page.goBack();

  await context.setOffline(true);
  await press(service, page.getByText('check your network'));
  // The first round left by the browser's Back; this one uses the button on the page, which has to
  // work although the content never came.
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByText('check your network')).toHaveCount(0);
  await service.click({ trial: true });
});
