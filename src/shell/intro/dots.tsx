/*
 * Draws a row of page dots, in a fixed or an animated look. RenderDots makes one Dot for each page
 * and asks the caller's getTransform for the animated value of each style key; Dot then lays the
 * chosen look over the common one.
 */
import type { ReactNode } from 'react';
import { Animated, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';

/** The look of a dot, style by style, while its page is shown and while it is not. */
export type DotStyles = Record<string, { active: string | number; inactive: string | number }>;

type AnimatedStyle = Animated.AnimatedInterpolation<string | number>;

interface DotProps {
  dotStyle?: StyleProp<ViewStyle>;
  activeDotStyle?: StyleProp<ViewStyle>;
  animationStyle?: Record<string, AnimatedStyle>;
  isAnimationDotStyle?: boolean;
  active?: boolean;
}

/**
 * Later styles win. In animated mode the active flag is not read, because the interpolations
 * already carry both looks; otherwise activeDotStyle goes to the active dot alone.
 */
export const Dot = ({ dotStyle, activeDotStyle, animationStyle, isAnimationDotStyle, active }: DotProps) => (
  <Animated.View style={[styles.dot, dotStyle, isAnimationDotStyle ? animationStyle : active && activeDotStyle]} />
);

interface DotOptions {
  dotStyles?: StyleProp<ViewStyle>;
  activeDotStyles?: StyleProp<ViewStyle>;
  animationDotStyles?: DotStyles;
  isAnimationDotStyle?: boolean;
  getTransform: (dot: number, active: string | number, inactive: string | number) => AnimatedStyle;
}

/**
 * With index 1 and total 3, the dots 0, 1 and 2 come back and dot 1 is active. A total of 0 gives
 * an empty list.
 */
export function RenderDots(index: number, total: number, options: DotOptions): ReactNode[] {
  const { dotStyles, activeDotStyles, animationDotStyles = {}, isAnimationDotStyle, getTransform } = options;
  // An entry width: { active: 20, inactive: 10 } reaches dot 2 as width: getTransform(2, 20, 10).
  const looks = Object.entries(animationDotStyles);
  return Array.from({ length: total }, (_, dot) => (
    <Dot
      // A dot is its place.
      key={dot}
      active={dot === index}
      dotStyle={dotStyles}
      activeDotStyle={activeDotStyles}
      isAnimationDotStyle={isAnimationDotStyle}
      animationStyle={Object.fromEntries(
        looks.map(([key, { active, inactive }]) => [key, getTransform(dot, active, inactive)]),
      )}
    />
  ));
}

const styles = StyleSheet.create({
  dot: { width: 11, height: 11, borderRadius: 7, margin: 6, backgroundColor: '#CFF6DF' },
});
