import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ExcuteFunction } from '../../foundation/extension';
import { ShowPopupViewer } from '../../navigation/viewers';
import { FindDynamicComponent } from '../../script/engine/components';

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
