/** How a menu row runs that a link, a push message or a web page opens: nobody has pressed it. */
import type { AnyRecord } from '../../foundation/values';
import type { Registry } from '../../script/engine/functions';
import { OutsideRegistry } from '../../script/engine/outside';
import { appRegistry } from '../../script/engine/registry';
import type { Sender } from '../../script/engine/sender';

/** These open a page, a form or a popup. Whatever it then asks, the rider answers. */
const OPENERS: ReadonlySet<unknown> = new Set([
  'ChangeAvatar',
  'ChangeDriverLicense',
  'ChangeNickname',
  'ConfirmSignout',
  'Login',
  'NavigateSubPage',
  'NavigationGo',
  'PayUnpaidAmount',
  'RegisterCreditCard',
  'RegisterDriverLicense',
  'RegisterPayment',
  'SelectScriptType',
  'SelectServerType',
  'ShowBellNotigicationList',
  'ShowChatScreen',
  'ShowDynamicComponentActionSheet',
  'ShowDynamicComponentPopupView',
  'ShowDynamicComponentStackView',
  'ShowFormFieldScriptStack',
  'ShowInsuranceGuidePopup',
  'ShowMapViewer',
  'ShowPopupViewer',
  'ShowPushMessage',
  'ShowScriptMessageActionSheet',
  'ShowScriptMessagePopup',
  'ShowScriptMessageStack',
  'ShowStackViewer',
  'ShowTitlePopupViewer',
  'ShowWebpageViewer',
]);

/** Anything but an opener has the limits of a stranger, though the row is our own: it would take effect without a question. */
export function RowRegistryForOutside(sender: Sender): Registry {
  const outside = OutsideRegistry(sender);
  return {
    ExcuteAppFunction: (name, props, nextActions) =>
      OPENERS.has(name)
        ? // What would follow by itself is no opener, and a row that leads to another one leaves that one its limits.
          appRegistry.ExcuteAppFunction(name, name === 'NavigateSubPage' ? { ...props, sender } : props)
        : outside.ExcuteAppFunction(name, props, nextActions),
    ExcuteNavigateAction: (request) => {
      const { functionName } = (request.navigateAction ?? {}) as AnyRecord;
      return (OPENERS.has(functionName) ? appRegistry : outside).ExcuteNavigateAction(request);
    },
  };
}
