import { expect, test } from './journey';

const rider = '{"userid":"17","sign":"abc"}';

test('a page of the service learns who the rider is, also from below another page; a foreign one does not', async ({
  page,
}) => {
  await page.goto('/?toolkit=web');
  const own = page.getByTestId('Page of the service').frameLocator('iframe');
  const foreign = page.getByTestId('Foreign page, shown but never answered').frameLocator('iframe');
  const ask = { name: 'Ask for the rider' };

  await foreign.getByRole('button', ask).click();
  await own.getByRole('button', ask).click();
  await expect(own.getByText(rider)).toBeVisible();
  await expect(foreign.getByText('userid')).toHaveCount(0);

  // The handler takes its time, and meanwhile another page opens.
  await page.evaluate(() => {
    const { SetWebViewerMessageHandler } = (
      window as unknown as { toolkit: typeof import('../OvRNLibrary/src/common/web/bridge') }
    ).toolkit;
    SetWebViewerMessageHandler((_navigation, _message, _url, answer) => setTimeout(() => answer({ late: true }), 1500));
  });
  await own.getByRole('button', ask).click();
  await page.getByRole('button', { name: 'Open' }).click();
  const above = page.frameLocator('iframe').last();
  await expect(above.getByRole('button', ask)).toBeVisible();
  await expect(own.getByText('{"late":true}')).toHaveCount(1);
  await expect(above.getByText('late')).toHaveCount(0);
});

test('while the app is busy neither a finger nor the Tab key reaches it', async ({ page }) => {
  await page.goto('/?toolkit=overlays');
  const button = page.getByRole('button', { name: '2 seconds' });
  await button.focus();
  await page.waitForFunction('window.toolkit');
  await page.evaluate('window.endBusy = window.toolkit.showBusy()');
  await expect(page.locator('[inert]').getByText('2 seconds')).toHaveCount(1);
  await page.keyboard.press('Tab');
  await expect(page.locator('[inert] :focus')).toHaveCount(0);
  await expect(button.click({ timeout: 500 })).rejects.toThrow();
  await page.evaluate('window.endBusy()');
  // Whoever was typing goes on where they were.
  await expect(button).toBeFocused();
});

test('popups on the navigator: a refusing button keeps the box, a tap beside it answers, the Back button and the Escape key close', async ({
  page,
}) => {
  await page.goto('/?toolkit=popups');
  const event = (text: string) => page.getByTestId('events').getByText(text);
  const box = page.getByRole('dialog');

  await page.getByRole('button', { name: 'Left closes, right refuses' }).click();
  await box.getByRole('button', { name: 'End the ride' }).click();
  await expect(event('right()')).toHaveCount(1);
  await expect(box.getByRole('progressbar')).toHaveCount(0);
  await expect(box).toBeVisible();
  await page.mouse.click(100, 100);
  await expect(event('left()')).toHaveCount(1);
  await expect(box).toHaveCount(0);

  const opener = page.getByRole('button', { name: 'Closed by a tap beside' });
  await opener.click();
  await expect(page.getByText('How would you like to ride today?')).toBeVisible();
  await page.goBack();
  await expect(event('onClosed(undefined)')).toHaveCount(1);

  await expect(opener).toBeFocused();
  await opener.press('Enter');
  await expect(box).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(event('onClosed(undefined)')).toHaveCount(2);
  await expect(opener).toBeFocused();
});

test('a tooltip that is hidden while its control is still measured never shows', async ({ page }) => {
  await page.goto('/?toolkit=overlays');
  await expect(page.getByRole('button', { name: 'Middle' })).toBeVisible();
  const show = (hide: boolean) =>
    page.evaluate(async (isHidden) => {
      const { ShowTooltip, HideTooltip, GetTooltipLayout } = (
        window as unknown as { toolkit: typeof import('../OvRNLibrary/src/common/overlays/tooltip') }
      ).toolkit;
      ShowTooltip({ key: 'Middle', message: 'Safe mode' });
      if (isHidden) HideTooltip();
      // Measured after the one above, so that one has had its turn.
      await GetTooltipLayout({ key: 'Middle' });
      await new Promise((resolve) => setTimeout(resolve, 50));
    }, hide);
  const tooltips = page.getByRole('tooltip');
  await show(true);
  expect(await tooltips.count()).toBe(0);
  await show(false);
  await expect(tooltips).toHaveCount(1);
});

test('a tooltip goes with the control that it tells of', async ({ page }) => {
  await page.goto('/?toolkit=overlays');
  await page.waitForFunction('window.toolkit');
  await page.evaluate(() => {
    const { draw, UsingTooltip } = (
      window as unknown as {
        toolkit: typeof import('../OvRNLibrary/src/common/overlays/tooltip') & { draw: (element: unknown) => void };
      }
    ).toolkit;
    draw(UsingTooltip({ tooltip: { key: 'Lock', message: 'Locks the scooter' }, render: () => 'Lock' }));
  });
  await expect(page.getByTestId('drawn')).toHaveText('Lock');
  await page.evaluate('window.toolkit.ShowTooltip({ key: "Lock" })');
  await expect(page.getByRole('tooltip')).toHaveText('Locks the scooter');
  await page.evaluate('window.toolkit.draw(null)');
  await expect(page.getByRole('tooltip')).toHaveCount(0);
});
