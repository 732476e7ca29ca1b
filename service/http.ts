/** What a request and an answer are to the rest of the service, which knows nothing of sockets. */

export type ReceivedFile = { key: string; name: string; type: string; bytes: Uint8Array };

export type Request = {
  method: string;
  /** As it arrived, still percent-encoded and without the query. */
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  /** Form fields; of a JSON body its plain members. */
  fields: Record<string, string>;
  json?: unknown;
  files: ReceivedFile[];
};

export type Answer = {
  status: number;
  headers?: Record<string, string>;
  body?: string | Uint8Array;
  /** Name under which the request is listed. */
  name?: string;
  /** Milliseconds to wait before anything goes out. */
  delay?: number;
  /** The line breaks before the first byte, or once the answer has begun. */
  cut?: 'silent' | 'begun';
  /** Of a request that had come before. */
  isCopy?: boolean;
  /** Keeps the line open as an event stream; gives back what ends it. */
  stream?: (send: (event: unknown) => void) => () => void;
};

export const json = (value: unknown, status = 200): Answer => ({
  status,
  headers: { 'content-type': 'application/json; charset=utf-8' },
  body: JSON.stringify(value),
});

export const text = (body: string, type = 'text/plain; charset=utf-8', status = 200): Answer => ({
  status,
  headers: { 'content-type': type },
  body,
});

export const notFound = (): Answer => text('Not found', undefined, 404);

export const escapeHtml = (value: unknown): string => String(value).replace(/[&<>"']/g, (c) => `&#${c.charCodeAt(0)};`);
