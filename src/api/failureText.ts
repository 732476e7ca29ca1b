import { APP_TEXT } from '../foundation/words/texts';
import { isUnanswered, type ApiError } from './errors';

/** What a rider reads of a failure. Without an answer there are only the words of the device's own machinery. */
export const failureText = (failure: ApiError): string | undefined =>
  isUnanswered(failure) ? APP_TEXT('APP_COMMON', 'MESSAGE', 'NETWORK_ERROR') : failure.message;
