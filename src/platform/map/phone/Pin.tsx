import { type RefObject, useEffect, useId, useImperativeHandle, useRef, useState, useSyncExternalStore } from 'react';
import { Platform, type ViewStyle } from 'react-native';
import { type MapMarker, Marker } from 'react-native-maps';
import { appState } from '../../appState';
import { screenReader } from '../../screenReader';
import { isPlace, walk } from '../places';
import type { LatLng, PinHandle, PinProps } from '../types';
import { useFeature } from './features';
import { type PinPicture, usePinPicture } from './pinPicture';
import { UNSORTED } from './shapes';

const MIDDLE = { x: 0.5, y: 0.5 };

/** Below every pin that takes presses: Android's map gives a press to the topmost pin, whether it wants it or not. */
const OUT_OF_THE_WAY = -1_000_000;
/** Name of the pins whose presses belong to the ground. */
export const LETS_PRESSES_THROUGH = 'through';

/** Android takes the size of drawn content from the layout; iOS measures it, and wants it in the corner. */
const drawnStyle = () => Platform.select<ViewStyle>({ android: { position: 'static', alignSelf: 'flex-start' } });

/** Where a pin is. It outlives the pin on the map, which is made anew at times. */
class Place implements PinHandle {
  private stop = () => {};
  private tell: (at: LatLng) => void = () => {};

  constructor(public at: LatLng) {}

  moveTo(position: LatLng, duration: number): void {
    if (!isPlace(position)) return;
    this.stop();
    this.stop = walk(this.at, position, duration, (at) => {
      this.at = at;
      this.tell(at);
    });
  }

  follow(tell: (at: LatLng) => void): () => void {
    this.tell = tell;
    tell(this.at);
    return () => {
      this.tell = () => {};
    };
  }
}

const TIME_TO_LOAD = 150;
const drawnBefore = new Set<PinPicture | string>();

/** The map shows its own red pin until a picture is there, so a new one waits out of sight for a moment. */
function useArrival(picture: PinPicture | undefined): boolean {
  const name = typeof picture === 'object' ? picture.uri : picture;
  const isThere =
    name === undefined || (Platform.OS === 'android' && (typeof name === 'number' || drawnBefore.has(name)));
  const [hasArrived, setArrived] = useState(isThere);
  useEffect(() => {
    if (hasArrived || name === undefined) return;
    const timer = setTimeout(() => {
      drawnBefore.add(name);
      setArrived(true);
    }, TIME_TO_LOAD);
    return () => clearTimeout(timer);
  }, [hasArrived, name]);
  return hasArrived;
}

const FRAME = 100;
const TIME_TO_SETTLE = 500;

/** Drawn content is copied onto the map: as long as it may change it has to be watched. */
function useWatch(marker: RefObject<MapMarker | null>, live: boolean, content: PinProps['children']): boolean {
  const [settled, setSettled] = useState<PinProps['children']>();
  const isWatched = live || settled !== content;
  useEffect(() => {
    if (!isWatched) return;
    // Android stops watching as soon as no view changes its size.
    const redraw = () => appState.current() === 'active' && marker.current?.redraw();
    const frames = Platform.OS === 'android' ? setInterval(redraw, FRAME) : undefined;
    const end = setTimeout(() => setSettled(() => content), TIME_TO_SETTLE);
    return () => {
      clearInterval(frames);
      clearTimeout(end);
    };
  }, [isWatched, content, marker]);
  return isWatched;
}

type MarkedProps = Omit<PinProps, 'ref' | 'at' | 'image' | 'size'> & { place: Place; picture?: PinPicture };

function Marked({ place, picture, anchor = MIDDLE, opacity = 1, live = false, children, ...props }: MarkedProps) {
  const marker = useRef<MapMarker>(null);
  const [at, setAt] = useState(place.at);
  const hasArrived = useArrival(picture);
  const isWatched = useWatch(marker, live, children);
  useEffect(() => place.follow(setAt), [place]);
  const isHeard = useSyncExternalStore(screenReader.onChange, screenReader.isOn);

  return (
    <Marker
      ref={marker}
      coordinate={at}
      anchor={anchor}
      {...(Platform.OS === 'android'
        ? { image: picture, identifier: props.onPress ? undefined : LETS_PRESSES_THROUGH }
        : { icon: picture, tappable: props.onPress !== undefined })}
      opacity={hasArrived ? opacity : 0}
      zIndex={props.zIndex}
      onPress={props.onPress}
      accessibilityLabel={props.label}
      // The map reads out nothing else of a pin. A press shows it in a bubble, too, which is for nobody who sees the pin.
      title={isHeard ? props.label : undefined}
      tracksViewChanges={isWatched}
      style={picture ? UNSORTED : drawnStyle()}
    >
      {children}
    </Marker>
  );
}

export function Pin({ ref, at, image, size, zIndex = 0, children, ...props }: PinProps) {
  const id = useId();
  const picture = usePinPicture(image, size);
  const [place] = useState(() => new Place(at));
  useImperativeHandle(ref, () => place, [place]);
  useEffect(
    () => place.moveTo({ latitude: at.latitude, longitude: at.longitude }, 0),
    [place, at.latitude, at.longitude],
  );

  const order = Platform.OS === 'android' && !props.onPress ? zIndex + OUT_OF_THE_WAY : zIndex;
  const isDrawn = isPlace(at) && (picture !== undefined || children !== undefined);
  const drawn = (
    <Marked {...props} place={place} picture={picture} zIndex={order}>
      {picture ? undefined : children}
    </Marked>
  );
  // Android's map takes the order of a pin only when it is made.
  useFeature(Platform.OS === 'android' ? `${id}${order}` : id, isDrawn ? { drawn } : null);
  return null;
}
