/*
 * Shows the map on phones through react-native-maps. Pins rendered as children draw nothing where
 * they stand: they put their markers into one Features object, found through context, and
 * FeatureLayer renders that list inside the library's map. Moves and presses go the other way,
 * through report and press to the callbacks in the props. The handle that steers the camera is
 * given out once the map is ready and taken back with null at unmounting.
 */
import { useEffect, useRef, useState } from 'react';
import { PixelRatio, Platform, StyleSheet, View } from 'react-native';
import MapView, {
  type MapPressEvent,
  type PoiClickEvent,
  PROVIDER_GOOGLE,
  type Region as GoogleRegion,
} from 'react-native-maps';
import { FeatureLayer, Features, FeaturesContext } from './phone/features';
import { LETS_PRESSES_THROUGH } from './phone/Pin';
import { isPlace, isRegion, soundCamera } from './places';
import type { MapSurfaceProps, Move } from './types';

export { Pin } from './phone/Pin';
export { fetchPinPictures } from './phone/pinPicture';
export { Area, Path } from './phone/shapes';

const STYLE = ['poi', 'transit'].map((featureType) => ({ featureType, stylers: [{ visibility: 'off' }] }));

/** Android gives the place of a press in pixels of the screen. */
const PIXELS = Platform.OS === 'android' ? PixelRatio.get() : 1;

/** The code for maps is part of the app here. */
export function preloadMap(): void {}

export function MapSurface(props: MapSurfaceProps) {
  const map = useRef<MapView>(null);
  // True while the library is being asked for its camera; further onMove reports are dropped
  // meanwhile.
  const asking = useRef(false);
  // The props of the last render, for code that runs later than the render that made it: report
  // after its await, and the cleanup.
  const current = useRef(props);
  // The prop counts only at the start; after that the padding changes through the handle alone.
  const [padding, setPadding] = useState(props.padding);
  const [features] = useState(() => new Features());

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
      // The remainder keeps the heading from 0 up to 360: -90 becomes 270, and 360 becomes 0.
      const move: Move = { region, heading: (camera.heading + 360) % 360, zoom: camera.zoom ?? 0, isGesture };
      current.current[tell]?.(move);
    } catch {
      // The map has closed meanwhile.
    } finally {
      asking.current = false;
    }
  }

  const press = ({ nativeEvent }: MapPressEvent | PoiClickEvent) => {
    const { action, id } = nativeEvent as { action?: string; id?: string };
    // A press on a pin arrives here too. It counts as one on the ground only if the pin bears the
    // identifier that Pin gives on Android where there is no onPress.
    if (action === 'marker-press' && id !== LETS_PRESSES_THROUGH) return;
    const { coordinate, position = { x: 0, y: 0 } } = nativeEvent;
    // At a pixel ratio of 2 on Android, a press at 20, 40 is told as 10, 20.
    props.onPress?.({ position: coordinate, point: { x: position.x / PIXELS, y: position.y / PIXELS } });
  };

  const ready = () =>
    props.onAttach?.({
      // The library takes no duration for half a second.
      animateCamera: (to, duration) =>
        duration > 0
          ? map.current?.animateCamera(soundCamera(to), { duration })
          : map.current?.setCamera(soundCamera(to)),
      setCamera: (to) => map.current?.setCamera(soundCamera(to)),
      animateToRegion(region, duration) {
        if (isRegion(region)) map.current?.animateToRegion(region, duration);
      },
      setPadding,
      // Being async, it turns the throw into a rejected promise; the camera methods above do
      // nothing once the map is gone.
      async pointFor(position) {
        if (!map.current || !isPlace(position)) throw new Error('The map has closed, or there is no such place');
        return map.current.pointForCoordinate(position);
      },
    });

  return (
    <View style={props.style} onLayout={props.onLayout}>
      <MapView
        ref={map}
        provider={PROVIDER_GOOGLE}
        initialRegion={props.initialRegion}
        minZoomLevel={props.minZoom}
        maxZoomLevel={props.maxZoom}
        mapPadding={padding}
        customMapStyle={STYLE}
        userInterfaceStyle="light"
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
        onPress={press}
        onPoiClick={press}
        onRegionChange={(region, { isGesture }) => void report(region, isGesture ?? false, 'onMove')}
        onRegionChangeComplete={(region, { isGesture }) => void report(region, isGesture ?? false, 'onMoveEnd')}
        style={StyleSheet.absoluteFill}
      >
        <FeatureLayer features={features} />
      </MapView>
      <FeaturesContext value={features}>{props.children}</FeaturesContext>
    </View>
  );
}
