import {
  getArgumentExceptKeys,
  getValidObject,
  isRecord,
  isValidFunction,
  isValidObject,
  MergeObject,
  parseJson,
  type AnyRecord,
  type PathPart,
} from '../foundation/values';

export function isValidObjects(value: unknown, ...path: PathPart[]): boolean {
  return isValidObject(getValidObject(value, ...path));
}

/** The value at the path, parsed when it is a JSON text; absent otherwise. */
export function getValidJsonObject<T = any>(value: unknown, ...path: PathPart[]): T | undefined {
  return parseJson<T>(getValidObject(value, ...path)) ?? undefined;
}

export const updateObjectArgument = MergeObject;

export function getArgumentExceptObject(record: unknown, key: string): AnyRecord {
  return getArgumentExceptKeys(record, key);
}

/** Calls the named function of the component that a reference (or the component itself) holds. */
export function ExcuteReferenceFunction(
  { ref, functionName }: { ref: unknown; functionName: string },
  ...args: unknown[]
): any {
  const component = isRecord(ref) && 'current' in ref ? ref.current : ref;
  const method = (component as AnyRecord | undefined)?.[functionName];
  return isValidFunction(method) ? method.apply(component, args) : undefined;
}
