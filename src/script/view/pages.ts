import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ExcuteAppFunction, IsValidAppFunction } from '../../foundation/appFunctions';
import { toolkitHost } from '../../../OvRNLibrary/src/common/base/host';
import type { AnyRecord } from '../../foundation/values';

export type Closer = (...args: any[]) => void;

/** Opens a page and returns its closer; nothing when an open page was shown again instead. */
type Viewer = (options: AnyRecord) => Closer | undefined;

interface Viewers {
  ShowPopupViewer: Viewer;
  ShowStackViewer: Viewer;
}

/** The navigation hands in its viewers at start. Until then, and in tests, nothing opens. */
export const viewers: Viewers = { ShowPopupViewer: () => undefined, ShowStackViewer: () => undefined };

export function UseViewers(entries: Partial<Viewers>): void {
  Object.assign(viewers, entries);
}

/** The navigation given, else that of the second navigator once it is there, else the current one. */
export async function navigationFor(
  navigation: unknown,
  showOtherNavigation: boolean | undefined,
): Promise<Navigation | undefined> {
  if (navigation) return navigation as Navigation;
  if (!showOtherNavigation || !IsValidAppFunction('ShowOtherNavigation')) return toolkitHost.currentNavigation();
  return new Promise((resolve) => {
    ExcuteAppFunction('ShowOtherNavigation', (shown: { navigation?: Navigation }) => resolve(shown?.navigation));
  });
}

export function hideOtherNavigation(): void {
  ExcuteAppFunction('ShowOtherNavigation');
}
