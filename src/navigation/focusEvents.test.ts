import { focusChanged, listenForFocus, transitionEnded } from './focusEvents';

test('a missed end is made up for after a while, but never ends the transition that followed', () => {
  jest.useFakeTimers();
  const told: string[] = [];
  for (const page of ['first', 'second']) listenForFocus(page, 'didFocus', () => told.push(page));
  focusChanged('navigator', 'first', true, true);
  jest.advanceTimersByTime(1_100);
  expect(told).toEqual(['first']);

  focusChanged('navigator', 'first', true, true);
  transitionEnded('navigator');
  jest.advanceTimersByTime(900);
  focusChanged('navigator', 'second', true, true);
  jest.advanceTimersByTime(200);
  expect(told).toEqual(['first', 'first']);
  transitionEnded('navigator');
  expect(told).toEqual(['first', 'first', 'second']);
  jest.useRealTimers();
});
