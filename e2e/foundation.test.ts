/*
 * Checks what the browser keeps for the app, and that the app copes when storage is missing,
 * refused or cut off. Much of it calls window.foundation directly inside the page. A reload
 * empties the page's memory, so what is still there afterwards came from storage. The service is
 * reset before each test, which lets the requests and logs read back from it be compared in full.
 */
import type { Page } from '@playwright/test';
import { expect, logIn, received, test, tester } from './journey';

test.beforeEach(({ page, site }) => tester(page, site, 'reset'));

const MOBILE = '01000000001';
const account = { user_id: 17, mobile: MOBILE, topic_infos: ['all', 'kr'] };

test('the rider, the log and the tester rights live as long as the login', async ({ page, site }) => {
  const open = async () => {
    // Not the app itself: its own start sends requests too.
    await page.goto('/?toolkit=none');
    await page.waitForFunction(() => Boolean(window.foundation));
    await page.evaluate(() => window.foundation.InitialLoadLocalStorage());
  };
  const topics = async () => {
    const fields = (await received(page, site, 'PUSH_TOPICS')).map((request) => request.fields);
    return fields.map(({ subscribe, unsubscribe }) => `+${String(subscribe)} -${String(unsubscribe)}`);
  };

  await open();
  // The record goes in as an argument because the function runs in the browser and can't see the
  // variables of the test.
  await page.evaluate(async (record) => {
    await window.foundation.SetUserInfo(17, 't');
    await window.foundation.SetLoggedUserDataStore(record);
  }, account);
  await open();
  const state = await page.evaluate(async () => {
    const { AddAppLog, GetLocalStorageValue, GetUserDataStoreField, IsLoggedIn, UploadUserLog } = window.foundation;
    AddAppLog('A', 'b');
    await UploadUserLog({ functionName: 'X', response: { developerMessage: { code: 'U-0006' } } });
    await window.foundation.SaveUserDataStore();
    return [IsLoggedIn(), GetUserDataStoreField('mobile'), GetLocalStorageValue('isTestServerUser')];
  });
  expect(state).toEqual([true, MOBILE, true]);
  // Asks the service itself under the rider's number. The array has to match in length too, so
  // exactly one log entry is allowed.
  const logs = await page.request.get(`${site.service}/store/UserDevLogs/${MOBILE}/UserLog?orderBy=createdAt&limit=30`);
  expect(await logs.json()).toMatchObject([{ functionName: 'X' }]);

  await page.evaluate(() => window.foundation.SetUserInfo());
  await open();
  const left = await page.evaluate(async () => Object.keys(await window.foundation.InitialLoadLocalStorage()));
  for (const key of ['token', 'userId', 'loggedUserDataStore', 'isTestServerUser']) expect(left).not.toContain(key);
  // The login subscribes to the account's topics with one request for each, and the logout
  // unsubscribes them in the same order.
  await expect.poll(topics).toEqual(['+["all"] -[]', '+["kr"] -[]', '+[] -["all"]', '+[] -["kr"]']);
});

for (const [how, script] of [
  ['has no place for it', "Object.defineProperty(window, 'indexedDB', { value: undefined })"],
  [
    'refuses it',
    `const refuse = () => { throw new DOMException('The operation is insecure.', 'SecurityError') };
    for (const name of ['localStorage', 'sessionStorage']) Object.defineProperty(window, name, { get: refuse });
    IDBFactory.prototype.open = refuse;
    window.BroadcastChannel = class { constructor() { refuse() } };`,
  ],
] as const) {
  test(`a browser that keeps nothing because it ${how} still starts`, async ({ page }) => {
    // Runs before the page's own scripts, so the app meets the broken storage from its first line.
    await page.addInitScript(script);
    await page.goto('/');
    await page.getByText('Start', { exact: true }).click({ trial: true });
  });
}

test('another tab follows a login, and its next save leaves the login alone', async ({ page, context }) => {
  // While a tab loads, foundation may be missing or the evaluation may fail. Both give undefined,
  // and the poll asks again.
  const isLoggedIn = (tab: Page) => tab.evaluate(() => window.foundation?.IsLoggedIn()).catch(() => undefined);
  const other = await context.newPage();
  for (const tab of [page, other]) {
    await tab.goto('/');
    await tab.getByText('Start', { exact: true }).click({ trial: true });
  }
  await logIn(page);
  await expect.poll(() => isLoggedIn(other)).toBe(true);
  // Saves an unrelated value from the tab that did not log in. If that wrote back an outdated copy
  // of everything, the reload below would find the login gone.
  await other.evaluate(() => window.foundation.SetLocalStorageValue('x', 1));
  await page.reload();
  await expect.poll(() => isLoggedIn(page)).toBe(true);

  await page.evaluate(() => window.foundation.SetUserInfo());
  await expect.poll(() => isLoggedIn(other)).toBe(false);
});

test('texts are saved again after the browser has dropped its connection to them', async ({ page }) => {
  // Wraps open so that a 'drop' event closes the connections opened through it. A transaction on a
  // closed connection throws, so the second save succeeds only over a new connection.
  await page.addInitScript(`
    const { open } = IDBFactory.prototype;
    IDBFactory.prototype.open = function (...names) {
      const request = open.apply(this, names);
      request.addEventListener('success', () => addEventListener('drop', () => request.result.close()));
      return request;
    };
  `);
  await page.goto('/?toolkit=none');
  await page.waitForFunction(() => Boolean(window.foundation));
  const saved = await page.evaluate(async () => {
    await window.foundation.SetLocalStorageValue('x', 1);
    window.dispatchEvent(new Event('drop'));
    return window.foundation.SetLocalStorageValue('x', 2);
  });
  expect(saved).toBe(true);
});

test.describe('on a screen with three pixels in a point', () => {
  test.use({ deviceScaleFactor: 3 });

  test('packaged pictures come in their sharpest form', async ({ page }) => {
    await page.goto('/');
    await expect(page.getByText('Check on Map')).toBeVisible();
    const widths = () =>
      page.evaluate(() => {
        const { uri, width } = window.foundation.APP_IMAGES.MAP_BUTTON_BACKGROUND as { uri: string; width: number };
        const shown = [...document.images].find((image) => image.src.endsWith(uri));
        // Real pixels for each point: a picture 100 points wide has to be 300 pixels wide. Until
        // it is found and loaded the result is undefined or 0, and the poll goes on.
        return shown && shown.naturalWidth / width;
      });
    await expect.poll(widths).toBe(3);
  });
});
