/*
 * Drives the map in a browser and checks what it shows at different zooms, what a tap on the
 * ground tells, how areas and streets get drawn, and what is left when drawing or loading fails.
 * Markers are found as buttons by name, while whatever is painted into the canvas is compared
 * through small screenshots. The camera is moved by app commands without duration, and requests
 * are held, broken or let go by routes, so each test sets the order in which answers arrive. A
 * reset goes out before each test.
 */
import type { Page } from '@playwright/test';
import { command, expect, received, START, test, tester, type Site } from './journey';

/**
 * Exact, because Playwright otherwise accepts a string that is only part of the button's name.
 */
const marker = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

const STREETS = '**/map/style.json';

async function openMap(page: Page) {
  await page.goto('/');
  // The trial click presses nothing; it waits until the button could be pressed, so the page is
  // ready before the map is opened.
  await page.getByText('Start', { exact: true }).click({ trial: true });
  await page.getByRole('button').filter({ hasText: 'Check on Map' }).click();
}

async function asked(page: Page, site: Site, name: string): Promise<number> {
  return (await received(page, site, name)).length;
}

/**
 * In degrees of latitude: 600 metres become 600 / 111195, about 0.0054 degrees. It does not fit
 * longitude, whose degrees get shorter away from the equator.
 */
const METRE = 1 / 111_195;
/**
 * The distance counts from START and not from where the map is now: 600 followed by 1500 ends 1500
 * metres north, and 0 leads back to START.
 */
const moveNorth = (page: Page, metres: number, zoom = 16) =>
  command(page, 'AnimateToCoordinate', {
    coord: { ...START, latitude: START.latitude + metres * METRE },
    zoom,
    duration: 0,
  });

test.beforeEach(async ({ page, site }) => {
  await tester(page, site, 'reset');
});

test('the map shows what can be rented nearby, and follows where it is moved', async ({ page, site, errors }) => {
  await openMap(page);
  for (const name of ['123456', '123460', '100005', 'Parking spot 1'])
    await expect(marker(page, name)).toBeInViewport();
  // Checked after the expected markers are in view, as a count of zero would also hold on a map
  // that has loaded nothing yet.
  for (const name of ['100000', '123461', '123462', '123499']) await expect(marker(page, name)).toHaveCount(0);
  await expect(page.getByText('Looking for vehicles on the map')).toHaveCount(0);
  expect(await asked(page, site, 'GET_MARKER_LIST_IN_BOUND')).toBeLessThanOrEqual(2);

  // Moved on while an answer is late: in the end the vehicles of the last place are there.
  await tester(page, site, 'faults', { name: 'GET_MARKER_LIST_IN_BOUND', delay: 2000 });
  // Set up before the move, or the request could be gone before anyone listens.
  const late = page.waitForRequest(/markers/);
  await moveNorth(page, 600);
  // The second move must wait until the first request is on its way; otherwise there might be no
  // late answer to overtake.
  await late;
  await moveNorth(page, 1500);
  await expect(marker(page, '130011')).toBeInViewport();

  // From further away groups stand for their vehicles; a press on one goes there.
  await moveNorth(page, 700, 14);
  // A group is named by one or two digits, which neither the six digits of a vehicle nor "+99" can
  // match.
  const group = page.getByRole('button', { name: /^\d{1,2}$/ }).first();
  await expect(group).toBeInViewport();
  // Until then groups may still give way to others.
  await expect(page.getByText('Looking for vehicles on the map')).toHaveCount(0);
  // A key goes to the focused mark and, unlike a click, does not need it to be still or uncovered.
  await group.press('Enter');
  // Which group comes first is not fixed, so either vehicle will do. Both may be there at once,
  // and without first() two matches would be an error.
  await expect(marker(page, '130011').or(marker(page, '123456')).first()).toBeInViewport();

  // From as far as it goes one mark stands for each service area, also where the map is moved on.
  await moveNorth(page, 0, 12);
  const areas = marker(page, '+99');
  await expect(areas).toHaveCount(2);
  const place = await areas.first().boundingBox();
  await moveNorth(page, 1000, 12);
  // When the camera goes north the mark slides down the page, where y grows. Without a first box
  // the limit is NaN, which no number exceeds, so the check cannot pass by accident.
  await expect.poll(async () => (await areas.first().boundingBox())?.y).toBeGreaterThan(place?.y ?? NaN);
  await areas.first().press('Enter');
  await expect(areas).toHaveCount(0);
  expect(errors).toEqual([]);
});

