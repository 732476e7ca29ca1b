/** Rents the vehicle that the rider has chosen: options, Bluetooth, the service, and the unlock beside it. */
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import type { Order } from '../api/answers';
import type { ApiError } from '../api/errors';
import { SetCurOperatingOption } from '../api/operatingOptions';
import type { Answering, Outcome } from '../api/outcome';
import { isScanType, START_RIDING } from '../api/ridingRequests';
import { app } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { APP_COLOR } from '../foundation/looks/colors';
import {
  IsCurrentRiding,
  IsProcessingOperation,
  IsVehiclePaused,
  vehicleClosed,
  vehicleOpened,
} from '../foundation/rideStore';
import { GetLocalCacheValue, SetLocalCacheValue, SetLocalStorageValue } from '../foundation/stored/records';
import { Sleep } from '../foundation/timing';
import { isRecord, isValidObject, type AnyRecord } from '../foundation/values';
import type { LocationItem } from '../map/types';
import { EndTraceLocation, StartTraceLocation } from '../map/tracking';
import { background } from '../platform/background';
import { UpdateRidingStatusBanners } from './banners';
import { CheckWaitingMessagePopup } from './covers';
import { linkFor, stepLog } from './bluetooth/linkSettings';
import { ResumeRiding } from './pause';
import { changeRide } from './standing/changesInOrder';
import { fateOf } from './standing/askForRide';
import type { RideChange } from './standing/rideMemory';
import { FinishOperation, SetRidingMode, StartOperation } from './ridingMode';
import { ridingTask } from './ridingLoop';
import { InitTraceLocation } from './routeTrace';
import { fateText } from './tellRider';
import { vehicleLink } from './bluetooth/vehicleLink';

const log = stepLog('[BLE StartRiding]');

/** The rider reads why only once the scanner has gone. */
const MESSAGE_AFTER = 500;

/** Each attempt uses up how the vehicle was found. */
function takeScanType(): string | undefined {
  const type = GetLocalCacheValue<string>('locationItemScanType');
  SetLocalCacheValue('locationItemScanType');
  return isScanType(type) ? type : undefined;
}

/** The chosen ids by selector. What they stand for is kept for the ride. */
function takeOptions(selectors: AnyRecord): Record<string, unknown> {
  const ids: Record<string, unknown> = {};
  const keys = Object.keys(selectors);
  for (const key of keys) {
    const { selected_id, data } = selectors[key] ?? {};
    if (!isValidObject(selected_id)) continue;
    ids[key] = selected_id;
    const choice = Array.isArray(data) ? data.find((one) => one?.id === selected_id) : undefined;
    // Each write saves the whole record of the device: the last one takes the others along.
    if (choice) SetCurOperatingOption(key, choice, key === keys.at(-1));
  }
  return ids;
}

/** Whether the vehicle answers over Bluetooth. */
async function connect({ scooter_number }: LocationItem): Promise<boolean> {
  // During a ride the credentials are those of its vehicle.
  const link = IsCurrentRiding() ? undefined : linkFor('START_RIDING', scooter_number);
  if (!link) return false;
  const started = Date.now();
  log('연결 시작');
  await vehicleLink.connect(link);
  const isConnected = vehicleLink.isConnected();
  log(isConnected ? '연결 성공' : '연결 실패', started);
  if (!isConnected) await vehicleLink.disconnect();
  return isConnected;
}

/** Runs beside the new ride. */
async function unlock(): Promise<void> {
  const started = Date.now();
  log('잠금 해제');
  await vehicleLink.unlock();
  const isOpen = vehicleLink.locked === false;
  log(isOpen ? '잠금 해제 성공' : '잠금 해제 실패', started);
  if (!isOpen) {
    await vehicleLink.lock();
    log('잠금 해제 실패해서 다시 닫는 동작 수행함 !!!');
  }
  await vehicleLink.disconnect();
  if (isOpen) vehicleOpened();
  else askToUnlock();
}

/** The ride costs money already, and the service can unlock the vehicle, too. */
function askToUnlock(): void {
  vehicleClosed();
  app.OperactionCard_SetPauseMode(IsVehiclePaused());
  if (IsCurrentRiding() && !IsProcessingOperation()) void ResumeRiding();
}

