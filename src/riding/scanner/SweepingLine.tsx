import { useContext, useEffect, useState, type ReactNode } from 'react';
import { Animated } from 'react-native';
import { Seen } from '../../platform/appState/seen';
import { startSweep } from './sweep';
import type { SweepingLineProps } from './sweepingLineProps';

/** Runs up and down by itself. The device moves it, so that the home keeps its thread for presses. */
export function SweepingLine({ road, pause, speed, style }: SweepingLineProps): ReactNode {
  const [place] = useState(() => new Animated.Value(0));
  const isSeen = useContext(Seen);
  useEffect(() => (isSeen ? startSweep(place, pause, speed) : undefined), [isSeen, place, pause, speed]);

  const translateY = place.interpolate({ inputRange: [0, 1], outputRange: [0, road] });
  const opacity = place.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0.5, 1, 0.5] });
  return <Animated.View style={[style, { transform: [{ translateY }], opacity }]} />;
}
