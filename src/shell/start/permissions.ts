import { ExcuteAppFunction, SetAppFunction } from '../../foundation/appFunctions';
import { askingOutside } from '../../foundation/appState';
import { onSet, whenSet } from '../../foundation/points';
import { IsCurrentRiding } from '../../foundation/rideStore';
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

/** Whether the rider would be asked for something. */
export const LacksPermissions = async (): Promise<boolean> => (await missing(NEEDED, 'check')).length > 0;

let checks = 0;

/**
 * Sees to it that the rider has given what a ride needs: explains, asks, and offers the system settings after a refusal.
 * `callback` runs once all is there, or at once for whoever is on a ride: nothing may stand before its buttons. `onLeft` runs
 * instead when the rider goes to the settings, or when something closed the question: this check is over then, and the next
 * return to the app has to start another one.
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
  const mayPass = (lacking: PermissionName[]) => lacking.length === 0 || IsCurrentRiding();
  const lacking = await missing(NEEDED, 'check');
  if (mayPass(lacking)) {
    finish();
    return;
  }
  const askAgain = () => {
    if (!permissions.startOver()) void CheckAllPermission(callback, onLeft);
  };
  const goToSettings = () => {
    ExcuteAppFunction('ForceMainViewFocus');
    onLeft();
  };
  const ask = async (messagePopupData: unknown) => {
    if (mayPass(await missing(lacking, 'request'))) finish();
    else offerSettings(messagePopupData, { needed: NEEDED, askAgain, goToSettings, onLeft });
  };
  ExcuteAppFunction('RequestAllPermissions', { nextFn: ask, onUnanswered: onLeft });
}

/** For what cannot go on without the rider's position, such as the end of his ride. */
export function OfferLocationSettings(): void {
  const said = (kind: string) => APP_TEXT('APP_COMMON', kind, 'UNAVAIABLE_LOCATION');
  const popup = popupWith({ title: said('TITLE'), message: said('MESSAGE') }, [
    choice('CLOSE', 'no_outline', 'CheckAllPermission_Close'),
    choice('GO_SETTING', 'yes_fill', 'CheckAllPermission_GoSetting'),
  ]);
  offerSettings(popup, { needed: ['location'], askAgain: () => void permissions.startOver() });
}

interface Offer {
  needed: PermissionName[];
  /** Runs when the rider has allowed it elsewhere, or has closed the popup. */
  askAgain: () => void;
  goToSettings?: () => void;
  /** Something else has closed the popup. */
  onLeft?: () => void;
}

/**
 * Tells what is missing, until the rider has pressed something or has allowed it elsewhere: in the settings, or in what the
 * browser shows beside the page's address.
 */
function offerSettings(messagePopupData: unknown, offer: Offer): void {
  let isAnswered = false;
  const once = (next: () => void) => () => {
    if (isAnswered) return;
    isAnswered = true;
    next();
  };
  const askAgain = once(offer.askAgain);
  SetAppFunction('CheckAllPermission_Close', askAgain);
  const goToSettings = () => {
    if (!system.hasSettings) {
      offerSettings(browserHelp(), offer);
      return;
    }
    system.openSettings().catch(() => {});
    offer.goToSettings?.();
  };
  SetAppFunction('CheckAllPermission_GoSetting', once(goToSettings));

  const leave = once(() => offer.onLeft?.());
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
      const isAllowed = (await missing(offer.needed, 'check')).length === 0;
      if (!isAllowed || isAnswered || !watch) return;
      close();
      askAgain();
    };
    watch = setInterval(() => void look(), LOOK_AGAIN);
  };
  // The card has to be gone. Another popup that waits for the same must not push this one out: the start hangs on it.
  void whenSet('HIDE_OTHER_NAVIGATION', CARD_HAS_LEFT).then(show);
}

const choice = (name: string, buttonStyleType: string, functionName: string) => ({
  title: APP_TEXT('APP_COMMON', 'BUTTON', name),
  buttonStyleType,
  onButtonPress: { appFunction: { functionName } },
});

const popupWith = (texts: { title: unknown; message: unknown }, buttons: ReturnType<typeof choice>[]) => ({
  scriptKey: 'MessagePopup_Hor_Buttons',
  datas: { ...texts, buttons },
});

/** A page can neither ask again after a refusal nor open the settings of its browser. */
function browserHelp() {
  const said = (kind: string) => APP_TEXT('PERMISSION', kind, 'IN_BROWSER');
  return popupWith({ title: said('TITLE'), message: said('MESSAGE') }, [
    choice('OK', 'yes_fill', 'CheckAllPermission_Close'),
  ]);
}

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
