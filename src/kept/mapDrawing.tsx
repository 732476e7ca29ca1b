/** What the app's map draws, piece by piece, for a map that another program draws. */
import { useEffect, useRef, type ComponentProps, type ComponentType, type ReactNode, type Ref } from 'react';
import { GetLocalCacheValue } from '../foundation/stored/records';
import type { Location } from '../foundation/values';
import { RenderGeoFenceArea, RenderNoParkingZone, RenderServiceArea, RenderTracePath } from '../map/layers/areas';
import { KivoMarker } from '../map/layers/KivoMarker';
import type { Layer } from '../map/layers/useLayer';
import type { LocationItem, MapBounds } from '../map/types';

/** Each area is drawn, wherever it lies. */
const bounds: MapBounds = { min_lat: -90, min_lng: -180, max_lat: 90, max_lng: 180 };

/**
 * Ties a layer to the type of content it accepts, so the two can't be mismatched.
 */
interface Filled<Content> {
  layer: ComponentType<{ ref: Ref<Layer<Content>> }>;
  content: Content;
}

/** A layer of the app's map that shows this and nothing else. */
function FilledLayer<Content>({ layer: MapLayer, content }: Filled<Content>): ReactNode {
  const layer = useRef<Layer<Content>>(null);
  // The layer takes its content through its ref, not through props. The effect has no dependency
  // list, so it runs after each render and passes on changed content; by then the ref is set.
  useEffect(() => layer.current?.forceUpdate(content));
  return <MapLayer ref={layer} />;
}

/**
 * Draws the land outside the service area with the service zones cut out, and the inner holes as
 * areas of their own.
 */
export function RenderGoogleMapServiceArea(areas: {
  serviceZoneHoles: Location[][];
  innerServiceZoneHoles: Location[][];
}): ReactNode {
  const outlines = areas.serviceZoneHoles.map((zone) => ({ zone, holes: [] }));
  // The inner holes belong to no single outline, so they travel in one extra zone whose own
  // outline is empty. Two service zones thus give three entries.
  const zones = [...outlines, { zone: [], holes: areas.innerServiceZoneHoles }];
  return <FilledLayer layer={RenderServiceArea} content={{ serviceAreas: [{ region_id: 0, bounds, zones }] }} />;
}

export function RenderGoogleMapNoParkingZone({ zone, key }: { zone: Location[]; key: string }): ReactNode {
  // The key sits on the outer element, so that several zones can be told apart in one list. The
  // same holds for the areas with rules below.
  return <FilledLayer key={key} layer={RenderNoParkingZone} content={{ noParkingZones: [{ id: 0, bounds, zone }] }} />;
}

export function RenderGoogleMapGeoFenceArea(area: {
  geoFenceAreaPolygon: Location[];
  geoFenceAreaHoles: Location[][];
  type: string;
  key: string;
}): ReactNode {
  // One outline with its holes makes a single zone; `type` goes along with the area, not with the
  // zone.
  const zones = [{ zone: area.geoFenceAreaPolygon, holes: area.geoFenceAreaHoles }];
  const content = { geoFenceAreas: [{ id: 0, bounds, type: area.type, zones }] };
  return <FilledLayer key={area.key} layer={RenderGeoFenceArea} content={content} />;
}

export function RenderGoogleMapTracePath({ tracePath }: { tracePath: Location[] }): ReactNode {
  return <FilledLayer layer={RenderTracePath} content={{ tracePath }} />;
}

/**
 * The vehicle has its own name here and may be missing; the other props are those of `KivoMarker`.
 */
interface MarkerProps extends Omit<ComponentProps<typeof KivoMarker>, 'locationItem'> {
  vehicleLocation?: LocationItem;
}

/** A return to the app builds the marker anew. */
export function RenderGoogleMapMarker({ vehicleLocation, ...props }: MarkerProps): ReactNode {
  if (!vehicleLocation) return null;
  // A change in any of the three parts makes React discard the marker and mount a new one. Vehicle
  // 12 without a session key or caption gives `0_12_`.
  const key = [GetLocalCacheValue('MAP_VIEW_SESSION_KEY') ?? 0, vehicleLocation.id, props.caption?.text].join('_');
  return <KivoMarker key={key} locationItem={vehicleLocation} {...props} />;
}
