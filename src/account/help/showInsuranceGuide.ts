import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ExcuteFunction } from '../../foundation/extension';
import { ShowPopupViewer } from '../../navigation/viewers';
import { FindDynamicComponent } from '../../script/engine/components';
import { leaveOtherNavigation, showOtherNavigation } from '../../script/view/otherNavigation';

/** `onClose` runs on every way of closing. */
export function ShowInsuranceGuidePopup({ navigation, onClose }: { navigation?: Navigation; onClose?: () => void }) {
  const close = ShowPopupViewer({
    navigation,
    Element: FindDynamicComponent('InsuranceGuidePopup'),
    transitionType: 'fadeIn',
    componentWillUnmountFn: () => ExcuteFunction(onClose),
  });
  // Nothing has opened, so nothing would bring the app back.
  if (!close) ExcuteFunction(onClose);
}

/** The same over the whole app, as the buttons of the customer centre call it. */
export async function ShowInsuranceGuideOverApp(): Promise<void> {
  const navigation = await showOtherNavigation();
  ShowInsuranceGuidePopup({ navigation, onClose: leaveOtherNavigation });
}
