/*
 * Checks which words a rider gets for a failed question, a failed change and a missing page, from
 * the failure's code, status and message down to the text or the toast. The texts and a login are
 * set up before each test, since the expected sentences come from `OWN_TEXTS` and an unclear
 * change is told only to somebody who is logged in. Two tests go on to the toast itself, which is
 * replaced by a spy.
 */
import { Toast } from '../../OvRNLibrary/src/common/overlays/toast';
import { SetUserInfo } from '../foundation/user/login';
import { SetBuiltInLocalization } from '../foundation/words/texts';
import { OWN_TEXTS } from '../texts/own';
import { RESULT } from './agreed';
import { LOST, UNCLEAR } from './certain';
import { ERROR_CODE, type ApiError } from './errors';
import { changeText, failureOfPage, failureText } from './failureText';
import { RequestFailed } from './gateway';
import type { Outcome } from './outcome';

const { INVALID_ORDER_ID, NOT_AUTHORIZED, NOT_CONNECT_INTERNET, NOT_LOGGED_IN, UNKNOWN } = ERROR_CODE;
const NOT_MADE = 'The change was not made\nPlease try again';

const refused = (failure: ApiError): Outcome<unknown> => ({ kind: 'refused', failure });

beforeEach(async () => {
  SetBuiltInLocalization(
    () => ({}),
    () => OWN_TEXTS,
  );
  await SetUserInfo(17, 'token');
});

// The code decides whether a message may be shown. `UNKNOWN` alone counts as unanswered, but with
// status 400 somebody has refused, so "Not here" is kept. "No id" is dropped because
// `INVALID_ORDER_ID` is found by the app itself, and "No route to host" because nobody answered.
// Both ends of a login give nothing, whether refused or unclear.
test.each<[string, Outcome<unknown>, string | undefined]>([
  ['is done', { kind: 'done', answer: {} }, undefined],
  ['was refused', refused({ errCode: RESULT.REFUSED, message: 'Not here' }), 'Not here'],
  ['was refused by a status', refused({ errCode: UNKNOWN, status: 400, message: 'Not here' }), 'Not here'],
  ['was not allowed', refused({ errCode: NOT_AUTHORIZED, message: 'Not for you' }), 'Not for you'],
  ['was refused without a reason', refused({ errCode: RESULT.REFUSED }), NOT_MADE],
  ['got an answer that only developers understand', refused({ errCode: INVALID_ORDER_ID, message: 'No id' }), NOT_MADE],
  ['never went out', refused({ errCode: NOT_CONNECT_INTERNET, message: 'No route to host' }), NOT_MADE],
  ['was lost', refused(LOST), NOT_MADE],
  ['is still asked about', UNCLEAR, 'No answer yet\nChecking whether the change was made'],
  ['ended with the login', refused({ errCode: RESULT.LOGGED_OUT, message: 'Please log in' }), undefined],
  ['went on without its login', { kind: 'unclear', failure: { errCode: NOT_LOGGED_IN } }, undefined],
])('what a rider reads of a change that %s', (_, outcome, text) => {
  expect(changeText('CHANGE', outcome)).toBe(text);
});

// Here an ended login gives an empty text and not undefined, as `failureText` returns a string in
// every case. An empty record has no code, so it is not taken for unanswered and gets the plain
// fact.
test.each<[string, ApiError, string]>([
  ['has a reason', { errCode: RESULT.REFUSED, message: 'Not here' }, 'Not here'],
  ['has none', { errCode: RESULT.REFUSED }, 'That did not work\nPlease try again in a moment'],
  ['has an empty one', { errCode: RESULT.REFUSED, message: '' }, 'That did not work\nPlease try again in a moment'],
  ['lacks what the next step needs', {}, 'That did not work\nPlease try again in a moment'],
  ['ended with the login, of which the whole app tells', { errCode: NOT_LOGGED_IN }, ''],
])('what a rider reads of a question whose answer %s', (_, failure, text) => {
  expect(failureText(failure)).toBe(text);
});

test('without a login nobody is asked about a change, and nobody reads that it is', async () => {
  await SetUserInfo(null, null);
  expect(changeText('CHANGE', UNCLEAR)).toBeUndefined();
});

test('a rider whose login the service ends without a word reads that he has to log in', () => {
  const toast = jest.spyOn(Toast, 'replace').mockImplementation(() => {});
  // The failure has no message, so the toast can only get its words from the code.
  RequestFailed('GET_COUPON_LIST', { errCode: RESULT.LOGGED_OUT });
  expect(toast).toHaveBeenCalledTimes(1);
  expect(toast.mock.calls[0]![0].message).toBe('Please log in again');
});

test('a page that did not come is told at once only where the list shows something, which looks up to date', () => {
  const toast = jest.spyOn(Toast, 'replace').mockImplementation(() => {});
  // Spying on a method that is still spied on gives the same mock, so the toast of the test before
  // could be counted here.
  toast.mockClear();
  const failure = { errCode: RESULT.REFUSED, message: 'Not now' };
  // An answer without `errCode` is no failure even though the list shows an item. The real failure
  // is handed back, but stays silent while the list is empty.
  expect([failureOfPage({ data: [] }, [{}]), failureOfPage(failure, [])]).toEqual([undefined, failure]);
  expect(toast).not.toHaveBeenCalled();
  expect(failureOfPage(failure, [{}])).toBe(failure);
  expect(toast.mock.calls[0]![0].message).toBe('Not now');
});
