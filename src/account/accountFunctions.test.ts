/*
 * Runs the account functions against the real request handler in the same process, with fetch
 * replaced by a direct call. Each test starts logged out with a fresh world, and then compares
 * what the app stored with what the service holds and with three logs: requests sent, toasts
 * shown, and pages or hooks called. Many tests hold one answer back while something else changes,
 * to see that an outdated answer does no harm. The app's own modules are set up once and keep
 * their state from test to test.
 */
import { Toast, type ToastConfig } from '../../OvRNLibrary/src/common/overlays/toast';
import { md5 } from '../../service/digest';
import { handle } from '../../service/handle';
import { createWorld } from '../../service/newWorld';
import type { World } from '../../service/world';
import { UPDATE_TOKEN } from '../api/accountRequests';
import { GetCurOperatingOption, ResetCurOperatingOption, SetCurOperatingOption } from '../api/operatingOptions';
import { App_RestAPI } from '../api/setUp';
import { ExcuteAppFunction, SetAppFunction, SetAppFunctionRunner } from '../foundation/appFunctions';
import { InitialLoadLocalStorage } from '../foundation/stored/records';
import { SetScriptDocument } from '../foundation/scriptDocument';
import { Sleep } from '../foundation/timing';
import { SetUserInfo } from '../foundation/user/login';
import { GetFCMToken, GetUserDataStoreField, IsLoggedIn, SetUserDataStoreField } from '../foundation/user/store';
import { SetRootNavigation } from '../navigation/registry';
import { pictures } from '../platform/pictures';
import { SCRIPT_DATA } from '../script-data/documents';
import { RegisterCommandGroups } from '../script/commands/group';
import { scriptWorld } from '../script/engine/fixture';
import { runAppFunction } from '../script/engine/registry';
import { Logout, SignOut } from './accountFunctions';
import { AccountFunctions } from './commandFunctions';
import { RegisterCoupon } from './coupons/register';
import * as gate from './login/gate';
import { takePhoto } from './takePhoto';

const RIDER = 17;

/**
 * Lets the promises that are already under way run on. After it a request has reached the service
 * and its answer is fixed, even if delayNextAnswer still holds it back.
 */
const settle = () => new Promise(setImmediate);

let world: World;
let sent: string[] = [];
let toasts: ToastConfig[] = [];
/**
 * Page names from the navigation, 'login' when the login gate is called, and 'redrawn' when the
 * main view is updated, in the order in which they happen.
 */
let ran: string[] = [];

/** Hands the app's requests to the local service; none of these has a body that matters. */
const answerFromService = async (address: string, { method = 'GET', headers }: RequestInit) => {
  const { pathname, searchParams } = new URL(address);
  // Each failure puts the log into a store beside the service.
  if (!pathname.startsWith('/store/')) sent.push(`${method} ${pathname}`);
  // Answers without waiting, from the world as it is at this moment. Later changes to the world do
  // not reach an answer already made.
  const answer = handle(
    {
      method,
      path: pathname,
      query: Object.fromEntries(searchParams),
      headers: headers as Record<string, string>,
      fields: {},
      files: [],
    },
    world,
  );
  return { ok: answer.status === 200, status: answer.status, text: async () => String(answer.body) };
};

/**
 * Resolves with whatever reaches onFinished, failures included, so tests compare errCode instead
 * of catching. A function that never calls onFinished would leave the test hanging until it times
 * out.
 */
const ask = (name: string, props: object = {}) =>
  new Promise<any>((resolve) => void ExcuteAppFunction(name, { ...props, onFinished: resolve }));

/**
 * Sets the login directly, without the login page, and then fetches the account so that fields
 * such as nickname and new_coupon are filled.
 */
async function logIn(rider = RIDER) {
  await SetUserInfo(rider, md5(`${rider}${GetFCMToken()}`));
  await ask('GetAccountInfo');
}

/** The service answers the next request at once, but the answer is on its way until the function is called. */
function delayNextAnswer(): () => void {
  let arrive = () => {};
  // The executor runs at once, so `arrive` is already the real resolver when it is returned.
  const way = new Promise<void>((resolve) => (arrive = resolve));
  // Holds for one fetch only. Requests after it go the usual way and can overtake the one that
  // waits, which the tests below rely on. Call this right before the request that is to be late.
  jest.mocked(fetch).mockImplementationOnce(async (address, init) => {
    const answer = await answerFromService(address as string, init!);
    await way;
    return answer as Response;
  });
  return arrive;
}

