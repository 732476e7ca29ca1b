import { background } from '.';

let begin = () => {};
const mockService = {
  start: jest.fn(async (task: () => void) => {
    begin = task;
  }),
  stop: jest.fn(async () => {}),
};
jest.mock('react-native-background-actions', () => ({ __esModule: true, default: mockService }));
jest.mock('../permissions', () => ({ permissions: { check: async () => 'granted' } }));

const text = { name: 'task', title: 'Task' };
const settled = () => new Promise((resolve) => setImmediate(resolve));

test('overlapping tasks share one service, which ends with the last of them', async () => {
  const stopTicks = background.every(text, 1_000, () => {});
  await expect(background.run(text, async () => 'done')).resolves.toBe('done');
  await expect(background.run(text, () => Promise.reject(new Error('broken')))).rejects.toThrow('broken');
  await settled();
  expect([mockService.start.mock.calls.length, mockService.stop.mock.calls.length]).toEqual([1, 0]);

  // Stopped before the system has really started it, the service would take the app with it.
  stopTicks();
  await settled();
  expect(mockService.stop).not.toHaveBeenCalled();
  begin();
  await settled();
  expect(mockService.stop).toHaveBeenCalledTimes(1);
});

test('where the system refuses the service the work still runs', async () => {
  mockService.start.mockRejectedValueOnce(new Error('not allowed'));
  await expect(background.run(text, async () => 'done')).resolves.toBe('done');
});
