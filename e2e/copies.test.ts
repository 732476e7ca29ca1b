/*
 * Checks that a request which reaches the service twice takes effect once. Each round sets the
 * fault with `cutLine` just before the press it is meant for, waits for the result on the screen
 * and then has `expectOnePress` compare the counts. Where a list can show a double effect, its
 * length is checked as well.
 */
import type { Page } from '@playwright/test';
import type { Api } from '../src/shell/development/api';
import {
  addCard,
  command,
  copies,
  endButton,
  expect,
  logIn,
  openHome,
  press,
  received,
  startRide,
  test,
  tester,
  type Site,
} from './journey';

// The line breaks before the first byte of an answer, as real ones do, and the browser sends the request again by itself.

const cutLine = (page: Page, site: Site, name: string) => tester(page, site, 'faults', { name, drop: 'after' });

/** One press, of which the service got two requests. */
async function expectOnePress(page: Page, site: Site, name: string) {
  // The second number matters as much as the first: without a copy the line was never cut, and the
  // test would prove nothing.
  expect([(await received(page, site, name)).length, (await copies(page, site, name)).length]).toEqual([1, 1]);
}

/**
 * The app's requests answer through callbacks, which cannot be handed into the page, so the
 * promise is made there. A failed request makes the test fail.
 */
const ask = (page: Page, name: keyof Api): Promise<any> =>
  page.evaluate(
    (request) =>
      new Promise((successed, failed) => {
        void (window.api[request] as (callbacks: object) => unknown)({ successed, failed });
      }),
    name,
  );

test('a ride begins once, ends once and is paid once', async ({ page, site }) => {
  await openHome(page, site);
  await logIn(page);
  await tester(page, site, 'clock', { stopped: true });
  // The rider may have earlier rides, so the end is compared with this number and not with a fixed
  // one.
  const before = (await ask(page, 'GET_MY_RIDING_LIST')).pagination.total;
  await cutLine(page, site, 'START_RIDING');
  await startRide(page);
  await expectOnePress(page, site, 'START_RIDING');
  // The clock stands still otherwise, so the fare of ₩1,800 depends on this step alone.
  await tester(page, site, 'clock', { add: 200 });
  await cutLine(page, site, 'END_RIDING');
  await endButton(page).click();
  await page.getByRole('button', { name: 'Take Photo' }).click();
  await expect(page.getByText('₩1,800').first()).toBeInViewport();
  await expectOnePress(page, site, 'END_RIDING');
  expect((await ask(page, 'GET_MY_RIDING_LIST')).pagination.total).toBe(before + 1);
});

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a debt is paid once, a pass bought once and a card added once', async ({ page, site }) => {
  test.slow();
  await openHome(page, site);
  await logIn(page, '01000000002');

  await command(page, 'PayUnpaidAmount');
  await cutLine(page, site, 'CHARGE_CACHE');
  await button(page, 'Pay Off Balance').click();
  await expect(page.getByText('Payment Successful')).toBeVisible();
  await expectOnePress(page, site, 'CHARGE_CACHE');
  await button(page, 'OK').click();

  await command(page, 'NavigateSubPage', { menuKey: 'MyPage_BoosterList' });
  await press(page.getByRole('button', { name: 'Credit pack' }).first(), button(page, 'Purchase'));
  await cutLine(page, site, 'PURCHASE_BOOSTER');
  await button(page, 'Purchase').click();
  await expect(page.getByText('Payment Completed')).toBeVisible();
  await expectOnePress(page, site, 'PURCHASE_BOOSTER');
  // The fixed number holds only for a rider who had no pass before.
  expect((await ask(page, 'GET_PURCHASED_BOOSTER_LIST')).pagination.total).toBe(1);

  await page.goto('/');
  // The app has just been loaded anew, and the trial click waits until it is ready for the next
  // command.
  await page.getByText('QR Scan').click({ trial: true });
  await command(page, 'NavigateSubPage', { menuKey: 'MyPage_PaymentMethodsManagement' });
  await cutLine(page, site, 'REGISTER_CREDIT_CARD');
  await addCard(page, '4111111111119999');
  // Two requests with one effect have to leave one card in the list.
  await expect(page.getByText('Card 9999')).toHaveCount(1);
  await expectOnePress(page, site, 'REGISTER_CREDIT_CARD');
});
