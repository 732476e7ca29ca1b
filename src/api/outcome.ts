/** How a request that changes something ended. Everything that has to know uses this; call backs stay for scripts. */
import { ERROR_CODE, isUnanswered, type ApiError } from './errors';

/**
 * `refused`: it has not happened and will not, since the service has said no or the request never went out.
 * `unclear`: the service may have done it, may be doing it still, or may know nothing of it. Ask with `findOut`.
 */
export type Outcome<Answer> =
  | { kind: 'done'; answer: Answer }
  | { kind: 'refused'; failure: ApiError }
  | { kind: 'unclear'; failure: ApiError };

export interface Answering<Answer> {
  successed: (answer: Answer) => void;
  failed: (failure: ApiError) => void;
}

const { NOT_CONNECT_INTERNET, NOT_CONNECT_INTERNET_NOT_SHOW, NOT_LOGGED_IN, UNKNOWN } = ERROR_CODE;
/** The client asks for a network before it sends anything. */
const NEVER_SENT = new Set<unknown>([NOT_CONNECT_INTERNET, NOT_CONNECT_INTERNET_NOT_SHOW]);

/** A login that ends takes the answer with it, not the work. */
const isUnclear = (failure: ApiError): boolean =>
  failure.errCode === NOT_LOGGED_IN || (isUnanswered(failure) && !NEVER_SENT.has(failure.errCode));

/**
 * Sends a request and tells how it ended. It waits for the request itself and not for a call back: of two equal writes the
 * client sends one only, and calls nobody back for the other.
 */
export async function outcomeOf<Answer>(
  send: (answering: Answering<Answer>) => Promise<unknown>,
): Promise<Outcome<NonNullable<Answer>>> {
  let outcome: Outcome<NonNullable<Answer>> | undefined;
  const failed = (failure: ApiError) => {
    outcome ??= { kind: isUnclear(failure) ? 'unclear' : 'refused', failure };
  };
  const successed = (answer: Answer) => {
    // What is empty may be left out, up to the whole answer.
    outcome ??= { kind: 'done', answer: answer ?? ({} as NonNullable<Answer>) };
  };
  try {
    await send({ successed, failed });
  } catch (error) {
    failed({ errCode: UNKNOWN, message: String(error) });
  }
  return outcome ?? { kind: 'unclear', failure: { errCode: UNKNOWN } };
}

/** For questions, where only an answer is of use. Gives nothing only when nobody answered: also nothing is an answer. */
export async function answerOf<Answer>(
  send: (answering: Answering<Answer>) => Promise<unknown>,
): Promise<NonNullable<Answer> | undefined> {
  const outcome = await outcomeOf(send);
  return outcome.kind === 'done' ? outcome.answer : undefined;
}

/** Nobody has refused it: without a network nothing went out. */
export const isNeverSent = (outcome: Outcome<unknown>): boolean =>
  outcome.kind === 'refused' && NEVER_SENT.has(outcome.failure.errCode);

/** The service's own reason for a refusal, such as "S0011". */
export const reasonOf = (outcome: Outcome<unknown>): string | undefined =>
  outcome.kind === 'refused' ? outcome.failure.developerMessage?.code : undefined;
