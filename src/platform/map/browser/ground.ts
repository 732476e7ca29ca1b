import type { Map as Ground, MapOptions, StyleSpecification } from 'maplibre-gl';
import { isRegion, soundCamera } from '../places';
import { PinLayer } from './pins';
import { ShapeSource } from './shapes';
import type { Camera, MapHandle, MapSurfaceProps, Move, Region } from '../types';

const PLAIN: StyleSpecification = {
  version: 8,
  sources: {},
  layers: [{ id: 'ground', type: 'background', paint: { 'background-color': '#EEF1EF' } }],
};

/** The library counts zoom levels for tiles twice as wide as Google's. */
const ZOOM_STEP = 1;

const boundsOf = ({ latitude, longitude, latitudeDelta, longitudeDelta }: Region): [number, number, number, number] => [
  longitude - longitudeDelta / 2,
  latitude - latitudeDelta / 2,
  longitude + longitudeDelta / 2,
  latitude + latitudeDelta / 2,
];

export const loadLibrary = async () => (await import('./library')).maplibre;
type Library = Awaited<ReturnType<typeof loadLibrary>>;

export async function createGround(
  { AttributionControl, Map }: Library,
  container: HTMLElement,
  props: MapSurfaceProps,
): Promise<Ground> {
  const { initialRegion, minZoom = 3, maxZoom = 21, padding, label = 'Map', canRotate = true } = props;
  const options: MapOptions = {
    container,
    style: PLAIN,
    bounds: boundsOf(initialRegion),
    minZoom: minZoom - ZOOM_STEP,
    maxZoom: maxZoom - ZOOM_STEP,
    maxPitch: 0,
    pitchWithRotate: false,
    touchPitch: false,
    bearingSnap: 0,
    dragRotate: canRotate,
    renderWorldCopies: false,
    attributionControl: false,
    locale: { 'Map.Title': label },
  };
  const map = new Map(options);
  // Those who made the streets have to stay named, and cards and sheets cover the lower edge.
  map.addControl(new AttributionControl({ compact: false }), 'top-right');
  if (!canRotate) {
    map.touchZoomRotate.disableRotation();
    map.keyboard.disableRotation();
  }
  if (padding) map.setPadding(padding);
  await map.once('load');
  return map;
}

export type Surface = { pins: PinLayer; areas: ShapeSource; paths: ShapeSource };

export const surfaceOf = (map: Ground): Surface => ({
  pins: new PinLayer(map),
  areas: new ShapeSource(map, 'areas'),
  paths: new ShapeSource(map, 'paths'),
});

/** Where the map stands. Like Google's, the region is the part that the padding leaves free. */
export function moveOf(map: Ground, isGesture: boolean): Move {
  const { clientWidth, clientHeight } = map.getContainer();
  const { top = 0, right = 0, bottom = 0, left = 0 } = map.getPadding();
  const corners = [left, clientWidth - right].flatMap((x) =>
    [top, clientHeight - bottom].map((y) => map.unproject([x, y])),
  );
  const latitudes = corners.map(({ lat }) => lat);
  const longitudes = corners.map(({ lng }) => lng);
  const { lat, lng } = map.getCenter();
  return {
    region: {
      latitude: lat,
      longitude: lng,
      latitudeDelta: Math.max(...latitudes) - Math.min(...latitudes),
      longitudeDelta: Math.max(...longitudes) - Math.min(...longitudes),
    },
    heading: (map.getBearing() + 360) % 360,
    zoom: map.getZoom() + ZOOM_STEP,
    isGesture,
  };
}

function cameraOptions(to: Partial<Camera>) {
  const { center, heading, zoom } = soundCamera(to);
  return {
    ...(center && { center: [center.longitude, center.latitude] as [number, number] }),
    ...(heading !== undefined && { bearing: heading }),
    ...(zoom !== undefined && { zoom: zoom - ZOOM_STEP }),
  };
}

type Ease = (options: { easeId: string; noMoveStart: boolean }) => void;

/**
 * The library aims at the middle that the map had when the camera set off. Where a sheet makes room or takes it meanwhile,
 * the camera sets off again, as the same move.
 */
function easerOf(map: Ground): (ease: Ease) => void {
  let count = 0;
  let goOn: (() => void) | undefined;
  map.on('moveend', () => {
    goOn = undefined;
  });
  map.on('resize', () => goOn?.());
  return (ease) => {
    const easeId = `camera ${++count}`;
    // This ends the move before, and only then is there something to go on with.
    ease({ easeId, noMoveStart: false });
    goOn = map.isEasing() ? () => ease({ easeId, noMoveStart: true }) : undefined;
  };
}

export function handleOf(map: Ground): MapHandle {
  const move = easerOf(map);
  return {
    animateCamera: (to, duration) => move((options) => map.easeTo({ ...cameraOptions(to), duration, ...options })),
    setCamera: (to) => void map.jumpTo(cameraOptions(to)),
    animateToRegion(region, duration) {
      if (!isRegion(region)) return;
      move((options) => map.fitBounds(boundsOf(region), { duration, linear: true, ...options }));
    },
    setPadding: (edges) => void map.easeTo({ padding: edges, duration: 0 }),
    async pointFor({ latitude, longitude }) {
      const { x, y } = map.project([longitude, latitude]);
      return { x, y };
    },
  };
}
