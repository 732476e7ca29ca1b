/*
 * Keeps old command names working by translating each call into what the app uses now: a chat
 * screen, a phone call, a stacked web page, an account refresh or a toast. Values given by the
 * caller come before those from the settings or the script document.
 */
import { ShowToast, type ShowToastOptions } from '../../../OvRNLibrary/src/common/overlays/toast';
import { failureText } from '../../api/failureText';
import { appThrough } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import { GetScriptData } from '../../foundation/scriptDocument';
import { TWC_BRAND_KEY, TWC_LINK } from '../../foundation/settings';
import type { AnyRecord } from '../../foundation/values';
import { system } from '../../platform/system';
import { ShowChatScreen } from '../view/chatScreen';
import type { CommandTools } from './group';

/** Commands that older documents, pages and push messages name. */
export const OldVersionFunctions = ({ ExcuteAppFunction, ExcuteNavigateAction }: CommandTools) => ({
  // The default link is built just when `twcLink` is null or undefined; an empty string would be
  // passed on as it is.
  ShowChatScreen: ({ twcLink }: { twcLink?: string } = {}) =>
    ShowChatScreen(twcLink ?? `${TWC_LINK}&brandKey=${TWC_BRAND_KEY}`),

  CallCSCenter: ({ csNumber }: { csNumber?: string } = {}) =>
    void system.call(csNumber ?? GetScriptData('PHONE_NUMBERS', 'CSCENTER_NUMBER') ?? ''),

  ContactByEmail: ({ title, url }: AnyRecord) => {
    const properties = {
      url,
      useToken: true,
      zoomable: false,
      showProgress: true,
      useCachingDate: false,
      props: { allowsInlineMediaPlayback: true },
    };
    const props = { Screen: 'WebViewer', title, properties };
    ExcuteNavigateAction({ navigateAction: { functionName: 'ShowStackViewer', props } });
  },

  // One name is understood, `UpdateUserInfo`; other names are ignored without a message.
  CallMainFunction: ({ functionName }: AnyRecord) => {
    if (functionName === 'UpdateUserInfo') appThrough(ExcuteAppFunction).GetAccountInfo();
  },

  // Scripts hand failures over as they are.
  ShowToast: ({ onFinished, ...toast }: ShowToastOptions & { errCode?: number; onFinished?: () => void }) => {
    // The presence of `errCode` marks a failure, even when it is 0. A failure whose text comes out
    // empty shows no toast, but `onFinished` still runs, so a waiting script goes on.
    const isFailed = toast.errCode !== undefined;
    const message = isFailed ? failureText(toast) : toast.message;
    if (message || !isFailed) ShowToast({ ...toast, message });
    ExcuteFunction(onFinished);
  },
});
