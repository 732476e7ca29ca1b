/*
 * Wraps `FlatList` with default keys, guarded drawing of rows, insets as padding and pulling to
 * refresh. It notes the heights of the view and its content as they are reported. After an update,
 * content too short to scroll makes it ask for more, as the rider could not reach the end by
 * scrolling.
 */
import type { ReactElement, ReactNode } from 'react';
import { FlatList, Platform, type FlatListProps } from 'react-native';
import { GetComponentName, isValidNumber, isValidObject } from '../../../../src/foundation/values';
import { guarded } from '../base/attempt';
import { drawGuarded } from '../base/DrawingGuard';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { askForMore } from './askForMore';
import { refreshProps } from './refresh';

export type OvFlatListProps<T> = Omit<FlatListProps<T>, 'contentInset'> & {
  /** One height for every row: the list then needs to measure none. */
  itemHeight?: number;
  contentInset?: { top?: number; bottom?: number };
  refreshControlOffset?: number;
  setReference?: (view: FlatList<T> | null) => void;
  /**
   * Gets this component instead of the two sizes, so that a caller can use `scrollToBottom` from
   * here.
   */
  onContentSizeChange?: (list: OvFlatList<T>) => void;
};

export class OvFlatList<T = any> extends SafeMountComponent<OvFlatListProps<T>> {
  static componentName = 'OvFlatList';

  private view: FlatList<T> | null = null;
  private wasAttached = false;
  /**
   * Both heights are plain fields, so a new measurement causes no redraw.
   */
  private height = 0;
  private contentHeight = 0;

  componentDidUpdate(before: OvFlatListProps<T>): void {
    // 0 means not measured yet. Content of 400 in a view of 600 asks for more; content of 900
    // leaves that to scrolling.
    if (this.contentHeight > 0 && this.contentHeight <= this.height) askForMore(before, this.props);
  }

  scrollToBottom(animated = true): void {
    // An inverted list has its visual bottom at offset 0.
    if (this.props.inverted) this.view?.scrollToOffset({ offset: 0, animated });
    else this.view?.scrollToEnd({ animated });
  }

  private attach = (view: FlatList<T> | null): void => {
    this.view = view;
    // React may attach the ref again later; the start position is set only the first time, so the
    // list does not jump back.
    if (view && !this.wasAttached) {
      this.wasAttached = true;
      const top = this.props.contentInset?.top;
      if (top) view.scrollToOffset({ offset: -top, animated: false });
    }
    // Also called with null when the view goes away, so the caller can drop its reference.
    guarded('setReference', this.props.setReference, view);
  };

  private keyOf = (item: T, index: number): string => {
    const { id } = (item ?? {}) as { id?: string | number };
    // An item without a usable `id`, or a null item, is keyed by its index, so its key changes
    // when it moves.
    return `${isValidObject(id) ? id : index}${GetComponentName(item) ?? ''}`;
  };

  private renderRow: FlatListProps<T>['renderItem'] = (row) =>
    drawGuarded(row.index, () => this.props.renderItem?.(row)) as ReactElement;

  render(): ReactNode {
    const {
      itemHeight,
      contentInset = {},
      refreshControlOffset,
      onRefresh,
      refreshing,
      setReference: _setReference,
      onContentSizeChange,
      onLayout,
      ListHeaderComponent,
      ...others
    } = this.props;
    // What stands before `others` is a default that the caller can replace, such as the keys or
    // the row layout; what follows it is fixed. A `contentContainerStyle` from the caller replaces
    // the inset paddings as a whole.
    return (
      <FlatList<T>
        ref={this.attach}
        keyExtractor={this.keyOf}
        getItemLayout={
          isValidNumber(itemHeight)
            ? (_, index) => ({ index, length: itemHeight, offset: itemHeight * index })
            : undefined
        }
        contentContainerStyle={{ paddingTop: contentInset.top, paddingBottom: contentInset.bottom }}
        keyboardShouldPersistTaps="always"
        scrollEventThrottle={16}
        automaticallyAdjustContentInsets={false}
        {...others}
        renderItem={this.renderRow}
        {...refreshProps({ onRefresh, refreshing, contentInset, refreshControlOffset, ListHeaderComponent })}
        onLayout={(event) => {
          this.height = event.nativeEvent.layout.height;
          onLayout?.(event);
        }}
        onContentSizeChange={(_, contentHeight) => {
          this.contentHeight = contentHeight;
          onContentSizeChange?.(this);
        }}
        keyboardDismissMode={Platform.OS === 'ios' ? 'on-drag' : 'none'}
      />
    );
  }
}
