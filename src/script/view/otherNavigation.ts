import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { app, IsValidAppFunction } from '../../foundation/appFunctions';
import { IsInitialize, onSet } from '../../foundation/points';
import { Handle } from '../../navigation/Handle';
import { GetCurNavigation } from '../../navigation/registry';

/** Shows the second navigator and gives its navigation once it is there. */
export function showOtherNavigation(): Promise<Navigation | undefined> {
  return new Promise((resolve) => {
    if (!IsValidAppFunction('ShowOtherNavigation')) resolve(GetCurNavigation());
    app.ShowOtherNavigation((shown?: { navigation?: Navigation }) => resolve(shown?.navigation));
  });
}

/** `fades`: it stays in sight until the page that opens below it has come up. */
export function hideOtherNavigation(fades = false): void {
  app.ShowOtherNavigation({ fades });
}

/** The navigation given, else that of the second navigator, else the current one. */
export async function navigationFor(given?: Navigation, useOther = false): Promise<Navigation | undefined> {
  return given ?? (useOther ? showOtherNavigation() : GetCurNavigation());
}

/**
 * For a popup that has closed there. What else is open stays: a question that was asked meanwhile would be lost, and nobody
 * would ever answer it.
 */
export function leaveOtherNavigation(): void {
  if (!hasOtherPages()) hideOtherNavigation();
}

function hasOtherPages(): boolean {
  const navigation = IsInitialize('SHOW_OTHER_NAVIGATION') ? GetCurNavigation() : undefined;
  return navigation instanceof Handle && navigation.pages.length > 1;
}

/** Runs what a popup has led to once it is out of the way, with its navigator unless others are open there. */
export function onceLeft(run: () => void): void {
  if (hasOtherPages()) run();
  else onSet('HIDE_OTHER_NAVIGATION', run);
}

/** What to do after a popup or page that may have opened there. */
export const leavesOtherNavigation = (useOther = false): (() => void) => (useOther ? leaveOtherNavigation : () => {});
