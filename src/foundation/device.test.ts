/*
 * Checks how position, permission, picture and app state functions behave together when the
 * platform below them is replaced by small fakes. The fakes read what they answer from one shared
 * record, `mockPort`, which a test changes before or during a call. Time is faked as well, so a
 * test moves the clock by hand and then lets waiting promises go on. The imported modules are
 * loaded once and keep their state from test to test, which is why tests first set the state they
 * rely on or clear their call counts.
 */
import {
  awayFromApp,
  awayUntilBack,
  IsCheckAppStateBackground,
  RegisterActionOnAppState,
  RegisterAppStateDetector,
  SetAppState,
  SetCheckAppStateBackground,
} from './appState';
import { GetCurrentLocation, GetDeviceLocation, SetCurrentLocation, WatchPosition } from './place/location';
import { CheckLocationPermission } from './place/permissionChecks';
import { LoadImageFromPicker } from './looks/pictures';

/**
 * The `mock` at the start of the name is needed: Jest lifts `jest.mock` above the other code and
 * lets its factories use only such outer variables. The factories touch the record inside
 * functions alone, since it does not exist yet when they run.
 */
const mockPort = {
  answer: (_result: string) => {},
  permission: 'granted',
  fix: { latitude: 37.5, longitude: 127, mocked: true },
  watches: 0,
  picked: [] as object[] | Error,
  listeners: new Set<(state: string) => void>(),
};

jest.mock('../platform/appState', () => ({
  appState: {
    onChange: (listener: (state: string) => void) => {
      mockPort.listeners.add(listener);
      return () => mockPort.listeners.delete(listener);
    },
  },
}));

jest.mock('../platform/permissions', () => ({
  permissions: {
    check: async () => mockPort.permission,
    // The question stays open until a test calls `mockPort.answer`, which is replaced by the
    // resolver of the latest request.
    request: () => new Promise((resolve) => (mockPort.answer = resolve)),
  },
}));
jest.mock('../platform/location', () => ({
  deviceLocation: {
    current: async () => mockPort.fix,
    // Counts up on start and down on stop, so 0 means that no watch was left running. It reports
    // no position by itself.
    watch: () => {
      mockPort.watches++;
      return () => mockPort.watches--;
    },
  },
}));
jest.mock('../platform/pictures', () => ({
  pictures: {
    pick: async () => {
      if (mockPort.picked instanceof Error) throw mockPort.picked;
      return mockPort.picked;
    },
  },
}));

beforeEach(() => jest.useFakeTimers({ now: 1_800_000_000_000 }));
afterEach(async () => {
  // Who comes back from a picture is away for a moment longer.
  await jest.advanceTimersByTimeAsync(1000);
  // Comes after the advance, because fake timers that still wait are lost here. The 500 ms pause
  // in `pictures.ts` has to end first, or its visit would stay open for the next test.
  jest.useRealTimers();
});
/**
 * Advancing by 0 leaves the clock where it is but lets promise callbacks run.
 */
const settle = () => jest.advanceTimersByTimeAsync(0);

test('the stored position refuses jumps and nonsense, unless forced; the first one is no jump', () => {
  const here = { latitude: 37.5, longitude: 127, altitude: 3 };
  // A fresh copy of the module has no stored position yet, whatever ran before.
  jest.isolateModules(() => {
    const justLoaded = require('./place/location') as typeof import('./place/location');
    expect(justLoaded.SetCurrentLocation(here)).toBe(true);
  });
  // 0.027 degrees of latitude are about 3 km.
  const threeKilometres = { latitude: 37.527, longitude: 127 };
  for (const wrong of [
    { latitude: '1', longitude: 2 },
    { latitude: NaN, longitude: 2 },
    { latitude: 91, longitude: 2 },
  ]) {
    expect(SetCurrentLocation(wrong, true)).toBe(false);
  }
  // Forced, to give the shared module a known start for the steps below.
  expect(SetCurrentLocation(here, true)).toBe(true);
  jest.advanceTimersByTime(60_000);
  // Three kilometres in one minute would be 180 km/h and is refused; after the second minute it is
  // 90 km/h and is taken. The refusal in between must not restart the measured time.
  expect([SetCurrentLocation(here), SetCurrentLocation(threeKilometres)]).toEqual([false, false]);
  expect(GetCurrentLocation()).toEqual({ latitude: 37.5, longitude: 127 });
  jest.advanceTimersByTime(60_000);
  expect(SetCurrentLocation(threeKilometres)).toBe(true);

  // The rider sets the date of his phone.
  jest.setSystemTime(Date.now() - 86_400_000);
  // By the date the last position now lies almost a day in the future, yet two minutes have really
  // passed.
  jest.advanceTimersByTime(120_000);
  expect(SetCurrentLocation(here)).toBe(true);
  // On some phones the steady clock stands still while they sleep.
  jest.setSystemTime(Date.now() + 120_000);
  expect(SetCurrentLocation(threeKilometres)).toBe(true);
});

