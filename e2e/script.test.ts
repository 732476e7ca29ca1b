/*
 * Tests the script page by calling functions that it exposes on its window. `run` finds a function
 * by holder and name inside the page, and `command` uses it to pass a named command with its props
 * to the app. The hook resets the service and waits for the first text, so the page is ready
 * before a test calls anything.
 */
import type { Page } from '@playwright/test';
import { expect, received, test, tester } from './journey';

type Named = Record<string, (...values: any[]) => any>;

/** Runs one of the functions that the script page shows to the browser's console. */
const run = (page: Page, from: 'script' | 'foundation', name: string, ...values: unknown[]) =>
  page.evaluate(
    ([holder, functionName, given]) => {
      // The function is looked up by name because functions cannot be sent into the page. An
      // unknown name throws there and fails the test.
      const result = (window as unknown as Record<string, Named>)[holder][functionName](...given);
      // A popup answers its closer, which cannot leave the page.
      return Promise.resolve(result).then((answer) => (typeof answer === 'function' ? undefined : answer));
    },
    [from, name, values] as const,
  );

const command = (page: Page, name: string, props: object) => run(page, 'foundation', 'ExcuteAppFunction', name, props);

/**
 * A path into the document, its steps separated by `^`; a number picks an entry of a list. The
 * `set` option of `documents` takes such paths as keys.
 */
const QR_TEXT = 'VIEW_SCRIPTS^ALL_SCRIPTS^MainButtons^children^1^children^0^children^0^text';

test.beforeEach(async ({ page, site }) => {
  await tester(page, site, 'reset');
  await page.goto('/?script');
  await expect(page.getByText('QR Scan')).toBeVisible();
});

test('a published document shows at the next load, and a broken one gives way to the built-in one', async ({
  page,
  site,
}) => {
  const files = async () => {
    return (await received(page, site, 'SCRIPT_DATA')).map(({ path }) => path);
  };
  // Counts the files that a single InitScriptData fetches, as the difference between the records
  // before and after.
  const load = async () => {
    const before = (await files()).length;
    await run(page, 'script', 'InitScriptData');
    return (await files()).length - before;
  };
  await tester(page, site, 'documents', { type: 'live', version: '2.402.5', set: { [QR_TEXT]: 'Scan and go' } });
  // A newly published version costs two requests; loading again without a change costs one.
  expect([await load(), await load()]).toEqual([2, 1]);
  await page.reload();
  await expect(page.getByText('Scan and go')).toBeVisible();

  await tester(page, site, 'documents', { type: 'live', version: '2.402.6', broken: true });
  await page.reload();
  await expect(page.getByText('QR Scan')).toBeVisible();
  // The fallback is the built-in version 2.402.4, not 2.402.5, which had been loaded before.
  expect(await run(page, 'foundation', 'GetLocalStorageValue', 'SCRIPT_DATA^SCRIPT_INFO^version')).toBe('2.402.4');
});

test('banners from the service take turns, beginning after the one that was there', async ({ page }) => {
  const banner = (id: number, text: string) => ({ id, text, rotationDuration: 1500 });
  await run(page, 'foundation', 'ForceUpdateItemPresenterReference', {
    itemKey: 'banners',
    componentName: 'DynamicComponent',
    props: { nextProps: { banners: [banner(1, 'Banner A'), banner(2, 'Banner B')] } },
  });
  // B comes first because the rotation starts after the banner that was there, and the return to B
  // shows that it goes round.
  for (const text of ['Banner B', 'Banner A', 'Banner B']) {
    await expect(page.getByRole('button', { name: text })).toBeVisible();
  }
});

test('a popup shows once for its key, closes by key and shows again', async ({ page }) => {
  const key = { messagePopupDataKey: 'noRidingRegion' };
  const title = page.getByText('The area (or time) is closed');
  await command(page, 'ShowScriptMessagePopup', key);
  // The same key a second time must not put a second popup over the first.
  await command(page, 'ShowScriptMessagePopup', key);
  await expect(title).toHaveCount(1);
  await command(page, 'HideScriptMessagePopup', key);
  await expect(title).toHaveCount(0);
  await command(page, 'ShowScriptMessagePopup', key);
  await page.getByText('Moving and return').click();
  await expect(title).toHaveCount(0);
});

test('a request that a script writes cannot leave the service', async ({ page }) => {
  const asked: string[] = [];
  // The listener is in place before the command, so no request can slip by unseen.
  page.on('request', (request) => asked.push(request.url()));
  // Glued directly to a host name, a text that begins with `@` would turn that host into a user
  // name and what follows into the host that is asked.
  await command(page, 'RequestRestAPI', {
    ShowIndicator: {},
    apiEndpoint: { type: 'POST', base_url: 'api', end_points: { 1: '@other.example/x' } },
  });
  await expect(page.getByText('Pleaes check your network')).toBeVisible();
  // Under the busy layer nothing could be pressed.
  await page.getByText('Run', { exact: true }).click();
  await expect(page.getByText('The area (or time) is closed')).toBeVisible();
  expect(asked.filter((url) => url.includes('other.example'))).toEqual([]);
});
