/*
 * Checks that loading a script document ends with a whole one in force, whether the host is newer,
 * older, offline, damaged or stalled. A replaced fetch answers from the host table and notes the
 * names asked for, so a test fills host, calls load and compares those names and the version.
 * Storage and the document in force carry over from test to test, so their order counts: the first
 * expects no document yet.
 */
import { gzipSync, strToU8 } from 'fflate';
import { IsInitialize } from '../../foundation/points';
import {
  GetLocalCacheValue,
  GetLocalStorageValue,
  InitialLoadLocalStorage,
  SetLocalStorageValue,
} from '../../foundation/stored/records';
import { GetScriptData, SetScriptDocument, SetScriptValueResolver } from '../../foundation/scriptDocument';
import type { AnyRecord } from '../../foundation/values';
import { askService } from '../../platform/service';
import { scriptWorld } from './fixture';
import { GetAppHtmlUrl, GetLocalScriptData, GetLocalScriptDataInfo, InitScriptData } from './loader';
import { GetDynamicValue } from './values';

const INDEX = 'scriptDataInfo_V3.json';
const LIVE = 'ScriptData_live_V3.json';

/** File name to content; a name that is missing answers 404, a function stands for what it does. */
let host: AnyRecord = {};
let asked: string[] = [];

const answer = (status: number, bytes: Uint8Array) => ({ status, headers: [], arrayBuffer: async () => bytes });

beforeAll(async () => {
  scriptWorld();
  SetScriptValueResolver((value) => GetDynamicValue({ scriptBlock: value }));
  await InitialLoadLocalStorage();
  globalThis.fetch = jest.fn(async (url: string) => {
    // Without folder and suffix the name is a key of host:
    // scriptDataInfo_V3.json.compressed.test.gz is looked up as scriptDataInfo_V3.json.
    const name = url.split('/').pop()!.replace('.compressed.test.gz', '');
    asked.push(name);
    const file = host[name];
    if (typeof file === 'function') return file();
    return file ? answer(200, gzipSync(strToU8(JSON.stringify(file)))) : answer(404, strToU8('no'));
  }) as unknown as typeof fetch;
});

async function load(force = false): Promise<string[]> {
  asked = [];
  await InitScriptData(undefined, force);
  return asked;
}

/**
 * Index and document must agree in both version and title, since the loader compares the two;
 * otherwise an unchanged host would be downloaded again at each load. Both are changed as copies.
 */
const published = (version: string, title = 'LIVE') => {
  const index = GetLocalScriptDataInfo();
  Object.assign(index.live, { version, title });
  const document = GetLocalScriptData()!;
  Object.assign(document.SCRIPT_INFO, { version, title });
  document.VIEW_SCRIPTS.ALL_SCRIPTS.Greeting = { text: { SELECT_LOCALE: { KO: version } } };
  return { [INDEX]: index, [LIVE]: document };
};
const version = () => GetScriptData('SCRIPT_INFO', 'version');

test('the newest whole document is in force, whatever the host does', async () => {
  expect(GetScriptData('SCRIPT_INFO')).toBeUndefined();
  host = {};
  expect(await load()).toEqual([INDEX]);
  expect([version(), GetLocalStorageValue('SCRIPT_DATA^SCRIPT_INFO^version')]).toEqual(['2.402.4', '2.402.4']);
  expect([IsInitialize('INIT_SCRIPT_DATA'), GetLocalCacheValue('SCRIPT_DATA_INFOS')]).toEqual([true, undefined]);

  host = published('2.402.5');
  expect(await load()).toEqual([INDEX, LIVE]);
  // The text was published by locale under KO. Reading it gives the plain string, while the stored
  // document still has the SELECT_LOCALE block.
  expect(GetScriptData('VIEW_SCRIPTS^ALL_SCRIPTS', 'Greeting', 0, 'text')).toBe('2.402.5');
  expect(GetLocalStorageValue('SCRIPT_DATA^VIEW_SCRIPTS^ALL_SCRIPTS^Greeting^text^SELECT_LOCALE^KO')).toBe('2.402.5');
  const applied = GetScriptData('VIEW_SCRIPTS');
  // An unchanged version leaves the very same object in force; a forced load applies the stored
  // document again, which makes a new copy.
  expect(await load()).toEqual([INDEX]);
  expect(GetScriptData('VIEW_SCRIPTS')).toBe(applied);
  await load(true);
  expect(GetScriptData('VIEW_SCRIPTS')).not.toBe(applied);

  // An older version on the host counts as another one.
  host = published('2.400.0');
  expect(await load()).toEqual([INDEX, LIVE]);
  expect(version()).toBe('2.400.0');

  // Another window of the app has fetched it already.
  host = published('2.402.6');
  // Storage now holds 2.402.6 while 2.400.0 is in force, so the loader applies the stored one and
  // asks for the index only.
  await SetLocalStorageValue('SCRIPT_DATA', host[LIVE]);
  expect(await load()).toEqual([INDEX]);
  expect(version()).toBe('2.402.6');

  const halfFile = () => answer(200, gzipSync(strToU8(JSON.stringify(GetLocalScriptData()))).subarray(0, 5000));
  const noVersion = { ...GetLocalScriptData(), SCRIPT_INFO: {} };
  const noTexts = { ...published('2.402.6')[LIVE], LOCALIZATION: undefined };
  // Each round first returns to 2.402.5, so that falling back to the app's own 2.402.4 shows as a
  // change. That one has no Greeting, which proves that nothing of the published document is left.
  for (const broken of [undefined, halfFile, noVersion, noTexts]) {
    host = published('2.402.5');
    await load();
    expect(version()).toBe('2.402.5');
    host = { ...published('2.402.6'), [LIVE]: broken };
    await load();
    expect([version(), GetScriptData('VIEW_SCRIPTS^ALL_SCRIPTS^Greeting')]).toEqual(['2.402.4', undefined]);
  }
});

