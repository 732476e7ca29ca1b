import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { cleanUpAll } from '../../foundation/extension';
import { SetInitializePoint } from '../../foundation/points';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import { ShallowEqual, type Location } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { compass } from '../../platform/compass';
import type { Edges, MapHandle, Region } from '../../platform/map/types';
import {
  GetCameraHeading,
  GetLocationTrackingMode,
  IsMapShown,
  IsServiceRegionPopupMode,
  LocationTrackingMode,
  nextTrackingMode,
  SetLocationTrackingMode,
  type TrackingMode,
} from '../mapStore';
import { TraceForMap } from '../tracking';

/** A sheet that opens in the same moment is laid out first. */
const DELAY = 50;

interface Target {
  coord?: Location;
  heading?: number;
  zoom?: number;
  duration?: number;
  /** False while the map follows the rider: any other move takes the rider somewhere else. */
  releaseTracking?: boolean;
}

interface Homecoming {
  unselectMarker?: boolean;
  trackingMode?: TrackingMode;
}

const { LocationTrackingNone } = LocationTrackingMode;

/** Shows the rider on the map, once a real position is known. Indoors that takes many seconds. */
export function GoMyLocation({ unselectMarker = false, trackingMode }: Homecoming = {}): void {
  // Only a rider's press names no mode; what the map does by itself stays silent.
  const tell = (kind: 'TITLE' | 'MESSAGE') => {
    if (trackingMode === undefined) ShowToast({ message: APP_TEXT('APP_COMMON', kind, 'UNAVAIABLE_LOCATION') });
  };
  if (trackingMode === undefined) compass.allow();
  const before = GetLocationTrackingMode();
  // Further presses meanwhile ask for the same.
  const wanted = trackingMode ?? nextTrackingMode();
  const locationDetectFn = (location?: Location) => {
    if (!location) {
      tell('TITLE');
      return;
    }
    if (!IsMapShown()) return;
    TraceForMap();
    if (IsServiceRegionPopupMode()) return;
    // The rider has gone elsewhere meanwhile: the map must not jump away from under the finger.
    if (before !== LocationTrackingNone && GetLocationTrackingMode() === LocationTrackingNone) return;
    if (unselectMarker) app.UnselectMarker();
    SetLocationTrackingMode({ trackingMode: wanted, duration: 150 });
  };
  app.CheckLocationPermission({ locationDetectFn, failedFn: () => tell('MESSAGE') });
}

type Later = (move: () => void) => void;

export const cameraCommands = (map: MapHandle, lastZoom: () => number, later: Later) => ({
  AnimateToCoordinate: (target: Target = {}) => {
    const { coord: center, heading = GetCameraHeading(), zoom = lastZoom(), duration = 250 } = target;
    if (target.releaseTracking !== false) {
      SetLocationTrackingMode({ trackingMode: LocationTrackingNone });
    }
    const camera = { center, heading, zoom };
    later(() => (duration > 0 ? map.animateCamera(camera, duration) : map.setCamera(camera)));
  },
  SetToCoordinate: ({ coord: center, heading = 0, zoom = lastZoom() }: Target = {}) =>
    later(() => map.setCamera({ center, heading, zoom })),
  AnimateToRegion: ({ region, duration = 500 }: { region?: Region; duration?: number } = {}) => {
    if (region) later(() => map.animateToRegion(region, duration));
  },
  SetMapPadding: ({ top = 0, right = 0, bottom = 0, left = 0 }: Partial<Edges> = {}) => {
    const padding = { top, right, bottom, left };
    const last = GetLocalCacheValue<Edges>('curMapPadding');
    if (!ShallowEqual(last, padding)) {
      SetLocalCacheValue('curMapPadding', padding);
      map.setPadding(padding);
    }
    return last;
  },
  GoMyLocation,
});

/**
 * The names by which all others move the map, until the returned function is called. Who opens the map and wants to move it
 * at once waits for the point "MAP_CAMERA".
 */
export function registerCamera(map: MapHandle, lastZoom: () => number): () => void {
  const waiting = new Set<ReturnType<typeof setTimeout>>();
  const later: Later = (move) => {
    const timer = setTimeout(() => {
      waiting.delete(timer);
      move();
    }, DELAY);
    waiting.add(timer);
  };
  const withdraw = answerWhileMounted(cameraCommands(map, lastZoom, later));
  SetInitializePoint({ key: 'MAP_CAMERA' });
  return cleanUpAll([
    () => SetInitializePoint({ key: 'MAP_CAMERA', set: false }),
    withdraw,
    () => waiting.forEach(clearTimeout),
  ]);
}
