import type { ToolkitHost } from '../../OvRNLibrary/src/common/base/host';
import { SetLeftButtonFn, SetRightButtonFn } from './bindButtons';
import { GetCurNavigation, NavigationGoBack } from './registry';
import { ShowPopupViewer, ShowWebpageViewer } from './viewers';

/** What the toolkit takes from the navigation. The app hands it over at start. */
export const toolkitEntries: Partial<ToolkitHost> = {
  currentNavigation: GetCurNavigation,
  goBack: NavigationGoBack,
  openWebPage: ShowWebpageViewer,
  openPopupPage: ShowPopupViewer,
  bindLeftButtons: (screen, onBound, key) => SetLeftButtonFn(screen as never, onBound, key),
  bindRightButtons: (screen, onBound, key) => SetRightButtonFn(screen as never, onBound, key),
};
