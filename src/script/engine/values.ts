import {
  getValidObject,
  getValidValue,
  getValueAtKeyPath,
  isPlainRecord,
  isValidNumber,
  isValidObject,
  isValidString,
} from '../../foundation/values';
import { evaluateExpression } from './expression';
import type { ScriptRecord } from './types';

/** Where live values come from. The app's own are joined at start; tests hand in a record. */
export interface ValueSources {
  userField: (path: string) => unknown;
  storageValue: (path: string) => unknown;
  cacheValue: (path: string) => unknown;
  /** The text at a path in the device language. */
  localText: (path: string[]) => unknown;
  /** The value at exactly this path of the text tables. */
  tableText: (path: string[]) => unknown;
  dateText: (seconds: number, pattern: string) => string;
  /** "KO", "EN", "TH" */
  language: () => string;
  /** Upper case. */
  serviceCountry: () => string;
  platform: () => string;
}

let sources: ValueSources | undefined;
export function UseValueSources(next: ValueSources): void {
  sources = next;
}
function live(): ValueSources {
  if (!sources) throw new Error('Script values are read before UseValueSources');
  return sources;
}

export interface ValueRequest {
  scriptBlock: unknown;
  useFunctionString?: boolean;
  /** The data bound to the node. */
  datas?: unknown;
  /** The host component. */
  target?: unknown;
  setDynamicValue?: boolean;
  /** Writes the value in place of the block. */
  setDynamicValueFn?: (value: unknown) => void;
}

export const SELECTORS = ['SELECT_LOCALE', 'SELECT_COUNTRY', 'SELECT_USER_COUNTRY', 'SELECT_PLATFORM'] as const;
const LIVE_SOURCES = ['USER_DATA_KEY', 'LOCAL_STORAGE_KEY', 'LOCAL_CACHE_KEY'] as const;
/** A text table could lead a selector back to itself. */
const DEEPEST_SELECTION = 8;

type Selector = (typeof SELECTORS)[number];
type Source = Selector | (typeof LIVE_SOURCES)[number] | 'TARGET_DATA_KEY';

/** The source that decides: the first key carried, in this order, even when it holds nothing. */
function sourceOf(block: unknown, hasTarget: boolean): Source | undefined {
  if (!isPlainRecord(block)) return undefined;
  const live = LIVE_SOURCES.find((key) => isValidString(block[key]));
  if (live) return live;
  if (hasTarget && isValidString(block.TARGET_DATA_KEY)) return 'TARGET_DATA_KEY';
  return SELECTORS.find((key) => isValidObject(block[key]));
}

function entryOf(choices: unknown, ...keys: (string | undefined)[]): unknown {
  if (!isPlainRecord(choices)) return undefined;
  for (const key of keys) {
    const entry = key === undefined ? undefined : getValidObject(choices, key);
    if (entry) return entry;
  }
  return undefined;
}

function userCountry(): string {
  const code = live().userField('country_info^user_country_code');
  return isValidString(code) ? code.toUpperCase() : live().serviceCountry();
}

function choose(selector: Selector, choices: unknown): unknown {
  const { language, serviceCountry, platform, localText, tableText } = live();
  switch (selector) {
    case 'SELECT_LOCALE':
      return isValidString(choices) ? localText(choices.split('^')) : entryOf(choices, language(), 'EN');
    case 'SELECT_COUNTRY':
      return isValidString(choices)
        ? tableText([...choices.split('^'), serviceCountry()])
        : entryOf(choices, serviceCountry(), 'US');
    case 'SELECT_USER_COUNTRY':
      return entryOf(choices, userCountry(), 'US');
    case 'SELECT_PLATFORM':
      return entryOf(choices, platform(), 'default');
  }
}

/** A choice may itself be a choice, such as a text by language inside a record by country. */
function select(selector: Selector, choices: unknown): unknown {
  let value = choose(selector, choices);
  for (let depth = 0; depth < DEEPEST_SELECTION; depth += 1) {
    const inner = SELECTORS.find((key) => isPlainRecord(value) && isValidObject(value[key]));
    if (!inner) return value;
    value = choose(inner, (value as ScriptRecord)[inner]);
  }
  return undefined;
}

/** Bound data may hold a text by language or by country. */
function boundChoice(value: unknown): unknown {
  if (!isPlainRecord(value)) return value;
  const { SELECT_LOCALE, SELECT_COUNTRY } = value;
  if (!isValidObject(SELECT_LOCALE) && !isValidObject(SELECT_COUNTRY)) return value;
  const byLanguage = isPlainRecord(SELECT_LOCALE) && select('SELECT_LOCALE', SELECT_LOCALE);
  return byLanguage || (isPlainRecord(SELECT_COUNTRY) ? select('SELECT_COUNTRY', SELECT_COUNTRY) : undefined);
}

function targetValue(path: string, datas: unknown, target: unknown, defaultValue: unknown): unknown {
  const value =
    path === 'this'
      ? getValidValue(datas, target)
      : getValidValue(getValueAtKeyPath(datas, path), getValueAtKeyPath(target, path), defaultValue);
  return isValidObject(datas) ? boundChoice(value) : value;
}

/** True for a block that asks the host or its data for something that neither holds. */
export function IsMissing(block: ScriptRecord, datas: unknown, target: unknown): boolean {
  const path = block.TARGET_DATA_KEY;
  return isValidString(path) && !isValidObject(targetValue(path, datas, target, undefined));
}

/** The function string first, then the date pattern. */
function transform(block: ScriptRecord, value: unknown, useFunctionString: boolean): unknown {
  const { functionString, timeFormatText } = block;
  const result = useFunctionString && isValidString(functionString) ? evaluateExpression(functionString, value) : value;
  return isValidString(timeFormatText) && isValidNumber(result) ? live().dateText(result, timeFormatText) : result;
}

/**
 * What a block stands for; anything that is no block comes back unchanged. Values of the rider, the storage and the cache
 * are never written back, so that they stay live.
 */
export function GetDynamicValue({
  scriptBlock,
  useFunctionString = true,
  datas,
  target,
  setDynamicValue = false,
  setDynamicValueFn,
}: ValueRequest): any {
  const source = sourceOf(scriptBlock, isValidObject(datas) || isValidObject(target));
  if (!source) return scriptBlock;
  const block = scriptBlock as ScriptRecord;
  const key = block[source];
  const readLive = (read: (path: string) => unknown) =>
    transform(block, getValidValue(read(key as string), block.defaultValue), useFunctionString);

  switch (source) {
    case 'USER_DATA_KEY':
      return readLive(live().userField);
    case 'LOCAL_STORAGE_KEY':
      return readLive(live().storageValue);
    case 'LOCAL_CACHE_KEY':
      return readLive(live().cacheValue);
    case 'TARGET_DATA_KEY': {
      const found = targetValue(key as string, datas, target, block.defaultValue);
      const value = transform(block, found, useFunctionString);
      if (setDynamicValue || (isValidObject(datas) && isValidObject(value))) setDynamicValueFn?.(value);
      return value;
    }
    case 'SELECT_LOCALE':
    case 'SELECT_COUNTRY':
    case 'SELECT_USER_COUNTRY':
    case 'SELECT_PLATFORM': {
      const value = select(source, key);
      const settled = source === 'SELECT_LOCALE' || source === 'SELECT_PLATFORM' || setDynamicValue;
      if (settled && isValidObject(value)) setDynamicValueFn?.(value);
      // What was chosen may be a live block; that one stays in the script.
      return GetDynamicValue({ scriptBlock: value, useFunctionString, datas, target });
    }
  }
}