test('a tap on the ground tells what holds there, until the map moves on', async ({ page }) => {
  const bubble = page.getByText('You can end your ride here');
  await openMap(page);
  await expect(marker(page, '123456')).toBeInViewport();
  await command(page, 'AnimateToCoordinate', { coord: START, heading: 40, duration: 0 });
  await expect(page.getByRole('button', { name: 'North up' })).toBeVisible();
  // The map may still be on its way to the rider, which closes the bubble.
  await expect(async () => {
    await page.mouse.click(60, 560);
    // The short limit leaves time for another tap if the bubble was closed right after it opened.
    await expect(bubble).toBeVisible({ timeout: 2000 });
  }).toPass();
  await moveNorth(page, 600);
  await expect(bubble).toHaveCount(0);
});

/** Areas and streets are drawn into the map's canvas. */
const colourAt = async (page: Page, x: number, y: number) =>
  (await page.screenshot({ clip: { x, y, width: 8, height: 8 } })).toString('base64');
/**
 * A spot fixed in page pixels that the tests expect to be covered by an area, as they expect the
 * one in `ground` to be bare. Another window size or opening view would move both onto something
 * else. Equal strings mean equal pixels.
 */
const noParking = (page: Page) => colourAt(page, 350, 160);
/** Once it no longer changes. */
const lasting = async (colour: () => Promise<string>) => {
  // The poll ends when two pictures in a row are the same, and the later one is returned. A
  // drawing that pauses between two polls would count as finished.
  let last = '';
  await expect
    .poll(async () => {
      const before = last;
      last = await colour();
      return last === before;
    })
    .toBe(true);
  return last;
};
const ground = (page: Page) => colourAt(page, 60, 600);

test('a map that is opened again shows its areas at once, and one that has closed waits for no streets', async ({
  page,
}) => {
  // The handler neither answers nor aborts, so the request stays open. The areas have to appear
  // without it, and closing the map has something to break off.
  await page.route(STREETS, () => {});
  await openMap(page);
  await expect(marker(page, '123456')).toBeInViewport();
  await expect(page.getByText('Looking for vehicles on the map')).toHaveCount(0);
  // On a bare canvas both spots look alike; a difference shows that the areas have been drawn.
  await expect.poll(async () => (await noParking(page)) === (await ground(page))).toBe(false);
  const red = await lasting(() => noParking(page));
  // Listens before the map is closed, since giving up the open request is what sets off the event.
  const brokenOff = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/map/style.json'));
  await page.getByText('Close Map').click();
  await brokenOff;
  await page.getByRole('button').filter({ hasText: 'Check on Map' }).click();
  await expect(marker(page, '123456')).toBeInViewport();
  await expect.poll(() => noParking(page)).toBe(red);
});

const BLUE_TILE = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR4nGNgYPgPAAEDAQAIicLsAAAAAElFTkSuQmCC',
  'base64',
);

