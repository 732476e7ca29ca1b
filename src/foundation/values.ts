/**
 * The value functions that every module relies on. Much of the data they handle comes from scripts and servers, so they
 * take anything and never fail. The key `__proto__` is never followed and never copied.
 */
import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

export type AnyRecord = Record<string, any>;
export type PathPart = string | number;

/** "Present": neither absent nor null. False, 0 and the empty text are present. */
export function isValidObject<T>(value: T): value is NonNullable<T> {
  return value !== undefined && value !== null;
}

export function isValidString(value: unknown): value is string {
  return typeof value === 'string' && value.length > 0;
}

export function isValidNumber(value: unknown): value is number {
  return typeof value === 'number' && !Number.isNaN(value);
}

/** An empty list is not valid, so an empty argument list counts as "no path". */
export function isValidArray<T = any>(value: unknown): value is T[] {
  return Array.isArray(value) && value.length > 0;
}

export function isValidFunction(value: unknown): value is (...args: any[]) => any {
  return typeof value === 'function';
}

export function isRecord(value: unknown): value is AnyRecord {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** The entries of a list that can be used. What is no list has none. */
export const recordsOf = <T extends AnyRecord = AnyRecord>(list: unknown): T[] =>
  Array.isArray(list) ? (list.filter(isRecord) as T[]) : [];

/** A record written as data: neither a list nor an instance of a class. */
export function isPlainRecord(value: unknown): value is AnyRecord {
  if (!isRecord(value)) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === null || Object.getPrototypeOf(prototype) === null;
}

function memberOf(holder: unknown, key: PathPart): unknown {
  if (!isValidObject(holder) || key === '__proto__') return undefined;
  if (Object.prototype.hasOwnProperty.call(holder, key)) return (holder as AnyRecord)[key];
  // An instance of a class also has the members of its class; data has only its own.
  if (typeof holder !== 'object' || Array.isArray(holder) || isPlainRecord(holder) || key in Object.prototype) {
    return undefined;
  }
  return (holder as AnyRecord)[key];
}

/** The value at the end of separate path parts. A `KeyPath` text is not split: see `getValueAtKeyPath`. */
export function getValidObject<T = any>(value: unknown, ...path: PathPart[]): T | undefined {
  let found: unknown = value;
  for (const part of path) {
    found = memberOf(found, part);
    if (!isValidObject(found)) return undefined;
  }
  return (found ?? undefined) as T | undefined;
}

/** The value at a `KeyPath`: segments joined by "^", digits choosing an element of a list. */
export function getValueAtKeyPath<T = any>(value: unknown, keyPath: unknown): T | undefined {
  return getValidObject<T>(value, ...(typeof keyPath === 'string' ? keyPath.split('^') : ['']));
}

/** Parses JSON text that may come from anywhere; absent when it is none. */
export function parseJson<T = any>(text: unknown): T | undefined {
  if (!isValidString(text)) return undefined;
  try {
    // The reviver is slow on large documents: use it only when the key can occur, written out or with escapes.
    return /__proto__|\\u00[567]/i.test(text)
      ? JSON.parse(text, (key, value) => (key === '__proto__' ? undefined : value))
      : JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** The first present value. */
export function getValidValue<T = any>(value: T | null | undefined, ...fallbacks: (T | null | undefined)[]): T {
  return [value, ...fallbacks].find(isValidObject) as T;
}

/**
 * A deep copy of lists and plain records. Everything else (functions, components, animated values, dates) is shared with
 * the source. `convert` may replace single values, `keep` names entries that stay as they are.
 */
export function deepCopy<T>(
  value: T,
  options: { convert?: (value: unknown) => unknown; keep?: (key: string, value: unknown) => boolean } = {},
): T {
  const { convert, keep } = options;
  const copy = (source: unknown): unknown => {
    if (Array.isArray(source)) return source.map(copy);
    if (!isPlainRecord(source) || '$$typeof' in source) return convert ? convert(source) : source;
    const result: AnyRecord = {};
    for (const key of Object.keys(source)) {
      if (key === '__proto__') continue;
      result[key] = keep?.(key, source[key]) ? source[key] : copy(source[key]);
    }
    return result;
  };
  return copy(value) as T;
}

export function CloneObject<T>(value: T): T {
  return deepCopy(value);
}

/** As `CloneObject`; the text "undefined", which stands for "nothing" in scripts, becomes a member without value. */
export function CloneScript<T>(element: T): T {
  return deepCopy(element, { convert: (value) => (value === 'undefined' ? undefined : value) });
}

/** Copies the fields of source onto target, in place. */
export function MergeObject<T extends object>(target: T, source: unknown): T {
  if (isValidObject(target) && isRecord(source)) {
    for (const key of Object.keys(source)) if (key !== '__proto__') (target as AnyRecord)[key] = source[key];
  }
  return target;
}

/** Equality key by key at the first level, for records and lists. */
export function ShallowEqual(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b || Array.isArray(a) !== Array.isArray(b)) return false;
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length &&
    keys.every((key) => isExistKey(b, key) && Object.is((a as AnyRecord)[key], (b as AnyRecord)[key]))
  );
}

function pick(record: unknown, wanted: (key: string, value: unknown) => boolean): AnyRecord {
  const result: AnyRecord = {};
  if (isRecord(record)) {
    for (const key of Object.keys(record)) {
      if (key !== '__proto__' && wanted(key, record[key])) result[key] = record[key];
    }
  }
  return result;
}

export function getArgumentIncludeKeys(record: unknown, ...keys: string[]): AnyRecord {
  return pick(record, (key) => keys.includes(key));
}

export function getArgumentExceptKeys(record: unknown, ...keys: string[]): AnyRecord {
  return pick(record, (key) => !keys.includes(key));
}

export function cleanNullArgs(record: unknown): AnyRecord {
  return pick(record, (_key, value) => isValidObject(value));
}

export function isExistKey(record: unknown, key: string): boolean {
  return isValidObject(record) && key !== '__proto__' && Object.prototype.hasOwnProperty.call(record, key);
}

/** Whether two ids, each a number or its text, denote the same number. */
export function isSameNumber(a: unknown, b: unknown): boolean {
  const [first, second] = [a, b].map((id) => (typeof id === 'number' || isValidString(id) ? Number(id) : NaN));
  return first === second;
}

/** A field that may come as a record or as its JSON text. */
export function asRecord(field: unknown): AnyRecord | undefined {
  const record = isValidString(field) ? parseJson(field) : field;
  return isPlainRecord(record) ? record : undefined;
}

/** How a value reads inside a text: nothing for an absent one, a record as JSON. */
export function asText(value: unknown): string {
  if (!isValidObject(value)) return '';
  return typeof value === 'object' ? JSON.stringify(value) : String(value as string | number | boolean);
}

/**
 * Fills printf-style placeholders in order, or by position ("%2$s"). Server texts hold "%" signs of their own, so what is
 * no placeholder, or has no value, never turns into "undefined": an unknown one stays, a missing value leaves nothing.
 */
export function Sprintf(format: unknown, ...args: unknown[]): string {
  if (typeof format !== 'string') return '';
  let next = 0;
  return format.replace(
    /%(?:%|(?:(\d{1,2})\$)?(0?)(\d{0,2})(?:\.(\d{1,2}))?([sdf]))/g,
    (whole, position: string | undefined, zero: string, width: string, digits: string | undefined, kind: string) => {
      if (whole === '%%') return args.length > 0 ? '%' : whole;
      const value = args[position ? Number(position) - 1 : next++];
      if (!isValidObject(value)) return '';
      const text = kind === 's' ? asText(value) : numberText(Number(value), kind, digits);
      if (zero && text.startsWith('-')) return `-${text.slice(1).padStart(Number(width) - 1, '0')}`;
      return text.padStart(Number(width || 0), zero || ' ');
    },
  );
}

function numberText(value: number, kind: string, digits: string | undefined): string {
  if (Number.isNaN(value)) return '';
  return kind === 'd' ? String(Math.trunc(value)) : value.toFixed(Number(digits ?? 6));
}

/** Replaces every occurrence; both texts are literal ("$&" too). */
export function ReplaceAll(text: unknown, search: string, replacement: unknown): string {
  if (typeof text !== 'string') return '';
  return search ? text.split(search).join(asText(replacement)) : text;
}

/** The name a component instance goes by: the static `componentName` of its class, which survives minifying. */
export function GetComponentName(instance: unknown): string | undefined {
  return getValidObject<string>(
    isValidObject(instance) ? (instance as object).constructor : undefined,
    'componentName',
  );
}

// Each pattern reads a text once from left to right, so its time grows with the length of the text.
const WEB_ADDRESS = /^https?:\/\/(?:localhost|[^\s./?#:@\\]+(?:\.[^\s./?#:@\\]+)+)(?::\d{1,5})?(?:[/?#]\S*)?$/i;
const MAIL_ADDRESS = /^[^\s@"(),:;<>[\\\]]{1,64}@[^\s@.,:;/"()<>]+(?:\.[^\s@.,:;/"()<>]+)+$/;

export function isValidUrl(text: unknown): text is string {
  return isValidString(text) && WEB_ADDRESS.test(text);
}

export function isValidEmail(text: unknown): text is string {
  return isValidString(text) && text.length <= 254 && !/^\.|\.@|\.\./.test(text) && MAIL_ADDRESS.test(text);
}

export type Location = { latitude: number; longitude: number };

export function isValidLocation(value: unknown): value is Location {
  const { latitude, longitude } = isRecord(value) ? value : {};
  return isValidNumber(latitude) && isValidNumber(longitude) && Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180;
}

/** The usable positions of a list that came from outside. One damaged point would end the whole map. */
export const usableLocations = (list: unknown): Location[] => (Array.isArray(list) ? list.filter(isValidLocation) : []);

/** Lower-case hexadecimal. */
export function MD5(text: unknown): string {
  return bytesToHex(md5(utf8ToBytes(asText(text))));
}

/**
 * The one-time code of a request. The vehicle's Bluetooth data in the answer is deciphered with the same text, so callers
 * make it once and keep it.
 */
export function GenerateOTP(userIdText: unknown): string {
  return MD5(`${asText(userIdText)}:${Date.now()}:${Math.random()}`).slice(0, 16);
}

/** Leading whole number of a text, or the number itself; anything else counts as 0. */
export function leadingInteger(value: unknown): number {
  const number = typeof value === 'string' ? Number.parseInt(value, 10) : value;
  return isValidNumber(number) ? number : 0;
}

/** A whole amount with a comma before every group of three digits; halves are rounded away from zero. */
export function GetCurrencyFormat(value: unknown): string {
  const number = typeof value === 'string' ? Number.parseFloat(value) : value;
  if (!isValidNumber(number) || !Number.isFinite(number)) return '0';
  const rounded = Math.round(Math.abs(number));
  const sign = number < 0 && rounded > 0 ? '-' : '';
  return sign + String(rounded).replace(/\B(?=(?:\d{3})+$)/g, ',');
}

/** Whether a text begins like a web address; upper-case letters do not count. Tells links from icon names. */
export function isValiSnsdUrl(text: unknown): text is string {
  return isValidString(text) && LINK_START.test(text);
}

const LINK_START =
  /^(?:https?:\/\/localhost\b|(?:https?:\/\/)?(?:(?:[a-z\d](?:[a-z\d-]*[a-z\d])?\.)+[a-z]{2}|\d{1,3}(?:\.\d{1,3}){3}))/;
