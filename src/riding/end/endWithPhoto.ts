/** The other way to end a ride: the photo comes first, while the phone already connects to the vehicle. */
import { ResetTimerKey, SetTimerKey } from '../../../OvRNLibrary/src/common/timers/registry';
import { app } from '../../foundation/appFunctions';
import { GetCurOrderId } from '../../foundation/rideStore';
import { LONGEST_WRITE, withinTime } from '../../foundation/timing';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetRootNavigation, NavigationGoBack } from '../../navigation/registry';
import { askRider } from '../askRider';
import { CheckWaitingMessagePopup } from '../covers';
import { endFailed, sendEnd } from './endRide';
import { linkFor, stepLog } from '../bluetooth/linkSettings';
import { IsPhotoCameraOpen, setPhotoDone } from '../photo/endPhoto';
import { dropParkingPhoto, keepParkingPhoto, UploadParkingImage } from '../photo/parkingPhotos';
import { rideOverWithPhoto } from './rideOver';
import type { RideChange } from '../standing/rideMemory';
import { FinishOperation } from '../ridingMode';
import { vehicleLink } from '../bluetooth/vehicleLink';

const TIMER = { timerKey: 'PARKING_PHOTO_TIMER' };
const TIME_FOR_PHOTO = 60;

const log = stepLog('[BLE EndRidingAfterTakingParkingPhoto]');

export function EndRidingAfterTakingParkingPhoto(): void {
  // Whoever says so once more is at it, and keeps the camera.
  if (IsPhotoCameraOpen()) return;
  void askRider({
    operation: 'END_RIDING',
    marksLater: true,
    needsPosition: true,
    notice: { title: APP_TEXT('RIDING', 'BUTTON', 'END_RIDING'), stays: true },
    go: ProcessEndRidingWithPhoto,
  });
}

/** Begins while the rider still looks for a good picture. */
async function connect(started: number): Promise<void> {
  const link = linkFor('END_RIDING');
  if (!link) return;
  log('연결 시작');
  await vehicleLink.connect(link);
  stepLog('[BLE onFinished]')(vehicleLink.isConnected() ? '연결 성공' : '연결 실패', started);
}

async function lock(started: number): Promise<boolean> {
  if (!vehicleLink.isConnected()) log('연결 안되어 있음', started);
  else {
    const locking = Date.now();
    log('잠금');
    await vehicleLink.lock();
    log(vehicleLink.isLocked() ? '잠금 성공' : '잠금 실패', locking);
  }
  const isLocked = vehicleLink.isConnected() && vehicleLink.isLocked();
  await vehicleLink.disconnect();
  return isLocked;
}

export function ProcessEndRidingWithPhoto(change: RideChange): void {
  const started = Date.now();
  SetTimerKey({ ...TIMER, offset: TIME_FOR_PHOTO, countdown: true });
  const connected = connect(started);
  let isTaken = false;
  app.ShowStackViewer({
    Screen: 'ParkingPhotoCamera',
    showOtherNavigation: true,
    hideHeader: true,
    withoutGesture: true,
    transitionType: 'fromBottom',
    properties: {
      modal: true,
      onCapturedImageFn: (image: unknown) => {
        isTaken = true;
        void endWith(change, image, connected, started);
      },
    },
    componentWillUnmountFn: () => {
      ResetTimerKey(TIMER);
      // The camera went without a photo, so the ride goes on.
      if (!isTaken) FinishOperation(change);
    },
  });
}

async function endWith(change: RideChange, image: unknown, connected: Promise<void>, started: number): Promise<void> {
  ResetTimerKey(TIMER);
  const order = GetCurOrderId();
  const kept = keepParkingPhoto(image, order);
  CheckWaitingMessagePopup({ operationName: 'END_RIDING' });
  NavigationGoBack({ navigation: GetRootNavigation() });
  const end = await sendEnd(change, async () => {
    await connected;
    return lock(started);
  });
  setPhotoDone(true);
  await withinTime(kept, LONGEST_WRITE, undefined);
  if (end.outcome.kind === 'done') {
    rideOverWithPhoto(end.outcome.answer);
    const order = end.outcome.answer;
    setTimeout(() => void UploadParkingImage({ image, order }), 0);
    return;
  }
  // A ride that goes on gets a new photo at its end.
  await endFailed(end, () => void dropParkingPhoto(order));
}
