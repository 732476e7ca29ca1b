import { RefreshControl } from 'react-native';
import type { RefreshOptions, RefreshProps } from './refreshTypes';

/** Pulling the list down loads it again. */
export function refreshProps({ onRefresh, refreshing, offset, header }: RefreshOptions): RefreshProps {
  return {
    ListHeaderComponent: header,
    refreshControl: onRefresh && (
      <RefreshControl refreshing={refreshing === true} onRefresh={onRefresh} progressViewOffset={offset} />
    ),
  };
}
