import { formFile } from '../platform/formFile';
import { asText, isRecord, isValidObject } from '../foundation/values';
import type { RestParams } from './errors';

export type AppendFile = { key: string; uri: string; type: string; name: string };

export type Headers = Record<string, string>;

/** Later values win; two spellings of one header name are the same header. */
export function mergeHeaders(...sources: (object | undefined)[]): Headers {
  const merged = new Map<string, [name: string, value: string]>();
  for (const source of sources) {
    for (const [name, value] of Object.entries(source ?? {})) {
      if (isValidObject(value)) merged.set(name.toLowerCase(), [name, asText(value)]);
    }
  }
  return Object.fromEntries(merged.values());
}

/** The address with the present values as its query. */
export function withQuery(address: string, params: RestParams | undefined): string {
  const pairs = Object.entries(isRecord(params) ? params : {})
    .filter(([, value]) => isValidObject(value))
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(asText(value))}`);
  if (pairs.length === 0) return address;
  return `${address}${address.includes('?') ? '&' : '?'}${pairs.join('&')}`;
}

export type FormParts = {
  params?: RestParams;
  headerValues: RestParams;
  isPatch: boolean;
  files?: AppendFile[];
};

/** The multipart body of a writing request. The platform itself names its type, with the boundary. */
export async function buildForm({ params, headerValues, isPatch, files = [] }: FormParts): Promise<FormData> {
  const form = new FormData();
  for (const [key, value] of Object.entries(isRecord(params) ? params : {})) {
    if (isValidObject(value)) form.append(key, asText(value));
  }
  for (const [key, value] of Object.entries(headerValues)) form.append(key, asText(value));
  if (isPatch) form.append('_method', 'patch');
  for (const { key, uri, type, name } of files) form.append(key, await formFile(uri, type, name), name);
  return form;
}
