import { app } from '../../foundation/appFunctions';
import { askingOutside } from '../../foundation/appState';
import { onSet, whenSet } from '../../foundation/points';
import { IsCurrentRiding } from '../../foundation/rideStore';
import { GetLocalStorageValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { isValidNumber, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { permissions } from '../../platform/permissions';
import type { PermissionName, PermissionResult } from '../../platform/permissions/types';
import { push } from '../../platform/push';
import { system } from '../../platform/system';
import { askByPopup } from '../../script/view/askByPopup';
import { RequestAllPermissions } from './permissionCard';

/** Without these there is no ride. Android's picture picker needs no permission of its own. */
const NEEDED: PermissionName[] = ['location', 'camera'];

const DAY = 24 * 60 * 60 * 1000;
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
 * Sees to it that the rider has given what a ride needs. `callback` runs once all is there, or at once for whoever is on a
 * ride: nothing may stand before its buttons. `onLeft` runs instead when the rider goes to the settings, or when something
 * closed the question: this check is over then, and the next return to the app has to start another one.
 */
export async function CheckAllPermission(callback: () => void, onLeft: () => void = () => {}): Promise<void> {
  const check = ++checks;
  await askingOutside(() => push.requestPermission()).catch(() => {});
  // The app may have got another screen meanwhile, which asks for itself.
  if (check !== checks) {
    onLeft();
    return;
  }
  void askForNeeded().then((answer) => {
    if (answer === 'given') callback();
    else if (answer === 'left') onLeft();
    else if (!permissions.startOver()) void CheckAllPermission(callback, onLeft);
  });
}

/** Explains, asks, and offers the system's settings after a refusal. */
async function askForNeeded(): Promise<'given' | 'again' | 'left'> {
  const mayPass = (lacking: PermissionName[]) => lacking.length === 0 || IsCurrentRiding();
  const lacking = await missing(NEEDED, 'check');
  if (mayPass(lacking)) return 'given';
  const asked = await explainAndRequest(lacking);
  if (!asked) return 'left';
  if (mayPass(asked.refused)) return 'given';
  const isLocationAll = asked.refused.every((name) => name === 'location');
  const answer = await offerSettings((isLocationAll && (await roughPopup())) || asked.popup, NEEDED);
  if (answer === 'settings') app.ForceMainViewFocus();
  return answer === 'again' ? 'again' : 'left';
}

/** What the rider has refused, and the popup that tells him so. Nothing when something has closed the explanation. */
const explainAndRequest = (names: PermissionName[]) =>
  new Promise<{ refused: PermissionName[]; popup: AnyRecord } | undefined>((resolve) => {
    const nextFn = async (popup: AnyRecord) => resolve({ refused: await missing(names, 'request'), popup });
    void RequestAllPermissions({ nextFn, onUnanswered: () => resolve(undefined) });
  });

const locationPopup = (message: unknown) =>
  popupWith({ title: APP_TEXT('APP_COMMON', 'TITLE', 'UNAVAIABLE_LOCATION'), message }, [
    choice('CLOSE', 'no_outline', 'CheckAllPermission_Close'),
    choice('GO_SETTING', 'yes_fill', 'CheckAllPermission_GoSetting'),
  ]);

/** For whoever gives his position only roughly: he has allowed it, and would look for what else is wanted. */
const roughPopup = async () =>
  (await permissions.check('location').catch(() => undefined)) === 'limited'
    ? locationPopup(APP_TEXT('PERMISSION', 'MESSAGE', 'ONLY_ROUGH'))
    : undefined;

/** For what cannot go on without the rider's position, such as the end of his ride. */
async function OfferLocationSettings(): Promise<void> {
  const popup = (await roughPopup()) ?? locationPopup(APP_TEXT('APP_COMMON', 'MESSAGE', 'UNAVAIABLE_LOCATION'));
  if ((await offerSettings(popup, ['location'])) === 'again') permissions.startOver();
}

/**
 * Tells what is missing, until the rider has pressed something or has allowed it elsewhere: in the settings, or in what the
 * browser shows beside the page's address. Nothing when something else has closed the popup.
 */
async function offerSettings(popup: AnyRecord, needed: PermissionName[]): Promise<'again' | 'settings' | undefined> {
  // The card has to be gone. Another popup that waits for the same must not push this one out: the start hangs on it.
  await whenSet('HIDE_OTHER_NAVIGATION', CARD_HAS_LEFT);
  let isAllowed = false;
  let watch: ReturnType<typeof setInterval> | undefined;
  const answer = await askByPopup(
    ['CheckAllPermission_Close', 'CheckAllPermission_GoSetting'],
    { messagePopupData: popup, showOtherNavigation: true },
    (close) => {
      const look = async () => {
        isAllowed = (await missing(needed, 'check')).length === 0;
        if (isAllowed) close();
      };
      watch = setInterval(() => void look(), LOOK_AGAIN);
    },
  );
  clearInterval(watch);
  if (answer !== 'CheckAllPermission_GoSetting') return answer || isAllowed ? 'again' : undefined;
  if (!system.hasSettings) return offerSettings(browserHelp(), needed);
  system.openSettings().catch(() => {});
  return 'settings';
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

export const PermissionFunctions = () => ({ RequestAllPermissions, OfferLocationSettings });
