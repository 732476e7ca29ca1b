import type { ApiEndpoints, EndpointEntry, ServerType } from '../script-data/endpoints';

/**
 * Picks the entry for an app version from a record keyed by minimum version. The keys are ordered as numbers but
 * compared as texts, which is how every published document expects it: "2.4" is reached by "2.420.1", "2.5" is not. The
 * lowest key serves whatever the version.
 */
export function chooseByVersion<T>(entries: Record<string, T> | undefined, version: string): T | undefined {
  const keys = Object.keys(entries ?? {}).sort((a, b) => Number(a) - Number(b));
  let chosen = keys[0];
  for (const key of keys) {
    if (version < key) break;
    chosen = key;
  }
  return entries?.[chosen];
}

export type Endpoint = {
  /** Method word of the entry; empty when there is no entry. */
  method: string;
  /** Base address followed by the path; absent when no path fits. */
  address?: string;
  /** The entry's paths, told with the failure. */
  endPoints: Record<string, string>;
};

const own = <T>(record: Record<string, T> | undefined, key: string): T | undefined =>
  record && Object.hasOwn(record, key) ? record[key] : undefined;

function serverOf(section: Partial<ApiEndpoints> | undefined, server: string): ServerType | undefined {
  return own(section as Record<string, ServerType> | undefined, server);
}

function resolve(entry: EndpointEntry | undefined, server: ServerType | undefined, version: string): Endpoint {
  const endPoints = entry?.end_points ?? {};
  const path = chooseByVersion(endPoints, version);
  const base = own(server?.base_url, entry?.base_url ?? '') ?? '';
  return { method: entry?.type ?? '', address: typeof path === 'string' && path ? base + path : undefined, endPoints };
}

/**
 * Address of a request by its name. A server type may list only the requests that differ: the others come from
 * `production`, but always with the base address of the chosen type.
 */
export function findEndpoint(
  section: Partial<ApiEndpoints> | undefined,
  server: string,
  name: string,
  version: string,
): Endpoint {
  const chosen = serverOf(section, server);
  return resolve(own(chosen?.api_list, name) ?? own(section?.production?.api_list, name), chosen, version);
}

/**
 * Address of an entry that a script carries. Its path is text from outside the app, so it must not be able to name
 * another host: it begins with exactly one "/", and its base address is one of the known ones.
 */
export function findInlineEndpoint(
  section: Partial<ApiEndpoints> | undefined,
  server: string,
  entry: EndpointEntry,
  version: string,
): Endpoint {
  const chosen = serverOf(section, server);
  const found = resolve(entry, chosen, version);
  const path = chooseByVersion(found.endPoints, version);
  const isSafe = typeof path === 'string' && /^\/(?![/\\])/.test(path) && own(chosen?.base_url, entry.base_url ?? '');
  return isSafe ? found : { ...found, address: undefined };
}

/** One value as one segment of a path, or nothing for a value that would change the path. */
export function pathSegment(value: unknown): string | undefined {
  if (typeof value !== 'string' && typeof value !== 'number') return undefined;
  const text = String(value);
  if (text === '' || text === '.' || text === '..') return undefined;
  try {
    return encodeURIComponent(text);
  } catch {
    // Half a surrogate pair cannot be encoded.
    return undefined;
  }
}

/** Fills the "%s" places of an address in order. A path without a place stays as it is. */
export function fillAddress(address: string, values: unknown[]): string | undefined {
  let next = 0;
  let isValid = true;
  const filled = address.replace(/%s/g, () => {
    const segment = pathSegment(values[next++]);
    if (segment === undefined) isValid = false;
    return segment ?? '';
  });
  return isValid ? filled : undefined;
}

export const isAbsoluteAddress = (address: string): boolean => /^https?:\/\/[^/]/i.test(address);
