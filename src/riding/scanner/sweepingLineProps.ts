import type { StyleProp, ViewStyle } from 'react-native';

export interface SweepingLineProps {
  /** How far it runs. */
  road: number;
  /** Milliseconds at each end. */
  pause: number;
  /** Milliseconds from one end to the other. */
  speed: number;
  /** The line at its upper end. */
  style: StyleProp<ViewStyle>;
}
