/*
 * Builds the account commands as a record of names to functions, which a registrar can add one by
 * one. Pages are opened through a navigate action instead of by calling the viewer, and the two
 * that concern the rider's own account or a report go through `CheckLoginUser` first, with the
 * opening of the page as its callback. Sign-out ends here in a popup; the buttons of that popup
 * come from the script document.
 */
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { appThrough } from '../../foundation/appFunctions';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetUserDataStoreField } from '../../foundation/user/store';
import { Sprintf, type AnyRecord } from '../../foundation/values';
import { GetScript } from '../engine/scripts';
import { IsUsingGoogleMap, UseGoogleMap } from '../engine/switches';
import { ShowScriptMessagePopup } from '../view/messagePopups';
import type { CommandTools } from './group';
import { TogglePushNotification } from './pushSetting';
import { RequestRestAPI } from './restRequest';
import { RingScooter } from './ringScooter';

/** Commands around the account and the service's answers. What other modules own is registered by them. */
export const APIFunctions = (tools: CommandTools) => {
  const { ExcuteNavigateAction } = tools;
  const app = appThrough(tools.ExcuteAppFunction);

  const openPage = (Screen: string, title: string, more: AnyRecord = {}) =>
    ExcuteNavigateAction({ navigateAction: { functionName: 'ShowStackViewer', props: { Screen, title, ...more } } });

  return {
    TogglePushNotification,
    RequestRestAPI,

    ConfirmSignout: () => {
      const { value = 0, display_value: amount = '' } = GetUserDataStoreField('available_deposit') ?? {};
      // A negative deposit counts as debt: -500 asks with `confirmUnpaidAmount`, while 0, or no
      // deposit stored at all, asks with `confirmSignOut`.
      const isUnpaid = value < 0;
      void ShowScriptMessagePopup({
        messagePopupData: GetScript('MessagePopupDatas', isUnpaid ? 'confirmUnpaidAmount' : 'confirmSignOut'),
        modal: true,
        ...(isUnpaid && {
          // Just the text under `message_unpaid_amount` receives the amount, and just when it
          // holds a `%`; other texts pass through unchanged, so a plain sentence in the script
          // stays valid.
          getTextForKey: ({ key, text }: { key: string; text: unknown }) =>
            key === 'message_unpaid_amount' && String(text).includes('%') ? Sprintf(text, amount) : text,
        }),
      });
      return true;
    },

    ToggleMapType: () =>
      UseGoogleMap({
        use: !IsUsingGoogleMap(),
        updateFn: (isGoogle) => ShowToast({ message: isGoogle ? '구글지도를 사용합니다' : '네이버지도를 사용합니다' }),
      }),

    ChangeNickname: () =>
      void app.CheckLoginUser(() => openPage('NicknameInputView', APP_TEXT('ACCOUNT', 'TITLE', 'CHANGE_NICKNAME'))),

    CheckUserDeposit: () => ShowToast({ message: '[DEPRECATED] -> CheckUserPayment', mode: 'ERROR' }),

    RingScooter,

    ReportLocationItem: ({ locationItem }: AnyRecord = {}) =>
      void app.CheckLoginUser(() =>
        openPage('ReportBrokenVehicleView', APP_TEXT('CS', 'TITLE', 'REPORT_BROKEN_VEHICLE'), {
          properties: { vehicle: locationItem },
          // The indicator is taken away when the report page has mounted, so it can cover the wait
          // until then.
          componentDidMountFn: () => HideIndicator(),
        }),
      ),
  };
};
