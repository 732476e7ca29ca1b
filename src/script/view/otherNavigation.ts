import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ExcuteAppFunction, IsValidAppFunction } from '../../foundation/appFunctions';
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
export async function navigationFor(navigation: unknown, useOther = false): Promise<Navigation | undefined> {
  if (navigation) return navigation as Navigation;
  return useOther ? showOtherNavigation() : GetCurNavigation();
}
