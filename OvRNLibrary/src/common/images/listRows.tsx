import type { ReactNode } from 'react';
import { Animated, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { BLACK } from '../../../../src/foundation/looks/colors';
import { isValidString } from '../../../../src/foundation/values';
import { SafeMountPureComponent } from '../base/SafeMountComponent';
import { RenderIndicator } from '../overlays/indicator';
import { rowCenter } from '../style/constants';
import { COMMON_COLOR } from '../style/palette';
import { DefaultS, DefaultT, fromNowDarkText, LightText } from '../style/textStyles';
import { StyledText } from '../text/StyledText';

export type NoMoreItemViewProps = {
  message?: string;
  /** Shown when `message` is empty. */
  styledMessage?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** What an empty list says. */
export class NoMoreItemView extends SafeMountPureComponent<NoMoreItemViewProps> {
  static componentName = 'NoMoreItemView';

  render(): ReactNode {
    const { message, styledMessage, style, textStyle } = this.props;
    return (
      <View style={[styles.noMore, style]}>
        <StyledText fontScaling style={[DefaultS, DefaultT, LightText, styles.noMoreText, textStyle]}>
          {message || styledMessage}
        </StyledText>
      </View>
    );
  }
}

/** The spinner at the end of a list that is still loading. */
export class LoadMoreIndicator extends SafeMountPureComponent<{ style?: StyleProp<ViewStyle> }> {
  static componentName = 'LoadMoreIndicator';

  indicatorAnimatedValue = new Animated.Value(1);

  render(): ReactNode {
    return (
      <View style={[styles.loadMore, this.props.style]}>
        {RenderIndicator(this, {
          type: 'small',
          indicatorColor: `${BLACK}99`,
          style: { backgroundColor: 'transparent', transform: [{ scale: 0.85 }] },
        })}
      </View>
    );
  }
}

export function RenderFromNow({ fromNow, style }: { fromNow?: string; style?: StyleProp<TextStyle> }): ReactNode {
  if (!isValidString(fromNow)) return null;
  return (
    <StyledText numberOfLines={3} ellipsizeMode="middle" style={[fromNowDarkText, styles.fromNow, style]}>
      {fromNow}
    </StyledText>
  );
}

export type NextArrowOptions = { size: number; width?: number; color?: string };

export function RenderNextArrow({ size, width = 2, color = COMMON_COLOR.normalBorder }: NextArrowOptions): ReactNode {
  const border = { borderTopWidth: width, borderRightWidth: width, borderColor: color };
  return <View style={[styles.arrow, { width: size, height: size, marginRight: size / 2 }, border]} />;
}

const styles = StyleSheet.create({
  noMore: { ...rowCenter, flexShrink: 0, paddingHorizontal: 32 },
  noMoreText: {
    flexShrink: 1,
    lineHeight: 24,
    textAlign: 'center',
    textShadowColor: '#FFFFFF',
    textShadowOffset: { width: 1, height: 1 },
    textShadowRadius: 1,
  },
  // The busy layer reaches far beyond it, and a browser would let the rider scroll there.
  loadMore: { ...rowCenter, height: 48, marginVertical: 4, overflow: 'hidden' },
  fromNow: { maxWidth: 60, textAlign: 'right', alignSelf: 'flex-start' },
  arrow: { backgroundColor: 'transparent', transform: [{ rotate: '45deg' }] },
});
