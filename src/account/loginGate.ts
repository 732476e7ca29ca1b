import { HideIndicator } from '../../OvRNLibrary/src/common/overlays/indicator';
import { ExcuteFunction } from '../foundation/extension';
import { IsLoggedIn } from '../foundation/user/store';

/** Runs what only a logged-in rider may do. Without its login pages the gate stays closed for anybody else. */
export function CheckLoginUser(action?: unknown): void {
  if (IsLoggedIn()) ExcuteFunction(action);
  else HideIndicator();
}
