/*
 * Checks when the position and the compass are watched, and which positions are passed on as the
 * rider's. Both device modules are replaced by mocks, while the tracking, the map store and the
 * ride store are real and keep their state from one test to the next. So a test has to end with
 * the watch stopped, or `StartTraceLocation` in the next one would not call its mock.
 */
import { SetAppState } from '../foundation/appState';
import { SetCurrentLocation } from '../foundation/place/location';
import { rideEnded, rideRestored } from '../foundation/rideStore';
import { GetUserHeading, mapClosed, mapFocused, mapOpened } from './mapStore';
import { EndTraceLocation, OnRiderPosition, StartTraceLocation, TraceForMap } from './tracking';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with `mock`. The arrow functions below read them only when a watch begins.
 */
const mockPositions = jest.fn();
const mockHeadings = jest.fn();
jest.mock('../platform/location', () => ({
  deviceLocation: { watch: (...told: unknown[]) => mockPositions(...told) },
}));
jest.mock('../platform/compass', () => ({ compass: { watch: (...told: unknown[]) => mockHeadings(...told) } }));

test('the heading is watched anew once the rider has allowed his position', () => {
  let isAllowed = false;
  mapOpened();
  const stop = jest.fn();
  mockPositions.mockImplementation((_onFix, onError) => {
    if (!isAllowed) onError(new Error('not allowed'));
    return stop;
  });
  mockHeadings.mockImplementation((onHeading) => {
    if (isAllowed) onHeading(90);
    return stop;
  });
  // The refusal arrives while `watch` is still running and marks the position watch as failed. The
  // compass is started all the same but tells nothing, so the heading stays 0.
  StartTraceLocation();
  expect(GetUserHeading()).toBe(0);
  isAllowed = true;
  StartTraceLocation();
  expect(GetUserHeading()).toBe(90);
  StartTraceLocation();
  expect(mockHeadings).toHaveBeenCalledTimes(2);
  mapClosed();
  EndTraceLocation();
  // Two stops come from the second start, which drops the failed position watch and its compass,
  // and two from the end.
  expect(stop).toHaveBeenCalledTimes(4);
});

// Each row gives the slips in metres, the places that listeners hear of, and the accuracy of the
// slips. With twelve fixes at 3000, the eleventh comes ten seconds after the first and is taken;
// the way back to 0 needs as long, which the 15 closing fixes allow.
test.each<[string, number[], number[], number?]>([
  ['a wrong position of a moment', [500], [0]],
  ['two that differ', [500, 3000, 3000], [0]],
  ['a place that the device insists on', Array(12).fill(3000), [0, 3000, 0]],
  ['the mast of a network that he may be near', Array(40).fill(800), [0], 1200],
])('whoever has stood for minutes stays there for %s', (_what, slips, places, accuracy = 5) => {
  jest.useFakeTimers();
  // One metre as degrees of latitude.
  const metre = 1 / 111_195;
  const told: number[] = [];
  const stopListening = OnRiderPosition(({ latitude }) => told.push(Math.round((latitude - 37.5) / metre)));
  // All fixes are delivered inside the call of `watch`, one for each second of the fake clock.
  mockPositions.mockImplementation((onFix) => {
    for (const metres of [...Array(300).fill(0), ...slips, ...Array(15).fill(0)]) {
      onFix({ latitude: 37.5 + metres * metre, longitude: 127, accuracy: metres ? accuracy : 5 });
      jest.advanceTimersByTime(1000);
    }
    return () => {};
  });
  // The place outlives a row. Without this reset the next row's first fix would be the known
  // place, and no listener would hear of it.
  SetCurrentLocation({ latitude: 0, longitude: 0 }, true);
  StartTraceLocation();
  EndTraceLocation();
  stopListening();
  expect(told).toEqual(places);
  jest.useRealTimers();
});

test('a ride is followed everywhere, but the compass runs only for a map before the rider', () => {
  // Holds what is being watched at the moment: starting adds a name, the returned stop function
  // removes it.
  const running = new Set<string>();
  const watched = (name: string) => () => {
    running.add(name);
    return () => running.delete(name);
  };
  mockPositions.mockImplementation(watched('position'));
  mockHeadings.mockImplementation(watched('compass'));
  rideRestored({ order: { order_id: 1 }, locationItem: { scooter_number: '123456' } });
  /** As the map's viewer and the ride do. */
  const after = (step: () => void, follow = EndTraceLocation) => {
    step();
    follow();
    return [...running].sort().join();
  };
  expect(after(() => {}, StartTraceLocation)).toBe('position');
  expect(after(mapOpened, StartTraceLocation)).toBe('compass,position');
  expect(after(() => mapFocused(false))).toBe('position');
  expect(after(() => mapFocused(true), StartTraceLocation)).toBe('compass,position');
  expect(after(() => SetAppState('background'))).toBe('position');
  // A change of the ride ends while the phone is in the pocket.
  expect(after(() => {}, StartTraceLocation)).toBe('position');
  // With the ride over, nothing needs the position while the app is in the background.
  expect(after(rideEnded)).toBe('');
  // Indoors the rider's place is known only seconds after he has opened the map.
  expect(after(() => {}, TraceForMap)).toBe('');
  expect(after(() => SetAppState('active'), TraceForMap)).toBe('compass,position');
  expect(after(() => mapFocused(false))).toBe('');
  expect(after(() => {}, TraceForMap)).toBe('');
});
