/*
 * Tests when `loadDataOnActivate` runs, is dropped, or may run again. The script loader, the
 * permissions and the push check are mocked, while the ride store and the script document are the
 * real ones and are set by the tests. Counts of loader calls show that a run has begun, and calls
 * of `RefreshMainView` that it has reached the home. Time is faked, so that long waits pass at
 * once.
 */
import { SetAppFunction } from '../../foundation/appFunctions';
import { SetInitializePoint } from '../../foundation/points';
import { operationEnded, operationStarted, rideEnded, rideRestored } from '../../foundation/rideStore';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import * as restore from '../../riding/standing/askForRide';
import { InitScriptData } from '../../script/engine/loader';
import * as messagePopups from '../../script/view/messagePopups';
import { CheckAllPermission } from './permissions';
import { CheckPushNotification } from './push';
import { loadDataOnActivate } from './loading';

// Jest lifts these mocks above the imports, so `loading` gets the mocked modules although it is
// imported earlier in the text.
jest.mock('../../script/engine/loader', () => ({ InitScriptData: jest.fn(async () => {}) }));
jest.mock('./permissions', () => ({ CheckAllPermission: jest.fn(), LacksPermissions: async () => true }));
jest.mock('./push', () => ({ CheckPushNotification: jest.fn() }));

const loads = jest.mocked(InitScriptData);
const asksPermissions = jest.mocked(CheckAllPermission);
const asksPush = jest.mocked(CheckPushNotification);

/**
 * A spy on the module object, since only this one function is replaced. `beforeEach` gives it an
 * answer that does nothing.
 */
const asksRide = jest.spyOn(restore, 'GetCurrentRiding');

const screen = { showRidingBottomSheet: jest.fn(), hideRidingBottomSheet: jest.fn() };
const refreshes = jest.fn();

// `clearAllMocks` forgets the calls but keeps the implementations, so those that a test may have
// changed are set again below.
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  SetScriptDocument({});
  // The ride store outlives a test. Without this, the `START_RIDING` of one case would still be
  // under way in the next.
  operationEnded();
  asksPermissions.mockImplementation(async (granted) => granted());
  asksPush.mockImplementation(async (done) => (done as () => void)());
  SetAppFunction('IsMainViewFocused', () => true);
  SetAppFunction('RefreshMainView', refreshes);
  asksRide.mockImplementation(async () => {});
  // The position comes at once.
  SetAppFunction('CheckLocationPermission', () => SetInitializePoint({ key: 'INITIATE_LOCATION' }));
});
afterEach(() => jest.useRealTimers());

/**
 * Starts the load without awaiting it, because a load that waits for a timer could not end before
 * the faked clock moves. The returned promise is the load itself, so awaiting `run` also waits for
 * its end.
 */
const run = async (ms = 0) => {
  const done = loadDataOnActivate(screen);
  await jest.advanceTimersByTimeAsync(ms);
  return done;
};

test('a call during a run is dropped', async () => {
  // Takes the callback of the permission question, so the test decides when the first run may go
  // on.
  let grant = () => {};
  asksPermissions.mockImplementation(async (granted) => {
    grant = granted;
  });
  // Not awaited, as it cannot end before `grant` is called. The two runs after it do end, which
  // shows that they were dropped and not queued.
  const first = run();
  await run();
  await run();
  expect(loads).toHaveBeenCalledTimes(1);
  grant();
  await jest.advanceTimersByTimeAsync(0);
  await first;
  expect(refreshes).toHaveBeenCalledTimes(1);
});

test('a screen that the phone has made anew does not wait for what was asked on the one before', async () => {
  // Only the first question stays without an answer. The second run gets the usual one from
  // `beforeEach`.
  asksPermissions.mockImplementationOnce(async () => {});
  void run();
  await jest.advanceTimersByTimeAsync(0);
  // The spread makes a new object with the same functions, which is what tells this screen from
  // the one before.
  await loadDataOnActivate({ ...screen });
  expect(refreshes).toHaveBeenCalledTimes(1);
});

