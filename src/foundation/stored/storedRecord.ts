import type { TextStorage } from '../../platform/storage/types';
import { isRecord, isValidObject, parseJson, type AnyRecord } from '../values';

type Texts = Pick<TextStorage, 'read' | 'update'>;

export const emptyRecord = (): AnyRecord => Object.create(null);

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
  /** Keys set or removed since the last write. */
  #changed = new Set<string>();
  /** The whole text as it was last read or written here. Another one was written by another window of the app. */
  #known: string | null = null;
  /** JSON texts of large values that nobody changes after they were set: a save then need not make them again. */
  #texts = new Map<string, string>();
  readonly #storage: Texts;
  readonly #name: string;
  readonly #fixedKeys: readonly string[];

  constructor(storage: Texts, name: string, fixedKeys: readonly string[] = []) {
    this.#storage = storage;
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
    const text = await this.#storage
      .read(this.#name)
      .catch(() => this.#storage.read(this.#name))
      .catch(() => null);
    this.existed = this.#takeOver(text);
    this.loaded = true;
  }

  /** Lays what was changed here and is not written yet over a stored record. False when there is none. */
  #takeOver(text: string | null): boolean {
    const stored = parseJson(text);
    const isSound = isRecord(stored);
    // Of a text that was damaged or removed since, everything is known here.
    if (this.loaded && !isSound) return false;
    const values = Object.assign(emptyRecord(), isSound ? stored : undefined);
    for (const key of this.#changed) {
      if (key in this.values) values[key] = this.values[key];
      else delete values[key];
    }
    for (const key of this.#fixedKeys) if (!this.#changed.has(key)) this.#keepText(key, values[key]);
    this.values = values;
    this.#known = text;
    return isSound;
  }

  set(key: string, value: unknown): void {
    if (key === '__proto__') return;
    this.#changed.add(key);
    if (this.#fixedKeys.includes(key) && value !== this.values[key]) this.#keepText(key, value);
    if (isValidObject(value)) this.values[key] = value;
    else delete this.values[key];
  }

  #keepText(key: string, value: unknown): void {
    if (isValidObject(value)) this.#texts.set(key, jsonText(value) ?? 'null');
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
    let sent = new Set<string>();
    let text = '';
    const keepChanged = () => {
      for (const key of sent) this.#changed.add(key);
    };
    const makeText = (stored?: string | null) => {
      // The device tries a second time where the first write has failed.
      keepChanged();
      if (stored !== undefined && stored !== this.#known) this.#takeOver(stored);
      sent = this.#changed;
      this.#changed = new Set();
      text = this.text();
      return text;
    };
    this.#writing = this.#storage.update(this.#name, makeText).then(
      () => {
        this.#known = text;
        return true;
      },
      () => {
        keepChanged();
        return false;
      },
    );
    return this.#writing;
  }

  text(): string {
    // Joined once at the end: the large texts are then copied a single time.
    const parts = ['{'];
    for (const key of Object.keys(this.values)) {
      const text = this.#texts.get(key) ?? jsonText(this.values[key]);
      if (text !== undefined) parts.push(parts.length > 1 ? ',' : '', JSON.stringify(key), ':', text);
    }
    parts.push('}');
    return parts.join('');
  }

  clear(): void {
    for (const key of Object.keys(this.values)) this.#changed.add(key);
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
