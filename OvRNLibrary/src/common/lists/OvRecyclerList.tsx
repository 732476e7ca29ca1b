/*
 * Draws data and a few extra rows through one `FlatList`. `listRows` turns the props and the
 * height of the view into a single list of rows marked by kind, `rowOffsets` places them, and
 * `renderRow` draws each by its kind. The height is known only after the first layout, which
 * stores it in the state and so redraws the list. Until then the end of the list is not listened
 * to; `componentDidUpdate` makes up for that when the layout or new data arrive.
 */
import type { ReactNode } from 'react';
import { FlatList, Platform, StyleSheet, View, type FlatListProps, type StyleProp, type ViewStyle } from 'react-native';
import { isValidArray } from '../../../../src/foundation/values';
import { whenSized } from '../base/layout';
import { drawGuarded } from '../base/DrawingGuard';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { askForMore } from './askForMore';
import { ListCell, type CellProps } from './ListCell';
import { refreshProps } from './refresh';
import { listRows, rowOffsets, type Row } from './rows';

/** A row of its own, drawn with the height that it gets. */
type ExtraRow = { height?: number; render?: (height: number) => ReactNode };

export type OvRecyclerListProps<T> = Omit<
  FlatListProps<Row<T>>,
  'data' | 'renderItem' | 'contentInset' | 'keyExtractor'
> & {
  data?: readonly T[] | null;
  /**
   * Gets the item itself and its index, not the row record that `FlatList` hands out.
   */
  renderItem?: (item: T, index: number) => ReactNode;
  /** One height for every data row. */
  itemHeight?: number;
  header?: ExtraRow;
  /** Drawn in place of the data when there is none. */
  noItem?: ExtraRow;
  /** Drawn after the data. */
  moreItem?: ExtraRow;
  /** Makes every data row a pressable cell. */
  onSelectItem?: (item: T, index: number) => void;
  backgroundColor?: string;
  cellStyle?: StyleProp<ViewStyle>;
  cellProps?: Partial<CellProps>;
  cellAccessory?: CellProps['accessory'];
  /** Wraps a data row; what it returns is drawn. */
  renderSwipeable?: (row: ReactNode, item: T, index: number) => ReactNode;
  contentInset?: { top?: number; bottom?: number };
  refreshControlOffset?: number;
  keyExtractor?: (item: T, index: number) => string;
  setReference?: (view: FlatList<Row<T>> | null) => void;
  onContentSizeChange?: (list: OvRecyclerList<T>) => void;
};

/**
 * The height of the view without its bottom inset; 0 until the first layout.
 */
type State = { listViewHeight: number };

/** Distance from the end at which the next rows are asked for. */
const END_DISTANCE = 10;

/** A long list whose row heights are known, with rows of its own around the data. */
export class OvRecyclerList<T = any> extends SafeMountComponent<OvRecyclerListProps<T>, State> {
  static componentName = 'OvRecyclerList';

  state: State = { listViewHeight: 0 };

  componentDidUpdate(before: OvRecyclerListProps<T>, { listViewHeight: heightBefore }: State): void {
    const { data } = this.props;
    const { listViewHeight } = this.state;
    // The platform has told of the end before the layout, when nobody listened yet.
    const isFirstLayout = heightBefore === 0 && listViewHeight > 0;
    // Data are compared by identity: items pushed into the same array do not count as new. The
    // first layout passes even with unchanged data.
    if (!isValidArray(data) || (data === before.data && !isFirstLayout)) return;
    // Worked out anew from the current props and height. The `!` relies on `listRows` giving at
    // least one row, whatever the data.
    const isFilledUp = listRows(this.props, listViewHeight).at(-1)!.height > 0;
    // On the first layout an empty record stands in for the earlier props, since the data may be
    // the very same as before.
    if (isFilledUp) askForMore(isFirstLayout ? {} : before, this.props);
  }

  private layOut = whenSized(({ height }) => {
    // A view of 600 with a bottom inset of 50 leaves 550 for the rows.
    const listViewHeight = height - (this.props.contentInset?.bottom ?? 0);
    // Setting an unchanged height would only cause another redraw.
    if (listViewHeight !== this.state.listViewHeight) this.setState({ listViewHeight });
  });

