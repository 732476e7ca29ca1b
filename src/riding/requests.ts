/** The order in which changes of the ride and questions about it go out. */
import { reasonOf, type Outcome } from '../api/outcome';

let changes = 0;
let running = 0;
let underWay: Promise<unknown> = Promise.resolve();

/**
 * Runs the part of a start, pause, resume or end that locks and sends. Nothing in it may ask for the current ride, since
 * that question waits for its end.
 */
export function changeRide<Result>(work: () => Promise<Result>): Promise<Result> {
  changes += 1;
  running += 1;
  const done = work().finally(() => {
    changes += 1;
    running -= 1;
  });
  underWay = Promise.allSettled([underWay, done]);
  return done;
}

export const isRideChanging = (): boolean => running > 0;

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
