/*
 * Runs the Android side of the background service against a mocked kit, permission and app state.
 * The module is loaded once, so its set of tasks and its running service carry over from test to
 * test, and each test has to end what it began.
 */
import { Platform } from 'react-native';
import type { PermissionResult } from '../permissions/types';
import type { Background } from './types';

const mockKit = { start: jest.fn(async (..._: unknown[]) => {}), stop: jest.fn(async () => {}) };
jest.mock('./kit', () => ({ backgroundKit: mockKit }));
let mockPermission: PermissionResult = 'granted';
jest.mock('../permissions', () => ({ permissions: { check: async () => mockPermission } }));
let mockState = 'active';
/**
 * Holds the listener that the service registers, so that a test can play the rider's return.
 */
let mockReturn = (_state: string) => {};
jest.mock('../appState', () => ({
  appState: {
    current: () => mockState,
    onChange: (listener: typeof mockReturn) => {
      mockReturn = listener;
    },
  },
}));

let systemStarts: () => Promise<void>;
let background: Background;
// The service registers its headless task while it loads, and only on Android, so the platform and
// the spy must be in place before `require`.
beforeAll(() => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const { AppRegistry } = require('react-native') as typeof import('react-native');
  jest.spyOn(AppRegistry, 'registerHeadlessTask').mockImplementation((_name, provide) => {
    systemStarts = () => provide()({});
  });
  ({ background } = require('.') as typeof import('.'));
});
beforeEach(() => {
  mockKit.start.mockClear();
  mockKit.stop.mockClear();
});

const text = { name: 'ride', title: 'Ride' };
/**
 * The mocks answer in microtasks, so the queued adjustments are through before `setImmediate`
 * fires.
 */
const settled = () => new Promise((resolve) => setImmediate(resolve));

test('overlapping tasks share one service, which ends with the last of them', async () => {
  const stopTicks = background.every(text, 1_000, () => {});
  await expect(background.run(text, async () => 'done')).resolves.toBe('done');
  await expect(background.run(text, () => Promise.reject(new Error('broken')))).rejects.toThrow('broken');
  const systemTask = systemStarts();
  await settled();
  // One start only: later adjustments find the service already located and return. The missing
  // description arrives as an empty text.
  expect([mockKit.start.mock.calls, mockKit.stop.mock.calls.length]).toEqual([[['Ride', '', true]], 0]);

  stopTicks();
  // Or the system would believe for good that work goes on.
  await systemTask;
  await settled();
  expect(mockKit.stop).toHaveBeenCalledTimes(1);
});

test('a service that the system begins after the work was done ends at once', async () => {
  await background.run(text, async () => {});
  await settled();
  // The work's own end has already stopped the service once; only the stop caused by the late
  // start shall count.
  mockKit.stop.mockClear();
  await systemStarts();
  await settled();
  expect(mockKit.stop).toHaveBeenCalledTimes(1);
});

test('a ride that begins under a question of the system gets its positions after the answer', async () => {
  [mockState, mockPermission] = ['background', 'denied'];
  const stop = background.every(text, 1_000, () => {});
  await settled();
  mockState = 'active';
  mockReturn('active');
  await settled();
  mockPermission = 'granted';
  mockReturn('active');
  await settled();
  mockReturn('active');
  await settled();
  // In the background it starts plain, the first return is still denied and changes nothing, the
  // second upgrades it, and the third finds it located.
  expect(mockKit.start.mock.calls.map(([, , isLocated]) => isLocated)).toEqual([false, true]);
  stop();
});

test('where the system refuses the service the work still runs', async () => {
  mockKit.start.mockRejectedValueOnce(new Error('not allowed'));
  await expect(background.run(text, async () => 'done')).resolves.toBe('done');
});
