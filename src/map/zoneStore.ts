/**
 * The areas of the service. One document holds all of a country; until it has come, the service is asked for those in view.
 */
import { outcomeOf } from '../api/outcome';
import { FETCH_CLOUD_ALL_SERVICE_ZONE, GET_ALL_SERVICE_ZONE_WITH_BOUNDS } from '../api/ridingRequests';
import { GetServiceCountryCode } from '../foundation/place/serviceCountry';
import { ForceUpdateItemPresenterReference } from '../foundation/refresh';
import { GetScriptData } from '../foundation/scriptDocument';
import { Sleep } from '../foundation/timing';
import { isRecord, isValidLocation, isValidNumber, type Location } from '../foundation/values';
import { background } from '../platform/background';
import {
  frameOf,
  isParkingForbidden,
  isServed,
  isShownAt,
  readZones,
  zonesInView,
  type Minimums,
  type RegionFrame,
  type ServiceAreaRecord,
  type ZoneKind,
  type ZoneLists,
} from './rules/zones';
import type { CameraRegion, MapBounds } from './types';

const NONE: ZoneLists = { serviceAreas: [], noParkingZones: [], geoFenceAreas: [] };

const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 60_000;

let ofCountry = NONE;
/** What came with a vehicle or a ride. */
let ofItem = NONE;
let isLoaded = false;

/** Its identity tells a load from one that began for another country. */
let load: object | undefined;

export const IsLoadedAllServiceArea = (): boolean => isLoaded;

const read = (document: unknown) =>
  readZones(document, GetScriptData('MAP_INFO', 'service_area_color', 'geo_fence_area', 'dummy_data'));

async function download(mine: object): Promise<void> {
  for (let pause = FIRST_PAUSE; load === mine; pause = Math.min(pause * 2, LONGEST_PAUSE)) {
    try {
      const document: unknown = await FETCH_CLOUD_ALL_SERVICE_ZONE(GetServiceCountryCode());
      if (load !== mine || !isRecord(document)) return;
      ofCountry = read(document);
      isLoaded = true;
      // Without areas the map would ask for the document again, and so on.
      if (ofCountry.serviceAreas.length > 0) ForceUpdateItemPresenterReference({ itemKey: 'ALL_SERVICE_ZONE' });
      return;
    } catch {
      await Sleep(pause);
    }
  }
}

/** One load at a time. After one that brought nothing, the next request for areas tries again. */
export function LoadAllServiceZone(): void {
  if (load) return;
  const mine = {};
  load = mine;
  isLoaded = false;
  const over = () => {
    if (load === mine) load = undefined;
  };
  background
    .run({ name: 'backgroundLoadAllServiceZone', title: 'Loading AllServiceZone' }, () => download(mine))
    .then(over, over);
}

/** The country has changed: nothing of the old one may arrive any more. */
export function ResetServiceArea(): void {
  const wasLoading = load !== undefined;
  ofCountry = NONE;
  isLoaded = false;
  load = undefined;
  // The new country is only known once the caller has finished.
  if (wasLoading) queueMicrotask(LoadAllServiceZone);
}

export function SetLocationItemServiceArea(document: unknown): void {
  ofItem = { ...read(document), geoFenceAreas: [] };
}

export function ResetLocationItemServiceArea(): void {
  ofItem = NONE;
}

type Answer = Partial<ZoneLists> & { errCode?: number };

/** After a failure the answer holds no lists. */
export async function LoadAllServiceZoneWithBounds(bounds: MapBounds): Promise<Answer> {
  const outcome = await outcomeOf<{ data?: unknown }>((answering) =>
    GET_ALL_SERVICE_ZONE_WITH_BOUNDS({ bounds, ...answering }),
  );
  return outcome.kind === 'done' ? { ...read(outcome.answer.data), errCode: 0 } : { errCode: outcome.failure.errCode };
}

const ZOOMS: [kind: ZoneKind, key: string, whenAbsent: number][] = [
  ['serviceAreas', 'min_zoom_service_zone', 13],
  ['noParkingZones', 'min_zoom_no_parking_zone', 14],
  ['geoFenceAreas', 'min_zoom_geo_fence_area', 15],
];

function minimums(): Minimums {
  const settings = GetScriptData('MAP_INFO', 'map_info');
  return Object.fromEntries(ZOOMS.map(([kind, key, whenAbsent]) => [kind, settings?.[key] ?? whenAbsent])) as Minimums;
}

type View = Pick<CameraRegion, 'bounds' | 'zoom'>;

/** The areas to draw in a view. A list that could not be asked for is missing: what shows of it may stay. */
export async function GetServiceAreaRegionBounds({ bounds, zoom }: View): Promise<Partial<ZoneLists>> {
  const least = minimums();
  if (ofCountry.serviceAreas.length > 0) return zonesInView(ofCountry, bounds, zoom, least);

  const shown = ZOOMS.filter(([kind]) => isShownAt(zoom, least[kind]));
  const answer = shown.length > 0 ? await LoadAllServiceZoneWithBounds(bounds) : undefined;
  const lists: Partial<ZoneLists> = { ...NONE };
  for (const [kind] of shown) lists[kind] = answer?.[kind] as any;
  LoadAllServiceZone();
  return lists;
}

const areas = (): ServiceAreaRecord[] =>
  ofCountry.serviceAreas.length > 0 ? ofCountry.serviceAreas : ofItem.serviceAreas;

export function FindServiceAreaRegion(regionId: unknown): ServiceAreaRecord | undefined {
  if (!isValidNumber(regionId) || regionId <= 0) return undefined;
  return areas().find(({ region_id }) => region_id === regionId);
}

export function FindServiceAreaRegionBound(regionId: unknown): RegionFrame | undefined {
  const area = FindServiceAreaRegion(regionId);
  return area && frameOf(area);
}

export const IsServiceLocation = (point?: Location): boolean => isValidLocation(point) && isServed(areas(), point);

export function IsNoParkingZone(point?: Location): boolean {
  const { noParkingZones } = ofCountry.noParkingZones.length > 0 ? ofCountry : ofItem;
  return isValidLocation(point) && isParkingForbidden(noParkingZones, point);
}
