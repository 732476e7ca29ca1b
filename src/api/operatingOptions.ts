/**
 * The options chosen for the coming or the current ride. They outlive a restart of the app in the middle of a ride, and a
 * login that ended during it, but they never go over to another rider: among them is a coupon.
 */
import { GetLocalStorageValue, SetLocalStorageValue } from '../foundation/stored/records';
import { GetUserId } from '../foundation/user/store';
import { isRecord, isValidObject, isValidString, parseJson, type AnyRecord } from '../foundation/values';

export const COUPON_SELECTOR_KEY = 'available_coupon';
export const CARE_SELECTOR_KEY = 'insurance_plan';

export type OperatingOptions = Record<string, AnyRecord>;

type Held = {
  option?: AnyRecord;
  text: string;
  /** Absent for a choice from before the login, which the rider takes along. */
  owner?: number;
};

const held = new Map<string, Held>();

const storageKey = (key: string) => `curOperatingOptionString_${key}` as const;
const ownerKey = (key: string) => `curOperatingOptionOwner_${key}` as const;

export function GetCurOperatingOption<T extends AnyRecord = AnyRecord>(key: string): T | undefined {
  let found = held.get(key);
  if (!found) {
    const stored = GetLocalStorageValue<unknown>(storageKey(key));
    const text = isValidString(stored) ? stored : '';
    const option = text ? parseJson(text) : undefined;
    found = isRecord(option) ? { option, text, owner: GetLocalStorageValue(ownerKey(key)) } : { text: '' };
    held.set(key, found);
    if (text && !found.option) void SetLocalStorageValue(storageKey(key));
  }
  const isOwn = found.owner === undefined || found.owner === GetUserId();
  return isOwn ? (found.option as T | undefined) : undefined;
}

/** An option without an id takes the earlier one away. With `write` false the next save of the storage writes it. */
export function SetCurOperatingOption(key: string, option: unknown, write = true): void {
  if (!isRecord(option) || !isValidObject(option.id)) {
    ResetCurOperatingOption(key);
    return;
  }
  const text = JSON.stringify(option);
  const owner = GetUserId();
  held.set(key, { option, text, owner });
  void SetLocalStorageValue(ownerKey(key), owner, false);
  void SetLocalStorageValue(storageKey(key), text, write);
}

/** All that are chosen now, by their keys. */
export function GetOperatingOptions(): OperatingOptions {
  const chosen = [...held.keys()].map((key) => [key, GetCurOperatingOption(key)]);
  return Object.fromEntries(chosen.filter(([, option]) => option));
}

/** Without a key: all options that were read or set since the app started. */
export function ResetCurOperatingOption(key = ''): void {
  const keys = key ? [key] : [...held.keys()];
  for (const one of keys) {
    held.delete(one);
    void SetLocalStorageValue(ownerKey(one), undefined, false);
    void SetLocalStorageValue(storageKey(one));
  }
}

/** What was chosen for a ride that began behind the rider's back, while he looked at the options of another one. */
export function RestoreOperatingOptions(chosen: OperatingOptions): void {
  ResetCurOperatingOption();
  for (const [key, option] of Object.entries(chosen)) SetCurOperatingOption(key, option);
}
