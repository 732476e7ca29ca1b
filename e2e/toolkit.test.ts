import { expect, test } from './journey';

for (const width of [360, 1280]) {
  test(`every widget is drawn on a page ${width} wide`, async ({ page, errors }) => {
    await page.setViewportSize({ width, height: 800 });
    await page.goto('/?toolkit');
    await expect(page.getByRole('heading', { name: 'cells' })).toBeVisible();
    const names = await page.getByRole('button').evaluateAll((all) => all.map((button) => button.textContent));
    const families = names.slice(names.indexOf('all') + 1, names.indexOf('Unlock'));
    expect(families).toContain('buttons');
    for (const name of families) {
      expect((await page.getByTestId(`family-${name}`).boundingBox())?.height, name ?? '').toBeGreaterThan(100);
    }
    const sideways = await page.evaluate(() => document.documentElement.scrollWidth - window.innerWidth);
    expect(sideways).toBe(0);
    expect(errors).toEqual([]);
  });
}

test('a code is typed into its boxes, retyped from a pressed one, and left backwards', async ({ page }) => {
  await page.goto('/?toolkit=inputs');
  const row = page.getByTestId('Code of six');
  const input = page.getByRole('textbox', { name: 'Code of six' });
  const event = (text: string) => page.getByTestId('events').getByText(text);

  await row.click();
  await page.keyboard.type('1234567');
  await expect(row).toHaveText(/123456$/);
  await expect(event('onChangeText("123456")')).toHaveCount(1);

  // The press guard drops what follows the first press too soon.
  await expect(async () => {
    // On a busy computer the press may show only in the next round.
    if ((await input.inputValue()) !== '12') await row.getByText('3').click({ timeout: 1000 });
    await expect(input).toHaveValue('12', { timeout: 100 });
  }).toPass();
  await expect(input).toBeFocused();
  await page.keyboard.type('9');
  await expect(row).toHaveText(/129 +$/);
  // The boxes show the cursor behind the text, so no key may take it elsewhere.
  for (const key of ['Tab', 'Shift+Tab', 'ArrowLeft', '8']) await page.keyboard.press(key);
  await expect(row).toHaveText(/1298 +$/);

  for (let i = 0; i < 5; i++) await page.keyboard.press('Backspace');
  await expect(event('onBackspace()')).toHaveCount(1);
  await page.keyboard.press('Enter');
  await expect(event('onEnter()')).toHaveCount(1);
});

test('links, check boxes and switches can be pressed by key', async ({ page }) => {
  await page.goto('/?toolkit');
  await page.getByRole('link', { name: 'Terms of Use' }).press('Enter');
  await expect(page.getByTestId('events').getByText('onPressLink')).toHaveCount(1);
  for (const control of [page.getByRole('checkbox', { name: 'Remember me' }), page.getByRole('switch').nth(1)]) {
    const before = await control.getAttribute('aria-checked');
    // The press guard drops what follows the press before too soon.
    await expect(async () => {
      await control.press('Space');
      await expect(control).not.toHaveAttribute('aria-checked', String(before), { timeout: 200 });
    }).toPass();
  }
});