test('streets come in below the areas when their host sends them at last, and nothing waits for them', async ({
  page,
  site,
  errors,
}) => {
  const tiles = { type: 'raster', url: `${site.service}/tiles/list.json`, tileSize: 512 };
  // An unknown layer type and a null precede the only usable layer, which must be drawn all the
  // same. Without a fade the tiles take on their full colour at once.
  const layers = [
    { id: 'odd', type: 'odd' },
    null,
    { id: 'streets', type: 'raster', source: 'tiles', paint: { 'raster-fade-duration': 0 } },
  ];
  const whole = JSON.stringify({ version: 8, sources: { tiles }, layers });
  // Used up from the front, one per request: an error status, JSON that lacks its last 20
  // characters, and a page that is no JSON at all. From the fourth request on the whole style is
  // sent, but only when the test lets it go.
  const answers = [{ status: 503 }, { body: whole.slice(0, -20) }, { body: '<html>Log in to the network</html>' }];
  const asked: (() => void)[] = [];
  await page.route(STREETS, async (route) => {
    const answer = answers.shift();
    if (!answer) await new Promise<void>((resolve) => asked.push(resolve));
    await route.fulfill(answer ?? { body: whole });
  });
  const lost = new Set<string>();
  const askedAgain: (() => void)[] = [];
  await page.route('**/tiles/**', async (route) => {
    const address = route.request().url();
    // The first request for an address is aborted and a later one is served, so the tile list and
    // each tile must be asked for twice.
    if (!lost.has(address)) {
      lost.add(address);
      await route.abort();
      return;
    }
    // Only the images are held on the second try. The list goes out at once, as without it the map
    // would not know which tiles to ask for.
    if (address !== tiles.url) await new Promise<void>((resolve) => askedAgain.push(resolve));
    if (address === tiles.url) {
      await route.fulfill({ json: { tiles: [`${site.service}/tiles/{z}/{x}/{y}.png`], attribution: '© Mapmakers' } });
    } else await route.fulfill({ contentType: 'image/png', body: BLUE_TILE });
  });

  await openMap(page);
  await expect(marker(page, '123456')).toBeInViewport();
  await expect(page.getByText('Looking for vehicles on the map')).toHaveCount(0);
  const plain = await lasting(() => ground(page));
  await expect.poll(() => noParking(page)).not.toBe(plain);

  // One waiting request means that the three bad answers are used up and the map has still asked
  // again.
  await expect.poll(() => asked.length).toBe(1);
  expect(await ground(page)).toBe(plain);
  asked[0]();
  // What lies on the map stays while lost streets are fetched again.
  const areas = await lasting(() => noParking(page));
  await expect.poll(() => askedAgain.length).toBeGreaterThan(0);
  // Nudges the camera while the tiles are held back, so the areas must also outlast a move.
  await moveNorth(page, 1);
  expect(await lasting(() => noParking(page))).toBe(areas);
  // The aborted and failed requests may leave other errors behind, so only a TypeError counts
  // here.
  expect(errors.filter((error) => error.includes('TypeError'))).toEqual([]);
  await expect
    .poll(() => {
      // Takes the waiting requests off the list and answers them. It runs on each poll because
      // further tiles may be asked for after the first ones have come.
      askedAgain.splice(0).forEach((answer) => answer());
      return ground(page);
    })
    .not.toBe(plain);
  // With the streets on top both spots would show the same tile; the difference proves that the
  // areas lie above them.
  expect(await noParking(page)).not.toBe(await ground(page));
  await expect(marker(page, '123456')).toBeInViewport();
  await marker(page, '123457').click();
  await expect(page.getByText('14km Range')).toBeInViewport();
  // Their names stay readable, whatever lies over the map.
  await page.getByText('© Mapmakers').click({ trial: true });
});

test('a browser that cannot draw the map says so, and the buttons still work', async ({ page }) => {
  // Has to be registered before openMap loads the page, since it takes effect from the next load
  // on.
  await page.addInitScript(() => {
    HTMLCanvasElement.prototype.getContext = () => null;
  });
  await openMap(page);
  await expect(page.getByText("This browser can't show the map.")).toBeVisible();
  await expect(page.getByText('Looking for vehicles on the map')).toHaveCount(0);
  await page.getByText('Close Map').click();
  await expect(page.getByText('Check on Map')).toBeInViewport();
});

test('a map whose code was lost on the way comes once the line is back', async ({ page }) => {
  let lost = 0;
  let isBack = false;
  await page.route(/\/library-[^/]*\.js/, (route) => (isBack ? route.continue() : (lost++, route.abort())));
  await openMap(page);
  await expect(page.getByText('Close Map')).toBeVisible();
  await expect(page.getByText('Looking for vehicles on the map')).toHaveCount(0);
  // Nothing reloads the page or presses a button after this, so the map must try again by itself.
  isBack = true;
  await expect(marker(page, '123456')).toBeInViewport();
  // Guards the pattern above: if it matched no script, nothing would have been lost and the test
  // would prove nothing.
  expect(lost).toBeGreaterThan(0);
});
