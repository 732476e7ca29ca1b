/** The areas of the map: where the service may be used, where nobody may park, and where riding has rules of its own. */
import { useMemo, type ReactNode, type Ref } from 'react';
import { GetServiceRootArea } from '../../foundation/place/serviceCountry';
import { GetScriptData } from '../../foundation/scriptDocument';
import type { Location } from '../../foundation/values';
import { Area, Path } from '../../platform/map';
import { GetRegionAlone, IsServiceRegionPopupMode } from '../mapStore';
import { GetThemeServiceAreaColor } from '../rules/theme';
import type { GeoFenceAreaRecord, NoParkingZoneRecord, ServiceAreaRecord } from '../rules/zones';
import { FindServiceAreaRegion } from '../zoneStore';
import { useLayer, type Layer } from './useLayer';

/** From the lowest to the highest: all areas share one layer of the map. */
const ORDER = { outside: 0, hole: 1, noParking: 2, geoFence: 3, path: 10_000 };

/**
 * One shared empty list, so that a layer without points gets the same list at each render. A new
 * literal every time would count as a change for the map.
 */
const NOWHERE: Location[] = [];

/**
 * Each part falls back on its own: a color that holds nothing but a borderColor keeps the given
 * fill and width. A borderWidth of 0 stands, as ?? replaces null and undefined alone.
 */
const looks = (color: any, fill: string, border: string, borderWidth: number) => ({
  fill: color?.backgroundColor ?? fill,
  border: color?.borderColor ?? border,
  borderWidth: color?.borderWidth ?? borderWidth,
});

/** Shades all that lies around the areas, and what is cut out of them. */
function RenderGoogleMapServiceArea({ serviceAreas }: { serviceAreas: ServiceAreaRecord[] }): ReactNode {
  // Both lists keep their identity as long as serviceAreas does, so a render for another reason
  // hands the map the same holes.
  const { outlines, inner } = useMemo(() => {
    const zones = serviceAreas.flatMap((area) => area.zones);
    // A zone without points cuts nothing out and is dropped from the outlines, but its holes still
    // count.
    return {
      outlines: zones.map(({ zone }) => zone).filter((zone) => zone.length > 0),
      inner: zones.flatMap(({ holes }) => holes),
    };
  }, [serviceAreas]);
  // Without an entry in the script both colors are undefined, and looks() takes the built-in ones.
  const { outer_zone, inner_zone } = GetScriptData('MAP_INFO', 'service_area_color', 'service_area') ?? {};
  const shade = 'rgba(37,64,53,0.8)';
  // The zones are holes in one area that covers the root area, which leaves them unshaded. The
  // holes within the zones are areas of their own, one step higher.
  return (
    <>
      <Area
        points={GetServiceRootArea() ?? NOWHERE}
        holes={outlines}
        zIndex={ORDER.outside}
        {...looks(outer_zone, shade, '#45AF73', 2)}
      />
      {inner.map((hole, index) => (
        <Area
          key={`innerServiceZone_${index}`}
          points={hole}
          zIndex={ORDER.hole}
          {...looks(inner_zone, shade, '#45AF73', 2)}
        />
      ))}
    </>
  );
}

export interface ServiceAreaProps {
  serviceAreas: ServiceAreaRecord[];
}

/** Before the first answer nobody knows what is outside, so nothing is shaded. */
export function RenderServiceArea({ ref }: { ref: Ref<Layer<ServiceAreaProps>> }): ReactNode {
  const { serviceAreas } = useLayer(ref);
  // The hooks below run whether a region stands alone or not, since their order must not change
  // between renders.
  const regionId = GetRegionAlone();
  const region = FindServiceAreaRegion(regionId);
  // Wrapping the region at each render would make a new list and undo the memo in
  // RenderGoogleMapServiceArea.
  const alone = useMemo(() => region && [region], [region]);
  // A chosen region that is not found leaves this undefined, so nothing is shaded instead of all
  // areas.
  const shown = regionId > 0 ? alone : serviceAreas;
  return shown && <RenderGoogleMapServiceArea serviceAreas={shown} />;
}

export interface NoParkingZoneProps {
  noParkingZones: NoParkingZoneRecord[];
}

export function RenderNoParkingZone({ ref }: { ref: Ref<Layer<NoParkingZoneProps>> }): ReactNode {
  const { noParkingZones } = useLayer(ref);
  // Comes after the hook, which keeps the zones in its state: they are there again at the first
  // render after the popup mode ends.
  if (IsServiceRegionPopupMode()) return null;
  const color = looks(GetThemeServiceAreaColor().no_parking_zone, 'rgba(229,28,159, 0.3)', '#E51C9F', 2);
  return noParkingZones?.map(({ id, zone }) => (
    <Area key={`noParkingZone_${id}`} points={zone} zIndex={ORDER.noParking} {...color} />
  ));
}

export interface GeoFenceAreaProps {
  geoFenceAreas: GeoFenceAreaRecord[];
}

export function RenderGeoFenceArea({ ref }: { ref: Ref<Layer<GeoFenceAreaProps>> }): ReactNode {
  const { geoFenceAreas } = useLayer(ref);
  if (IsServiceRegionPopupMode()) return null;
  const colors = GetThemeServiceAreaColor().geo_fence_area;
  // The first zone of an area gives its outline and holes, so zones must not be empty. A type
  // without a color of its own gets the yellow fill and the thin green border.
  return geoFenceAreas?.map(({ id, type, zones: [{ zone, holes }] }) => (
    <Area
      key={`GeoFenceArea_${id}`}
      points={zone}
      holes={holes}
      zIndex={ORDER.geoFence}
      {...looks(colors?.[type], 'rgba(239, 255, 58, 0.19)', '#A4CD30', 1)}
    />
  ));
}

export interface TracePathProps {
  tracePath: Location[];
}

/** Two points are no way yet, only a line. */
const SHORTEST_PATH = 3;

/** The way that the selected vehicle came. */
export function RenderTracePath({ ref }: { ref: Ref<Layer<TracePathProps>> }): ReactNode {
  // The default covers the time before the first refresh, so the length below can be read.
  const { tracePath = NOWHERE } = useLayer(ref);
  if (IsServiceRegionPopupMode() || tracePath.length < SHORTEST_PATH) return null;
  const { pathColor = 'rgba(51, 114, 223, 1)', pathWidth = 8 } = GetThemeServiceAreaColor().trace_path ?? {};
  return <Path points={tracePath} color={pathColor} width={pathWidth} zIndex={ORDER.path} />;
}
