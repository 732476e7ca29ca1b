import { uncaught } from '.';

type Global = { __DEV__: boolean; HermesInternal?: object };
const world = globalThis as unknown as Global;
const { __DEV__: isDevelopment } = world;

afterEach(() => Object.assign(world, { __DEV__: isDevelopment, HermesInternal: undefined }));

test('a release tells of errors in presses and in asynchronous code, and goes on', () => {
  let tellRejection: ((id: number, reason: unknown) => void) | undefined;
  const enablePromiseRejectionTracker = ({ onUnhandled }: { onUnhandled: typeof tellRejection }) =>
    (tellRejection = onUnhandled);
  Object.assign(world, { __DEV__: false, HermesInternal: { enablePromiseRejectionTracker } });
  const ended = jest.fn();
  ErrorUtils.setGlobalHandler((_error, isFatal) => isFatal && ended());
  const told: unknown[] = [];
  uncaught.follow((error) => told.push(error));

  ErrorUtils.getGlobalHandler()('press', true);
  tellRejection?.(0, 'answer');
  expect(told).toEqual(['press', 'answer']);
  expect(ended).not.toHaveBeenCalled();
});