interface Start {
  locationItem?: LocationItem;
  /** Once on every way: with true when the ride has begun, else with why not. */
  onFinished?: unknown;
}

type Tell = (result: true | false | ApiError) => void;

export async function StartRiding({ locationItem, onFinished }: Start = {}): Promise<void> {
  let isTold = false;
  const tell: Tell = (result) => {
    if (isTold) return;
    isTold = true;
    ExcuteFunction(onFinished, result);
  };
  if (!IsProcessingOperation()) {
    const scanType = takeScanType();
    if (scanType && isRecord(locationItem)) {
      const change = StartOperation('START_RIDING');
      // Phones give no time and no position to a ride that begins in the pocket, unless both were asked for before.
      StartTraceLocation();
      const begun = start(change, locationItem, scanType, tell);
      void background.run(ridingTask(), () => begun).catch(() => {});
      try {
        await begun;
      } finally {
        // Whatever went wrong, the next press works.
        FinishOperation(change);
        EndTraceLocation();
      }
    }
  }
  tell(false);
}

async function start(change: RideChange, vehicle: LocationItem, scanType: string, tell: Tell): Promise<void> {
  CheckWaitingMessagePopup({ operationName: 'START_RIDING' });
  const selectors = isRecord(vehicle.riding_selector) ? vehicle.riding_selector : {};
  const chosen = takeOptions(selectors);
  if (!IsCurrentRiding()) InitTraceLocation();

  let isLinked = false;
  const prepare = async () => {
    isLinked = await connect(vehicle);
    if (isLinked) vehicleClosed(vehicle.scooter_number, true);
    return requestFor(vehicle, scanType, chosen, isLinked);
  };
  const outcome = await changeRide<Order>(change, prepare, vehicle.scooter_number);
  const begin = (open: () => unknown = unlock) => {
    if (isLinked) open();
    else vehicleOpened();
    StartTraceLocation();
    void SetLocalStorageValue('CurRidingSelectors', selectors);
  };

  if (outcome.kind === 'done') {
    const order = outcome.answer;
    begin();
    void UpdateRidingStatusBanners({ data: order.riding_status_banners });
    const locationItem = { ...vehicle, appliedTheme: false, rate_system: order.rate_system ?? vehicle.rate_system };
    SetRidingMode({ locationItem, order, onFinished: tell });
    return;
  }

  const say = (fate: Outcome<unknown>) => {
    const message = fateText(change, fate);
    // Who has a ride by now, maybe from an earlier start, does not wait for this one any more.
    if (!message || (outcome.kind === 'unclear' && IsCurrentRiding())) return;
    ShowToast({ message, duration: 3000, color: APP_COLOR.KIVOTER.ERROR });
  };
  // It may have begun all the same, or begin yet, and is paid for from then on.
  const fate = await fateOf(change, outcome, (late) => (late.kind === 'done' ? begin(askToUnlock) : say(late)));
  if (fate.kind === 'done') {
    begin();
    tell(true);
    return;
  }
  // A ride that comes up later, or that an earlier start had begun, needs it unlocked.
  if (isLinked) vehicleClosed(vehicle.scooter_number);
  void vehicleLink.disconnect();
  tell(outcome.failure);
  await Sleep(MESSAGE_AFTER);
  say(fate);
  FinishOperation(change);
}

function requestFor(vehicle: LocationItem, scanType: string, chosen: AnyRecord, isLinked: boolean) {
  const { scooter_number, additional_fees, license_check_info, parking_evaluate, default_insurance_plan_id } = vehicle;
  return (answering: Answering<Order>) =>
    START_RIDING({
      vehicleNumber: scooter_number,
      scanType,
      license_allow: license_check_info?.license_allow,
      additional_fees: isValidObject(additional_fees) ? JSON.stringify(additional_fees) : undefined,
      parking_evaluate,
      riding_selector_ids: JSON.stringify(chosen),
      default_insurance_plan_id: Number(default_insurance_plan_id ?? 0),
      iot_request_type: isLinked ? 'ble' : 'api',
      ...answering,
    });
}