const page = (status: number) => () => ({
  ...answer(status, strToU8('<html>')),
  headers: [['content-type', 'text/html; charset=utf-8']],
});

const offline = () => Promise.reject(new Error('offline'));

// With a silent host the stored 2.402.7 stays, and a web page with 200 or 503 counts as silence
// too. A 404 or a damaged index is an answer, and then the app's own 2.402.4 takes over.
test.each<[string, unknown, string, string?]>([
  ['there is no line', offline, '2.402.7'],
  ['the line breaks before a newer one has come', published('2.402.8')[INDEX], '2.402.7'],
  ['a café wants a login first', page(200), '2.402.7'],
  ['the host is down', page(503), '2.402.7'],
  ['a new release starts without a line', offline, '2.402.4', 'live an older one'],
  ['the host has no index', page(404), '2.402.4'],
  ['the index is damaged', () => answer(200, gzipSync(strToU8('{"live": {'))), '2.402.4'],
])('when %s, the right document is in force, also after a restart', async (_case, index, expected, release = '') => {
  host = published('2.402.7');
  await load();
  if (release) await SetLocalStorageValue('SCRIPT_DATA_RELEASE', release);
  host = { [INDEX]: index, [LIVE]: offline };
  for (const isRestarted of [false, true]) {
    // With the document in force cleared and the host's document out of reach, 2.402.7 can come
    // only from storage.
    if (isRestarted) SetScriptDocument(undefined);
    await load();
    expect(version()).toBe(expected);
  }
});

test('what goes to the service itself follows it to where its document says that it has moved', async () => {
  host = published('2.403.0');
  host[LIVE].SERVER_INFO.service_host = 'https://moved.example';
  await load();
  await askService('POST', '/analytics').catch(() => {});
  expect(jest.mocked(fetch).mock.lastCall?.[0]).toBe('https://moved.example/analytics');
});

test('of one version a new release prefers its own document to the copy of an older one', async () => {
  const own = GetScriptData('SERVER_INFO^battery_info^km_per_max');
  host = published('2.402.4');
  host[LIVE].SERVER_INFO.battery_info.km_per_max = 1;
  await SetLocalStorageValue('SCRIPT_DATA', host[LIVE]);
  await load(true);
  expect(GetScriptData('SERVER_INFO^battery_info^km_per_max')).toBe(1);
  // Another release mark makes the app's own copy win over the stored one of equal version.
  // Applying it writes the current mark, so the load after that keeps the same object.
  await SetLocalStorageValue('SCRIPT_DATA_RELEASE', 'an older one');
  expect(await load()).toEqual([INDEX]);
  expect(GetScriptData('SERVER_INFO^battery_info^km_per_max')).toBe(own);
  const applied = GetScriptData('VIEW_SCRIPTS');
  await load();
  expect(GetScriptData('VIEW_SCRIPTS')).toBe(applied);
});

test('a host that stalls halfway holds up no start', async () => {
  SetScriptDocument(undefined);
  jest.useFakeTimers();
  host = { [INDEX]: () => ({ status: 200, headers: [], arrayBuffer: () => new Promise(() => {}) }) };
  // Not awaited yet: the body never arrives, so the load can end only once the fake clock has
  // moved on.
  const loading = load();
  await jest.advanceTimersByTimeAsync(10000);
  jest.useRealTimers();
  await loading;
  expect(version()).toBe('2.402.4');
});

test('a page address is chosen by service country, else in English', () => {
  void SetLocalStorageValue('ServiceCountryCode', 'TH');
  const pages = GetScriptData('APP_HTML_URL')!;
  // For TH, a gives its Thai page, b is a plain address that holds for any country, and c, with
  // only EN and KR, ends at English.
  Object.assign(pages, { a: { EN: 'en', th: 'thai' }, b: 'plain', c: { EN: 'en', KR: 'kr' } });
  expect(['a', 'b', 'c', 'none'].map(GetAppHtmlUrl)).toEqual(['thai', 'plain', 'en', undefined]);
});
