import { ofKind, type Page, type Pages, type ViewerKind } from './rules';

const navigators = new Set<() => Pages>();

/** A navigator tells its open pages until the returned function is called. */
export function addNavigator(pages: () => Pages): () => void {
  navigators.add(pages);
  return () => navigators.delete(pages);
}

/** A question that a tap beside it does not close, a notice without a way past it, or the camera for the parking photo. */
const asks = ({ params }: Page) => params.modal === true || params.disableBackButton === true;

export const IsRiderAsked = (): boolean => [...navigators].some((pages) => pages().some(asks));

const MOMENT = 500;
let waiting: ReturnType<typeof setTimeout> | undefined;

/** Runs it once the rider has answered what he is asked. Only the latest one waits. */
export function whenNothingIsAsked(run: () => void): void {
  clearTimeout(waiting);
  if (IsRiderAsked()) waiting = setTimeout(() => whenNothingIsAsked(run), MOMENT);
  else run();
}

/** The open viewers of a kind in all navigators, oldest navigator first. */
export const openViewers = (kind: ViewerKind): Page[] => [...navigators].flatMap((pages) => ofKind(pages(), kind));
