/*
 * Ends a login, either by clearing the token and user id directly or through `SignOut`.
 */
import { ForceUpdateItemPresenterReference } from '../foundation/refresh';
import { SetLocalStorageValue, SetToken, SignOut } from '../foundation/stored/records';
import { GetLoggedUserDataStore, SetCachedUserId } from '../foundation/user/store';
import { isValidFunction } from '../foundation/values';

export async function ResetUserInfo(): Promise<void> {
  SetCachedUserId(undefined);
  // Both writes must finish before the refresh below, so that what is redrawn finds the login
  // already gone.
  await Promise.all([SetToken(null, true, false), SetLocalStorageValue('userId')]);
  ForceUpdateItemPresenterReference({ itemKey: 'IsLoggedIn' });
}

export async function LogOut(callback?: () => void): Promise<void> {
  if (GetLoggedUserDataStore()) await SignOut();
  // Runs after the sign-out, and also when nobody was logged in; a sign-out that fails skips it.
  if (isValidFunction(callback)) callback();
}
