/*
 * Checks when the map follows the rider, by counting the calls of AnimateToCoordinate that the
 * store makes. The store keeps its state in the module, so each test starts from a setup that puts
 * the rider, the camera and the mode back. Timers are fake, because a turn of the camera waits for
 * the compass to pause.
 */
import { SetAppFunction } from '../foundation/appFunctions';
import { SetCurrentLocation } from '../foundation/place/location';
import {
  ChangedCenterLocation,
  ChangeUserLocation,
  GetLocationTrackingMode,
  LocationTrackingMode,
  mapClosed,
  mapOpened,
  SetCameraHeading,
  SetLocationTrackingMode,
  SetServiceRegionPopupMode,
  SetUserHeading,
} from './mapStore';

const { LocationTrackingNone, LocationTrackingPosition, LocationTrackingPositionHeading } = LocationTrackingMode;

const HERE = { latitude: 37.5, longitude: 127 };
/**
 * Degrees of latitude in a metre. North of HERE the longitude plays no part, so 11 m are simply 11
 * / 111195, or about 0.0001 degrees.
 */
const METRE = 1 / 111_195;
const north = (metres: number) => ({ ...HERE, latitude: HERE.latitude + metres * METRE });

const moves = jest.fn();

// The map must be open and the popup mode off before the mode is set, or the centring would return
// early. That centring moves the camera itself, so the calls are cleared last.
beforeEach(() => {
  jest.useFakeTimers();
  SetAppFunction('AnimateToCoordinate', moves);
  SetCurrentLocation(HERE, true);
  mapOpened();
  SetServiceRegionPopupMode(false);
  SetUserHeading(0);
  SetCameraHeading(0, true);
  SetLocationTrackingMode({ trackingMode: LocationTrackingPosition });
  jest.runAllTimers();
  ChangedCenterLocation(HERE);
  moves.mockClear();
});
afterEach(() => jest.useRealTimers());

// The rows lie on both sides of 10 m and 10 degrees. 355 counts as 5 degrees from north and 349 as
// 11, so the difference must be taken around the circle.
test.each<[string, metres: number, heading: number, moved: boolean]>([
  ['a standing rider', 8, 5, false],
  ['a rider who walks on', 11, 5, true],
  ['a rider who turns', 8, 11, true],
  ['a standing rider who looks a little west of north', 8, 355, false],
  ['a rider who turns west', 8, 349, true],
])('the map follows %s: %s m and %s degrees off', (_who, metres, heading, moved) => {
  SetUserHeading(heading);
  ChangeUserLocation({ location: north(metres) });
  expect(moves).toHaveBeenCalledTimes(moved ? 1 : 0);
  if (moved) expect(moves.mock.calls[0][0]).toMatchObject({ coord: north(metres), heading: 0, releaseTracking: false });
});

// 100 m would move the map by far, so each row shows that its one condition is enough to hold it.
test.each<[string, () => void]>([
  ['no map shows', mapClosed],
  ['the rider has dragged it away', () => SetLocationTrackingMode({ trackingMode: LocationTrackingNone })],
  ['a region is framed', () => SetServiceRegionPopupMode(true)],
])('the map stays where it is while %s', (_when, prepare) => {
  prepare();
  ChangeUserLocation({ location: north(100) });
  expect(moves).not.toHaveBeenCalled();
});

test('a burst of compass headings turns the map once, and not after the rider has taken hold of it', () => {
  const turn = () => {
    for (const heading of [30, 40, 50]) {
      SetUserHeading(heading);
      jest.advanceTimersByTime(100);
    }
  };
  SetLocationTrackingMode();
  expect(GetLocationTrackingMode()).toBe(LocationTrackingPositionHeading);
  jest.runAllTimers();
  moves.mockClear();
  // Headings come at 0, 100 and 200 ms, and each restarts the wait of 500 ms. The burst ends at
  // 300 ms, so 400 ms more reach exactly 700, when the last one turns the camera.
  turn();
  expect(moves).not.toHaveBeenCalled();
  jest.advanceTimersByTime(400);
  expect(moves.mock.calls).toEqual([[expect.objectContaining({ heading: 50 })]]);

  moves.mockClear();
  turn();
  // The turn to 50 still waits here. Leaving the mode must cancel it, or running the timers would
  // fire it.
  SetLocationTrackingMode({ trackingMode: LocationTrackingNone });
  jest.runAllTimers();
  expect(moves).not.toHaveBeenCalled();
});
