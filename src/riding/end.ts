/**
 * The end of a ride: the vehicle is locked, the service closes the order and bills it, and the rider photographs how the
 * vehicle stands. A ride counts as over only when the service says so, since it costs money until then.
 */
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { failureText } from '../api/failureText';
import { outcomeOf, reasonOf, type Outcome } from '../api/outcome';
import { END_RIDING } from '../api/ridingRequests';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import {
  GetCurOrderId,
  IsCurrentRiding,
  IsProcessingOperation,
  IsVehiclePaused,
  vehicleClosed,
} from '../foundation/rideStore';
import { SetLocalCacheValue } from '../foundation/stored/records';
import { isValidString } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import { askRider } from './confirm';
import { linkFor, stepLog } from './linkSettings';
import { IsSurelyLocked, ResumeRiding } from './pause';
import { endAsked, type EndedOrder } from './pendingEnd';
import { changeRide, saysOver } from './requests';
import { AskForRide, fateOf, unclearText } from './restore';
import { rideOver } from './rideOver';
import { Resume, StartOperation } from './ridingMode';
import { FlushRidingRoute } from './routeTrace';
import { vehicleLink } from './vehicleLink';
import { coverCard } from './covers';

interface End {
  order: number | undefined;
  outcome: Outcome<EndedOrder>;
  /** The phone has locked the vehicle, so a ride that goes on needs it open again. */
  isLocked: boolean;
  since: number;
}

/** Locks and sends, for both ways to end a ride. One that stands locked already needs no lock any more. */
export function sendEnd(lock: () => Promise<boolean>, standsLocked = false): Promise<End> {
  return changeRide(async () => {
    const order = GetCurOrderId();
    const locations = FlushRidingRoute();
    const isLocked = !standsLocked && (await lock());
    // Should the ride go on, also after a restart, the rider has to be able to unlock it.
    if (isLocked) vehicleClosed();
    const iot_request_type = standsLocked || isLocked ? 'ble' : 'api';
    endAsked(order);
    const since = Date.now();
    const outcome = await outcomeOf<EndedOrder>((answering) =>
      END_RIDING({ locations, iot_request_type, ...answering }),
    );
    return { order, outcome, isLocked, since };
  });
}

const showFailure = (message?: unknown) =>
  ShowToast({ message: isValidString(message) ? message : APP_TEXT('RIDING', 'MESSAGE', 'END_RIDING_ERROR') });

/**
 * For both ways to end a ride that the service has not ended with an answer. The rider waits until it is clear what has become
 * of the ride. `goesOn` runs once the service has said that it does, which may be later.
 */
export async function endFailed({ order, outcome, isLocked, since }: End, goesOn = () => {}): Promise<void> {
  if (outcome.kind === 'done') return;
  const offerToUnlock = () => {
    const isNeeded = isLocked && IsCurrentRiding() && !IsVehiclePaused();
    if (isNeeded && !IsProcessingOperation()) void ResumeRiding();
  };

  // An end that was asked for before may have been carried out without an answer.
  if (outcome.kind === 'refused' && !saysOver(outcome)) {
    goesOn();
    Resume();
    // The service has said all there is to say.
    if (reasonOf(outcome) !== 'S0010') showFailure(failureText(outcome.failure));
    await AskForRide();
    offerToUnlock();
    return;
  }

  const hasFailed = () => {
    goesOn();
    showFailure();
    offerToUnlock();
  };
  const isDone = () => GetCurOrderId() !== order;
  const fate = await fateOf({ since, isDone, later: (isOver) => isOver || hasFailed() });
  if (fate === 'done') return;
  Resume();
  if (fate === 'not done') {
    hasFailed();
    return;
  }
  const message = unclearText('END_RIDING');
  if (message) ShowToast({ message });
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

const log = stepLog('[BLE EndRiding]');

const USUAL_TIMEOUT = 5000;
const SHORTEST_LOCK = 1000;

/** Whether the phone itself has locked the vehicle. Where it cannot, the service does. */
async function lock(): Promise<boolean> {
  const link = linkFor('END_RIDING');
  if (!link) return false;
  const { timeout = USUAL_TIMEOUT } = link;
  const started = Date.now();
  log('연결 시작');
  await vehicleLink.connect({ ...link, timeout });
  if (vehicleLink.isConnected()) {
    const connected = Date.now();
    log('연결 성공', started);
    log('잠금 시작');
    // What the connection has left of the time, and a little more.
    await vehicleLink.lock({ timeout: Math.max(SHORTEST_LOCK, timeout - (connected - started)) + SHORTEST_LOCK });
    log(vehicleLink.isLocked() ? '잠금 성공' : '잠금 실패', connected);
  } else log('연결 안되어 있음', started);
  const isLocked = vehicleLink.isLocked();
  await vehicleLink.disconnect();
  return isLocked;
}

export async function ProcessEndRiding(): Promise<void> {
  coverCard();
  StartOperation('END_RIDING');
  ExcuteAppFunction('HideAllBottomSheet', { hide: false });
  ExcuteAppFunction('CheckWaitingMessagePopup', { operationName: 'END_RIDING' });
  SetLocalCacheValue('UploadedParkingPhoto', false);
  const end = await sendEnd(lock, IsSurelyLocked());
  if (end.outcome.kind === 'done') await rideOver(end.outcome.answer);
  else await endFailed(end);
}
