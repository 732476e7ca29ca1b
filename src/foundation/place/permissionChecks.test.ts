/*
 * Feeds the album check one answer for the check and one for the request, then counts the calls of
 * the opening function.
 */
import type { PermissionResult } from '../../platform/permissions/types';
import { CheckAlbumPermission } from './permissionChecks';

const mockCheck = jest.fn();
const mockRequest = jest.fn();
// The arrow functions look the mocks up only when called, because this hoisted factory runs before
// those constants are set.
jest.mock('../../platform/permissions', () => ({
  permissions: { check: async () => mockCheck(), request: async () => mockRequest() },
}));

test.each<[before: PermissionResult, answer: PermissionResult, isOpened: boolean]>([
  ['granted', 'denied', true],
  ['denied', 'granted', true],
  ['denied', 'limited', true],
  ['limited', 'limited', true],
  ['denied', 'blocked', false],
])('the album that was %s and is then %s opens: %s', async (before, answer, isOpened) => {
  mockCheck.mockReturnValue(before);
  mockRequest.mockReturnValue(answer);
  const open = jest.fn();
  CheckAlbumPermission(open);
  await new Promise(setImmediate);
  expect(open).toHaveBeenCalledTimes(isOpened ? 1 : 0);
});