test('a watch that is stopped during the permission question never starts, and ends only itself', async () => {
  // Makes the check fail, so that the permission has to be asked for and the question stays open.
  mockPort.permission = 'denied';
  const stopEarly = WatchPosition(() => {});
  await settle();
  stopEarly();
  mockPort.answer('granted');
  await settle();
  expect(mockPort.watches).toBe(0);

  mockPort.permission = 'granted';
  const stop = WatchPosition(() => {});
  await settle();
  const refused = jest.fn();
  const stopSecond = WatchPosition(refused);
  await settle();
  // Permission is there, but the first watch still runs: the second is told so by a missing
  // location.
  expect(refused).toHaveBeenCalledWith({ location: undefined, permissionResult: 'granted' });
  stopSecond();
  expect(mockPort.watches).toBe(1);
  stop();
  expect(mockPort.watches).toBe(0);
});

test('a fix tells whether it is made up, and two location checks share one', async () => {
  const result = jest.fn();
  GetDeviceLocation(result);
  const callbacks = [jest.fn(), jest.fn()];
  callbacks.forEach((callback) => CheckLocationPermission(callback));
  await settle();
  expect(result).toHaveBeenCalledWith({ location: mockPort.fix, permissionResult: 'granted', isFakeGPS: true });
  // Comparing the whole list of calls also fails when a callback is called twice.
  for (const callback of callbacks) expect(callback.mock.calls).toEqual([[mockPort.fix, null, true]]);
});

test('coming back from the photo library is no return to the app, but later returns are', async () => {
  const reload = jest.fn();
  SetAppState('active');
  RegisterActionOnAppState({ name: 'Load', action: reload, appState: 'active', prevAppState: 'background' });
  // A call made during registration does not count.
  reload.mockClear();
  // Two pictures, none, and a failure: with `maxFiles` 1 they give the first record, then nothing
  // twice, as `visiting` swallows the error.
  for (const picked of [[{ path: 'a' }, { path: 'b' }], [], new Error('refused')]) {
    SetCheckAppStateBackground(true);
    mockPort.picked = picked;
    const picking = LoadImageFromPicker({ maxFiles: 1 });
    SetAppState('background');
    expect(await picking).toEqual(Array.isArray(picked) ? picked[0] : undefined);
    // The app is still in the background, so `isBack` wakes every 500 ms and goes on waiting.
    // After the return, 600 ms are enough for its next look to end the visit.
    await jest.advanceTimersByTimeAsync(3000);
    expect(IsCheckAppStateBackground()).toBe(false);
    SetAppState('active');
    await jest.advanceTimersByTimeAsync(600);
    expect(reload).not.toHaveBeenCalled();
    expect(IsCheckAppStateBackground()).toBe(true);
  }
  SetAppState('background');
  SetAppState('active');
  expect(reload).toHaveBeenCalledTimes(1);
  mockPort.picked = [{ path: 'a' }];
  expect(await LoadImageFromPicker()).toEqual([{ path: 'a' }]);
});

test('several visits outside overlap, and a question without an answer ends with the next return', () => {
  const returned = jest.fn();
  RegisterActionOnAppState({ name: 'Load', action: returned, appState: 'active', prevAppState: 'background' });
  const comeBack = () => {
    // Every listener hears of the background before one hears of the return.
    for (const state of ['background', 'active']) for (const tell of mockPort.listeners) tell(state);
    jest.runAllTimers();
    const times = returned.mock.calls.length;
    returned.mockClear();
    return times;
  };
  const stop = RegisterAppStateDetector();
  returned.mockClear();
  const [first, second] = [awayFromApp(), awayFromApp()];
  first();
  // Ending the same visit twice counts once: the second visit is still open, so the return below
  // is not reported.
  first();
  expect(comeBack()).toBe(0);
  second();
  expect(comeBack()).toBe(1);
  // The next return ends this visit and is swallowed itself; the one after it counts again.
  awayUntilBack();
  expect([comeBack(), comeBack()]).toEqual([0, 1]);
  stop();
});
