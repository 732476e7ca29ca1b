import { toolkitHost, type Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ExcuteAppFunction, IsValidAppFunction } from '../../foundation/appFunctions';
import type { AnyRecord } from '../../foundation/values';

export type Closer = (...args: any[]) => void;

/** Opens a page and returns its closer; nothing when an open page was shown again instead. */
type Viewer = (options: AnyRecord) => Closer | undefined;

interface Pages {
  ShowPopupViewer: Viewer;
  ShowTitlePopupViewer: Viewer;
  ShowStackViewer: Viewer;
  /** A web page of its own, with a closer that always exists. */
  ShowWebpageViewer: (options: AnyRecord) => Closer;
  GoMain: (options: AnyRecord) => void;
  NavigationGo: (options: AnyRecord) => void;
  NavigationGoBack: (options: AnyRecord) => void;
}

/** The navigation hands in its functions at start. Until then, and in tests, no page opens. */
export const pages: Pages = {
  ShowPopupViewer: () => undefined,
  ShowTitlePopupViewer: () => undefined,
  ShowStackViewer: () => undefined,
  ShowWebpageViewer: () => () => {},
  GoMain: () => {},
  NavigationGo: () => {},
  NavigationGoBack: (options) => toolkitHost.goBack(options),
};

export function UsePages(entries: Partial<Pages>): void {
  Object.assign(pages, entries);
}

/** Shows the second navigator and gives its navigation once it is there. */
export function showOtherNavigation(): Promise<Navigation | undefined> {
  return new Promise((resolve) => {
    if (!IsValidAppFunction('ShowOtherNavigation')) resolve(toolkitHost.currentNavigation());
    ExcuteAppFunction('ShowOtherNavigation', (shown?: { navigation?: Navigation }) => resolve(shown?.navigation));
  });
}

export function hideOtherNavigation(): void {
  ExcuteAppFunction('ShowOtherNavigation');
}

/** The navigation given, else that of the second navigator, else the current one. */
export async function navigationFor(navigation: unknown, useOther = false): Promise<Navigation | undefined> {
  if (navigation) return navigation as Navigation;
  return useOther ? showOtherNavigation() : toolkitHost.currentNavigation();
}
