/** Two things that happen at once: what the rider does, and what the service tells or another window does meanwhile. */
import { COUPON_SELECTOR_KEY, GetCurOperatingOption, SetCurOperatingOption } from '../api/operatingOptions';
import { ExcuteAppFunction, SetAppFunction } from '../foundation/appFunctions';
import { GetCurOperation, GetCurOrderId, GetCurRidingLocationItem } from '../foundation/rideStore';
import { GetLocalStorageValue, SetLocalCacheValue, SetLocalStorageValue } from '../foundation/stored/records';
import type { AnyRecord } from '../foundation/values';
import { appState } from '../platform/appState';
import { device } from '../platform/device';
import { storage } from '../platform/storage';
import { FinishEndRidingProcess } from './end/rideOver';
import {
  askForRide,
  command,
  fault,
  newDay,
  pass,
  prepareRider,
  restartApp,
  sent,
  serviceRide,
  serviceWorld,
  setDate,
  standing,
  startRide,
  told,
} from './fixture';
import { GetCurrentRiding } from './standing/askForRide';
import { chooseForRide } from './standing/rideMemory';

const HERE = { latitude: 37.49737, longitude: 127.027722 };
const DAY = 86_400_000;
const both = (state: string) => ({ app: state, service: state });

/** The camera and the receipts that the rider has seen. */
let seen: unknown[] = [];
/** Pages that are open, such as the camera of an end with the photo first. */
let pages: AnyRecord[] = [];

beforeAll(prepareRider);
beforeEach(async () => {
  await newDay();
  seen = [];
  pages = [];
  SetAppFunction('HideSplashView', () => seen.push('camera'));
  SetAppFunction('ShowStackViewer', (page: AnyRecord) => {
    pages.push(page);
    if (page.Screen === 'RidingItemView') seen.push(page.properties.order.order_id);
    page.componentDidMountFn?.();
  });
  SetAppFunction('ShowOtherNavigation', (shown: unknown) => {
    if (typeof shown === 'function') return;
    for (const page of pages.splice(0)) page.componentWillUnmountFn?.();
  });
  SetAppFunction('CheckLocationPermission', ({ locationDetectFn }: AnyRecord) => locationDetectFn(HERE));
});

/** Indoors it takes some seconds. */
const slowPosition = () =>
  SetAppFunction('CheckLocationPermission', ({ locationDetectFn }: AnyRecord) => {
    setTimeout(() => locationDetectFn(HERE), 5000);
  });

async function takePhoto() {
  SetLocalCacheValue('UploadedParkingPhoto', true);
  FinishEndRidingProcess();
  await pass();
}

/** The end is done, and nobody has heard of it. */
async function loseEnd(questions: number) {
  fault('END_RIDING', { drop: 'after' });
  fault('GET_CURRENT_RIDING', { drop: 'before', times: questions });
  await command('EndRiding');
}

describe('a ride that is on the screen from before a restart', () => {
  /** The service is slow to say that it goes on. */
  async function reopen() {
    await pass(20_000);
    restartApp();
    fault('GET_CURRENT_RIDING', { delay: 4000 });
    void GetCurrentRiding();
    await pass(1500);
  }

  async function pressEnd() {
    ExcuteAppFunction('EndRiding');
    await pass(500);
    ExcuteAppFunction('DoOperation');
    await pass(10_000);
  }

  test('ends as the rider wants, whatever the service tells of it meanwhile', async () => {
    await startRide();
    await command('PauseRiding');
    await reopen();
    await pressEnd();
    expect([standing(), seen]).toEqual([both('no ride'), ['camera']]);
  });

  test('leaves him the camera where the photo comes first', async () => {
    await SetLocalStorageValue('after_taking_parking_photo', true);
    await startRide();
    await reopen();
    await pressEnd();
    await SetLocalStorageValue('after_taking_parking_photo');
    expect([pages.map(({ Screen }) => Screen), GetCurOperation()]).toEqual([['ParkingPhotoCamera'], 'END_RIDING']);
  });

  test('is no longer asked about once it has ended', async () => {
    await startRide();
    restartApp();
    fault('GET_CURRENT_RIDING', { drop: 'before', times: 10 });
    await askForRide();
    await command('EndRiding');
    told();
    await askForRide();
    expect([standing(), told()]).toEqual([both('no ride'), []]);
  });

  test('shows the time that the service counts, whatever the date says', async () => {
    await startRide();
    restartApp();
    setDate(DAY);
    await Promise.all([GetCurrentRiding(), pass(500)]);
    setDate(DAY);
    await pass(70_000);
    expect(ExcuteAppFunction('GetCurRidingTime')).toBeLessThan(90);
  });
});

