import { ExcuteAppFunction, SetAppFunction } from '../../foundation/appFunctions';
import { askingOutside } from '../../foundation/appState';
import { onSet, whenSet } from '../../foundation/points';
import { GetLocalStorageValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { isValidNumber } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { permissions } from '../../platform/permissions';
import type { PermissionName, PermissionResult } from '../../platform/permissions/types';
import { push } from '../../platform/push';
import { system } from '../../platform/system';

/** Without these there is no ride. Android's picture picker needs no permission of its own. */
const NEEDED: PermissionName[] = ['location', 'camera'];

const DAY = 24 * 60 * 60 * 1000;
/** A press closes the popup first and runs its command right after. */
const PRESS_FOLLOWS = 1000;
const CARD_HAS_LEFT = 5000;
const LOOK_AGAIN = 1000;

/** One after the other: the system shows one question at a time. */
async function missing(names: PermissionName[], step: 'check' | 'request'): Promise<PermissionName[]> {
  const refused: PermissionName[] = [];
  for (const name of names) {
    const result = await permissions[step](name).catch((): PermissionResult => 'denied');
    if (result !== 'granted' && result !== 'unavailable') refused.push(name);
  }
  return refused;
}

let checks = 0;

/**
 * Sees to it that the rider has given what a ride needs: explains, asks, and offers the system settings after a refusal.
 * `callback` runs once all is there. `onLeft` runs instead when the rider goes to the settings, or when something closed the
 * question: this check is over then, and the next return to the app has to start another one.
 */
export async function CheckAllPermission(callback: () => void, onLeft: () => void = () => {}): Promise<void> {
  const check = ++checks;
  await askingOutside(() => push.requestPermission()).catch(() => {});
  // The app may have got another screen meanwhile, which asks for itself.
  if (check === checks) void checkNeeded(callback, onLeft);
  else onLeft();
}

async function checkNeeded(callback: () => void, onLeft: () => void): Promise<void> {
  const finish = () => {
    SetAppFunction('CheckAllPermission_Close');
    SetAppFunction('CheckAllPermission_GoSetting');
    callback();
  };
  const lacking = await missing(NEEDED, 'check');
  if (lacking.length === 0) {
    finish();
    return;
  }
  const ask = async (messagePopupData: unknown) => {
    if ((await missing(lacking, 'request')).length === 0) finish();
    else offerSettings(messagePopupData, callback, onLeft);
  };
  ExcuteAppFunction('RequestAllPermissions', { nextFn: ask, onUnanswered: onLeft });
}

/**
 * Tells what is missing, until the rider has pressed something or has allowed it elsewhere: in the settings, or in what the
 * browser shows beside the page's address.
 */
function offerSettings(messagePopupData: unknown, callback: () => void, onLeft: () => void): void {
  let isAnswered = false;
  const once = (next: () => void) => () => {
    if (isAnswered) return;
    isAnswered = true;
    next();
  };
  const askAgain = once(() => {
    if (!permissions.startOver()) void CheckAllPermission(callback, onLeft);
  });
  SetAppFunction('CheckAllPermission_Close', askAgain);
  const goToSettings = () => {
    if (!system.hasSettings) {
      offerSettings(browserHelp(), callback, onLeft);
      return;
    }
    system.openSettings().catch(() => {});
    ExcuteAppFunction('ForceMainViewFocus');
    onLeft();
  };
  SetAppFunction('CheckAllPermission_GoSetting', once(goToSettings));

  const leave = once(onLeft);
  const show = async () => {
    let watch: ReturnType<typeof setInterval> | undefined;
    const componentWillUnmountFn = () => {
      clearInterval(watch);
      watch = undefined;
      setTimeout(leave, PRESS_FOLLOWS);
    };
    const options = { messagePopupData, showOtherNavigation: true, componentWillUnmountFn };
    const close = await ExcuteAppFunction('ShowScriptMessagePopup', options);
    if (!close) {
      leave();
      return;
    }
    const look = async () => {
      const isAllowed = (await missing(NEEDED, 'check')).length === 0;
      if (!isAllowed || isAnswered || !watch) return;
      close();
      askAgain();
    };
    watch = setInterval(() => void look(), LOOK_AGAIN);
  };
  // The card has to be gone. Another popup that waits for the same must not push this one out: the start hangs on it.
  void whenSet('HIDE_OTHER_NAVIGATION', CARD_HAS_LEFT).then(show);
}

/** A page can neither ask again after a refusal nor open the settings of its browser. */
const browserHelp = () => ({
  scriptKey: 'MessagePopup_Hor_Buttons',
  datas: {
    title: APP_TEXT('PERMISSION', 'TITLE', 'IN_BROWSER'),
    message: APP_TEXT('PERMISSION', 'MESSAGE', 'IN_BROWSER'),
    buttons: [
      {
        title: APP_TEXT('APP_COMMON', 'BUTTON', 'OK'),
        buttonStyleType: 'yes_fill',
        onButtonPress: { appFunction: { functionName: 'CheckAllPermission_Close' } },
      },
    ],
  },
});

/** Asks Android every few days to leave the app awake, which a ride with the screen off needs. */
export function CheckDisableBatteryOptimization(days = 1): void {
  onSet('MAIN_VEIW_FOCUSED', () => void askToStayAwake(days));
}

async function askToStayAwake(days: number): Promise<void> {
  if (!(await system.isBatteryOptimized().catch(() => false))) return;
  const asked = GetLocalStorageValue<unknown>('batteryOptimizingQuestedTime');
  if (Date.now() - (isValidNumber(asked) ? asked : 0) <= days * DAY) return;
  void SetLocalStorageValue('batteryOptimizingQuestedTime', Date.now());
  await system.askToStayAwake().catch(() => {});
}
