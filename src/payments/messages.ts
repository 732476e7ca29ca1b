/** How the payment-methods page speaks to the rider: questions, notices from the top, and short messages. */
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { app } from '../foundation/appFunctions';
import { APP_COLOR } from '../foundation/looks/colors';
import { ScaleSize } from '../foundation/looks/styles';
import { IMAGE_HOST } from '../foundation/settings';
import { APP_TEXT } from '../foundation/words/texts';
import { GetCurNavigation } from '../navigation/registry';
import { ShowPopupMessageBox } from '../script/view/messageBoxes';

export const SUCCESS_ICON = `${IMAGE_HOST}/in_app_notification/bell_noti_ok.png`;
export const FAILURE_ICON = `${IMAGE_HOST}/in_app_notification/bell_noti_alert.png`;

/** A text of the payment-methods page. */
export const methodsText = (...path: string[]): string =>
  APP_TEXT('SCRIPT_TEXT', 'PAYMENT_METHODS_MANAGEMENT', ...path);

type Question = {
  type: 'CONFIRM';
  title?: string;
  message?: string;
  leftButtonText?: string;
  rightButtonText?: string;
  hasOnlySubmit?: boolean;
};
type Notice = { type: 'PUSH_NOTIFICATION'; title?: string; message?: string; icon: string };
type Short = { type: 'TOAST'; message: string };

function ask({ title, message, leftButtonText, rightButtonText, hasOnlySubmit }: Question): Promise<boolean> {
  return new Promise((resolve) => {
    const answer = (value: boolean) => () => {
      resolve(value);
      return true;
    };
    const titleSize = ScaleSize(18);
    const left = leftButtonText ?? APP_TEXT('APP_COMMON', 'BUTTON', 'CANCEL');
    const navigation = GetCurNavigation();
    if (!navigation) resolve(false);
    ShowPopupMessageBox(navigation, {
      modal: true,
      disableBackButton: true,
      title,
      tltleStyle: { fontSize: titleSize, lineHeight: titleSize * 1.4, fontWeight: 'bold' },
      message,
      messageStyle: { fontSize: ScaleSize(14), marginTop: 0 },
      ...(!hasOnlySubmit && {
        leftButtonText: left,
        leftButtonColor: APP_COLOR.appWhite,
        leftButtonTextStyle: { color: APP_COLOR.appText },
        leftButtonFn: answer(false),
      }),
      rightButtonText: rightButtonText ?? APP_TEXT('APP_COMMON', 'BUTTON', 'OK'),
      rightButtonFn: answer(true),
      // Something else may have taken the page away together with its question.
      componentWillUnmountFn: () => resolve(false),
    });
  });
}

export function showPaymentMethodMessage(message: Question): Promise<boolean>;
export function showPaymentMethodMessage(message: Notice | Short): undefined;
export function showPaymentMethodMessage(message: Question | Notice | Short): Promise<boolean> | undefined {
  if (message.type === 'CONFIRM') return ask(message);
  if (message.type === 'PUSH_NOTIFICATION') {
    const { icon, title: pushTitle, message: text } = message;
    app.ShowPushMessage({ externalAction: { icon, pushTitle, message: text } });
  } else if (message.message) {
    ShowToast({ message: message.message });
  }
  return undefined;
}

export const showAdded = () =>
  showPaymentMethodMessage({
    type: 'PUSH_NOTIFICATION',
    icon: SUCCESS_ICON,
    title: methodsText('PUSH', 'SUCCESS_TO_ADD_PAYMENT_METHOD', 'TITLE'),
    message: methodsText('PUSH', 'SUCCESS_TO_ADD_PAYMENT_METHOD', 'DESCRIPTION'),
  });
