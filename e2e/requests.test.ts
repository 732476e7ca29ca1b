/*
 * Drives the app's request functions in a browser page against the test service, without starting
 * the app itself. Before each test the service is reset and the page gets `window.ask`, which
 * turns a request with callbacks into a promise of an Outcome. The Node side reaches it through
 * `page.evaluate`, so what goes in and comes out must be serializable. The tests then compare what
 * the page was told with what the service recorded. `service` is shared by the helpers and set by
 * the hook before they run.
 */
import type { Page } from '@playwright/test';
import type { Received } from '../service/world';
import type { Api } from '../src/shell/development/api';
import { expect, START, test, tester } from './journey';

/**
 * A success fills `answer` and `more`, where `more` holds whatever the callback received after its
 * first argument. A failed request fills `failure` alone.
 */
type Outcome = { answer?: any; more?: unknown[]; failure?: { errCode?: number; message?: string } };

declare global {
  interface Window {
    kivoService: string;
    ask(name: string, input?: object): Promise<Outcome>;
  }
}

/**
 * The starting position under the keys `lat` and `lng`, the form in which END_RIDING gets its
 * `locations`.
 */
const HOME = { lat: START.latitude, lng: START.longitude };

let service: string;

test.beforeEach(async ({ page, site }) => {
  service = site.service;
  await tester(page, site, 'reset');
  // Not the app itself: its own start sends requests too.
  await page.goto('/?toolkit=none');
  // The page's scripts put `api` on the window some time after the navigation; without the wait,
  // the next step could find it undefined.
  await page.waitForFunction(() => Boolean(window.api));
  await page.evaluate(async () => {
    const { api, foundation } = window;
    // With no app running, the hook has to load the stored values, install the script document and
    // mount the request component itself. The first two are awaited, so no test can send a request
    // before they are done.
    await foundation.InitialLoadLocalStorage();
    foundation.SetScriptDocument(await (await fetch(`${window.kivoService}/ScriptData_live_V3.json`)).json());
    new api.App_RestAPI().extentionDidMount();
    // A failed request resolves, too, so tests look at `failure` instead of catching. The
    // callbacks stand after the spread and win over any in `input`. If a request calls neither of
    // them, the promise stays pending until the test times out.
    window.ask = (name, input = {}) =>
      new Promise((resolve) => {
        const send = api[name as keyof Api] as (options: object) => unknown;
        const successed = (answer: unknown, ...more: unknown[]) => resolve({ answer, more });
        send({ ...input, successed, failed: (failure: Outcome['failure']) => resolve({ failure }) });
      });
  });
});

const ask = (page: Page, name: string, input: object = {}) =>
  page.evaluate(([request, options]) => window.ask(request, options), [name, input] as const);

async function received(page: Page, name: string): Promise<Received[]> {
  return (await page.request.get(`${service}/tester/requests`, { params: { name } })).json();
}

async function logIn(page: Page, phoneNumber: string) {
  // Logs in without any screens. If VERIFY_USER fails, `answer` is undefined and reading
  // `answer.user` stops the test here.
  const { answer } = await ask(page, 'VERIFY_USER', { callingCode: '82', countryCode: 'KR', phoneNumber });
  await page.evaluate(async (user) => {
    const { MD5, GetFCMToken, SetUserInfo, SetLoggedUserDataStore } = window.foundation;
    // The second value is the MD5 of the user id followed directly by the token: for user 17, the
    // hashed text is "17" and then the token.
    await SetUserInfo(user.user_id, MD5(`${user.user_id}${GetFCMToken()}`));
    await SetLoggedUserDataStore(user);
  }, answer.user);
}

const startRide = (page: Page) => ask(page, 'START_RIDING', { vehicleNumber: '123456', scanType: 'number' });
/**
 * No order id is passed. The tests below show the cached `curOrderId` at -1 after a finished ride,
 * and a further call failing with 10003.
 */
