/** Brings the app in line with the service: whether the rider has a ride, and whether its vehicle is locked. */
import { HideIndicator } from '../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import type { Answers, CurrentRide } from '../api/answers';
import { AFTERWARDS } from '../api/certain';
import { VEHICLE_TIMEOUT } from '../api/define';
import { findOut, patiently } from '../api/findOut';
import { GetCurOperatingOption, SetCurOperatingOption } from '../api/operatingOptions';
import { answerOf } from '../api/outcome';
import { GET_CURRENT_RIDING } from '../api/ridingRequests';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { SetInitializePoint } from '../foundation/points';
import { ForceUpdateItemPresenterReference } from '../foundation/refresh';
import {
  GetCurOrderId,
  IsCurrentRiding,
  isRide,
  IsProcessingOperation,
  rideEnded,
  rideUnknown,
  type RidingOperation,
} from '../foundation/rideStore';
import { GetUserId, IsLoggedIn } from '../foundation/user/store';
import { asText, GenerateOTP, isValidObject, recordsOf } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import { IsLoadedAllServiceArea, SetLocationItemServiceArea } from '../map/zoneStore';
import { RunPushScript } from '../script/engine/deepLinkScripts';
import { SetBleConnectionInfo } from './credentials';
import { isEndAsked } from './pendingEnd';
import { SendParkingPhotos } from './photo/parkingPhotos';
import { askBetweenChanges, earlierRunOpenUntil, untilNextChange } from './requests';
import { endedUnseen } from './rideOver';
import { SetRidingMode, takeLockState } from './ridingMode';
import { IsScannerShown } from './scannerStore';

type Answer = Answers['GET_CURRENT_RIDING'];

/** Clears the banners and the notice of a ride. */
const NO_BANNERS = 'HIDE_NORIDING_STATUS_BANNER_AND_POPUP';

export function UpdateRidingStatusBanners({ data }: { data?: { scriptKey?: string; datas?: unknown } } = {}) {
  return RunPushScript({ scriptKey: data?.scriptKey ?? NO_BANNERS, datas: data?.datas });
}

export const SPEED_MODE = 'riding_speed_mode';

/** The mode that is in force, also after a change of it that got no answer. */
function takeSpeed({ riding_speed_mode: speed }: CurrentRide): void {
  if (!isValidObject(speed?.selected_id) || GetCurOperatingOption(SPEED_MODE)?.id === speed.selected_id) return;
  const chosen = recordsOf(speed.data).find(({ id }) => id === speed.selected_id);
  if (chosen) SetCurOperatingOption(SPEED_MODE, chosen);
}

function restore(riding: CurrentRide, otp: string): void {
  SetBleConnectionInfo({ bluetooth_info: { otp, ...riding.bluetooth_info } });
  if (riding.service_zone && !IsLoadedAllServiceArea()) SetLocationItemServiceArea(riding.service_zone);
  const { additional_fees, battery, model_info, region_id, scooter_number, rate_system } = riding;
  takeSpeed(riding);
  const vehicle = { additional_fees, battery, model_info, region_id, scooter_number, rate_system };
  const { order_id, riding_time, riding_distance, amount_by_section, kivoter_status, riding_pause_seconds } = riding;
  // Found late, while the rider was about to take another vehicle. A ride that starts closes the scanner itself.
  const mustLeaveScanner = IsScannerShown() && !IsProcessingOperation();
  SetRidingMode({
    locationItem: { ...vehicle, riding_selector: { [SPEED_MODE]: riding.riding_speed_mode } },
    order: {
      order_id,
      riding_time,
      riding_distance,
      amount_by_section,
      kivoter_status,
      riding_pause_seconds,
      rate_system,
    },
  });
  if (mustLeaveScanner) ExcuteAppFunction('GoMain');
}

async function leave(): Promise<void> {
  const order = GetCurOrderId();
  if (!IsCurrentRiding()) {
    // Nothing of a ride is on the screen, and what else the rider has open stays. A start that runs ends by itself.
    rideEnded();
  } else if (order !== undefined && isEndAsked(order)) await endedUnseen(order);
  else {
    SetRidingMode({});
    ExcuteAppFunction('HideRidingBottomSheet');
    ExcuteAppFunction('UpdateMainView', { checkRiding: false });
  }
}

export type Standing = 'ride' | 'none' | 'unanswered';

