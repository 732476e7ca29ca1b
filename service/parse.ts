/*
 * Turns the raw method, address, headers and body of a call into one Request. Query, JSON and form
 * values end up as plain strings, JSON is also kept whole in json, and uploads collect in files. A
 * body that cannot be read ends in Refused with status 400.
 */
import type { IncomingHttpHeaders } from 'node:http';
import type { Request } from './http';

/** What came over a line is nothing that the service reads. */
export class Refused extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

/**
 * A key given twice keeps its last value: "a=1&a=2" gives { a: '2' }.
 */
const parseQuery = (search: string): Record<string, string> => Object.fromEntries(new URLSearchParams(search));

export async function parse(
  method = 'GET',
  address = '/',
  headers: IncomingHttpHeaders,
  body: Uint8Array,
): Promise<Request> {
  const mark = address.indexOf('?');
  const request: Request = {
    method,
    path: mark < 0 ? address : address.slice(0, mark),
    query: parseQuery(mark < 0 ? '' : address.slice(mark + 1)),
    headers: Object.fromEntries(Object.entries(headers).map(([key, value]) => [key, String(value)])),
    fields: {},
    files: [],
  };
  // Without a body the content type does not matter, so a GET passes even with none.
  if (body.length === 0) return request;
  const type = request.headers['content-type'] ?? '';
  try {
    if (type.startsWith('application/json')) {
      request.json = JSON.parse(Buffer.from(body).toString('utf8'));
      if (request.json !== null && typeof request.json === 'object') {
        for (const [key, value] of Object.entries(request.json)) {
          // Text stays as it is, the rest becomes JSON text: 5 gives '5', null gives 'null'.
          request.fields[key] = typeof value === 'string' ? value : JSON.stringify(value);
        }
      }
    } else {
      // A missing or unknown content type makes formData() reject, which ends in the catch below.
      const form = await new Response(new Uint8Array(body), { headers: { 'content-type': type } }).formData();
      for (const [key, value] of form as unknown as Iterable<[string, string | File]>) {
        if (typeof value === 'string') request.fields[key] = value;
        else {
          const bytes = new Uint8Array(await value.arrayBuffer());
          request.files.push({ key, name: value.name, type: value.type, bytes });
        }
      }
    }
  } catch {
    throw new Refused(400, 'Unreadable body');
  }
  return request;
}