test('a screen that the phone makes anew during a ride has its card, also while nobody tells of the account', async () => {
  // The ride is in the store before the run, and the mocked question for the ride adds nothing.
  // The card can therefore only come from the store.
  rideRestored({ order: { order_id: 1 }, locationItem: { scooter_number: '123456' } });
  await run();
  expect(screen.showRidingBottomSheet).toHaveBeenCalled();
  // Leaves no ride behind for the tests that follow.
  rideEnded();
});

const nothing = () => {};

// Each row holds the name of the case, how to bring it about, and how far the clock moves in both
// runs. The 10,000 and 70,000 milliseconds are there to let a wait without an answer run out.
test.each<[string, () => void, number]>([
  ['an error in the script data', () => loads.mockRejectedValueOnce(new Error('broken')), 0],
  [
    'a permission card closed without an answer',
    () => asksPermissions.mockImplementation(async (_, left) => left?.()),
    0,
  ],
  ['a position that never comes', () => SetAppFunction('CheckLocationPermission', nothing), 10_000],
  ['a device without a position', () => SetAppFunction('CheckLocationPermission', (p) => p.locationDetectFn()), 0],
  [
    'a dropped question for the ride that was being started',
    () => {
      // An operation is under way and the question for the ride has a promise that never settles,
      // so only the passing of time can free the next run.
      operationStarted('START_RIDING');
      asksRide.mockReturnValue(new Promise(nothing));
    },
    70_000,
  ],
  ['another screen on top', () => SetAppFunction('IsMainViewFocused', () => false), 0],
])('the next return loads again after %s', async (_, arrange, ms) => {
  arrange();
  await run(ms);
  // Matters for the case with another screen on top, where the rider has to be back on the home
  // before the second run.
  SetAppFunction('IsMainViewFocused', () => true);
  // Drops the call of the first run, so the expected 1 counts the second run alone.
  loads.mockClear();
  await run(ms);
  expect(loads).toHaveBeenCalledTimes(1);
});

test('the end of a maintenance loads the home', async () => {
  const maintenance = (doing: boolean) => SetScriptDocument({ SERVER_INFO: { server_maintenance: { doing } } });
  maintenance(true);
  let isFocused = false;
  // Reads the variable at each call, so the forced focus further down changes the answer in the
  // middle of the run.
  SetAppFunction('IsMainViewFocused', () => isFocused);
  SetAppFunction('ForceMainViewFocus', () => {
    isFocused = true;
  });
  // The maintenance ends through the load itself: the script document that the loader brings no
  // longer says `doing`.
  loads.mockImplementationOnce(async () => maintenance(false));
  await run();
  expect(refreshes).toHaveBeenCalledWith(expect.objectContaining({ force: true }));
});

// Two halves with the same version limit of 99. With a ride restored, the home is refreshed and no
// message is shown. Without one, two runs show a single message, and neither the push check nor
// the refresh is reached.
test('a version that is too old stops the start once and for all, but nobody who has a ride to end', async () => {
  const shows = jest.spyOn(messagePopups, 'ShowScriptMessagePopup').mockResolvedValue(nothing);
  SetScriptDocument({ SERVER_INFO: { minimum_version: { android: '99', ios: '99' } } });
  const order = { order_id: 1 };
  asksRide.mockImplementation(async () => rideRestored({ order, locationItem: { scooter_number: '123456' } }));
  await run();
  expect([refreshes.mock.calls.length, shows.mock.calls.length]).toEqual([1, 0]);

  // Sets the counts back to zero between the halves. The popup stays mocked, as clearing keeps its
  // resolved value.
  jest.clearAllMocks();
  asksRide.mockImplementation(async () => rideEnded());
  await run();
  await run();
  expect(shows).toHaveBeenCalledTimes(1);
  expect(asksPush).not.toHaveBeenCalled();
  expect(refreshes).not.toHaveBeenCalled();
});
