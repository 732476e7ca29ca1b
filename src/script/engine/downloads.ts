import { gunzipSync, strFromU8 } from 'fflate';
import { IMAGE_HOST } from '../../foundation/settings';
import { ConsoleLog } from '../../foundation/timing';
import { isRecord, parseJson, type AnyRecord } from '../../foundation/values';
import { device } from '../../platform/device';
import { fetchWithin } from '../../platform/fetchWithin';
import {
  DEEP_LINK_SCRIPT_INFO,
  PERMISSION_SCRIPT_INFO,
  SCRIPT_DATA_INFO_FILENAME,
  THEME_SCRIPT_INFO,
} from '../../script-data/documentInfos';

export const __COMPRESSED_FILE_EXTENSION__ = '.compressed.test.gz';

const INDEX_TIME_LIMIT = 10000;
const DOCUMENT_TIME_LIMIT = 30000;
const DEEP_LINK_TIME_LIMIT = 5000;

const NO_CACHE = { 'cache-control': 'no-cache', pragma: 'no-cache' };
/** A browser sends the same headers by itself; given by hand they cost a question to the other host before each request. */
const isBrowser = device.os === 'web';

export interface DownloadOptions {
  headers?: Record<string, string>;
  responseType?: string;
  /** In ms, for the whole answer. */
  timeLimit?: number;
}

export interface DownloadAnswer {
  status: number;
  headers: Record<string, string>;
  data: Uint8Array;
}

export async function downloadCompressedScriptData(
  url: string,
  { headers, responseType = 'arraybuffer', timeLimit = DOCUMENT_TIME_LIMIT }: DownloadOptions = {},
): Promise<DownloadAnswer> {
  if (responseType !== 'arraybuffer') {
    console.warn('[ScriptData/Loader/Download] 압축된 파일이 올바르게 다운로드되지 않을 수 있습니다.');
  }
  const init: RequestInit = isBrowser ? { cache: 'no-store', headers } : { headers: { ...NO_CACHE, ...headers } };
  return fetchWithin(timeLimit, url, init, async (answer) => ({
    status: answer.status,
    headers: Object.fromEntries(answer.headers as unknown as Iterable<[string, string]>),
    data: new Uint8Array(await answer.arrayBuffer()),
  }));
}

/** Some hosts and browsers unpack the file on the way. */
function unpacked(bytes: Uint8Array): string {
  return strFromU8(bytes[0] === 0x1f && bytes[1] === 0x8b ? gunzipSync(bytes) : bytes);
}

/** A host that is down tells nothing of its files, and a café's network puts a page of its own in their place. */
const isOfHost = ({ status, headers }: DownloadAnswer): boolean =>
  status < 500 && !(status === 200 && headers['content-type']?.startsWith('text/html'));

interface ZippedOptions {
  disableForcedFileExtension?: boolean;
  domain?: string;
  timeLimit?: number;
  /** Hears when nobody has told whether there is such a file. */
  onSilence?: () => void;
}

/** A compressed file of the host with the headers of its answer, or nothing. */
export async function DownloadStaticData__ZIPPED(
  fileName: string,
  { disableForcedFileExtension = false, domain = IMAGE_HOST, timeLimit, onSilence }: ZippedOptions = {},
): Promise<{ data: any; responseHeaders: Record<string, string> } | undefined> {
  let isAnswered = false;
  try {
    const url = `${domain}/${fileName}${disableForcedFileExtension ? '' : __COMPRESSED_FILE_EXTENSION__}`;
    const answer = await downloadCompressedScriptData(url, { timeLimit });
    isAnswered = isOfHost(answer);
    const data = answer.status === 200 ? parseJson(unpacked(answer.data)) : undefined;
    return isRecord(data) ? { data, responseHeaders: answer.headers } : undefined;
  } catch (error) {
    ConsoleLog(error instanceof Error ? error.message : error);
    return undefined;
  } finally {
    if (!isAnswered) onSilence?.();
  }
}

async function downloadPlain(fileName: string): Promise<any> {
  try {
    const headers = { 'content-type': 'application/json; charset=utf-8' };
    const { status, data } = await downloadCompressedScriptData(`${IMAGE_HOST}/${fileName}`, { headers });
    return status >= 200 && status < 300 ? parseJson(strFromU8(data)) : undefined;
  } catch {
    return undefined;
  }
}

/** The parsed document, or nothing; never a part of one. */
export async function DownloadStaticData(
  fileName: string,
  { decompress = true, ...options }: { decompress?: boolean } & Pick<ZippedOptions, 'timeLimit' | 'onSilence'> = {},
): Promise<AnyRecord | undefined> {
  if (!decompress) return downloadPlain(fileName);
  return (await DownloadStaticData__ZIPPED(fileName, options))?.data;
}

export const DownloadScriptDataInfo = (onSilence?: () => void) =>
  DownloadStaticData(SCRIPT_DATA_INFO_FILENAME, { timeLimit: INDEX_TIME_LIMIT, onSilence });
/** Whoever has tapped a message or a link waits for it. */
export const DownloadDeepLinkingData = () =>
  DownloadStaticData(DEEP_LINK_SCRIPT_INFO.file_name, { timeLimit: DEEP_LINK_TIME_LIMIT });
export const DownloadPermissionPopupData = () => DownloadStaticData(PERMISSION_SCRIPT_INFO.file_name);
export const DownloadThemeData = () => DownloadStaticData(THEME_SCRIPT_INFO.file_name);
