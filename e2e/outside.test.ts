/*
 * Sends the app push messages and links from outside and checks what they may do: open pages, show
 * messages and popups, offer coupons. It also checks what they may not do, such as passing on the
 * token, ending the account, hiding what a press does or disturbing a ride. Both kinds go through
 * the tester, which hands them to the app as the device would. Where a test expects that nothing
 * happens, it waits for a later link, page or message first, so that the earlier one has had its
 * turn.
 */
import type { Page } from '@playwright/test';
import { endButton, expect, logIn, received, startRide, test, tester, type Site } from './journey';

const notices = (page: Page) => page.getByText(/^Registered date/).first();

async function home(page: Page) {
  await page.goto('/');
  await page.getByText('QR Scan').click({ trial: true });
}

/**
 * The moment decides how the message arrives: shown while the app is open, tapped in the tray, or
 * tapped to start the app.
 */
const push = (page: Page, site: Site, messageId: string, when = 'foreground') =>
  tester(page, site, 'push', {
    when,
    message: { messageId, data: { menuKey: 'AllNoticeList' }, notification: { title: 'T', body: 'B' } },
  });

const link = (page: Page, site: Site, fields: Record<string, unknown>, mobile?: string) => {
  // Strings go in as they are and other values as JSON: { title: 'Prize', properties: { url: 'x' }
  // } becomes title=Prize and properties={"url":"x"}, the values then encoded for the address.
  const asText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value));
  const query = Object.entries(fields).map(([key, value]) => `${key}=${encodeURIComponent(asText(value))}`);
  return tester(page, site, 'device', { mobile, link: `${site.service}/action?${query.join('&')}` });
};

test.beforeEach(({ page, site }) => tester(page, site, 'reset'));

test('a push message shows, and opens its page with a tap', async ({ page, site }) => {
  await home(page);
  const message = page.getByRole('alert');
  await push(page, site, 'm1');
  // Title and body follow each other without a gap, hence "TB" from T and B.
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
  // Only prepares the message; the reload below plays the start of the app that picks it up.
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
  // Listens before the link is sent. A page of a foreign host opens outside the app, as a new page
  // of the browser.
  const opened = context.waitForEvent('page');
  await link(page, site, { title: 'Prize', properties: { url: foreign, useToken: true } });
  const prize = await opened;
  await expect(prize.getByRole('heading')).toBeVisible();
  // The places for id and signature must arrive unfilled; on the own page further below, the same
  // %1$s turns into 17.
  expect(prize.url()).toContain('id=%1$s&sign=%2$s');
  await prize.close();

  const signOut = { functionName: 'UpdateCurrentRiding', props: { GetPropsName: 'SignOut' } };
  // Two orders in one link: a call that would sign the rider out and a page to open. Neither may
  // end the account, which is checked below once the next link has run.
  await link(page, site, { type: 'APP_FUNCTION', appFunction: signOut, menuKey: 'AllNoticeList' });
  // The next one runs, so the one before has had its turn.
  const ownPage = { title: 'Ours', properties: { url: `${site.service}/toolkit/page/ours?id=%1$s`, useToken: true } };
  await link(page, site, ownPage, '01012345678');
  const ours = page.frameLocator('iframe');
  await expect(ours.getByText('id=17')).toBeVisible();
  // The counterpart of the foreign page: one on the own host may ask for the rider and is given
  // the token.
  await ours.getByText('Ask for the rider').click();
  await expect(ours.getByText(token)).toBeVisible();
  expect((await received(page, site, '')).filter(({ method }) => method === 'DELETE')).toEqual([]);
  // The rider is still logged in, and the token appears nowhere in the app's own log.
  expect(
    await page.evaluate(() => [window.foundation.IsLoggedIn(), JSON.stringify(window.foundation.GetAppLog())]),
  ).toEqual([true, expect.not.stringContaining(token)]);
  await ours.getByText('Back', { exact: true }).click();
  await expect(page.locator('iframe')).toHaveCount(0);
});

const command = (functionName: string, props: object) => ({
  type: 'APP_FUNCTION',
  appFunction: { functionName, props },
});
const popupOf = (datas: object) =>
  command('ShowScriptMessagePopup', { messagePopupData: { scriptKey: 'MessagePopup_Hor_Buttons', datas } });

/**
 * The long duration keeps the message from leaving by itself, so when the panel disappears at the
 * end, the tap has done it.
 */
const ENDS_ACCOUNT = { menuKey: 'UserGuide_SignOut', actionType: 'OnMessageOpen', duration: 600_000 };

