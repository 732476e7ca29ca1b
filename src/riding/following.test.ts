/** The ride that the app shows, and what is due after it, while answers come late, get lost or are refused. */
import type { Fault } from '../../service/world';
import { GetAccountInfo } from '../account/accountFunctions';
import { ExcuteAppFunction, SetAppFunction } from '../foundation/appFunctions';
import * as place from '../foundation/place/location';
import { DEFAULT_INITIALIZE_POINT, IsInitialize, SetInitializePoint, SetInitializePoints } from '../foundation/points';
import { GetCurOrderId, IsCurrentRiding, IsProcessingOperation, operationEnded } from '../foundation/rideStore';
import { SetLocalCacheValue, SetLocalStorageValue } from '../foundation/stored/records';
import { Sleep } from '../foundation/timing';
import { SetUserInfo } from '../foundation/user/login';
import type { AnyRecord } from '../foundation/values';
import * as navigation from '../navigation/registry';
import { appState } from '../platform/appState';
import { storage } from '../platform/storage';
import { RingScooter } from '../script/commands/ringScooter';
import { FinishEndRidingProcess } from './end/rideOver';
import {
  answer,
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
} from './fixture';
import { pendingEnd, receiptSeen } from './end/pendingEnd';
import { ResetRidingMode } from './ridingMode';
import { scannerClosed, scannerOpened } from './scanner/scannerStore';

const followers = jest.spyOn(appState, 'onChange');
/** The rider comes back to the app. */
const returnToApp = () => followers.mock.calls.forEach(([listener]) => listener('active'));

beforeAll(prepareRider);
beforeEach(newDay);

test('an old answer does not end the ride that has just begun', async () => {
  const before = sent('GET_CURRENT_RIDING').length;
  fault('GET_CURRENT_RIDING', { delay: 3000 });
  const asked = askForRide();
  await startRide();
  await pass(5000);
  await asked;
  expect([IsCurrentRiding(), sent('GET_CURRENT_RIDING').length - before]).toEqual([true, 2]);
});

test('the photo and receipt of a ride wait for its own rider', async () => {
  await startRide();
  await command('EndRiding');
  expect(FinishEndRidingProcess()).toBe(false);
  await Promise.all([SetUserInfo(RIDER + 1, 'another'), pass()]);
  expect(FinishEndRidingProcess()).toBe(true);
  await logIn();
  expect(FinishEndRidingProcess()).toBe(false);
});

