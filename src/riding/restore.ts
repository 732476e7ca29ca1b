/** Brings the app in line with the service: whether the rider has a ride, and whether its vehicle is locked. */
import { HideIndicator } from '../../OvRNLibrary/src/common/overlays/indicator';
import type { Answers, CurrentRide } from '../api/answers';
import { SetCurOperatingOption } from '../api/operatingOptions';
import { GET_CURRENT_RIDING } from '../api/ridingRequests';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { SetInitializePoint } from '../foundation/points';
import {
  GetCurOrderId,
  IsCurrentRiding,
  isRide,
  IsProcessingOperation,
  rideEnded,
  rideUnknown,
} from '../foundation/rideStore';
import { GetUserId, IsLoggedIn } from '../foundation/user/store';
import { asText, GenerateOTP, isRecord, isValidObject } from '../foundation/values';
import { IsLoadedAllServiceArea, SetLocationItemServiceArea } from '../map/zoneStore';
import { RunPushScript } from '../script/engine/deepLinkScripts';
import { askAgainLater, stopAsking } from './askAgain';
import { SetBleConnectionInfo } from './credentials';
import { SendParkingPhotos } from './photo/parkingPhotos';
import { outcomeOf } from '../api/outcome';
import { askBetweenChanges } from './requests';
import { SetRidingMode, takeLockState } from './ridingMode';
import { IsScannerShown } from './scannerStore';

type Answer = Answers['GET_CURRENT_RIDING'];

/** Clears the banners and the notice of a ride. */
const NO_BANNERS = 'HIDE_NORIDING_STATUS_BANNER_AND_POPUP';

export function UpdateRidingStatusBanners({ data }: { data?: { scriptKey?: string; datas?: unknown } } = {}) {
  return RunPushScript({ scriptKey: data?.scriptKey ?? NO_BANNERS, datas: data?.datas });
}

const SPEED_MODE = 'riding_speed_mode';

function restore(riding: CurrentRide, otp: string): void {
  SetBleConnectionInfo({ bluetooth_info: { otp, ...riding.bluetooth_info } });
  if (riding.service_zone && !IsLoadedAllServiceArea()) SetLocationItemServiceArea(riding.service_zone);
  const { additional_fees, battery, model_info, region_id, scooter_number, rate_system } = riding;
  const speed = riding.riding_speed_mode;
  const chosen = isValidObject(speed?.selected_id) && speed.data?.find(({ id }) => id === speed.selected_id);
  if (chosen) SetCurOperatingOption(SPEED_MODE, chosen);
  const vehicle = { additional_fees, battery, model_info, region_id, scooter_number, rate_system };
  const { order_id, riding_time, riding_distance, amount_by_section, kivoter_status, riding_pause_seconds } = riding;
  // Found late, while the rider was about to take another vehicle. A ride that starts closes the scanner itself.
  const mustLeaveScanner = IsScannerShown() && !IsProcessingOperation();
  SetRidingMode({
    locationItem: { ...vehicle, riding_selector: { [SPEED_MODE]: speed } },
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

function leave(): void {
  if (!IsCurrentRiding() && !IsProcessingOperation()) {
    // Nothing of a ride is on the screen, and what else the rider has open stays.
    rideEnded();
    return;
  }
  const wasRiding = IsCurrentRiding();
  SetRidingMode({});
  if (!wasRiding) return;
  ExcuteAppFunction('HideRidingBottomSheet');
  ExcuteAppFunction('UpdateMainView', { checkRiding: false });
}

function take({ has_order, riding }: Answer, otp: string): 'ride' | 'none' {
  void UpdateRidingStatusBanners({ data: riding?.riding_status_banners });
  // Whatever else the answer lacks, the ride that the rider sees goes on.
  if (has_order !== false && riding && IsCurrentRiding() && riding.order_id === GetCurOrderId()) {
    takeLockState(riding);
    return 'ride';
  }
  if (has_order !== true || !riding || !isRide({ locationItem: riding, order: riding })) {
    leave();
    return 'none';
  }
  restore(riding, otp);
  return 'ride';
}

export type Standing = 'ride' | 'none' | 'unanswered';

let waiting: (() => void)[] = [];

/** Runs once the service has answered, however late that is. */
export function whenAnswered(run: () => void): void {
  waiting.push(run);
}

async function ask(): Promise<Standing> {
  const otp = GenerateOTP(asText(GetUserId()));
  const needServiceZone = !IsLoadedAllServiceArea();
  const outcome = await askBetweenChanges(() =>
    outcomeOf<Answer>((answering) => GET_CURRENT_RIDING({ otp, needServiceZone, ...answering })),
  );
  if (outcome.kind === 'done' && isRecord(outcome.answer)) {
    stopAsking();
    const standing = take(outcome.answer, otp);
    const waited = waiting;
    waiting = [];
    for (const run of waited) run();
    return standing;
  }
  rideUnknown();
  if (IsLoggedIn()) askAgainLater(() => void AskForRide());
  return 'unanswered';
}

let running: Promise<Standing> | undefined;

/** Asks the service and follows what it says. A call while another runs joins it. */
export function AskForRide(): Promise<Standing> {
  running ??= ask().finally(() => {
    running = undefined;
  });
  return running;
}

/** The same for the start of the app and each return to it, which wait for the answer. */
export async function GetCurrentRiding(onFinished?: unknown): Promise<void> {
  const standing = await AskForRide().catch((): Standing => 'unanswered');
  SetInitializePoint({ key: 'UPDATED_CURRENT_RIDING' });
  HideIndicator();
  // The service can be reached, which may not have been so for a while.
  if (standing !== 'unanswered') void SendParkingPhotos();
  ExcuteFunction(onFinished, standing === 'ride');
}

let hasLeftRide = false;

/** Nobody rides here without a login: the home offers one, and the next brings the ride back. */
export function followLogin(): void {
  if (!IsLoggedIn()) {
    if (!IsCurrentRiding()) return;
    hasLeftRide = true;
    SetRidingMode({});
    ExcuteAppFunction('HideRidingBottomSheet');
  } else if (hasLeftRide) {
    hasLeftRide = false;
    void AskForRide();
  }
}
