export interface Pull {
  onRefresh: () => void;
  refreshing: boolean;
  /** Distance of the spinner from the top. */
  offset: number;
}
