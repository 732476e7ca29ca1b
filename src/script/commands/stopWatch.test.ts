import { StopWatch } from './stopWatch';

test('stamps are paired in order, of one scope or of all', () => {
  jest.useFakeTimers();
  const watch = new StopWatch();
  expect(() => watch.finish()).toThrow('[StopWatch]');
  watch.start();
  for (const scope of ['a', 'a', 'b', 'b']) {
    jest.advanceTimersByTime(10);
    watch.lap(scope);
  }
  jest.advanceTimersByTime(5);
  const { diffByLaps, diffEntireLaps } = watch.finish();
  expect(diffByLaps.map(({ duration }) => duration)).toEqual([10, 10, 5]);
  expect([diffEntireLaps.duration, watch.diff('b').diffEntireLaps.duration]).toEqual([45, 10]);
  watch.finish(true);
  expect(() => watch.diff()).toThrow('[StopWatch]');
});
