import { thisMoment, timeLeft } from './steadyClock';

jest.useFakeTimers();
const DAY = 86_400_000;
const SPAN = 30_000;

test.each([
  ['this run', thisMoment],
  ['another run', () => ({ run: 'another', time: 0, date: Date.now() })],
  // Whoever has set the date meanwhile would seem to have begun it long ago.
  ['another run yesterday', () => ({ run: 'another', time: 1, date: Date.now() - DAY })],
  ['another run tomorrow', () => ({ run: 'another', time: 2, date: Date.now() + DAY })],
])('what %s began lasts from when it is first read, whatever happens to the date', (_name, begin) => {
  const start = begin();
  expect(timeLeft(start, SPAN)).toBe(SPAN);
  for (const days of [2, -1]) {
    jest.setSystemTime(Date.now() + days * DAY);
    jest.advanceTimersByTime(10_000);
  }
  expect(timeLeft(start, SPAN)).toBe(10_000);
  jest.advanceTimersByTime(10_000);
  expect(timeLeft(start, SPAN)).toBe(0);
});
