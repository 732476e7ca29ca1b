import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { distanceInMetres, regionToBoundingBox } from '../../foundation/place/geo';
import { isValidNumber, ShallowEqual, type Location } from '../../foundation/values';
import type { CameraRegion } from '../types';

/** Below these the camera keeps still: a standing rider's position and compass always tremble a little. */
const SMALLEST_WAY = 10;
const SMALLEST_TURN = 10;

const TILE_WIDTH = 256;

type Seen = Location & {
  latitudeDelta?: number;
  longitudeDelta?: number;
  coveringRegion?: Location[];
  zoom?: number;
  heading?: number;
};

/** What a map reports about its camera, as the loaders need it; nothing for a region without any extent. */
export function CommonRegion(region?: Seen, screenWidth = GetScreenSize().width): CameraRegion | undefined {
  if (!region) return undefined;
  const { latitude, longitude, latitudeDelta, longitudeDelta, coveringRegion, heading } = region;
  if (coveringRegion) {
    const latitudes = coveringRegion.map((corner) => corner.latitude);
    const longitudes = coveringRegion.map((corner) => corner.longitude);
    const bounds = {
      min_lat: Math.min(...latitudes),
      min_lng: Math.min(...longitudes),
      max_lat: Math.max(...latitudes),
      max_lng: Math.max(...longitudes),
    };
    return { latitude, longitude, bounds, zoom: region.zoom ?? 0 };
  }
  if (!isValidNumber(latitudeDelta) || !isValidNumber(longitudeDelta)) return undefined;
  const [west, south, east, north] = regionToBoundingBox({ latitude, longitude, latitudeDelta, longitudeDelta });
  const bounds = {
    min_lat: Math.min(south, north),
    min_lng: Math.min(west, east),
    max_lat: Math.max(south, north),
    max_lng: Math.max(west, east),
  };
  const zoom = region.zoom || Math.log2((screenWidth / TILE_WIDTH / longitudeDelta) * 360) + 1e-6;
  return { latitude, longitude, bounds, zoom, heading };
}

/** How many degrees lie between two directions. Both sides of north are close to each other. */
export const turnBetween = (from: number, to: number): number => Math.abs(((to - from + 540) % 360) - 180);

/** Whether the camera that follows the rider has to move. `heading` is that of the device as seen from the map's up. */
export function isOffCentre(last: Location | undefined, location: Location, heading: number): boolean {
  return !last || distanceInMetres(last, location) > SMALLEST_WAY || turnBetween(0, heading) > SMALLEST_TURN;
}

/** Below these the vehicles in view are still the same. */
const NEW_PLACE = 100;
const NEW_ZOOM = 0.1;

export const isZoomed = (from: number | undefined, to: number): boolean =>
  from === undefined || Math.abs(to - from) > NEW_ZOOM;

/** Whether the camera has moved at all: zooming in place shows new streets, too. */
export const isMove = (last: CameraRegion | undefined, next: CameraRegion): boolean =>
  !last || distanceInMetres(last, next) >= SMALLEST_WAY || isZoomed(last.zoom, next.zoom);

/** Whether a view is so far from the last one that its markers may be others. */
export const isNewView = (last: CameraRegion | undefined, next: CameraRegion): boolean =>
  !last || distanceInMetres(last, next) > NEW_PLACE || isZoomed(last.zoom, next.zoom);

/** Whether a new view has to be asked for: a touch of zoom alone may leave it as it was. */
export const needsMarkers = (last: CameraRegion | undefined, next: CameraRegion): boolean =>
  !last || !ShallowEqual(last.bounds, next.bounds) || Math.trunc(last.zoom) !== Math.trunc(next.zoom);
