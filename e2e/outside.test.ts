import type { Page } from '@playwright/test';
import { expect, logIn, received, test, tester, type Site } from './journey';

const notices = (page: Page) => page.getByText(/^Registered date/).first();

async function home(page: Page) {
  await page.goto('/');
  await page.getByText('QR Scan').click({ trial: true });
}

const push = (page: Page, site: Site, messageId: string, when = 'foreground') =>
  tester(page, site, 'push', {
    when,
    message: { messageId, data: { menuKey: 'AllNoticeList' }, notification: { title: 'T', body: 'B' } },
  });

const link = (page: Page, site: Site, fields: Record<string, unknown>, mobile?: string) => {
  const asText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value));
  const query = Object.entries(fields).map(([key, value]) => `${key}=${encodeURIComponent(asText(value))}`);
  return tester(page, site, 'device', { mobile, link: `${site.service}/action?${query.join('&')}` });
};

test.beforeEach(({ page, site }) => tester(page, site, 'reset'));

test('a push message shows, and opens its page with a tap', async ({ page, site }) => {
  await home(page);
  const message = page.getByRole('alert');
  await push(page, site, 'm1');
  await expect(message).toHaveText('TB');
  await expect(message).toHaveCount(0);
  await expect(notices(page)).toHaveCount(0);
  await push(page, site, 'm2');
  await message.click();
  await expect(notices(page)).toBeVisible();
});

test('a notification tapped in the tray opens its page at once, also when it starts the app', async ({
  page,
  site,
}) => {
  await home(page);
  await push(page, site, 'm1', 'opened');
  await expect(notices(page)).toBeVisible();
  await push(page, site, 'm2', 'start');
  await page.reload();
  await expect(notices(page)).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('a hostile link neither gets the token nor ends the account', async ({ page, site, context }) => {
  await home(page);
  await logIn(page);
  const token = await page.evaluate(() => window.foundation.GetToken()!);
  // The same service under a name that is not on the list of our own pages.
  const foreign = `${site.service.replace('localhost', '127.0.0.1')}/toolkit/page/prize?id=%1$s&sign=%2$s`;
  const opened = context.waitForEvent('page');
  await link(page, site, { title: 'Prize', properties: { url: foreign, useToken: true } });
  const prize = await opened;
  await expect(prize.getByRole('heading')).toBeVisible();
  expect(prize.url()).toContain('id=%1$s&sign=%2$s');
  await prize.close();

  const signOut = { functionName: 'UpdateCurrentRiding', props: { GetPropsName: 'SignOut' } };
  await link(page, site, { type: 'APP_FUNCTION', appFunction: signOut, menuKey: 'AllNoticeList' });
  // The next one runs, so the one before has had its turn.
  const ownPage = { title: 'Ours', properties: { url: `${site.service}/toolkit/page/ours?id=%1$s`, useToken: true } };
  await link(page, site, ownPage, '01012345678');
  const ours = page.frameLocator('iframe');
  await expect(ours.getByText('id=17')).toBeVisible();
  await ours.getByText('Ask for the rider').click();
  await expect(ours.getByText(token)).toBeVisible();
  expect((await received(page, site, '')).filter(({ method }) => method === 'DELETE')).toEqual([]);
  expect(
    await page.evaluate(() => [window.foundation.IsLoggedIn(), JSON.stringify(window.foundation.GetAppLog())]),
  ).toEqual([true, expect.not.stringContaining(token)]);
  await ours.getByText('Back', { exact: true }).click();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('during a ride a link names the speed limit, and a push message asks whether to end', async ({ page, site }) => {
  await home(page);
  await logIn(page);
  await page.evaluate(async () => {
    const { api, foundation } = window;
    await new Promise((successed, failed) => {
      void api.START_RIDING({ vehicleNumber: '123456', scanType: 'qr', successed, failed });
    });
    foundation.ExcuteAppFunction('UpdateCurrentRiding');
    foundation.SetAppFunction('EndRiding', () => document.body.append('ending'));
  });
  await expect(page.getByText('Light On')).toBeVisible();

  const script = (key: string) => tester(page, site, 'device', { link: `${site.service}/script?key=${key}` });
  const banner = page.getByText('10 km speed limit');
  await script('UPDATE_RIDING_STATUS_10_EN');
  await expect(banner).toBeVisible();
  await script('UPDATE_RIDING_STATUS_NO_MESSAGE');
  await expect(banner).toHaveCount(0);

  const data = { action: 'POPUP', properties: { popupKey: 'end_riding_popup', messageParams: [15] } };
  await tester(page, site, 'push', { when: 'foreground', message: { messageId: 'end', data } });
  await expect(page.getByText('15분간 미운행중입니다')).toBeVisible();
  await page.getByText('운행종료').click();
  await expect(page.getByText('ending')).toBeVisible();
});
