import { isDangerousAddress, phoneAddress } from './address';
import type { System } from './types';

/** Safari opens no window any more once an answer had to be waited for after the press. Back leads to the app again. */
function openWindow(url: string, mayTakeOver: boolean): void {
  // With "noopener" no browser tells whether it has opened one.
  const opened = window.open(url, '_blank');
  if (opened) opened.opener = null;
  else if (mayTakeOver) (window.frameElement ? window.parent : window).location.assign(url);
}

export const system: System = {
  hasSettings: false,
  async openSettings() {},
  async openUrl(url, mayTakeOver = false) {
    if (isDangerousAddress(url)) throw new Error('No such address is opened');
    // Schemes of apps and phone numbers must not leave an empty window behind.
    if (/^https?:/i.test(url)) openWindow(url, mayTakeOver);
    else window.location.assign(url);
  },
  canOpenUrl: async (url) => /^(https?|tel|mailto|sms):/i.test(url),
  openIntent: async () => false,
  async call(number) {
    window.location.assign(phoneAddress(number));
  },
  isBatteryOptimized: async () => false,
  async askToStayAwake() {},
};
