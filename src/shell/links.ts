import { AddLog } from '../foundation/appLog';
import { answerWhileMounted } from '../foundation/appFunctions';
import { fromBase64, toBase64 } from '../foundation/base64';
import { ClassExtention } from '../foundation/extension';
import { LINK_HOST, MESSENGER_LINK_HOST, SHORT_LINKS } from '../foundation/settings';
import { Sleep } from '../foundation/timing';
import { asText, isPlainRecord, isValidString, parseJson, type AnyRecord } from '../foundation/values';
import { links } from '../platform/links';
import { shortLinks } from '../platform/shortLinks';
import { ParsePushScript } from '../script/engine/deepLinkScripts';
import { dispatch } from './actions/dispatcher';
import { admitDatas } from './actions/gate';
import { HandleUrlSchemeQuery } from './actions/intakes';

/** An "action" link says what to do, a "script" link names one of our own scripts. */
export const APP_URL = { NONE: 'none', ACTION: 'action', SCRIPT: 'script' } as const;

export const BASE_APP_URL = `${LINK_HOST}/`;

/** Scheme, host with port, and all that follows. */
const ADDRESS = /^[a-z][a-z\d+.-]*:\/\/([^/?#]*)(.*)$/is;
const hostOf = (address: string) => ADDRESS.exec(address)?.[1].toLowerCase();
const HOSTS = [LINK_HOST, SHORT_LINKS, MESSENGER_LINK_HOST].map(hostOf).filter(isValidString);

/** A vehicle's code holds its number in this parameter; one of an app link is shorter. */
const LONGEST_OTHER_B = 6;

/** The text that either alphabet of base64 stands for. */
function readBase64(text: string): string {
  const letters = text
    .replace(/-/g, '+')
    .replace(/_/g, '/')
    .replace(/[^a-z\d+/]/gi, '');
  return new TextDecoder().decode(fromBase64(letters));
}

/** Only the signs that would end or change the value are written as escapes. */
const asValue = (value: unknown) => asText(value).replace(/[%&+]/g, encodeURIComponent);

export function EncodeAppUrl(path: unknown, params: AnyRecord = {}): string | undefined {
  if (!isValidString(path)) return undefined;
  const query = Object.entries(params).map(([key, value]) => `${key}=${asValue(value)}`);
  return BASE_APP_URL + toBase64(new TextEncoder().encode([path, query.join('&')].filter(Boolean).join('?')));
}

type Link = { kind: string; params: AnyRecord };

const decode = (text: string) => decodeURIComponent(text.replace(/\+/g, ' '));

const RECORDS = ['properties', 'appFunction', 'navigateAction', 'datas'];

/** Older links hold their records escaped twice. */
function decodeRecord(text: string): string {
  if (parseJson(text) !== undefined) return text;
  try {
    const again = decodeURIComponent(text);
    return isPlainRecord(parseJson(again)) ? again : text;
  } catch {
    return text;
  }
}

/** Split first, so that a value may hold any sign. Throws on a broken escape. */
function readLink(text: string): Link {
  const [kind] = text.split('?', 1);
  const params = text
    .slice(kind.length + 1)
    .split('&')
    .filter(Boolean)
    .map((pair) => {
      const [key] = pair.split('=', 1);
      const value = decode(pair.slice(key.length + 1));
      return [decode(key), RECORDS.includes(key) ? decodeRecord(value) : value];
    });
  return { kind, params: Object.fromEntries(params) };
}

const isAppLink = ({ kind }: Link) => kind === APP_URL.ACTION || kind === APP_URL.SCRIPT;
const isVehicle = ({ params }: Link) => isValidString(params.b) && params.b.length > LONGEST_OTHER_B;

const NO_LINK = { urlType: '', params: {} };

export interface AppLink {
  urlType: string;
  /** The parameters of an "action" link, the filled action of a "script" link. */
  params: AnyRecord | null;
}

/** Reads an app link, plain or in base64. The code of a vehicle gives nothing, any other text the empty kind. */
export async function ParseAppUrl(url: unknown): Promise<AppLink | undefined> {
  const [, host, rest] = (isValidString(url) && ADDRESS.exec(url)) || [];
  if (!rest || !HOSTS.includes(host!.toLowerCase())) return NO_LINK;
  let link: Link;
  try {
    const path = rest.replace(/^\//, '').replace(/#.*$/s, '');
    link = readLink(path);
    if (isVehicle(link)) return undefined;
    if (!isAppLink(link)) link = readLink(readBase64(decodeURIComponent(path)));
  } catch {
    return NO_LINK;
  }
  if (isVehicle(link)) return undefined;
  if (!isAppLink(link)) return NO_LINK;
  if (link.kind === APP_URL.ACTION) return { urlType: link.kind, params: link.params };
  const { key: scriptKey, datas, ...others } = link.params;
  return {
    urlType: link.kind,
    params: await ParsePushScript({ scriptKey, datas: admitDatas(datas ?? others, 'link') }),
  };
}

/** The link that started the app may come again as an event. */
const REPEATED_WITHIN = 1000;
const START_QUESTIONS = 6;
const BETWEEN_QUESTIONS = 100;

let isFollowing = false;
/** Of the screen that has told what opened it. */
let wakeUp: App_Linking['appWokeUp'] | undefined;
/** What came while there was no such screen. Android draws one for it, which tells of the same link again. */
let early: string | undefined;

/** Takes the links that open or wake the app. */
export class App_Linking extends ClassExtention {
  private lastLinkUrl = '';
  private forget: ReturnType<typeof setTimeout> | undefined;

  commands() {
    return { LoadDeepLink: ({ linkUrl }: { linkUrl?: unknown } = {}) => this.loadDeepLink(linkUrl) };
  }

  extentionDidMount = (): (() => void) => {
    void this.takeStartLink();
    const forget = answerWhileMounted(this.commands());
    return () => {
      if (wakeUp === this.appWokeUp) wakeUp = undefined;
      forget();
    };
  };

  private async takeStartLink(): Promise<void> {
    const link = await links.initial().catch(() => null);
    const taken = link !== early && this.loadDeepLink(link);
    early = undefined;
    wakeUp = this.appWokeUp;
    if (!isFollowing) {
      isFollowing = true;
      links.onLink((event) => {
        if (!wakeUp) early = event;
        (wakeUp ?? this.appWokeUp)(event);
      });
      shortLinks.onLink((event) => this.appDynamicWokeUp(event));
    }
    if (!(await taken)) await this.askForShortLink();
  }

  /** The service behind short links may know the start link a little later than the system. */
  private async askForShortLink(): Promise<void> {
    for (let question = 0; question < START_QUESTIONS; question++) {
      if (question > 0) await Sleep(BETWEEN_QUESTIONS);
      const link = await shortLinks.initial().catch(() => null);
      if (!link) continue;
      await this.loadDeepLink(link);
      return;
    }
  }

  appWokeUp = (event: unknown): void => this.wokeUp('appWokeUp', event);
  appDynamicWokeUp = (event: unknown): void => this.wokeUp('appDynamicWokeUp', event);

  private wokeUp(title: string, event: unknown): void {
    const url = isPlainRecord(event) ? event.url : event;
    // What follows the host may hold codes and names.
    AddLog({ title, message: isValidString(url) ? url.replace(/^([^:]*:\/\/[^/?#]*).*$/s, '$1') : '', expanded: true });
    void this.loadDeepLink(url);
  }

  /** True when the text was an app link, which then runs. */
  loadDeepLink = async (url: unknown): Promise<boolean> => {
    if (!isValidString(url) || url === this.lastLinkUrl) return false;
    this.lastLinkUrl = url;
    clearTimeout(this.forget);
    this.forget = setTimeout(() => {
      this.lastLinkUrl = '';
    }, REPEATED_WITHIN);
    const link = await ParseAppUrl(url).catch(() => undefined);
    if (link?.urlType === APP_URL.ACTION) HandleUrlSchemeQuery(link.params);
    else if (link?.urlType === APP_URL.SCRIPT) this.runScript(link.params);
    else return false;
    return true;
  };

  /** Our own script, in which the link only filled in plain values. */
  private runScript(action: AnyRecord | null): void {
    if (action) dispatch({ action, sender: 'link', isOwnScript: true, fromBackground: action.open === 'true' });
  }
}
