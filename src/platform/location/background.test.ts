import { hold } from '../background/service';
import { deviceLocation } from './index.ios';

type Task = (event: { data: { locations: object[] }; error: null }) => Promise<void>;
let mockTask: Task | undefined;
const mockStart = jest.fn(async () => {});
const mockStop = jest.fn(async () => {});
jest.mock('expo-task-manager', () => ({
  defineTask: (_name: string, task: Task) => {
    mockTask = task;
  },
}));
jest.mock('expo-location', () => ({
  Accuracy: {},
  ActivityType: {},
  startLocationUpdatesAsync: () => mockStart(),
  stopLocationUpdatesAsync: () => mockStop(),
}));

let mockLeave: ((state: string) => void) | undefined;
jest.mock('../appState', () => ({
  appState: {
    current: () => 'active',
    onChange: (listener: typeof mockLeave) => {
      mockLeave = listener;
    },
  },
}));

const arrive = (latitude = 37.5) =>
  mockTask?.({ data: { locations: [{ coords: { latitude, longitude: 127 }, timestamp: 1 }] }, error: null });

test('updates left over from a killed app are stopped, those of a running watch go on until its end', async () => {
  await arrive();
  expect(mockStop).toHaveBeenCalledTimes(1);

  const onFix = jest.fn();
  const stop = deviceLocation.watch(onFix);
  await arrive();
  expect(onFix.mock.calls).toEqual([[expect.objectContaining({ latitude: 37.5, longitude: 127 })]]);
  expect([mockStart.mock.calls.length, mockStop.mock.calls.length]).toEqual([1, 1]);

  stop();
  await arrive();
  expect(onFix).toHaveBeenCalledTimes(1);
  expect(mockStop.mock.calls.length).toBeGreaterThan(1);
});

test('a standing phone trembles in its place: that changes in steps as long as asked for', async () => {
  const onFix = jest.fn();
  const stop = deviceLocation.watch(onFix, undefined, { distance: 5 });
  const metre = 1 / 111_195;
  for (const metres of [NaN, 0, 3, 4.5, 6, 10, 11.5]) await arrive(37.5 + metres * metre);
  expect(onFix.mock.calls.map(([{ latitude }]) => Math.round((latitude - 37.5) / metre))).toEqual([
    NaN,
    0,
    0,
    0,
    6,
    6,
    12,
  ]);
  stop();
});

test('a rider who leaves the app is followed only during a task, and again after the return', async () => {
  const settled = () => new Promise((resolve) => setImmediate(resolve));
  const stop = deviceLocation.watch(() => {});
  await settled();
  const calls = () => [mockStart.mock.calls.length, mockStop.mock.calls.length];
  const [starts, stops] = calls();

  mockLeave?.('background');
  await settled();
  expect(calls()).toEqual([starts, stops + 1]);
  mockLeave?.('active');
  await settled();
  expect(calls()).toEqual([starts + 1, stops + 1]);

  const task = hold({ name: 'ride', title: 'Ride' });
  mockLeave?.('background');
  await settled();
  expect(calls()).toEqual([starts + 1, stops + 1]);
  task.end();
  stop();
});