describe('an end that is pressed again', () => {
  test.each([
    ['at once', 0],
    ['later', 2],
  ])('while the first turns out to be done brings camera and receipt once, also when it comes %s', async (_, lost) => {
    await startRide('100001');
    await loseEnd(4);
    await pass(12_000);
    if (lost) fault('GET_MY_RIDING_LIST', { drop: 'before', times: lost });
    told();
    slowPosition();
    ExcuteAppFunction('EndRiding');
    await pass(60_000);
    await takePhoto();
    const texts = lost ? ['Your ride has ended\nThe receipt is on its way'] : [];
    expect([standing(), told(), seen]).toEqual([both('no ride'), texts, ['camera', 2001]]);
  });

  test('while the receipt is read brings it once', async () => {
    await startRide('100001');
    await loseEnd(4);
    fault('GET_MY_RIDING_LIST', { delay: 8000 });
    while (sent('GET_MY_RIDING_LIST').length === 0) await pass(100);
    ExcuteAppFunction('EndRiding');
    await pass(10_000);
    await takePhoto();
    await pass(60_000);
    expect([standing(), seen]).toEqual([both('no ride'), ['camera', 2001]]);
  });
});

test('a receipt that was promised comes also after the next ride has ended', async () => {
  await startRide('100001');
  fault('END_RIDING', { drop: 'after' });
  fault('GET_MY_RIDING_LIST', { drop: 'before', times: 6 });
  await command('EndRiding');
  await startRide('100001');
  await command('EndRiding');
  await takePhoto();
  await pass(120_000);
  expect(seen).toEqual(['camera', 2002, 2001]);
});

test('nobody reads that his ride has not begun while he is on one', async () => {
  fault('START_RIDING', { drop: 'late', delay: 20_000 });
  await startRide('100001', 14_000);
  told();
  fault('START_RIDING', { drop: 'before' });
  await startRide('123456', 100_000);
  expect([standing(), told()]).toEqual([both('RIDING'), []]);
});

describe('what was asked for before a restart is followed whatever the date says:', () => {
  test.each([
    ['START_RIDING', 'RIDING', []],
    // By that date it is too late for a photo.
    ['END_RIDING', 'no ride', [2001]],
  ])('%s', async (name, state, shown) => {
    if (name === 'END_RIDING') await startRide('100001');
    fault(name, { drop: 'late', delay: 40_000 });
    if (name === 'END_RIDING') ExcuteAppFunction('EndRiding');
    else void startRide('100001', 0);
    await pass(1000);
    restartApp();
    setDate(DAY);
    await askForRide();
    await pass(60_000);
    setDate(-DAY);
    expect([standing(), seen]).toEqual([both(state), shown]);
  });
});

test('a coupon that was chosen in another window counts at the end', async () => {
  SetCurOperatingOption(COUPON_SELECTOR_KEY, { id: 0 });
  await startRide();
  const memory = GetLocalStorageValue('RIDE_MEMORY');
  const chosen = { ...memory.ride.chosen, [COUPON_SELECTOR_KEY]: { id: 501 } };
  void SetLocalStorageValue('RIDE_MEMORY', { ...memory, ride: { ...memory.ride, chosen } });
  await command('EndRiding');
  expect(sent('END_RIDING').map(({ coupon_id }) => coupon_id)).toEqual(['501']);
  expect(GetCurOperatingOption(COUPON_SELECTOR_KEY)).toBeUndefined();
});

