import { isValidFunction, type AnyRecord } from './values';

/**
 * A behaviour that a screen or store class is assembled from. The function-valued members that a subclass assigns in its
 * constructor are merged into the host; methods of the class itself are not. Merged functions run without a receiver, so
 * an extension writes them as arrow functions and reaches the host through `target`, `getState` and `setState`.
 */
export class ClassExtention<Host = any> {
  target!: Host;
  state?: AnyRecord;

  // The values are there for subclasses; the base class keeps nothing.
  constructor(_target?: Host, _params?: any) {}

  registerFunction(host: Host): void {
    this.target = host;
    const members = host as AnyRecord;
    for (const [name, member] of Object.entries(this)) {
      if (!isValidFunction(member) || name === 'registerFunction') continue;
      const held = members[name];
      if (isValidFunction(held)) {
        // Functions of a list run without a receiver, but the host's own method needs its `this`.
        members[name] = [held.bind(host), member];
      } else if (Array.isArray(held) && held.length > 0) {
        members[name] = [...held, member];
      } else {
        members[name] = member;
      }
    }
  }

  registerState(host: Host): void {
    this.target = host;
    const holder = host as AnyRecord;
    const keys = Object.keys(this.state ?? {});
    if (keys.length === 0) return;
    holder.state ??= {};
    for (const key of keys) holder.state[key] = this.state?.[key];
  }

  setState(partial: AnyRecord, callback?: () => void): void {
    (this.target as AnyRecord | undefined)?.setState?.(partial, callback);
  }

  getState<T = any>(key: string): T | undefined {
    return (this.target as AnyRecord | undefined)?.state?.[key];
  }
}

/** Merges one extension into a host. Hosts call it in their constructors, in a fixed order. */
export function ExtentClass<Host>(
  host: Host,
  ExtensionClass: (new (host: Host, params?: any) => ClassExtention<any>) | undefined,
  params?: unknown,
): void {
  if (!host || !ExtensionClass) return;
  const extension = new ExtensionClass(host, params);
  extension.registerFunction(host);
  extension.registerState(host);
}

export function ExcuteFunction(fn: unknown, ...args: unknown[]): any {
  return isValidFunction(fn) ? fn(...args) : undefined;
}

/** Runs a merged member: a single function gives its result, a list runs in merge order and gives nothing. */
export function ExcuteTargetFunction(target: unknown, name: string, ...args: unknown[]): any {
  const member = (target as AnyRecord | null | undefined)?.[name];
  if (isValidFunction(member)) return member.apply(target, args);
  if (Array.isArray(member)) for (const fn of member) ExcuteFunction(fn, ...args);
  return undefined;
}

/**
 * Runs a merged member as `ExcuteTargetFunction` does and hands back every clean-up function that it returns, in merge
 * order: `ExcuteTargetFunction` gives nothing for a list, and what a list registered would stay for ever.
 */
export function ExcuteWithCleanUps(target: unknown, name: string, ...args: unknown[]): (() => void)[] {
  const member = (target as AnyRecord | null | undefined)?.[name];
  const functions: unknown[] = Array.isArray(member) ? member : [member];
  return functions
    .filter(isValidFunction)
    .map((fn) => fn.apply(Array.isArray(member) ? undefined : target, args))
    .filter(isValidFunction);
}

/** One clean-up out of several. */
export function cleanUpAll(cleanUps: (() => void)[]): () => void {
  return () => cleanUps.forEach((cleanUp) => cleanUp());
}

/** The member when it is a single function; a list gives nothing. */
export function GetFunction(target: unknown, name: string): ((...args: any[]) => any) | undefined {
  const member = (target as AnyRecord | null | undefined)?.[name];
  return isValidFunction(member) ? member : undefined;
}

/** Runs the member only when it is a single function. */
export function ExcuteAllClassExtentionFunction(target: unknown, name: string, ...args: unknown[]): any {
  return ExcuteFunction(GetFunction(target, name), ...args);
}
