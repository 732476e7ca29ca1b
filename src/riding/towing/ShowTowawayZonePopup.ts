import { ExcuteFunction } from '../../foundation/extension';
import { IsTowawayZone } from '../../foundation/place/towawayZone';
import { GetScriptData } from '../../foundation/scriptDocument';
import type { AnyRecord } from '../../foundation/values';
import { ShowTitlePopupViewer } from '../../navigation/viewers';
import { FindDynamicComponent } from '../../script/engine/components';
import { leaveOtherNavigation, showOtherNavigation } from '../../script/view/otherNavigation';
import type { NoticeButton } from './TowawayZonePopup';
import { uncoverApp } from '../covers';

interface Notice {
  leftButton?: NoticeButton;
  rightButton?: NoticeButton;
  otherProps?: AnyRecord;
  componentWillUnmountFn?: () => void;
}

const DEFAULT_TITLE = '견인구역 안내';

async function show({ leftButton, rightButton, otherProps = {}, componentWillUnmountFn }: Notice): Promise<void> {
  const navigation = await showOtherNavigation();
  // Whatever asked for the notice is over.
  if (!navigation) {
    ExcuteFunction(componentWillUnmountFn);
    return;
  }
  ShowTitlePopupViewer({
    navigation,
    Screen: FindDynamicComponent('TowawayZonePopup'),
    title: GetScriptData<string>('SERVER_INFO', 'towaway_zone', 'popup_title') || DEFAULT_TITLE,
    withoutGesture: true,
    properties: {
      popupLeftButton: leftButton,
      popupRightButton: rightButton,
      dynamicComponentViewProps: otherProps,
    },
    componentDidMountFn: uncoverApp,
    componentWillUnmountFn: () => {
      leaveOtherNavigation();
      ExcuteFunction(componentWillUnmountFn);
    },
  });
}

/** Shows the notice where vehicles are towed away, and says whether it does; the page itself opens a moment later. */
export function ShowTowawayZonePopup(notice: Notice = {}): boolean {
  if (!IsTowawayZone()) return false;
  void show(notice);
  return true;
}
