import type { ReactNode } from 'react';
import {
  StyleSheet,
  TouchableWithoutFeedback,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { ButtonPress } from '../base/press';
import { Touchable } from '../base/Touchable';
import { columnCenter, COMMON_ICON_SIZE } from '../style/constants';
import { COMMON_COLOR } from '../style/palette';
import { RenderVectorIcon, type IconNames } from '../text/icons';

export type TouchableIconOptions = {
  iconName?: IconNames;
  onButtonPress?: () => unknown;
  viewStyle?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<TextStyle>;
  enable?: boolean;
  accessibilityLabel?: string;
};

/** The standard icon button. */
export function RenderTouchableIcon({
  iconName,
  onButtonPress,
  viewStyle,
  iconStyle,
  enable = true,
  accessibilityLabel,
}: TouchableIconOptions): ReactNode {
  const disabled = !enable || !onButtonPress;
  return (
    <Touchable
      role="button"
      aria-label={accessibilityLabel}
      aria-disabled={disabled}
      disabled={disabled}
      style={[styles.iconBox, viewStyle]}
      onPress={() => ButtonPress(onButtonPress)}
    >
      {RenderVectorIcon({
        vectorIconNames: iconName,
        iconSize: 24,
        iconStyle: [styles.icon, { color: COMMON_COLOR.lightIcon }, iconStyle],
      })}
    </Touchable>
  );
}

/** An empty area that takes presses, such as the surroundings of a popup. */
export function RenderTouchableArea(onPress?: () => unknown, style?: StyleProp<ViewStyle>): ReactNode {
  return (
    <TouchableWithoutFeedback onPress={() => ButtonPress(onPress)}>
      <View style={[styles.area, style]} />
    </TouchableWithoutFeedback>
  );
}

export type DeleteButtonOptions = {
  deleteFn?: () => unknown;
  size?: number;
  style?: StyleProp<ViewStyle>;
  offset?: Pick<ViewStyle, 'top' | 'right' | 'bottom' | 'left'>;
  /** Style of the dot. */
  transform?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
};

/** The red dot that removes a picture. */
export function RenderDeleteButton({
  deleteFn,
  size = 28,
  style,
  offset = { top: 0, right: 0 },
  transform,
  accessibilityLabel,
}: DeleteButtonOptions): ReactNode {
  return (
    <Touchable
      role="button"
      aria-label={accessibilityLabel}
      style={[styles.deleteArea, { width: size + 12, height: size + 12 }, offset, style]}
      onPress={() => ButtonPress(deleteFn)}
    >
      <View
        style={[
          styles.deleteDot,
          { width: size, height: size, borderRadius: size / 2, backgroundColor: COMMON_COLOR.appRed },
          transform,
        ]}
      >
        {RenderVectorIcon({
          vectorIconNames: { fontAwesomeName: 'times' },
          iconSize: size - 10,
          iconStyle: { color: COMMON_COLOR.appWhite },
        })}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  iconBox: { width: COMMON_ICON_SIZE, height: COMMON_ICON_SIZE, ...columnCenter },
  icon: { fontWeight: '400', marginTop: 1 },
  area: { flexGrow: 1 },
  deleteArea: { position: 'absolute', overflow: 'visible', alignItems: 'flex-end', justifyContent: 'flex-start' },
  deleteDot: {
    ...columnCenter,
    borderWidth: 1.5,
    borderColor: '#FFFFFF',
    boxShadow: '0.5px 0.5px 1px #00000040',
  },
});
