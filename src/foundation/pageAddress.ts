/** Which web pages belong to the service, and the one place where an address learns who the rider is. */
import { GetToken } from './stored/records';
import { API_HOSTS, DEVELOPMENT, PAGE_HOSTS, SERVICE_ADDRESS, WEB_HOST, WEB_VIEW_HOST } from './settings';
import { GetUserId } from './user/store';
import { isValidString } from './values';

/**
 * Scheme, host and port, in lower case. Read by hand and strictly: a text that one reader takes for another host than the
 * web view does ("https://ours@theirs") gives none.
 */
export function originOf(address: unknown): string | undefined {
  if (!isValidString(address)) return undefined;
  const [, origin, port] = /^(https?:\/\/[a-z0-9.-]+)(:\d+)?(?:[/?#]|$)/i.exec(address) ?? [];
  if (!origin) return undefined;
  const usual = origin.toLowerCase().startsWith('https:') ? ':443' : ':80';
  return (origin + (port && port !== usual ? port : '')).toLowerCase();
}

/** The backend has pages, too: the answers to common questions, and notices. */
const OWN_PAGES = [WEB_HOST, WEB_VIEW_HOST, ...Object.values(API_HOSTS), ...PAGE_HOSTS];

/** The service's own pages come over a secure connection. */
const SECURE_ORIGINS = OWN_PAGES.map(originOf).filter((origin) => origin?.startsWith('https:'));

/** The local service has them until an operator names a host; in development it always counts. */
const OWN_ORIGINS =
  DEVELOPMENT || SECURE_ORIGINS.length === 0 ? [...SECURE_ORIGINS, originOf(SERVICE_ADDRESS)] : SECURE_ORIGINS;

/** Whether the page is one of the service's own: only these may talk to the app and learn who the rider is. */
export function isAllowedPage(address: unknown): boolean {
  const origin = originOf(address);
  return origin !== undefined && OWN_ORIGINS.includes(origin);
}

/**
 * Puts the user id and the login token in place of "%1$s" and "%2$s", or of a first and a second "%s"; the address of any
 * other site stays as it is. Call it last, just before the page opens and after anything was logged.
 */
export function fillPageAddress(address: string): string {
  if (!isAllowedPage(address)) return address;
  const values = [GetUserId(), GetToken()];
  let next = 0;
  return address.replace(/%(?:([12])\$)?s/g, (_place, position?: string) =>
    encodeURIComponent(values[position ? Number(position) - 1 : next++] ?? ''),
  );
}
