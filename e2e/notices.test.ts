/*
 * Covers the ways in which news reach a member: the bell with its unread dot, the news on the home
 * screen and the paged list of notices. Faults are set at the test site before the request they
 * should hit, to see that a late or failed answer neither moves the page nor wipes what it shows.
 * Each test starts at home and logged in.
 */
import { command, expect, logIn, openHome, press, test, tester } from './journey';

test.beforeEach(async ({ page, site }) => {
  await openHome(page, site);
  await logIn(page);
});

test('the bell tells of unread notifications and lists them, the newest first', async ({ page, site }) => {
  await command(page, 'LoadAllNotifications');
  const dot = page.getByTestId('unread').first();
  const bell = page.getByRole('button', { name: 'Notice', exact: true });
  await expect(dot).toBeVisible();
  await bell.click();
  // Only the cards have names that end in the age of the message, which keeps other buttons out of
  // the ordered comparison.
  const cards = page.getByRole('button', { name: / ago$/ });
  await expect(cards).toHaveText([/^Almost BLUE/, /^Thank you/, /^New coupon/, /^Welcome to Kivo/]);
  await press(cards.first(), page.getByRole('button', { name: /^Nickname/ }));
  await command(page, 'GoMain');
  await expect(dot).not.toBeAttached();

  await tester(page, site, 'faults', { name: 'GET_BELL_NOTIFICATIONS', code: 1, message: 'The bells are resting' });
  await bell.click();
  await expect(page.getByText('The bells are resting')).toBeInViewport();
  // A failed request must not look like an empty list, so only the server's words may show.
  await expect(page.getByText('No notification')).toHaveCount(0);
});

test('news that come late push no button away from the thumb', async ({ page, site }) => {
  const button = page.getByText('Customer Center', { exact: true }).first();
  const news = page.getByRole('button', { name: 'Notice/Event' }).locator('img').first();
  await expect(news).toBeVisible();
  // The delay gives the test time to measure the button before the news arrive. The image was
  // awaited before the reload, so it is known that there are news to come.
  await tester(page, site, 'faults', { name: 'GET_LOCATION_INFOS', delay: 5000 });
  const answer = page.waitForResponse(/api.v1.locations/);
  await page.reload();
  await expect(button).toBeInViewport();
  const early = await button.boundingBox();
  await answer;
  await expect(news).toBeVisible();
  // Compares position and size together; news that pushed the button by a single pixel would fail.
  expect(await button.boundingBox()).toEqual(early);
});

test('notices come page by page; a failed one says so and leaves the rest', async ({ page, site }) => {
  // Strikes one request only: the list loads when it is opened again without a reset, and the
  // fault has to be set anew before the refresh.
  const fail = () => tester(page, site, 'faults', { name: 'GET_ALL_NOTICES', code: 1, message: 'No notices today' });
  const notices = page.getByRole('button', { name: /^Registered date/ });
  await fail();
  await command(page, 'NavigateSubPage', { menuKey: 'AllNoticeList' });
  await expect(page.getByText('No notices today')).toBeVisible();
  // The failed list must not stay open over the home screen.
  await page.getByRole('button', { name: 'Menu' }).click({ trial: true });

  await command(page, 'NavigateSubPage', { menuKey: 'AllNoticeList' });
  // Twelve notices on three pages, one of them on two.
  await expect(notices).toHaveCount(12);
  await fail();
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect(page.getByText('No notices today')).toBeVisible();
  await expect(notices).toHaveCount(12);

  const article = page.frameLocator('iframe').getByText('Fasten the strap');
  await press(notices.filter({ hasText: 'Safety week' }).first(), article);
});
