import type { Page } from '@playwright/test';
import { version } from '../package.json';
import { comeBack, command, expect, logIn, received, test, tester, type Site } from './journey';

const publish = (page: Page, site: Site, version: string, set: object = {}) =>
  tester(page, site, 'documents', { type: 'live', version, set });

/** They take turns. */
const BANNER = /Ride with a helmet|Park where others can pass/;

const start = (page: Page) => page.getByText('Start', { exact: true });

test.beforeEach(async ({ page, site }) => {
  await tester(page, site, 'reset');
});

test('a first start shows the home and its menu; the next one loads only the index', async ({ page, site, errors }) => {
  await page.goto('/');
  await start(page).click({ trial: true });
  for (const text of ['Log in', 'Check on Map', 'QR Scan', 'Service Guide', 'Customer Center', BANNER]) {
    await expect(page.getByRole('button').filter({ hasText: text }).first()).toBeVisible();
  }
  const counted = async () => (await received(page, site, 'ANALYTICS')).map(({ fields }) => fields.name);
  await expect.poll(counted).toContain('MainView_VIEW');
  await page.getByLabel('Menu').click();
  const row = page.getByRole('button', { name: 'Sign Up/In' });
  await expect(row).toBeInViewport();
  await expect(page.getByText(`Ver. ${version.slice(0, 5)}`)).toBeInViewport();
  await page.mouse.click(40, 700);
  await expect(row).not.toBeInViewport();

  const documents = async () => {
    return (await received(page, site, 'SCRIPT_DATA')).length;
  };
  const before = await documents();
  await page.reload();
  await start(page).click({ trial: true });
  expect((await documents()) - before).toBe(1);
  expect(errors).toEqual([]);
});

test('a wide window shows the app in a frame of phone size, at the one address that every server knows', async ({
  page,
  site,
}) => {
  const asked = new Set<string>();
  page.on('request', (request) => request.isNavigationRequest() && asked.add(new URL(request.url()).pathname));
  await page.setViewportSize({ width: 1280, height: 900 });
  await page.goto('/');
  const app = page.frameLocator('iframe');
  await app.getByText('Start', { exact: true }).click({ trial: true });
  expect(await app.locator('body').evaluate(() => innerWidth)).toBe(390);
  expect([...asked]).toEqual(['/']);

  // A link that a stranger has made up shows no page of his.
  await page.goto(`${site.app}//stranger.example/`);
  await app.getByText('Start', { exact: true }).click({ trial: true });
});

test('words are read before any of the fonts has come', async ({ page }) => {
  await page.route(/woff2/, () => {});
  await page.goto('/');
  const words = page.getByText('Log in\nto ride');
  await expect(words).toBeInViewport();
  const clip = { ...(await words.boundingBox())!, scale: 1 };
  const browser = await page.context().newCDPSession(page);
  // A picture of the test runner's own would wait for the fonts.
  const look = async () => (await browser.send('Page.captureScreenshot', { clip })).data;
  const seen = await look();
  await words.evaluate((node) => node.style.setProperty('opacity', '0'));
  expect(await look()).not.toBe(seen);
});

test('without a position the home loads all the same', async ({ page, site }) => {
  await tester(page, site, 'device', { position: 'none' });
  await page.goto('/');
  await start(page).click({ trial: true });
});

test('the home stays usable while a slow network loads it again', async ({ page, site }) => {
  await page.goto('/');
  await start(page).click({ trial: true });
  await tester(page, site, 'faults', { name: 'GET_LOCATION_INFOS', delay: 9000 });
  const asked = page.waitForRequest(/locations/);
  await comeBack(page, site);
  await asked;
  // Before the answer is there.
  await start(page).click({ trial: true, timeout: 8000 });
});

test('the location is asked for until it is granted', async ({ page, site }) => {
  // The browser's bars leave that much on a small iPhone.
  await page.setViewportSize({ width: 375, height: 553 });
  await tester(page, site, 'device', { permissions: { location: 'denied' } });
  await page.goto('/');
  // The card says in a picture what it is for, and who cannot see it hears that first.
  const card = page.getByRole('dialog', { name: 'Kivo needs a few permissions' });
  const agree = card.getByText('Agree', { exact: true });
  await expect(agree).toBeInViewport({ ratio: 1 });
  await agree.click();
  await expect(page.getByText('Need to set up App permissions')).toBeVisible();
  await page.getByText('Close', { exact: true }).click();
  await expect(page.getByText('Agree', { exact: true })).toBeVisible();
  await tester(page, site, 'device', { permissions: { location: 'granted' } });
  await page.getByText('Agree', { exact: true }).click();
  await start(page).click({ trial: true });
});

test('maintenance ends without a restart', async ({ page, site }) => {
  await publish(page, site, '9.1', { 'SERVER_INFO^server_maintenance^doing': true });
  await page.goto('/');
  const notice = page.locator('img[src*="maintenance"]').first();
  await expect(notice).toBeAttached();
  await comeBack(page, site);
  await expect(notice).toBeAttached();
  await publish(page, site, '9.2');
  await comeBack(page, site, () => expect(notice).not.toBeAttached({ timeout: 5000 }));
  await start(page).click({ trial: true });
  await expect(page.getByText(BANNER).first()).toBeVisible();
});

test('a version that is too old for the country has no way in', async ({ page, site }) => {
  await page.goto('/');
  // The first start learns which country it is in.
  await start(page).click({ trial: true });
  const minimum = (countries: string[]) => ({
    'SERVER_INFO^minimum_version': { android: '2.5', ios: '2.5', countries },
  });
  await publish(page, site, '9.1', minimum(['US']));
  await page.reload();
  await start(page).click({ trial: true });

  await publish(page, site, '9.2', minimum(['KR']));
  await page.reload();
  const update = page.getByText('Go to Update');
  await expect(update).toBeVisible();
  await page.goBack().catch(() => {});
  await comeBack(page, site);
  await expect(update).toBeVisible();
  await expect(start(page).click({ trial: true, timeout: 1000 })).rejects.toThrow();
});

test('the home tells how long the next unlock is free', async ({ page }) => {
  await page.goto('/');
  await start(page).click({ trial: true });
  await logIn(page);
  const card = page.getByRole('button').filter({ hasText: 'for Transfer' });
  await expect(card).toHaveCount(0);
  await command(page, 'SetTransferInfo', { limit_time: 600 });
  await expect(card).toContainText('9 min');
  await command(page, 'SetTransferInfo', { limit_time: 0 });
  await expect(card).toHaveCount(0);
});

test('what is damaged in a published document is missing, and nothing else', async ({ page, site }) => {
  await publish(page, site, '9.1', {
    'VIEW_SCRIPTS^style': 'wide',
    'VIEW_SCRIPTS^contentContainerStyle': 'wide',
    'APP_MENU^allSubMenus^SUB_MENU_MY_PAGE^1^menus': 'none',
    'APP_MENU^allSubMenus^SUB_MENU_MY_PAGE^2^menus^0': null,
  });
  await page.goto('/');
  await start(page).click({ trial: true });
  await expect(page.getByText('QR Scan')).toBeVisible();
  await logIn(page);
  await command(page, 'NavigateSubPage', { menuKey: 'MyPage' });
  for (const name of ['Phone', 'Ride History']) await expect(page.getByText(name)).toBeInViewport();
  for (const name of ['Payment Method', 'My Booster']) await expect(page.getByText(name)).toHaveCount(0);
});
