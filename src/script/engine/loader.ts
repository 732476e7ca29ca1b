import { SetWebViewerUrlCachingDate } from '../../../OvRNLibrary/src/common/web/pageRules';
import { GetDeviceCountry, GetDeviceLocale } from '../../foundation/words/locale';
import { SetInitializePoint } from '../../foundation/points';
import { GetLocalStorageValue, SetLocalCacheValue, SetLocalStorageValue } from '../../foundation/stored/records';
import { GetScriptDocument, SetBuiltInScriptDocument, SetScriptDocument } from '../../foundation/scriptDocument';
import { GetServiceCountryCode } from '../../foundation/place/serviceCountry';
import { DEVELOPMENT } from '../../foundation/settings';
import { SetLocalization } from '../../foundation/words/texts';
import {
  CloneObject,
  getValidObject,
  getValueAtKeyPath,
  isPlainRecord,
  isValidString,
  type AnyRecord,
} from '../../foundation/values';
import { device } from '../../platform/device';
import { SetServiceAddress } from '../../platform/service';
import { DOCUMENT_INFOS } from '../../script-data/documentInfos';
import { builtInDocument } from '../../script-data/documents';
import { DownloadScriptDataInfo, DownloadStaticData } from './downloads';
import { ParseValueFromData } from './functions';

/** A deep copy of the document that the app carries for a type. */
export function GetLocalScriptData(type = 'live'): AnyRecord | undefined {
  return CloneObject(builtInDocument(type)) as AnyRecord | undefined;
}

export function GetLocalScriptDataInfo(): AnyRecord {
  return CloneObject(DOCUMENT_INFOS);
}

type Choice =
  | { step: 'keep' }
  | { step: 'download'; fileName: string; cachingDate: unknown }
  | { step: 'builtIn'; cachingDate: unknown };

/**
 * Which document the index asks for. Versions are compared whole: an older one on the host also replaces the stored one.
 * Of one version the app's own copy is as new as the app. It replaces what an older release has left, and in development
 * also what a service offers that has been running since before the last change.
 */
function chooseDocument(index: unknown, held: unknown, type: string, isFromThisRelease = true): Choice {
  const offered = getValidObject(index, type);
  const isOffered = (info: AnyRecord | undefined) =>
    ['title', 'version'].every((field) => isValidString(offered?.[field]) && info?.[field] === offered[field]);
  const isHeld = isOffered(getValidObject(held, 'SCRIPT_INFO'));
  const { file_name: fileName, image_update_date: cachingDate } = offered ?? {};
  const isOwnNewer = (DEVELOPMENT || (isHeld && !isFromThisRelease)) && isOffered(getValidObject(DOCUMENT_INFOS, type));
  if (isOwnNewer) return { step: 'builtIn', cachingDate };
  if (isHeld) return { step: 'keep' };
  return isValidString(fileName) ? { step: 'download', fileName, cachingDate } : { step: 'builtIn', cachingDate };
}

const listeners = new Set<() => void>();
/** For what is built from the document and must be built anew, such as the menus. */
export function OnScriptDataApplied(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Type of the app's own document while that is in force. */
let ownInForce: string | undefined;

const releaseOf = (type: string): string => `${type} ${device.buildNumber}`;

/** The storage keeps the document as it came; what the app reads has the device's language and platform settled. */
async function apply(document: AnyRecord, type: string, isOwn = false): Promise<void> {
  // At most starts it is the stored one, and a write would only hold up the first screen.
  if (document !== GetLocalStorageValue('SCRIPT_DATA')) {
    void SetLocalStorageValue('SCRIPT_DATA_RELEASE', releaseOf(type), false);
    await SetLocalStorageValue('SCRIPT_DATA', document);
  }
  const prepared = CloneObject(document);
  SetLocalization(prepared.LOCALIZATION);
  ParseValueFromData({ script: prepared, setDynamicValue: false });
  SetScriptDocument(prepared);
  SetServiceAddress(getValidObject(prepared, 'SERVER_INFO', 'service_host'));
  ownInForce = isOwn ? type : undefined;
  if (isOwn) SetBuiltInScriptDocument(prepared);
  listeners.forEach((listener) => listener());
  SetInitializePoint({ key: 'INIT_SCRIPT_DATA' });
}

/** Whether a document could be put into force as a whole. */
async function applied(document: AnyRecord, type: string): Promise<boolean> {
  try {
    await apply(document, type);
    return true;
  } catch {
    return false;
  }
}

/** Without one of these the app would stand there empty, wordless or without a service. */
const NEEDED = ['API_ENDPOINT', 'APP_MENU', 'LOCALIZATION', 'SERVER_INFO', 'VIEW_SCRIPTS^ALL_SCRIPTS'];

function isUsable(document: AnyRecord | undefined): document is AnyRecord {
  return (
    isValidString(getValidObject(document, 'SCRIPT_INFO', 'version')) &&
    NEEDED.every((path) => isPlainRecord(getValueAtKeyPath(document, path)))
  );
}

/**
 * Brings the document up to date: each call asks for the index, and only a changed version for more. Whatever fails, some
 * whole document is in force afterwards.
 */
export async function InitScriptData(givenType?: string, force = false): Promise<void> {
  const type = [givenType, GetLocalStorageValue('SCRIPT_TYPE')].find(isValidString) ?? 'live';
  const stored = GetLocalStorageValue<AnyRecord>('SCRIPT_DATA');
  let isSilent = false;
  const onSilence = () => {
    isSilent = true;
  };
  const index = await DownloadScriptDataInfo(onSilence);
  SetLocalCacheValue('SCRIPT_DATA_INFOS', index);

  const isFromThisRelease = GetLocalStorageValue('SCRIPT_DATA_RELEASE') === releaseOf(type);
  // As in a garage: nobody has taken back what was published, such as where the service has moved to.
  const staysPublished = () => isSilent && isFromThisRelease;
  const storedIndex = { [type]: stored?.SCRIPT_INFO };
  const keepStored = async () =>
    // Another window of the app may have stored a newer one than the one in force here.
    (!force && chooseDocument(storedIndex, GetScriptDocument(), type).step === 'keep') ||
    (isUsable(stored) && (await applied(stored, type)));

  const choice = chooseDocument(staysPublished() ? storedIndex : index, stored, type, isFromThisRelease);
  if (choice.step === 'keep' && (await keepStored())) return;
  const downloaded = choice.step === 'download' ? await DownloadStaticData(choice.fileName, { onSilence }) : undefined;
  if (choice.step !== 'keep') SetWebViewerUrlCachingDate(choice.cachingDate);
  if (isUsable(downloaded) && (await applied(downloaded, type))) return;
  // The line has broken in between.
  if (choice.step === 'download' && staysPublished() && (await keepStored())) return;
  if (ownInForce === type && !force) return;
  const builtIn = GetLocalScriptData(type);
  // A type that only the host knows has no copy in the app: go on with what was there.
  if (builtIn) await apply(builtIn, type, true);
  else if (!GetScriptDocument())
    await (isUsable(stored) ? apply(stored, type) : apply(GetLocalScriptData()!, 'live', true));
}

/** The address of a web page: by service country, device country, device language, else in English. */
export function GetAppHtmlUrl(key: string): string | undefined {
  const entry = getValidObject(GetScriptDocument(), 'APP_HTML_URL', key);
  const choices = [GetServiceCountryCode(), GetDeviceCountry(), GetDeviceLocale(), 'EN'];
  const found = choices.map((choice) => getValidObject(entry, choice)).find(Boolean);
  return found ?? (entry || undefined);
}
