import { HideIndicator, showBusy } from '../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast, Toast } from '../../OvRNLibrary/src/common/overlays/toast';
import { GET_UNPAID_AMOUNT } from '../api/accountRequests';
import type { ApiError } from '../api/errors';
import { failureText } from '../api/failureText';
import { GetAppFunction } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { IsLoggedIn, IsUserAvailablePayment, OwesForRide } from '../foundation/user/store';
import { isValidFunction, type AnyRecord } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import { GetCurNavigation, GoMain } from '../navigation/registry';
import type { CommandGroup } from '../script/commands/group';
import { ExcuteDynamicFunction } from '../script/engine/functions';
import { GetScript } from '../script/engine/scripts';
import { ShowPopupMessageBox } from '../script/view/messageBoxes';

/** A ride needs a payment method and no debt. Each is asked for on a page of its own, which leads on afterwards. */
export const PaymentGateFunctions: CommandGroup = ({ SetAppFunction, ExcuteAppFunction, ExcuteNavigateAction }) => {
  const checkPayment = ({ checkUnpaidAmount = true, onFinished }: AnyRecord = {}) => {
    const goOn = () => {
      if (checkUnpaidAmount) ExcuteAppFunction('CheckUserUnpaidAmount', { onFinished });
      else ExcuteFunction(onFinished);
    };
    if (IsUserAvailablePayment()) {
      goOn();
      return;
    }
    HideIndicator();
    SetAppFunction('CancelOperation', () => {
      SetAppFunction('DoOperation');
      SetAppFunction('CancelOperation');
    });
    SetAppFunction('DoOperation', () => {
      HideIndicator();
      ExcuteAppFunction('RegisterPayment', { onRegistered: goOn });
    });
    const messagePopupData = GetScript('MessagePopupDatas', 'cardNotRegistered');
    ExcuteAppFunction('ShowScriptMessagePopup', { messagePopupData, modal: false });
  };

  const checkUnpaid = ({ showPopup = true, onFinished, nextFn }: AnyRecord = {}) => {
    if (!OwesForRide()) {
      // Without somebody who waits it is the credit button, which leads to the rider's page.
      if (isValidFunction(nextFn)) ExcuteFunction(onFinished);
      else ExcuteAppFunction('NavigateSubPage', { menuKey: 'MyPage' });
      return;
    }
    const pay = () => void ExcuteAppFunction('PayUnpaidAmount', { afterPaidFn: onFinished });
    if (!showPopup) {
      pay();
      return;
    }
    HideIndicator();
    Toast.hide();
    ShowPopupMessageBox(GetCurNavigation(), {
      modal: true,
      title: APP_TEXT('ACCOUNT', 'TITLE', 'EXIST_UNPAID_FEE'),
      message: APP_TEXT('ACCOUNT', 'MESSAGE', 'EXIST_UNPAID_FEE'),
      messageStyle: { marginTop: 4 },
      leftButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'RETURN'),
      leftButtonFn: () => true,
      rightButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'PAY'),
      rightButtonFn: () => {
        pay();
        return true;
      },
    });
  };

  return {
    CheckUserPayment: checkPayment,
    CheckUserUnpaidAmount: checkUnpaid,
    // The props stand where a callback would: they count as none.
    CheckUserCredit: (props: AnyRecord) => void ExcuteAppFunction('CheckUserUnpaidAmount', { onFinished: props }),

    /** The page runs `OnRegisterOperation` after each reload, also when nothing was registered. */
    RegisterPayment: ({ onRegistered }: AnyRecord = {}) => {
      HideIndicator();
      const forget = () => {
        // The callback may have begun the next registration before this page has gone.
        if (GetAppFunction('OnRegisterOperation') !== goOn) return;
        SetAppFunction('OnRegisterOperation');
        SetAppFunction('CancelRegisterOperation');
      };
      const goOn = () => {
        if (!IsUserAvailablePayment()) return;
        forget();
        HideIndicator();
        GoMain({});
        ExcuteFunction(onRegistered);
      };
      SetAppFunction('CancelRegisterOperation', forget);
      SetAppFunction('OnRegisterOperation', goOn);
      ExcuteAppFunction('NavigateSubPage', {
        menuKey: 'MyPage_PaymentMethodsManagement',
        properties: { onRegistered: goOn, onClosed: forget },
      });
    },

    PayUnpaidAmount: ({ afterPaidFn }: AnyRecord = {}) => {
      const endBusy = showBusy();
      // The debt may have been paid on another phone, or by a charge whose answer was lost.
      const lookAgain = (failure: ApiError) =>
        ExcuteAppFunction('GetAccountInfo', {
          onFinished: () => {
            endBusy();
            // Whose login has ended meanwhile owes nothing that the app knows of, and may not go on all the same.
            if (!IsLoggedIn()) return;
            if (!OwesForRide()) {
              ExcuteDynamicFunction({ function: afterPaidFn });
              return;
            }
            ShowToast({ message: failureText(failure) });
          },
        });
      void GET_UNPAID_AMOUNT({
        successed: (order) => {
          const props = {
            Screen: 'UnpaidRidingItemView',
            title: APP_TEXT('ACCOUNT', 'TITLE', 'PAY_UNPAID_FEE'),
            properties: { order, afterPaidFn },
            componentDidMountFn: endBusy,
          };
          ExcuteNavigateAction({ navigateAction: { functionName: 'ShowStackViewer', props } });
        },
        failed: lookAgain,
      });
    },
  };
};
