import { useRef, useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, type LayoutChangeEvent } from 'react-native';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { app } from '../../foundation/appFunctions';
import {
  DEFAULT_LOCATION,
  MAP_DEFAULT_ZOOM_RATIO,
  MAP_MAX_ZOOM_RATIO,
  MAP_MIN_ZOOM_RATIO,
} from '../../foundation/place/geo';
import { GetScriptData } from '../../foundation/scriptDocument';
import { isValidLocation, type Location } from '../../foundation/values';
import type { MapHandle, MapSurfaceProps, Move, Region } from '../../platform/map/types';
import {
  RenderGeoFenceArea,
  RenderNoParkingZone,
  RenderServiceArea,
  RenderTracePath,
  type GeoFenceAreaProps,
  type NoParkingZoneProps,
  type ServiceAreaProps,
  type TracePathProps,
} from '../layers/areas';
import { RenderAllMarkers, type MarkersProps } from '../layers/markers';
import { RenderGoogleMapUserLocation } from '../layers/UserLocation';
import type { Layer } from '../layers/useLayer';
import { MapOrWords } from '../MapOrWords';
import {
  GetLocationTrackingMode,
  LocationTrackingMode,
  MapDraggingReason,
  SetCameraHeading,
  type DraggingReason,
} from '../mapStore';
import { CommonRegion } from '../rules/camera';
import type { CameraRegion, LocationItem } from '../types';
import { GoMyLocation, registerCamera } from './cameraCommands';

interface Props {
  initLocation?: Location;
  onLayout: (event: LayoutChangeEvent) => void;
  onCameraChange: (region: CameraRegion) => void;
  onMapClick: NonNullable<MapSurfaceProps['onPress']>;
  onDragMap: (reason: DraggingReason) => void;
  onSelectMarker: (locationItem: LocationItem) => void;
  SetServiceAreaRef: Ref<Layer<ServiceAreaProps>>;
  SetNoParkingZoneRef: Ref<Layer<NoParkingZoneProps>>;
  SetGeoFenceAreaRef: Ref<Layer<GeoFenceAreaProps>>;
  SetTracePathRef: Ref<Layer<TracePathProps>>;
  SetAllMarkersRef: Ref<Layer<MarkersProps>>;
}

const OPENING_EXTENT = 0.008;
const LONGEST_WAIT = 1000;

/** Where a map opens that nobody gave a place: the last one that the rider looked at. */
let lastSeen: Location = DEFAULT_LOCATION;

/** The map with its layers. None of its camera's movements draws anything of it anew. */
export function RenderGoogleMap(props: Props): ReactNode {
  const [initialRegion] = useState<Region>(() => ({
    ...(isValidLocation(props.initLocation) ? props.initLocation : lastSeen),
    latitudeDelta: OPENING_EXTENT,
    longitudeDelta: OPENING_EXTENT,
  }));
  const zoom = useRef(MAP_DEFAULT_ZOOM_RATIO);
  const releaseCamera = useRef<() => void>(undefined);
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);

  const attach = (map: MapHandle | null) => {
    releaseCamera.current?.();
    releaseCamera.current = map ? registerCamera(map, () => zoom.current) : undefined;
    clearTimeout(waiting.current);
    if (!map) return;
    // The first vehicles wait for a first view, also where the map comes to rest without a word.
    waiting.current = setTimeout(() => report(initialRegion), LONGEST_WAIT);
    // A map that is opened begins with the rider in its middle, wherever an earlier one was dragged to.
    const trackingMode = GetLocationTrackingMode() || LocationTrackingMode.LocationTrackingPosition;
    GoMyLocation({ trackingMode });
  };

  const follow = (move: Move) => {
    zoom.current = move.zoom;
    SetCameraHeading(move.heading, false);
    props.onDragMap(move.isGesture ? MapDraggingReason.MapChangedByGesture : MapDraggingReason.MapChangedByAPI);
  };

  const report = (region: Parameters<typeof CommonRegion>[0]) => {
    const camera = CommonRegion(region);
    if (!isValidLocation(camera)) return;
    lastSeen = { latitude: camera.latitude, longitude: camera.longitude };
    props.onCameraChange(camera);
  };

  const rest = ({ region, heading, zoom: reached }: Move) => {
    clearTimeout(waiting.current);
    zoom.current = reached;
    SetCameraHeading(heading, true);
    report({ ...region, heading, zoom: reached });
  };

  const settings = GetScriptData('MAP_INFO', 'map_info');
  return (
    <MapOrWords
      initialRegion={initialRegion}
      minZoom={settings?.min_zoom_level ?? MAP_MIN_ZOOM_RATIO}
      maxZoom={settings?.max_zoom_level ?? MAP_MAX_ZOOM_RATIO}
      padding={{ top: 0, left: 20, right: 20, bottom: Math.max(GetIPhoneXBottomSpace(), 40) }}
      onAttach={attach}
      onMove={follow}
      onMoveEnd={rest}
      onPress={props.onMapClick}
      onLayout={props.onLayout}
      // The buttons need no map: the cover over them goes.
      onDelay={() => app.CheckMapState({ loadedAllMarker: true, loadedServiceArea: true })}
      // Where no map can be drawn, buttons and cards still work, and they wait for a first view.
      onError={() => report(initialRegion)}
      style={styles.map}
    >
      <RenderServiceArea ref={props.SetServiceAreaRef} />
      <RenderNoParkingZone ref={props.SetNoParkingZoneRef} />
      <RenderGeoFenceArea ref={props.SetGeoFenceAreaRef} />
      <RenderTracePath ref={props.SetTracePathRef} />
      <RenderAllMarkers ref={props.SetAllMarkersRef} onSelect={props.onSelectMarker} />
      <RenderGoogleMapUserLocation />
    </MapOrWords>
  );
}

const styles = StyleSheet.create({ map: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } });
