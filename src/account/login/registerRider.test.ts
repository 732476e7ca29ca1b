/*
 * Checks what registerRider reports when the answer to a sign-up is lost or is a refusal. Only the
 * two requests are mocked, so the real repeat and question logic runs on fake time.
 */
import { REGISTER_USER, VERIFY_USER } from '../../api/accountRequests';
import { ERROR_CODE } from '../../api/errors';
import type { AnyRecord } from '../../foundation/values';
import { registerRider } from './registerRider';

jest.mock('../../api/accountRequests', () => ({ REGISTER_USER: jest.fn(), VERIFY_USER: jest.fn() }));

jest.useFakeTimers();

const LOST = { errCode: ERROR_CODE.TIMEOUT };
const UNCLEAR = { errCode: ERROR_CODE.UNKNOWN };
const WRONG_CODE = { errCode: 3 };
const known = { already_registered: true, user: { user_id: 17 } };
/**
 * Flagged as registered but without a user_id, which must not count as a login.
 */
const unknown = { already_registered: true, user: { email: 'a@b.co' } };

test.each<[string, failure: AnyRecord, answer: AnyRecord | undefined, outcome: unknown[]]>([
  ['lost, though the rider was registered', LOST, known, ['in', known.user]],
  ['lost, and nobody was registered', LOST, unknown, ['failed', UNCLEAR]],
  ['lost, like the questions after it', LOST, undefined, ['failed', UNCLEAR]],
  ['a refusal', WRONG_CODE, known, ['failed', WRONG_CODE]],
])('the answer to a sign-up: %s', async (_, failure, answer, outcome) => {
  // Collects both callbacks in one list, so a second report would fail the comparison as well.
  const told: unknown[] = [];
  jest.mocked(REGISTER_USER).mockImplementation(async ({ failed }) => failed?.(failure));
  jest
    .mocked(VERIFY_USER)
    .mockImplementation(async ({ successed, failed } = {}) =>
      answer ? successed?.(answer as never) : failed?.({ errCode: ERROR_CODE.UNKNOWN }),
    );
  // Not awaited, because the clock has to be advanced before the outcome is settled.
  void registerRider({
    params: { phoneNumber: '01012345678' },
    successed: (account) => told.push('in', account),
    failed: (reason) => told.push('failed', reason),
  });
  await jest.advanceTimersByTimeAsync(20_000);
  expect(told).toEqual(outcome);
});
