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

const position = { coords: { latitude: 37.5, longitude: 127 }, timestamp: 1 };
const arrive = () => mockTask?.({ data: { locations: [position] }, error: null });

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
