/*
 * Breaks the line to the service at chosen requests and checks that the app still finds out
 * whether a ride has begun, been locked or ended. A fault is set through the tester controls ahead
 * of the press it is meant for, under the name of the request it hits. Dropped 'before', the
 * request has no effect; 'after', it takes effect but its answer is lost; 'late', it takes effect
 * once the line has broken. The number of requests received then tells whether the app has sent a
 * change twice. The last tests end the login in mid-ride instead.
 */
import type { Page } from '@playwright/test';
import {
  closeRidingGuide,
  comeBack,
  endButton,
  expect,
  logIn,
  openHome,
  popup,
  received,
  startRide,
  test,
  tester,
  typeVehicle,
  type Site,
} from './journey';

// Each waits until the app has found out what became of a change.
test.describe.configure({ timeout: 180_000 });

/** For good: otherwise the browser sends the request again by itself, and the app learns nothing of it. */
const lose = (page: Page, site: Site, name: string, drop: 'before' | 'after' | 'late') =>
  tester(page, site, 'faults', { name, drop, forGood: true });

/**
 * Requests that a fault has dropped are counted too, but not those the browser repeated by itself.
 */
const count = async (page: Page, site: Site, name: string) => (await received(page, site, name)).length;

test('a ride that begins, is locked and unlocked after the line broke shows as it is', async ({ page, site }) => {
  await openHome(page, site);
  await logIn(page);
  await lose(page, site, 'START_RIDING', 'late');
  await startRide(page);

  await lose(page, site, 'PAUSE_RIDING', 'late');
  await page.getByRole('button', { name: 'Lock' }).click();
  await page.getByText('Temporary lock is ₩150 per minute').waitFor();
  await popup(page).getByRole('button', { name: 'Lock' }).click();
  await page.getByText('Pausing').waitFor();

  await lose(page, site, 'RESUME_RIDING', 'late');
  await page.getByRole('button', { name: 'Unlock' }).click();
  await page.getByText('Want to unlock?').waitFor();
  await popup(page).getByRole('button', { name: 'Unlock' }).click();
  await expect(page.getByText('Pausing')).toBeHidden();
  // One start for the whole ride: the app learned that it had begun without asking for it a second
  // time.
  expect(await count(page, site, 'START_RIDING')).toBe(1);
});

test('a ride that begins late shows in each window, though another vehicle was refused in one', async ({
  page,
  site,
}) => {
  /** Nothing that is chosen with it brings the windows together. */
  const ask = (window: Page, vehicleNumber: string) =>
    window.evaluate((scooter_number) => {
      // In this callback TypeScript takes the plain name window for the Playwright page given to
      // ask. globalThis.window names the browser's own.
      const { foundation } = globalThis.window;
      foundation.SetLocalCacheValue('locationItemScanType', 'number');
      foundation.ExcuteAppFunction('StartRiding', { locationItem: { scooter_number } });
    }, vehicleNumber);
  await openHome(page, site);
  await logIn(page);
  const other = await page.context().newPage();
  await other.goto('/');
  await other.getByText('Check on Map').waitFor();
  await tester(page, site, 'faults', { name: 'START_RIDING', drop: 'late', forGood: true, delay: 12_000 });
  await ask(page, '123456');
  // The first request has to be in before the next fault is set. Both faults are for START_RIDING,
  // and the refusal could otherwise fall on the wrong window.
  await expect.poll(() => count(page, site, 'START_RIDING')).toBe(1);
  await tester(page, site, 'faults', { name: 'START_RIDING', code: 1, message: 'Not this one' });
  await ask(other, '123457');
  await other.getByText('Not this one').waitFor();
  for (const window of [page, other]) await endButton(window).waitFor({ timeout: 90_000 });
});

test('an end whose answer is lost leads to the camera and the right receipt', async ({ page, site }) => {
  await openHome(page, site);
  await logIn(page);
  await tester(page, site, 'clock', { stopped: true });
  await startRide(page);
  await tester(page, site, 'clock', { add: 200 });
  await lose(page, site, 'END_RIDING', 'after');
  // A request for the current ride is lost as well, so the app can't settle the matter with its
  // first question.
  await lose(page, site, 'GET_CURRENT_RIDING', 'before');
  await endButton(page).click();
  await page.getByRole('button', { name: 'Take Photo' }).click();
  await page.getByText('Ride Result').waitFor();
  // The clock stood still but for 200 seconds, which are four begun minutes. That fits ₩1,000 plus
  // 4 × ₩200, the same rate at which 130 seconds cost ₩600 in the test of the first day.
  await expect(page.getByText('₩1,800').first()).toBeInViewport();
  await expect.poll(() => count(page, site, 'ADD_PARKING')).toBe(1);
  expect(await count(page, site, 'END_RIDING')).toBe(1);
  // Behind the receipt lies the camera of a ride that is over.
  await page.goBack();
  await expect(page.getByText('Check on Map')).toBeInViewport();
});

test('a ride whose end never arrived goes on, and ends at the next try', async ({ page, site }) => {
  await openHome(page, site);
  await logIn(page);
  await startRide(page);
  await lose(page, site, 'END_RIDING', 'before');
  await endButton(page).click();
  await page.getByText('Checking whether your ride has ended').waitFor();
  await endButton(page).click();
  await page.getByRole('button', { name: 'Take Photo' }).waitFor();
  // One request for each press: the app has not repeated the lost end by itself.
  expect(await count(page, site, 'END_RIDING')).toBe(2);
});

