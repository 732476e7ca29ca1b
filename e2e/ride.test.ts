/*
 * Plays rides through the visible screens, pressing what a rider would press, and checks both the
 * screen and the requests that the service received. The tests steer the surroundings through
 * `tester`: the clock, the device's permissions and the spots on the map. In a ride the service's
 * clock stands still and moves only when a test adds time, so prices do not depend on how fast the
 * computer is.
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

// A whole ride is long for a computer that has other work, too.
test.describe.configure({ timeout: 180_000 });

/**
 * Gives the fields of the recorded requests with that name. An empty list proves that none has
 * gone out, which one test below relies on.
 */
const sent = async (page: Page, site: Site, name: string) => {
  return (await received(page, site, name)).map(({ fields }) => fields);
};

/** A ride of a rider who has just logged in, while the service's clock stands still. */
async function ride(page: Page, site: Site, vehicleNumber = '123456') {
  await openHome(page, site);
  await logIn(page);
  // The clock stops before the ride begins, so the time spent on the screens is not charged.
  await tester(page, site, 'clock', { stopped: true });
  await startRide(page, vehicleNumber);
}

test('a rider types a number, rides, photographs the parked vehicle and reads what it cost', async ({ page, site }) => {
  await openHome(page, site);
  await logIn(page);
  await tester(page, site, 'clock', { stopped: true });

  await page.getByRole('button').filter({ hasText: 'QR Scan' }).first().click();
  await typeVehicle(page);
  await closeRidingGuide(page);
  await page.getByText('Standard').click();
  await page.getByRole('button', { name: 'Start Ride' }).click();
  await endButton(page).waitFor();
  await expect(page.getByText('0 km')).toBeInViewport();
  await expect(page.getByText('1 min')).toBeInViewport();
  const [start] = await sent(page, site, 'START_RIDING');
  expect(start).toMatchObject({ scan_type: 'number', iot_request_type: 'ble' });
  // The chosen options travel as JSON text inside a single form field and have to be parsed before
  // comparing.
  expect(JSON.parse(start.riding_selector_ids)).toMatchObject({ insurance_plan: 2 });

  await tester(page, site, 'clock', { add: 200 });
  await endButton(page).click();
  await page.getByRole('button', { name: 'Take Photo' }).click();
  await page.getByText('Ride Result').waitFor();
  await expect(page.getByText('₩2,100')).toBeInViewport();
  // The result is checked again on a lower screen. A ratio of 1 asks for the whole amount, while
  // the plain check is content with any visible part of it.
  await page.setViewportSize({ width: 360, height: 553 });
  await expect(page.getByText('₩2,100').last()).toBeInViewport({ ratio: 1 });
  // The screen can show the result before the photo has been reported, so the record is polled for
  // rather than read once.
  await expect.poll(() => sent(page, site, 'ADD_PARKING')).toHaveLength(1);
  await page.getByRole('button', { name: 'Home' }).click();
  await expect(page.getByText('Check on Map')).toBeInViewport();
  await expect(endButton(page)).toBeHidden();
});

test('on a low screen every option of the ride is in reach', async ({ page, site }) => {
  // What the browser of a small iPhone leaves between its bars.
  await page.setViewportSize({ width: 375, height: 553 });
  await openHome(page, site);
  await logIn(page);
  await page.getByRole('button').filter({ hasText: 'QR Scan' }).first().click();
  await typeVehicle(page);
  const whole = { ratio: 1 };
  const tooltip = page.getByText("E-scooter's max speed");
  await expect(tooltip).toBeInViewport(whole);
  await expect(page.getByRole('switch')).toBeInViewport(whole);
  await expect(page.getByRole('button', { name: 'Start Ride' })).toBeInViewport(whole);
  // The coupon line begins below the edge of the screen, which makes the scrolling that follows a
  // real test of reach.
  const coupon = page.getByText('Ride Without Coupon');
  await expect(coupon).not.toBeInViewport();
  // The wheel acts on whatever lies under the pointer, so the pointer must be over the options
  // first.
  await page.getByText('By time').hover();
  await page.mouse.wheel(0, 500);
  await expect(coupon).toBeInViewport(whole);
  // The tooltip has to leave the page altogether, not just scroll out of sight, and must return
  // when the list is back at the top.
  await expect(tooltip).toHaveCount(0);
  await page.mouse.wheel(0, -500);
  await expect(tooltip).toBeInViewport(whole);
});

