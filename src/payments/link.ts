/** Which way leads to a simple-pay vendor: its page inside the app, or its own app. */
import { isValidString } from '../foundation/values';

export type VendorLink = { common_url?: string; android_url?: string; title?: string };

export type Opening = { way: 'page' | 'intent' | 'app'; address: string };

export const isWebAddress = (address: string): boolean => /^https?:\/\//i.test(address);

/** Android's own kind of address, which names an app and where to find it. */
const isIntent = (address: string, platform: 'android' | 'ios') =>
  platform === 'android' && address.startsWith('intent');

/** An address on its way out of the app. */
export const outwards = (address: string, platform: 'android' | 'ios'): Opening => ({
  way: isIntent(address, platform) ? 'intent' : 'app',
  address,
});

export function openingOf(link: VendorLink, platform: 'android' | 'ios'): Opening | undefined {
  const { common_url: common, android_url: android } = link;
  const address = platform === 'ios' ? common : android;
  if (!isValidString(address)) return undefined;
  if (!address.includes('kakao')) return outwards(address, platform);
  if (!isValidString(common)) return undefined;
  return isWebAddress(common) ? { way: 'page', address: common } : outwards(common, platform);
}
