import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Easing, Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { absoluteFillObject } from '../../../../src/foundation/looks/styles';
import { pressedByKey } from '../base/keys';
import { NATIVE_DRIVER } from '../overlays/animate';
import { COMMON_COLOR } from '../style/palette';

export type ToggleSize = {
  width?: number;
  /** Space between the track's edge and the knob at rest, unless `translateX` leaves another. */
  padding?: number;
  circleWidth?: number;
  circleHeight?: number;
  /** How far the knob travels; by default to the other end of the track. */
  translateX?: number;
};

export type ToggleSwitchProps = {
  value?: boolean;
  onToggle?: (isOn: boolean) => void;
  size?: ToggleSize;
  /** Follows the knob from 0 (off) to 1 (on), for whatever else should move with it. */
  animatedValue?: Animated.Value;
  trackStyle?: StyleProp<ViewStyle>;
  circleStyle?: StyleProp<ViewStyle>;
  /** Drawn on the track, below the knob. */
  trackChild?: ReactNode;
  /** Drawn on the knob. */
  circleChild?: ReactNode;
  accessibilityLabel?: string;
};

const TURN_TIME = 180;

/** A switch whose track and knob can carry texts. It shows `value`; the caller draws it again after a toggle. */
export function ToggleSwitch({
  value = false,
  onToggle,
  size = {},
  animatedValue,
  trackStyle,
  circleStyle,
  trackChild,
  circleChild,
  accessibilityLabel,
}: ToggleSwitchProps): ReactNode {
  const { width = 50, padding = 3, circleWidth = 24, circleHeight = 24 } = size;
  const travel = size.translateX ?? width - circleWidth - 2 * padding;
  /** The same space at both ends of the way. */
  const left = (width - circleWidth - travel) / 2;
  const [own] = useState(() => new Animated.Value(value ? 1 : 0));
  const turned = animatedValue ?? own;

  useEffect(() => {
    const animation = Animated.timing(turned, {
      toValue: value ? 1 : 0,
      duration: TURN_TIME,
      easing: Easing.out(Easing.quad),
      useNativeDriver: NATIVE_DRIVER,
    });
    animation.start();
    return () => animation.stop();
  }, [turned, value]);

  const toggle = () => onToggle?.(!value);
  const height = circleHeight + 2 * Math.min(padding, 3);
  return (
    <Pressable
      role="switch"
      aria-checked={value}
      aria-disabled={!onToggle}
      aria-label={accessibilityLabel}
      disabled={!onToggle}
      onPress={toggle}
      {...pressedByKey(' ', toggle)}
      style={[styles.track, { width, height, borderRadius: height / 2 }, trackStyle]}
    >
      <Animated.View style={[styles.on, { backgroundColor: COMMON_COLOR.buttonSelect, opacity: turned }]} />
      {trackChild}
      <Animated.View
        style={[
          styles.circle,
          { width: circleWidth, height: circleHeight, borderRadius: circleHeight / 2, left },
          { transform: [{ translateX: turned.interpolate({ inputRange: [0, 1], outputRange: [0, travel] }) }] },
          circleStyle,
        ]}
      >
        {circleChild}
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  track: { justifyContent: 'center', overflow: 'hidden', backgroundColor: '#DDE0E4' },
  on: absoluteFillObject,
  circle: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
    boxShadow: '0 1px 3px #00000040',
  },
});
