import { md5 } from '../../../service/digest';
import type { Fault } from '../../../service/world';
import { COUPON_SELECTOR_KEY, GetCurOperatingOption, SetCurOperatingOption } from '../../api/operatingOptions';
import { ExcuteAppFunction, SetAppFunction } from '../../foundation/appFunctions';
import { GetCurOperation, IsCurrentRiding } from '../../foundation/rideStore';
import { SetLocalStorageValue } from '../../foundation/stored/records';
import { SetUserInfo } from '../../foundation/user/login';
import { GetFCMToken } from '../../foundation/user/store';
import type { AnyRecord } from '../../foundation/values';
import { storage } from '../../platform/storage';
import { FinishEndRidingProcess } from '../end/rideOver';
import {
  askForRide,
  command,
  fault,
  logIn,
  newDay,
  pass,
  prepareRider,
  restartApp,
  RIDER,
  sent,
  serviceRide,
  serviceWorld,
  standing,
  startRide,
  told,
} from '../fixture';
import { GetCurrentRiding } from './askForRide';

beforeAll(prepareRider);
beforeEach(newDay);

const HOUR = 3_600_000;
const both = (state: string) => ({ app: state, service: state });
const endsSent = () => sent('END_RIDING').map(({ iot_request_type }) => iot_request_type);
const logInAs = (id: number) => Promise.all([SetUserInfo(id, md5(`${id}${GetFCMToken()}`)), pass(1000)]);
const logOut = () => Promise.all([SetUserInfo(null, null), pass(1000)]);

/** How often the camera was asked for while something ran. */
async function photosAsked(work: () => Promise<unknown>): Promise<number> {
  const ask = jest.fn();
  SetAppFunction('HideSplashView', ask);
  await work();
  SetAppFunction('HideSplashView');
  return ask.mock.calls.length;
}

describe('a start that got no answer', () => {
  const LATE: Partial<Fault> = { drop: 'late', delay: 20_000 };

  test('keeps its coupon and plan, whatever the rider looks at meanwhile', async () => {
    SetCurOperatingOption(COUPON_SELECTOR_KEY, { id: 501 });
    fault('START_RIDING', LATE);
    await startRide('123456', 14_000);
    SetCurOperatingOption(COUPON_SELECTOR_KEY, { id: 0 });
    SetCurOperatingOption('insurance_plan', { id: 1 });
    await pass(30_000);
    const chosen = [COUPON_SELECTOR_KEY, 'insurance_plan'].map((key) => GetCurOperatingOption(key)?.id);
    expect([standing(), chosen]).toEqual([both('RIDING'), [501, 2]]);
    await command('EndRiding');
    expect(sent('END_RIDING')[0].coupon_id).toBe('501');
  });

  test.each<[string, () => Promise<unknown>]>([
    [
      'the last question joins an earlier one on a slow line',
      async () => {
        fault('START_RIDING', { drop: 'late', delay: 58_500 });
        await startRide('123456', 57_000);
        fault('GET_CURRENT_RIDING', { delay: 7000 });
        void GetCurrentRiding();
      },
    ],
    [
      'the clock is put forward',
      async () => {
        fault('START_RIDING', LATE);
        await startRide('123456', 3000);
        jest.setSystemTime(Date.now() + 2 * 60_000);
      },
    ],
    [
      'the app is closed and opened again',
      async () => {
        fault('START_RIDING', { drop: 'late', delay: 57_000 });
        void startRide('123456', 0);
        await pass(500);
        restartApp();
        await pass(54_000);
        fault('GET_CURRENT_RIDING', { delay: 8000 });
        void GetCurrentRiding();
      },
    ],
  ])('is found when it comes late, also when %s', async (_name, begin) => {
    await begin();
    await pass(150_000);
    expect(standing()).toEqual(both('RIDING'));
  });

  test('is found also when a second start of the same vehicle has brought a ride before', async () => {
    fault('START_RIDING', LATE);
    await startRide('123456', 13_000);
    fault('START_RIDING', { drop: 'after' });
    await startRide();
    await command('EndRiding');
    const before = standing();
    await pass(60_000);
    expect([before, standing()]).toEqual([both('no ride'), both('RIDING')]);
  });

  test('leaves an end alone that was pressed after somebody else had found the ride', async () => {
    SetCurOperatingOption(COUPON_SELECTOR_KEY, { id: 501 });
    fault('START_RIDING', { drop: 'after' });
    fault('GET_CURRENT_RIDING', { drop: 'before', times: 3 });
    await startRide('100001', 7000);
    void GetCurrentRiding();
    await pass(500);
    fault('END_RIDING', { delay: 9000, code: 1, message: 'Not here' });
    ExcuteAppFunction('EndRiding');
    await pass(8000);
    expect([standing(), GetCurOperation()]).toEqual([both('RIDING'), 'END_RIDING']);
    await pass(3000);
    expect([GetCurOperation(), told(), GetCurOperatingOption(COUPON_SELECTOR_KEY)?.id]).toEqual([
      undefined,
      ['Not here'],
      501,
    ]);
  });
});