beforeAll(async () => {
  await InitialLoadLocalStorage();
  scriptWorld();
  SetAppFunctionRunner(runAppFunction);
  SetScriptDocument(SCRIPT_DATA);
  new App_RestAPI().extentionDidMount();
  SetRootNavigation({ navigate: (page) => void ran.push(page), goBack() {} });
  jest.spyOn(gate, 'CheckLoginUser').mockImplementation(() => void ran.push('login'));
  RegisterCommandGroups(AccountFunctions);
  SetAppFunction('ForceUpdateMainView', () => void ran.push('redrawn'));
  // Stands in for a mounted toast; the messages themselves are caught by the spy on `replace`.
  Toast.toastInstance = {} as Toast;
  jest.spyOn(Toast, 'replace').mockImplementation((config) => void toasts.push(config));
});

beforeEach(async () => {
  // Comes before the logs are emptied, so that nothing the logout sets off is counted in the next
  // test.
  await SetUserInfo(null, null);
  world = createWorld();
  globalThis.fetch = jest.fn(answerFromService) as unknown as typeof fetch;
  sent = [];
  toasts = [];
  ran = [];
});

// The first six fail with 10005 before any request goes out; the last two do ask the service and
// end with 99. Where `told` is left out, the toasts are not checked.
test.each([
  { name: 'GetCouponList', errCode: 10005 },
  { name: 'GetBoosterList', errCode: 10005 },
  { name: 'GetStoreItems', errCode: 10005 },
  { name: 'ChangeAvatar', errCode: 10005 },
  { name: 'GetReportProblemResultList', errCode: 10005 },
  { name: 'GetReportParkingResultList', errCode: 10005 },
  { name: 'GetAccountInfo', errCode: 99, requests: ['GET /api/v1/user'], told: [] },
  { name: 'InviteFriends', errCode: 99, requests: ['GET /api/v1/invite-friends'], told: ['Please log in.'] },
])('while nobody is logged in $name fails with $errCode', async ({ name, errCode, requests = [], told }) => {
  expect(await ask(name)).toMatchObject({ errCode });
  expect(sent).toEqual(requests);
  if (told) expect(toasts.map(({ message }) => message)).toEqual(told);
});

test('a login shows the account and its coupons, and a logout leaves nothing of them', async () => {
  ExcuteAppFunction('Login');
  await logIn();
  // The second call must add nothing to `ran`, as somebody is logged in now: one 'login' is
  // expected for two calls.
  ExcuteAppFunction('Login');
  expect([ran, GetUserDataStoreField('nickname')]).toEqual([['login'], 'Mina']);

  // Set to 0 so that a change can be seen. The list without parameters leaves the number alone;
  // the one of available coupons sets it to 3.
  SetUserDataStoreField('new_coupon', 0);
  await ask('GetCouponList');
  expect(GetUserDataStoreField('new_coupon')).toBe(0);
  const { data } = await ask('GetCouponList', { type: 'available', include_others: 1 });
  expect([data.length, GetUserDataStoreField('new_coupon')]).toEqual([3, 3]);

  ran = [];
  const answered = jest.fn();
  await Logout(answered);
  expect(answered).toHaveBeenCalledTimes(1);
  expect([IsLoggedIn(), GetUserDataStoreField('nickname')]).toEqual([false, undefined]);
  expect([ran, sent.at(-1)]).toEqual([['Main', 'redrawn'], 'POST /api/v1/user/logout']);

  sent = [];
  // With nobody logged in, neither of the two may send a request, even when both are called at
  // once.
  await Promise.all([Logout(), SignOut()]);
  expect(sent).toEqual([]);
});

test.each([
  ['another answer', () => ask('GetAccountInfo')],
  ['what the app has changed itself', async () => SetUserDataStoreField('nickname', 'Mia')],
])('a late account answer does not take the place of %s', async (_newer, change) => {
  await logIn();
  const arrive = delayNextAnswer();
  const late = ask('GetAccountInfo');
  // Needed before the rename: the late answer must already carry the old name, Mina, or it could
  // not be told from the new one.
  await settle();
  world.state.riders.find(({ id }) => id === RIDER)!.nickname = 'Mia';
  // The end of any write: what is asked from now on must not join the question from before.
  await UPDATE_TOKEN();
  await change();
  expect(GetUserDataStoreField('nickname')).toBe('Mia');
  arrive();
  await late;
  expect(GetUserDataStoreField('nickname')).toBe('Mia');
});