const endRide = (page: Page) => ask(page, 'END_RIDING', { locations: [HOME] });
/**
 * Reads the total that the service reports instead of counting rows, so a list cut into pages
 * still counts whole. It is 12 for the test rider before a ride and 13 after one.
 */
const rideCount = async (page: Page) => (await ask(page, 'GET_MY_RIDING_LIST')).answer.pagination.total;

test('a ride from the login to the receipt', async ({ page, site }) => {
  await logIn(page, '01012345678');
  expect((await ask(page, 'GET_VEHICLE_INFO', { vehicleNumber: '123456', otp: 'a1' })).answer.battery).toBe(87);
  expect((await startRide(page)).answer.order_id).toBeGreaterThan(0);
  // Moving the service's clock replaces waiting and makes the price predictable: 1800, of which
  // credit pays 1500 and the card the remaining 300.
  await tester(page, site, 'clock', { add: 200 });

  const { answer, more } = await endRide(page);
  expect(answer.total_pay_amount.value).toBe(1800);
  const paid = answer.pay_details.map((part: any) => `${part.title} ${part.amount.value}`);
  expect(paid).toEqual(['Credit 1500', 'Card 1234 300']);
  expect(more).toEqual(['123456']);

  expect(await page.evaluate(() => window.foundation.GetLocalCacheValue('curOrderId'))).toBe(-1);
  expect(await rideCount(page)).toBe(13);
  // The second attempt fails inside the page for want of an order id. The service therefore still
  // has one END_RIDING on record.
  expect((await endRide(page)).failure).toEqual({ errCode: 10003, message: 'No OrderID' });
  expect(await received(page, 'END_RIDING')).toHaveLength(1);
});

test('an end of ride whose answer is lost has ended the ride all the same', async ({ page, site }) => {
  await logIn(page, '01012345678');
  await startRide(page);
  // The fault strikes after the service has done the work. The page hears of failure 10000, yet
  // there is no current order and the count has risen to 13, so a failure here does not prove that
  // the ride goes on.
  await tester(page, site, 'faults', { name: 'END_RIDING', drop: 'after', forGood: true });
  expect((await endRide(page)).failure?.errCode).toBe(10000);
  expect((await ask(page, 'GET_CURRENT_RIDING')).answer).toEqual({ has_order: false });
  expect(await rideCount(page)).toBe(13);
});

test('equal requests at once: reads share an answer, a write goes out once', async ({ page }) => {
  await logIn(page, '01012345678');
  // Both calls are made within one `evaluate` so that they overlap. Sent from Node one by one, the
  // first might be answered before the second starts.
  const lists = await page.evaluate(() =>
    Promise.all([window.ask('GET_MY_RIDING_LIST'), window.ask('GET_MY_RIDING_LIST')]),
  );
  expect(lists.map(({ answer }) => answer.pagination.total)).toEqual([12, 12]);
  expect(await received(page, 'GET_MY_RIDING_LIST')).toHaveLength(1);

  await startRide(page);
  // END_RIDING is called directly so that its success callbacks can be counted. Two equal calls
  // lead to one request and also to just one callback.
  const calls = await page.evaluate(async (place) => {
    let count = 0;
    const options = { locations: [place], successed: () => (count += 1) };
    await Promise.all([window.api.END_RIDING(options), window.api.END_RIDING(options)]);
    return count;
  }, HOME);
  expect(calls).toBe(1);
  expect(await received(page, 'END_RIDING')).toHaveLength(1);
});

