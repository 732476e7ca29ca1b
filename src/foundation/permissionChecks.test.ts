/*
 * Runs the album check against scripted permission answers and counts how often the opening
 * function is called.
 */
import { permissions } from '../platform/permissions';
import type { PermissionResult } from '../platform/permissions/types';
import { CheckAlbumPermission } from './permissionChecks';

jest.mock('../platform/permissions', () => ({ permissions: { check: jest.fn(), request: jest.fn() } }));

// In the first row the refusal must not matter, since the permission is already there.
test.each<[before: PermissionResult, answer: PermissionResult, isOpened: boolean]>([
  ['granted', 'denied', true],
  ['denied', 'granted', true],
  ['denied', 'limited', true],
  ['limited', 'limited', true],
  ['denied', 'blocked', false],
])('the album that was %s and is then %s opens: %s', async (before, answer, isOpened) => {
  jest.mocked(permissions.check).mockResolvedValue(before);
  jest.mocked(permissions.request).mockResolvedValue(answer);
  const open = jest.fn();
  CheckAlbumPermission(open);
  // The check returns no promise, so pending promise callbacks get their turn before counting.
  await new Promise(setImmediate);
  expect(open).toHaveBeenCalledTimes(isOpened ? 1 : 0);
});
