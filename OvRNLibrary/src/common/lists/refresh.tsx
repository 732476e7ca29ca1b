/*
 * Turns the refresh options of a list into a native pull-down control and hands the list's own
 * header on unchanged.
 */
import { RefreshControl } from 'react-native';
import type { RefreshOptions, RefreshProps } from './refreshTypes';

/** Pulling the list down loads it again. */
export function refreshProps(options: RefreshOptions): RefreshProps {
  const { onRefresh, refreshing, contentInset, refreshControlOffset = 0, ListHeaderComponent } = options;
  // An inset of 40 and an offset of 10 place the control at 50.
  const offset = (contentInset?.top ?? 0) + refreshControlOffset;
  return {
    ListHeaderComponent,
    refreshControl: onRefresh ? (
      <RefreshControl refreshing={refreshing === true} onRefresh={onRefresh} progressViewOffset={offset} />
    ) : undefined,
  };
}
