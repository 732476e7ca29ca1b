/*
 * Draws a view with gradient bands just outside its upper or lower edge. Each band is as high as
 * shadowHeight and is shifted out by the same amount, so it covers none of the view's own area.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Animated, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { BLACK } from '../../../../src/foundation/looks/colors';
import { byPlatform } from './constants';

export type ShadowProps = {
  style?: Animated.WithAnimatedValue<StyleProp<ViewStyle>>;
  topShadow?: boolean;
  bottomShadow?: boolean;
  shadowHeight?: number;
  /** "#" and six or eight digits. */
  shadowColor?: string;
  pointerEvents?: ViewStyle['pointerEvents'];
  children?: ReactNode;
};

/** A view with a soft band along its upper or lower edge. */
export function Shadow({
  style,
  topShadow = false,
  bottomShadow = true,
  shadowHeight = 2,
  shadowColor = BLACK + byPlatform('0C', '1F'),
  pointerEvents = 'auto',
  children,
}: ShadowProps): ReactNode {
  // Same colour with zero opacity, so the band fades without changing its hue: "#1234561F" becomes
  // "#12345600". A short form such as "#123" would not give a valid colour here.
  const clear = `${shadowColor.slice(0, 7)}00`;
  const band = { height: shadowHeight };
  return (
    <Animated.View style={[style, { pointerEvents }]}>
      {topShadow && (
        <LinearGradient colors={[clear, shadowColor]} style={[styles.band, band, { top: -shadowHeight }]} />
      )}
      {children}
      {bottomShadow && (
        <LinearGradient colors={[shadowColor, clear]} style={[styles.band, band, { bottom: -shadowHeight }]} />
      )}
    </Animated.View>
  );
}

/**
 * The bands take no touches, so whatever lies under them can still be pressed.
 */
const styles = StyleSheet.create({ band: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' } });
