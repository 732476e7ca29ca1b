/** The options chosen for the coming or the current ride. They outlive a restart of the app in the middle of a ride. */
import { GetLocalStorageValue, SetLocalStorageValue } from '../foundation/stored/records';
import { isRecord, isValidObject, isValidString, parseJson, type AnyRecord } from '../foundation/values';

export const COUPON_SELECTOR_KEY = 'available_coupon';
export const CARE_SELECTOR_KEY = 'insurance_plan';

type Held = { option?: AnyRecord; text: string };

const held = new Map<string, Held>();

const storageKey = (key: string) => `curOperatingOptionString_${key}` as const;

export function GetCurOperatingOption<T extends AnyRecord = AnyRecord>(key: string): T | undefined {
  let found = held.get(key);
  if (!found) {
    const stored = GetLocalStorageValue<unknown>(storageKey(key));
    const text = isValidString(stored) ? stored : '';
    const option = text ? parseJson(text) : undefined;
    found = isRecord(option) ? { option, text } : { text: '' };
    held.set(key, found);
    if (text && !found.option) void SetLocalStorageValue(storageKey(key));
  }
  return found.option as T | undefined;
}

/** An option without an id takes the earlier one away. With `write` false the next save of the storage writes it. */
export function SetCurOperatingOption(key: string, option: unknown, write = true): void {
  if (!isRecord(option) || !isValidObject(option.id)) {
    ResetCurOperatingOption(key);
    return;
  }
  const text = JSON.stringify(option);
  held.set(key, { option, text });
  void SetLocalStorageValue(storageKey(key), text, write);
}

/** Without a key: all options that were read or set since the app started. */
export function ResetCurOperatingOption(key = ''): void {
  const keys = key ? [key] : [...held.keys()];
  for (const one of keys) {
    held.delete(one);
    void SetLocalStorageValue(storageKey(one));
  }
}
