/*
 * Opens the introduction over the home page and presses through it, using the title in view to
 * know which page is showing.
 */
import { command, expect, openHome, test } from './journey';

test('the introduction turns its six pages by button and ends with the last one', async ({ page, site }) => {
  await openHome(page, site);
  await command(page, 'ShowPopupViewer', { Screen: 'AppIntroView' });
  const titles = [
    'Safety Guides',
    'Find a nearby',
    'Unhook the helmet',
    'Kick off',
    'Park safely',
    'Take a parking photo',
  ];
  for (const title of titles) {
    // The whole title has to be in view, so a page still sliding in doesn't count.
    await expect(page.getByText(title)).toBeInViewport({ ratio: 1 });
    const isLast = title === titles.at(-1);
    // While the page still turns, a press does nothing.
    await expect(async () => {
      await page.getByRole('button', { name: isLast ? 'START' : 'NEXT', exact: true }).click();
      await expect(page.getByText(title)).not.toBeInViewport({ timeout: 8000 });
    }).toPass();
  }
  // Exact matching minds the case, so this can't be the START of the last page.
  await page.getByText('Start', { exact: true }).click({ trial: true });
});
