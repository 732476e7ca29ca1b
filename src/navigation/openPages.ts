import { ofKind, type Page, type Pages, type ViewerKind } from './rules';

const navigators = new Set<() => Pages>();

/** A navigator tells its open pages until the returned function is called. */
export function addNavigator(pages: () => Pages): () => void {
  navigators.add(pages);
  return () => navigators.delete(pages);
}

/** The open viewers of a kind in all navigators, oldest navigator first. */
export const openViewers = (kind: ViewerKind): Page[] => [...navigators].flatMap((pages) => ofKind(pages(), kind));