test('an ended ride is stored before its photo is asked for, or an app that closes then would forget both', async () => {
  await startRide();
  let isStored = false;
  const write = jest.spyOn(storage, 'write').mockImplementation(async (_, text) => {
    await Sleep(100);
    isStored ||= /"EndRidingOrder":{"order":/.test(text);
  });
  const asked: boolean[] = [];
  SetAppFunction('HideSplashView', () => asked.push(isStored));
  await command('EndRiding');
  await pass(3000);
  expect(asked).toEqual([true]);
  SetAppFunction('HideSplashView');
  write.mockRestore();
});

test('links and notices work after a start that shows the receipt in place of the home', async () => {
  await startRide();
  await command('EndRiding');
  SetLocalCacheValue('UploadedParkingPhoto', true);
  const points = Object.keys(DEFAULT_INITIALIZE_POINT);
  SetInitializePoints({ keys: points, set: false });
  SetInitializePoint({ key: 'UPDATED_SERVER_INFO' });
  FinishEndRidingProcess();
  expect(points.filter((key) => !IsInitialize(key))).toEqual([]);
});

test('a ride stays as it is while nobody can be asked, and can be ended', async () => {
  await startRide();
  fault('GET_CURRENT_RIDING', { drop: 'before' });
  await askForRide();
  expect([IsCurrentRiding(), GetCurOrderId()]).toEqual([true, 2001]);
  await command('EndRiding');
  expect(serviceWorld().state.running).toHaveLength(1);
  expect(IsCurrentRiding()).toBe(false);
});

test('a ride that the app could not ask for shows as soon as somebody answers', async () => {
  await startRide();
  // As after a restart.
  ResetRidingMode();
  fault('GET_CURRENT_RIDING', { drop: 'before', times: 3 });
  const before = sent('GET_CURRENT_RIDING').length;
  const asked = () => sent('GET_CURRENT_RIDING').length - before;
  await askForRide();
  expect([IsCurrentRiding(), asked()]).toEqual([false, 1]);
  await pass(500);
  expect(asked()).toBe(2);
  // Nobody looks at the app, and its return asks at once.
  const state = jest.spyOn(appState, 'current').mockReturnValue('background');
  await pass(60_000);
  expect(asked()).toBe(2);
  state.mockRestore();
  returnToApp();
  await pass(500);
  expect(asked()).toBe(3);
  const leaves = jest.spyOn(navigation, 'GoMain');
  scannerOpened();
  await pass(10_000);
  scannerClosed();
  expect([IsCurrentRiding(), asked(), leaves.mock.calls.length]).toEqual([true, 4, 1]);
});

test('a ride that begins only after the app was closed and opened again shows', async () => {
  const sent = { run: 'the one before', time: 0, date: Date.now() };
  const start = { id: '1', operation: 'START_RIDING', rider: RIDER, vehicle: '123456', sent };
  void SetLocalStorageValue('RIDE_MEMORY', { changes: [start] });
  await askForRide();
  const { running } = serviceWorld().state;
  running.push({ ...running[0], id: 2001, rider: RIDER, vehicle: 123456, lockedAt: null });
  await pass(5000);
  expect(standing()).toEqual({ app: 'RIDING', service: 'RIDING' });
});

test.each<[string, [string, Partial<Fault>][]]>([
  ['was lost', [['END_RIDING', { drop: 'after' }]]],
  ['is empty', [['END_RIDING', { response: {} }]]],
  [
    'was lost with the next question',
    [
      ['END_RIDING', { drop: 'after' }],
      ['GET_CURRENT_RIDING', { drop: 'before' }],
    ],
  ],
  [
    'was lost with the receipt',
    [
      ['END_RIDING', { drop: 'after' }],
      ['GET_MY_RIDING_LIST', { drop: 'before', times: 2 }],
    ],
  ],
])('an end whose answer %s ends like any other, only later', async (_name, faults) => {
  const asked = jest.fn();
  SetAppFunction('HideSplashView', asked);
  await startRide();
  for (const [name, what] of faults) fault(name, what);
  await command('EndRiding');
  await pass(10_000);
  SetAppFunction('HideSplashView');
  const { order } = pendingEnd();
  expect([IsCurrentRiding(), asked.mock.calls.length, order?.order_id]).toEqual([false, 1, 2001]);
  expect(order).toHaveProperty('total_pay_amount');
});

test('an end that is refused does not undo an earlier one whose answer was lost', async () => {
  // Nobody asks the service what it costs to end there, and learns that the ride is over.
  await startRide('100001');
  fault('END_RIDING', { drop: 'after' });
  fault('GET_CURRENT_RIDING', { drop: 'before', times: 3 });
  await command('EndRiding');
  await pass(12_000);
  fault('END_RIDING', { code: 1, message: 'No' });
  await command('EndRiding');
  expect([IsCurrentRiding(), pendingEnd().order?.order_id]).toEqual([false, 2001]);
});

test('a receipt that comes while the rider tries to start again shows once he could not', async () => {
  const asked = jest.fn();
  await startRide();
  fault('END_RIDING', { drop: 'after' });
  fault('GET_MY_RIDING_LIST', { drop: 'before', times: 2 });
  await command('EndRiding');
  SetAppFunction('HideSplashView', asked);
  fault('START_RIDING', { code: 1, message: 'No', delay: 5000 });
  await startRide('100001', 4000);
  const before = asked.mock.calls.length;
  await pass(4000);
  SetAppFunction('HideSplashView');
  expect([before, asked.mock.calls.length]).toEqual([0, 1]);
});

test('a receipt that comes during the next ride keeps out of its way', async () => {
  await startRide();
  fault('END_RIDING', { drop: 'after' });
  fault('GET_MY_RIDING_LIST', { drop: 'before', times: 4 });
  await command('EndRiding');
  await startRide('100001');
  told();
  await pass(20_000);
  expect([told(), pendingEnd().order]).toEqual([['The receipt of your last ride\nis in Ride History'], undefined]);
});

test('a ride that ends at the second try shows its receipt once', async () => {
  const pages: AnyRecord[] = [];
  SetAppFunction('ShowStackViewer', (page: AnyRecord) => {
    pages.push(page);
    page.componentDidMountFn();
  });
  await startRide('100001');
  fault('END_RIDING', { drop: 'before' });
  await command('EndRiding');
  await pass(12_000);
  await command('EndRiding');
  SetLocalCacheValue('UploadedParkingPhoto', true);
  FinishEndRidingProcess();
  await askForRide();
  await pass(20_000);
  SetAppFunction('ShowStackViewer');
  expect(pages.map(({ Screen }) => Screen)).toEqual(['RidingItemView']);
});

test('a ride that has ended unseen gives its receipt also to a rider who is on the next one', async () => {
  await startRide('100001');
  fault('END_RIDING', { drop: 'after' });
  fault('GET_CURRENT_RIDING', { drop: 'before' });
  await command('EndRiding');
  const { running } = serviceWorld().state;
  running.push({ ...running[0], id: 3001, rider: RIDER, vehicle: 123456, lockedAt: null });
  told();
  await pass(20_000);
  expect([GetCurOrderId(), told()]).toEqual([3001, ['The receipt of your last ride\nis in Ride History']]);
});

test.each([false, true])(
  'a ride that another phone has ended leaves with a word (after a restart: %s)',
  async (restarts) => {
    await startRide();
    told();
    if (restarts) restartApp();
    serviceWorld().state.running = [];
    await pass(20_000);
    await askForRide();
    await askForRide();
    expect([IsCurrentRiding(), told()]).toEqual([false, ['The receipt of your last ride\nis in Ride History']]);
  },
);

test('an end whose answer was lost is known after a restart', async () => {
  await startRide();
  fault('END_RIDING', { drop: 'after' });
  fault('GET_CURRENT_RIDING', { drop: 'before' });
  ExcuteAppFunction('EndRiding');
  await pass(500);
  ExcuteAppFunction('DoOperation');
  await pass(500);
  ResetRidingMode();
  operationEnded();
  expect(FinishEndRidingProcess()).toBe(true);
  await pass(5000);
  expect(pendingEnd().order?.order_id).toBe(2001);
});

test('an end that did not arrive is no longer waited for after a restart once the ride has ended by the next', async () => {
  const taken = jest.fn();
  await startRide();
  fault('END_RIDING', { drop: 'before' });
  await command('EndRiding');
  ResetRidingMode();
  operationEnded();
  FinishEndRidingProcess();
  await askForRide();
  await command('EndRiding');
  // The receipt has been seen, and the photo was taken.
  receiptSeen();
  SetAppFunction('ShowStackViewer', taken);
  await pass(70_000);
  SetAppFunction('ShowStackViewer');
  expect([IsCurrentRiding(), taken.mock.calls.length, pendingEnd().order]).toEqual([false, 0, undefined]);
});

test('what the rider had asked for leaves the message that his login has ended', async () => {
  jest.spyOn(place, 'GetCurrentLocation').mockReturnValue({ latitude: 37.5, longitude: 127 });
  SetAppFunction('CheckLoginUser', (action: () => void) => action());
  fault('FIND_SCOOTER', { delay: 5000 });
  RingScooter({ locationItem: { scooter_number: '123456' } });
  await pass(500);
  fault('GET_ACCOUNT_INFO', { code: 99, message: 'Please log in again' });
  GetAccountInfo();
  await pass(10_000);
  SetAppFunction('CheckLoginUser');
  expect([sent('FIND_SCOOTER').length, told().at(-1)]).toEqual([1, 'Please log in again']);
});

test('whose login ends with his press on End reads how to go on, and not to try again', async () => {
  await startRide();
  fault('END_RIDING', { code: 99 });
  await command('EndRiding');
  expect(told()).toEqual(['Please log in again', 'Your ride goes on\nLog in to lock or end it']);
  await prepareRider();
});

test('a ride goes on without a login, and its buttons ask for one', async () => {
  await startRide();
  await Promise.all([SetUserInfo(null, null), pass(70_000)]);
  await askForRide();
  expect([IsCurrentRiding(), told()]).toEqual([true, ['Your ride goes on\nLog in to lock or end it']]);
  const wishes: (() => void)[] = [];
  SetAppFunction('CheckLoginUser', (wish: () => void) => wishes.push(wish));
  ExcuteAppFunction('EndRiding');
  await logIn();
  wishes[0]();
  await pass();
  await answer('DoOperation');
  expect([IsCurrentRiding(), serviceRide()]).toEqual([false, undefined]);
});

test.each(['delay', 'late'])(
  'a login that ends during a start (%s) frees the app at once; the next one finds the ride',
  async (how) => {
    fault('START_RIDING', how === 'late' ? { drop: 'late', delay: 8000 } : { delay: 30_000 });
    await startRide('123456', 1000);
    const isBusy = IsProcessingOperation();
    await Promise.all([SetUserInfo(null, null), pass(1000)]);
    expect([isBusy, IsProcessingOperation(), told()]).toEqual([true, false, []]);
    await logIn();
    await askForRide();
    await pass(15_000);
    expect(standing()).toEqual({ app: 'RIDING', service: 'RIDING' });
  },
);

test.each([true, false])('a ride that begins late shows also after a second try (refused: %s)', async (isRefused) => {
  fault('START_RIDING', { drop: 'late', delay: 30_000 });
  await startRide('123456', 15_000);
  if (isRefused) fault('START_RIDING', { code: 1, message: 'This vehicle is busy.' });
  await startRide();
  if (!isRefused) await command('EndRiding');
  expect(standing()).toEqual({ app: 'no ride', service: 'no ride' });
  await pass(40_000);
  expect(standing()).toEqual({ app: 'RIDING', service: 'RIDING' });
});

test('an answer that tells nothing of a ride changes nothing', async () => {
  await startRide();
  fault('GET_CURRENT_RIDING', { response: {} });
  await askForRide();
  expect(IsCurrentRiding()).toBe(true);
});