  private renderRow = ({ item: row }: { item: Row<T> }): ReactNode => {
    const { header, noItem, moreItem } = this.props;
    const { height } = row;
    if (row.kind === 'item') {
      // A height of 0 is not applied, as it would squash the row; the content then decides the
      // height.
      const style = height > 0 ? { height } : undefined;
      return <View style={style}>{drawGuarded(row.index, () => this.renderItem(row.item, row.index))}</View>;
    }
    if (row.kind === 'blankView') return height > 0 ? <View style={{ height }} /> : null;
    // The remaining kinds are named like their props, so the kind picks the prop. An extra row
    // without `render` still takes up its height.
    const content = { header, noItem, moreItem }[row.kind]?.render?.(height);
    return <View style={{ height }}>{content}</View>;
  };

  private renderItem(item: T, index: number): ReactNode {
    const { renderItem, onSelectItem, renderSwipeable, backgroundColor = '#FFFFFF', cellStyle } = this.props;
    let row = renderItem?.(item, index);
    // `cellProps` can replace the colour, style and accessory given before it, but not `onPress`,
    // which follows it.
    if (onSelectItem) {
      row = (
        <ListCell
          backgroundColor={backgroundColor}
          style={cellStyle}
          accessory={this.props.cellAccessory}
          {...this.props.cellProps}
          onPress={() => onSelectItem(item, index)}
        >
          {row}
        </ListCell>
      );
    }
    // The swipe wrapper goes on last, so it surrounds the pressable cell and not just the content.
    return renderSwipeable ? renderSwipeable(row, item, index) : row;
  }

  private keyOf = (row: Row<T>): string => {
    // The kind alone serves as key, so each extra kind may occur only once in the list.
    if (row.kind !== 'item') return row.kind;
    return this.props.keyExtractor?.(row.item, row.index) ?? String(row.index);
  };

  render(): ReactNode {
    // Props used by this class alone are taken out here, some under unused names, so that `others`
    // does not carry them to `FlatList`.
    const {
      data,
      renderItem: _renderItem,
      itemHeight,
      header,
      noItem,
      moreItem,
      onSelectItem: _onSelectItem,
      backgroundColor: _backgroundColor,
      cellStyle: _cellStyle,
      cellProps: _cellProps,
      cellAccessory: _cellAccessory,
      renderSwipeable: _renderSwipeable,
      contentInset = {},
      refreshControlOffset,
      onRefresh,
      refreshing,
      onEndReached,
      keyExtractor: _keyExtractor,
      setReference,
      onContentSizeChange,
      onLayout,
      ListHeaderComponent,
      contentContainerStyle = { paddingTop: contentInset.top, paddingBottom: contentInset.bottom },
      ...others
    } = this.props;
    const { listViewHeight } = this.state;
    const rows = listRows({ data, itemHeight, header, noItem, moreItem }, listViewHeight);
    // Rows of 40, 52 and 52 start at 0, 40 and 92.
    const offsets = rowOffsets(rows);
    // Data rows without `itemHeight` have no known height, so `FlatList` has to measure them.
    // Without data only extra rows are left, and their heights are known.
    const isCounted = !isValidArray(data) || itemHeight !== undefined;
    // The threshold counts in view lengths: a distance of 10 in a view of 500 is 0.02. It stays 0
    // before the layout, which also avoids dividing by zero. Props that follow `others` cannot be
    // replaced through it.
    return (
      <FlatList<Row<T>>
        ref={setReference}
        data={rows}
        renderItem={this.renderRow as FlatListProps<Row<T>>['renderItem']}
        keyExtractor={this.keyOf}
        getItemLayout={
          isCounted ? (_, index) => ({ index, offset: offsets[index], length: rows[index]?.height ?? 0 }) : undefined
        }
        keyboardShouldPersistTaps="always"
        keyboardDismissMode={Platform.OS === 'ios' ? 'on-drag' : 'none'}
        scrollEventThrottle={16}
        automaticallyAdjustContentInsets={false}
        {...others}
        {...refreshProps({ onRefresh, refreshing, contentInset, refreshControlOffset, ListHeaderComponent })}
        // Before its layout nobody knows how long the list is.
        onEndReached={isValidArray(data) && listViewHeight > 0 ? onEndReached : undefined}
        onEndReachedThreshold={listViewHeight > 0 ? END_DISTANCE / listViewHeight : 0}
        contentContainerStyle={[styles.content, contentContainerStyle]}
        onLayout={(event) => {
          // The own height is taken first, then the caller's handler runs with the same event.
          this.layOut(event);
          onLayout?.(event);
        }}
        onContentSizeChange={onContentSizeChange && (() => onContentSizeChange(this))}
      />
    );
  }
}

/**
 * The caller's `contentContainerStyle` follows this in the array and can replace the white.
 */
const styles = StyleSheet.create({ content: { backgroundColor: 'white' } });
