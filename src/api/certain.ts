/** Changes whose end the rider is told for sure, however bad the line is. */
import { ERROR_CODE, type ApiError } from './errors';
import { findOut } from './findOut';
import { outcomeOf, type Answering, type Outcome } from './outcome';

/** For so long the service may go on with a request whose line has broken, or that the app has given up. */
export const AFTERWARDS = 10_000;
/** So long a rider waits for news before he gets his buttons back. By then most of it is known. */
const PATIENCE = AFTERWARDS + 2000;

/** Of a change that is known not to have happened, though nobody has refused it. */
export const LOST: ApiError = { errCode: ERROR_CODE.UNKNOWN };

export type Send<Answer> = (answering: Answering<Answer>) => Promise<unknown>;

export interface Question<Fact> {
  /** Asks how things stand. Gives nothing when nobody answered. */
  ask: () => Promise<Fact | undefined>;
  /** Whether the change shows in what the service has told. */
  isDone: (fact: Fact) => boolean;
  /** For so many milliseconds after it was sent the service may be at work on the request. */
  takes?: number;
}

/** For lists that show what was made: there is an entry that was not there before. */
export const hasNew = (now: unknown[], before: unknown[]): boolean => now.some((entry) => !before.includes(entry));

/** Waits until it is known what became of the change, however long that takes. */
export async function certainOutcome<Answer, Fact>(
  send: Send<Answer>,
  { ask, isDone, takes = 0 }: Question<Fact>,
  onUnclear: () => void,
): Promise<Outcome<Answer | undefined>> {
  const sent = Date.now();
  const outcome = await outcomeOf(send);
  if (outcome.kind !== 'unclear') return outcome;
  onUnclear();
  const found = await findOut({ ask, isDone, openUntil: Math.max(sent + takes, Date.now() + AFTERWARDS) });
  if (!found) return outcome;
  return found.isDone ? { kind: 'done', answer: undefined } : { kind: 'refused', failure: LOST };
}

/** Gives up waiting some time after the change has become unclear; `later` hears of its end then. */
export function patiently<Answer>(
  wait: (onUnclear: () => void) => Promise<Outcome<Answer>>,
  later: (outcome: Outcome<Answer>) => void,
): Promise<Outcome<Answer>> {
  return new Promise((resolve, reject) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let tell: (outcome: Outcome<Answer>) => void = resolve;
    const giveUp = () => {
      tell = later;
      resolve({ kind: 'unclear', failure: LOST });
    };
    const onUnclear = () => {
      timer = setTimeout(giveUp, PATIENCE);
    };
    wait(onUnclear).then((outcome) => {
      clearTimeout(timer);
      tell(outcome);
    }, reject);
  });
}

/**
 * Sends a change and tells what became of it. `done` without an answer: the answer was lost, and the service has told since
 * that the work is done. `unclear`: the rider has waited long enough, and `later` hears of the end. Only where the login has
 * ended nobody ever knows.
 */
export const change = <Answer, Fact>(
  send: Send<Answer>,
  question: Question<Fact>,
  later: (outcome: Outcome<Answer | undefined>) => void,
): Promise<Outcome<Answer | undefined>> => patiently((onUnclear) => certainOutcome(send, question, onUnclear), later);
