import type { Location } from '../values';

export const DEFAULT_LATITUDE = 37.49737;
export const DEFAULT_LONGITUDE = 127.027722;
export const DEFAULT_LOCATION: Location = { latitude: DEFAULT_LATITUDE, longitude: DEFAULT_LONGITUDE };

export const MAP_MIN_ZOOM_RATIO = 8;
export const MAP_MAX_ZOOM_RATIO = 16.9;
export const MAP_DEFAULT_ZOOM_RATIO = 16;

/** Kilograms of carbon dioxide that a kilometre by scooter saves. */
export const ECO_RATIO = 0.211;

let hideMarkerAlpha = 0;

/** Opacity of dimmed markers and zones that give none themselves. */
export function GetHideMarkerAlpha(): number {
  return hideMarkerAlpha;
}

export function SetHideMarkerAlpha(alpha = 0): void {
  hideMarkerAlpha = alpha;
}

export type Bounds = { min_lat: number; min_lng: number; max_lat: number; max_lng: number };
export type Region = Location & { latitudeDelta: number; longitudeDelta: number };

const EARTH_RADIUS = 6371000;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** Distance in metres along the surface of the earth. */
export function distanceInMetres(a: Location, b: Location): number {
  const half = (from: number, to: number) => Math.sin(radians(to - from) / 2) ** 2;
  const chord =
    half(a.latitude, b.latitude) +
    Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * half(a.longitude, b.longitude);
  return 2 * EARTH_RADIUS * Math.asin(Math.min(1, Math.sqrt(chord)));
}

/** The map region in the middle of a rectangle, spanning it. */
export function boundingBoxToRegion({ min_lat, min_lng, max_lat, max_lng }: Bounds): Region {
  return {
    latitude: (min_lat + max_lat) / 2,
    longitude: (min_lng + max_lng) / 2,
    latitudeDelta: max_lat - min_lat,
    longitudeDelta: max_lng - min_lng,
  };
}

/** Longitude and latitude of the south-west corner, then of the north-east corner. */
export function regionToBoundingBox(region: Region): [number, number, number, number] {
  const { latitude, longitude, latitudeDelta, longitudeDelta } = region;
  return [
    longitude - longitudeDelta / 2,
    latitude - latitudeDelta / 2,
    longitude + longitudeDelta / 2,
    latitude + latitudeDelta / 2,
  ];
}