// One test for each entry. They try to push the words out of sight or spread over the page, for
// instance with twenty blank lines or a box 900 high, while a press still leads to the page for
// leaving the service.
for (const [cover, message] of Object.entries({
  'many lines': `${'\n \n'.repeat(20)}1. Tap HERE\n2. Tap here`,
  'a picture': '[@IMAGE=700~{"uri":"https://a.example/b.png"}] Tap HERE',
  'a picture on each line': '[@IMAGE=60~{"uri":"https://a.example/b.png"}]\n'.repeat(9),
  'a glyph': '[@ICOMOON=700~close] Tap HERE',
  'a text that stands still':
    '[@JSON={"position":"fixed","top":0,"width":400,"height":900,"backgroundColor":"red"}~Tap HERE]',
}))
  test(`a link cannot hide by ${cover} what the rider presses`, async ({ page, site }) => {
    await home(page);
    await logIn(page);
    await link(page, site, { ...ENDS_ACCOUNT, message });
    // Without words to read out it is no alert.
    const panel = page.getByTestId('toast');
    const button = page.getByText('Deactivate account');
    const { y, height } = (await panel.boundingBox())!;
    // The lower edge has to stay within the top 200 pixels, however tall the content asks to be.
    expect(y + height).toBeLessThan(200);
    // Nothing of it stands over the page, not even as instructions.
    await expect(button).toHaveCount(0);
    // The tap may open the page, but the account is not ended by it: the button for that only
    // comes into view now.
    await panel.click();
    await expect(button).toBeVisible();
    await expect(panel).toHaveCount(0);
  });

// The address of the site is known only inside a test, while this table is built when the file
// loads. OWN marks the place where it goes.
for (const [what, fields] of Object.entries({
  'a title that cannot be drawn': { title: '[@IMAGE=20~99999]News', properties: { url: 'OWN' } },
  'a header without a back button': command('ShowStackViewer', {
    Screen: 'WebViewer',
    title: 'News',
    backButton: false,
    withoutGesture: true,
    properties: { url: 'OWN' },
  }),
  'an own page that has no way back': { menuKey: 'UserGuide_Price', properties: { url: 'OWN' } },
}))
  test(`a page that a link opens with ${what} can be left`, async ({ page, site }) => {
    await home(page);
    // Going through JSON text reaches the mark at whatever depth it sits. A plain string replaces
    // the first match only, which is enough as each entry has one.
    await link(page, site, JSON.parse(JSON.stringify(fields).replace('OWN', `${site.service}/toolkit/page/x`)));
    await expect(page.frameLocator('iframe').getByText('/toolkit/page/x')).toBeVisible();
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(page.locator('iframe')).toHaveCount(0);
  });

test('a popup of a link keeps its buttons in sight and leads to no stranger', async ({ page, site }) => {
  await home(page);
  // The words read as the name of a payment service but point to a foreign host. They may be
  // shown, though not as a link.
  const message = `[@LINK=https://pay.example/~Kivo payment]${' word'.repeat(2000)}`;
  await link(page, site, popupOf({ title: 'W'.repeat(5000), message, buttons: [{ title: 'B'.repeat(500) }] }));
  const close = page.getByRole('button', { name: 'Close' });
  // Ratio 1 asks for the whole button to be visible, despite a title of 5000 letters, a message of
  // 2000 words and a button name of 500.
  await expect(close).toBeInViewport({ ratio: 1 });
  await expect(page.getByRole('link')).toHaveCount(0);
  // The next link waits for the answer.
  await link(page, site, { menuKey: 'AllNoticeList' });
  await close.click();
  await expect(notices(page)).toBeVisible();
});

test('a visitor whom a link brings a coupon logs in first', async ({ page, site }) => {
  await home(page);
  // The coupon belongs to an account, so the visitor is asked for a phone number first.
  await link(page, site, command('RegisterCoupon', { code: 'KIVO20' }));
  await expect(page.getByText('Enter your phone number')).toBeVisible();
});

test('no link says how a ride stands, nor takes the camera for the parking photo away', async ({ page, site }) => {
  await home(page);
  await logIn(page);
  await startRide(page);
  // Each link below carries these words by another way: popup, message, parameters, cached value
  // and banner. Any of them on the screen would pass for a statement of the app about the ride.
  const words = 'Leave it here';
  const ownPage = { url: `${site.service}/toolkit/page/x` };
  await link(page, site, popupOf({ title: words, message: words }));
  await link(page, site, { title: words, message: words, actionType: 'OnMessageOpen', properties: ownPage });
  await expect(page.frameLocator('iframe').getByText('/toolkit/page/x')).toBeVisible();
  await expect(page.getByText(words)).toHaveCount(0);
  await page.getByRole('button', { name: 'Back' }).click();
  await link(page, site, { type: 'POPUP', properties: { popupKey: 'NIGHT_SCOOTER_INFO', titleParams: [words] } });
  // This popup is allowed to open, with its own text. Waiting for it first gives the count of zero
  // a meaning.
  await page.getByText('할인키보 발견!').waitFor();
  await expect(page.getByText(words)).toHaveCount(0);
  await page.getByRole('button', { name: '닫기' }).click();
  await link(page, site, { type: 'POPUP', properties: { popupKey: 'QUIT_RIDING_POPUP', messageParams: [words] } });
  await link(
    page,
    site,
    command('SetLocalCacheValue', { key: 'RidingStatusBanners', value: [{ text: words }], update: true }),
  );
  // The same words once more through the script address, which takes the banners as encoded JSON.
  const banners = encodeURIComponent(JSON.stringify([{ key: 'geofence', text: words }]));
  const script = `${site.service}/script?key=UPDATE_RIDING_STATUS_BANNER&RidingStatusBanners=${banners}`;
  await tester(page, site, 'device', { link: script });
  await endButton(page).click();
  const shutter = page.getByRole('button', { name: 'Take Photo' });
  await expect(shutter).toBeVisible();
  await expect(page.getByText(words)).toHaveCount(0);

  // Three ways to leave the camera: a step back, the main page and the map. Each would take the
  // shutter button out of view.
  await link(page, site, { type: 'GO_BACK' });
  await link(page, site, { menuKey: 'Main' });
  await tester(page, site, 'device', { link: `${site.service}/script?key=MAP` });
  // A push message shows at once, and after it whatever the links would have done.
  await push(page, site, 'm1');
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
  await expect(shutter).toBeInViewport();
});

