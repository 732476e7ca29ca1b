/** What a rider reads when the service was asked in vain: for something to show, or for a change. */
import { ShowToast, type ShowToastOptions } from '../../OvRNLibrary/src/common/overlays/toast';
import { IsLoggedIn } from '../foundation/user/store';
import { isValidString } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';
import type { OWN_TEXTS } from '../texts/own';
import { RESULT } from './agreed';
import { ERROR_CODE, isFailure, isUnanswered, type ApiError } from './errors';
import type { Outcome } from './outcome';

const { INVALID_DATA, INVALID_LOCATION, INVALID_ORDER_ID, NO_ORDER_ID, NOT_LOGGED_IN } = ERROR_CODE;
/** What the app finds wrong by itself. Its words are for developers. */
const FOUND_HERE = new Set<unknown>([INVALID_DATA, INVALID_ORDER_ID, NO_ORDER_ID]);
/** The whole app tells the rider that his login has ended, and nothing else may take the place of that. */
const LOGIN_ENDED = new Set<unknown>([NOT_LOGGED_IN, RESULT.LOGGED_OUT]);

/** The service's own, which an answer need not have. */
const reasonIn = ({ errCode, message }: ApiError): string | undefined =>
  isValidString(message) && !FOUND_HERE.has(errCode) ? message : undefined;

/**
 * Why, or the plain fact where nobody has told, since a press that shows nothing looks like a broken button. Without an answer
 * there are only the words of the device's own machinery.
 */
export function failureText(failure: ApiError, plainFact = APP_TEXT('APP_COMMON', 'MESSAGE', 'NOT_DONE')): string {
  if (isUnanswered(failure)) return APP_TEXT('APP_COMMON', 'MESSAGE', 'NETWORK_ERROR');
  if (failure.errCode === INVALID_LOCATION) return APP_TEXT('APP_COMMON', 'MESSAGE', 'UNAVAIABLE_LOCATION');
  const reason = reasonIn(failure);
  if (reason) return reason;
  if (failure.errCode === RESULT.LOGGED_OUT) return APP_TEXT('APP_COMMON', 'MESSAGE', 'LOGIN_ENDED');
  return failure.errCode === NOT_LOGGED_IN ? '' : plainFact;
}

/** The same for a message of its own, which would take the place of an earlier one. */
export const failureMessage = (failure: ApiError, plainFact?: string): string | undefined =>
  LOGIN_ENDED.has(failure.errCode) ? undefined : failureText(failure, plainFact);

export function tellFailure(failure: ApiError, plainFact?: string): void {
  const message = failureMessage(failure, plainFact);
  if (message) ShowToast({ message });
}

/** For whoever gets answers and failures alike, such as lists. */
export function tellIfFailed(answer: unknown): void {
  if (isFailure(answer)) tellFailure(answer);
}

/**
 * What a list keeps of a page that did not come, for its text without items. With some on the screen it looks as if it were up to
 * date, so he is told at once.
 */
export function failureOfPage(answer: unknown, items: unknown[] | undefined): ApiError | undefined {
  if (!isFailure(answer)) return undefined;
  if (items?.length) tellFailure(answer);
  return answer;
}

/** For a list without items. Where loading it failed nobody knows that there are none. */
export function emptyListText(text: string, answer: unknown): string {
  if (!isFailure(answer)) return text;
  return answer.errCode === NOT_LOGGED_IN ? '' : failureText(answer);
}

type Change = keyof typeof OWN_TEXTS.CHANGE.NOT_DONE;

/**
 * Of a change that is not done the service's own reason, or the plain fact where there is none; of an unclear one that it is
 * still asked about. Whose login has ended reads nothing: nobody asks for him any more.
 */
export function changeText(change: Change, outcome: Outcome<unknown>): string | undefined {
  if (outcome.kind === 'done' || LOGIN_ENDED.has(outcome.failure.errCode)) return undefined;
  if (outcome.kind === 'unclear') return IsLoggedIn() ? APP_TEXT('CHANGE', 'UNCLEAR', change) : undefined;
  const reason = isUnanswered(outcome.failure) ? undefined : reasonIn(outcome.failure);
  return reason ?? APP_TEXT('CHANGE', 'NOT_DONE', change);
}

export function tellChange(change: Change, outcome: Outcome<unknown>, options?: ShowToastOptions): void {
  const message = changeText(change, outcome);
  if (message) ShowToast({ message, ...options });
}
