/*
 * Turns the records of vehicles and zones into markers, in two passes that share one cache.
 * fetchPictures loads the pictures that the plain markers need, and RenderAllMarkers draws the
 * records that its layer was last given. Both go through drawnOf, which converts a record once and
 * keeps the result for as long as the record itself lives. A record must therefore not be changed
 * in place: a new state needs a new object.
 */
import type { ReactNode, Ref } from 'react';
import { IsCurrentRiding } from '../../foundation/rideStore';
import { GetLocalCacheValue } from '../../foundation/stored/records';
import { getValidObject, isValidLocation, isValidString } from '../../foundation/values';
import { SCOOTER_MODEL_IDS, ZONE_IDS } from '../../script-data/mapInfo';
import { IsServiceRegionPopupMode } from '../mapStore';
import { fetchPinPictures } from '../../platform/map';
import { GetLocationItemInfo, numberOf } from '../rules/locationItem';
import { GetMarkerSource } from '../rules/markerSource';
import type { LocationItem } from '../types';
import { presentFilter } from '../vehicleFilter';
import { ALL_DUMMY_MARKERS } from './dummyMarkers';
import { KivoMarker, type Caption } from './KivoMarker';
import { useLayer, type Layer } from './useLayer';

const CLUSTER_NAME = '클러스터 마커';

/**
 * A caption marks a cluster: fetchPictures skips such items, and the key of the marker then
 * includes its place.
 */
interface Drawn {
  item: LocationItem;
  caption?: Caption;
}

/**
 * Gives undefined for a place that is not valid, and the entry is then not drawn. The caption of
 * the model comes last and so overrides text, size and color.
 */
function cluster(count: unknown, latitude: unknown, longitude: unknown, kind: LocationItem): Drawn | undefined {
  const location = { latitude: numberOf(latitude), longitude: numberOf(longitude) };
  if (!isValidLocation(location)) return undefined;
  const item = { ...kind, location };
  GetLocationItemInfo(item);
  return { item, caption: { text: String(count), textSize: 16, color: '#ffffff', ...item.model_info?.caption } };
}

/** Clusters of vehicles and of zones arrive in forms of their own. */
function convert(entry: LocationItem): Drawn | undefined {
  const { id, count, model_info } = entry;
  // The count may come as text or as a number. Without a usable one the entry is not made a
  // cluster here.
  if (model_info?.id === SCOOTER_MODEL_IDS.CLUSTERED && (isValidString(count) || Number(count) > 0)) {
    const kind = { id, model_info: { id: SCOOTER_MODEL_IDS.CLUSTERED, name: CLUSTER_NAME } };
    return cluster(count, entry.lat, entry.lng, kind);
  }
  if (model_info?.id !== ZONE_IDS.CLUSTERED) return { item: entry };
  const { point_count, item } = getValidObject(entry, 'properties') ?? {};
  // Written as a negation so that a missing count, which compares as false, also lands here. Such
  // an entry is no group but wraps a single item in its properties, and that item is drawn in its
  // stead.
  if (!(point_count > 0)) {
    GetLocationItemInfo(item);
    return item && { item };
  }
  // Coordinates hold the longitude first: [127, 37.5] is latitude 37.5, longitude 127. The call
  // below puts them back in the order that cluster() takes.
  const [longitude, latitude] = getValidObject<unknown[]>(entry, 'geometry', 'coordinates') ?? [];
  return cluster(point_count, latitude, longitude, { id, zone_info: { id: ZONE_IDS.CLUSTERED, name: CLUSTER_NAME } });
}

/**
 * Weak keys let a record and its marker go together once no list holds the record any more.
 */
const converted = new WeakMap<LocationItem, Drawn | undefined>();

/** The same record gives the same marker, which then need not be drawn again. */
function drawnOf(entry: LocationItem): Drawn | undefined {
  // Asks has() and not the value, because undefined is a result too: an entry without a valid
  // place would otherwise be converted at each render.
  if (!converted.has(entry)) converted.set(entry, convert(entry));
  return converted.get(entry);
}

export interface MarkersProps {
  scooterLocations: LocationItem[];
  zoneLocations: LocationItem[];
  /** Zones lie above the vehicles. */
  showParkingZone: boolean;
}

export function fetchPictures({ scooterLocations, zoneLocations }: Omit<MarkersProps, 'showParkingZone'>) {
  const isFilteredOut = presentFilter();
  const pictures = [...scooterLocations, ...zoneLocations].map((entry) => {
    const { item, caption } = drawnOf(entry) ?? {};
    // Entries that are not drawn and clusters give an empty object, which the filter on image
    // below removes.
    if (!item || caption) return {};
    const { image, width = 0, height = 0 } = GetMarkerSource(item, false, isFilteredOut(item)).marker;
    return { image, size: { width, height } };
  });
  return fetchPinPictures(pictures.filter(({ image }) => image));
}

interface AllMarkersProps {
  ref: Ref<Layer<MarkersProps>>;
  onSelect: (locationItem: LocationItem) => void;
}

/**
 * Built once, so these records stay the same objects and drawnOf converts them a single time.
 */
const DUMMIES: LocationItem[] = Object.values(ALL_DUMMY_MARKERS);

/** Vehicles, zones, and the markers that the map sets itself. During a ride only the rider's own vehicle matters. */
export function RenderAllMarkers({ ref, onSelect }: AllMarkersProps): ReactNode {
  const { scooterLocations = [], zoneLocations = [], showParkingZone = false } = useLayer(ref);
  if (IsServiceRegionPopupMode()) return null;
  const session = GetLocalCacheValue<number>('MAP_VIEW_SESSION_KEY') ?? 0;
  const isFilteredOut = presentFilter();
  // Starts empty at each render, so equal entries in the same order get the same numbers, and thus
  // the same keys, as before.
  const used = new Map<string, number>();

  const draw = (entries: LocationItem[], zIndex: number) =>
    entries.map((entry) => {
      const drawn = drawnOf(entry);
      if (!drawn) return null;
      const { item, caption } = drawn;
      // A marker keeps its place, but a cluster of the same name may stand elsewhere in the next view.
      const place = caption && `${item.location?.latitude},${item.location?.longitude}`;
      // A plain vehicle 123456 in session 0 becomes 0_123456__#0, whatever its place, so it
      // survives a move. A cluster 7 of 12 becomes 0_7_12_37.5,127#0, and its twin ends in #1. A
      // new session changes all keys and mounts the markers anew.
      const name = [session, item.id, caption?.text, place].join('_');
      // Two clusters may share their id.
      const count = used.get(name) ?? 0;
      used.set(name, count + 1);
      return (
        <KivoMarker
          key={`${name}#${count}`}
          locationItem={item}
          caption={caption}
          zIndex={zIndex}
          disabled={isFilteredOut(item)}
          onPress={onSelect}
        />
      );
    });

  // Vehicles and zones swap the heights 0 and 3, and the map's own markers stay above both at 4.
  return (
    <>
      {draw(IsCurrentRiding() ? [] : scooterLocations, showParkingZone ? 0 : 3)}
      {draw(zoneLocations, showParkingZone ? 3 : 0)}
      {draw(DUMMIES, 4)}
    </>
  );
}
