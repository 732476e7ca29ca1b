import { Animated, View, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';

type Props = {
  /** Scroll position in pages: 1.5 lies between the second and the third. */
  position: Animated.AnimatedInterpolation<number>;
  count: number;
  size: number;
  /** How much wider the dot of the current page is. */
  activeRatio?: number;
  color: ColorValue;
  style?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
};

/** One dot for each page, following the finger. */
export function PageDots({ position, count, size, activeRatio = 1, color, style, dotStyle }: Props) {
  const around = (index: number, beside: number, here: number) =>
    position.interpolate({
      inputRange: [index - 1, index, index + 1],
      outputRange: [beside, here, beside],
      extrapolate: 'clamp',
    });
  const dots = Array.from({ length: count }, (_, index) => (
    <Animated.View
      // A dot is its place.
      key={index}
      style={[
        { height: size, margin: size / 2, borderRadius: size / 2, backgroundColor: color },
        { width: around(index, size, size * activeRatio), opacity: around(index, 0.3, 1) },
        dotStyle,
      ]}
    />
  ));
  return (
    <View aria-hidden style={[{ flexDirection: 'row', alignItems: 'center', justifyContent: 'center' }, style]}>
      {dots}
    </View>
  );
}
