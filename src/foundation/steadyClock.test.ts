import { thisMoment, timeLeft } from './steadyClock';

jest.useFakeTimers();
const DAY = 86_400_000;
const SPAN = 30_000;

test.each([
  ['this run', thisMoment],
  ['an earlier run', () => ({ run: 'before', time: 0, date: Date.now() })],
])('what %s began lasts as long as it lasts, whatever happens to the date', (_name, begin) => {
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

test.each([
  ['a moment ago', 10_000, 20_000],
  ['yesterday', DAY, 0],
  ['tomorrow, by a clock that has been put right since', -DAY, 0],
  ['at a time that nobody can read', NaN, 0],
])('what an earlier run of the app began %s', (_when, ago, left) => {
  expect(timeLeft({ run: `earlier ${ago}`, time: 0, date: Date.now() - ago }, SPAN)).toBe(left);
});
