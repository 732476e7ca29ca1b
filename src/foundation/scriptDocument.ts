/** The script-data document that every setting, menu, popup and view script of the app is read from. */
import { CloneObject, getValidObject, isValidString, type AnyRecord } from './values';

let applied: AnyRecord | undefined;
let builtIn: AnyRecord | undefined;
let resolve = (value: unknown): unknown => value;

/** The script-data loader calls this each time it applies a document. */
export function SetScriptDocument(document: AnyRecord | undefined): void {
  applied = document;
}

export function GetScriptDocument(): AnyRecord | undefined {
  return applied;
}

/** The copy built into the app, which answers for paths that the applied document lacks. */
export function SetBuiltInScriptDocument(document: AnyRecord | undefined): void {
  builtIn = document;
}

/** The script engine hands in how a dynamic value is resolved. */
export function SetScriptValueResolver(resolver: (value: unknown) => unknown): void {
  resolve = resolver;
}

const pathOf = (paths: unknown[]): string[] => paths.filter(isValidString).flatMap((part) => part.split('^'));

function find(paths: unknown[]): unknown {
  const path = pathOf(paths);
  return getValidObject(applied, ...path) || getValidObject(builtIn, ...path) || undefined;
}

/**
 * The value at a path; each argument may hold several segments joined by "^", arguments that are no texts are skipped.
 * The value is shared with the document: change a copy.
 */
export function GetScriptData<T = any>(...paths: unknown[]): T | undefined {
  return resolve(find(paths)) as T | undefined;
}

/** Whether a switch is on. What the service has turned off stays off, also where the built-in copy has it on. */
export function IsSwitchedOn(...paths: unknown[]): boolean {
  const path = pathOf(paths);
  return resolve(getValidObject(applied, ...path) ?? getValidObject(builtIn, ...path)) === true;
}

/** A deep copy of the value at a path, its dynamic values unresolved. */
export function CloneScriptData<T = any>(...paths: unknown[]): T | undefined {
  return CloneObject(find(paths)) as T | undefined;
}
