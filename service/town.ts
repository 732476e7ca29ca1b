/**
 * The made-up town that lies under the map where no real streets are named: nothing of it comes from elsewhere, so the
 * map needs no other machine.
 */
import { APP_COLOR } from '../src/foundation/looks/colors';
import { json, type Answer } from './http';
import { REGIONS, type Country } from './places';
import { route, type Route } from './route';

type Position = [x: number, y: number];
type Line = Position[];

/** Metres from one lane to the next. Every second line is a street, and every sixth a main one. */
const BLOCK = 80;
/** Lines on each side of the middle: enough for the whole service area. */
const REACH = 42;
const METRES_A_DEGREE = 111_195;

const TURNS: Record<Country, number> = { kr: 14, th: -9, us: 5 };

const middle = (ends: number[]) => (Math.min(...ends) + Math.max(...ends)) / 2;

/** Leads from metres on a straight grid to places in the town, whose streets are turned and bend a little. */
function surveyorOf(country: Country): (at: Position) => Position {
  const boxes = REGIONS.filter((region) => region.country === country).map(({ box }) => box);
  const latitude = middle(boxes.flatMap(({ south, north }) => [south, north]));
  const longitude = middle(boxes.flatMap(({ west, east }) => [west, east]));
  const angle = (TURNS[country] * Math.PI) / 180;
  const narrowing = Math.cos((latitude * Math.PI) / 180);
  const beside = (start: number, metres: number) => Math.round((start + metres / METRES_A_DEGREE) * 1e6) / 1e6;
  return ([x, y]) => {
    const east = x + 16 * Math.sin(y / 340);
    const north = y + 16 * Math.sin(x / 290 + 1);
    return [
      beside(longitude, (east * Math.cos(angle) - north * Math.sin(angle)) / narrowing),
      beside(latitude, east * Math.sin(angle) + north * Math.cos(angle)),
    ];
  };
}

const numbers = (step: number, end = REACH) =>
  Array.from({ length: Math.floor((end + REACH) / step) + 1 }, (_, index) => index * step - REACH);

/** The same for the same block at every start. */
const chance = (row: number, column: number) => Math.abs(Math.sin(row * 127.1 + column * 311.7) * 43_758.5453) % 1;

/** What lies on the grid, in blocks. */
function plan() {
  const lanes: Line[] = [];
  const streets: Line[] = [];
  const mains: Line[] = [];
  const parks: Position[] = [];
  for (const row of numbers(2)) {
    const way = numbers(3);
    const along = way.map((at): Position => [at, row]);
    const across = way.map((at): Position => [row, at]);
    ((row + REACH) % 6 === 2 ? mains : streets).push(along, across);
  }
  for (const y of numbers(2, REACH - 2)) {
    for (const x of numbers(2, REACH - 2)) {
      const luck = chance(y, x);
      const lane = (from: Position, to: Position) => lanes.push([from, to]);
      if (luck < 0.06) parks.push([x, y]);
      else if (luck < 0.3) lane([x, y + 1], [x + 2, y + 1]);
      else if (luck < 0.5) lane([x + 1, y], [x + 1, y + 2]);
    }
  }
  const water = [-11, 3, 25].map((x) => numbers(1).map((y): Position => [x + Math.sin(y / 5 + x), y]));
  return { parks, ways: { lanes, streets, mains, water } };
}

/** A park lies between four streets. */
const CORNERS: Line = [0, 1, 2, 3, 0].map((corner) => [corner === 1 || corner === 2 ? 2 : 0, corner > 1 ? 2 : 0]);

function features() {
  const { parks, ways } = plan();
  return (Object.keys(TURNS) as Country[]).flatMap((country) => {
    const survey = surveyorOf(country);
    const placed = (line: Line) => line.map(([x, y]) => survey([x * BLOCK, y * BLOCK]));
    const feature = (kind: string, type: string, coordinates: unknown) => ({
      type: 'Feature',
      properties: { kind },
      geometry: { type, coordinates },
    });
    const rings = parks.map(([x, y]) => [placed(CORNERS.map(([right, up]) => [x + right, y + up]))]);
    const lines = Object.entries(ways).map(([kind, all]) => feature(kind, 'MultiLineString', all.map(placed)));
    return [feature('parks', 'MultiPolygon', rings), ...lines];
  });
}

const { NAVY, WHITE } = APP_COLOR.KIVOTER;

const layer = (id: string, type: string, paint: object, kind = id) => ({
  id,
  type,
  source: 'town',
  filter: ['==', ['get', 'kind'], kind],
  paint,
  ...(type === 'line' && { layout: { 'line-cap': 'round', 'line-join': 'round' } }),
});

/** As wide as it would be seen from above; `width` is in points at the zoom 16. Far away it stays wide enough to be seen. */
const line = (id: string, colour: string, width: number, kind = id) =>
  layer(
    id,
    'line',
    {
      'line-color': colour,
      'line-width': ['interpolate', ['exponential', 2], ['zoom'], 11, width / 20, 16, width, 19, width * 8],
    },
    kind,
  );

const style = () => ({
  version: 8,
  sources: { town: { type: 'geojson', data: { type: 'FeatureCollection', features: features() } } },
  layers: [
    { id: 'town-ground', type: 'background', paint: { 'background-color': NAVY[300] } },
    layer('parks', 'fill', { 'fill-color': '#CBEFD7' }),
    line('water', '#BDCFFF', 24),
    { ...line('lanes', WHITE, 4), minzoom: 12 },
    line('streets', WHITE, 8),
    line('main-edges', NAVY[400], 19, 'mains'),
    line('mains', WHITE, 16),
  ],
});

let drawn: Answer | undefined;

export const townRoutes: Route[] = [route('GET /map/style.json', 'MAP_STYLE', () => (drawn ??= json(style())))];