test('a phone in the pocket says that the ride goes on whose end never arrived', async ({ page, context, site }) => {
  await context.grantPermissions(['geolocation', 'camera', 'notifications']);
  // Keeps the titles of the notifications that are open now: one is added when it is made and
  // removed when it closes. This has to be in place before the app starts, so that the app makes
  // its notifications through this class.
  await page.addInitScript(() => {
    const shown: string[] = [];
    const Shown = class extends Notification {
      constructor(title: string, options?: NotificationOptions) {
        super(title, options);
        shown.push(title);
        this.addEventListener('close', () => shown.splice(shown.indexOf(title), 1));
      }
    };
    Object.assign(window, { shown, Notification: Shown });
  });
  const shown = () => page.evaluate(() => (window as any).shown as string[]);
  // Installed before the page opens, so that the app's timers run on this clock and a minute can
  // be skipped below.
  await page.clock.install();
  await openHome(page, site);
  await logIn(page);
  await startRide(page);
  await lose(page, site, 'END_RIDING', 'before');
  await endButton(page).click();
  await expect.poll(() => count(page, site, 'END_RIDING')).toBe(1);
  await tester(page, site, 'device', { state: 'background' });
  // The new state reaches the app by way of the service, so time is skipped only after the app has
  // taken it in.
  await expect.poll(() => page.evaluate(() => window.foundation.GetAppState())).toBe('background');
  // The service may be at work on it for a minute.
  await page.clock.fastForward(65_000);
  await expect.poll(shown, { timeout: 60_000 }).toEqual(['Your ride goes on']);

  await tester(page, site, 'device', { state: 'active' });
  await expect(page.getByText('Your ride goes on')).toBeInViewport();
  // Coming back closes the notification, which empties the list.
  await expect.poll(shown).toEqual([]);
  await endButton(page).click();
  await page.getByRole('button', { name: 'Take Photo' }).waitFor();
});

test('a vehicle that nobody has seen open can be unlocked, also after a restart', async ({ page, site }) => {
  await openHome(page, site);
  await logIn(page);
  // Keeps the vehicle from answering an unlock. The setting lives on an object of this page, so
  // the reload further down ends the silence.
  await page.evaluate(() => Object.assign((window as any).vehicle, { silent: ['unlock'] }));
  await page.getByRole('button').filter({ hasText: 'QR Scan' }).first().click();
  await typeVehicle(page);
  await closeRidingGuide(page);
  await page.getByRole('button', { name: 'Start Ride' }).click();
  await page.getByText('Want to unlock?').waitFor();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByRole('button', { name: 'Unlock' })).toBeInViewport();
  await page.reload();
  await page.getByRole('button', { name: 'Unlock' }).click();
  await page.getByText('Want to unlock?').waitFor();
  await popup(page).getByRole('button', { name: 'Unlock' }).click();
  // Exact, because 'Lock' is also found inside 'Unlock'.
  await expect(page.getByRole('button', { name: 'Lock', exact: true })).toBeInViewport();
});

test('a ride whose login has ended stays, and its end leads over the login', async ({ page, site }) => {
  await openHome(page, site);
  await logIn(page);
  await startRide(page);
  // Ends the login in the browser alone; the service still has the ride.
  await page.evaluate(() => window.foundation.SetUserInfo(null, null));
  await page.getByText('Log in to lock or end it').first().waitFor();
  await endButton(page).click();
  await page.getByText('+1').click();
  await page.getByText('Korea').first().click();
  // By its name: while the list of countries closes, its search is the only field.
  await page.getByRole('textbox', { name: 'Phone Number' }).fill('01012345678');
  await page.getByRole('button', { name: 'OK' }).click();
  // The camera comes without a second press of End: after the login the app carries on with the
  // end that led there.
  await page.getByRole('button', { name: 'Take Photo' }).waitFor();
  expect(await count(page, site, 'START_RIDING')).toBe(1);
});

test('a ride waits for its own account when another one logs in', async ({ page, site }) => {
  await openHome(page, site);
  await logIn(page);
  await startRide(page);
  await page.evaluate(() => window.foundation.SetUserInfo(null, null));
  await endButton(page).click();
  await page.getByText('+1').click();
  await page.getByText('Korea').first().click();
  await page.getByRole('textbox', { name: 'Phone Number' }).fill('01000000005');
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByText('A ride of another account goes on').waitFor();
  await page.getByText('Rufus').first().waitFor();
  await expect(endButton(page)).toHaveCount(0);

  await page.evaluate(() => window.foundation.SetUserInfo(null, null));
  await page.getByText('Log in to lock or end it').first().waitFor();
  await logIn(page);
  await endButton(page).click();
  await page.getByRole('button', { name: 'Take Photo' }).waitFor();
  // One end, although End was pressed twice: the press made while logged out sent none.
  expect(await count(page, site, 'END_RIDING')).toBe(1);
});

test('a receipt stays when the login ends before the photo, which waits for the next login', async ({ page, site }) => {
  await openHome(page, site);
  await logIn(page);
  await startRide(page);
  await endButton(page).click();
  const shutter = page.getByRole('button', { name: 'Take Photo' });
  await shutter.waitFor();
  // The login expires at the service, and the app learns of it only after the shutter is pressed.
  await tester(page, site, 'riders/01012345678', { expired: true });
  await shutter.click();
  const message = page.getByText('Please log in again.');
  await message.waitFor();
  await expect(message).toHaveCount(0);
  await expect(page.getByText('Ride Result')).toBeInViewport();
  await page.getByRole('button', { name: 'Home' }).click();
  await expect(page.getByText('Start', { exact: true })).toBeInViewport();
  // No photo may have arrived yet, or the count of 1 at the end would prove nothing about the next
  // login.
  expect(await count(page, site, 'ADD_PARKING')).toBe(0);
  await logIn(page);
  await comeBack(page, site);
  await expect.poll(() => count(page, site, 'ADD_PARKING')).toBe(1);
});