test.each<[string, () => Promise<unknown> | void, object]>([
  ['right after the start', () => undefined, { has_order: false }],
  ['right after the start', () => undefined, {}],
  ['an hour later', () => pass(HOUR), { has_order: false }],
  ['after an hour and a restart', () => pass(HOUR).then(restartApp), { has_order: false }],
])('one wrong answer %s (%#) takes no ride away', async (_name, wait, response) => {
  await startRide();
  await wait();
  fault('GET_CURRENT_RIDING', { response });
  await askForRide();
  await pass(60_000);
  expect(standing()).toEqual(both('RIDING'));
});

test('a vehicle that another change has locked meanwhile is not the last word of the first one', async () => {
  await startRide();
  fault('PAUSE_RIDING', { drop: 'late', delay: 37_000 });
  await command('PauseRiding');
  await pass(13_000);
  await command('PauseRiding');
  await askForRide();
  await command('ResumeRiding');
  const before = standing();
  await pass(60_000);
  expect([before, standing()]).toEqual([both('RIDING'), both('PAUSE')]);
});

test('a vehicle is not unlocked while its ride may still end, or it would be left behind open', async () => {
  await startRide();
  await command('PauseRiding');
  fault('END_RIDING', { drop: 'late', delay: 30_000 });
  await command('EndRiding');
  await pass(12_000);
  told();
  await command('ResumeRiding');
  expect([sent('RESUME_RIDING'), told()]).toEqual([[], ['No answer yet\nChecking whether your ride has ended']]);
  await pass(60_000);
  expect(standing()).toEqual(both('no ride'));
});

describe('an end says that the vehicle stands locked only when it does:', () => {
  test.each<[string, string, () => Promise<unknown>]>([
    ['it does', 'ble', async () => undefined],
    ['it was unlocked elsewhere', 'api', async () => (serviceRide()!.lockedAt = null)],
    [
      'an unlock of the run before came late',
      'api',
      async () => {
        fault('RESUME_RIDING', { drop: 'late', delay: 15_000 });
        void command('ResumeRiding');
        await pass(1000);
        restartApp();
        await askForRide();
        await pass(15_000);
      },
    ],
    [
      'an unlock may still come',
      'api',
      async () => {
        fault('RESUME_RIDING', { drop: 'late', delay: 50_000 });
        await command('ResumeRiding');
        await pass(12_000);
      },
    ],
  ])('%s', async (_name, type, meanwhile) => {
    await startRide();
    await command('PauseRiding');
    await meanwhile();
    await command('EndRiding');
    await pass(3000);
    expect([endsSent(), standing()]).toEqual([[type], both('no ride')]);
  });
});

describe('another account', () => {
  test('does not get the ride that this phone has, nor its end; the first one finds it again', async () => {
    SetCurOperatingOption(COUPON_SELECTOR_KEY, { id: 501 });
    await startRide('100001');
    await logOut();
    told();
    const wishes: (() => void)[] = [];
    SetAppFunction('CheckLoginUser', (wish: () => void) => wishes.push(wish));
    ExcuteAppFunction('EndRiding');
    SetAppFunction('CheckLoginUser');
    fault('GET_CURRENT_RIDING', { drop: 'before', times: 2 });
    await logInAs(RIDER + 1);
    void GetCurrentRiding(() => wishes[0]());
    await pass(10_000);
    expect([IsCurrentRiding(), told(), endsSent()]).toEqual([
      false,
      ['A ride of another account goes on\nLog in with that account to end it'],
      [],
    ]);
    SetCurOperatingOption(COUPON_SELECTOR_KEY, { id: 0 });
    // He leaves while his own question is under way.
    void GetCurrentRiding();
    await logOut();
    await pass(10_000);
    expect([IsCurrentRiding(), told()]).toEqual([true, ['Your ride goes on\nLog in to lock or end it']]);
    await logIn();
    await askForRide();
    await command('EndRiding');
    expect([standing(), sent('END_RIDING')[0].coupon_id]).toEqual([both('no ride'), '501']);
  });
});

