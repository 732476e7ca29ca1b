import { SetWebViewerMessageHandler } from '../../../OvRNLibrary/src/common/web/bridge';
import { AddAppLog } from '../../foundation/appLog';
import { isAllowedPage } from '../../foundation/pageAddress';
import { SetLocalCacheValue } from '../../foundation/stored/records';
import { getArgumentExceptKeys, isPlainRecord, isValidObject, isValidString } from '../../foundation/values';
import type { PushMessage } from '../../platform/push/types';
import { ParsePushScript } from '../../script/engine/deepLinkScripts';
import { outsideNote, outsideTitle } from '../../script/engine/outsideWords';
import { dispatch, HandleExternalAction } from './dispatcher';
import { admit, admitDatas } from './gate';
import type { ExternalAction } from './types';

/** The service may deliver a message more than once. */
let lastMessageId = '';

export async function HandlePushMessage(message: PushMessage, fromBackground = false): Promise<void> {
  const { messageId, data, notification } = message;
  if (isValidString(messageId)) {
    if (messageId === lastMessageId) return;
    lastMessageId = messageId;
  }
  AddAppLog('PushMessage', JSON.stringify({ ...message, data: getArgumentExceptKeys(data, 'datas') }));
  SetLocalCacheValue('fromPush', true);
  if (!isPlainRecord(data)) return;
  const { script: scriptKey, datas, ...given } = data;
  const script = isValidString(scriptKey)
    ? await ParsePushScript({ scriptKey, datas: admitDatas(datas, 'push') })
    : null;
  // Even when its action may not run, the rider reads the message.
  const admitted = admit(given, 'push') ?? {};
  const action = script ? { ...lookOf(admitted), ...script } : admitted;
  dispatch({
    action: {
      ...action,
      pushTitle: outsideTitle(notification?.title, 'push'),
      message: outsideNote(notification?.body, 'push'),
    },
    sender: 'push',
    isOwnScript: script !== null,
    fromBackground,
  });
}

/** A script of ours runs without the limits of a stranger, so nothing of the message may add to what it does. */
const lookOf = ({ actionType, icon, duration, title }: ExternalAction): ExternalAction =>
  Object.fromEntries(Object.entries({ actionType, icon, duration, title }).filter(([, value]) => isValidObject(value)));

/** The parameters of a link that opened the app. */
export function HandleUrlSchemeQuery(params: unknown): void {
  if (!isPlainRecord(params)) return;
  const externalAction = { ...params, action: params.type ?? params.action };
  HandleExternalAction({ externalAction, fromBackground: params.open === 'true', fromOutside: true });
}

/** Takes the messages of those of our web pages that have no handler of their own. */
export function SetDefaultWebViewerMessageHandler(): void {
  SetWebViewerMessageHandler((navigation, message, pageUrl, answerPage) => {
    const action = isAllowedPage(pageUrl) ? admit(message, 'page') : undefined;
    if (action) dispatch({ action, navigation, answerPage, sender: 'page' });
  });
}
