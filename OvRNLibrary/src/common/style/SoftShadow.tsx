import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { COMMON_COLOR } from './palette';

export type SoftShadowProps = {
  /** How far the shadow reaches. */
  distance?: number;
  startColor?: string;
  offset?: readonly [number, number];
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A soft shadow around its content, strongest at the edge. */
export function SoftShadow({
  distance = 4,
  startColor = COMMON_COLOR.appShadow,
  offset = [0, 0],
  style,
  children,
}: SoftShadowProps): ReactNode {
  const [offsetX, offsetY] = offset;
  // The blur fades half inside, half outside of the grown edge, so that it ends at the distance.
  const shadow = { offsetX, offsetY, blurRadius: distance, spreadDistance: distance / 2, color: startColor };
  return <View style={[{ boxShadow: [shadow] }, style]}>{children}</View>;
}
