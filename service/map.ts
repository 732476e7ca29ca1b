/*
 * Answers the requests of the map: what stands inside a view, the service zones of a country, the
 * caption of a position and the general infos. For the markers, the form fields become bounds, and
 * vehicles and zones are filtered by these. Only a crowded view goes on through groupsOf, which
 * sorts its items into a grid that becomes clusters and zone groups. Zones are built anew from the
 * rings on each request.
 */
import type { Cluster, Place, Vehicle, Zone, ZoneGroup } from '../src/api/answers';
import type { Bounds } from '../src/foundation/place/geo';
import { NOTHING, open, type ApiCall } from './api';
import { money, RETURN_FEE } from './fares';
import { json, notFound } from './http';
import { BANGKOK, countryOf, DALLAS, HOME, isCountry, rootArea, rulesAt, zonesOf } from './places';
import { runningOf } from './rides';
import { route, type Route } from './route';
import { say } from './say';
import { shopOf } from './shops';
import { vehicleNumbers, vehicleRecord } from './vehicles';

const CLUSTER_MODEL = 1000;
const ZONE_GROUP = 2000;

/**
 * A missing or empty field must become NaN, because Number('') is 0 and would pass for a
 * coordinate. The text "0" stays valid, as it is not empty. One bad field makes the whole view
 * undefined.
 */
function boundsOf(fields: Record<string, string>): Bounds | undefined {
  const bounds = {
    min_lat: Number(fields.min_lat || NaN),
    min_lng: Number(fields.min_lng || NaN),
    max_lat: Number(fields.max_lat || NaN),
    max_lng: Number(fields.max_lng || NaN),
  };
  return Object.values(bounds).every(Number.isFinite) ? bounds : undefined;
}

/**
 * All four edges belong to the view, so a value may equal the upper bound; groupsOf has to cope
 * with that.
 */
const isInside = ({ lat, lng }: Place, bounds: Bounds) =>
  lat >= bounds.min_lat && lat <= bounds.max_lat && lng >= bounds.min_lng && lng <= bounds.max_lng;

const CELLS = 4;

type Group<T> = { cell: number; members: T[]; middle: Place };

/** What stands in one part of the view. */
function groupsOf<T extends Place>(items: T[], bounds: Bounds): Group<T>[] {
  // Keys run from 0 to 15. Only cells that hold something are entered, so the mean below never
  // divides by zero.
  const cells = new Map<number, T[]>();
  // With bounds 10 and 18, the value 13 gives 3 / 8 * 4 = 1.5, hence part 1. The upper edge itself
  // would give 4 and is held at 3. Where both bounds are equal, the divisor 1 avoids 0 / 0 and
  // everything falls into part 0.
  const part = (value: number, low: number, high: number) =>
    Math.min(CELLS - 1, Math.floor(((value - low) / (high - low || 1)) * CELLS));
  for (const item of items) {
    const row = part(item.lat, bounds.min_lat, bounds.max_lat);
    const cell = row * CELLS + part(item.lng, bounds.min_lng, bounds.max_lng);
    cells.set(cell, [...(cells.get(cell) ?? []), item]);
  }
  const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
  // The middle is the mean of the members, not of the cell, so a marker appears where they really
  // stand.
  return [...cells].map(([cell, members]) => ({
    cell,
    members,
    middle: { lat: mean(members.map((one) => one.lat)), lng: mean(members.map((one) => one.lng)) },
  }));
}

/**
 * A vehicle alone in its cell stays an ordinary vehicle. Cluster ids run from 900000 to 900015 and
 * those of zone groups from 950000, so the two never meet in one list.
 */
const clusterOf = ({ cell, members, middle }: Group<Vehicle>): Vehicle | Cluster =>
  members.length === 1
    ? members[0]
    : { id: 900_000 + cell, ...middle, count: members.length, model_info: { id: CLUSTER_MODEL } };

/**
 * Three zones give additional_count 2 and point_count 3. A single zone gives 0 for both and comes
 * along whole as the item. The coordinates have the longitude first, as in GeoJSON.
 */
const zoneGroupOf = ({ cell, members, middle }: Group<Zone>): ZoneGroup => ({
  id: 950_000 + cell,
  model_info: { id: ZONE_GROUP },
  zone_info: { id: ZONE_GROUP },
  properties: {
    additional_count: members.length - 1,
    ...(members.length === 1 ? { point_count: 0, item: members[0] } : { point_count: members.length }),
  },
  geometry: { coordinates: [middle.lng, middle.lat] },
});

const PARKING = 820629;
const SHOP = 3;

/**
 * Ids count up from first, so a ring has room for 100 kinds before it runs into the next one.
 */
type ZoneRing = { first: number; centre: Place; kinds: number[] };

/** Seoul has one zone of each kind. */
const ZONE_RINGS: ZoneRing[] = [
  { first: 800_001, centre: HOME, kinds: [PARKING, 1, 2, SHOP, 10, 11] },
  { first: 800_101, centre: DALLAS, kinds: [PARKING, SHOP] },
  { first: 800_201, centre: BANGKOK, kinds: [PARKING, SHOP] },
];