test('a locked vehicle is locked after a restart, too, until the rider unlocks it', async ({ page, site }) => {
  await ride(page, site);
  const ask = page.getByText('Temporary lock is ₩150 per minute');
  await page.getByRole('button', { name: 'Lock' }).click();
  await ask.waitFor();
  // The ride screen and the popup both have a button named Lock; searching inside the popup picks
  // the confirming one.
  await popup(page).getByRole('button', { name: 'Lock' }).click();
  await page.getByText('Pausing').waitFor();
  // A reload drops everything the page held in memory, so the pause has to be found again by the
  // app's new start.
  await page.reload();
  await page.getByText('Pausing').waitFor();
  await page.getByRole('button', { name: 'Unlock' }).click();
  await page.getByText('Want to unlock?').waitFor();
  await popup(page).getByRole('button', { name: 'Unlock' }).click();
  await expect(page.getByText('Pausing')).toBeHidden();
});

test('a rider who has taken back his position sees his ride, and ends it once the browser allows it again', async ({
  page,
  site,
}) => {
  await ride(page, site);
  const place = (location: string) => tester(page, site, 'device', { permissions: { location } });
  await place('blocked');
  // The app starts anew with the position already blocked, and must still show the ride and its
  // end button.
  await page.reload();
  await endButton(page).click();
  await page.getByText('GPS is required').waitFor();
  await page.getByRole('button', { name: 'Go to Setting' }).click();
  await page.getByText('Allow it in your browser').waitFor();
  await place('granted');
  // The popup has to go away by itself once the position is allowed; nothing is pressed in
  // between.
  await expect(popup(page)).toHaveCount(0);
  await endButton(page).click();
  await page.getByRole('button', { name: 'Take Photo' }).waitFor();
});

test('where a return costs more or is forbidden, the rider is asked first', async ({ page, site }) => {
  await ride(page, site);
  // Both spots use the same circle over the place where the ride ends, so only their kind differs.
  const here = { lat: 37.49737, lng: 127.027722, radius: 50 };
  await tester(page, site, 'spots', { kind: 'no-parking', ...here });
  await endButton(page).click();
  await page.getByText('End ride not allowed in no parking zone').waitFor();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  // The no-parking spot has to go before the fee spot is laid over the same place; otherwise the
  // second attempt could be refused before any fee is mentioned.
  await tester(page, site, 'spots');
  await tester(page, site, 'spots', { kind: 'return-fee', ...here });
  await endButton(page).click();
  await page.getByText('return fee ₩5,000').waitFor();
  // Continue means going on with the ride: the end button is back and no END_RIDING has been sent.
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(endButton(page)).toBeInViewport();
  expect(await sent(page, site, 'END_RIDING')).toHaveLength(0);
});

test('a coupon that is chosen in one window counts when the other one ends the ride', async ({ page, site }) => {
  await ride(page, site);
  // A page of the same browser context shares login and storage with the first one, like a second
  // window of the same browser.
  const other = await page.context().newPage();
  await other.goto('/');
  await endButton(other).waitFor();
  await page.bringToFront();
  await page.getByText('Coupon', { exact: true }).last().click();
  await page.getByText('Welcome coupon').click();
  // The coupon must have been taken over here before the other window ends the ride.
  await page.getByText('20%').waitFor();

  await other.bringToFront();
  await tester(page, site, 'clock', { add: 200 });
  await endButton(other).click();
  await other.getByRole('button', { name: 'Take Photo' }).click();
  // 1,440 is 1,800 less 20%. The second window must apply the coupon although it was chosen in the
  // first.
  await expect(other.getByText('₩1,440').first()).toBeInViewport();
});

test('a camera that another app held takes the photo of the parked vehicle once the rider is back', async ({
  page,
  site,
}) => {
  // Has to be registered before `ride` opens the page, because init scripts run ahead of the
  // page's own scripts from the next load on.
  await page.addInitScript(() => {
    const { mediaDevices } = navigator;
    // Browser methods fail when called without their object, so the original is bound before it is
    // replaced.
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (wish) => {
      // The flag is not set at first, so every attempt fails with the error that browsers give for
      // a camera they cannot open, though permission is not the obstacle.
      if (!(window as any).isCameraFree) throw new DOMException('Could not start video source', 'NotReadableError');
      return open(wish);
    };
  });
  await ride(page, site);
  await endButton(page).click();
  const refusal = page.getByText('Please enable Camera permission');
  await refusal.waitFor();
  await page.evaluate(() => Object.assign(window, { isCameraFree: true }));
  await comeBack(page, site, () => expect(refusal).toBeHidden());
  await page.getByRole('button', { name: 'Take Photo' }).click();
  await expect.poll(() => sent(page, site, 'ADD_PARKING')).toHaveLength(1);
});
