import { AddDynamicComponents } from '../../script/engine/components';
import { OnScriptDataApplied } from '../../script/engine/loader';
import { AddScreenProperties } from '../../script/engine/registry';
import { AppIntroView } from '../intro/AppIntroView';
import { AllNoticeList } from '../notices/AllNoticeList';
import { BellNotificationList } from '../notices/BellNotificationList';
import { FAQListView } from '../notices/FAQListView';
import { GetAllNoticeList } from '../notices/loaders';
import { NoticeItemView } from '../notices/NoticeItemView';
import { ResetAppMenu } from './model';
import { SubMenuView } from './SubMenuView';

/** Makes the pages of the menu and the notices known by their names. Call it once, after the script engine. */
export function StartMenu(): void {
  OnScriptDataApplied(ResetAppMenu);
  AddDynamicComponents({ SubMenuView, BellNotificationList, AllNoticeList, NoticeItemView, FAQListView, AppIntroView });
  AddScreenProperties('AllNoticeList', () => ({ reloadFunction: GetAllNoticeList }));
}
