/**
 * The end of a ride: the vehicle is locked, and the service closes the order and bills it. A ride counts as over only when the
 * service says so, since it costs money until then. `rideOver` goes on from there, to the photo and the receipt.
 */
import { HideAllBottomSheet } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { REASON } from '../../api/agreed';
import { UNCLEAR } from '../../api/certain';
import { failureMessage } from '../../api/failureText';
import { isNeverSent, reasonOf, type Outcome } from '../../api/outcome';
import { END_RIDING } from '../../api/ridingRequests';
import {
  GetCurOrderId,
  IsCurrentRiding,
  isInHand,
  IsProcessingOperation,
  IsVehiclePaused,
  vehicleClosed,
} from '../../foundation/rideStore';
import { withinTime } from '../../foundation/timing';
import { APP_TEXT } from '../../foundation/words/texts';
import { askRider } from '../askRider';
import { linkFor, stepLog } from '../bluetooth/linkSettings';
import { ResumeRiding } from '../pause';
import type { PastRide } from '../history/types';
import { endBegins } from './pendingEnd';
import { setPhotoDone } from '../photo/endPhoto';
import { changeRide, saysOver } from '../standing/changesInOrder';
import { AskForRide, fateOf } from '../standing/askForRide';
import { endOf, endToCome, mayBeUnlocked, takeChosen, type RideChange } from '../standing/rideMemory';
import { rideOver } from './rideOver';
import { FinishOperation, StartOperation } from '../ridingMode';
import { FlushRidingRoute } from '../routeTrace';
import { fateText, tellRider } from '../tellRider';
import { vehicleLink } from '../bluetooth/vehicleLink';
import { CheckWaitingMessagePopup, coverCard } from '../covers';

interface End {
  change: RideChange;
  outcome: Outcome<PastRide>;
  /** The phone has locked the vehicle, so a ride that goes on needs it open again. */
  isLocked: boolean;
}

/** Locks and sends, for both ways to end a ride. One that stands locked already needs no lock any more. */
export async function sendEnd(change: RideChange, lock: () => Promise<boolean>, standsLocked = false): Promise<End> {
  let isLocked = false;
  const outcome = await changeRide<PastRide>(change, async () => {
    const locations = FlushRidingRoute();
    // With it comes what another window has written.
    const isNoted = endBegins();
    isLocked = !standsLocked && (await lock());
    // Should the ride go on, also after a restart, the rider has to be able to unlock it.
    if (isLocked) vehicleClosed();
    // An unlock that comes late would open it again before the end, so the service locks it then.
    const iot_request_type = (standsLocked || isLocked) && !mayBeUnlocked() ? 'ble' : 'api';
    await isNoted;
    takeChosen(GetCurOrderId());
    return (answering) => END_RIDING({ locations, iot_request_type, ...answering });
  });
  return { change, outcome, isLocked };
}

/**
 * For both ways to end a ride that the service has not ended with an answer. The rider waits until it is clear what has become
 * of the ride. `goesOn` runs once the service has said that it does, which may be later.
 */
export async function endFailed({ change, outcome, isLocked }: End, goesOn = () => {}): Promise<void> {
  if (outcome.kind === 'done') return;
  const offerToUnlock = () => {
    const isNeeded = isLocked && IsCurrentRiding() && !IsVehiclePaused();
    if (isNeeded && !IsProcessingOperation()) void ResumeRiding();
  };

  // An end that was asked for before may have been carried out without an answer.
  if (outcome.kind === 'refused' && !saysOver(outcome)) {
    const asked = AskForRide();
    if (!isNeverSent(outcome)) await asked;
    if (endOf(change.id) === 'done') return;
    FinishOperation(change);
    const message = failureMessage(outcome.failure, APP_TEXT('RIDING', 'MESSAGE', 'END_RIDING_ERROR'));
    // The service has said all there is to say.
    if (message && reasonOf(outcome) !== REASON.RIDE_GOES_ON) tellRider(change, { message });
    if ((await asked) === 'ride' && !endToCome()) goesOn();
    offerToUnlock();
    return;
  }

  const follow = (fate: Outcome<unknown>) => {
    if (fate.kind === 'done') return;
    FinishOperation(change);
    const message = fateText(change, fate);
    if (message) tellRider(change, { message });
    if (fate.kind === 'unclear') return;
    goesOn();
    offerToUnlock();
  };
  follow(await fateOf(change, UNCLEAR, follow));
}

// The usual way: lock, end, photo

export function EndRiding(): void {
  void askRider({
    operation: 'END_RIDING',
    needsPosition: true,
    // It stays below the page that waits for the service, and goes with it.
    notice: { title: APP_TEXT('RIDING', 'BUTTON', 'END_RIDING'), stays: true },
    go: (change) => void ProcessEndRiding(change),
  });
}

const log = stepLog('[BLE EndRiding]');

const USUAL_TIMEOUT = 5000;
const SHORTEST_LOCK = 1000;
/** Then the service locks the vehicle once more, which does no harm. */
const LONGEST_LOOK = 3000;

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

/** Whoever has unlocked it since, be it another phone or a request of long ago, would leave it behind open. */
async function standsLocked(): Promise<boolean> {
  if (!IsVehiclePaused()) return false;
  const standing = await withinTime(AskForRide(), LONGEST_LOOK, 'unanswered');
  return standing === 'ride' && IsVehiclePaused() && !mayBeUnlocked();
}

export async function ProcessEndRiding(change: RideChange): Promise<void> {
  coverCard();
  StartOperation('END_RIDING', change);
  HideAllBottomSheet({ hide: false });
  CheckWaitingMessagePopup({ operationName: 'END_RIDING' });
  setPhotoDone(false);
  const isLocked = await standsLocked();
  // The service has just told that the ride is over.
  if (!isInHand(change)) return;
  const end = await sendEnd(change, lock, isLocked);
  if (end.outcome.kind === 'done') await rideOver(end.outcome.answer);
  else await endFailed(end);
}
