/** Function components that others reach by name. */
const references = new Map<string, unknown>();

/**
 * An empty name or a missing reference changes nothing, so passing null keeps the entry held
 * before; `removeFunctionComponentRef` takes one away.
 */
export function setFunctionComponentRef(name: string, reference: unknown): void {
  if (name && reference) references.set(name, reference);
}

export const getFunctionComponentRef = (name: string): unknown => references.get(name);
/**
 * Hands out the live map, not a copy: entries set or removed later show in it.
 */
export const getAllFunctionComponentRef = (): ReadonlyMap<string, unknown> => references;
export const getFunctionComponentRefLength = (): number => references.size;
export const removeFunctionComponentRef = (name: string): boolean => references.delete(name);
export const resetFunctionComponentRef = (): void => references.clear();
