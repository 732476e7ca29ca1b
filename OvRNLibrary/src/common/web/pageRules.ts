import { originOf } from '../../../../src/foundation/pageAddress';
import { isValidArray, isValidString } from '../../../../src/foundation/values';
import { isDangerousAddress } from '../../../../src/platform/system/address';

/** An 8-digit date: a new one makes every web view load its pages afresh. */
let cachingText = '20240101';

export function GetWebViewerUrlCachingDate(): string {
  return cachingText;
}

export function SetWebViewerUrlCachingDate(text: unknown): void {
  if (isValidString(text)) cachingText = text;
}

/** The caching text joins the query, and stands before the "#" part, which no server sees. */
export function withCachingText(url: string, text = cachingText): string {
  const [, address, fragment] = /^([^#]*)(.*)$/s.exec(url) as unknown as string[];
  return `${address}${address.includes('?') ? '&' : '?'}${text}${fragment}`;
}

/** What an address is good for: shown in the page, given to the share sheet, opened by the system, or nothing. */
export type AddressPurpose = 'load' | 'share' | 'system' | 'refuse';

type AddressRules = {
  isListed: (url: string) => boolean;
  /** Further pages that the app's own opener lets in, such as "https://*". They may be shown, no more. */
  originWhitelist?: unknown;
  shareExts?: unknown;
};

const WEB_ADDRESS = /^https?:\/\//i;

export function addressPurpose(url: string, { isListed, originWhitelist, shareExts }: AddressRules): AddressPurpose {
  if (isDangerousAddress(url)) return 'refuse';
  if (/^about:(?:blank|srcdoc)$/i.test(url)) return 'load';
  if (!WEB_ADDRESS.test(url)) return 'system';
  const ending = url.slice(url.lastIndexOf('.') + 1).toLowerCase();
  if (isValidArray<unknown>(shareExts) && shareExts.some((ext) => String(ext).toLowerCase() === ending)) return 'share';
  if (isListed(url)) return 'load';
  const isLetIn = isValidArray<unknown>(originWhitelist) && originWhitelist.some((pattern) => matches(url, pattern));
  return isLetIn ? 'load' : 'system';
}

/** "*" stands for any text within the origin. */
function matches(url: string, pattern: unknown): boolean {
  const origin = originOf(url);
  if (!origin || !isValidString(pattern)) return false;
  const parts = pattern.split('*').map((part) => part.replace(/[\\^$.+?()[\]{}|]/g, '\\$&'));
  return new RegExp(`^${parts.join('.*')}$`, 'i').test(origin);
}
