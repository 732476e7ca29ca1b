/**
 * The end of a ride: the vehicle is locked, the service closes the order and bills it, and the rider photographs how the
 * vehicle stands. A ride counts as over only when the service says so, since it costs money until then.
 */
import { ShowBottomSheetIndicator } from '../../OvRNLibrary/src/common/overlays/sheets';
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { END_RIDING } from '../api/ridingRequests';
import { AddAppLog } from '../foundation/appLog';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { IsCurrentRiding, IsProcessingOperation, IsVehiclePaused } from '../foundation/rideStore';
import { SetLocalCacheValue, SetLocalStorageValue } from '../foundation/stored/records';
import { RIDING_FUNCTION_TIMEOUT, withinTime } from '../foundation/timing';
import { GetLoggedUserDataStore, GetUserId, SaveUserDataStore } from '../foundation/user/store';
import { isRecord, isValidNumber, isValidObject, isValidString } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import { askRider } from './confirm';
import { GetBleConnectionInfo } from './credentials';
import { FinishEndRidingProcess, ShowEndRidingResult, type EndedOrder } from './endResult';
import { linkSettings } from './linkSettings';
import { ResumeRiding } from './pause';
import { outcomeOf, reasonOf, type Outcome } from '../api/outcome';
import { changeRide } from './requests';
import { AskForRide } from './restore';
import { FinishOperation, ResetRidingMode, Resume, StartOperation } from './ridingMode';
import { FlushRidingRoute } from './routeTrace';
import { vehicleLink } from './vehicleLink';

export type Places = ReturnType<typeof FlushRidingRoute>;

/** `isLocked`: the phone has locked the vehicle, so a ride that goes on needs it open again. */
export type End = { outcome: Outcome<EndedOrder>; isLocked: boolean };

export async function sendEnd(locations: Places, isLocked: boolean, overBluetooth = isLocked): Promise<End> {
  const iot_request_type = overBluetooth ? 'ble' : 'api';
  const outcome = await outcomeOf<EndedOrder>((answering) => END_RIDING({ locations, iot_request_type, ...answering }));
  return { outcome, isLocked };
}

/** What the ride has done to the rider's account. */
export function updateAccount({ user_info }: EndedOrder): void {
  const store = GetLoggedUserDataStore();
  if (!isValidObject(store?.user_id) || !isRecord(user_info)) return;
  const { available_deposit, new_coupon, my_booster, transfer_info } = user_info;
  if (isRecord(available_deposit)) store.setField('available_deposit', available_deposit);
  if (isValidNumber(new_coupon)) store.setField('new_coupon', new_coupon);
  if (isValidNumber(my_booster)) store.setField('my_booster', my_booster);
  void SaveUserDataStore();
  ExcuteAppFunction('SetTransferInfo', transfer_info);
}

/** The ride is over, and nothing of it is known here. */
function leaveRide(): void {
  ExcuteAppFunction('HideRidingBottomSheet');
  ShowEndRidingResult(null);
  FinishOperation();
}

const showFailure = (message: unknown) =>
  ShowToast({ message: isValidString(message) ? message : APP_TEXT('RIDING', 'MESSAGE', 'END_RIDING_ERROR') });

/** For both ways to end a ride. The service may say that the ride is over, else it goes on. */
export async function endFailed({ outcome, isLocked }: End): Promise<void> {
  if (outcome.kind === 'done') return;
  if (reasonOf(outcome) === 'S0011') {
    leaveRide();
    return;
  }
  if (outcome.kind === 'unclear') {
    // The rider waits until it is clear what has become of the ride.
    if ((await AskForRide()) === 'none') return;
    Resume();
    showFailure(undefined);
    return;
  }
  Resume();
  // The service has said all there is to say.
  if (reasonOf(outcome) !== 'S0010') showFailure(outcome.failure.message);
  await AskForRide();
  if (isLocked && IsCurrentRiding() && !IsProcessingOperation()) void ResumeRiding();
}

// The usual way: lock, end, photo

export function EndRiding(): void {
  askRider({
    operation: 'END_RIDING',
    needsPosition: true,
    // It stays below the page that waits for the service, and goes with it.
    notice: { title: APP_TEXT('RIDING', 'BUTTON', 'END_RIDING'), stays: true },
    go: () => void ProcessEndRiding(),
  });
}

const log = (message: string) => AddAppLog('[BLE EndRiding]', message);
const since = (time: number) => `${Date.now() - time} ms`;

const USUAL_TIMEOUT = 5000;
const SHORTEST_LOCK = 1000;

/** Whether the phone itself has locked the vehicle. Where it cannot, the service does. */
async function lock(): Promise<boolean> {
  const credentials = GetBleConnectionInfo();
  const { use_ble, timeout = USUAL_TIMEOUT } = linkSettings('END_RIDING');
  if (IsVehiclePaused() || !credentials || !vehicleLink.isBLEOn() || use_ble !== true) return false;
  const started = Date.now();
  log('연결 시작');
  await vehicleLink.connect({ ...credentials, timeout });
  if (vehicleLink.isConnected()) {
    const connected = Date.now();
    log(`연결 성공 ${since(started)}`);
    log('잠금 시작');
    // What the connection has left of the time, and a little more.
    await vehicleLink.lock({ timeout: Math.max(SHORTEST_LOCK, timeout - (connected - started)) + SHORTEST_LOCK });
    log(`${vehicleLink.isLocked() ? '잠금 성공' : '잠금 실패'} ${since(connected)}`);
  } else log(`연결 안되어 있음 ${since(started)}`);
  const isLocked = vehicleLink.isLocked();
  await vehicleLink.disconnect();
  return isLocked;
}

export async function ProcessEndRiding(): Promise<void> {
  ShowBottomSheetIndicator({ timer: RIDING_FUNCTION_TIMEOUT, type: 'large', force: true });
  StartOperation('END_RIDING');
  ExcuteAppFunction('HideAllBottomSheet', { hide: false });
  ExcuteAppFunction('CheckWaitingMessagePopup', { operationName: 'END_RIDING' });
  const end = await changeRide(async () => {
    const locations = FlushRidingRoute();
    const isLocked = await lock();
    return sendEnd(locations, isLocked, isLocked || IsVehiclePaused());
  });
  if (end.outcome.kind === 'done') await rideOver(end.outcome.answer);
  else await endFailed(end);
}

/** A device that cannot store must not keep the rider from his receipt. */
const LONGEST_WRITE = 2000;

async function rideOver(order: EndedOrder): Promise<void> {
  SetLocalCacheValue('UploadedParkingPhoto', false);
  // The photo and the receipt hang on this record when the app closes while the camera opens.
  const kept = SetLocalStorageValue('EndRidingOrder', { order, tickCount: Date.now(), rider: GetUserId() });
  await withinTime(kept, LONGEST_WRITE, false);
  ExcuteAppFunction('HideRidingBottomSheet');
  ExcuteAppFunction('UpdateRidingStatusBanners');
  ResetRidingMode();
  updateAccount(order);
  ExcuteAppFunction('ShowOtherNavigation');
  ExcuteAppFunction('HideRidingBottomSheet');
  FinishEndRidingProcess();
  FinishOperation();
}
