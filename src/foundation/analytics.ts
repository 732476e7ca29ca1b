/** Turns the app's moments into analytics traffic. Names are built here, so that all have one shape. */
import { analytics } from '../platform/analytics';
import { app } from './appFunctions';
import { AddAnalyticsLog } from './appLog';
import { APP_COLOR } from './looks/colors';
import { GetLocalCacheValue, SetLocalCacheValue } from './stored/records';
import { GetScriptData } from './scriptDocument';
import { GetLoggedUserDataStore } from './user/store';
import { asText, isRecord, isValidString, ReplaceAll, type AnyRecord } from './values';

let headerValues = (): AnyRecord => ({});

/** The server client hands in the header values that go along with every event. */
export function SetAnalyticsHeaderValues(read: () => AnyRecord): void {
  headerValues = read;
}

// Whoever checks the events of a screen can have their names shown while using it.

let showsEvents = false;

export function IsShowingAnalyticsEvents(): boolean {
  return showsEvents;
}

export function ShowAnalyticsEvents(show: boolean): void {
  showsEvents = show;
}

export function showEvent(message: string, color: string): void {
  if (showsEvents) app.ShowToast({ message, color });
}

/** Reports a screen. Not forced, only those that the script data lists. */
export async function SetAnalyticsViewEvent({
  viewName,
  force = true,
}: {
  viewName?: string;
  force?: boolean;
}): Promise<void> {
  if (!isValidString(viewName)) return;
  const listed = GetScriptData<unknown>('ANALYTICS_KEYS', 'Views', viewName);
  if (!isValidString(listed) && listed !== true && force !== true) return;
  const name = `${isValidString(listed) ? listed : viewName}_VIEW`;
  AddAnalyticsLog('View', name);
  showEvent(name, APP_COLOR.appRed);
  await analytics.view(name).catch(() => {});
}

export async function SetAnalyticsActionEvent({
  eventName,
  params,
}: {
  eventName?: string;
  params?: AnyRecord;
}): Promise<void> {
  if (!isValidString(eventName)) return;
  // The first action after a push message counts as its effect.
  const prefix = GetLocalCacheValue('fromPush') === true ? 'PUSH_' : '';
  SetLocalCacheValue('fromPush');
  const name = `${prefix}${ReplaceAll(eventName, '^', '_')}_EVENT`;
  const store = GetLoggedUserDataStore();
  const parameters = store ? { ...headerValues(), ...params, ...store.getAnalyticsUserProperties() } : { ...params };
  AddAnalyticsLog('Event', name);
  showEvent(name, APP_COLOR.appBlue);
  await analytics.event(name, parameters).catch(() => {});
}

export async function SetAnalyticsUserProperty(properties?: AnyRecord): Promise<void> {
  if (!isRecord(properties)) return;
  const texts = Object.fromEntries(Object.entries(properties).map(([name, value]) => [name, asText(value)]));
  AddAnalyticsLog('User', 'setUserProperties', JSON.stringify(texts));
  showEvent(Object.keys(texts).join(', '), APP_COLOR.appRed);
  await analytics.setUserProperties(texts).catch(() => {});
}

// View keys, which scripts may stack up.

let viewKeys: string[] = [];

export function PushAnalyticsViewEventKey({ eventKey }: { eventKey?: unknown }): void {
  if (isValidString(eventKey)) viewKeys.push(eventKey);
}

export function PopAnalyticsViewEventKey(): void {
  viewKeys.pop();
}

export function ResetAnalyticsViewEventKey(): void {
  viewKeys = [];
}

export function GetAnalyticsViewEventKey(): string | undefined {
  return viewKeys.length > 0 ? viewKeys.join('_') : undefined;
}

export function CheckAnalyticsViewEvent({ target }: { target?: any }): void {
  const name = target?.constructor?.componentName ?? target?.constructor?.name;
  if (isValidString(name)) PushAnalyticsViewEventKey({ eventKey: GetScriptData('ANALYTICS_KEYS', name) });
}
