/**
 * What the app keeps: the local storage and the log storage, saved whole on the device, and the local cache in memory.
 * Readers take a `KeyPath` ("transfer_info^limit_time"), writers one top-level key, used whole.
 */
import { storage } from '../platform/storage';
import { ForceUpdateItemPresenterReference } from './refresh';
import type { AnyKey, CacheKey, StorageKey } from './storageKeys';
import { getValueAtKeyPath, isRecord, isValidFunction, isValidObject, isValidString, parseJson } from './values';
import type { AnyRecord } from './values';

const emptyRecord = (): AnyRecord => Object.create(null);

/**
 * A record in memory that is saved as one JSON text. Only one text is written at a time: changes made meanwhile go together
 * into the next one, and each save ends with the write that holds its change.
 */
export class StoredRecord {
  values = emptyRecord();
  loaded = false;
  existed = false;
  #loading: Promise<void> | undefined;
  #writing: Promise<boolean> | undefined;
  #next: Promise<boolean> | undefined;
  /** Keys set or removed before the load ended. */
  #changed = new Set<string>();
  /** JSON texts of large values that nobody changes after they were set: a save then need not make them again. */
  #texts = new Map<string, string>();
  readonly #name: string;
  readonly #fixedKeys: readonly string[];

  constructor(name: string, fixedKeys: readonly string[] = []) {
    this.#name = name;
    this.#fixedKeys = fixedKeys;
  }

  /** Every caller shares one load. What was set before it ended is laid over the loaded record. */
  load(): Promise<void> {
    this.#loading ??= this.#read();
    return this.#loading;
  }

  async #read(): Promise<void> {
    // A second try, because a record taken for empty would be written over the rider's login.
    const text = await storage
      .read(this.#name)
      .catch(() => storage.read(this.#name))
      .catch(() => null);
    const stored = parseJson(text);
    this.existed = isRecord(stored);
    const values = Object.assign(emptyRecord(), this.existed ? stored : undefined);
    for (const key of this.#changed) {
      if (key in this.values) values[key] = this.values[key];
      else delete values[key];
    }
    for (const key of this.#fixedKeys) if (!this.#changed.has(key)) this.#keepText(key, values[key]);
    this.values = values;
    this.#changed.clear();
    this.loaded = true;
  }

  set(key: string, value: unknown): void {
    if (key === '__proto__') return;
    if (!this.loaded) this.#changed.add(key);
    if (this.#fixedKeys.includes(key) && value !== this.values[key]) this.#keepText(key, value);
    if (isValidObject(value)) this.values[key] = value;
    else delete this.values[key];
  }

  #keepText(key: string, value: unknown): void {
    if (isValidObject(value)) this.#texts.set(key, JSON.stringify(value));
    else this.#texts.delete(key);
  }

  /** True once the device holds every change made so far. */
  save(): Promise<boolean> {
    this.#next ??= this.#writeNext();
    return this.#next;
  }

  async #writeNext(): Promise<boolean> {
    await this.load();
    await this.#writing;
    // From here on a change needs a write of its own. The text is made at once, so nothing comes between.
    this.#next = undefined;
    this.#writing = storage.write(this.#name, this.text()).then(
      () => true,
      () => false,
    );
    return this.#writing;
  }

  text(): string {
    const members: string[] = [];
    for (const key of Object.keys(this.values)) {
      const text = this.#texts.get(key) ?? jsonText(this.values[key]);
      if (text !== undefined) members.push(`${JSON.stringify(key)}:${text}`);
    }
    return `{${members.join(',')}}`;
  }

  clear(): void {
    this.values = emptyRecord();
    this.#texts.clear();
  }
}

/** Scripts may store anything: what has no JSON form is left out, or one such value would stop every later save. */
function jsonText(value: unknown): string | undefined {
  try {
    return JSON.stringify(value);
  } catch {
    return undefined;
  }
}

const local = new StoredRecord('LOCAL_STORAGE_STATE', ['SCRIPT_DATA']);
const log = new StoredRecord('LOG_STORAGE_STATE');
const cache = emptyRecord();

export async function InitialLoadLocalStorage(
  callback?: (state: { isExistLocalData: boolean }) => void,
): Promise<AnyRecord> {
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
