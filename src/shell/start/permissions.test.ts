/*
 * Drives CheckAllPermission through its course with the card, the popup and the platform's
 * permissions replaced. `check` sets what the device holds and starts a run, `agree` plays the
 * card's button together with the system's answer, and `leave` plays the closing popup; `outcome`
 * then counts what was called. A request writes its answer into `states`, so a later look sees it.
 * Timers are faked, so the clock moves only when a helper or a test advances it. The card's spy is
 * given up near the end, so tests that need it have to stand before that.
 */
import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { SetInitializePoint } from '../../foundation/points';
import { rideEnded, rideRestored } from '../../foundation/rideStore';
import { InitialLoadLocalStorage, SetLocalCacheValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { permissions } from '../../platform/permissions';
import type { PermissionResult } from '../../platform/permissions/types';
import { system } from '../../platform/system';
import { scriptWorld } from '../../script/engine/fixture';
import { GetLocalScriptData } from '../../script/engine/loader';
import * as messagePopups from '../../script/view/messagePopups';
import * as permissionCard from './permissionCard';
import { CheckAllPermission, CheckDisableBatteryOptimization } from './permissions';

// Notifications are no condition, not even when their service is broken.
jest.mock('../../platform/push', () => ({
  push: { requestPermission: () => Promise.reject(new Error('no service')) },
}));
jest.useFakeTimers();

let states: Record<string, PermissionResult> = {};
let answers: Record<string, PermissionResult> = {};
/**
 * Does nothing by itself: the run stays waiting until a test calls `nextFn` or `onUnanswered` from
 * the arguments.
 */
const card = jest.spyOn(permissionCard, 'RequestAllPermissions').mockImplementation(async () => {});
const popup = jest.spyOn(messagePopups, 'ShowScriptMessagePopup').mockResolvedValue(() => {});
const callback = jest.fn();
const onLeft = jest.fn();

beforeAll(() => {
  jest.spyOn(permissions, 'check').mockImplementation(async (name) => states[name]);
  // The assignment is also the result: the answer is stored and returned. A name without an answer
  // keeps its state.
  jest.spyOn(permissions, 'request').mockImplementation(async (name) => (states[name] = answers[name] ?? states[name]));
});
beforeEach(() => {
  // Clears the counts but keeps what the mocks return, so a test that changes a return value has
  // to put it back.
  for (const mock of [card, popup, callback, onLeft]) mock.mockClear();
});

const settle = () => jest.advanceTimersByTimeAsync(0);
async function check(location: PermissionResult, camera: PermissionResult) {
  states = { location, camera };
  await CheckAllPermission(callback, onLeft);
  // CheckAllPermission resolves without waiting for the rider's answer, so what follows from the
  // run may come only after this.
  await settle();
}
const asked = () => card.mock.lastCall?.[0] as { nextFn: (popup: object) => void; onUnanswered: () => void };
async function agree(answer: PermissionResult) {
  answers = { location: answer };
  asked().nextFn({ texts: 1 });
  await settle();
}
/** What the pressed button runs comes in the same moment. */
async function leave(name?: string) {
  popup.mock.lastCall?.[0]?.componentWillUnmountFn?.();
  if (name) ExcuteAppFunction(name);
  await settle();
}
const outcome = () => [callback, onLeft, card, popup].map(({ mock }) => mock.calls.length);

test('only what a device lacks may be missing', async () => {
  await check('granted', 'unavailable');
  expect(outcome()).toEqual([1, 0, 0, 0]);
  // 'limited' counts as lacking, unlike 'unavailable', so the card comes up; the 1 for `callback`
  // is left from the first run.
  await check('granted', 'limited');
  expect(outcome()).toEqual([1, 0, 1, 0]);
});

test('a refusal leads to the popup, whose buttons ask again or open the settings', async () => {
  await check('denied', 'granted');
  await agree('blocked');
  expect(popup.mock.lastCall?.[0]).toMatchObject({ messagePopupData: { texts: 1 }, showOtherNavigation: true });
  // Closing gives 'again', which starts a new check: hence the second card, while neither callback
  // has run.
  await leave('CheckAllPermission_Close');
  expect(outcome()).toEqual([0, 0, 2, 1]);

  const settings = jest.spyOn(system, 'openSettings').mockResolvedValue();
  await agree('blocked');
  await leave('CheckAllPermission_GoSetting');
  expect([settings.mock.calls.length, ...outcome()]).toEqual([1, 0, 1, 2, 2]);
  await check('denied', 'granted');
  await agree('granted');
  expect(outcome()).toEqual([1, 1, 3, 2]);
});

test('a ride that comes to light while the system asks has no popup before it', async () => {
  await check('denied', 'granted');
  // Has to come after `check`: with a ride already known, the run would pass before showing the
  // card.
  rideRestored({ order: { order_id: 1 }, locationItem: { scooter_number: '123456' } });
  await agree('blocked');
  rideEnded();
  expect(outcome()).toEqual([1, 0, 1, 0]);
});

test('whoever allows it elsewhere while the popup shows gets in, also where a page can open no settings', async () => {
  const closer = jest.fn();
  popup.mockResolvedValue(closer);
  const settings = jest.replaceProperty(system, 'hasSettings', false);
  await check('denied', 'granted');
  await agree('blocked');
  await leave('CheckAllPermission_GoSetting');
  // Five looks, one second apart, find the location still blocked, so the popup stays.
  await jest.advanceTimersByTimeAsync(5000);
  expect([closer.mock.calls.length, ...outcome()]).toEqual([0, 0, 0, 1, 2]);
  states.location = 'granted';
  await jest.advanceTimersByTimeAsync(1000);
  // No button was pressed; that the last look found the location allowed turns this closing into a
  // new check, which then runs `callback`.
  await leave();
  expect([closer.mock.calls.length, ...outcome()]).toEqual([1, 1, 0, 1, 2]);
  settings.restore();
  popup.mockResolvedValue(() => {});
});

test('a question that something else closes ends the check', async () => {
  await check('denied', 'granted');
  asked().onUnanswered();
  await settle();
  expect(outcome()).toEqual([0, 1, 1, 0]);
  await check('denied', 'granted');
  await agree('denied');
  await leave();
  expect(outcome()).toEqual([0, 2, 2, 1]);
  // Without a closing function from the popup, the run ends with `onLeft` although nothing reports
  // an unmount.
  popup.mockResolvedValueOnce(undefined);
  await check('denied', 'granted');
  await agree('denied');
  expect(outcome()).toEqual([0, 3, 3, 2]);
});

test('the card speaks the language of the device', () => {
  scriptWorld();
  SetLocalCacheValue('requestAllPermissionsScripts', GetLocalScriptData('permission'));
  const press = () => {};
  const { children } = permissionCard.RequestPermissionScript(press) as { children: any[] };
  expect(children[0]).toMatchObject({ style: { height: (280 * 1644) / 1060 } });
  expect(children[0].props.source.uri).toContain('/default/ko/');
  expect([children[1].props.onButtonPress, children[1].children[0].text]).toEqual([press, '동의하기']);
});

test('a card that this version cannot draw does not hold up the questions', async () => {
  const script = { component: 'OfALaterVersion' };
  SetLocalCacheValue('requestAllPermissionsScripts', { script, messagePopupData: 'refused' });
  const nextFn = jest.fn();
  // From here on the real card runs; it must still call `nextFn`, or a check would wait forever
  // for its answer.
  card.mockRestore();
  await permissionCard.RequestAllPermissions({ nextFn });
  expect(nextFn.mock.calls).toEqual([['refused']]);
});

test('the battery question comes back when more than the given days have passed', async () => {
  await InitialLoadLocalStorage();
  SetInitializePoint({ key: 'MAIN_VEIW_FOCUSED' });
  jest.spyOn(system, 'isBatteryOptimized').mockResolvedValue(true);
  const ask = jest.spyOn(system, 'askToStayAwake').mockResolvedValue();
  const week = 7 * 24 * 3600 * 1000;
  // The faked clock stands still, so the first value is exactly 7 days old, 604,800,000 ms, which
  // `<=` still holds back; 1000 ms more lets the question through.
  for (const since of [week, week + 1000]) {
    await SetLocalStorageValue('batteryOptimizingQuestedTime', Date.now() - since);
    CheckDisableBatteryOptimization(7);
    await settle();
  }
  expect(ask).toHaveBeenCalledTimes(1);
});
