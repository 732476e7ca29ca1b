export type HapticType =
  | 'selection'
  | 'impactLight'
  | 'impactMedium'
  | 'impactHeavy'
  | 'notificationSuccess'
  | 'notificationWarning'
  | 'notificationError';

/** Haptic feedback and vibration. `haptics` of this folder. Silent where the device has none. */
export interface Haptics {
  play(type: HapticType): void;
  /** Milliseconds; without them the device's own default. */
  vibrate(duration?: number): void;
}
