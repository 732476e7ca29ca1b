import { chooseByVersion } from '../../api/endpoints';
import { app } from '../../foundation/appFunctions';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import {
  CloneScript,
  getValidObject,
  isPlainRecord,
  isRecord,
  isValidString,
  parseJson,
  type AnyRecord,
} from '../../foundation/values';
import { GetScriptVersion } from '../../foundation/version';
import { DownloadDeepLinkingData } from './downloads';
import { ExcuteDynamicFunction, ParseValueFromData } from './functions';
import { GetLocalScriptData } from './loader';

let loading: Promise<AnyRecord> | undefined;

async function load(): Promise<AnyRecord> {
  const downloaded = await DownloadDeepLinkingData();
  const document = isRecord(downloaded?.SCRIPT_KEYS) ? downloaded : GetLocalScriptData('deepLink')!;
  SetLocalCacheValue('DEEP_LINKING_DATA', document);
  loading = undefined;
  return document;
}

/** The document that says what the short keys of links and push messages do. It stays the same while the app runs. */
export async function deepLinkDocument(): Promise<AnyRecord> {
  return GetLocalCacheValue<AnyRecord>('DEEP_LINKING_DATA') ?? (loading ??= load());
}

interface ScriptRequest {
  scriptKey?: string;
  /** A record or its JSON text. Whoever hands in data of a stranger reduces it to plain values first. */
  datas?: unknown;
}

/** The action that a key stands for in this version of the app, filled with the data; null for an unknown key. */
export async function ParsePushScript({ scriptKey = '', datas }: ScriptRequest): Promise<AnyRecord | null> {
  const versions = getValidObject(await deepLinkDocument(), 'SCRIPT_KEYS', scriptKey);
  const chosen = isPlainRecord(versions) ? chooseByVersion(versions, GetScriptVersion()) : undefined;
  if (!isPlainRecord(chosen)) return null;
  const script = CloneScript(chosen);
  ParseValueFromData({ script, datas: isRecord(datas) ? datas : parseJson(datas) });
  return script;
}

/** The same answer comes again with the next position, and its message is news only once. */
let lastNews = '';

function showNews(script: AnyRecord | null): void {
  const { pushTitle, message, actionType } = script ?? {};
  const texts = actionType === 'WithoutMessage' ? [] : [pushTitle, message].filter(isValidString);
  const news = texts.join('\n');
  if (news !== '' && news !== lastNews) app.ShowPushMessage({ externalAction: script });
  lastNews = news;
}

/**
 * Runs the call of such an action at once, and shows its message. For answers of our own service, which come with every
 * position of a ride: as outside actions they would take the one place that a link or a push message needs.
 */
export async function RunPushScript(request: ScriptRequest): Promise<void> {
  const script = await ParsePushScript(request);
  showNews(script);
  ExcuteDynamicFunction({ function: script });
}
