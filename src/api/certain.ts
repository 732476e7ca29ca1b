/** Changes whose end the rider is told for sure, however bad the line is. */
import { withinTime } from '../foundation/timing';
import { GetUserId } from '../foundation/user/store';
import { AFTERWARDS } from './agreed';
import { ERROR_CODE, type ApiError } from './errors';
import { askAnew, findOut, PATIENCE, patiently, type Found, type Question } from './findOut';
import { isNeverSent, outcomeOf, type Answering, type Outcome } from './outcome';

/** Of a change that is known not to have happened, though nobody has refused it. */
export const LOST: ApiError = { errCode: ERROR_CODE.UNKNOWN };

/** The rider has waited long enough. */
export const UNCLEAR = { kind: 'unclear', failure: LOST } as const;

export type Send<Answer> = (answering: Answering<Answer>) => Promise<unknown>;

interface ChangeQuestion<Fact> extends Question<Fact> {
  /** Whatever else the service tells, its refusal holds. */
  isRefusalFinal?: boolean;
}

/** For lists that show what was made: there is an entry that was not there before. */
export const hasNew = (now: unknown[], before: unknown[]): boolean => now.some((entry) => !before.includes(entry));

/** How a change ended that got no answer. */
export const outcomeFound = ({ isDone }: Found<unknown>): Outcome<undefined> =>
  isDone ? { kind: 'done', answer: undefined } : { kind: 'refused', failure: LOST };

/**
 * What carries a request may send it twice, and of a change that went through the service may refuse the copy. So it is asked
 * once more before anybody says that the change has failed.
 */
export async function unlessDone<Answer, Fact>(
  outcome: Outcome<Answer>,
  { ask, isDone, isRefusalFinal = false }: ChangeQuestion<Fact>,
): Promise<Outcome<Answer | undefined>> {
  if (outcome.kind !== 'refused' || isRefusalFinal || isNeverSent(outcome)) return outcome;
  const fact = await withinTime(askAnew(ask), PATIENCE, undefined);
  return fact !== undefined && isDone(fact) ? { kind: 'done', answer: undefined } : outcome;
}

/** For changes that only a comparison shows. */
export interface Comparison<Fact> {
  ask: Question<Fact>['ask'];
  isDone: (now: Fact, before: Fact) => boolean;
}

/**
 * Sends a change and tells what became of it. `done` without an answer: the answer was lost, and the service has told since
 * that the work is done. `unclear`: the rider has waited long enough, and `later` hears of the end. Only where the login has
 * ended nobody ever knows.
 */
export async function change<Answer, Fact>(
  send: Send<Answer>,
  question: ChangeQuestion<Fact>,
  later: (outcome: Outcome<Answer | undefined>) => void,
): Promise<Outcome<Answer | undefined>> {
  const rider = GetUserId();
  const outcome = await outcomeOf(send);
  // What the service tells another rider says nothing of this change.
  if (GetUserId() !== rider) return outcome;
  if (outcome.kind !== 'unclear') return unlessDone(outcome, question);
  const found = findOut({ ...question, openFor: AFTERWARDS });
  const known = await patiently(found, (end) => later(outcomeFound(end)));
  return known ? outcomeFound(known) : UNCLEAR;
}

/** The same for a change that shows only beside how things stood right before. */
export async function compared<Answer, Fact>(
  send: Send<Answer>,
  { ask, isDone }: Comparison<Fact>,
  later: (outcome: Outcome<Answer | undefined>) => void,
): Promise<Outcome<Answer | undefined>> {
  const rider = GetUserId();
  const before = await askAnew(ask);
  if (GetUserId() !== rider) return { kind: 'unclear', failure: { errCode: ERROR_CODE.NOT_LOGGED_IN } };
  // Without a line to ask on there is none to send on.
  if (before === undefined) return { kind: 'refused', failure: { errCode: ERROR_CODE.NOT_CONNECT_INTERNET } };
  return change(send, { ask, isDone: (now) => isDone(now, before) }, later);
}
