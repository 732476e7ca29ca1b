/** A ride needs a payment method and no debt. Each is asked for on a page of its own, which leads on afterwards. */
import { HideIndicator, showBusy } from '../../OvRNLibrary/src/common/overlays/indicator';
import { Toast } from '../../OvRNLibrary/src/common/overlays/toast';
import { GetAccountInfo } from '../account/accountFunctions';
import { GET_UNPAID_AMOUNT } from '../api/accountRequests';
import type { ApiError } from '../api/errors';
import { tellFailure } from '../api/failureText';
import { answerWhileMounted, app } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { ownedBy } from '../foundation/owner';
import { GetLoginNumber, IsLoggedIn, IsUserAvailablePayment, OwesForRide } from '../foundation/user/store';
import { isValidFunction } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import { GetCurNavigation, GoMain } from '../navigation/registry';
import { ExcuteDynamicFunction } from '../script/engine/functions';
import { ExcuteNavigateAction } from '../script/engine/registry';
import { GetScript } from '../script/engine/scripts';
import { askByPopup } from '../script/view/askByPopup';
import { ShowPopupMessageBox } from '../script/view/messageBoxes';

/** Scripts may name any function or block of theirs. */
type Waiting = { onFinished?: unknown };

export const waitingCommands = (goOn: () => void, forget: () => void) => ({
  OnRegisterOperation: goOn,
  CancelRegisterOperation: forget,
});

/**
 * Registers a payment method on its page, which runs `OnRegisterOperation` after each reload, also when nothing was added. What
 * waits for it ends with that page, and with the login: no other card that somebody adds on this phone must pay for it.
 */
function RegisterPayment({ onRegistered }: { onRegistered?: unknown } = {}): void {
  HideIndicator();
  const goOn = ownedBy(GetLoginNumber, () => {
    if (!IsUserAvailablePayment()) return;
    forget();
    HideIndicator();
    GoMain();
    ExcuteFunction(onRegistered);
  });
  const forget = answerWhileMounted(waitingCommands(goOn, () => forget()));
  app.NavigateSubPage({
    menuKey: 'MyPage_PaymentMethodsManagement',
    properties: { onRegistered: goOn, onClosed: forget },
  });
}

export function PayUnpaidAmount({ afterPaidFn }: { afterPaidFn?: unknown } = {}): void {
  const endBusy = showBusy();
  // The debt may have been paid on another phone, or by a charge whose answer was lost.
  const lookAgain = (failure: ApiError) =>
    GetAccountInfo({
      onFinished: () => {
        endBusy();
        // Also that of a script, since no page opens to take it off.
        HideIndicator();
        // Whose login has ended meanwhile owes nothing that the app knows of, and may not go on all the same.
        if (!IsLoggedIn()) return;
        if (!OwesForRide()) {
          ExcuteDynamicFunction({ function: afterPaidFn });
          return;
        }
        tellFailure(failure);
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
}

/** Goes on once nothing is owed. `nextFn` tells that somebody waits: without him it is the credit button. */
function CheckUserUnpaidAmount({
  showPopup = true,
  onFinished,
  nextFn,
}: { showPopup?: boolean; nextFn?: unknown } & Waiting = {}): void {
  if (!OwesForRide()) {
    // The button leads to the rider's page.
    if (isValidFunction(nextFn)) ExcuteFunction(onFinished);
    else app.NavigateSubPage({ menuKey: 'MyPage' });
    return;
  }
  const pay = () => PayUnpaidAmount({ afterPaidFn: onFinished });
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
}

/** Goes on once the rider can pay. */
export async function CheckUserPayment({
  checkUnpaidAmount = true,
  onFinished,
}: { checkUnpaidAmount?: boolean } & Waiting = {}): Promise<void> {
  const goOn = () => {
    if (checkUnpaidAmount) CheckUserUnpaidAmount({ onFinished, nextFn: onFinished });
    else ExcuteFunction(onFinished);
  };
  if (IsUserAvailablePayment()) {
    goOn();
    return;
  }
  HideIndicator();
  const popup = { messagePopupData: GetScript('MessagePopupDatas', 'cardNotRegistered'), modal: false };
  if ((await askByPopup(['DoOperation', 'CancelOperation'], popup)) === 'DoOperation') {
    RegisterPayment({ onRegistered: goOn });
  }
}

export const PaymentGateFunctions = () => ({
  CheckUserPayment,
  CheckUserUnpaidAmount,
  CheckUserCredit: () => CheckUserUnpaidAmount(),
  RegisterPayment,
  PayUnpaidAmount,
});
