import { useContext, useEffect, useState, type ReactNode } from 'react';
import { Animated } from 'react-native';
import { Seen } from '../../platform/appState/seen';
import type { SweepingLineProps } from './sweepingLineProps';

/** Runs up and down by itself. The device moves it, so that the home keeps its thread for presses. */
export function SweepingLine({ road, pause, speed, style }: SweepingLineProps): ReactNode {
  const [place] = useState(() => new Animated.Value(0));
  const isSeen = useContext(Seen);
  useEffect(() => {
    if (!isSeen) return undefined;
    const sweep = (toValue: number) => [
      Animated.delay(pause),
      Animated.timing(place, { toValue, duration: speed, useNativeDriver: true }),
    ];
    const loop = Animated.loop(Animated.sequence([...sweep(1), ...sweep(0)]));
    loop.start();
    return () => loop.stop();
  }, [isSeen, place, pause, speed]);

  const translateY = place.interpolate({ inputRange: [0, 1], outputRange: [0, road] });
  const opacity = place.interpolate({ inputRange: [0, 0.5, 1], outputRange: [0.5, 1, 0.5] });
  return <Animated.View style={[style, { transform: [{ translateY }], opacity }]} />;
}
