/** The order in which changes of the ride and questions about it go out. */
import { REASON } from '../../api/agreed';
import type { Send } from '../../api/certain';
import { ERROR_CODE } from '../../api/errors';
import { outcomeOf, reasonOf, type Outcome } from '../../api/outcome';
import { MeetOtherWindows } from '../../foundation/stored/records';
import { changeHeard, changeSent, mayHappenYet, type RideChange } from './rideMemory';

let underWay: Promise<unknown> = Promise.resolve();
let running = 0;

/** The service does not know the order, or the ride is over. Only the current ride, asked for, tells what holds. */
export const saysOver = (outcome: Outcome<unknown>): boolean =>
  [REASON.UNKNOWN_RIDE, REASON.RIDE_OVER].some((reason) => reason === reasonOf(outcome));

/** An answer without a ride or a receipt says nothing of what has been done. */
const saysNothing = (outcome: Outcome<unknown>): boolean =>
  outcome.kind === 'refused' && outcome.failure.errCode === ERROR_CODE.INVALID_ORDER_ID;

/**
 * Sends a change of the ride and writes down what becomes of it. `prepare` locks or connects where that comes first, and gives
 * the request. Nothing in it may ask for the current ride, since that question waits for the end of the change.
 */
export function changeRide<Answer>(
  change: RideChange,
  prepare: () => Promise<Send<Answer>>,
  vehicle?: string,
): Promise<Outcome<Answer>> {
  const run = async () => {
    const send = await prepare();
    // Each writes the whole record, and what the rider has asked for in another window has to stay in it.
    await MeetOtherWindows();
    changeSent(change, vehicle);
    const outcome = await outcomeOf(send);
    const isKnown = outcome.kind !== 'unclear' && !saysOver(outcome) && !saysNothing(outcome);
    await MeetOtherWindows();
    changeHeard(change, isKnown ? outcome.kind : undefined);
    return outcome;
  };
  running += 1;
  const done = run().finally(() => {
    running -= 1;
  });
  underWay = Promise.allSettled([underWay, done]);
  return done;
}

export const isRideChanging = (): boolean => running > 0;

/**
 * Asks the service about the ride. An answer that a change of the ride has overtaken tells of the past: an old "no ride"
 * must not end one that has just begun. So the question is put again. `mayHappen` is what the answer cannot tell of yet.
 */
export async function askBetweenChanges<Answer>(
  ask: () => Promise<Answer>,
): Promise<{ answer: Answer; mayHappen: RideChange[] }> {
  for (;;) {
    const before = underWay;
    await before;
    const mayHappen = mayHappenYet();
    const answer = await ask();
    if (underWay === before) return { answer, mayHappen };
  }
}
