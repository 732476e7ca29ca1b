/** What a rider reads of a change that got no answer. */
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { ERROR_CODE, isUnanswered, type ApiError } from '../api/errors';
import type { Outcome } from '../api/outcome';
import { IsLoggedIn } from '../foundation/user/store';
import { isValidString } from '../foundation/values';
import { APP_TEXT } from '../foundation/words/texts';

type Change = 'PAYMENT' | 'CARD' | 'REPORT' | 'CHANGE' | 'DELETION';

/** The service is still asked. Who tries again meanwhile reads the same, and whose login has ended reads nothing. */
export function tellUnclear(change: Change, failure?: ApiError): void {
  if (!IsLoggedIn() || failure?.errCode === ERROR_CODE.NOT_LOGGED_IN) return;
  ShowToast({ message: APP_TEXT('ACCOUNT', 'UNCLEAR', change) });
}

/** Why it has not happened: the service's own reason, or the plain fact where a request was lost on its way. */
export const notDoneText = (change: Change, failure: ApiError): string | undefined =>
  isUnanswered(failure) ? APP_TEXT('ACCOUNT', 'NOT_DONE', change) : failure.message;

/** Of a change that is not done, or that nobody knows of yet. */
export function tellNotDone(
  change: Change,
  outcome: Exclude<Outcome<unknown>, { kind: 'done' }>,
  duration?: number,
): void {
  if (outcome.kind === 'unclear') {
    tellUnclear(change, outcome.failure);
    return;
  }
  const message = notDoneText(change, outcome.failure);
  if (isValidString(message)) ShowToast({ message, duration });
}
