import type { Page } from '@playwright/test';
import {
  addCard,
  closeRidingGuide,
  comeBack,
  command,
  expect,
  logIn,
  press,
  received,
  test,
  tester,
  typeInto,
  typeVehicle,
} from './journey';

const scan = (page: Page) => page.getByText('QR Scan').click();
const scanner = (page: Page) => page.getByText('Scan QR code to Ride');
const ok = (page: Page) => page.getByRole('button', { name: 'OK', exact: true });
const payOff = (page: Page) => page.getByRole('button', { name: 'Pay Off Balance' });

test.use({ locale: 'en-KR' });

test.beforeEach(async ({ page, site }) => {
  await tester(page, site, 'reset');
  await page.goto('/');
  await page.getByText('QR Scan').click({ trial: true });
});

test('a rider without a payment method registers one on the way to the scanner', async ({ page, site }) => {
  test.slow();
  await logIn(page, '01000000003');
  await scan(page);
  await press(page.getByText('Register', { exact: true }), page.getByText('Add New Card'));
  // Fresh lists without a method must not lead on.
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect.poll(async () => (await received(page, site, 'FETCH_PAYMENT_METHODS_LIST')).length).toBe(2);
  await expect(page.getByText('Add New Card')).toBeInViewport();
  await addCard(page, '4111111111111234');
  await expect(scanner(page)).toBeInViewport();
});

test('a ride that the card does not pay is paid with another card before the next one', async ({ page, site }) => {
  test.slow();
  await scan(page);
  await typeInto(page, 'Phone Number', '01000000005');
  await ok(page).click();
  // After a login the app begins anew.
  await expect(scanner(page)).toBeInViewport();
  await tester(page, site, 'clock', { stopped: true });
  await typeVehicle(page);
  await closeRidingGuide(page);
  await page.getByRole('button', { name: 'Start Ride' }).click();
  const end = page.getByRole('button', { name: 'End', exact: true });
  await expect(end).toBeInViewport();
  await tester(page, site, 'clock', { add: 200 });
  await end.click();
  await expect(page.getByText('You have balance due')).toBeInViewport();
  await page.getByRole('button', { name: 'Take Photo' }).click();
  await page.getByRole('button', { name: 'Home' }).click();
  await expect(page.getByText('-1,800C')).toBeInViewport();

  const openDebt = async () => {
    const pay = page.getByText('Pay', { exact: true });
    await press(page.getByText('QR Scan'), pay);
    await press(pay, payOff(page));
    await payOff(page).click();
  };
  await openDebt();
  await expect(page.getByText('Please use another card.')).toBeInViewport();
  await ok(page).click();

  await press(page.getByRole('button', { name: 'Menu' }), page.getByText('My Info'));
  await press(page.getByText('My Info'), page.getByText('Payment Method'));
  await press(page.getByText('Payment Method'), page.getByText('Add New Card'));
  await addCard(page, '4111111111119999');
  await expect(page.getByText('Card 9999')).toBeInViewport();
  await page.getByText('Edit', { exact: true }).click();
  const name = page.getByPlaceholder('Card 9999');
  await press(page.getByText('Card 9999'), name);
  await name.click();
  await expect(name).toBeFocused();
  await page.getByText('Credit card').last().click();
  await expect(name).toHaveCount(0);
  await page.getByRole('button', { name: 'Would you like to set default' }).last().click();
  await ok(page).click();
  await expect(page.getByText('Default payment method has changed.')).toBeInViewport();
  await page.goBack();
  await expect(page.getByRole('button', { name: /^Payment Method.*Card 9999/ })).toBeInViewport();
  await page.goBack();

  // The money is taken, and only the answer is lost.
  await tester(page, site, 'faults', { name: 'CHARGE_CACHE', drop: 'after' });
  await openDebt();
  await expect(page.getByText('Payment Successful')).toBeInViewport();
  await ok(page).click();
  await expect(scanner(page)).toBeInViewport();
  const amounts = (await received(page, site, 'CHARGE_CACHE')).map(({ fields }) => fields.pay_amount);
  expect(amounts).toEqual(['1800', '1800']);
});

test('a purchase that takes long stays covered while the rider leaves the app and returns', async ({ page, site }) => {
  await logIn(page);
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => (release = resolve));
  await page.route('**/boosters/purchase', async (route) => {
    await isReleased;
    await route.continue();
  });
  // As a notice opens them. Below an open menu a return would load nothing.
  await command(page, 'NavigateSubPage', { menuKey: 'MyPage_BoosterList' });
  await press(
    page.getByRole('button', { name: 'Credit pack' }).first(),
    page.getByRole('button', { name: 'Purchase' }),
  );
  await page.getByRole('button', { name: 'Purchase' }).click();
  const asked = async () => (await received(page, site, 'GET_CURRENT_RIDING')).length;
  for (const time of ['first', 'second']) {
    const before = await asked();
    await comeBack(page, site, () => expect.poll(asked, { timeout: 5000 }).toBeGreaterThan(before));
    // What a return loads ends the covers of scripts.
    await page.waitForTimeout(1000);
    await expect(page.getByRole('progressbar'), `after the ${time} return`).toBeVisible();
  }
  release();
  await expect(page.getByText('Payment Completed')).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  expect(await received(page, site, 'PURCHASE_BOOSTER')).toHaveLength(1);
});

test('a pass is bought once from two windows, and both tell of it', async ({ page, site }) => {
  test.slow();
  await logIn(page);
  const other = await page.context().newPage();
  await other.goto('/');
  await other.getByText('QR Scan').click({ trial: true });
  const windows = [page, other];
  const purchase = (one: Page) => one.getByRole('button', { name: 'Purchase' });
  for (const one of windows) {
    await one.bringToFront();
    await command(one, 'NavigateSubPage', { menuKey: 'MyPage_BoosterList' });
    await press(one.getByRole('button', { name: 'Credit pack' }).first(), purchase(one));
  }
  // Each presses before anybody has heard anything.
  await tester(page, site, 'faults', { path: '/api/v1', delay: 5000, times: 4 });
  for (const one of windows) {
    await one.bringToFront();
    await purchase(one).click();
  }
  for (const one of windows) {
    await one.bringToFront();
    await expect(one.getByText('Payment Completed')).toBeVisible();
  }
  expect(await received(page, site, 'PURCHASE_BOOSTER')).toHaveLength(1);
});

test('a debt page that is opened while a payment is unclear follows its end', async ({ page, site }) => {
  test.slow();
  await logIn(page, '01000000002');
  const openDebt = async () => {
    await command(page, 'PayUnpaidAmount');
    await payOff(page).click({ trial: true });
  };
  await openDebt();
  await tester(page, site, 'faults', { name: 'CHARGE_CACHE', drop: 'late', delay: 30_000, forGood: true });
  await payOff(page).click();
  await expect.poll(async () => (await received(page, site, 'CHARGE_CACHE')).length).toBe(1);
  await page.reload();
  await page.getByText('QR Scan').click({ trial: true });
  await openDebt();
  // The answer alone takes as long as a journey waits otherwise.
  await expect(page.getByText('Payment Successful')).toBeVisible({ timeout: 60_000 });
  await ok(page).click();
  await expect(payOff(page)).toHaveCount(0);
  await expect(page.getByText('QR Scan')).toBeInViewport();
  expect(await received(page, site, 'CHARGE_CACHE')).toHaveLength(1);
});
