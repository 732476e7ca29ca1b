import type { StyleProp, ViewStyle } from 'react-native';

/** Props of `Video`. */
export type VideoProps = {
  source: { uri: string } | number;
  paused?: boolean;
  repeat?: boolean;
  muted?: boolean;
  resizeMode?: 'contain' | 'cover' | 'stretch';
  controls?: boolean;
  onEnd?: () => void;
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
};
