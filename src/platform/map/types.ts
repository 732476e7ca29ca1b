import type { ReactNode, Ref } from 'react';
import type { LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native';

export type LatLng = { latitude: number; longitude: number };
export type Region = LatLng & { latitudeDelta: number; longitudeDelta: number };
export type Edges = { top: number; right: number; bottom: number; left: number };
export type Point = { x: number; y: number };

/** `zoom` as Google counts it, `heading` from 0 to 360. */
export type Camera = { center: LatLng; heading: number; zoom: number };

export type Move = { region: Region; heading: number; zoom: number; isGesture: boolean };

export type MapHandle = {
  animateCamera(to: Partial<Camera>, duration: number): void;
  setCamera(to: Partial<Camera>): void;
  animateToRegion(region: Region, duration: number): void;
  setPadding(edges: Edges): void;
  /** Where a position lies on the map view, in points from its top left corner. */
  pointFor(position: LatLng): Promise<Point>;
};

/**
 * Props of `MapSurface`. `Area`, `Path` and `Pin` are its children, at any depth. `preloadMap()` fetches the code that
 * draws it, before the first map is needed.
 */
export type MapSurfaceProps = {
  initialRegion: Region;
  minZoom?: number;
  maxZoom?: number;
  padding?: Edges;
  /** The handle once the map is ready, null when it goes. */
  onAttach?: (handle: MapHandle | null) => void;
  onMove?: (move: Move) => void;
  /** Also once at the start, with the true bounds. */
  onMoveEnd?: (move: Move) => void;
  /** A press on the ground or an area, not on a pin. */
  onPress?: (press: { position: LatLng; point: Point }) => void;
  onLayout?: (event: LayoutChangeEvent) => void;
  /** The code that draws the map got lost on the way, and is asked for again. */
  onDelay?: () => void;
  /** The map cannot be drawn here. */
  onError?: (text: string) => void;
  /** What screen readers call it. Phones know by themselves. */
  label?: string;
  /** Let the rider turn the map. Default true. */
  canRotate?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

export type AreaProps = {
  points: LatLng[];
  holes?: LatLng[][];
  fill?: string;
  border?: string;
  borderWidth?: number;
  zIndex?: number;
};

export type PathProps = { points: LatLng[]; color: string; width: number; zIndex?: number };

export type PinHandle = { moveTo(position: LatLng, duration: number): void };

/** What `fetchPinPictures(pictures)` gets. It ends once the map can draw them all; those that cannot be had count, too. */
export type PinPictures = Pick<PinProps, 'image' | 'size'>[];

/**
 * Props of `Pin`: a picture, or drawn content as its child. Pictures are far cheaper. Drawn content shows its own with React
 * Native's `Image`: Android's map copies the content, and the app ends where another component holds a picture.
 */
export type PinProps = {
  ref?: Ref<PinHandle>;
  at: LatLng;
  image?: number | string | { uri: string };
  /** Needed for pictures. Phones draw packaged ones in the size in which they are packaged. */
  size?: { width: number; height: number };
  /** Which point of the content stands on the position, from 0, 0 (top left) to 1, 1. Default 0.5, 0.5. */
  anchor?: Point;
  zIndex?: number;
  /** The drawn content changes by itself, as animated views do. */
  live?: boolean;
  opacity?: number;
  /** What the pin is, for screen readers. */
  label?: string;
  /** Without it the pin lets presses through. */
  onPress?: () => void;
  children?: ReactNode;
};
