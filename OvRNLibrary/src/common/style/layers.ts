import { Platform, type ViewStyle } from 'react-native';

/**
 * Everything that is drawn over the whole app, from the lowest to the highest. Each layer must be drawn in this order
 * as well, since phones stack equal levels in drawing order.
 */
export const LAYERS = [
  'screens',
  'animation',
  'splash',
  'bottomSheet',
  'topMostPopup',
  'versionIndicator',
  'secondNavigator',
  'busy',
  'tooltip',
  'toast',
] as const;

export type Layer = (typeof LAYERS)[number];

/** The style key that stacks a view above its siblings. Elevation stacks nothing in a browser. */
export const ZINDEX: 'zIndex' | 'elevation' = Platform.OS === 'android' ? 'elevation' : 'zIndex';

/** Style that puts a view on its layer. */
export function layerStyle(layer: Layer): ViewStyle {
  return { [ZINDEX]: 100 + LAYERS.indexOf(layer) * 10 };
}

/** Cuts off what lies beyond the edges. A browser would scroll it into sight as soon as something there got the focus. */
export const clipped: ViewStyle = { overflow: (Platform.OS === 'web' ? 'clip' : 'hidden') as 'hidden' };
