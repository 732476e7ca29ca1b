import { APP_TEXT } from '../foundation/words/texts';
import { ERROR_CODE, isUnanswered, type ApiError } from './errors';

/** What a rider reads of a failure. Without an answer there are only the words of the device's own machinery. */
export const failureText = (failure: ApiError): string | undefined =>
  isUnanswered(failure) ? APP_TEXT('APP_COMMON', 'MESSAGE', 'NETWORK_ERROR') : failure.message;

/** For a list without items. Where loading it failed nobody knows that there are none. */
export function emptyListText(text: string, failure?: ApiError): string {
  if (!failure) return text;
  return failure.errCode === ERROR_CODE.NOT_LOGGED_IN ? '' : (failureText(failure) ?? '');
}
