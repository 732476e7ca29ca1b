/*
 * Runs the network state with its real probe on fake timers and counts how often the probe address
 * is asked. `join` feeds network changes to the callback registered with NetInfo on import, `turn`
 * moves the app to the background and back, and the replaced `fetch` answers after `delay`. The
 * steps build on each other, as connection and probe carry over.
 */
import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import type { AppStateName } from '../appState/types';
import { network } from '.';

jest.unmock('./probe');

let mockState: AppStateName | undefined;
let mockTell: ((state: AppStateName) => void) | undefined;
jest.mock('../appState', () => ({
  appState: {
    current: () => mockState ?? 'active',
    onChange: (tell: typeof mockTell) => {
      mockTell = tell;
      return () => {};
    },
  },
}));

const [[setNetwork]] = jest.mocked(NetInfo.addEventListener).mock.calls;
const join = (type: string) => setNetwork({ type, isConnected: type !== 'none' } as NetInfoState);
const turn = (state: AppStateName) => {
  mockState = state;
  mockTell?.(state);
};

test('the probe address is asked once in its time, whatever the network does, and never in a pocket', async () => {
  jest.useFakeTimers();
  const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
  let delay = 0;
  const asked = jest.fn(() => new Promise((answer) => setTimeout(answer, delay, { status: 204 })));
  globalThis.fetch = asked as unknown as typeof fetch;
  /** How often it is asked in ten minutes. */
  const rounds = async () => {
    asked.mockClear();
    await pass(610_000);
    return asked.mock.calls.length;
  };
  const heard: unknown[] = [];
  network.onChange(({ connected, reachable }) => heard.push([connected, reachable]));

  network.setProbe({
    url: 'https://kivo.example/',
    pauseAfterSuccess: 60_000,
    pauseAfterFailure: 5000,
    timeout: 15_000,
  });
  join('wifi');
  await pass(0);
  expect(heard.at(-1)).toEqual([true, true]);
  // The first question came before the count. The next ones fall at 60, 120 and so on up to 600 s,
  // which makes ten within 610 s.
  expect(await rounds()).toBe(10);

  // Where nothing gets through, it is just being asked again whenever the phone changes its network.
  delay = 20_000;
  for (let count = 0; count < 10; count++) {
    join(count % 2 ? 'wifi' : 'cellular');
    // The 15 s timeout comes before the 20 s answer and gives false. After the 5 s pause a second
    // question starts at 20 s, still open when the next network replaces it at 28 s.
    await pass(28_000);
  }
  expect(heard.at(-1)).toEqual([true, false]);
  turn('background');
  expect(await rounds()).toBe(0);

  // Nobody who comes back reads what was true when he left.
  expect(heard.at(-1)).toEqual([true, null]);
  delay = 0;
  turn('active');
  await pass(0);
  expect(await rounds()).toBe(10);
  join('none');
  expect(await rounds()).toBe(0);
});
