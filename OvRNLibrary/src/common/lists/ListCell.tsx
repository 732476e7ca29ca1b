/*
 * Lays out a pressable row: the children in a box that takes the free width, then an optional
 * mark.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { ButtonPress } from '../base/press';
import { Touchable, type TouchableProps } from '../base/Touchable';
import { COMMON_COLOR } from '../style/palette';
import { RenderVectorIcon } from '../text/icons';

/**
 * The remaining touchable props are spread after `role` and `activeOpacity`, so they can replace
 * those two. The press handler and outer style come later and stay.
 */
export type CellProps = Omit<TouchableProps, 'style' | 'onPress'> & {
  backgroundColor?: string;
  /** Style of the content. */
  style?: StyleProp<ViewStyle>;
  accessory?: 'None' | 'DisclosureIndicator' | 'Checkmark';
  onPress?: () => void;
  children?: ReactNode;
};

/**
 * 'None' has no entry, so the cell checks for it before looking up an icon.
 */
const ACCESSORIES = {
  DisclosureIndicator: { materialIconName: 'chevron-right' },
  Checkmark: { materialIconName: 'check' },
};

/** A pressable row of a list, with a mark at its end. */
export function ListCell({ backgroundColor, style, accessory = 'None', onPress, children, ...others }: CellProps) {
  return (
    <Touchable
      role="button"
      activeOpacity={0.6}
      {...others}
      onPress={() => ButtonPress(onPress)}
      style={[styles.cell, { backgroundColor }]}
    >
      <View style={[styles.content, { backgroundColor }, style]}>{children}</View>
      {accessory !== 'None' &&
        RenderVectorIcon({
          vectorIconNames: ACCESSORIES[accessory],
          iconSize: 22,
          iconStyle: { color: COMMON_COLOR.cellDetailColor, marginHorizontal: 8 },
        })}
    </Touchable>
  );
}

/**
 * The content stretches over the row's height although the row centres its children, and it
 * shrinks so that long content leaves room for the mark.
 */
const styles = StyleSheet.create({
  cell: { flexDirection: 'row', alignItems: 'center', flexGrow: 1 },
  content: { flexGrow: 1, flexShrink: 1, alignSelf: 'stretch', paddingLeft: 0, paddingRight: 0 },
});
