import { SetDateLocale } from './dateLibrary';
import { GetDeviceLocale, inDeviceLanguage } from './locale';
import { getValidObject, isValidString, type AnyRecord, type PathPart } from '../values';

/** Shown, in red, in place of a text that is missing. */
export const MISSING_TEXT = '[@C=#ff0000~NO_TEXT]';

let builtIn: (() => AnyRecord) | undefined;
/** Texts that a table may lack: the app asks for them itself, and no document has to carry them. */
let own = (): AnyRecord => ({});
/** The table in force. "Never set" leaves the built-in one, "set to nothing" leaves none. */
let inForce: { table: AnyRecord | undefined } | undefined;

/**
 * The tables lie above this module and are handed down at start. They are large, and a browser makes one when a text is first
 * looked up in it: the first drawing has none, and most apps have a document by then.
 */
export function SetBuiltInLocalization(table: () => AnyRecord, ownTexts = (): AnyRecord => ({})): void {
  builtIn = table;
  own = ownTexts;
}

/** The script-data loader calls this each time it applies a document, with its `LOCALIZATION` section. */
export function SetLocalization(table?: AnyRecord): void {
  inForce = { table: table ?? undefined };
  if (isValidString(GetDeviceLocale())) SetDateLocale(GetDeviceLocale());
}

function currentTable(): AnyRecord | undefined {
  return inForce ? inForce.table : builtIn?.();
}

const find = (keys: PathPart[]) => getValidObject(currentTable(), ...keys) ?? getValidObject(own(), ...keys);

/**
 * A text in the device language, else in English; without keys the whole table. Look texts up while drawing: the table
 * changes after the modules have loaded.
 */
export function APP_TEXT(...keys: PathPart[]): any {
  if (keys.length === 0) return currentTable();
  const texts = find(keys);
  return getValidObject(texts, GetDeviceLocale()) || (getValidObject(texts, 'EN') ?? MISSING_TEXT);
}

/** The value at exactly this path, for texts that are kept by country; without keys the whole table. */
export function GET_APP_TEXT(...keys: PathPart[]): any {
  return keys.length === 0 ? currentTable() : (find(keys) ?? MISSING_TEXT);
}

/** What a screen reader calls a mere picture of a document, by the key of its button, menu row or card. */
export function SpokenName(key: unknown): string | undefined {
  const name = isValidString(key) ? getValidObject(own(), 'SPOKEN', key) : undefined;
  return name && inDeviceLanguage(name);
}