test('a question that hangs does not hold up the same one asked anew', async ({ page, site }) => {
  await logIn(page, '01012345678');
  await tester(page, site, 'faults', { name: 'GET_MY_RIDING_LIST', delay: 9000 });
  let isAnswered = false;
  const hanging = ask(page, 'GET_MY_RIDING_LIST').then(() => (isAnswered = true));
  // The hanging question must have reached the service before the change is made; otherwise it
  // would not be a question from before the change.
  await expect.poll(() => received(page, 'GET_MY_RIDING_LIST')).toHaveLength(1);
  // After a change nobody joins a question of before.
  await ask(page, 'FIND_SCOOTER', { vehicleNumber: '123456' });
  // The array is filled from left to right, so `isAnswered` is read after the new count has
  // arrived. False at that moment means the new question got its own answer while the old one was
  // still waiting.
  expect([await rideCount(page), isAnswered]).toEqual([12, false]);
  // Lets the delayed call finish, so that it is not cut off when the test closes the page.
  await hanging;
});

test('an ended login logs the rider out, and the next request carries none', async ({ page, site }) => {
  await logIn(page, '01012345678');
  await tester(page, site, 'riders/01012345678', { expired: true });
  // Code 99 is how the service reports the ended login. After it, the next request must carry
  // neither `userid` nor `sign`, while `uuid` is still sent.
  expect((await ask(page, 'GET_COUPON_LIST')).failure?.errCode).toBe(99);
  await ask(page, 'GET_LOCATION_INFOS');
  const { headers } = (await received(page, 'GET_LOCATION_INFOS'))[0];
  expect([headers.userid, headers.sign]).toEqual([undefined, undefined]);
  expect(headers.uuid).toBeTruthy();
});

test('a slow answer about an ended login leaves the next login alone', async ({ page, site }) => {
  await logIn(page, '01012345678');
  await tester(page, site, 'faults', { name: 'GET_COUPON_LIST', code: 99 });
  // The empty function is a placeholder. The promise's executor runs at once and puts the real
  // `resolve` in its place.
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => (release = resolve));
  await page.route('**/coupons*', async (route) => {
    // The service answers right away, under the first login; only the delivery to the page is held
    // back until `release` is called.
    const response = await route.fetch();
    await isReleased;
    await route.fulfill({ response });
  });
  const late = ask(page, 'GET_COUPON_LIST');
  // Without this wait the logout could overtake the question, which would then no longer belong to
  // the first login.
  await expect.poll(() => received(page, 'GET_COUPON_LIST')).toHaveLength(1);
  await page.evaluate(() => window.foundation.SetUserInfo());
  await logIn(page, '01012345678');
  // The old answer arrives when the second login is already in place. The request ends in 10005
  // instead of 99, and the rider stays logged in.
  release();
  expect((await late).failure?.errCode).toBe(10005);
  expect(await page.evaluate(() => window.foundation.IsLoggedIn())).toBe(true);
});

test('what goes over the wire', async ({ page }) => {
  await logIn(page, '01012345678');
  await page.evaluate(async () => {
    const { GetRequest, PostRequest, PatchRequest } = window.api;
    // One value of each awkward kind: null is left out, false travels as the text "false", an
    // empty text is kept, and `&` and `=` inside a value do not split it.
    const params = { a: 1, b: null, c: false, d: '', e: 'x&y=1' };
    // Each request is awaited before the next, so the recorded rows stand in the order GET, POST,
    // PATCH.
    for (const send of [GetRequest, PostRequest, PatchRequest]) {
      await send({ endPoint: `${window.kivoService}/api/v1/faqs`, params, useToken: true });
    }
  });
  const rows = (await received(page, '')).filter((row) => row.path === '/api/v1/faqs');
  const sent = { a: '1', c: 'false', d: '', e: 'x&y=1' };
  const common = ['from-client', 'client-version', 'locale', 'country', 'user-latitude', 'user-longitude'];
  // A PATCH goes out as a POST with an additional `_method` field.
  expect(rows.map((row) => row.method)).toEqual(['GET', 'POST', 'POST']);
  expect(rows[0].query).toEqual(sent);
  expect(rows[1].fields).toMatchObject(sent);
  // The keys are compared as arrays, so their order counts: first the request's own fields, then
  // the common ones. A new common field has to be added to `common` at its place. The GET query is
  // compared as a whole and holds none of them.
  expect(Object.keys(rows[1].fields)).toEqual([...Object.keys(sent), ...common]);
  expect(Object.keys(rows[2].fields)).toEqual([...Object.keys(sent), ...common, '_method']);
  expect(rows.map((row) => row.headers.userid)).toEqual(['17', '17', '17']);
});

