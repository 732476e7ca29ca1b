import { catchUpOnFocus, focusChanged, listenForFocus, transitionEnded } from './focusEvents';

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

test('a screen whose code came late hears of the focus once, if its page is still on top', () => {
  jest.useFakeTimers();
  const told: string[] = [];
  const listen = (page: string, name: string) =>
    (['willFocus', 'didFocus'] as const).forEach((event) => listenForFocus(page, event, () => told.push(name + event)));
  listen('slow', 'frame ');
  focusChanged('late', 'slow', true, true);
  listen('slow', 'screen ');
  catchUpOnFocus('slow');
  expect(told).toEqual(['frame willFocus', 'screen willFocus']);
  transitionEnded('late');
  catchUpOnFocus('slow');
  expect(told.slice(2)).toEqual(['frame didFocus', 'screen didFocus']);

  focusChanged('late', 'above', true, true);
  listen('slow', 'covered ');
  catchUpOnFocus('slow');
  expect(told).toHaveLength(4);
  jest.useRealTimers();
});
