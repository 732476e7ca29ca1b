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

const NOWHERE: Location[] = [];

const looks = (color: any, fill: string, border: string, borderWidth: number) => ({
  fill: color?.backgroundColor ?? fill,
  border: color?.borderColor ?? border,
  borderWidth: color?.borderWidth ?? borderWidth,
});

interface Holes {
  /** The service's own zones. */
  serviceZoneHoles: Location[][];
  /** What is cut out of them. */
  innerServiceZoneHoles: Location[][];
}

function holesIn(serviceAreas: ServiceAreaRecord[]): Holes {
  const zones = serviceAreas.flatMap((area) => area.zones);
  return {
    serviceZoneHoles: zones.map(({ zone }) => zone).filter((zone) => zone.length > 0),
    innerServiceZoneHoles: zones.flatMap(({ holes }) => holes),
  };
}

/** Shades all that lies around the areas, and what is cut out of them. */
export function RenderGoogleMapServiceArea({ serviceZoneHoles, innerServiceZoneHoles }: Holes): ReactNode {
  const { outer_zone, inner_zone } = GetScriptData('MAP_INFO', 'service_area_color', 'service_area') ?? {};
  const shade = 'rgba(37,64,53,0.8)';
  return (
    <>
      <Area
        points={GetServiceRootArea() ?? NOWHERE}
        holes={serviceZoneHoles}
        zIndex={ORDER.outside}
        {...looks(outer_zone, shade, '#45AF73', 2)}
      />
      {innerServiceZoneHoles.map((hole, index) => (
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
  const regionId = GetRegionAlone();
  const region = FindServiceAreaRegion(regionId);
  const alone = useMemo(() => region && [region], [region]);
  const shown = regionId > 0 ? alone : serviceAreas;
  const holes = useMemo(() => shown && holesIn(shown), [shown]);
  return holes && <RenderGoogleMapServiceArea {...holes} />;
}

export interface NoParkingZoneProps {
  noParkingZones: NoParkingZoneRecord[];
}

export const RenderGoogleMapNoParkingZone = ({ zone, key }: { zone: Location[]; key: string }): ReactNode => (
  <Area
    key={key}
    points={zone}
    zIndex={ORDER.noParking}
    {...looks(GetThemeServiceAreaColor().no_parking_zone, 'rgba(229,28,159, 0.3)', '#E51C9F', 2)}
  />
);

export function RenderNoParkingZone({ ref }: { ref: Ref<Layer<NoParkingZoneProps>> }): ReactNode {
  const { noParkingZones } = useLayer(ref);
  if (IsServiceRegionPopupMode()) return null;
  return noParkingZones?.map(({ id, zone }) => RenderGoogleMapNoParkingZone({ zone, key: `noParkingZone_${id}` }));
}

export interface GeoFenceAreaProps {
  geoFenceAreas: GeoFenceAreaRecord[];
}

interface GeoFence {
  geoFenceAreaPolygon: Location[];
  geoFenceAreaHoles: Location[][];
  type: string;
  key: string;
}

export const RenderGoogleMapGeoFenceArea = (area: GeoFence): ReactNode => (
  <Area
    key={area.key}
    points={area.geoFenceAreaPolygon}
    holes={area.geoFenceAreaHoles}
    zIndex={ORDER.geoFence}
    {...looks(GetThemeServiceAreaColor().geo_fence_area?.[area.type], 'rgba(239, 255, 58, 0.19)', '#A4CD30', 1)}
  />
);

export function RenderGeoFenceArea({ ref }: { ref: Ref<Layer<GeoFenceAreaProps>> }): ReactNode {
  const { geoFenceAreas } = useLayer(ref);
  if (IsServiceRegionPopupMode()) return null;
  return geoFenceAreas?.map(({ id, type, zones: [{ zone, holes }] }) =>
    RenderGoogleMapGeoFenceArea({
      geoFenceAreaPolygon: zone,
      geoFenceAreaHoles: holes,
      type,
      key: `GeoFenceArea_${id}`,
    }),
  );
}

export interface TracePathProps {
  tracePath: Location[];
}

/** Two points are no way yet, only a line. */
const SHORTEST_PATH = 3;

export function RenderGoogleMapTracePath({ tracePath }: TracePathProps): ReactNode {
  if (tracePath.length < SHORTEST_PATH) return null;
  const { pathColor = 'rgba(51, 114, 223, 1)', pathWidth = 8 } = GetThemeServiceAreaColor().trace_path ?? {};
  return <Path points={tracePath} color={pathColor} width={pathWidth} zIndex={ORDER.path} />;
}

/** The way that the selected vehicle came. */
export function RenderTracePath({ ref }: { ref: Ref<Layer<TracePathProps>> }): ReactNode {
  const { tracePath = NOWHERE } = useLayer(ref);
  return IsServiceRegionPopupMode() ? null : <RenderGoogleMapTracePath tracePath={tracePath} />;
}
