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

interface Place {
  navigation: Navigation | undefined;
  /** Hides the second navigator, unless it showed already: then it holds pages of others, which must stay. */
  leave: () => void;
}

/** Where something opens: on the navigation given, else on the second navigator, else on the current one. */
export async function placeFor(given?: Navigation, useOther = false): Promise<Place> {
  const hidesOther = useOther && (Boolean(given) || IsInitialize('HIDE_OTHER_NAVIGATION'));
  return {
    navigation: given ?? (useOther ? await showOtherNavigation() : GetCurNavigation()),
    leave: () => {
      if (hidesOther) hideOtherNavigation();
    },
  };
}