test('without a network a request gives up after five seconds, and goes out when the network returns', async ({
  page,
  context,
}) => {
  await context.setOffline(true);
  // The first request may still leave before the browser has told the app.
  await expect.poll(async () => (await ask(page, 'GET_FAQ_LIST')).failure?.errCode).toBe(10010);
  const later = ask(page, 'GET_FAQ_LIST');
  // Shorter than the five seconds for which a request waits, so the request is still pending when
  // the network returns.
  await page.waitForTimeout(1500);
  await context.setOffline(false);
  expect((await later).answer.category).toHaveLength(2);
  // One record shows that the attempts which gave up offline were not sent later.
  expect(await received(page, 'GET_FAQ_LIST')).toHaveLength(1);
});

test.describe('failures', () => {
  // Each row holds a fault, the expected code and, where it matters, the message. Status 401
  // becomes 10401 but 500 becomes 10000, and a JSON body gives up its inner `message`. A code in
  // the answer is passed on unchanged, even with status 400: code 3 stays 3.
  const faults: [fault: object, errCode: number, message?: string][] = [
    [{ drop: 'before', forGood: true }, 10000],
    [{ status: 401, message: '{"message":"Not for you"}' }, 10401, 'Not for you'],
    [{ status: 500, message: '{"message":"Closed"}' }, 10000, 'Closed'],
    [{ status: 400, code: 3, message: 'Wrong' }, 3, 'Wrong'],
    [{ code: 5, message: 'Not today' }, 5, 'Not today'],
  ];
  for (const [fault, errCode, message] of faults) {
    test(`${JSON.stringify(fault)} ends in ${errCode}`, async ({ page, site }) => {
      await tester(page, site, 'faults', { name: 'GET_FAQ_LIST', ...fault });
      const { failure } = await ask(page, 'GET_FAQ_LIST');
      expect(failure?.errCode).toBe(errCode);
      if (message) expect(failure?.message).toBe(message);
    });
  }

  test('what is no answer of the service', async ({ page }) => {
    const outcomes = await page.evaluate(async () => {
      const at = (place: string) => `${window.kivoService}${place}`;
      const put = (name: string, body: unknown) =>
        fetch(at(`/store/answers/${name}`), {
          method: 'PUT',
          headers: { 'content-type': 'application/json' },
          body: JSON.stringify(body),
        });
      await put('null', null);
      // The result code is the text "0" here, and the request must still end as a failure.
      await put('text', { result_code: '0', response: {} });
      const ends: string[] = [];
      for (const place of ['/webView/chat', '/store/answers/null', '/store/answers/text']) {
        const successed = () => ends.push('success');
        // Awaiting each request keeps `ends` in the order of the places. Both callbacks write to
        // it, so a wrong success would show up by name.
        await window.api.GetRequest({ endPoint: at(place), successed, failed: () => ends.push('failure') });
      }
      return ends;
    });
    expect(outcomes).toEqual(['failure', 'failure', 'failure']);
  });

  test('an answer that comes too late', async ({ page, site }) => {
    await tester(page, site, 'faults', { name: 'GET_FAQ_LIST', delay: 2000 });
    const failure = await page.evaluate(
      () =>
        new Promise((failed) => {
          // `failed` is the promise's own resolver, so the failure itself comes back. The limit of
          // 300 runs out long before the delay of 2000, and the message repeats the limit.
          void window.api.GetRequest({ endPoint: `${window.kivoService}/api/v1/faqs`, timeout: 300, failed });
        }),
    );
    expect(failure).toEqual({ errCode: 10001, message: 'Time out : 300' });
  });
});