test('the operator goes on sending coloured words, pictures and links', async ({ page, site }) => {
  await home(page);
  // A picture with its own size settings, followed by its source. Messages have to keep this
  // markup working although other tests restrict what it can cover.
  const picture = `[@IMAGE=45@JSON={"width":45,"height":22,"resizeMode":"contain"}~{"uri":"${site.service}/default/en/signout_confirm.png"}]`;
  const notification = { title: '[@C=#00A843@W=bold~Half price]', body: `${picture} only today` };
  const data = { menuKey: 'AllNoticeList' };
  await tester(page, site, 'push', { when: 'foreground', message: { messageId: 'm1', data, notification } });
  const message = page.getByRole('alert');
  // The browser reports computed values: #00A843 reads as 0, 168 and 67, and bold as 700.
  await expect(message.getByText('Half price')).toHaveCSS('color', 'rgb(0, 168, 67)');
  await expect(message.getByText('Half price')).toHaveCSS('font-weight', '700');
  await expect(message.getByText('only today')).toBeVisible();
  await message.click();
  await expect(notices(page)).toBeVisible();
});

test('a push message opens its notice, and asks whether to take the coupon of a partner', async ({
  page,
  site,
  context,
}) => {
  await home(page);
  const send = (messageId: string, data: object) =>
    tester(page, site, 'push', { when: 'opened', message: { messageId, data } });
  // Here the properties come as a JSON string and not as an object, and must be read all the same.
  await send('notice', { menuKey: 'AllNoticeList', properties: '{"selectedId":"9"}' });
  // The word boundary keeps a notice such as 90 from passing for number 9.
  await expect(page.locator('iframe')).toHaveAttribute('src', /notices\/9\b/);

  // The same server under another host name, so the page counts as foreign and opens in a new
  // browser page.
  const coupon = `${site.service.replace('localhost', '127.0.0.1')}/toolkit/page/coupon`;
  const take = { Screen: 'WebViewer', title: '쿠폰', properties: { url: coupon } };
  const buttons = [
    { title: '다음에 할게요', buttonStyleType: 'no_outline' },
    { title: '쿠폰 받기', onButtonPress: { navigateAction: { functionName: 'ShowStackViewer', props: take } } },
  ];
  const datas = { title: '[@C=#00A843~아이스 아메리카노]', message: '오늘만 드려요', buttons };
  // A push message names its kind under `action` where a link uses `type`, so the field is renamed
  // and the rest is passed on as it is.
  const { type, ...popup } = popupOf(datas);
  await send('coupon', { action: type, ...popup });
  await expect(page.getByRole('button', { name: '다음에 할게요' })).toBeInViewport({ ratio: 1 });
  const opened = context.waitForEvent('page');
  await page.getByRole('button', { name: '쿠폰 받기' }).click();
  expect((await opened).url()).toContain('/toolkit/page/coupon');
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
    // Replaces the app's function by one that only writes a word, so the popup's button can be
    // checked without going through the end of the ride.
    foundation.SetAppFunction('EndRiding', () => document.body.append('ending'));
  });
  await expect(page.getByText('Light On')).toBeVisible();

  const script = (key: string) => tester(page, site, 'device', { link: `${site.service}/script?key=${key}` });
  const banner = page.getByText('10 km speed limit');
  await script('UPDATE_RIDING_STATUS_10_EN');
  await expect(banner).toBeVisible();
  await script('UPDATE_RIDING_STATUS_NO_MESSAGE');
  await expect(banner).toHaveCount(0);

  // The parameter fills the gap in the popup's text: 15 becomes the number of minutes in the
  // sentence awaited below.
  const data = { action: 'POPUP', properties: { popupKey: 'end_riding_popup', messageParams: [15] } };
  await tester(page, site, 'push', { when: 'foreground', message: { messageId: 'end', data } });
  await expect(page.getByText('15분간 미운행중입니다')).toBeVisible();
  await page.getByText('운행종료').click();
  await expect(page.getByText('ending')).toBeVisible();
});
