/** Loads what the app shows: at its start, and each time the rider comes back to it. */
import { HideIndicator, ShowIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { IsShowBottomSheet } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { UpdateAllTimerText } from '../../../OvRNLibrary/src/common/timers/registry';
import { IsChangeUnderWay } from '../../api/client';
import { AddAppLog } from '../../foundation/appLog';
import { app } from '../../foundation/appFunctions';
import { RegisterActionOnAppState } from '../../foundation/appState';
import { ClassExtention } from '../../foundation/extension';
import { GetCurrentLocation, SetCurrentLocation } from '../../foundation/place/location';
import { IsInitialize, SCREEN_LOADED, SetInitializePoint, whenSet } from '../../foundation/points';
import {
  GetLocalCacheValue,
  GetLocalStorageValue,
  InitialLoadLocalStorage,
  InitialLoadLogStorage,
  SetLocalCacheValue,
} from '../../foundation/stored/records';
import {
  IsCurrentRiding,
  IsNeedCheckCurrentRiding,
  IsProcessingOperation,
  IsReceiptShown,
} from '../../foundation/rideStore';
import { IsSwitchedOn } from '../../foundation/scriptDocument';
import { withinTime } from '../../foundation/timing';
import { GetLoggedUserDataStore, IsLoggedIn } from '../../foundation/user/store';
import type { Location } from '../../foundation/values';
import { StartTraceLocation } from '../../map/tracking';
import { GoMain } from '../../navigation/registry';
import { device } from '../../platform/device';
import { release } from '../../platform/release';
import { coverCard } from '../../riding/covers';
import { FinishEndRidingProcess } from '../../riding/end/rideOver';
import { AskForRide, GetCurrentRiding } from '../../riding/standing/askForRide';
import { longestWork } from '../../riding/standing/rideMemory';
import { IsScannerShown } from '../../riding/scanner/scannerStore';
import { InitScriptData } from '../../script/engine/loader';
import { GetScript } from '../../script/engine/scripts';
import { ShowScriptMessagePopup } from '../../script/view/messagePopups';
import { hideOtherNavigation } from '../../script/view/otherNavigation';
import { ShowLastAnnouncements } from './locationInfos';
import { CheckAllPermission, LacksPermissions } from './permissions';
import { CheckPushNotification } from './push';
import { IsBelowMinimumVersion } from './minimumVersion';

/** One screen of the app. Phones may make another one while it runs. */
export interface AppScreen {
  showRidingBottomSheet: () => void;
  hideRidingBottomSheet: () => void;
}

const LONGEST_POSITION_WAIT = 10_000;
/** Longer than any request of a ride may take. */
const LONGEST_CHANGE = 70_000;
const LONGEST_RIDE_WAIT = 10_000;
const LONGEST_RENEWAL = 10_000;
/** The map keeps the rider in its middle. */
const FOLLOW_POSITION = 1;

const log = (message: string) => AddAppLog('loadDataOnActivate', message);

const isUnderMaintenance = () => IsSwitchedOn('SERVER_INFO', 'server_maintenance', 'doing');
const isMainViewFocused = (): boolean | undefined => app.IsMainViewFocused();
const isHomeLoaded = () => IsInitialize('UPDATED_USER_INFO');
const hasFix = () => GetLocalCacheValue('INITIATE_LOCATION') === true;

/** Nothing to see, but no touch goes through. */
const blockTouches = () => ShowIndicator(undefined, { type: 'hidden', backgroundColor: 'transparent' });

/** The app may run on without any. */
let shown: AppScreen | undefined;
let loading: AppScreen | undefined;
/** The run has yet to ask for the ride. */
let willAsk = false;

function askForRide(): Promise<void> {
  willAsk = false;
  return GetCurrentRiding();
}

/**
 * At each return. Many load nothing anew, since the rider has left the menu or a question open, maybe one of the start. He has
 * to see all the same what has become of his ride, or that another phone of his has begun one.
 */
function lookForRide(): void {
  if (!willAsk && IsLoggedIn() && IsInitialize('UPDATED_SERVER_INFO')) void AskForRide();
}

/**
 * One run at a time; a call meanwhile is dropped. Whatever happens in a run, the next return to the app starts another. A
 * new screen waits for none, since the run of the one before may have asked something there that nobody can answer now.
 */
export async function loadDataOnActivate(screen: AppScreen): Promise<void> {
  if (loading === screen) return;
  log('진입');
  loading = screen;
  willAsk = true;
  let mustReload = false;
  try {
    mustReload = (await load(screen)) === 'reload';
  } catch (error) {
    log(String(error));
    // Better a home without news than a splash picture for ever.
    HideIndicator();
    app.RefreshMainView({ force: true });
  } finally {
    if (loading === screen) {
      loading = undefined;
      willAsk = false;
    }
    if (shown === screen) SetInitializePoint({ key: SCREEN_LOADED });
  }
  if (mustReload) app.ReloadApp();
}

async function load(screen: AppScreen): Promise<'reload' | void> {
  const wasUnderMaintenance = isUnderMaintenance();
  // The notice of the maintenance covers the main view, and only new script data can end it.
  if (isMainViewFocused() || wasUnderMaintenance) {
    await InitialLoadLocalStorage();
    ShowLastAnnouncements();
    // It may have megabytes, and nothing that the rider sees needs it.
    void InitialLoadLogStorage();
    await InitScriptData();
  }
  if (wasUnderMaintenance && !isUnderMaintenance()) {
    hideOtherNavigation();
    GoMain();
    app.ForceMainViewFocus(true);
  }
  if (IsProcessingOperation()) return resumeOperation(screen);
  UpdateAllTimerText();
  const isCovered = isMainViewFocused() === false;
  if (IsCurrentRiding()) {
    if (isCovered || isHomeLoaded()) return refreshRide(screen);
    // The first start goes on beside the ride. Its screen may be a new one, without the card.
    screen.showRidingBottomSheet();
  }
  if (isCovered) return refreshCovered(screen, wasUnderMaintenance);
  return start(screen);
}

/** The rider left the app while something was being done to his ride. */
async function resumeOperation({ showRidingBottomSheet }: AppScreen): Promise<void> {
  // Phones may have made the app a new screen meanwhile, on which nothing says so yet.
  if (!IsCurrentRiding()) {
    if (IsScannerShown()) GoMain();
    ShowIndicator();
  } else if (!IsShowBottomSheet()) {
    showRidingBottomSheet();
    coverCard();
  }
  if (await findRide(LONGEST_CHANGE)) GoMain();
}

/** Whether the rider has a ride. Where nobody answers, the one that the phone remembers goes on. */
async function findRide(ms = LONGEST_RIDE_WAIT): Promise<boolean> {
  await withinTime(askForRide(), ms, undefined);
  return IsCurrentRiding();
}

/** The rider comes back to his ride. He is asked for nothing here, since whatever he refuses it has to stay in sight. */
function refreshRide({ showRidingBottomSheet }: AppScreen): void {
  if (!hasFix()) askForPosition();
  void askForRide();
  app.ForceUpdateMainView();
  showRidingBottomSheet();
  showOnMap();
}

/** The rider comes back to another screen, which stays. */
function refreshCovered({ hideRidingBottomSheet }: AppScreen, isNoticeShown: boolean): void {
  log('!!! IsMainViewFocused !!! - 메인뷰가 활성화 되어있지 않음');
  if (isUnderMaintenance()) {
    // A notice that is open already would never lift the layer.
    if (!isNoticeShown) blockTouches();
    app.RefreshMainView({ force: false });
  } else {
    app.ForceUpdateMainView();
    hideRidingBottomSheet();
    if (!IsReceiptShown()) FinishEndRidingProcess();
    void askForRide();
  }
  showOnMap();
}

/** The vehicle that the rider has chosen there stays in view. */
function showOnMap(): void {
  if (!app.GetSelectedMarker()) app.GoMyLocation({ trackingMode: FOLLOW_POSITION });
}

/**
 * Whoever pays for a ride sees it before anything else. So the service is asked for it first, and whatever has no way past it
 * waits for the answer: the question for permissions, and the notices of an old version and of a maintenance.
 */
async function start(screen: AppScreen): Promise<'reload' | void> {
  // Nobody can have a ride without a login, and a home that was usable must not freeze with each return on a slow network.
  if (IsLoggedIn() && IsNeedCheckCurrentRiding()) blockTouches();
  log('InitialLoadLocalStorage 완료');
  if (app.ChangeServerType({ type: GetLocalStorageValue('SERVER_TYPE'), reload: false }) === true) {
    log('테스트서버 사용환경이 변경됨 !!!');
    return 'reload';
  }
  log('스크립트 읽어오기 시작');
  GetLoggedUserDataStore();
  SetInitializePoint({ key: 'UPDATED_SERVER_INFO' });
  void device.installationId().then((id) => id && SetLocalCacheValue('FBIID', id));
  const ride = findRide();

  SetInitializePoint({ key: 'INITIATE_LOCATION', set: hasFix() });
  log('CheckAllPermission 시작');
  if (!(await isPermitted(ride))) return undefined;
  log('CheckAllPermission 완료');
  if (!hasFix()) askForPosition();
  if (await isStoppedByVersion(screen, ride)) {
    log('최소버젼 사용에 걸림');
    return undefined;
  }

  log('CheckPushNotification 시작');
  await new Promise((resolve) => void CheckPushNotification(resolve));
  log('CheckPushNotification 완료');
  if (isUnderMaintenance() && !(await ride)) blockTouches();

  await firstPosition();
  if (!IsCurrentRiding()) {
    log('탑승중이 아니라면...');
    if (!FinishEndRidingProcess()) return undefined;
  }
  app.RefreshMainView({ force: true, checkRiding: false });
  return undefined;
}

async function isPermitted(ride: Promise<boolean>): Promise<boolean> {
  if (await LacksPermissions()) await ride;
  const isGiven = await new Promise<boolean>((resolve) => {
    void CheckAllPermission(
      () => resolve(true),
      () => resolve(false),
    );
  });
  // A ride of which the service tells only now has closed the question.
  return isGiven || IsCurrentRiding();
}

/** Without a position there is nothing to wait for. */
function askForPosition(): void {
  const locationDetectFn = (location: unknown) => {
    if (!location) takeLastPosition();
    // What has followed the ride before the rider allowed it tells nothing.
    if (IsCurrentRiding()) StartTraceLocation();
  };
  app.CheckLocationPermission({ accurately: false, locationDetectFn, failedFn: takeLastPosition });
}

/** The rider may have gone anywhere since then. */
function takeLastPosition(): void {
  const last = GetLocalStorageValue<Location>('LAST_USER_LOCATION');
  if (last && !GetCurrentLocation()) SetCurrentLocation({ ...last, accuracy: Infinity }, true);
  SetInitializePoint({ key: 'INITIATE_LOCATION' });
}

async function firstPosition(): Promise<void> {
  log('WaitUntilInitialezed for Key:INITIATE_LOCATION');
  if (!(await whenSet('INITIATE_LOCATION', LONGEST_POSITION_WAIT))) {
    log('SetInitializePoint for Key:INITIATE_LOCATION 타임아웃 10초');
    takeLastPosition();
  }
  log('WaitUntilInitialezed nextFn for Key:INITIATE_LOCATION');
}

let refused: AppScreen | undefined;

/** The notice shows once; for as long as its screen lives nothing more is loaded. */
async function isStoppedByVersion(screen: AppScreen, ride: Promise<boolean>): Promise<boolean> {
  if (refused === screen) return true;
  if (!IsBelowMinimumVersion() || (await ride)) return false;
  // A browser has the next one at once.
  if (await withinTime(release.renew(), LONGEST_RENEWAL, false)) return true;
  refused = screen;
  release.letGo();
  void ShowScriptMessagePopup({ messagePopupData: GetScript('MessagePopupDatas', 'needUpdate') });
  return true;
}

export class App_Loading extends ClassExtention<AppScreen> {
  loadDataOnActivate = (): Promise<void> => loadDataOnActivate(this.target);

  extentionDidMount = (): (() => void) => {
    shown = this.target;
    // The one before may still be on its way out.
    SetInitializePoint({ key: SCREEN_LOADED, set: false });
    // What becomes of a change is told to whoever has asked for it. A receipt stays until he closes it.
    release.keepWhile(() => IsChangeUnderWay() || IsProcessingOperation() || longestWork() > 0 || IsReceiptShown());
    // The app is active at this moment, so the first run begins here.
    const atReturn = { appState: 'active', prevAppState: 'background' };
    RegisterActionOnAppState({ name: 'LoadDataOnActivate', action: this.loadDataOnActivate, ...atReturn });
    RegisterActionOnAppState({ name: 'LookForRide', action: lookForRide, ...atReturn, always: true });
    return () => {
      if (shown !== this.target) return;
      shown = undefined;
      RegisterActionOnAppState({ name: 'LoadDataOnActivate' });
      RegisterActionOnAppState({ name: 'LookForRide' });
      SetInitializePoint({ key: SCREEN_LOADED, set: false });
    };
  };
}
