/** Where the service may be used: how its areas are read, and which of them a view or a place touches. */
import { boundingBoxToRegion, type Region } from '../../foundation/place/geo';
import { isValidLocation, isValidNumber, parseJson, recordsOf, type Location } from '../../foundation/values';
import type { MapBounds } from '../types';

interface Outline {
  zone: Location[];
  holes: Location[][];
}

export interface ServiceAreaRecord {
  region_id: number;
  region_name?: string;
  bounds: MapBounds;
  zones: Outline[];
}

export interface NoParkingZoneRecord {
  id: number;
  region_name?: string;
  bounds: MapBounds;
  zone: Location[];
}

export interface GeoFenceAreaRecord {
  id: number | string;
  region_id?: number;
  bounds: MapBounds;
  /** Says which rules hold there, such as "slow_zone". */
  type: string;
  zones: Outline[];
}

export interface ZoneLists {
  serviceAreas: ServiceAreaRecord[];
  noParkingZones: NoParkingZoneRecord[];
  geoFenceAreas: GeoFenceAreaRecord[];
}

const SMALLEST_RING = 3;

const listOf = (value: unknown): any[] => (Array.isArray(value) ? value : []);

/** The usable points of a ring, given as pairs with the longitude first or as records; none when too few are left. */
function ringOf(points: unknown): Location[] {
  const ring = listOf(typeof points === 'string' ? parseJson(points) : points)
    .map((point) =>
      Array.isArray(point)
        ? { latitude: point[1], longitude: point[0] }
        : { latitude: point?.lat, longitude: point?.lng },
    )
    .filter(isValidLocation);
  return ring.length < SMALLEST_RING ? [] : ring;
}

const outlinesOf = (paths: unknown): Outline[] =>
  recordsOf(paths)
    .map(({ outer_coords, inner_coords }) => ({
      zone: ringOf(outer_coords),
      holes: listOf(inner_coords)
        .map(ringOf)
        .filter((hole) => hole.length > 0),
    }))
    .filter(({ zone, holes }) => zone.length > 0 || holes.length > 0);

function boundsAround(points: Location[]): MapBounds {
  const bounds = { min_lat: Infinity, min_lng: Infinity, max_lat: -Infinity, max_lng: -Infinity };
  for (const { latitude, longitude } of points) {
    bounds.min_lat = Math.min(bounds.min_lat, latitude);
    bounds.min_lng = Math.min(bounds.min_lng, longitude);
    bounds.max_lat = Math.max(bounds.max_lat, latitude);
    bounds.max_lng = Math.max(bounds.max_lng, longitude);
  }
  return bounds;
}

/** The corners that the service gives, else those of the outline. */
function boundsOf(corners: any, points: Location[]): MapBounds {
  const bounds = {
    min_lat: corners?.southwest_lat,
    min_lng: corners?.southwest_lng,
    max_lat: corners?.northeast_lat,
    max_lng: corners?.northeast_lng,
  };
  return Object.values(bounds).every(isValidNumber) ? bounds : boundsAround(points);
}

const pointsOf = (zones: Outline[]) => zones.flatMap(({ zone, holes }) => [...zone, ...holes.flat()]);

/** Reads the service's zone document. What cannot be drawn is left out, the rest of the document stays. */
export function readZones(document: any, geoFencesInstead?: unknown): ZoneLists {
  const fences = listOf(document?.geo_fence_areas);
  return {
    serviceAreas: recordsOf(document?.service_regions)
      .map(({ id, region_name, region_bounds, paths }) => {
        const zones = outlinesOf(paths);
        return { region_id: id, region_name, bounds: boundsOf(region_bounds, pointsOf(zones)), zones };
      })
      .filter(({ zones }) => zones.length > 0),
    noParkingZones: recordsOf(document?.no_parking_zones)
      .map((record) => {
        const zone = ringOf(record.bounds);
        return { id: record.id, region_name: record.region_name, bounds: boundsOf(record, zone), zone };
      })
      .filter(({ zone }) => zone.length > 0),
    geoFenceAreas: recordsOf(fences.length > 0 ? fences : geoFencesInstead)
      .map(({ id, region_id, zone_type, bounds, paths }) => {
        const zones = outlinesOf([paths]);
        return { id, region_id, bounds: boundsOf(bounds, pointsOf(zones)), type: zone_type, zones };
      })
      .filter(({ zones }) => zones.length > 0),
  };
}

