import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { PixelRatio, Platform } from 'react-native';
import MapView, {
  type MapMarker,
  type MapPolygon,
  type MapPressEvent,
  Marker,
  type PoiClickEvent,
  Polygon,
  Polyline,
  PROVIDER_GOOGLE,
  type Region as GoogleRegion,
} from 'react-native-maps';
import type { AreaProps, LatLng, MapSurfaceProps, Move, PathProps, PinProps } from './types';

const STYLE = ['poi', 'transit'].map((featureType) => ({ featureType, stylers: [{ visibility: 'off' }] }));

/** Android gives the place of a press in pixels of the screen. */
const PIXELS = Platform.OS === 'android' ? PixelRatio.get() : 1;

/** The code for maps is part of the app here. */
export function preloadMap(): void {}

export function MapSurface(props: MapSurfaceProps) {
  const map = useRef<MapView>(null);
  const asking = useRef(false);
  const current = useRef(props);
  const [padding, setPadding] = useState(props.padding);

  useEffect(() => {
    current.current = props;
  });
  useEffect(() => () => current.current.onAttach?.(null), []);

  /** The library tells region and gesture; heading and zoom have to be asked for. */
  async function report(region: GoogleRegion, isGesture: boolean, tell: 'onMove' | 'onMoveEnd') {
    // One question at a time while the map moves, but always one after the end.
    if (tell === 'onMove' && (asking.current || !current.current.onMove)) return;
    asking.current = true;
    try {
      const camera = await map.current?.getCamera();
      if (!camera) return;
      const move: Move = { region, heading: (camera.heading + 360) % 360, zoom: camera.zoom ?? 0, isGesture };
      current.current[tell]?.(move);
    } finally {
      asking.current = false;
    }
  }

  const press = ({ nativeEvent }: MapPressEvent | PoiClickEvent) => {
    if ('action' in nativeEvent && nativeEvent.action === 'marker-press') return;
    const { coordinate, position = { x: 0, y: 0 } } = nativeEvent;
    props.onPress?.({ position: coordinate, point: { x: position.x / PIXELS, y: position.y / PIXELS } });
  };

  const ready = () =>
    props.onAttach?.({
      animateCamera: (to, duration) => map.current?.animateCamera(to, { duration }),
      setCamera: (to) => map.current?.setCamera(to),
      animateToRegion: (region, duration) => map.current?.animateToRegion(region, duration),
      setPadding,
      async pointFor(position) {
        if (!map.current) throw new Error('The map has closed');
        return map.current.pointForCoordinate(position);
      },
    });

  return (
    <MapView
      ref={map}
      provider={PROVIDER_GOOGLE}
      initialRegion={props.initialRegion}
      minZoomLevel={props.minZoom}
      maxZoomLevel={props.maxZoom}
      mapPadding={padding}
      customMapStyle={STYLE}
      rotateEnabled={props.canRotate ?? true}
      pitchEnabled={false}
      moveOnMarkerPress={false}
      showsBuildings={false}
      showsCompass={false}
      showsIndoorLevelPicker={false}
      showsIndoors={false}
      showsMyLocationButton={false}
      showsPointsOfInterests={false}
      toolbarEnabled={false}
      zoomControlEnabled={false}
      onMapReady={ready}
      onLayout={props.onLayout}
      onPress={press}
      onPoiClick={press}
      onRegionChange={(region, { isGesture }) => void report(region, isGesture ?? false, 'onMove')}
      onRegionChangeComplete={(region, { isGesture }) => void report(region, isGesture ?? false, 'onMoveEnd')}
      style={props.style}
    >
      {props.children}
    </MapView>
  );
}

export function Area({ points, holes, fill, border, borderWidth = 1, zIndex }: AreaProps) {
  const polygon = useRef<MapPolygon>(null);
  useEffect(() => {
    // On iOS the map drops the fill that a polygon is born with.
    polygon.current?.setNativeProps({ fillColor: fill });
  }, [fill]);
  return (
    <Polygon
      ref={polygon}
      coordinates={points}
      holes={holes}
      fillColor={fill}
      strokeColor={border ?? 'transparent'}
      strokeWidth={borderWidth}
      zIndex={zIndex}
      tappable={false}
    />
  );
}

export function Path({ points, color, width, zIndex }: PathProps) {
  return <Polyline coordinates={points} strokeColor={color} strokeWidth={width} lineCap="round" zIndex={zIndex} />;
}

const MIDDLE = { x: 0.5, y: 0.5 };

export function Pin({ ref, at, image, size, anchor = MIDDLE, live = false, label, children, ...props }: PinProps) {
  const marker = useRef<MapMarker>(null);
  const [moved, setMoved] = useState<{ from: LatLng; to: LatLng }>();
  const [drawn, setDrawn] = useState(false);

  useImperativeHandle(
    ref,
    () => ({
      moveTo(position, duration) {
        // Only Android's markers move by themselves.
        if (Platform.OS === 'android') marker.current?.animateMarkerToCoordinate(position, duration);
        else setMoved({ from: at, to: position });
      },
    }),
    [at],
  );

  // A new place in the props ends the move from the old one.
  const same = moved?.from.latitude === at.latitude && moved.from.longitude === at.longitude;
  const source = typeof image === 'string' ? { uri: image } : image;
  return (
    <Marker
      ref={marker}
      coordinate={same ? moved.to : at}
      anchor={anchor}
      // Packaged pictures are drawn faster as icons; only the other way takes an address.
      {...(typeof source === 'number' ? { icon: source } : { image: source })}
      zIndex={props.zIndex}
      opacity={props.opacity}
      tappable={props.onPress !== undefined}
      onPress={props.onPress}
      accessibilityLabel={label}
      // Drawn content stays blank unless the map watches it until its first layout.
      tracksViewChanges={live || (children !== undefined && !drawn)}
      onLayout={() => setTimeout(() => setDrawn(true), 500)}
      style={size}
    >
      {children}
    </Marker>
  );
}
