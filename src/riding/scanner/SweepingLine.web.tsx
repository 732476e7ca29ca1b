import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { SweepingLineProps } from './sweepingLineProps';

/** Browsers move it without a script, and not at all while another page covers it. */
export function SweepingLine({ road, pause, speed, style }: SweepingLineProps): ReactNode {
  const { height, backgroundColor, ...place } = StyleSheet.flatten(style);
  const time = { animationDuration: `${speed + pause}ms` } as ViewStyle;
  return (
    <View style={[place, styles.road, { height: road }, time]}>
      <View style={{ height, backgroundColor }} />
    </View>
  );
}

const styles = StyleSheet.create({
  // Its own height is what it moves by: keyframes know no other length of a single line.
  road: {
    animationKeyframes: {
      '0%': { transform: 'translateY(0)', opacity: 0.5 },
      '50%': { opacity: 1 },
      '100%': { transform: 'translateY(100%)', opacity: 0.5 },
    },
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  } as ViewStyle,
});
