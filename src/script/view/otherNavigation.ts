import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ExcuteAppFunction, IsValidAppFunction } from '../../foundation/appFunctions';
import { IsInitialize } from '../../foundation/points';
import { GetCurNavigation } from '../../navigation/registry';

/** Shows the second navigator and gives its navigation once it is there. */
export function showOtherNavigation(): Promise<Navigation | undefined> {
  return new Promise((resolve) => {
    if (!IsValidAppFunction('ShowOtherNavigation')) resolve(GetCurNavigation());
    ExcuteAppFunction('ShowOtherNavigation', (shown?: { navigation?: Navigation }) => resolve(shown?.navigation));
  });
}

export function hideOtherNavigation(): void {
  ExcuteAppFunction('ShowOtherNavigation');
}

/** The navigation given, else that of the second navigator, else the current one. */
export async function navigationFor(given?: Navigation, useOther = false): Promise<Navigation | undefined> {
  return given ?? (useOther ? showOtherNavigation() : GetCurNavigation());
}

/**
 * For a page that is about to open there: gives what hides the second navigator again after it. One that showed already
 * holds pages of others, which must stay.
 */
export function leavesOtherNavigation(useOther = false): () => void {
  return useOther && IsInitialize('HIDE_OTHER_NAVIGATION') ? hideOtherNavigation : () => {};
}
