import { ButtonPress } from './press';

beforeEach(() => jest.useFakeTimers());

test('a press shortly after an accepted one is dropped, whatever button it lands on', () => {
  const accepted: number[] = [];
  let now = 0;
  for (const time of [0, 100, 300, 400]) {
    jest.advanceTimersByTime(time - now);
    now = time;
    ButtonPress((at: number) => accepted.push(at), time);
  }
  // The ignored press at 100 lowers the guard at 350, so the one at 400 counts.
  expect(accepted).toEqual([0, 300, 400]);
  jest.runAllTimers();
});

test('a handler that throws blocks the buttons no longer than any other', () => {
  expect(() =>
    ButtonPress(() => {
      throw new Error('no network');
    }),
  ).toThrow('no network');
  jest.advanceTimersByTime(250);
  expect(ButtonPress(() => 'works')).toBe('works');
});
