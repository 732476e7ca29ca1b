/** Which web pages belong to the service, and the one place where an address learns who the rider is. */
import { GetBackend } from './backend';
import { GetScriptData } from './scriptDocument';
import { GetToken } from './stored/records';
import { API_HOSTS, DEVELOPMENT, PAGE_HOSTS, SERVICE_ADDRESS } from './settings';
import { GetUserId } from './user/store';
import { isValidArray, isValidString } from './values';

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

const isSecure = (origin: string | undefined) => origin?.startsWith('https:') === true;

const OWN_ORIGINS = PAGE_HOSTS.map(originOf).filter(isSecure);

/** The local service has the own pages until an operator names a secure host; in development it always counts. */
const IS_LOCAL = DEVELOPMENT || ![...OWN_ORIGINS, originOf(API_HOSTS.live)].some(isSecure);

/** Whether the page is one of the service's own: only these may talk to the app and learn who the rider is. */
export function isAllowedPage(address: unknown): boolean {
  const origin = originOf(address);
  if (!origin) return false;
  if (OWN_ORIGINS.includes(origin) || (IS_LOCAL && origin === originOf(SERVICE_ADDRESS))) return true;
  if (!IS_LOCAL && !isSecure(origin)) return false;
  // The other backends are for testers, and no rider's login is their business.
  if (origin === originOf(GetBackend('base_url', 'api'))) return true;
  // A service that moves tells where in its document, which moves everything else as well.
  const published = GetScriptData<unknown[]>('SERVER_INFO', 'page_hosts');
  return isValidArray(published) && published.map(originOf).includes(origin);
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
