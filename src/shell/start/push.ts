import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { app } from '../../foundation/appFunctions';
import { askingOutside } from '../../foundation/appState';
import { ExcuteFunction } from '../../foundation/extension';
import { GetLocalStorageValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { APP_TEXT } from '../../foundation/words/texts';
import { withinTime } from '../../foundation/timing';
import { SetFCMToken } from '../../foundation/user/login';
import { isValidString } from '../../foundation/values';
import { GetCurNavigation } from '../../navigation/registry';
import { push } from '../../platform/push';
import { system } from '../../platform/system';
import { ShowPopupMessageBox } from '../../script/view/messageBoxes';
import { HandlePushMessage } from '../actions/intakes';

/** The first token comes over the network, on an iPhone as late as that. The start does not wait for it. */
const TOKEN_TIME_LIMIT = 1500;
const GRANTED = 1;

type Report = (isReady: boolean) => void;

/**
 * Asks for notifications and follows the push messages. `callback` hears once whether messages reach the app from now on;
 * whoever runs this by name hands over a record instead and hears nothing.
 */
export async function CheckPushNotification(callback?: unknown): Promise<void> {
  const report: Report = (isReady) => void ExcuteFunction(callback, isReady);
  let status: number;
  try {
    status = await askingOutside(() => push.requestPermission());
  } catch (error) {
    ShowToast({ message: `Push permission request failed\n${String(error)}` });
    report(false);
    return;
  }
  if (status < GRANTED && GetLocalStorageValue('isCheckedPushNotification') !== true) tellOfRefusal(report);
  else void followMessages().then(report);
}

/** Told once for all time. Whatever closes the box, the start-up goes on. */
function tellOfRefusal(report: Report): void {
  void SetLocalStorageValue('isCheckedPushNotification', true);
  app.HideSplashView();
  const navigation = GetCurNavigation();
  if (!navigation) {
    report(false);
    return;
  }
  ShowPopupMessageBox(navigation, {
    disableBackButton: true,
    title: APP_TEXT('PERMISSION', 'MESSAGE', 'NOT_PUSH_SERVICE'),
    tltleStyle: { fontSize: ScaleSize(24), lineHeight: ScaleSize(30), ...systemWeights.bold },
    message: APP_TEXT('PERMISSION', 'TITLE_AND_MESSAGE', 'NOTIFICATION'),
    messageStyle: { fontSize: ScaleSize(18) },
    leftButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'CANCEL'),
    leftButtonFn: () => true,
    rightButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'OK'),
    rightButtonFn: () => {
      system.openSettings().catch(() => {});
      return true;
    },
    componentWillUnmountFn: () => report(false),
  });
}

/** The token may still come after the answer. */
const followMessages = (): Promise<boolean> => withinTime(push.token().then(follow), TOKEN_TIME_LIMIT, false);

let isFollowing = false;

function follow(token: string): boolean {
  if (isValidString(token)) SetFCMToken(token);
  if (isFollowing) return true;
  isFollowing = true;
  push.onTokenRefresh((next) => SetFCMToken(next));
  push.onMessage((message) => void HandlePushMessage(message));
  push.onOpened((message) => void HandlePushMessage(message, true));
  push.initialMessage().then(
    (message) => message && HandlePushMessage(message, true),
    () => {},
  );
  return true;
}

export const PushFunctions = () => ({ CheckPushNotification });
