/*
 * Checks what a position does that arrives only after the rider or the map has moved on. The
 * permission check is replaced by one that just collects the callbacks; each case runs its steps,
 * then all positions are delivered, and the tracking mode and the number of traces are compared.
 */
import { ExcuteAppFunction, SetAppFunction } from '../../foundation/appFunctions';
import type { Location } from '../../foundation/values';
import type { MapHandle } from '../../platform/map/types';
import {
  GetLocationTrackingMode,
  LocationTrackingMode,
  mapClosed,
  mapOpened,
  SetLocationTrackingMode,
} from '../mapStore';
import { TraceForMap } from '../tracking';
import { registerCamera } from './cameraCommands';

jest.mock('../tracking', () => ({ TraceForMap: jest.fn() }));

const {
  LocationTrackingNone: free,
  LocationTrackingPosition: following,
  LocationTrackingPositionHeading: turning,
} = LocationTrackingMode;

const open = () => ExcuteAppFunction('GoMyLocation', { trackingMode: following });
/**
 * Names no mode, so the next one after the current is taken at the time of the press.
 */
const press = () => ExcuteAppFunction('GoMyLocation');
const drag = () => SetLocationTrackingMode({ trackingMode: free });

// The last two columns are the final mode and the number of traces. A drag stops the change of
// mode but not the trace, hence 1. Three presses all start from `following`, as no answer has come
// between them, so each asks for `turning` instead of stepping on.
test.each<[string, (() => void)[], number, number]>([
  ['nothing meanwhile', [open], following, 1],
  ['the rider having dragged the map away', [open, drag], free, 1],
  ['the rider having dragged it away and pressed the button', [open, drag, press], following, 2],
  ['three presses by an impatient rider', [press, press, press], turning, 3],
  ['the map having closed', [open, mapClosed], following, 0],
])('a position that comes late, with %s', (_what, steps, mode, traces) => {
  const checks: ((location: Location) => void)[] = [];
  SetAppFunction('CheckLocationPermission', ({ locationDetectFn }) => void checks.push(locationDetectFn));
  mapOpened();
  SetLocationTrackingMode({ trackingMode: following });
  const release = registerCamera({} as MapHandle, () => 16);
  for (const step of steps) step();
  checks.forEach((found) => found({ latitude: 37.5, longitude: 127 }));
  expect(GetLocationTrackingMode()).toBe(mode);
  expect(TraceForMap).toHaveBeenCalledTimes(traces);
  release();
  // The calls would otherwise add up from row to row.
  jest.mocked(TraceForMap).mockClear();
});
