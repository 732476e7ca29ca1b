/** The order in which changes of the ride and questions about it go out. */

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
