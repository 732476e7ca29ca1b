import { ExcuteFunction } from '../../foundation/extension';
import type { AnyRecord } from '../../foundation/values';
import type { CommandGroup } from '../../script/commands/group';
import { HandleExternalAction } from './dispatcher';
import { HandlePushMessage, HandleUrlSchemeQuery, SetDefaultWebViewerMessageHandler } from './intakes';
import { HandleLinkAction, NavigateSubPage } from './link';
import { ShowPushMessage } from './pushToast';

/** The actions as scripts and the other features reach them. */
export const ExternalActionFunctions: CommandGroup = () => ({
  NavigateSubPage,
  HandleLinkAction,
  HandleExternalAction,
  HandlePushMessage,
  HandleUrlSchemeQuery,
  SetDefaultWebViewerMessageHandler,
  ShowPushMessage: ({ externalAction, onFinished }: AnyRecord = {}) => {
    if (externalAction) ShowPushMessage({ externalAction });
    ExcuteFunction(onFinished);
  },
});
