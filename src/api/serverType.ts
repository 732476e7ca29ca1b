/** Testers may switch the backend and the script document; everybody else stays on the released ones. */
import { app } from '../foundation/appFunctions';
import { RELEASED_SERVER, StoredServerType } from '../foundation/backend';
import { GetLocalStorageValue, SetLocalStorageValue } from '../foundation/stored/records';
import { isValidFunction } from '../foundation/values';
import { IsBetaVersion } from '../foundation/version';

type Change = { type?: string; updateFn?: () => void; reload?: boolean };

/** "production" at each start of the app: applying a stored other type is then a change, which reloads. */
let currentServerType = RELEASED_SERVER;

export function IsUsingTestServer(): boolean {
  return currentServerType !== RELEASED_SERVER;
}

const maySwitch = () => GetLocalStorageValue('isTestServerUser') === true || IsBetaVersion();

function finish(changed: boolean, { updateFn, reload }: Change): boolean {
  const isUpdated = changed && isValidFunction(updateFn);
  if (isUpdated) updateFn();
  if (reload && (isUpdated || !changed)) app.ReloadApp();
  return changed;
}

/** Tells whether the type changed. After a change it reloads only when there is an `updateFn`. */
export function ChangeServerType({ type = RELEASED_SERVER, ...change }: Change = {}): boolean {
  const wanted = maySwitch() ? type : RELEASED_SERVER;
  const changed = wanted !== currentServerType;
  currentServerType = wanted;
  if (changed || (!maySwitch() && StoredServerType() !== wanted)) void SetLocalStorageValue('SERVER_TYPE', wanted);
  return finish(changed, change);
}

export async function ChangeScriptType({ type = 'live', ...change }: Change = {}): Promise<boolean> {
  const wanted = maySwitch() ? type : 'live';
  const changed = GetLocalStorageValue('SCRIPT_TYPE') !== wanted;
  if (changed) await SetLocalStorageValue('SCRIPT_TYPE', wanted);
  return finish(changed, change);
}
