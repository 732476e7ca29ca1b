/** The other way to end a ride: the photo comes first, while the phone already connects to the vehicle. */
import { ResetTimerKey, SetTimerKey } from '../../OvRNLibrary/src/common/timers/registry';
import { AddAppLog } from '../foundation/appLog';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { GetCurOrderId } from '../foundation/rideStore';
import { SetLocalCacheValue, SetLocalStorageValue } from '../foundation/stored/records';
import { APP_TEXT } from '../foundation/words/texts';
import { GetRootNavigation, NavigationGoBack } from '../navigation/registry';
import { ResetStackViewStack } from '../navigation/viewers';
import { askRider } from './confirm';
import { GetBleConnectionInfo } from './credentials';
import { endFailed, sendEnd, updateAccount } from './end';
import { showReceipt, type EndedOrder } from './endResult';
import { linkSettings } from './linkSettings';
import { dropParkingPhoto, keepParkingPhoto, SendParkingPhotos } from './photo/parkingPhotos';
import { changeRide } from './requests';
import { FinishOperation, ResetRidingMode, Resume } from './ridingMode';
import { FlushRidingRoute } from './routeTrace';
import { vehicleLink } from './vehicleLink';

const TIMER = { timerKey: 'PARKING_PHOTO_TIMER' };
const TIME_FOR_PHOTO = 60;

const log = (message: string) => AddAppLog('[BLE EndRidingAfterTakingParkingPhoto]', message);
const since = (time: number) => `${Date.now() - time} ms`;

export function EndRidingAfterTakingParkingPhoto(): void {
  askRider({
    operation: 'END_RIDING',
    marksLater: true,
    needsPosition: true,
    notice: { title: APP_TEXT('RIDING', 'BUTTON', 'END_RIDING'), stays: true },
    go: ProcessEndRidingWithPhoto,
  });
}

/** Begins while the rider still looks for a good picture. */
async function connect(started: number): Promise<void> {
  const credentials = GetBleConnectionInfo();
  const { use_ble, timeout } = linkSettings('END_RIDING');
  if (!credentials || !vehicleLink.isBLEOn() || use_ble !== true) return;
  log('연결 시작');
  await vehicleLink.connect({ ...credentials, timeout });
  const result = vehicleLink.isConnected() ? '연결 성공' : '연결 실패';
  AddAppLog('[BLE onFinished]', `${result} ${since(started)}`);
}

async function lock(started: number): Promise<boolean> {
  if (!vehicleLink.isConnected()) log(`연결 안되어 있음 ${since(started)}`);
  else {
    const locking = Date.now();
    log('잠금');
    await vehicleLink.lock();
    log(`${vehicleLink.isLocked() ? '잠금 성공' : '잠금 실패'} ${since(locking)}`);
  }
  const isLocked = vehicleLink.isConnected() && vehicleLink.isLocked();
  await vehicleLink.disconnect();
  return isLocked;
}

export function ProcessEndRidingWithPhoto(): void {
  const started = Date.now();
  SetTimerKey({ ...TIMER, offset: TIME_FOR_PHOTO, countdown: true });
  const connected = connect(started);
  let isTaken = false;
  ExcuteAppFunction('ShowStackViewer', {
    Screen: 'ParkingPhotoCamera',
    showOtherNavigation: true,
    hideHeader: true,
    withoutGesture: true,
    transitionType: 'fromBottom',
    properties: {
      modal: true,
      onCapturedImageFn: (image: unknown) => {
        isTaken = true;
        void endWith(image, connected, started);
      },
    },
    componentWillUnmountFn: () => {
      ResetTimerKey(TIMER);
      // The camera went without a photo, so the ride goes on.
      if (!isTaken) Resume();
    },
  });
}

async function endWith(image: unknown, connected: Promise<void>, started: number): Promise<void> {
  ResetTimerKey(TIMER);
  const order = GetCurOrderId();
  const kept = keepParkingPhoto(image, order);
  ExcuteAppFunction('CheckWaitingMessagePopup', { operationName: 'END_RIDING' });
  NavigationGoBack({ navigation: GetRootNavigation() });
  const end = await changeRide(async () => {
    const locations = FlushRidingRoute();
    await connected;
    const sent = sendEnd(locations, await lock(started));
    SetLocalCacheValue('UploadedParkingPhoto', true);
    return sent;
  });
  await kept;
  if (end.outcome.kind === 'done') {
    rideOver(end.outcome.answer, image);
    return;
  }
  await endFailed(end);
  // A ride that goes on gets a new photo at its end.
  if (order === GetCurOrderId()) void dropParkingPhoto(order);
  else void SendParkingPhotos();
}

function rideOver(order: EndedOrder, image: unknown): void {
  ResetRidingMode();
  updateAccount(order);
  ResetStackViewStack();
  showReceipt(order, {
    navigation: GetRootNavigation(),
    onShown: () => void SetLocalStorageValue('EndRidingOrder'),
  });
  ExcuteAppFunction('ShowOtherNavigation');
  FinishOperation();
  setTimeout(() => ExcuteAppFunction('UploadParkingImage', { image, order }), 0);
}
