import type { StyleProp, ViewStyle } from 'react-native';

/** Props of `KeyboardSpacer`, an empty view that is as high as the keyboard on the screen. */
export type KeyboardSpacerProps = {
  /** Added to the height while the keyboard shows. */
  topSpacing?: number;
  onToggle?: (shown: boolean, height: number) => void;
  style?: StyleProp<ViewStyle>;
};
