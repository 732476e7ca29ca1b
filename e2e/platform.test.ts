/*
 * Tries the browser's side of the app's storage, cameras, position, framed pages, animation and
 * map on a page made for it, at `/?platform`. Each of these has a row of buttons and a result
 * text, which `port` finds by name. A test presses a button and waits for the result to tell what
 * came of it.
 */
import type { Page } from '@playwright/test';
import { cameraShowing } from './cameraVideo';
import { expect, test } from './journey';

const CODE = 'https://kivo.example/ride?b=KV123456';
test.use(cameraShowing(CODE));

const port = (page: Page, name: string) => {
  const row = page.getByTestId(`port-${name}`);
  return {
    row,
    result: page.getByTestId(`result-${name}`),
    // `exact` keeps a label from matching a longer one that contains it.
    press: (label: string) => row.getByRole('button', { name: label, exact: true }).click(),
  };
};

test.beforeEach(async ({ page }) => {
  await page.goto('/?platform');
});

test('a text of 12 MB survives a reload', async ({ page }) => {
  const { press, result } = port(page, 'storage');
  await press('write 12 MB');
  await expect(result).toContainText('written');
  await page.reload();
  await press('read');
  // 12 × 1024 × 1024 is 12582912. The Korean letter at the beginning shows that text beyond ASCII
  // survives as well.
  await expect(result).toContainText('12582912 characters, beginning with 가kivo');
});

test('the camera reads a code, and its photo is made smaller', async ({ page }) => {
  const codes = port(page, 'codeCamera');
  await codes.press('start');
  await expect(codes.result).toHaveText(CODE);
  // The first camera is let go before the second one starts.
  await codes.press('stop');

  const photos = port(page, 'photoCamera');
  await photos.press('start');
  await expect(photos.result).toHaveText('ready');
  await photos.press('take and resize');
  // The large picture keeps its shape: 1024 is 0.8 of 1280, and 576 is 0.8 of 720. The small one
  // is a square.
  await expect(photos.result).toHaveText('1280 × 720 became 1024 × 576 and 320 × 320');
});

test('the position is followed, and a single one comes at once meanwhile', async ({ page, context }) => {
  const { press, result } = port(page, 'location');
  await press('start');
  await expect(result).toContainText('37.49737');
  // Moves the browser while the position is being followed, so the new longitude has to come
  // without another press.
  await context.setGeolocation({ latitude: 37.5, longitude: 127.03 });
  await expect(result).toContainText('127.03,');
  await press('one fix');
  await expect(result).toContainText('127.03,', { timeout: 2_000 });
});

test('a page in a frame asks and is answered', async ({ page }) => {
  const { press, result } = port(page, 'webPage');
  await press('start');
  const frame = page.frameLocator('iframe');
  await frame.getByRole('button').first().click();
  await expect(result).toContainText('GET_USER_INFO');
  // The question went out of the frame to the page. This shows that the answer found its way back
  // in.
  await expect(frame.locator('body')).toContainText('"userid":17');
});

test('an animation plays and a map turns, without any address outside this machine', async ({ page, errors }) => {
  const outside: string[] = [];
  page.on('request', (request) => {
    // The host must be followed by a colon or a slash, so a longer name that merely begins with
    // `localhost` counts as outside. The listener is there before the first press, so no request
    // is missed.
    if (!/^(https?:\/\/(localhost|127\.0\.0\.1)[:/]|data:|blob:)/.test(request.url())) outside.push(request.url());
  });
  const animation = port(page, 'lottie');
  await animation.press('start');
  await expect(animation.result).toContainText('"stopped": false');

  const map = port(page, 'map');
  await map.press('start');
  await expect(map.result).toContainText('"heading": 0');
  await map.press('Middle');
  await expect(map.result).toHaveText('pin pressed');
  await map.press('turn');
  await expect(map.result).toContainText('"heading": 45');
  // Compared as one object, so a failure shows the addresses and the errors side by side.
  expect({ outside, errors }).toEqual({ outside: [], errors: [] });
});
