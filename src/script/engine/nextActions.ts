/*
 * Starts what a record names as its follow-up: an app function, a navigation, a link or analytics.
 * The first three wait on timers and go through the functions that the caller passes in, so
 * OutsideRegistry can put its limited ones in their place. Analytics is sent at once and not
 * awaited. PostProcessFunction leads here with the nextActions of its data, then hides the
 * indicator after an API call and reports invitation counts.
 */
import { HideIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { appThrough } from '../../foundation/appFunctions';
import { SetAnalyticsActionEvent, SetAnalyticsUserProperty, SetAnalyticsViewEvent } from '../../foundation/analytics';
import { AsyncForEach } from '../../foundation/lists/lists';
import {
  getValidObject,
  isPlainRecord,
  isValidFunction,
  isValidNumber,
  isValidObject,
  isValidString,
} from '../../foundation/values';
import { SafeCloneObject } from './copy';
import type { Registry } from './functions';
import type { ScriptRecord } from './types';

type FollowUp = Pick<Registry, 'ExcuteAppFunction' | 'ExcuteNavigateAction'>;

/** Runs what a finished command, an opened screen or a server answer names to come next. A record runs once. */
export function ExcutePostApiAction({
  nextActions,
  ExcuteAppFunction,
  ExcuteNavigateAction,
}: FollowUp & { nextActions?: unknown }): void {
  // A function carries no mark, so it runs at each call.
  if (isValidFunction(nextActions)) {
    nextActions();
    return;
  }
  if (!isPlainRecord(nextActions) || nextActions.excuted === true) return;
  // Set on the caller's own object before any timer starts, so a second call stops above even
  // while the first still waits.
  nextActions.excuted = true;

  const { delay, appFunction, navigateAction, externalAction } = nextActions;
  const later = (run: () => void) => setTimeout(run, isValidNumber(delay) ? delay : 0);
  if (isPlainRecord(appFunction)) {
    const { functionName, props } = appFunction;
    // The nested record goes on as a copy, so a mark set on that leaves this one untouched.
    later(() => ExcuteAppFunction(functionName, props, SafeCloneObject(appFunction.nextActions)));
  }
  if (isPlainRecord(navigateAction)) later(() => ExcuteNavigateAction({ navigateAction }));
  if (isPlainRecord(externalAction)) later(() => appThrough(ExcuteAppFunction).HandleLinkAction(externalAction));

  const { analyticsUser, analyticsView, analyticsEvent } = nextActions;
  if (isPlainRecord(analyticsUser)) void SetAnalyticsUserProperty(analyticsUser);
  if (isValidString(analyticsView)) void SetAnalyticsViewEvent({ viewName: analyticsView });
  if (isPlainRecord(analyticsEvent)) {
    void AsyncForEach(Object.entries(analyticsEvent), ([eventName, params]) =>
      SetAnalyticsActionEvent({ eventName, params }),
    );
  }
}

/** What follows every finished command and every opened screen. */
export function PostProcessFunction({
  functionName,
  data,
  fromAPI = false,
  ...registry
}: FollowUp & { functionName?: unknown; data?: ScriptRecord; fromAPI?: boolean }): void {
  ExcutePostApiAction({ nextActions: data?.nextActions, ...registry });
  if (fromAPI) HideIndicator();
  if (functionName === 'InviteFriends') noteInvitations(data);
}

function noteInvitations(data: ScriptRecord | undefined): void {
  const stats = getValidObject(data, 'message', 'invite_stats');
  if (isValidObject(data?.errCode) || !isPlainRecord(stats)) return;
  const details: unknown[] = Array.isArray(stats.details) ? stats.details : [];
  const counted = details.filter(isPlainRecord).filter(({ type }) => isValidString(type));
  // Details with type sms and value 2 become the property sms: 2. If a type occurs twice, the last
  // value stays; without any typed entry nothing is sent.
  if (counted.length)
    void SetAnalyticsUserProperty(Object.fromEntries(counted.map(({ type, value }) => [type, value])));
}
