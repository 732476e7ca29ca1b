/** How a request of a ride ended, and the order in which changes of the ride and questions about it go out. */
import { ERROR_CODE, type ApiError } from '../api/errors';

/**
 * `refused`: the service has said no. `lost`: nobody knows whether it did what was asked, because no answer came. Only the
 * service can tell then.
 */
export type Outcome<Answer> =
  | { kind: 'done'; answer: Answer }
  | { kind: 'refused'; failure: ApiError }
  | { kind: 'lost'; failure: ApiError };

const { NOT_CONNECT_INTERNET, NOT_CONNECT_INTERNET_NOT_SHOW, NOT_LOGGED_IN, TIMEOUT, UNKNOWN } = ERROR_CODE;
const WITHOUT_ANSWER = new Set<unknown>([
  undefined,
  NOT_CONNECT_INTERNET,
  NOT_CONNECT_INTERNET_NOT_SHOW,
  NOT_LOGGED_IN,
  TIMEOUT,
  UNKNOWN,
]);

interface Answering<Answer> {
  successed: (answer: Answer) => void;
  failed: (failure: ApiError) => void;
}

/**
 * Sends a request and tells how it ended. It waits for the request itself and not for a call back: of two equal writes the
 * client drops the second without a word.
 */
export async function outcomeOf<Answer>(
  send: (answering: Answering<Answer>) => Promise<unknown>,
): Promise<Outcome<Answer>> {
  let outcome: Outcome<Answer> | undefined;
  const failed = (failure: ApiError) => {
    outcome ??= { kind: WITHOUT_ANSWER.has(failure?.errCode) ? 'lost' : 'refused', failure };
  };
  const successed = (answer: Answer) => {
    outcome ??= { kind: 'done', answer };
  };
  try {
    await send({ successed, failed });
  } catch (error) {
    failed({ errCode: UNKNOWN, message: String(error) });
  }
  return outcome ?? { kind: 'lost', failure: { errCode: UNKNOWN } };
}

/** The service's own reason for a refusal, such as "S0011". */
export const reasonOf = (outcome: Outcome<unknown>): string | undefined =>
  outcome.kind === 'refused' ? outcome.failure.developerMessage?.code : undefined;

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
