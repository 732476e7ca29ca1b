/*
 * Decides what holds at a point on the map and describes areas to the app. Areas are boxes in
 * degrees: rulesAt and regionAt test a place against them with holds, while zonesOf and rootArea
 * turn them into corners and rings. The regions and the no-parking and slow boxes serve both
 * sides, so moving one changes the rule and the drawing together. A Place names lat first, but the
 * points of a ring have longitude first.
 */
import type { Corners, Outline, Point, Place, Zones } from '../src/api/answers';
import { DEFAULT_LATITUDE, DEFAULT_LONGITUDE, distanceInMetres } from '../src/foundation/place/geo';
import { say } from './say';

export type Country = 'kr' | 'us' | 'th';

/**
 * A Set of unknown lets isCountry ask about any value without a cast.
 */
const COUNTRIES = new Set<unknown>(['kr', 'us', 'th'] satisfies Country[]);
export const isCountry = (code: unknown): code is Country => COUNTRIES.has(code);

/** The marker that stands for the rider's position until there is one. */
export const HOME: Place = { lat: DEFAULT_LATITUDE, lng: DEFAULT_LONGITUDE };

type Box = { south: number; north: number; west: number; east: number };

const box = (south: number, north: number, west: number, east: number): Box => ({ south, north, west, east });
/**
 * size is half the side: 0.02 around Dallas runs from 32.757 to 32.797 in latitude.
 */
const around = ({ lat, lng }: Place, size: number) => box(lat - size, lat + size, lng - size, lng + size);

export const DALLAS: Place = { lat: 32.777, lng: -96.797 };
export const BANGKOK: Place = { lat: 13.756, lng: 100.502 };

/** The cities that have vehicles; the first one is home to whoever is in none of them. */
export const CITIES: Record<string, Place> = { Seoul: HOME, Bangkok: BANGKOK, Dallas: DALLAS };

/** The place so many hundred-thousandths of a degree further north and east. */
export const beside = ({ lat, lng }: Place, north: number, east: number): Place => ({
  lat: Number((lat + north / 1e5).toFixed(6)),
  lng: Number((lng + east / 1e5).toFixed(6)),
});

type Region = { id: number; name: string; country: Country; box: Box; hole?: Box };

/**
 * Gangnam and Samseong share the edge at 127.045. Both boxes hold a place on it, and find in
 * regionAt takes the earlier one, Gangnam.
 */
export const REGIONS: Region[] = [
  { id: 1, name: say('Gangnam'), country: 'kr', box: box(37.48, 37.515, 127.01, 127.045) },
  {
    id: 2,
    name: say('Samseong'),
    country: 'kr',
    box: box(37.48, 37.515, 127.045, 127.07),
    hole: box(37.505, 37.508, 127.055, 127.06),
  },
  { id: 3, name: say('Dallas'), country: 'us', box: around(DALLAS, 0.02) },
  { id: 4, name: say('Bangkok'), country: 'th', box: around(BANGKOK, 0.02) },
];

/**
 * This box and the two after it lie inside Gangnam's, so none of them brings a return fee by
 * itself.
 */
const NO_PARKING = box(37.5, 37.502, 127.03, 127.033);
const TOWING = box(37.505, 37.51, 127.02, 127.03);
const SLOW = box(37.485, 37.49, 127.015, 127.025);

const holds = (area: Box, { lat, lng }: Place) =>
  lat >= area.south && lat <= area.north && lng >= area.west && lng <= area.east;

export function countryOf(place: Place): Country {
  // Two degrees either way count as near; whatever is near neither city falls to 'kr', even a
  // place on another continent.
  const near = (centre: Place) => Math.abs(place.lat - centre.lat) < 2 && Math.abs(place.lng - centre.lng) < 2;
  if (near(DALLAS)) return 'us';
  return near(BANGKOK) ? 'th' : 'kr';
}

/**
 * A hole counts as outside, its edges included: 37.506, 127.057 lies in the box of Samseong and
 * still has no region, which makes returnFee true in rulesAt.
 */
export const regionAt = (place: Place): Region | undefined =>
  REGIONS.find((region) => holds(region.box, place) && !(region.hole && holds(region.hole, place)));

export type SpotKind = 'no-parking' | 'return-fee' | 'towing';
export type Spot = Place & { kind: SpotKind; radius: number };

export const distance = (a: Place, b: Place): number =>
  distanceInMetres({ latitude: a.lat, longitude: a.lng }, { latitude: b.lat, longitude: b.lng });

/** What holds at a place: the areas, with a tester's spots laid over them. */
export function rulesAt(place: Place, spots: Spot[]) {
  // A spot reaches as far as its radius in metres, edge included, and can only add a rule, never
  // lift one.
  const has = (kind: SpotKind) => spots.some((spot) => spot.kind === kind && distance(spot, place) <= spot.radius);
  return {
    noParking: holds(NO_PARKING, place) || has('no-parking'),
    towing: holds(TOWING, place) || has('towing'),
    slow: holds(SLOW, place),
    returnFee: !regionAt(place) || has('return-fee'),
  };
}

const corners = ({ south, north, west, east }: Box): Corners => ({
  southwest_lat: south,
  southwest_lng: west,
  northeast_lat: north,
  northeast_lng: east,
});

/**
 * Four corners, longitude first, from the southwest and counterclockwise; the first is not
 * repeated at the end.
 */
const ring = ({ south, north, west, east }: Box): Point[] => [
  [west, south],
  [east, south],
  [east, north],
  [west, north],
];

const outline = (area: Box, hole?: Box): Outline => ({
  outer_coords: ring(area),
  inner_coords: hole ? [ring(hole)] : [],
});

/** The areas of a country as every request gives them. */
export function zonesOf(country: Country): Zones {
  const regions = REGIONS.filter((region) => region.country === country);
  const korean = country === 'kr';
  return {
    service_regions: regions.map((region) => ({
      id: region.id,
      region_name: region.name,
      region_bounds: corners(region.box),
      paths: [outline(region.box, region.hole)],
    })),
    no_parking_zones: korean
      ? [
          {
            id: 101,
            name: say('Station square'),
            region_name: say('Gangnam'),
            bounds: ring(NO_PARKING),
            ...corners(NO_PARKING),
          },
        ]
      : [],
    geo_fence_areas: korean
      ? [{ id: 201, region_id: 1, zone_type: 'slow_zone', bounds: corners(SLOW), paths: outline(SLOW) }]
      : [],
  };
}

/** The corners of the country, within which the map tints everything that is no service area. */
export function rootArea(country: Country): { latitude: number; longitude: number }[] {
  const area = { kr: box(25, 45, 110, 140), us: box(24, 50, -125, -66), th: box(5, 21, 97, 106) }[country];
  return ring(area).map(([longitude, latitude]) => ({ latitude, longitude }));
}

export function toPlace(fields: Record<string, string | undefined>): Place | undefined {
  // Number('') would be 0, a real latitude, so an empty field is turned into NaN first. The text
  // "0" is not empty and stays valid.
  const lat = Number(fields.lat || NaN);
  const lng = Number(fields.lng || NaN);
  return Number.isFinite(lat) && Number.isFinite(lng) ? { lat, lng } : undefined;
}
