/** Function components that others reach by name. */
export const FunctionComponentRefs = new Map<string, unknown>();

/**
 * An empty name or reference is ignored, so passing null does not remove an entry. A second
 * reference under the same name replaces the first.
 */
export function setFunctionComponentRef(name: string, reference: unknown): void {
  if (name && reference) FunctionComponentRefs.set(name, reference);
}

export const getFunctionComponentRef = (name: string): unknown => FunctionComponentRefs.get(name);
/**
 * The live map, not a copy: it is read-only by type alone and shows later changes.
 */
export const getAllFunctionComponentRef = (): ReadonlyMap<string, unknown> => FunctionComponentRefs;
export const getFunctionComponentRefLength = (): number => FunctionComponentRefs.size;
export const removeFunctionComponentRef = (name: string): boolean => FunctionComponentRefs.delete(name);
export const resetFunctionComponentRef = (): void => FunctionComponentRefs.clear();
