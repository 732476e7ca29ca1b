/**
 * What the app keeps: the local storage and the log storage, saved whole on the device, and the local cache in memory.
 * Readers take a `KeyPath` ("transfer_info^limit_time"), writers one top-level key, used whole.
 */
import { device } from '../../platform/device';
import { storage } from '../../platform/storage';
import { tabs } from '../../platform/tabs';
import { ForceUpdateItemPresenterReference } from '../refresh';
import { withinTime } from '../timing';
import { emptyRecord, StoredRecord } from './storedRecord';
import type { AnyKey, CacheKey, StorageKey } from './storageKeys';
import { getValueAtKeyPath, isValidFunction, isValidObject, isValidString, type AnyRecord } from '../values';

const local = new StoredRecord(storage, 'LOCAL_STORAGE_STATE', ['SCRIPT_DATA']);
const log = new StoredRecord(storage, 'LOG_STORAGE_STATE');
const cache = emptyRecord();

/** Safari's storage may fall silent while a page is away. */
const LONGEST_MEETING = 1000;

/** In a browser a save brings together what this window and the others have changed. On a phone there are no others. */
export async function MeetOtherWindows(): Promise<void> {
  if (local.loaded && device.os === 'web') await withinTime(local.save(), LONGEST_MEETING, false);
}

export async function InitialLoadLocalStorage(
  callback?: (state: { isExistLocalData: boolean }) => void,
): Promise<AnyRecord> {
  tabs.follow();
  // The rider comes back, maybe from another window of the app.
  await MeetOtherWindows();
  await local.load();
  if (isValidFunction(callback)) callback({ isExistLocalData: local.existed });
  return local.values;
}

export function InitialLoadLogStorage(): Promise<void> {
  return log.load();
}

export function IsInitializedLocalStorage(): boolean {
  return local.loaded;
}

/** Removes the stored text from the device; the record in memory stays. */
export function ResetLocalStorage(): Promise<void> {
  return storage.remove('LOCAL_STORAGE_STATE');
}

export function GetLocalStorageValue<T = any>(path: AnyKey<StorageKey>): T | undefined {
  return getValueAtKeyPath<T>(local.values, path);
}

async function setValue(record: StoredRecord, key: string, value: unknown, save: boolean): Promise<boolean> {
  record.set(key, value);
  return save ? record.save() : true;
}

/**
 * Sets a top-level key, or removes it when the value is absent. With a flag false the change stays in memory until the next
 * saving write of any key. False when the device could not store it.
 */
export function SetLocalStorageValue(
  key: AnyKey<StorageKey>,
  value: unknown = null,
  save = true,
  write = true,
): Promise<boolean> {
  return setValue(local, key, value, save && write);
}

export function GetLogStorageValue<T = any>(key: string): T | undefined {
  return log.values[key];
}

export function SetLogStorageValue(key: string, value: unknown = null, save = true, write = true): Promise<boolean> {
  return setValue(log, key, value, save && write);
}

export function GetLocalCacheValue<T = any>(path: AnyKey<CacheKey>): T | undefined {
  return getValueAtKeyPath<T>(cache, path);
}

export function SetLocalCacheValue(key: AnyKey<CacheKey>, value: unknown = null): void {
  if (isValidObject(value)) cache[key] = value;
  else delete cache[key];
}

let heldToken: string | null | undefined;
let heldDeviceId: string | undefined;

export function GetToken(): string | undefined {
  if (!isValidString(heldToken)) heldToken = GetLocalStorageValue('token');
  return heldToken ?? undefined;
}

/** With `keep` the token is stored, else only held and any stored one removed; `save` writes the record. */
export async function SetToken(token: string | null | undefined, keep = true, save = true): Promise<void> {
  // Before the load nobody knows whether a token is stored, so a removal always counts.
  if ((token ?? undefined) === GetToken() && (isValidString(token) || local.loaded)) return;
  heldToken = token;
  // Stored before anybody redraws: a redraw asks for the token again.
  const stored = SetLocalStorageValue('token', keep ? token : null, save);
  ForceUpdateItemPresenterReference({ itemKey: 'SignIn' });
  await stored;
}

export function GetCachedToken(): string | null | undefined {
  return heldToken;
}

export function SetCachedToken(token: string | undefined): boolean {
  const changed = token !== heldToken;
  heldToken = token;
  return changed;
}

export function IsSignIn(): boolean {
  return isValidString(GetToken());
}

export async function SignIn(token: string): Promise<void> {
  await SetToken(token);
}

/** Removes the token from the device, then empties the record in memory: the next save holds only what is set later. */
export async function SignOut(): Promise<void> {
  await SetToken(null);
  local.clear();
}

export function GetDeviceId(): string | undefined;
export function GetDeviceId(defaultValue: string): string;
export function GetDeviceId(defaultValue?: string): string | undefined {
  if (!isValidString(heldDeviceId) || heldDeviceId === defaultValue) {
    heldDeviceId = GetLocalStorageValue<string>('deviceId') ?? defaultValue;
  }
  return heldDeviceId;
}

export async function SetDeviceId(id: string): Promise<void> {
  if (id === heldDeviceId) return;
  heldDeviceId = id;
  await SetLocalStorageValue('deviceId', id);
}
