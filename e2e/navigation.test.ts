/*
 * Tests the stack of pages and popups on a demo page that opens with ?navigation. The names of the
 * open pages are read from a global object in the browser and compared as one line of text after a
 * press or a step back. The second test times how the focus returns, using performance marks.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './journey';

/** The page on top holds the last of several equal buttons. */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();

/**
 * Only the parts that the tests touch. The casts below are unchecked, so a change to the real
 * object shows up only when the tests run.
 */
type Handle = { pages: { name: string }[]; addListener(event: string, listener: () => void): void };
const openPages = (page: Page) =>
  page.evaluate(() => {
    // This function runs in the browser and cannot reach variables of the test file, so it gets
    // the object from there itself.
    const { navigation } = globalThis as unknown as { navigation: { GetCurNavigation(): Handle } };
    return navigation
      .GetCurNavigation()
      .pages.map(({ name }) => name)
      .join(' ');
  });

test('pages, popups and the back key', async ({ page, errors }) => {
  await page.goto('/?navigation');
  for (const name of ['A', 'B', 'C']) {
    await press(page, `Page ${name}`);
    await expect(page.getByRole('button', { name: `Close ${name}` })).toBeVisible();
  }
  // A is already open below B and C. Asking for it again goes back to it and drops the two above,
  // instead of adding a fourth page.
  await press(page, 'Page A');
  await expect.poll(() => openPages(page)).toBe('Main StackViewer1');

  await press(page, 'Popup');
  await expect(page.getByRole('button', { name: 'Close Popup' })).toBeVisible();
  await press(page, 'Page B');
  await expect(page.getByRole('button', { name: 'Close B' })).toBeVisible();
  await press(page, 'Box');
  await expect(page.getByRole('button', { name: 'Close Box' })).toBeVisible();

  // What remains after each step back, beginning with four entries above Main. The first step
  // takes away only the box.
  const left = [
    'Main StackViewer1 PopupViewer1 StackViewer2',
    'Main StackViewer1 PopupViewer1',
    'Main StackViewer1',
    'Main',
  ];
  for (const pages of left) {
    await page.goBack();
    await expect.poll(() => openPages(page)).toBe(pages);
  }
  expect(errors).toEqual([]);
});

test('the page below has the focus again only when the one above has left the screen', async ({ page }) => {
  await page.goto('/?navigation');
  await press(page, 'Page A');
  await page.evaluate(() => {
    const { navigation } = globalThis as unknown as { navigation: { GetRootNavigation(): Handle } };
    const main = navigation.GetRootNavigation();
    // Added after A has opened, so the marks belong to the return and not to the first showing of
    // Main.
    for (const event of ['willFocus', 'didFocus']) main.addListener(event, () => performance.mark(event));
  });
  await page.getByRole('button', { name: 'Close A' }).click();
  await expect.poll(() => page.evaluate(() => performance.getEntriesByName('didFocus').length)).toBe(1);
  const time = await page.evaluate(() => performance.measure('return', 'willFocus', 'didFocus').duration);
  // Were both events sent together, the time would be close to zero; the gap is the time in which
  // the page above leaves the screen.
  expect(time).toBeGreaterThan(150);
});
