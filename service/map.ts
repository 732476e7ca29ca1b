import type { Cluster, Place, Vehicle, Zone } from '../src/api/answers';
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

function boundsOf(fields: Record<string, string>): Bounds | undefined {
  const bounds = {
    min_lat: Number(fields.min_lat || NaN),
    min_lng: Number(fields.min_lng || NaN),
    max_lat: Number(fields.max_lat || NaN),
    max_lng: Number(fields.max_lng || NaN),
  };
  return Object.values(bounds).every(Number.isFinite) ? bounds : undefined;
}

const isInside = ({ lat, lng }: Place, bounds: Bounds) =>
  lat >= bounds.min_lat && lat <= bounds.max_lat && lng >= bounds.min_lng && lng <= bounds.max_lng;

const CELLS = 4;

/** Vehicles of one part of the view become one marker in their middle; one that stands alone stays itself. */
function clustered(vehicles: Vehicle[], bounds: Bounds): (Vehicle | Cluster)[] {
  const cells = new Map<number, Vehicle[]>();
  const part = (value: number, low: number, high: number) =>
    Math.min(CELLS - 1, Math.floor(((value - low) / (high - low || 1)) * CELLS));
  for (const vehicle of vehicles) {
    const row = part(vehicle.lat, bounds.min_lat, bounds.max_lat);
    const cell = row * CELLS + part(vehicle.lng, bounds.min_lng, bounds.max_lng);
    cells.set(cell, [...(cells.get(cell) ?? []), vehicle]);
  }
  const middle = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
  return [...cells].flatMap(([cell, members]): (Vehicle | Cluster)[] => {
    if (members.length === 1) return members;
    const lat = middle(members.map((one) => one.lat));
    const lng = middle(members.map((one) => one.lng));
    return [{ id: 900_000 + cell, lat, lng, count: members.length, model_info: { id: CLUSTER_MODEL } }];
  });
}

const PARKING = 820629;
const SHOP = 3;

type ZoneRing = { first: number; centre: Place; kinds: number[] };

/** Seoul has one zone of each kind. */
const ZONE_RINGS: ZoneRing[] = [
  { first: 800_001, centre: HOME, kinds: [PARKING, 1, 2, SHOP, 10, 11] },
  { first: 800_101, centre: DALLAS, kinds: [PARKING, SHOP] },
  { first: 800_201, centre: BANGKOK, kinds: [PARKING, SHOP] },
];

function zonesAround(call: ApiCall, { first, centre, kinds }: ZoneRing): Zone[] {
  return kinds.map((kind, index) => {
    const angle = (index / kinds.length) * 2 * Math.PI;
    return {
      id: first + index,
      lat: centre.lat + Math.sin(angle) * 0.0016,
      lng: centre.lng + Math.cos(angle) * 0.0019,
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
  const vehicles = vehicleNumbers()
    .map((no) => vehicleRecord(call.world, no, { rider: call.rider, address: call.address }))
    .filter((vehicle) => vehicle !== undefined)
    .filter((vehicle) => isInside(vehicle, bounds));
  const twice = vehicles.filter((vehicle) => vehicle.id === 123456);
  const limit = Number(call.fields.cluster_number) || 50;
  const isCrowded = vehicles.length > limit;
  return {
    list: [
      ...(isCrowded ? clustered(vehicles, bounds) : [...vehicles, ...twice]),
      ...ZONE_RINGS.flatMap((ring) => zonesAround(call, ring)).filter((zone) => isInside(zone, bounds)),
    ],
    type: isCrowded ? 'clusters' : 'vehicles',
  };
}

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