test.each([
  ['registered', 4, async () => SetUserDataStoreField('new_coupon', 4)],
  [
    'used',
    2,
    async () => {
      world.state.riders.find(({ id }) => id === RIDER)!.coupons.shift();
      await ask('GetAccountInfo');
    },
  ],
])('a list from before a coupon was %s does not change their number', async (_, count, change) => {
  // The delayed list holds 3 coupons in both cases, while the number has meanwhile become 4 or 2.
  // The caller still gets its 3 entries, but the newer number stays.
  await logIn();
  const arrive = delayNextAnswer();
  const coupons = ask('GetCouponList', { type: 'available', include_others: 1 });
  await settle();
  await change();
  arrive();
  expect([(await coupons).data.length, GetUserDataStoreField('new_coupon')]).toEqual([3, count]);
});

test('the next rider gets no answer that was meant for the last one', async () => {
  await logIn();
  const arrive = delayNextAnswer();
  const coupons = ask('GetCouponList', { type: 'available', include_others: 1 });
  await settle();
  await Logout();
  await logIn(20);
  arrive();
  // The first rider's question ends as if nobody were logged in, although the service did answer
  // it. The second rider stays logged in and sees no toast.
  expect(await coupons).toEqual({ errCode: 10005 });
  expect([GetUserDataStoreField('new_coupon'), IsLoggedIn(), toasts]).toEqual([0, true, []]);
});

test('a coupon chosen for the next ride waits for its own rider', async () => {
  SetCurOperatingOption('insurance_plan', { id: 2 });
  await logIn();
  SetCurOperatingOption('available_coupon', { id: 501 });
  // The plan belongs to the device and stays for everyone. The coupon is hidden from rider 20 and
  // is there again when rider 17 returns.
  const chosen = () => ['insurance_plan', 'available_coupon'].map((key) => GetCurOperatingOption(key)?.id);
  expect(chosen()).toEqual([2, 501]);
  await logIn(20);
  expect(chosen()).toEqual([2, undefined]);
  await logIn();
  expect(chosen()).toEqual([2, 501]);
  // The options outlive a login and beforeEach does not clear them, so without this they would
  // carry over into the next test.
  ResetCurOperatingOption();
});

test('a refusal from before the login does not end it', async () => {
  // The request leaves while nobody is logged in, so it is refused. Arriving on time, that refusal
  // shows 'Please log in.', as the table of failures above expects; arriving after a login, it
  // must do nothing.
  const arrive = delayNextAnswer();
  const invitation = ask('InviteFriends');
  await settle();
  await logIn();
  arrive();
  await invitation;
  expect([IsLoggedIn(), toasts]).toEqual([true, []]);
});

test('a refused deletion says why, and the device forgets the rider all the same', async () => {
  await logIn();
  const rider = world.state.riders.find(({ id }) => id === RIDER)!;
  // The debt makes the service refuse, so the rider must still be in the world's list at the end
  // while the app has logged out and gone to Main.
  Object.assign(rider, { debt: { amount: 1200 } });
  await SignOut();
  expect(toasts.map(({ message }) => message)).toEqual(['Please pay off your balance first.']);
  expect([world.state.riders.includes(rider), IsLoggedIn(), ran]).toEqual([true, false, ['Main']]);
});

test('whoever refuses the camera reads why no photo is taken; whoever changes his mind reads nothing', async () => {
  // Null stands for a rider who closes the camera without a picture, the rejection further down
  // for a refused camera. Only the second may show a toast.
  const camera = jest.spyOn(pictures, 'takePhoto').mockResolvedValueOnce(null);
  await takePhoto();
  expect(toasts).toEqual([]);
  camera.mockRejectedValueOnce(new Error('refused'));
  await takePhoto();
  expect(toasts).toHaveLength(1);
  // The app still looks whether the rider is back, and would go on with that after the tests.
  await Sleep(600);
});

test('credit from a code shows also where the answer does not tell of it', async () => {
  SetScriptDocument({ ...SCRIPT_DATA, POPUP_VIEWS: {} });
  await logIn();
  world.state.faults.push({ name: 'REGISTER_COUPON', times: 1, code: 0 });
  // Raises the credit in the world alone, before the service answers. The answer to the code does
  // not mention it, so the new amount has to come from a later look at the account.
  jest.mocked(fetch).mockImplementation(async (address, init) => {
    if ((address as string).includes('coupon')) world.state.riders.find(({ id }) => id === RIDER)!.credit += 1000;
    return (await answerFromService(address as string, init!)) as Response;
  });
  await RegisterCoupon({ code: 'KIVO1000' });
  await settle();
  expect(GetUserDataStoreField('available_deposit')?.value).toBe(2500);
});
