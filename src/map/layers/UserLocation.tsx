import { useEffect, useState, type ReactNode } from 'react';
import { Animated, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { APP_IMAGES } from '../../foundation/looks/images';
import { GetCurrentLocation } from '../../foundation/place/location';
import { RegisterItemPresenter } from '../../foundation/refresh';
import { Pin } from '../../platform/map';
import type { PinHandle } from '../../platform/map/types';
import { GetCurrentHeading, SerUserLocationMarkerReference } from '../mapStore';

const SIZE = 118;
const ARROW_SIZE = 32;

/** So long after its last step a turn has come to its end. */
const REST = 500;

/** Whether any of the values is changing. A phone copies the marker onto its map again and again as long as it does. */
function useChanging(values: Animated.Value[]): boolean {
  const [isChanging, setChanging] = useState(false);
  useEffect(() => {
    let rest: ReturnType<typeof setTimeout> | undefined;
    const listeners = values.map((value) => {
      let last: number | undefined;
      const id = value.addListener(({ value: next }) => {
        // Each step of the camera tells the same heading again.
        if (next === last) return;
        last = next;
        setChanging(true);
        clearTimeout(rest);
        rest = setTimeout(() => setChanging(false), REST);
      });
      return () => value.removeListener(id);
    });
    return () => {
      clearTimeout(rest);
      listeners.forEach((stop) => stop());
    };
  }, [values]);
  return isChanging;
}

/** The rider: an arrow, or the cone of his view while the map turns with the device. Without a position nothing. */
export function RenderGoogleMapUserLocation(): ReactNode {
  const [start, setStart] = useState(GetCurrentLocation);
  const [pin, setPin] = useState<PinHandle | null>(null);
  const [values] = useState(() => [new Animated.Value(GetCurrentHeading()), new Animated.Value(0)]);
  const [rotateAnimatedValue, trackModeAnimatedValue] = values;
  const isChanging = useChanging(values);

  useEffect(() => {
    // Later positions move the marker without drawing it again.
    const forceUpdate = () => setStart((known) => known ?? GetCurrentLocation());
    return RegisterItemPresenter({
      reference: { forceUpdate },
      itemKey: 'INITIATE_LOCATION',
      componentName: 'UserLocation',
    });
  }, []);

  useEffect(() => {
    if (!pin) return undefined;
    SerUserLocationMarkerReference({ ref: pin, rotateAnimatedValue, trackModeAnimatedValue });
    return () => SerUserLocationMarkerReference(undefined);
  }, [pin, rotateAnimatedValue, trackModeAnimatedValue]);

  if (!start) return null;
  const rotate = rotateAnimatedValue.interpolate({ inputRange: [-360, 360], outputRange: ['-360deg', '360deg'] });
  const arrow = trackModeAnimatedValue.interpolate({ inputRange: [0, 1], outputRange: [1, 0] });
  const layer = (picture: unknown, size: number, opacity: Animated.WithAnimatedValue<number>) => (
    <Animated.Image
      source={picture as ImageSourcePropType}
      style={{ position: 'absolute', width: size, height: size, opacity, transform: [{ rotate }] }}
    />
  );
  return (
    <Pin ref={setPin} at={start} zIndex={1000} live={isChanging}>
      <View style={styles.marker}>
        {layer(APP_IMAGES.MAP_USER_LOCATION_HEADING, SIZE, trackModeAnimatedValue)}
        {layer(APP_IMAGES.MAP_USER_LOCATION_ARROW, ARROW_SIZE, arrow)}
      </View>
    </Pin>
  );
}

const styles = StyleSheet.create({
  marker: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
});
