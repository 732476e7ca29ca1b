import { fixAt } from './fix';
import { fixToTry, standIn } from './trial';

const SEOUL = { lat: 37.49737, lng: 127.027722 };
const BANGKOK = { lat: 13.756, lng: 100.502 };
const PLACES = [SEOUL, BANGKOK];
const placeOf = ({ latitude: lat, longitude: lng }: { latitude: number; longitude: number }) => ({ lat, lng });

test.each([
  ['beside the vehicles', { lat: 13.757, lng: 100.501 }, { lat: 13.757, lng: 100.501 }],
  ['a few streets away', { lat: 13.7463, lng: 100.5347 }, BANGKOK],
  ['beyond the sea', { lat: 37.7749, lng: -122.4194 }, SEOUL],
])('whoever tries Kivo %s stands among its vehicles', (_where, real, place) => {
  expect(placeOf(standIn(fixAt(real), PLACES))).toEqual(place);
});

test('whoever was put among the vehicles moves there as he moves', () => {
  const far = { lat: 37.5088, lng: 127.0631 };
  standIn(fixAt(far), PLACES);
  const north = (metres: number) => ({ ...far, lat: far.lat + metres / 111_195 });
  const walked = [400, 800, 1200].map((metres) => placeOf(standIn(fixAt(north(metres)), PLACES)));
  expect(walked.map(({ lat }) => Math.round((lat - SEOUL.lat) * 111_195))).toEqual([400, 800, 1200]);
  expect(placeOf(standIn(fixAt({ lat: 13.7463, lng: 100.5347 }), PLACES))).toEqual(BANGKOK);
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
