import type { EndBusy } from '../../OvRNLibrary/src/common/overlays/indicator';
import { ExcuteFunction } from '../foundation/extension';
import { NavigationGoBack } from '../navigation/registry';

/** The form needs this long to leave before the callback may open the next page. */
const FORM_LEAVES = 250;

/** The rider has left the form while the answer was on its way. */
export const isLeft = (page: unknown): boolean => (page as { isGone?: boolean } | undefined)?.isGone === true;

interface Leave {
  /** Not every way has a form. */
  page?: unknown;
  onRegistered: unknown;
  result: unknown;
  /** The busy layer stays until the form has gone. */
  endBusy: EndBusy;
}

/** Closes the form whose values the service has taken, and only it. */
export function closeForm({ page, onRegistered, result, endBusy }: Leave): void {
  if (page) NavigationGoBack({ target: page });
  setTimeout(() => {
    ExcuteFunction(onRegistered, result);
    endBusy();
  }, FORM_LEAVES);
}
