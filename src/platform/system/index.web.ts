import { isDangerousAddress, phoneAddress } from './address';
import type { System } from './types';

export const system: System = {
  hasSettings: false,
  async openSettings() {},
  async openUrl(url) {
    if (isDangerousAddress(url)) throw new Error('No such address is opened');
    // Schemes of apps and phone numbers must not leave an empty window behind.
    if (/^https?:/i.test(url)) window.open(url, '_blank', 'noopener');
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
