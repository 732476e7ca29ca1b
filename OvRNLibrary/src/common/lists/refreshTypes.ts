import type { ComponentType, ReactElement } from 'react';
import type { RefreshControlProps } from 'react-native';

type Header = ReactElement | ComponentType | null | undefined;

export type RefreshOptions = {
  onRefresh?: () => void;
  refreshing?: boolean;
  /** Distance of the control from the top of the list. */
  offset?: number;
  /** The list's own header. */
  header?: Header;
};

export type RefreshProps = {
  ListHeaderComponent?: Header;
  refreshControl?: ReactElement<RefreshControlProps>;
};
