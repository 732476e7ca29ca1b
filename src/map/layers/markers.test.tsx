/*
 * Renders the markers with a fake Pin that records its props, and checks which places reach the
 * map. The state of a dummy marker is set once, and must outlast both the popup mode and fresh
 * mounts.
 */
import { act, render } from '@testing-library/react-native';
import type { PinProps } from '../../platform/map/types';
import { SetServiceRegionPopupMode } from '../mapStore';
import { scriptWorld } from '../../script/engine/fixture';
import { UpdateDummyMarker } from './dummyMarkers';
import { RenderAllMarkers } from './markers';

/**
 * Jest lifts the mock above the imports and lets its factory use outer variables whose names begin
 * with mock.
 */
let mockPins: PinProps[] = [];
jest.mock('../../platform/map', () => ({
  Pin: (props: PinProps) => {
    mockPins.push(props);
    return null;
  },
}));

scriptWorld();

test('the place of a locked vehicle shows once it is known, also after the discount area has had the map', () => {
  const at = { latitude: 37.5, longitude: 127 };
  const draw = () => {
    mockPins = [];
    // The random key mounts all markers anew, so a place can come from the stored state alone.
    act(() => view.rerender(<RenderAllMarkers key={Math.random()} ref={null} onSelect={() => {}} />));
    return mockPins.map((pin) => pin.at);
  };
  const view = render(<RenderAllMarkers ref={null} onSelect={() => {}} />);
  expect(draw()).toEqual([]);
  act(() => UpdateDummyMarker('PAUSED_LOCATION_MARKER', { coordinate: at, alpha: 1 }));
  SetServiceRegionPopupMode(true);
  expect(draw()).toEqual([]);
  SetServiceRegionPopupMode(false);
  expect(draw()).toContainEqual(at);
});
