/** Rents the vehicle that the rider has chosen: options, Bluetooth, the service, and the unlock beside it. */
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import type { Order } from '../api/answers';
import type { ApiError } from '../api/errors';
import { SetCurOperatingOption } from '../api/operatingOptions';
import { START_RIDING } from '../api/ridingRequests';
import { AddAppLog } from '../foundation/appLog';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { ExcuteFunction } from '../foundation/extension';
import { APP_COLOR } from '../foundation/looks/colors';
import { IsCurrentRiding, IsProcessingOperation } from '../foundation/rideStore';
import { GetLocalCacheValue, SetLocalCacheValue, SetLocalStorageValue } from '../foundation/stored/records';
import { Sleep } from '../foundation/timing';
import { isRecord, isValidObject, type AnyRecord } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import type { LocationItem } from '../map/types';
import { StartTraceLocation } from '../map/tracking';
import { linkSettings } from './linkSettings';
import { GetBleConnectionInfo } from './credentials';
import { ResumeRiding } from './pause';
import { outcomeOf, type Outcome } from '../api/outcome';
import { changeRide } from './requests';
import { AskForRide, whenAnswered } from './restore';
import { FinishOperation, SetRidingMode, StartOperation } from './ridingMode';
import { InitTraceLocation } from './routeTrace';
import { vehicleLink } from './vehicleLink';

const log = (message: string) => AddAppLog('[BLE StartRiding]', message);
const since = (time: number) => `${Date.now() - time} ms`;

/** The rider reads why only once the scanner has gone. */
const MESSAGE_AFTER = 500;

const SCAN_TYPES = new Set<unknown>(['qr', 'number', 'nfc']);

/** Each attempt uses up how the vehicle was found. */
function takeScanType(): string | undefined {
  const type = GetLocalCacheValue<string>('locationItemScanType');
  SetLocalCacheValue('locationItemScanType');
  return SCAN_TYPES.has(type) ? type : undefined;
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
async function connect(): Promise<boolean> {
  const credentials = GetBleConnectionInfo();
  const { use_ble, timeout } = linkSettings('START_RIDING');
  // During a ride the credentials are those of its vehicle.
  if (IsCurrentRiding() || !credentials || !vehicleLink.isBLEOn() || use_ble !== true) return false;
  const started = Date.now();
  log('연결 시작');
  await vehicleLink.connect({ ...credentials, timeout });
  if (vehicleLink.isConnected()) {
    log(`연결 성공 ${since(started)}`);
    return true;
  }
  log(`연결 실패 ${since(started)}`);
  await vehicleLink.disconnect();
  return false;
}

/** Runs beside the new ride. */
async function unlock(): Promise<void> {
  const started = Date.now();
  log('잠금 해제');
  await vehicleLink.unlock();
  const isOpen = vehicleLink.locked === false;
  if (isOpen) log(`잠금 해제 성공 ${since(started)}`);
  else {
    log(`잠금 해제 실패 ${since(started)}`);
    await vehicleLink.lock();
    log('잠금 해제 실패해서 다시 닫는 동작 수행함 !!!');
  }
  await vehicleLink.disconnect();
  if (!isOpen) askToUnlock();
}

/** The ride costs money already, and the service can unlock the vehicle, too. */
function askToUnlock(): void {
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
    if (scanType && isRecord(locationItem)) await start(locationItem, scanType, tell);
  }
  tell(false);
}

async function start(vehicle: LocationItem, scanType: string, tell: Tell): Promise<void> {
  StartOperation('START_RIDING');
  ExcuteAppFunction('CheckWaitingMessagePopup', { operationName: 'START_RIDING' });
  const selectors = isRecord(vehicle.riding_selector) ? vehicle.riding_selector : {};
  const chosen = takeOptions(selectors);
  if (!IsCurrentRiding()) InitTraceLocation();

  const { isLinked, outcome } = await changeRide(async () => {
    const linked = await connect();
    return { isLinked: linked, outcome: await send(vehicle, scanType, chosen, linked) };
  });
  const begin = () => {
    if (isLinked) void unlock();
    StartTraceLocation();
    void SetLocalStorageValue('CurRidingSelectors', selectors);
  };
  const isMine = () => IsCurrentRiding() && GetLocalCacheValue('curVehicleNumber') === vehicle.scooter_number;

  if (outcome.kind === 'done') {
    const order = outcome.answer;
    begin();
    ExcuteAppFunction('UpdateRidingStatusBanners', { data: order.riding_status_banners });
    const locationItem = { ...vehicle, appliedTheme: false, rate_system: order.rate_system };
    SetRidingMode({ locationItem, order, onFinished: tell });
    FinishOperation();
    return;
  }
  if (outcome.kind === 'unclear') {
    // It may have begun all the same, and is paid for from then on.
    const standing = await AskForRide();
    if (isMine()) {
      begin();
      tell(true);
      FinishOperation();
      return;
    }
    if (standing === 'unanswered' && isLinked) whenAnswered(() => isMine() && askToUnlock());
  }
  void vehicleLink.disconnect();
  tell(outcome.failure);
  await Sleep(MESSAGE_AFTER);
  const isLost = outcome.kind === 'unclear';
  const message = isLost ? APP_TEXT('APP_COMMON', 'MESSAGE', 'NETWORK_ERROR') : outcome.failure.message;
  ShowToast({ message, duration: 3000, color: APP_COLOR.KIVOTER.ERROR });
  FinishOperation();
  // An app that began without a connection may not know that the rider has a ride.
  if (!isLost) void AskForRide();
}

function send(vehicle: LocationItem, scanType: string, chosen: AnyRecord, isLinked: boolean): Promise<Outcome<Order>> {
  const { scooter_number, additional_fees, license_check_info, parking_evaluate, default_insurance_plan_id } = vehicle;
  return outcomeOf<Order>((answering) =>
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
    }),
  );
}
