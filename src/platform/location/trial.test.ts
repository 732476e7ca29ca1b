import { fixAt } from './fix';
import { fixToTry, standIn } from './trial';

const SEOUL = { lat: 37.49737, lng: 127.027722 };
const BANGKOK = { lat: 13.756, lng: 100.502 };
const PLACES = [SEOUL, BANGKOK];
const placeOf = ({ latitude: lat, longitude: lng }: { latitude: number; longitude: number }) => ({ lat, lng });

test.each([
  ['beside the vehicles', { lat: 13.76, lng: 100.51 }, { lat: 13.76, lng: 100.51 }],
  ['at the other end of the city', { lat: 13.65, lng: 100.6 }, BANGKOK],
  ['beyond the sea', { lat: 37.7749, lng: -122.4194 }, SEOUL],
])('whoever tries Kivo %s stands among its vehicles', (_where, real, place) => {
  expect(placeOf(standIn(fixAt(real), PLACES))).toEqual(place);
});

test('a browser that never tells its position is waited for once', async () => {
  jest.useFakeTimers();
  const ask = jest.fn(() => new Promise<never>(() => {}));
  const first = fixToTry(ask, PLACES);
  await jest.advanceTimersByTimeAsync(5000);
  expect([await first, await fixToTry(ask, PLACES)].map(placeOf)).toEqual([SEOUL, SEOUL]);
  expect(ask).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
