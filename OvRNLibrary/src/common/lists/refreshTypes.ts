import type { ComponentType, ReactElement } from 'react';
import type { RefreshControlProps } from 'react-native';

type Header = ReactElement | ComponentType | null | undefined;

export type RefreshOptions = {
  onRefresh?: (() => void) | null;
  refreshing?: boolean | null;
  contentInset?: { top?: number };
  /** Distance of the control from the top of the content. */
  refreshControlOffset?: number;
  /** The list's own header. */
  ListHeaderComponent?: Header;
};

export type RefreshProps = {
  ListHeaderComponent?: Header;
  refreshControl?: ReactElement<RefreshControlProps>;
};
