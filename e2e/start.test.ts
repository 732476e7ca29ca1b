import { expect, test } from './journey';

test('the app starts without an error', async ({ page, errors }) => {
  await page.goto('/');
  await expect(page.getByText('Kivo', { exact: true })).toBeVisible();
  expect(errors).toEqual([]);
});
