/*
 * Runs CheckPushNotification against a mocked push service and collects what its callback hears.
 * State carries over between the tests: the stored flag for a refusal already told, the counts of
 * the mocks, and the handlers, which push.ts registers only once. The first test therefore already
 * registers them, and the last one checks that the total is still one.
 */
import type { PushMessage } from '../../platform/push/types';
import { Toast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { InitialLoadLocalStorage, SetLocalStorageValue } from '../../foundation/stored/records';
import { UpdateFCMToken } from '../../foundation/user/login';
import { GetFCMToken } from '../../foundation/user/store';
import { SetRootNavigation } from '../../navigation/registry';
import { push } from '../../platform/push';
import { system } from '../../platform/system';
import { HandlePushMessage } from '../actions/intakes';
import { CheckPushNotification } from './push';

jest.mock('../actions/intakes', () => ({ HandlePushMessage: jest.fn() }));
jest.mock('../../platform/push');
const service = jest.mocked(push);
const message: PushMessage = { messageId: 'm1' };

afterEach(() => jest.useRealTimers());

const box = jest.fn();
beforeAll(async () => {
  await InitialLoadLocalStorage();
  jest.spyOn(Toast, 'replace').mockImplementation(() => {});
  SetRootNavigation({ navigate: box, goBack() {} });
});

/** What the caller hears in one run. */
async function check(status: number | Error, token: string | Error = 'token') {
  if (status instanceof Error) service.requestPermission.mockRejectedValue(status);
  else service.requestPermission.mockResolvedValue(status);
  if (token instanceof Error) service.token.mockRejectedValue(token);
  else service.token.mockResolvedValue(token);
  service.initialMessage.mockResolvedValue(message);
  const heard: boolean[] = [];
  await CheckPushNotification((isReady: boolean) => heard.push(isReady));
  // CheckPushNotification awaits neither the report nor the first message; one real turn of the
  // event loop lets them arrive. Under faked timers this would hang, so the late-token test does
  // without `check`.
  await new Promise(setImmediate);
  return heard;
}

test('a refusal is told once; whatever closes the box counts as an answer', async () => {
  const settings = jest.spyOn(system, 'openSettings').mockResolvedValue();
  expect(await check(0)).toEqual([]);
  const { disableBackButton, leftButtonFn, rightButtonFn } = box.mock.calls[0][1];
  // The elements are evaluated from left to right: the settings count is read after the left
  // button and before the right one.
  expect([disableBackButton, leftButtonFn(), settings.mock.calls.length, rightButtonFn()]).toEqual([
    true,
    true,
    0,
    true,
  ]);
  expect(settings).toHaveBeenCalledTimes(1);

  // Stores no value, so the flag is no longer true and the box comes again.
  await SetLocalStorageValue('isCheckedPushNotification');
  const heard = await check(0);
  // `heard` is filled only now: the closing box reports false into the array that was already
  // returned.
  box.mock.calls[1][1].componentWillUnmountFn();
  expect([heard, service.token.mock.calls.length]).toEqual([[false], 0]);
  expect([await check(0), box.mock.calls.length]).toEqual([[true], 2]);
});

test('a first token that comes late holds up no start, and counts all the same', async () => {
  jest.useFakeTimers();
  service.requestPermission.mockResolvedValue(1);
  let arrive = (_token: string) => {};
  service.token.mockReturnValue(new Promise((resolve) => (arrive = resolve)));
  const report = jest.fn();
  await CheckPushNotification(report);
  await jest.advanceTimersByTimeAsync(2000);
  // The limit of 1500 ms has run out within these 2000, so false is reported while the token is
  // still pending.
  expect(report.mock.calls).toEqual([[false]]);
  arrive('late');
  await jest.advanceTimersByTimeAsync(0);
  UpdateFCMToken();
  expect([GetFCMToken(), report.mock.calls.length]).toEqual(['late', 1]);
});

test('each run reports once, and the message that started the app runs once', async () => {
  expect(await check(new Error('no service'))).toEqual([false]);
  expect(await check(1, new Error('no network'))).toEqual([false]);
  expect([await check(1), await check(1, '')]).toEqual([[true], [true]]);
  expect([service.onMessage.mock.calls.length, jest.mocked(HandlePushMessage).mock.calls]).toEqual([
    1,
    [[message, true]],
  ]);
});
