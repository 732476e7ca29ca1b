/*
 * Opens the list of the rider's notifications and gathers the notice commands in one object. The
 * way leads through the login check, then a request for the first page under a busy indicator, and
 * then a new screen that gets the answer as it came.
 */
import { showBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { CheckLoginUser } from '../../account/login/gate';
import { ERROR_CODE } from '../../api/errors';
import { ExcuteFunction } from '../../foundation/extension';
import { IsLoggedIn } from '../../foundation/user/store';
import { APP_TEXT } from '../../foundation/words/texts';
import { ShowStackViewer } from '../../navigation/viewers';
import { HandleExternalAction } from '../actions/dispatcher';
import { BellNotificationList } from './BellNotificationList';
import { GetAllNoticeList, GetBellNotificationList, GetFaqList } from './loaders';
import { GetNotice, GetNotificationCenterItem } from './openNotice';

/**
 * Other failures than a missing login still open the list, which then tells of them. `endBusy`
 * stands outside the condition, so the indicator also goes when nothing is opened.
 */
function showBells(onFinished: unknown): void {
  const endBusy = showBusy();
  GetBellNotificationList({
    page: 1,
    onFinished: (data) => {
      // Whose login has ended meanwhile looks at something else by now.
      if (data?.errCode !== ERROR_CODE.NOT_LOGGED_IN && IsLoggedIn()) {
        ShowStackViewer({
          Screen: BellNotificationList,
          title: APP_TEXT('ACCOUNT', 'TITLE', 'NOTIFICATION_LIST'),
          withoutBorder: true,
          forceStackCount: 1,
          properties: {
            data,
            // A pressed notification is itself the action that the dispatcher carries out.
            onSelectItem: (externalAction: unknown) => HandleExternalAction({ externalAction }),
          },
          componentDidMountFn: () => void ExcuteFunction(onFinished),
        });
      }
      endBusy();
    },
  });
}

export const ShowBellNotigicationList = ({ onFinished }: { onFinished?: () => void } = {}): void =>
  CheckLoginUser(() => showBells(onFinished));

/**
 * A function, so the imported commands are read when it is called and not while the modules load.
 */
export const NoticeFunctions = () => ({
  GetAllNoticeList,
  GetFaqList,
  GetNotice,
  GetNotificationCenterItem,
  ShowBellNotigicationList,
});
