import { RefreshControl } from 'react-native';
import type { Pull } from './pullToRefreshTypes';

/** Pulling a page down loads it again. */
export const pullToRefresh = ({ onRefresh, refreshing, offset }: Pull) => ({
  scrollProps: {
    refreshControl: <RefreshControl refreshing={refreshing} onRefresh={onRefresh} progressViewOffset={offset} />,
  },
  spinner: null,
});
