import path from 'node:path';
import { expect, test as base, type Locator, type Page } from '@playwright/test';
import { startService } from '../service/server';
import type { Received } from '../service/world';
import type { Api } from '../src/shell/development/api';
import type { Foundation } from '../src/shell/development/foundation';
import { serveApp } from '../tools/appServer';

declare global {
  interface Window {
    api: Api;
    foundation: Foundation;
  }
}

export { expect };

export interface Site {
  /** Address of the app. */
  app: string;
  /** Address of the local service. */
  service: string;
}

/** Where the world of the local service has its vehicles. */
export const START = { latitude: 37.49737, longitude: 127.027722 };

/** The app drops a press that comes sooner after another one than a thumb can. */
const THUMB_REST = 300;

type Pressing = { click: (...given: unknown[]) => Promise<void> };
let isUnhurried = false;
let pressed: Page;

/** Presses come as a rider's do, however fast or slow the computer is. */
function pressLikeRiders(page: Page): void {
  pressed = page;
  if (isUnhurried) return;
  isUnhurried = true;
  let ended = 0;
  for (const presser of [page.locator('html'), page.mouse]) {
    const shared = Object.getPrototypeOf(presser) as Pressing;
    const click = Reflect.get(shared, 'click') as (this: unknown, ...given: unknown[]) => Promise<void>;
    shared.click = async function unhurried(...given) {
      await new Promise((resolve) => setTimeout(resolve, ended + THUMB_REST - Date.now()));
      // The app counts that time by a timer, which runs late on a busy page, and before this one.
      await pressed.evaluate(() => new Promise((resolve) => setTimeout(resolve))).catch(() => undefined);
      await click.apply(this, given).finally(() => (ended = Date.now()));
    };
  }
}

/** Every worker has a service with a world of its own, and the optimised browser build that talks to it. */
export const test = base.extend<{ errors: string[] }, { site: Site; isTrial: boolean }>({
  /** As `npm start` does it: everybody stands among the vehicles, and codes type themselves. */
  isTrial: [false, { option: true, scope: 'worker' }],
  site: [
    async ({ isTrial }, run) => {
      const service = await startService({ port: 0, isTrial });
      const app = await serveApp(path.resolve('dist/web-development'), service.url, 0);
      await run({ app: app.url, service: service.url });
      await app.close();
      await service.close();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ site }, run) => run(site.app),
  geolocation: START,
  permissions: ['geolocation', 'camera'],
  page: async ({ page }, run) => {
    pressLikeRiders(page);
    const { SLOW } = process.env;
    if (SLOW) {
      const browser = await page.context().newCDPSession(page);
      await browser.send('Emulation.setCPUThrottlingRate', { rate: Number(SLOW) });
    }
    await run(page);
  },
  /** What the browser's console reported as an error while the journey ran. */
  errors: async ({ page }, run) => {
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(error.message));
    page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
    await run(errors);
  },
});

/** Sends a tester control to the local service. */
export async function tester(page: Page, site: Site, control: string, body: object = {}) {
  const answer = await page.request.post(`${site.service}/tester/${control}`, { data: body });
  if (!answer.ok()) throw new Error(`/tester/${control} answered ${answer.status()}`);
}

/** Leaves the app and returns to it, with `seen` until that holds: a return is dropped while the one before still loads. */
export async function comeBack(page: Page, site: Site, seen?: () => Promise<void>) {
  await expect(async () => {
    await tester(page, site, 'device', { state: 'background' });
    await tester(page, site, 'device', { state: 'active' });
    await seen?.();
  }).toPass();
}

/** The app on its home, in the world as it begins. */
export async function openHome(page: Page, site: Site) {
  await tester(page, site, 'reset');
  await page.goto('/');
  await page.getByText('Start', { exact: true }).click({ trial: true });
}

/** Logs a rider in on the started app, as its login pages do at their end. */
export async function logIn(page: Page, phoneNumber = '01012345678') {
  await page.evaluate(async (number) => {
    const { api, foundation } = window;
    // From here on the service knows this browser as the rider's, as `mobile` of the tester controls needs.
    foundation.UpdateFCMToken();
    const user = await new Promise<any>((resolve, reject) => {
      const successed = (answer: { user: object }) => resolve(answer.user);
      void api.VERIFY_USER({ callingCode: '82', countryCode: 'KR', phoneNumber: number, successed, failed: reject });
    });
    await foundation.SetUserInfo(user.user_id, foundation.MD5(`${user.user_id}${foundation.GetFCMToken()}`));
    await foundation.SetLoggedUserDataStore(user);
  }, phoneNumber);
}