async function take({ has_order, riding }: Partial<Answer>, otp: string): Promise<Standing> {
  // It tells nothing, and a ride must not end for it.
  if (typeof has_order !== 'boolean') return 'unanswered';
  void UpdateRidingStatusBanners({ data: riding?.riding_status_banners });
  const isWhole = riding !== undefined && isRide({ locationItem: riding, order: riding });
  const isKnown = riding?.order_id === GetCurOrderId();
  // Whatever else the answer lacks, the ride that the rider sees goes on.
  if (has_order && IsCurrentRiding() && (isKnown || !isWhole)) {
    if (riding && isKnown) {
      takeLockState(riding);
      takeSpeed(riding);
    }
    return 'ride';
  }
  if (!has_order || !riding || !isWhole) {
    await leave();
    return 'none';
  }
  restore(riding, otp);
  return 'ride';
}

async function ask(): Promise<Standing> {
  // To nobody the service tells of no ride, and the one on the screen goes on.
  if (IsCurrentRiding() && !IsLoggedIn()) return 'unanswered';
  const otp = GenerateOTP(asText(GetUserId()));
  const needServiceZone = !IsLoadedAllServiceArea();
  const answer = await askBetweenChanges(() =>
    answerOf<Answer>((answering) => GET_CURRENT_RIDING({ otp, needServiceZone, ...answering })),
  );
  const standing = answer ? await take(answer, otp) : 'unanswered';
  if (standing === 'unanswered') rideUnknown();
  // Of a ride that was open until now, or of one before a restart.
  else void SendParkingPhotos();
  return standing;
}

let running: Promise<Standing> | undefined;

/** One question at a time: a call while another runs joins it. */
function askOnce(): Promise<Standing> {
  running ??= ask().finally(() => {
    running = undefined;
  });
  return running;
}

const askUntilAnswered = async () => {
  const standing = await askOnce();
  return standing === 'unanswered' ? undefined : standing;
};

let isAskedOn = false;

/**
 * Until then the service may still be at work on a change without an answer. Whoever followed it gives up when the login ends
 * or the rider tries something else, and a ride that begins after that would be billed unseen.
 */
let unclearUntil = 0;

/** Asks the service and follows what it says. Where that may not be the last word, it is asked on behind the rider's back. */
export async function AskForRide(): Promise<Standing> {
  const standing = await askOnce();
  const openUntil = Math.max(earlierRunOpenUntil(), unclearUntil);
  if ((standing === 'unanswered' || Date.now() < openUntil) && IsLoggedIn() && !isAskedOn) {
    isAskedOn = true;
    void findOut({
      ask: askUntilAnswered,
      isDone: () => false,
      openFor: openUntil - Date.now(),
      isAsked: true,
    }).finally(() => {
      isAskedOn = false;
      if (openUntil < unclearUntil) void AskForRide();
    });
  }
  return standing;
}

// Changes without an answer

interface LostChange {
  /** When the request went out. */
  since: number;
  /** Whether the app, which follows each answer, stands as wished. */
  isDone: () => boolean;
  /** It became known only after the rider had his buttons back. */
  later: (isDone: boolean) => void;
}

/** What became of a start, lock, unlock or end that got no answer. */
export async function fateOf({ since, isDone, later }: LostChange): Promise<'done' | 'not done' | 'unclear'> {
  const openUntil = Math.max(since + VEHICLE_TIMEOUT, Date.now() + AFTERWARDS);
  unclearUntil = openUntil;
  // To nobody the service tells of no ride.
  if (!IsLoggedIn()) return 'unclear';
  const found = findOut({
    ask: askUntilAnswered,
    isDone,
    openFor: openUntil - Date.now(),
    isWanted: untilNextChange(),
  });
  // Given up for another change: what this one may still bring about is followed all the same.
  void found.then((fate) => {
    if (!fate) void AskForRide();
  });
  const known = await patiently(found, (fate) => later(fate.isDone));
  if (!known) return 'unclear';
  return known.isDone ? 'done' : 'not done';
}

/** Without a login nobody is asked, and the rider has just read that he needs one. */
export const unclearText = (operation: RidingOperation): string | undefined =>
  IsLoggedIn() ? APP_TEXT('RIDING', 'UNCLEAR', operation) : undefined;

/** The same for the start of the app and each return to it, which wait for the answer. */
export async function GetCurrentRiding(onFinished?: unknown): Promise<void> {
  const standing = await AskForRide().catch((): Standing => 'unanswered');
  SetInitializePoint({ key: 'UPDATED_CURRENT_RIDING' });
  HideIndicator();
  ExcuteFunction(onFinished, standing === 'ride');
}

let needsLogin = false;

/** The ride goes on and is paid for without a login, too: it stays on the screen, and its buttons ask for the login. */
export function followLogin(): void {
  if (!IsCurrentRiding() || needsLogin === !IsLoggedIn()) return;
  needsLogin = !IsLoggedIn();
  ForceUpdateItemPresenterReference({ itemKey: 'OperationCard' });
  if (needsLogin) ShowToast({ message: APP_TEXT('RIDING', 'MESSAGE', 'RIDE_NEEDS_LOGIN') });
  else void AskForRide();
}
