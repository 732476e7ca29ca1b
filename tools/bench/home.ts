/**
 * What the home draws again: when news arrive, and while a page or the drawer moves. And how many cards a long list of
 * notifications draws.
 */
import type { Page } from '@playwright/test';
import { logIn } from '../../e2e/journey';
import { say } from './shared/compare';
import { openApp } from './shared/openApp';

/** Without the scan button: its moving picture rests while a page covers it. */
const HOME = ['MainView', 'MainNavigationBar', 'MenuView', 'MenuRenderer', 'Profile'];
/**
 * The page that opens counts only for the movements: `news` looks for the names in HOME alone.
 */
const MOVING = [...HOME, 'SubMenuView'];

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/** Runs `act` and gives what was drawn again, by the time since. */
async function drawnBy(page: Page, act: () => Promise<unknown>) {
  // Empties the list and takes the start by the page's own clock, which also stamps each drawing,
  // so that the two can be subtracted. The list exists only in an app opened with `watches`.
  const start = await page.evaluate(() => {
    window.drawn = [];
    return performance.now();
  });
  await act();
  // Drawings later than this are not counted.
  await pause(1200);
  return (await page.evaluate(() => window.drawn)).map(({ name, time }) => ({ name, time: time - start }));
}

/**
 * Passes when the news led to some drawing and none of it was of a part in HOME. Without the first
 * condition, news that reached nobody would pass as well.
 */
async function news(page: Page, name: string, own: string, itemKey: string, props: object) {
  const drawn = await drawnBy(page, () =>
    page.evaluate(
      ([key, componentName, next]) =>
        window.foundation.ForceUpdateItemPresenterReference({ itemKey: key, componentName, props: next }),
      [itemKey, own, props] as const,
    ),
  );
  const others = [...new Set(drawn.map((part) => part.name).filter((part) => part && HOME.includes(part)))];
  say(drawn.length > 0 && others.length === 0, `${name}: ${others.join(', ') || 'nothing else'} drawn again`);
}

/** A first drawing starts a movement and a last one ends it. What comes between makes it stutter. */
async function movement(page: Page, name: string, act: () => Promise<unknown>) {
  const drawn = await drawnBy(page, act);
  const first = drawn.find((part) => part.name && MOVING.includes(part.name))?.time ?? 0;
  // With a first drawing at 30 ms, those after 80 and before 280 count as stutter. One at 300 is
  // taken for the end of the movement.
  const between = drawn.filter(
    ({ name: part, time }) => part && MOVING.includes(part) && time > first + 50 && time < first + 250,
  );
  say(between.length === 0, `${name}: content drawn ${between.length} times while it moves`);
}

/**
 * Gives the number of cards in the page for a list of `count` notifications. It starts at the home
 * and goes back there, where the next call needs the Notice button.
 */
async function cards(page: Page, service: string, count: number): Promise<number> {
  // Each one is a second older than the one before, so the newest stands first.
  const data = Array.from({ length: count }, (_, id) => ({
    id,
    add_time: 1.7e9 - id,
    bell_title: `No. ${id}`,
    text: 'Hello',
  }));
  const response = { data, pagination: { total: count, total_page: 1, current_page: 1 } };
  // The answer has to be in place before the click opens the list.
  await page.request.post(`${service}/tester/faults`, { data: { name: 'GET_BELL_NOTIFICATIONS', response } });
  await page.getByRole('button', { name: 'Notice', exact: true }).click();
  const card = page.getByRole('button', { name: / ago$/ });
  await card.first().waitFor();
  await pause(1000);
  const drawn = await card.count();
  await page.evaluate(() => window.foundation.ExcuteAppFunction('GoMain'));
  await pause(1000);
  return drawn;
}

/** What nobody sees needs no thread, and so no battery. */
async function rest(page: Page): Promise<void> {
  const browser = await page.context().newCDPSession(page);
  // Counts the processor time of the thread, not the time by the clock, so waiting for other
  // programs adds nothing.
  await browser.send('Performance.enable', { timeDomain: 'threadTicks' });
  const secondsBusy = async () => {
    const { metrics } = await browser.send('Performance.getMetrics');
    // NaN makes the comparison below false, so a missing figure is reported as SLOW and does not
    // pass as zero.
    return metrics.find(({ name }) => name === 'TaskDuration')?.value ?? NaN;
  };
  const before = await secondsBusy();
  await pause(5000);
  // Seconds of work in the five seconds of the pause: 0.05 of them give 0.01, printed as 1.0 %.
  const share = ((await secondsBusy()) - before) / 5;
  say(share <= 0.02, `Under another page the home is busy for ${(100 * share).toFixed(1)} % of the time (at most 2)`);
}

async function main(): Promise<void> {
  const { page, service, close } = await openApp({ watches: true });
  // A trial click only waits until the button could be clicked, with nothing covering it, and does
  // not press it.
  await page.getByText('QR Scan').click({ trial: true });
  await pause(2000);

  const banners = [{ text: 'A new one', rotationDuration: 60_000 }];
  await news(page, 'New banners', 'DynamicComponent', 'banners', { nextProps: { banners } });
  await logIn(page);
  // Lets the drawings of the login end, or they would count as caused by the news that follows.
  await pause(1000);
  await news(page, 'A new unread count', 'BellNotificationButton', 'BellNotificationCount', {});
  const [few, many] = [await cards(page, service, 30), await cards(page, service, 300)];
  // Ten times as many notifications may draw a fifth more cards: with 10 for the short list, at
  // most 12 for the long one.
  say(many <= few * 1.2, `300 notifications draw ${many} cards, 30 draw ${few}`);

  await movement(page, 'A page that opens', () =>
    page.evaluate(() => window.foundation.ExcuteAppFunction('NavigateSubPage', { menuKey: 'SubMenu_Setting' })),
  );
  // Has to stand between opening and closing, as it measures the home while the settings page
  // covers it.
  await rest(page);
  await movement(page, 'A page that closes', () => page.evaluate(() => window.foundation.ExcuteAppFunction('GoMain')));
  await movement(page, 'The drawer', () => page.getByLabel('Menu').click());
  await close();
}

void main();
