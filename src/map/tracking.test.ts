import { compass } from '../platform/compass';
import { deviceLocation } from '../platform/location';
import { GetUserHeading } from './mapStore';
import { EndTraceLocation, StartTraceLocation } from './tracking';

jest.mock('../platform/compass', () => ({ compass: { watch: jest.fn() } }));
jest.mock('../platform/location', () => ({ deviceLocation: { watch: jest.fn() } }));

test('the heading is watched anew once the rider has allowed his position', () => {
  let isAllowed = false;
  const stop = jest.fn();
  jest.mocked(deviceLocation.watch).mockImplementation((_onFix, onError) => {
    if (!isAllowed) onError?.(new Error('not allowed'));
    return stop;
  });
  jest.mocked(compass.watch).mockImplementation((onHeading) => {
    if (isAllowed) onHeading(90);
    return stop;
  });
  StartTraceLocation();
  expect(GetUserHeading()).toBe(0);
  isAllowed = true;
  StartTraceLocation();
  expect(GetUserHeading()).toBe(90);
  StartTraceLocation();
  expect(compass.watch).toHaveBeenCalledTimes(2);
  EndTraceLocation();
  expect(stop).toHaveBeenCalledTimes(4);
});