export type ZoneKind = keyof ZoneLists;
export type Minimums = Record<ZoneKind, number>;

/** Below its zoom a kind would only be a speck. A zoom that nobody knows hides nothing. */
export const isShownAt = (zoom: number | undefined, minimum: number): boolean => !zoom || zoom >= minimum;

/** Rectangles that only touch do not overlap. */
const overlap = (view: MapBounds, area: MapBounds) =>
  view.min_lng < area.max_lng &&
  view.max_lng > area.min_lng &&
  view.min_lat < area.max_lat &&
  view.max_lat > area.min_lat;

/** The records that the view touches; the very same ones each time, so that nothing unchanged is drawn anew. */
export function zonesInView(lists: ZoneLists, bounds: MapBounds, zoom: number | undefined, least: Minimums): ZoneLists {
  const chosen = <T extends { bounds: MapBounds }>(records: T[], minimum: number) =>
    isShownAt(zoom, minimum) ? records.filter((record) => overlap(bounds, record.bounds)) : [];
  return {
    serviceAreas: chosen(lists.serviceAreas, least.serviceAreas),
    noParkingZones: chosen(lists.noParkingZones, least.noParkingZones),
    geoFenceAreas: chosen(lists.geoFenceAreas, least.geoFenceAreas),
  };
}

export type RegionFrame = MapBounds & Region & { id: number };

/** The part of the map that shows a whole service area with some room around it. */
export function frameOf({ region_id, bounds, zones }: ServiceAreaRecord): RegionFrame {
  const points = zones.flatMap(({ zone }) => zone);
  if (points.length === 0) return { id: region_id, ...bounds, ...boundingBoxToRegion(bounds) };
  const { min_lat, min_lng, max_lat, max_lng } = boundsAround(points);
  const margin = Math.max(max_lat - min_lat, max_lng - min_lng) / 6;
  const framed = {
    min_lat: min_lat - margin,
    min_lng: min_lng - margin,
    max_lat: max_lat + margin,
    max_lng: max_lng + margin,
  };
  return { id: region_id, ...framed, ...boundingBoxToRegion(framed) };
}

/** A point on the edge lies outside. */
export function IsBoundsContainPoint(bounds?: MapBounds, point?: Location): boolean {
  if (!bounds || !point) return false;
  const { latitude, longitude } = point;
  return (
    latitude > bounds.min_lat && latitude < bounds.max_lat && longitude > bounds.min_lng && longitude < bounds.max_lng
  );
}

function isInside(ring: Location[], { latitude, longitude }: Location): boolean {
  let inside = false;
  for (let index = 0, last = ring.length - 1; index < ring.length; last = index++) {
    const a = ring[index];
    const b = ring[last];
    if (a.latitude > latitude === b.latitude > latitude) continue;
    const crossing = a.longitude + ((latitude - a.latitude) * (b.longitude - a.longitude)) / (b.latitude - a.latitude);
    if (longitude < crossing) inside = !inside;
  }
  return inside;
}

/** Its holes count as part of a service area. */
export const isServed = (areas: ServiceAreaRecord[], point: Location): boolean =>
  areas.some(({ zones }) => zones.some(({ zone }) => isInside(zone, point)));

export const isParkingForbidden = (zones: NoParkingZoneRecord[], point: Location): boolean =>
  zones.some(
    ({ bounds, zone }) =>
      point.latitude >= bounds.min_lat &&
      point.latitude <= bounds.max_lat &&
      point.longitude >= bounds.min_lng &&
      point.longitude <= bounds.max_lng &&
      isInside(zone, point),
  );
