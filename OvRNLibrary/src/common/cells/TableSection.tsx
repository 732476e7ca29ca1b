import { Children, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { COMMON_COLOR } from '../style/palette';

export type TableSectionProps = {
  header?: ReactNode;
  hideSeparator?: boolean;
  /** Space before the lines between the cells. */
  separatorInset?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Cells that belong together, with a line between each two. */
export function TableSection({ header, hideSeparator, separatorInset = 0, style, children }: TableSectionProps) {
  const line = { backgroundColor: COMMON_COLOR.cellUnderlineColor, marginLeft: separatorInset };
  return (
    <View style={style}>
      {header}
      {Children.toArray(children).map((cell, index) => (
        // `toArray` has given each cell a key of its own; the pair takes its place in the list.
        <View key={index}>
          {index > 0 && !hideSeparator && <View style={[styles.line, line]} />}
          {cell}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ line: { height: StyleSheet.hairlineWidth } });
