import type { ReactNode } from 'react';
import { Animated, Platform, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { isValidNumber, isValidString, Sprintf } from '../../../../src/foundation/values';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { moveValues, NATIVE_DRIVER } from '../overlays/animate';
import { COMMON_COLOR } from '../style/palette';
import { StyledText } from '../text/StyledText';

export type BadgeProps = {
  count?: number;
  /** The badge shows above this count. */
  minCount?: number;
  /** Higher counts read as this one and "+". */
  maxCount?: number;
  /** Such as "%d"; may hold markup. */
  format?: string;
  textSize?: number;
  badgeSize?: number;
  badgeColor?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
};

const POP_TIME = 100;

export function badgeText(count: number, maxCount: number | undefined, format: string | undefined): string {
  const text = isValidString(format) ? Sprintf(format, count) : String(count);
  return text.length > 1 && isValidNumber(maxCount) && count > maxCount ? ` ${maxCount}+` : text;
}

/** A count bubble at the top right of its children. */
export class Badge extends SafeMountComponent<BadgeProps, { forcedCount: number }> {
  static componentName = 'Badge';

  state = { forcedCount: 0 };

  private renderingCount = this.props.count ?? 0;
  private readonly visibility = new Animated.Value(this.renderingCount > (this.props.minCount ?? 0) ? 1 : 0);

  /** Shows another count until new props arrive. */
  setForceCount(count: number): void {
    if (count !== this.state.forcedCount) this.setState({ forcedCount: count });
  }

  shouldComponentUpdate({ count = 0, minCount = 0 }: BadgeProps, { forcedCount }: { forcedCount: number }): boolean {
    if (!isValidNumber(count)) return false;
    const oldCount = this.props.count ?? 0;
    const oldForced = this.state.forcedCount;
    const rises = (from: number, to: number) => from <= minCount && to > minCount;
    if (rises(oldCount, count) || rises(oldForced, forcedCount)) this.pop(1);
    else if (rises(count, oldCount) || rises(forcedCount, oldForced)) this.pop(0);
    if (count !== oldCount) this.renderingCount = count;
    else if (forcedCount !== oldForced) this.renderingCount = forcedCount;
    else return false;
    return true;
  }

  private pop(to: 0 | 1): void {
    moveValues([{ value: this.visibility, to }], POP_TIME, undefined, NATIVE_DRIVER);
  }

  render(): ReactNode {
    const { children, maxCount = 99, format, textSize = 12, badgeSize = 18, style, textStyle } = this.props;
    const scale = this.visibility.interpolate({ inputRange: [0, 1], outputRange: [0.5, 1] });
    const bubble = (
      <Animated.View
        style={[
          styles.bubble,
          {
            top: -badgeSize / 2,
            height: badgeSize,
            borderRadius: badgeSize / 2,
            backgroundColor: this.props.badgeColor ?? COMMON_COLOR.badge,
          },
          style,
          { opacity: this.visibility, transform: [{ scale }] },
        ]}
      >
        <StyledText fontScaling style={[styles.text, textSize > 0 && { fontSize: textSize }, textStyle]}>
          {badgeText(this.renderingCount, maxCount, format)}
        </StyledText>
      </Animated.View>
    );
    return (
      <View>
        {children}
        {bubble}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bubble: {
    position: 'absolute',
    right: 0,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  text: { textAlign: 'center', fontWeight: '400', color: '#FFFFFF', marginTop: Platform.OS === 'android' ? -1 : 0 },
});
