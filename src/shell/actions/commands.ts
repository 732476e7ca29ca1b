/*
 * Gathers the calls that take in, run and show external actions into one record, all but one
 * passed on unchanged.
 */
import { ExcuteFunction } from '../../foundation/extension';
import type { AnyRecord } from '../../foundation/values';
import { HandleExternalAction } from './dispatcher';
import { HandlePushMessage, HandleUrlSchemeQuery, SetDefaultWebViewerMessageHandler } from './intakes';
import { HandleLinkAction, NavigateSubPage } from './link';
import { ShowPushMessage } from './pushToast';

/** The actions as scripts and the other features reach them. */
export const ExternalActionFunctions = () => ({
  NavigateSubPage,
  HandleLinkAction,
  HandleExternalAction,
  HandlePushMessage,
  HandleUrlSchemeQuery,
  SetDefaultWebViewerMessageHandler,
  // Calls onFinished without waiting for the message to close, and also when no action was handed
  // in.
  ShowPushMessage: ({ externalAction, onFinished }: AnyRecord = {}) => {
    if (externalAction) ShowPushMessage({ externalAction });
    ExcuteFunction(onFinished);
  },
});
