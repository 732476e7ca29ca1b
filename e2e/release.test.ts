/** What becomes of a browser that has one release while the server has the next. */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { Page } from '@playwright/test';
import { version } from '../package.json';
import { listen } from '../tools/appServer';
import {
  comeBack,
  command,
  endButton,
  expect,
  logIn,
  popup,
  press,
  startRide,
  test as base,
  tester,
  typeInto,
} from './journey';

const NEXT = '9.999.1';

interface Release {
  app: string;
  /** From now on there is only the next release: its scripts have other names. */
  publish(): void;
  /** Scripts whose address holds one of these do not come. */
  missing: string[];
}

/** A web server that says nothing of how long a browser may keep a file, so that it keeps the page as well. */
const test = base.extend<{ release: Release }>({
  // Stands between the browser and the real app server and plays both releases from the same
  // files. The next release is made on the way through, by renaming scripts and changing the
  // version.
  release: async ({ site }, run) => {
    let isNext = false;
    const missing: string[] = [];
    const answer = async ({ url = '/' }: IncomingMessage, response: ServerResponse) => {
      const isScript = url.startsWith('/_expo/');
      // Before `publish` a script with `-next` in its address is gone, after it one without. So an
      // old page that asks for a script under its old name gets a 404, while pages and pictures
      // still come.
      const isGone = isScript && url.includes('-next') !== isNext;
      if (isGone || missing.some((name) => url.includes(name))) {
        response.writeHead(404).end();
        return;
      }
      // The real server knows nothing of `-next`, so the mark is taken off before the file is
      // fetched.
      const file = await fetch(site.app + url.replace('-next', ''));
      const type = file.headers.get('content-type') ?? '';
      let body: Buffer | string = Buffer.from(await file.arrayBuffer());
      // Pictures and other binary files stay a buffer, since turning them into text would spoil
      // them.
      if (isNext && /html|script/.test(type)) {
        // Inserts the mark between the 32 hex digits and `.js`, so `/_expo/x-<hash>.js` becomes
        // `/_expo/x-<hash>-next.js`. A browser then cannot take the new script for the one it has
        // kept.
        const renamed = String(body).replace(/(\/_expo\/[^"]+-[0-9a-f]{32})(?=\.js)/g, '$1-next');
        // The version stands in JSON inside a script string, so its quotes carry backslashes and
        // the pattern has to carry them too.
        body = renamed.replaceAll(`\\"version\\":\\"${version}\\"`, `\\"version\\":\\"${NEXT}\\"`);
      }
      // A browser may keep whatever is passed on for 86400 s, which is a day, the page included. A
      // plain second visit could therefore show the old release from its cache.
      response.writeHead(file.status, { 'Content-Type': type, 'Cache-Control': 'max-age=86400' }).end(body);
    };
    const server = createServer((request, response) => void answer(request, response));
    const port = await listen(server, 0, 'localhost');
    await run({ app: `http://localhost:${port}`, publish: () => void (isNext = true), missing });
    server.close();
    // `close` refuses new connections but waits for open ones, so those are ended as well.
    server.closeAllConnections();
  },
});

const start = (page: Page) => page.getByText('Start', { exact: true });

async function expectVersion(page: Page, expected: string) {
  // The menu shows the beginning of the version: 9.999.1 is looked for as 9.999.
  await press(page.getByLabel('Menu'), page.getByText(`Ver. ${expected.slice(0, 5)}`));
}

/** Stays on the page until that is loaded anew. */
const mark = (page: Page) => page.evaluate(() => void Object.assign(window, { isMarked: true }));
/**
 * A newly loaded page has a new `window` without the mark and gives `false`. While the page is
 * being replaced the call fails and gives `undefined`, which counts as neither, so polling goes
 * on.
 */
const isMarked = (page: Page) => page.evaluate(() => 'isMarked' in window).catch(() => undefined);

test.beforeEach(({ page, site }) => tester(page, site, 'reset'));

test('a browser that was there before has the next release at its next visit', async ({ page, release }) => {
  await page.goto(release.app);
  // A trial click waits until the button could be pressed but does not press it, so the app is
  // known to run.
  await start(page).click({ trial: true });
  await expectVersion(page, version);
  release.publish();
  await page.goto('about:blank');
  await page.goto(release.app);
  await expectVersion(page, NEXT);
});

test('a browser whose release the service no longer takes has the next one by itself', async ({
  page,
  site,
  release,
}) => {
  await page.goto(release.app);
  await start(page).click({ trial: true });
  release.publish();
  const minimum_version = { android: '5', ios: '5' };
  // Raises the lowest version that the service takes above the one the page has. In a browser that
  // must lead to a new load, not to the message about an update.
  const set = { 'SERVER_INFO^minimum_version': minimum_version };
  await tester(page, site, 'documents', { type: 'live', version: '9.1', set });
  await comeBack(page, site, () => expect(page.getByText(`Ver. ${NEXT.slice(0, 5)}`)).toBeAttached({ timeout: 5000 }));
  await expect(page.getByText('Go to Update')).toHaveCount(0);
});

test('code that does not come loads the page anew only where there is a next release, and not under a form', async ({
  page,
  release,
}) => {
  release.missing.push('VerifyInputView');
  await page.goto(release.app);
  await mark(page);
  await press(start(page), page.getByText('Enter your phone number'));
  await typeInto(page, 'Phone Number', '01012345678');
  await press(page.getByRole('button', { name: 'OK', exact: true }), page.getByText('Agree all'));
  await page.getByText('Agree all').click();
  await page.getByRole('button', { name: 'Agree and continue' }).click();
  // The code of the next page is asked for again and again.
  for (const published of [false, true]) {
    // On the first pass there is no newer release, so a reload would gain nothing. On the second
    // there is one, but the rider is in the middle of a form and would lose it. Going home
    // afterwards removes that reason to wait.
    if (published) release.publish();
    // Proves that the code is still being asked for, before the 3 s in which the page must not
    // reload.
    await page.waitForRequest(/VerifyInputView/);
    await page.waitForTimeout(3000);
    expect(await isMarked(page)).toBe(true);
  }
  await command(page, 'GoMain');
  await expect.poll(() => isMarked(page)).toBe(false);
  await expectVersion(page, NEXT);
});

test('a page without its scripts is loaded once more, and not for ever', async ({ page, release }) => {
  let loads = 0;
  // Has to listen before the first visit, since that one is counted too. Two loads are the visit
  // and a single retry, and 2 s later there must not be a third.
  page.on('framenavigated', () => (loads += 1));
  release.missing.push('/index-');
  await page.goto(release.app);
  await expect.poll(() => loads).toBe(2);
  await page.waitForTimeout(2000);
  expect(loads).toBe(2);
  // With the scripts back, a reload by hand has to start the app, so the retry that was used up
  // does no lasting harm.
  release.missing.pop();
  await page.reload();
  await start(page).click({ trial: true });
});

test('a ride that is being locked is locked before the next release comes', async ({ page, site, release }) => {
  await page.goto(release.app);
  await start(page).click({ trial: true });
  await logIn(page);
  await startRide(page);
  await mark(page);
  await tester(page, site, 'faults', { name: 'PAUSE_RIDING', delay: 8000 });
  await page.getByRole('button', { name: 'Lock' }).click();
  // The wait is set up before the press, because a request sent at once could otherwise be missed.
  // The release is published only when the lock is under way.
  const asked = page.waitForRequest(/pause/);
  await popup(page).getByRole('button', { name: 'Lock' }).click();
  await asked;
  release.publish();
  // This address has no `-next`, so it is answered with a 404 after `publish`. The failed script
  // is what lets the page notice the new release during the lock.
  await page.evaluate(() =>
    document.head.append(Object.assign(document.createElement('script'), { src: '/_expo/a.js' })),
  );
  const answered = page.waitForResponse(/pause/);
  // 3 s lie well within the 8 s of the delay, so the page must still be the old one here. It may
  // go once the answer has come.
  await page.waitForTimeout(3000);
  expect(await isMarked(page)).toBe(true);
  await answered;
  await expect.poll(() => isMarked(page)).toBe(false);
  // Read after the reload: the vehicle is locked and the ride can still be ended, so nothing was
  // lost with the old page.
  await expect(page.getByRole('button', { name: 'Unlock' })).toBeVisible();
  await expect(endButton(page)).toBeVisible();
});

/** The tab is seen again. */
const look = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

test('a tab that stays open for days has the next release once it is seen again and its message was read', async ({
  page,
  release,
}) => {
  // As where a browser lets no page store anything.
  await page.addInitScript(() => Reflect.deleteProperty(window, 'sessionStorage'));
  await page.goto(release.app);
  await start(page).click({ trial: true });
  await mark(page);
  await command(page, 'ShowPopupMessageBox', { title: 'Your pass is there', rightButtonText: 'OK' });
  await expect(popup(page)).toBeVisible();
  release.publish();
  // Set up before the tab is seen again, which makes the app ask for its own page and compare.
  // Waiting for this answer makes sure that it could know of the new release.
  const asked = page.waitForResponse(`${release.app}/`);
  await look(page);
  await asked;
  // The open message has to hold the reload back for all of these 6 s. Closing it is what lets the
  // new release in.
  await page.waitForTimeout(6000);
  expect(await isMarked(page)).toBe(true);
  await popup(page).getByRole('button', { name: 'OK' }).click();
  await expect.poll(() => isMarked(page)).toBe(false);
  await expectVersion(page, NEXT);
});
