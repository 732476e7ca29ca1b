import { ofKind, type Page, type Pages, type ViewerKind } from './rules';

type HidesAll = (page: Page) => boolean;

/** The oldest one lies below the others. */
const navigators = new Map<() => Pages, HidesAll>();
const watchers = new Set<() => void>();

/** To be called whenever a page has opened or closed. */
export const pagesChanged = (): void => watchers.forEach((tell) => tell());

/**
 * A navigator tells its open pages until the returned function is called, and which of them let nothing through of what lies
 * below.
 */
export function addNavigator(pages: () => Pages, hidesAll: HidesAll = () => false): () => void {
  navigators.set(pages, hidesAll);
  return () => {
    navigators.delete(pages);
    pagesChanged();
  };
}

export function onPagesChanged(tell: () => void): () => void {
  watchers.add(tell);
  return () => watchers.delete(tell);
}

/** Whether other pages leave nothing of it to be seen. One that has closed slides out before the rider's eyes. */
export function isHidden(key: string): boolean {
  const open = [...navigators].flatMap(([pages, hidesAll]) => pages().map((page) => ({ page, hidesAll })));
  const place = open.findIndex(({ page }) => page.key === key);
  return place >= 0 && open.slice(place + 1).some(({ page, hidesAll }) => hidesAll(page));
}

/** A question that a tap beside it does not close, a notice without a way past it, or the camera for the parking photo. */
const asks = ({ params }: Page) => params.modal === true || params.disableBackButton === true;

export const IsRiderAsked = (): boolean => [...navigators.keys()].some((pages) => pages().some(asks));

const MOMENT = 500;
let waiting: ReturnType<typeof setTimeout> | undefined;

/** Runs it once the rider has answered what he is asked. Only the latest one waits. */
export function whenNothingIsAsked(run: () => void): void {
  clearTimeout(waiting);
  if (IsRiderAsked()) waiting = setTimeout(() => whenNothingIsAsked(run), MOMENT);
  else run();
}

/** The open viewers of a kind in all navigators, oldest navigator first. */
export const openViewers = (kind: ViewerKind): Page[] =>
  [...navigators.keys()].flatMap((pages) => ofKind(pages(), kind));
