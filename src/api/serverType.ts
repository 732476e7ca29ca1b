/** Testers may switch the backend and the script document; everybody else stays on the released ones. */
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { GetLocalStorageValue, SetLocalStorageValue } from '../foundation/stored/records';
import { isValidFunction } from '../foundation/values';
import { IsBetaVersion } from '../foundation/version';

const PRODUCTION = 'production';

type Change = { type?: string; updateFn?: () => void; reload?: boolean };

/** "production" at each start of the app: applying a stored other type is then a change, which reloads. */
let currentServerType = PRODUCTION;

export function IsUsingTestServer(): boolean {
  return currentServerType !== PRODUCTION;
}

/** The server type that requests are sent to. */
export function StoredServerType(): string {
  return GetLocalStorageValue<string>('SERVER_TYPE') ?? PRODUCTION;
}

const maySwitch = () => GetLocalStorageValue('isTestServerUser') === true || IsBetaVersion();

function finish(changed: boolean, { updateFn, reload }: Change): boolean {
  const isUpdated = changed && isValidFunction(updateFn);
  if (isUpdated) updateFn();
  if (reload && (isUpdated || !changed)) ExcuteAppFunction('ReloadApp');
  return changed;
}

/** Tells whether the type changed. After a change it reloads only when there is an `updateFn`. */
export function SwitchServerType({ type = PRODUCTION, ...change }: Change = {}): boolean {
  const wanted = maySwitch() ? type : PRODUCTION;
  const changed = wanted !== currentServerType;
  currentServerType = wanted;
  if (changed || (!maySwitch() && StoredServerType() !== wanted)) void SetLocalStorageValue('SERVER_TYPE', wanted);
  return finish(changed, change);
}

export async function SwitchScriptType({ type = 'live', ...change }: Change = {}): Promise<boolean> {
  const wanted = maySwitch() ? type : 'live';
  const changed = GetLocalStorageValue('SCRIPT_TYPE') !== wanted;
  if (changed) await SetLocalStorageValue('SCRIPT_TYPE', wanted);
  return finish(changed, change);
}
