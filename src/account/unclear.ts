/** What a rider reads of a change that got no answer. */
import { ShowToast } from '../../OvRNLibrary/src/common/overlays/toast';
import { AFTERWARDS } from '../api/agreed';
import { ERROR_CODE, isUnanswered, type ApiError } from '../api/errors';
import { findOut } from '../api/findOut';
import { IsLoggedIn } from '../foundation/user/store';
import { APP_TEXT } from '../foundation/words/texts';

import { askAccount } from './accountFunctions';

type Change = 'PAYMENT' | 'CARD' | 'REPORT' | 'CHANGE';

/** The service is still asked. Who tries again meanwhile reads the same, and whose login has ended reads nothing. */
export function tellUnclear(change: Change, failure?: ApiError): void {
  if (!IsLoggedIn() || failure?.errCode === ERROR_CODE.NOT_LOGGED_IN) return;
  ShowToast({ message: APP_TEXT('ACCOUNT', 'UNCLEAR', change) });
}

/** Why it has not happened: the service's own reason, or the plain fact where a request was lost on its way. */
export const notDoneText = (change: Change, failure: ApiError): string | undefined =>
  isUnanswered(failure) ? APP_TEXT('ACCOUNT', 'NOT_DONE', change) : failure.message;

/**
 * For changes that the screens show by themselves, such as a coupon less: reads the account until the service can no longer
 * be at work on them.
 */
export function followChange(show?: () => void): void {
  tellUnclear('CHANGE');
  void findOut({ ask: askAccount, isDone: () => false, openFor: AFTERWARDS }).then((found) => found && show?.());
}
