/*
 * Checks that the rider's marker is live while it turns and rests again afterwards, even though
 * the compass readings never quite settle. The mocked Pin draws nothing and notes the last live
 * value it was given.
 */
import { act, render } from '@testing-library/react-native';
import { SetCurrentLocation } from '../../foundation/place/location';
import type { PinProps } from '../../platform/map/types';
import { SetCameraHeading, SetUserHeading } from '../mapStore';
import { RenderGoogleMapUserLocation } from './UserLocation';

/**
 * Jest lifts the mock above the imports and lets its factory use outer variables whose names begin
 * with mock.
 */
let mockIsLive: boolean | undefined;
jest.mock('../../platform/map', () => ({
  Pin: ({ ref, live }: PinProps) => {
    mockIsLive = live;
    // Gives the marker's ref a moveTo that does nothing, so calls to it do not fail.
    jest.requireActual('react').useImperativeHandle(ref, () => ({ moveTo() {} }), []);
    return null;
  },
}));

// The second case crosses north: from 359 the readings run 359, 0, 1, where a plain difference
// would look like almost a full turn.
test.each([40, 359])("the rider's marker is drawn again only while it turns, here to %s degrees", (heading) => {
  jest.useFakeTimers();
  const pass = (time: number) => act(() => jest.advanceTimersByTime(time));
  SetCurrentLocation({ latitude: 37.5, longitude: 127 });
  render(<RenderGoogleMapUserLocation />);
  pass(2000);
  expect(mockIsLive).toBe(false);
  act(() => SetUserHeading(heading));
  expect(mockIsLive).toBe(true);
  // Ten steps of 200 ms make two seconds, with readings that stray by up to two degrees.
  for (let step = 0; step < 10; step++) {
    pass(200);
    act(() => {
      SetCameraHeading(0, false);
      // The hand that holds the phone trembles.
      SetUserHeading((heading + (step % 3)) % 360);
    });
  }
  expect(mockIsLive).toBe(false);
});
