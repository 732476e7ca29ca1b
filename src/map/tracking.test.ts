import { GetUserHeading } from './mapStore';
import { EndTraceLocation, StartTraceLocation } from './tracking';

const mockPositions = jest.fn();
const mockHeadings = jest.fn();
jest.mock('../platform/location', () => ({
  deviceLocation: { watch: (...told: unknown[]) => mockPositions(...told) },
}));
jest.mock('../platform/compass', () => ({ compass: { watch: (...told: unknown[]) => mockHeadings(...told) } }));

test('the heading is watched anew once the rider has allowed his position', () => {
  let isAllowed = false;
  const stop = jest.fn();
  mockPositions.mockImplementation((_onFix, onError) => {
    if (!isAllowed) onError(new Error('not allowed'));
    return stop;
  });
  mockHeadings.mockImplementation((onHeading) => {
    if (isAllowed) onHeading(90);
    return stop;
  });
  StartTraceLocation();
  expect(GetUserHeading()).toBe(0);
  isAllowed = true;
  StartTraceLocation();
  expect(GetUserHeading()).toBe(90);
  StartTraceLocation();
  expect(mockHeadings).toHaveBeenCalledTimes(2);
  EndTraceLocation();
  expect(stop).toHaveBeenCalledTimes(4);
});