/** Starts a ride as the scanner does once the vehicle's options are chosen. */
export async function startRide(page: Page, vehicleNumber = '123456') {
  await page.evaluate(async (number) => {
    const { api, foundation } = window;
    const locationItem = await new Promise<any>((resolve, reject) => {
      const question = { vehicleNumber: number, otp: 'a1', location: foundation.GetCurrentLocation() };
      void api.GET_VEHICLE_INFO({ ...question, successed: resolve, failed: reject });
    });
    foundation.SetLocalCacheValue('locationItemScanType', 'number');
    foundation.ExcuteAppFunction('StartRiding', { locationItem });
  }, vehicleNumber);
  await endButton(page).waitFor();
}

/** Types once the app has put the cursor into the field of that name. */
export async function typeInto(page: Page, field: string, text: string) {
  // The page has the focus first, and is often called like its only field.
  const input = page.locator('input:focus');
  await expect(input).toHaveAccessibleName(field);
  await expect(input).toBeInViewport({ ratio: 1 });
  await page.keyboard.type(text);
}

/** Registers a card from the page of payment methods. */
export async function addCard(page: Page, number: string) {
  await press(page.getByText('Add New Card'), page.getByText('Exp. Date'));
  await typeInto(page, 'Card Number', number);
  await typeInto(page, 'Exp. Date', '0930');
  await typeInto(page, 'Password', '12');
  await typeInto(page, 'Birthdate', '19900101');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
}

/** Types a vehicle's number on the page of the scanner. */
export async function typeVehicle(page: Page, vehicleNumber = '123456') {
  await page.getByText('Enter Number').click();
  await typeInto(page, 'Enter Vehicle Number', vehicleNumber);
}

/** The ride options explain themselves once. Nothing else can be pressed meanwhile. */
export async function closeRidingGuide(page: Page, name = 'Close') {
  await page.getByText('TIP', { exact: true }).waitFor();
  const close = page.getByRole('button', { name });
  await close.click();
  await expect(close).toHaveCount(0);
}

/** What asks the rider something, beside buttons of the same name below it. */
export const popup = (page: Page) => page.getByRole('dialog');

export const endButton = (page: Page) => page.getByRole('button', { name: 'End', exact: true });

/** Runs a command of the app by its name. */
export async function command(page: Page, name: string, props: object = {}) {
  await page.evaluate(([given, options]) => void window.foundation.ExcuteAppFunction(given, options), [
    name,
    props,
  ] as const);
}

/** Presses until it takes effect: the app opens no page while another one is still on its way. */
export async function press(button: Locator, result: Locator) {
  await expect(async () => {
    // Where the press before was only slow, the button is gone by now. A press given up too soon stays half a press.
    await button.click({ timeout: 8000 }).catch(() => undefined);
    await expect(result).toBeInViewport({ timeout: 10_000 });
  }).toPass({ timeout: 90_000 });
}

async function arrived(page: Page, site: Site, name: string): Promise<Received[]> {
  return (await page.request.get(`${site.service}/tester/requests`, { params: { name } })).json();
}

/** What the service received under a name, without what the browser has sent again by itself. */
export const received = async (page: Page, site: Site, name: string) =>
  (await arrived(page, site, name)).filter(({ isCopy }) => !isCopy);

export const copies = async (page: Page, site: Site, name: string) =>
  (await arrived(page, site, name)).filter(({ isCopy }) => isCopy);

/** Fills in the Korean licence form, which begins in its first field. */
export async function fillLicence(page: Page) {
  await expect(page.locator('input:focus')).toBeVisible();
  await page.keyboard.type('홍길동');
  await page.keyboard.press('Enter');
  await page.keyboard.type('19900101');
  await page.getByRole('button', { name: '1종 보통' }).click();
  await expect(page.getByRole('radio', { name: '11' })).toBeChecked();
  await page.getByRole('radio', { name: '지역' }).click();
  await expect(page.getByRole('radio', { name: '서울' })).toBeChecked();
  await page.getByRole('button', { name: '선택하기' }).click();
  await expect(page.locator('input:focus')).toBeVisible();
  await page.keyboard.type('1234567890');
}
