import { useEffect, useState, type ReactNode } from 'react';
import { Animated, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { NATIVE_DRIVER } from '../../../OvRNLibrary/src/common/overlays/animate';
import { APP_IMAGES } from '../../foundation/looks/images';
import { GetCurrentLocation } from '../../foundation/place/location';
import { onRefresh } from '../../foundation/refresh';
import { Pin } from '../../platform/map';
import type { PinHandle } from '../../platform/map/types';
import { GetCurrentHeading, SerUserLocationMarkerReference } from '../mapStore';
import { turnBetween } from '../rules/camera';

const SIZE = 118;
const ARROW_SIZE = 32;

/** So long after its last step a turn has come to its end. */
const REST = 500;

/** Degrees that a hand trembles by. */
const TREMBLING = 3;

const isTurn = (from: number, to: number) => turnBetween(from, to) > TREMBLING;
const isOther = (from: number, to: number) => from !== to;

/** Whether the value is changing. A phone copies the marker onto its map again and again as long as it does. */
function useChanging(value: Animated.Value, isChange: typeof isOther): boolean {
  const [isChanging, setChanging] = useState(false);
  useEffect(() => {
    let rest: ReturnType<typeof setTimeout> | undefined;
    let last: number | undefined;
    const id = value.addListener(({ value: next }) => {
      // Each step of the camera tells the same heading again.
      if (last !== undefined && !isChange(last, next)) return;
      last = next;
      setChanging(true);
      clearTimeout(rest);
      rest = setTimeout(() => setChanging(false), REST);
    });
    return () => {
      clearTimeout(rest);
      value.removeListener(id);
    };
  }, [value, isChange]);
  return isChanging;
}

/** Phones turn the picture themselves: the compass tells of a turn many times a second. */
const createValue = (value: number) => new Animated.Value(value, { useNativeDriver: NATIVE_DRIVER });

/** The rider: an arrow, or the cone of his view while the map turns with the device. Without a position nothing. */
export function RenderGoogleMapUserLocation(): ReactNode {
  const [start, setStart] = useState(GetCurrentLocation);
  const [pin, setPin] = useState<PinHandle | null>(null);
  const [rotateAnimatedValue] = useState(() => createValue(GetCurrentHeading()));
  const [trackModeAnimatedValue] = useState(() => createValue(0));
  const isTurning = useChanging(rotateAnimatedValue, isTurn);
  const isFading = useChanging(trackModeAnimatedValue, isOther);

  // Later positions move the marker without drawing it again.
  useEffect(() => onRefresh('INITIATE_LOCATION', () => setStart((known) => known ?? GetCurrentLocation())), []);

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
    <Pin ref={setPin} at={start} zIndex={1000} live={isTurning || isFading}>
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
