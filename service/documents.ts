import { createHash } from 'node:crypto';
import { gzipSync } from 'node:zlib';
import { SERVICE_ADDRESS } from '../src/foundation/settings';
import { DOCUMENT_INFOS, SCRIPT_DATA_INFO_FILENAME } from '../src/script-data/documentInfos';
import { builtInDocument } from '../src/script-data/documents';
import { addressOf } from './api';
import { notFound, type Answer } from './http';
import { route, type Route } from './route';
import type { Published, World } from './world';

const PACKED = '.compressed.test.gz';

type Changes = Record<string, Published>;

export const DOCUMENT_TYPES = Object.keys(DOCUMENT_INFOS) as (keyof typeof DOCUMENT_INFOS)[];

function write(document: Record<string, unknown>, path: string, value: unknown): void {
  const keys = path.split('^');
  const last = keys.pop() as string;
  let target = document;
  for (const key of keys) {
    if (target[key] === null || typeof target[key] !== 'object') target[key] = {};
    target = target[key] as Record<string, unknown>;
  }
  target[last] = value;
}

function documentOf(type: string, { version, set = {} }: Published = {}): object {
  const document = structuredClone(builtInDocument(type)) as Record<string, unknown>;
  if (version && document.SCRIPT_INFO) write(document, 'SCRIPT_INFO^version', version);
  for (const [path, value] of Object.entries(set)) write(document, path, value);
  return document;
}

/** Apps keep a document for as long as its version is the same, so other content needs another one. */
export function versionOf(type: (typeof DOCUMENT_TYPES)[number], changes: Published = {}): string {
  const content = createHash('sha256')
    .update(JSON.stringify(documentOf(type, changes)))
    .digest('hex');
  return `${DOCUMENT_INFOS[type].version}-${content.slice(0, 8)}`;
}

/** The documents that the app looks for, as texts by file name, with a tester's changes in them. */
export function documentText(name: string, changes: Changes = {}): string | undefined {
  if (name === SCRIPT_DATA_INFO_FILENAME) {
    const infos = DOCUMENT_TYPES.map((type) => {
      const version = changes[type]?.version;
      return [type, { ...DOCUMENT_INFOS[type], ...(version && { version }) }];
    });
    return JSON.stringify(Object.fromEntries(infos));
  }
  const type = DOCUMENT_TYPES.find((known) => DOCUMENT_INFOS[known].file_name === name);
  return type && JSON.stringify(documentOf(type, changes[type]));
}

export const documentNames = (): string[] => [
  SCRIPT_DATA_INFO_FILENAME,
  ...DOCUMENT_TYPES.map((type) => DOCUMENT_INFOS[type].file_name),
];

export const packedName = (name: string): string => name + PACKED;

export const pack = (text: string): Buffer => gzipSync(text);

const packed = new WeakMap<Changes, Map<string, Buffer>>();

function packedFor(changes: Changes, name: string, address: string): Buffer | undefined {
  const known = packed.get(changes) ?? new Map<string, Buffer>();
  packed.set(changes, known);
  const key = `${address} ${name}`;
  if (!known.has(key)) {
    // The documents name this service's pages and pictures by the address that it has by default.
    const text = documentText(name, changes)?.replaceAll(SERVICE_ADDRESS, address);
    if (text === undefined) return undefined;
    known.set(key, pack(text));
  }
  return known.get(key);
}

function serve(world: World, file: string, address: string): Answer {
  if (!file.endsWith(PACKED)) {
    const text = documentText(file, world.state.published)?.replaceAll(SERVICE_ADDRESS, address);
    return text ? { status: 200, headers: { 'content-type': 'application/json' }, body: text } : notFound();
  }
  const name = file.slice(0, -PACKED.length);
  const body = packedFor(world.state.published, name, address);
  if (!body) return notFound();
  const type = DOCUMENT_TYPES.find((known) => DOCUMENT_INFOS[known].file_name === name);
  const isBroken = type && world.state.published[type]?.broken;
  return {
    status: 200,
    headers: { 'content-type': 'application/octet-stream' },
    body: isBroken ? body.subarray(0, body.length / 2) : body,
  };
}

/** Publishing replaces the record of changes, so documents that were packed before are forgotten with it. */
export function publish(world: World, type: (typeof DOCUMENT_TYPES)[number], published: Published | undefined): void {
  const { [type]: _, ...others } = world.state.published;
  const version = published?.set && versionOf(type, published);
  world.state.published = published ? { ...others, [type]: { version, ...published } } : others;
}

export const documentRoutes: Route[] = [...documentNames(), ...documentNames().map(packedName)].map((file) =>
  route(`GET /${file}`, 'SCRIPT_DATA', ({ world, request }) => serve(world, file, addressOf(request))),
);
