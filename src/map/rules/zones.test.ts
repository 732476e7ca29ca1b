/*
 * Checks the way of the zones from the service's document to the map: readZones turns one document
 * into the lists that the later tests share, and those ask what a view shows, how a region is
 * framed and what holds at a place. The document mixes usable records with broken ones, so that
 * the later tests also run on what reading has left over.
 */
import { frameOf, isParkingForbidden, isServed, readZones, zonesInView } from './zones';

/** A rectangle as the service writes it, the longitude first. */
const ring = (south: number, west: number, north: number, east: number): [number, number][] => [
  [west, south],
  [east, south],
  [east, north],
  [west, north],
];
const corners = (south: number, west: number, north: number, east: number) => ({
  southwest_lat: south,
  southwest_lng: west,
  northeast_lat: north,
  northeast_lng: east,
});

/**
 * Region 2 has corners but no outline, zone 11 is cut-off JSON and zone 12 has two points, one too
 * few for a ring. Zone 13 keeps its four good points and loses the other two entries. Fence 21 has
 * no paths.
 */
const DOCUMENT = {
  service_regions: [
    {
      id: 1,
      region_name: 'West',
      region_bounds: corners(37, 127, 37.06, 127.03),
      paths: [
        {
          outer_coords: ring(37, 127, 37.06, 127.03),
          inner_coords: [ring(37.01, 127.01, 37.02, 127.02), ring(0, 0, 1, 1).slice(0, 2)],
        },
      ],
    },
    { id: 2, region_bounds: corners(37, 127, 38, 128), paths: [] },
  ],
  no_parking_zones: [
    { id: 10, bounds: JSON.stringify(ring(37.01, 127.01, 37.02, 127.02)), ...corners(37.01, 127.01, 37.02, 127.02) },
    { id: 11, bounds: '[[127, 37' },
    { id: 12, bounds: ring(37, 127, 38, 128).slice(0, 2) },
    { id: 13, bounds: [...ring(37.03, 127.01, 37.04, 127.02), [null, 37], 'here'] },
  ],
  geo_fence_areas: [
    { id: 20, region_id: 1, zone_type: 'slow_zone', paths: { outer_coords: ring(37.04, 127, 37.05, 127.01) } },
    { id: 21, zone_type: 'slow_zone' },
    null,
  ],
};

const ZONES = readZones(DOCUMENT);
const ids = (lists: Partial<typeof ZONES>) => [
  lists.serviceAreas?.map(({ region_id }) => region_id),
  lists.noParkingZones?.map(({ id }) => id),
  lists.geoFenceAreas?.map(({ id }) => id),
];

test('what cannot be drawn is left out of a document, the rest of it stays', () => {
  expect(ids(ZONES)).toEqual([[1], [10, 13], [20]]);
  // The second inner ring has only two points and is dropped without taking the region along.
  expect(ZONES.serviceAreas[0].zones[0].holes).toHaveLength(1);
  // Without corners of its own an area lies where its outline does.
  expect(ZONES.geoFenceAreas[0].bounds).toEqual({ min_lat: 37.04, min_lng: 127, max_lat: 37.05, max_lng: 127.01 });
  expect(ids(readZones({ no_parking_zones: 'none' }))).toEqual([[], [], []]);
  // An empty list of fences counts as none, so the second argument takes its place.
  expect(ids(readZones({ geo_fence_areas: [] }, DOCUMENT.geo_fence_areas))).toEqual([[], [], [20]]);
});

const LEAST = { serviceAreas: 10, noParkingZones: 14, geoFenceAreas: 10 };
const WHOLE = { min_lat: 36, min_lng: 126, max_lat: 38, max_lng: 128 };

// A zoom of 0 counts as unknown and hides nothing. The corner view ends at latitude 37.015, past
// the start of zone 10 at 37.01 but short of zone 13 at 37.03. The last view ends at longitude
// 127, where the region begins, and touching is not overlapping.
test.each([
  ['at zoom 9', WHOLE, 9, [[], [], []]],
  ['at zoom 10', WHOLE, 10, [[1], [], [20]]],
  ['at zoom 13', WHOLE, 13, [[1], [], [20]]],
  ['at zoom 14', WHOLE, 14, [[1], [10, 13], [20]]],
  ['at a zoom that nobody knows', WHOLE, 0, [[1], [10, 13], [20]]],
  ['in a corner', { ...WHOLE, max_lat: 37.015 }, 16, [[1], [10], []]],
  ['beside the region', { ...WHOLE, max_lng: 127 }, 16, [[], [], []]],
])('the areas %s', (_where, bounds, zoom, expected) => {
  const shown = zonesInView(ZONES, bounds, zoom, LEAST);
  expect(ids(shown)).toEqual(expected);
  // `toContain` compares by identity, so a copy of a record would fail here.
  for (const area of shown.serviceAreas) expect(ZONES.serviceAreas).toContain(area);
});

// The region measures 0.06 by 0.03 degrees, so the margin is 0.06 / 6 = 0.01 on each side and the
// height becomes 0.08.
test('a region is framed with a sixth of its longer side around it', () => {
  const { min_lat, max_lat, min_lng, max_lng, latitude, latitudeDelta } = frameOf(ZONES.serviceAreas[0]);
  [min_lat, max_lat, min_lng, max_lng, latitude, latitudeDelta].forEach((value, index) =>
    expect(value).toBeCloseTo([36.99, 37.07, 126.99, 127.04, 37.03, 0.08][index], 6),
  );
});

// The edge in question is the southern one, which counts as inside; a point on the northern edge
// at 37.02 would not.
test.each([
  ['in a hole of the region', 37.015, 127.015, true, true],
  ['in the region', 37.05, 127.02, true, false],
  ['on the edge of a no-parking zone', 37.01, 127.015, true, true],
  ['outside', 37.07, 127.02, false, false],
])('a place %s', (_where, latitude, longitude, served, forbidden) => {
  const point = { latitude, longitude };
  expect([isServed(ZONES.serviceAreas, point), isParkingForbidden(ZONES.noParkingZones, point)]).toEqual([
    served,
    forbidden,
  ]);
});