function zonesAround(call: ApiCall, { first, centre, kinds }: ZoneRing): Zone[] {
  return kinds.map((kind, index) => {
    // Spreads the kinds evenly, starting due east. Of six kinds the second stands at 60 degrees,
    // about 0.0014 north and 0.00095 east of the centre.
    const angle = (index / kinds.length) * 2 * Math.PI;
    return {
      id: first + index,
      lat: centre.lat + Math.sin(angle) * 0.0016,
      lng: centre.lng + Math.cos(angle) * 0.0019,
      scooter_number: '0',
      zone_info: { id: kind },
      parking_image: `${call.address}/default/parking_zone_${index + 1}.png`,
      region_name: kind === 2 || kind === SHOP ? say('Han Cafe') : say('Parking spot %s', index + 1),
      description: say('Please park between the white lines.'),
      ...shopOf(kind, call.address, call.time, countryOf(centre)),
    };
  });
}

function markers(call: ApiCall) {
  const bounds = boundsOf(call.fields);
  if (!bounds) return { list: [], type: 'vehicles' };
  // Numbers without a record have to go before isInside, which reads the coordinates of whatever
  // it gets.
  const vehicles = vehicleNumbers()
    .map((no) => vehicleRecord(call.world, no, { rider: call.rider, address: call.address }))
    .filter((vehicle) => vehicle !== undefined)
    .filter((vehicle) => isInside(vehicle, bounds));
  // Added to the plain list only, so neither the limit nor the clusters count this vehicle a
  // second time.
  const twice = vehicles.filter((vehicle) => vehicle.id === 123456);
  // A missing, unreadable or zero number means 50. Exactly 50 vehicles are still listed one by
  // one, and 51 are grouped. Zones do not count towards the limit, but are grouped along with the
  // vehicles.
  const limit = Number(call.fields.cluster_number) || 50;
  const isCrowded = vehicles.length > limit;
  const zones = ZONE_RINGS.flatMap((ring) => zonesAround(call, ring)).filter((zone) => isInside(zone, bounds));
  return isCrowded
    ? {
        list: [...groupsOf(vehicles, bounds).map(clusterOf), ...groupsOf(zones, bounds).map(zoneGroupOf)],
        type: 'clusters',
      }
    : { list: [...vehicles, ...twice, ...zones], type: 'vehicles' };
}

/**
 * The order decides: a place without parking says so even if a return fee applies there too. Only
 * the last case names an amount, in the money of the country around the place.
 */
function caption({ place, world }: ApiCall) {
  const rules = rulesAt(place, world.state.spots);
  if (rules.noParking) return { title: say('No Parking Zone'), description: say("You can't end your ride here") };
  if (!rules.returnFee) return { title: say('Service area'), description: say('You can end your ride here') };
  return {
    title: say('Outside the service area'),
    description: say('Return fee %s', money(RETURN_FEE, countryOf(place)).display_value),
  };
}

function infos(call: ApiCall) {
  const { rider, world, address, time, place } = call;
  const country = countryOf(place);
  // Without a rider or a free unlock this is negative, and transfer_info is left out. With the
  // unlock free until 1000 and the time at 940, limit_time is 60. A running ride also suppresses
  // it.
  const left = (rider?.freeUnlockUntil ?? 0) - time;
  return {
    country_code: country.toUpperCase(),
    service_root_area: rootArea(country),
    is_tow_away_zone_popup: rulesAt(place, world.state.spots).towing,
    ...(rider && left > 0 && !runningOf(world, rider) && { transfer_info: { limit_time: left } }),
    notifications: {
      banners: [
        { id: 1, text: say('Ride with a helmet'), rotationDuration: 3500 },
        { id: 2, text: say('Park where others can pass'), rotationDuration: 3500 },
      ],
      announcements: [{ id: 1, image_url: `${address}/banners/${say('en')}/announcement_1.png` }],
      bells: { count: rider?.unreadBells ?? 0 },
    },
  };
}

const nothing = () => NOTHING;

export const mapRoutes: Route[] = [
  open('GET /api/v1/locations/markers', 'GET_MARKER_LIST_IN_BOUND', markers),
  open('GET /api/v1/locations/geo-fence', 'GET_ALL_SERVICE_ZONE_WITH_BOUNDS', ({ fields }) => {
    // The corner with the lowest latitude and longitude decides the country for the whole view.
    // Without usable bounds it is the country of HOME.
    const bounds = boundsOf(fields);
    const place = bounds && { lat: bounds.min_lat, lng: bounds.min_lng };
    return { data: zonesOf(countryOf(place ?? HOME)) };
  }),
  route('GET /{country}/geo_fence.json', 'FETCH_CLOUD_ALL_SERVICE_ZONE', ({ path }) =>
    isCountry(path.country) ? json(zonesOf(path.country)) : notFound(),
  ),
  open('GET /api/v1/locations/position-info', 'GET_POSITION_INFO', (call) => ({ caption: caption(call) })),
  open('GET /api/v1/locations', 'GET_LOCATION_INFOS', infos),
  open('GET /api/v1/locations/geo-fence-cloud', 'CHECK_ALL_SERVICE_ZONE', nothing),
  open(
    'GET /api/v1/locations/no-parking-zones',
    ({ query }) => (query.min_lat ? 'GET_NO_PARKING_ZONE_IN_COORDS' : 'GET_NO_PARKING_ZONE'),
    nothing,
  ),
  open('GET /api/v1/locations/service-regions', 'GET_SERVICE_REGION', nothing),
  open('GET /api/v1/locations/scooters', 'GET_VEHICLE_LIST_IN_BOUND', nothing),
];