test('what became of an end that was asked for in another window is told there, not in one that is out of sight', async () => {
  await startRide('100001');
  await loseEnd(1);
  restartApp();
  const state = jest.spyOn(appState, 'current').mockReturnValue('background');
  await askForRide();
  await pass(5000);
  const hidden = seen.splice(0);
  state.mockRestore();
  await askForRide();
  await pass(5000);
  expect([hidden, seen]).toEqual([[], ['camera']]);
});

test('a window that finds a ride of another one leaves it the coupon that was chosen there', async () => {
  await startRide();
  const { ride } = GetLocalStorageValue('RIDE_MEMORY');
  const { running } = serviceWorld().state;
  await newDay();
  serviceWorld().state.running = running;
  await pass(0);

  const os = jest.replaceProperty(device, 'os', 'web');
  const update = jest.spyOn(storage, 'update').mockImplementation((key, make) => storage.exchange(key, make));
  const name = 'LOCAL_STORAGE_STATE';
  const chosen = { [COUPON_SELECTOR_KEY]: { id: 501 } };
  const stored = { ...JSON.parse((await storage.read(name)) ?? ''), RIDE_MEMORY: { ride: { ...ride, chosen } } };
  await storage.write(name, JSON.stringify(stored));
  await askForRide();
  await command('EndRiding');
  os.restore();
  update.mockRestore();
  expect(sent('END_RIDING').map(({ coupon_id }) => coupon_id)).toEqual(['501']);
});

test('a coupon outlives an update of the app during the ride', async () => {
  SetCurOperatingOption(COUPON_SELECTOR_KEY, { id: 501 });
  await startRide();
  // Older releases have written it beside the changes alone.
  const { ride, changes } = GetLocalStorageValue('RIDE_MEMORY');
  void SetLocalStorageValue('RIDE_MEMORY', { changes, ride: { ...ride, chosen: undefined } });
  chooseForRide('riding_speed_mode', { id: 'low' });
  await command('EndRiding');
  expect(sent('END_RIDING').map(({ coupon_id }) => coupon_id)).toEqual(['501']);
});

describe('an answer that lags behind', () => {
  test('takes no ride away after a refused lock', async () => {
    await startRide();
    fault('PAUSE_RIDING', { code: 1, message: 'Not here' });
    fault('GET_CURRENT_RIDING', { response: { has_order: false }, times: 2 });
    await command('PauseRiding');
    await pass(15_000);
    expect([standing(), told()]).toEqual([both('RIDING'), ['Not here']]);
  });

  test('does not bring back the last ride with the same vehicle', async () => {
    await startRide('100001');
    const old = { ...serviceRide()! };
    await command('EndRiding');
    await startRide('100001', 500);
    const { state } = serviceWorld();
    const now = state.running;
    state.running = [old];
    await Promise.all([GetCurrentRiding(), pass(300)]);
    state.running = now;
    expect(GetCurOrderId()).toBe(2002);
  });

  test('does not forget a ride of which it lacks the data', async () => {
    await startRide();
    await pass(20_000);
    restartApp();
    fault('GET_CURRENT_RIDING', { response: { has_order: true } });
    await askForRide();
    expect(standing()).toEqual(both('RIDING'));
  });
});

test('a ride whose start tells no price keeps the one that the rider has read', async () => {
  fault('START_RIDING', { response: { order_id: 2001 } });
  SetLocalCacheValue('locationItemScanType', 'number');
  const rate_system = { price_info: { riding_pause_amount: { value: 100, display_value: '₩100' } } };
  ExcuteAppFunction('StartRiding', { locationItem: { scooter_number: '123456', rate_system } });
  await pass();
  expect(GetCurRidingLocationItem()?.rate_system).toEqual(rate_system);
});
