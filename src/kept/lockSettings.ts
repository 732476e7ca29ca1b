/** The app lock: its code, kept in the device's protected storage, and which biometric check stands in for it. */
import { secrets } from '../platform/secrets';
import { GetLocalStorageValue, SetLocalStorageValue } from '../foundation/stored/records';
import { isValidString } from '../foundation/values';

/**
 * The code is found under this name alone; another name would leave an already stored code unread.
 */
const PIN_NAME = 'PINCode';

export async function GetPINCode(): Promise<string | undefined> {
  return (await secrets.read(PIN_NAME)) ?? undefined;
}

export function SetPINCode(code: string): Promise<void> {
  return secrets.write(PIN_NAME, code);
}

/**
 * Reads the code itself to answer, so a failing read rejects here too instead of counting as not
 * set.
 */
export async function IsSetPINCode(): Promise<boolean> {
  return isValidString(await GetPINCode());
}

export function RemovePINCode(): Promise<void> {
  return secrets.remove(PIN_NAME);
}

export type AuthIDType = 'FaceID' | 'TouchID' | 'None';

export function GetValidAuthIDType(): AuthIDType | undefined {
  return GetLocalStorageValue('AuthIDType');
}

export async function SetValidAuthIDType(type: string): Promise<void> {
  // Any other type is stored as 'None', so a later read through `GetValidAuthIDType` stays within
  // its three values.
  await SetLocalStorageValue('AuthIDType', type === 'FaceID' || type === 'TouchID' ? type : 'None');
}

export function IsAuthIDEnabled(): boolean {
  // The check counts as enabled until someone decides; a stored false is kept, since just null and
  // undefined fall back to true.
  return GetLocalStorageValue<boolean>('AuthIDEnabled') ?? true;
}

export async function SetAuthIDEnable(enabled: boolean): Promise<void> {
  await SetLocalStorageValue('AuthIDEnabled', enabled);
}
