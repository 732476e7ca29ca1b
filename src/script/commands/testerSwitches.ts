import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { ShowPopupMenu } from '../../../OvRNLibrary/src/common/popups/popupMenu';
import { ChangeScriptType, ChangeServerType } from '../../api/serverType';
import { appThrough } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { SetInitializePoint, WaitUntilInitialezed } from '../../foundation/points';
import { GetLocalCacheValue } from '../../foundation/stored/records';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { GetScriptData } from '../../foundation/scriptDocument';
import { isValidString, type AnyRecord } from '../../foundation/values';
import { IsUsingTestScript, UseTestScript } from '../engine/switches';
import type { CommandTools } from './group';

interface Change {
  type?: string;
  reload?: boolean;
}

/** The app starts over after a switch; what shows the choice is drawn again once the new server has answered. */
function redrawAfterStart(itemKey: string, reload: boolean | undefined): void {
  SetInitializePoint({ key: 'UPDATED_SERVER_INFO', set: false });
  WaitUntilInitialezed({
    key: 'UPDATED_SERVER_INFO',
    nextFn: () => {
      if (reload) ForceUpdateItemPresenterReference({ itemKey });
    },
  });
}

/** Testers choose the backend, the script document and the test script. */
export const testerCommands = ({ ExcuteAppFunction }: CommandTools) => {
  const app = appThrough(ExcuteAppFunction);
  const menu = (entries: AnyRecord | undefined, change: (choice: Change) => void, reload: boolean) => {
    const items = Object.entries(entries ?? {})
      .filter(([, entry]) => isValidString(entry?.title))
      .map(([type, { title }]) => ({
        text: title,
        textStyle: { color: APP_COLOR.appBlue },
        onButtonPress: () => change({ type, reload }),
      }));
    ShowPopupMenu({ popupMenuItemBlocks: [items] });
  };

  return {
    ChangeServerType: ({ type, reload }: Change = {}) => {
      const { description, style } = GetScriptData<AnyRecord>('API_ENDPOINT', type) ?? {};
      const color = style?.appTitleColor ?? APP_COLOR.appGreen;
      const updateFn = () => {
        ShowToast({ message: description, color });
        redrawAfterStart('ServerTypeIndicator', reload);
      };
      return ChangeServerType({ type, reload, updateFn });
    },
    SelectServerType: ({ reload = true }: Change = {}) =>
      menu(GetScriptData('API_ENDPOINT'), app.ChangeServerType, reload),

    ChangeScriptType: ({ type, reload }: Change = {}) => {
      const { description, color } = GetLocalCacheValue<AnyRecord>(`SCRIPT_DATA_INFOS^${type}`) ?? {};
      void ChangeScriptType({ type, reload, updateFn: () => ShowToast({ message: description, color }) });
    },
    SelectScriptType: ({ reload = true }: Change = {}) =>
      menu(GetLocalCacheValue('SCRIPT_DATA_INFOS'), app.ChangeScriptType, reload),

    ChangeUseTestScript: ({ use = !IsUsingTestScript(), reload = true }: { use?: boolean; reload?: boolean } = {}) => {
      if (use === IsUsingTestScript()) return false;
      UseTestScript({
        use,
        reload,
        updateFn: (isOn) => {
          const message = isOn ? '테스트 스크립트를 사용합니다' : '라이브 스크립트를 사용합니다';
          ShowToast({ message, color: isOn ? APP_COLOR.appRed : APP_COLOR.appGreen });
          redrawAfterStart('UseTestScript', reload);
        },
      });
      return true;
    },
  };
};
