/** The order in which changes of the ride and questions about it go out. */
import { VEHICLE_TIMEOUT } from '../api/define';
import { reasonOf, type Outcome } from '../api/outcome';
import { GetLocalStorageValue, SetLocalStorageValue } from '../foundation/stored/records';

let changes = 0;
let running = 0;
let underWay: Promise<unknown> = Promise.resolve();
let lastChange: number | undefined;

/**
 * Runs the part of a start, pause, resume or end that locks and sends. Nothing in it may ask for the current ride, since
 * that question waits for its end.
 */
export function changeRide<Result>(work: () => Promise<Result>): Promise<Result> {
  changes += 1;
  running += 1;
  lastChange = Date.now();
  void SetLocalStorageValue('RIDE_CHANGED', lastChange);
  const done = work().finally(() => {
    changes += 1;
    running -= 1;
  });
  underWay = Promise.allSettled([underWay, done]);
  return done;
}

export const isRideChanging = (): boolean => running > 0;

/** Until then the service may still be at work on what the app had sent before it was closed. */
export function earlierRunOpenUntil(): number {
  const changed = GetLocalStorageValue<number>('RIDE_CHANGED') ?? 0;
  return changed === lastChange ? 0 : changed + VEHICLE_TIMEOUT;
}

/** Says later whether another change has begun since: what became of the one before it then no longer matters. */
export function untilNextChange(): () => boolean {
  const before = changes;
  return () => changes === before;
}

/**
 * Asks the service about the ride. An answer that a change of the ride has overtaken tells of the past: an old "no ride"
 * must not end one that has just begun. So the question is put again.
 */
export async function askBetweenChanges<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  for (;;) {
    await underWay;
    const before = changes;
    const answer = await ask();
    if (changes === before) return answer;
  }
}

/** The service does not know the order, or the ride is over. Only the current ride, asked for, tells what holds. */
export const saysOver = (outcome: Outcome<unknown>): boolean => ['S0001', 'S0011'].includes(reasonOf(outcome) ?? '');
