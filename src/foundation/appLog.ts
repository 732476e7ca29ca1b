/**
 * The app's own diagnostic record: the last 100 entries, newest first. Nothing in it may hold a token, a signature, card
 * data or a verification code: whoever adds an entry masks them first.
 */
import type { REASON } from '../api/agreed';
import { device } from '../platform/device';
import { documents } from '../platform/documents';
import { app } from './appFunctions';
import { dayjs } from './words/dateLibrary';
import { GetDeviceCountry, GetDeviceLocale } from './words/locale';
import { GetLogStorageValue, SetLogStorageValue } from './stored/records';
import { GetServiceCountryCode } from './place/serviceCountry';
import { GetLoggedUserDataStore } from './user/store';
import { getValidObject, isValidObject, isValidString } from './values';
import { GetAppVersion } from './version';

export type AppLogEntry = {
  /** Both texts are styled-text markup. */
  title?: string;
  message?: string;
  /** Milliseconds since the epoch. */
  date: number;
  /** The viewer shows the message unfolded at first. */
  expanded?: boolean;
};

const MOST_ENTRIES = 100;
/**
 * A list of vehicles runs to 100,000 letters and more. The whole log is saved every few seconds and goes up with each failed
 * request, often over the very network that failed.
 */
export const LONGEST_MESSAGE = 2_000;
const STORAGE_KEY = 'logDataArray';
const SAVED_EVERY = 10_000;

let entries: AppLogEntry[] = [];
let savedAt = Date.now();

export function GetAppLog(): AppLogEntry[] {
  return entries;
}

export function AddLog({ title, message, expanded }: Omit<AppLogEntry, 'date'>): void {
  const kept = message && message.length > LONGEST_MESSAGE ? `${message.slice(0, LONGEST_MESSAGE)}…` : message;
  const date = Date.now();
  entries = [{ title, message: kept, date, expanded }, ...entries].slice(0, MOST_ENTRIES);
  if (date - savedAt >= SAVED_EVERY) SaveLog();
}

/** Stores what was gathered. The app does so when the rider leaves it, which may be its end. */
export function SaveLog(): void {
  savedAt = Date.now();
  void SetLogStorageValue(STORAGE_KEY, entries);
}

const asMessage = (message: unknown) => (isValidString(message) ? `[@W=bold~MESSAGE] : ${message}` : undefined);

export function AddAppLog(name: string, message?: string): void {
  AddLog({
    title: `[@C=green@W=bold~[App Function]] [@W=bold~${name}]`,
    message: asMessage(message),
    expanded: true,
  });
}

export function AddAnalyticsLog(kind: string, name: string, message?: string): void {
  AddLog({
    title: `[@C=magenta@W=bold~[Analytics_${kind}]] [@W=bold~${name}]`,
    message: asMessage(message),
    expanded: true,
  });
}

/** Takes the stored entries. The start-up does not call it: each process begins with an empty log. */
export function InitLog(): void {
  const stored = GetLogStorageValue<unknown>(STORAGE_KEY);
  entries = Array.isArray(stored) ? (stored as AppLogEntry[]) : [];
}

export function ResetLog(): void {
  entries = [];
  void SetLogStorageValue(STORAGE_KEY);
}

const NO_MOBILE = '00000000';
const NOT_REPORTED: typeof REASON.NOT_REPORTED = 'E-0001';

/** The collection of a rider's uploaded logs. */
export function userLogPath(mobile: unknown): string[] {
  return ['UserDevLogs', isValidString(mobile) ? mobile : NO_MOBILE, 'UserLog'];
}

/**
 * Copies the log, with facts about the device, into the cloud document store. A failure stays silent: it runs after every
 * failed request, and must not start another one.
 */
export async function UploadUserLog({
  functionName,
  response,
}: { functionName?: string; response?: unknown; [prop: string]: unknown } = {}): Promise<void> {
  if (getValidObject(response, 'developerMessage', 'code') === NOT_REPORTED || entries.length === 0) return;
  const now = Date.now();
  const dateKey = dayjs(now).format('YYYYMMDD LT');
  const store = GetLoggedUserDataStore();
  const path = userLogPath(store?.mobile);
  const logDataString = JSON.stringify(entries);
  try {
    await documents.set(path.slice(0, 2), {
      lastLogDate: dateKey,
      updatedAt: now,
      appVersion: GetAppVersion(),
      OS: device.os,
      constants: device.constants,
      country_info: store?.country_info,
      locale: GetDeviceLocale() || 'Unknown',
      country: GetDeviceCountry() || 'Unknown',
      service_country: GetServiceCountryCode() || 'Unknown',
    });
  } catch {
    return;
  }
  await documents
    .set([...path, dateKey], {
      logDataString,
      createdAt: now,
      response: isValidObject(response) ? JSON.stringify(response) : undefined,
      functionName,
    })
    .catch(() => {});
  // Only an upload that a person asked for is confirmed.
  if (!isValidString(functionName) && !isValidObject(response)) {
    app.ShowToast({ message: '개발자에게 오류정보가 전송되었습니다\n도움을 주셔서 감사합니다' });
  }
}