describe('a ride shows after a restart', () => {
  test.each<[string, () => Promise<unknown> | void, string]>([
    ['without a login', logOut, 'Your ride goes on\nLog in to lock or end it'],
    [
      'without a connection',
      () => fault('GET_CURRENT_RIDING', { drop: 'before' }),
      'No answer yet\nChecking whether your ride goes on',
    ],
  ])('%s, with its time', async (_name, arrange, text) => {
    await startRide();
    await pass(10 * 60_000);
    restartApp();
    await arrange();
    await Promise.all([GetCurrentRiding(), pass(500)]);
    expect([IsCurrentRiding(), told()]).toEqual([true, [text]]);
    expect(ExcuteAppFunction('GetCurRidingTime')).toBeGreaterThan(600);
  });

  test('until the service tells that it is over', async () => {
    await startRide();
    restartApp();
    serviceWorld().state.running = [];
    fault('GET_CURRENT_RIDING', { drop: 'before' });
    await askForRide();
    const before = IsCurrentRiding();
    await pass(20_000);
    expect([before, IsCurrentRiding()]).toEqual([true, false]);
  });
});

describe('a photo is wanted only of a vehicle that the rider has just left', () => {
  test('not of the ride that he ended yesterday, whose answer was lost', async () => {
    await startRide();
    fault('END_RIDING', { drop: 'after' });
    ExcuteAppFunction('EndRiding');
    await pass(150);
    ExcuteAppFunction('DoOperation');
    await pass(150);
    restartApp();
    const pages: AnyRecord[] = [];
    SetAppFunction('ShowStackViewer', (page: AnyRecord) => {
      pages.push(page);
      page.componentDidMountFn();
    });
    jest.setSystemTime(Date.now() + 10 * HOUR);
    const asked = await photosAsked(async () => {
      expect(FinishEndRidingProcess()).toBe(true);
      await askForRide();
      await pass(5000);
    });
    SetAppFunction('ShowStackViewer');
    // What he has paid he has not read yet.
    expect([asked, pages.map(({ Screen }) => Screen)]).toEqual([0, ['RidingItemView']]);
  });

  test('not of one that another window of the app has ended', async () => {
    await startRide();
    const sent = { run: 'that window', time: 0, date: Date.now() };
    const end = { id: '1', operation: 'END_RIDING', rider: RIDER, order: 2001, sent, end: 'done' };
    void SetLocalStorageValue('RIDE_MEMORY', { changes: [end] });
    serviceWorld().state.running = [];
    await askForRide();
    await pass(5000);
    // That window has shown its receipt as well.
    expect([IsCurrentRiding(), told()]).toEqual([false, []]);
  });

  test('not of one that the service has ended an hour after it had refused to', async () => {
    await startRide();
    fault('END_RIDING', { code: 1, developer: 'S0017', message: 'Not here' });
    await command('EndRiding');
    await pass(HOUR);
    serviceWorld().state.running = [];
    expect([await photosAsked(() => pass(70_000)), IsCurrentRiding()]).toEqual([0, false]);
  });
});

test('a device that stores nothing keeps no ended ride on the screen', async () => {
  const pages: AnyRecord[] = [];
  SetAppFunction('ShowStackViewer', (page: AnyRecord) => pages.push(page));
  await SetLocalStorageValue('after_taking_parking_photo', true);
  await startRide();
  await command('EndRiding');
  const silent = jest.spyOn(storage, 'update').mockImplementation(() => new Promise(() => {}));
  pages[0].properties.onCapturedImageFn({ uri: 'a.jpg' });
  await pass(10_000);
  silent.mockRestore();
  SetAppFunction('ShowStackViewer');
  expect([standing(), GetCurOperation(), pages.at(-1)?.Screen]).toEqual([both('no ride'), undefined, 'RidingItemView']);
});
