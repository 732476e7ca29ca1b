/** Steps of a ride, collected and written together. */
import { showEvent } from '../foundation/analytics';
import { APP_COLOR } from '../foundation/looks/colors';
import { GetScriptData } from '../foundation/scriptDocument';
import { GetLocalCacheValue } from '../foundation/stored/records';
import { GetUserDataStoreField } from '../foundation/user/store';
import { isValidString, type AnyRecord } from '../foundation/values';
import { dayjs } from '../foundation/words/dateLibrary';
import { documents } from '../platform/documents';

/**
 * The events not yet written. They share one timer, and `lastEntry` holds the time from which the
 * next event's `elapse` is measured.
 */
let batch: AnyRecord[] = [];
let lastEntry = Date.now();
let flush: ReturnType<typeof setTimeout> | undefined;

/**
 * Drops what was collected without writing it, and cancels the pending write.
 */
export function ResetRidingAnalyticsActionEventLevel(): void {
  batch = [];
  clearTimeout(flush);
}

export function InitRidingAnalyticsActionEventLevel(eventName: string, extra: AnyRecord = {}): void {
  ResetRidingAnalyticsActionEventLevel();
  lastEntry = Date.now();
  // This first entry also describes the whole batch: its fields are copied to the top of the
  // document when it is written.
  batch.push({
    eventName,
    userId: GetUserDataStoreField('user_id') ?? null,
    mobile: GetUserDataStoreField('mobile') ?? null,
    ...(eventName === 'EndRiding_Process' ? { curOrderId: GetLocalCacheValue('curOrderId') } : undefined),
    ...extra,
  });
}

/** Each event starts the wait again: a batch is written some time after its last one, or now. */
export function RidingAnalyticsActionEvent(name: unknown, fields: AnyRecord = {}, flushNow = false): void {
  if (!isValidString(name)) return;
  showEvent(name, APP_COLOR.appBlue);
  const now = Date.now();
  // Time since the previous event, or since the batch was begun: an event 1.5 seconds later gets
  // `1500ms`. It replaces an `elapse` given in `fields`.
  batch.push({ ...fields, elapse: `${now - lastEntry}ms` });
  lastEntry = now;
  clearTimeout(flush);
  // In seconds; a setting that is missing, zero or not a number gives 60.
  const delay = Number(GetScriptData('SERVER_INFO', 'riding_log', 'logging_delay')) || 60;
  if (flushNow) void FinishRidingAnalyticsActionEvent(name);
  else flush = setTimeout(() => void FinishRidingAnalyticsActionEvent(name), delay * 1000);
}

export async function FinishRidingAnalyticsActionEvent(eventName: string): Promise<void> {
  if (batch.length === 0) return;
  // The batch is taken over before the write is awaited, so events arriving meanwhile start a new
  // one and aren't written twice.
  const ridingEvents = batch;
  ResetRidingAnalyticsActionEventLevel();
  const now = dayjs();
  const path = ['RidingLogs', now.format('YYYY-MM-DD'), now.format('HH'), `${now.format('HH:mm:ss')} [${eventName}]`];
  const mobile = GetUserDataStoreField('mobile');
  // The first entry is spread last and wins: after an init the document carries the `eventName`
  // given there, while the path shows the event that led to the write. A failed write is
  // swallowed, and its batch is not kept.
  await documents.set(path, { mobile, eventName, ...ridingEvents[0], ridingEvents }).catch(() => {});
}
