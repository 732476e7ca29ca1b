import { showBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ERROR_CODE } from '../../api/errors';
import { ExcuteFunction } from '../../foundation/extension';
import { IsLoggedIn } from '../../foundation/user/store';
import type { AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { ShowStackViewer } from '../../navigation/viewers';
import type { CommandGroup } from '../../script/commands/group';
import { BellNotificationList } from './BellNotificationList';
import { GetAllNoticeList, GetBellNotificationList, GetFaqList } from './loaders';

export const NoticeFunctions: CommandGroup = ({ ExcuteAppFunction }) => {
  const showBells = (onFinished: unknown) => {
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
              onSelectItem: (externalAction: unknown) => ExcuteAppFunction('HandleExternalAction', { externalAction }),
            },
            componentDidMountFn: () => void ExcuteFunction(onFinished),
          });
        }
        endBusy();
      },
    });
  };

  return {
    GetAllNoticeList,
    GetFaqList,
    ShowBellNotigicationList: ({ onFinished }: AnyRecord = {}) =>
      void ExcuteAppFunction('CheckLoginUser', () => showBells(onFinished)),
  };
};
