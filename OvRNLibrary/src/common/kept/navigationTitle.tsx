/*
 * Draws a title bar with a place for a button on either side of a one-line title. An end shows an
 * icon button if it has both an icon and a function, and otherwise the node given for it.
 * `barButton` makes that choice by returning undefined, on which `??` falls back to the node.
 */
import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { RED } from '../../../../src/foundation/looks/colors';
import { COMMON_ICON_SIZE, navagationBottomBorder, TITLE_HEADER_HEIGHT } from '../style/constants';
import { ZINDEX } from '../style/layers';
import { COMMON_COLOR } from '../style/palette';
import { GetIPhoneXHeaderSpace, GetStatusBarHeight } from '../style/spacing';
import { appMainTitleText } from '../style/textStyles';
import type { IconNames } from '../text/icons';
import { StyledText } from '../text/StyledText';
import { RenderTouchableIcon } from '../images/touchables';

export type NavigationTitleOptions = {
  title?: string;
  leftIconName?: IconNames;
  leftButtonFn?: () => unknown;
  /**
   * Counts for the icon button only; `leftButton` is drawn as it is.
   */
  leftButtonEnabled?: boolean;
  /** Drawn when there is no icon with a function. */
  leftButton?: ReactNode;
  rightIconName?: IconNames;
  rightButtonFn?: () => unknown;
  rightButtonEnabled?: boolean;
  rightButton?: ReactNode;
};

/** A title bar with an icon button at each end. */
export function RenderNavgationTitle(options: NavigationTitleOptions): ReactNode {
  const { leftButtonEnabled = true, rightButtonEnabled = true } = options;
  // This space is added to the height as well as the padding, because a height includes its
  // padding. The inner bar thus keeps its full `TITLE_HEADER_HEIGHT`.
  const paddingTop = Platform.OS === 'ios' ? GetIPhoneXHeaderSpace() : GetStatusBarHeight();
  return (
    <View style={[styles.container, { height: TITLE_HEADER_HEIGHT + paddingTop, paddingTop }]}>
      <View style={[styles.bar, { backgroundColor: COMMON_COLOR.navBarBackground }]}>
        <View style={styles.end}>
          {barButton(options.leftIconName, options.leftButtonFn, leftButtonEnabled) ?? options.leftButton}
        </View>
        <StyledText numberOfLines={1} style={[appMainTitleText, styles.title]}>
          {options.title}
        </StyledText>
        <View style={styles.end}>
          {barButton(options.rightIconName, options.rightButtonFn, rightButtonEnabled) ?? options.rightButton}
        </View>
      </View>
    </View>
  );
}

function barButton(iconName: IconNames | undefined, fn: (() => unknown) | undefined, enable: boolean): ReactNode {
  if (!iconName || !fn) return undefined;
  // A disabled button is still drawn, in another colour, so the fallback node does not take its
  // place.
  const color = enable ? COMMON_COLOR.defaultIcon : COMMON_COLOR.disabledDefaultIcon;
  return RenderTouchableIcon({ iconName, onButtonPress: fn, enable, iconStyle: { fontSize: 26, color } });
}

/**
 * `33` adds an alpha of one fifth, which needs `RED` to be a six-digit hex colour. The minimum
 * width of `end` holds room even where no button is drawn.
 */
const styles = StyleSheet.create({
  container: { backgroundColor: `${RED}33`, overflow: 'visible', [ZINDEX]: 1 },
  bar: {
    height: TITLE_HEADER_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    ...navagationBottomBorder,
  },
  end: { minWidth: COMMON_ICON_SIZE },
  title: { flexShrink: 1, textAlign: 'center' },
});
