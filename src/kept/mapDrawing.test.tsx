/*
 * Checks which shapes reach the map when another program calls the drawing functions. The
 * platform's `Area` and `Path` are replaced by a recorder that notes points and holes and draws
 * nothing. Each case renders one piece and compares the record with the expected shapes.
 */
import { render } from '@testing-library/react-native';
import { GetServiceRootArea } from '../foundation/place/serviceCountry';
import type { AnyRecord } from '../foundation/values';
import {
  RenderGoogleMapGeoFenceArea,
  RenderGoogleMapNoParkingZone,
  RenderGoogleMapServiceArea,
  RenderGoogleMapTracePath,
} from './mapDrawing';

/**
 * Jest lifts `jest.mock` above the other code and lets its factory use outside variables if their
 * names begin with `mock`.
 */
const mockDrawn: AnyRecord[] = [];
const mockDraw = ({ points, holes }: AnyRecord) => {
  mockDrawn.push({ points, holes });
  return null;
};
jest.mock('../platform/map', () => ({
  // The arrow looks up `mockDraw` when something is drawn; naming it directly could read it before
  // it is set.
  Area: (props: AnyRecord) => mockDraw(props),
  Path: (props: AnyRecord) => mockDraw(props),
}));

/**
 * Three points at one latitude are enough, since the shapes are compared and never really drawn.
 */
const ring = (latitude: number) => [0, 1, 2].map((longitude) => ({ latitude, longitude }));
const [zone, hole] = [ring(37), ring(38)];

test.each([
  [
    'the outside of the service with what is cut out',
    () => RenderGoogleMapServiceArea({ serviceZoneHoles: [zone], innerServiceZoneHoles: [hole] }),
    [{ points: GetServiceRootArea(), holes: [zone] }, { points: hole }],
  ],
  ['a zone without parking', () => RenderGoogleMapNoParkingZone({ zone, key: 'a' }), [{ points: zone }]],
  [
    'an area with rules',
    () => {
      const area = { geoFenceAreaPolygon: zone, geoFenceAreaHoles: [hole], type: 'slow_zone', key: 'a' };
      return RenderGoogleMapGeoFenceArea(area);
    },
    [{ points: zone, holes: [hole] }],
  ],
  ['a way', () => RenderGoogleMapTracePath({ tracePath: zone }), [{ points: zone }]],
])('another program draws %s', (_what, draw, drawn) => {
  // Emptied in place, because the recorder keeps pushing to this same array.
  mockDrawn.length = 0;
  render(<>{draw()}</>);
  // `toEqual` passes over undefined fields, so a shape expected without `holes` matches one
  // recorded with `holes` undefined.
  expect(mockDrawn).toEqual(drawn);
});
