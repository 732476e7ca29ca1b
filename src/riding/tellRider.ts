/**
 * Tells the rider what has become of a change of his ride. With the phone in his pocket he hears by a notification that the ride
 * goes on, and reads it in the app once he is back.
 */
import { ShowToast, type ShowToastOptions } from '../../OvRNLibrary/src/common/overlays/toast';
import { changeText, failureText } from '../api/failureText';
import { isNeverSent, type Outcome } from '../api/outcome';
import { onRefresh } from '../foundation/refresh';
import { changeInHand, IsCurrentRiding, isInHand } from '../foundation/rideStore';
import { APP_TEXT } from '../foundation/words/texts';
import { appState } from '../platform/appState';
import { notifications } from '../platform/notifications';
import { endOf, hasGoneOut, RIDE_MEMORY, riderOfRide, unclearChanges, type RideChange } from './standing/rideMemory';

type Change = Pick<RideChange, 'id' | 'operation'>;

/** For a change that is not known to be done. Without a network he can help himself. */
export const fateText = ({ operation }: Change, fate: Outcome<unknown>): string | undefined =>
  fate.kind === 'refused' && isNeverSent(fate) ? failureText(fate.failure) : changeText(operation, fate);

const isAway = () => appState.current() === 'background';

// In the app

interface Missed {
  change: Change;
  end: RideChange['end'];
  toast: ShowToastOptions;
}

let missed: Missed | undefined;

/** He finds his way back into the app first. */
const TIME_AFTER_RETURN = 6000;

export function tellRider(change: Change, toast: ShowToastOptions): void {
  if (isAway()) missed = { change, end: endOf(change.id), toast };
  else ShowToast(toast);
}

function tellMissed(): void {
  // Whatever has happened since, he is told only what still holds.
  if (missed && IsCurrentRiding() && endOf(missed.change.id) === missed.end) {
    ShowToast({ ...missed.toast, duration: TIME_AFTER_RETURN });
  }
  missed = undefined;
}

// Outside of it

const NAME = 'RIDE';
/** By then the service has told, if anybody could ask. Where nothing runs in the background, nobody can. */
const KNOWN_AFTER = 90_000;

/** Without a ride nothing is left to be done to it. What he had agreed to may have been given up before it went out. */
function knownEnd(change: Change): RideChange['end'] {
  if (riderOfRide() === undefined) return 'done';
  const isOpen = isInHand(change) || hasGoneOut(change.id);
  return isOpen ? endOf(change.id) : 'refused';
}

/** He believes the ride to be over, or the vehicle to be locked, and would pay for what is not so. */
const isCostly = (change: Change): boolean =>
  (change.operation === 'END_RIDING' || change.operation === 'PAUSE_RIDING') && !knownEnd(change);

/** What he has left behind without knowing its end. */
let left: Change | undefined;

function notify(text: 'UNCONFIRMED' | 'NOT_DONE', { operation }: Change, after?: number): void {
  const [title, ...rest] = String(APP_TEXT('CHANGE', text, operation)).split('\n');
  notifications.show(NAME, { title, body: rest.join('\n') }, after);
}

function follow(): void {
  if (!isAway()) return;
  const before = left;
  const end = before && knownEnd(before);
  if (before && !end) return;
  // One that he has just agreed to may not have gone out yet.
  left = [...unclearChanges(), changeInHand()].find((change) => change && isCostly(change));
  if (left) notify('UNCONFIRMED', left, KNOWN_AFTER);
  else if (before && end === 'refused') notify('NOT_DONE', before);
  else if (before) notifications.withdraw(NAME);
}

function comeBack(): void {
  left = undefined;
  notifications.withdraw(NAME);
  tellMissed();
}

/** Call it once, at the start. An earlier run of the app may have left a notification. */
export function followRiderAway(): void {
  if (!isAway()) comeBack();
  appState.onChange((state) => {
    if (state === 'active') comeBack();
    else follow();
  });
  for (const key of [RIDE_MEMORY, 'OperationCard']) onRefresh(key, follow);
}
