/**
 * What differs between installations of the app. This module imports nothing, so that every layer, and plain Node,
 * can read it.
 */

/**
 * On in `npm start`, `npm run dev` and the browser journeys; off in a release. Where it must also keep code out of a
 * released bundle, compare `process.env.EXPO_PUBLIC_KIVO_DEVELOPMENT` in place: the bundler folds only the literal.
 */
export const DEVELOPMENT = process.env.EXPO_PUBLIC_KIVO_DEVELOPMENT === '1';

type ServiceWindow = { kivoService?: string };
const givenService = (globalThis as ServiceWindow).kivoService;

/** Paths begin with a slash, and are added to the name of a host. */
const withoutSlash = (address: string) => address.replace(/\/+$/, '');

/**
 * Address of the local service. The start command and the journeys run it on any free port and set `window.kivoService`
 * before the app loads.
 */
export const SERVICE_ADDRESS: string = withoutSlash(
  givenService || process.env.EXPO_PUBLIC_KIVO_SERVICE || 'http://localhost:4010',
);

/** A host of an installation. The service takes the place of one that has no name, below `path`. */
const host = (name: string | undefined, path = '') => (name ? withoutSlash(name) : SERVICE_ADDRESS + path);

/** One address, which stays as it is. The service has a page for each that has none. */
const page = (address: string | undefined, path: string) => address || SERVICE_ADDRESS + path;

/** Nobody has said where the service is, and on a rider's own device there is none. */
export const LACKS_SERVICE: boolean = !DEVELOPMENT && !givenService && !process.env.EXPO_PUBLIC_KIVO_SERVICE;

/** Pictures and other files of the service; the folders below it are part of the script data. */
export const IMAGE_HOST: string = host(process.env.EXPO_PUBLIC_KIVO_IMAGE_HOST);

/** Hosts of the backend by server type. The local service tells the types apart by a first path segment. */
export const API_HOSTS = {
  live: host(process.env.EXPO_PUBLIC_KIVO_API_HOST),
  staging: host(process.env.EXPO_PUBLIC_KIVO_API_STAGING_HOST, '/staging'),
  pre: host(process.env.EXPO_PUBLIC_KIVO_API_PRE_HOST, '/pre'),
  test: host(process.env.EXPO_PUBLIC_KIVO_API_TEST_HOST, '/test'),
};

/** Takes the positions of a running ride. */
export const POSITION_HOST: string = host(process.env.EXPO_PUBLIC_KIVO_POSITION_HOST);

/** Files of the service areas, and small forms of the parking photos. */
export const REGION_HOSTS = {
  live: host(process.env.EXPO_PUBLIC_KIVO_REGION_HOST),
  pre: host(process.env.EXPO_PUBLIC_KIVO_REGION_PRE_HOST, '/pre'),
};
export const THUMBNAIL_HOSTS = {
  live: host(process.env.EXPO_PUBLIC_KIVO_THUMBNAIL_HOST),
  pre: host(process.env.EXPO_PUBLIC_KIVO_THUMBNAIL_PRE_HOST, '/pre'),
};

/** Answers 204 whenever the device reaches the internet. */
export const REACHABILITY_PAGE: string = page(process.env.EXPO_PUBLIC_KIVO_REACHABILITY, '/generate_204');

/** Looks up addresses and positions. */
export const ADDRESS_SERVICE: string = host(process.env.EXPO_PUBLIC_KIVO_ADDRESS_SERVICE);
export const ADDRESS_SERVICE_KEY: string = process.env.EXPO_PUBLIC_KIVO_ADDRESS_SERVICE_KEY ?? '';

const listOf = (setting = ''): string[] => setting.split(/[\s,]+/).filter(Boolean);

/** The two hosts of the service's own web pages. */
export const WEB_HOST: string = host(process.env.EXPO_PUBLIC_KIVO_WEB_HOST);
export const WEB_VIEW_HOST: string = host(process.env.EXPO_PUBLIC_KIVO_WEB_VIEW_HOST);

/**
 * Hosts of own web pages: the two above, and further ones that the setting names with commas between them, such as
 * "https://help.kivo.example,https://shop.kivo.example". That of the backend in use is one as well, since it has answers to
 * questions and notices. Only own pages may talk to the app and learn who the rider is; links to others lead out of it.
 */
export const PAGE_HOSTS: readonly string[] = [
  ...new Set([WEB_HOST, WEB_VIEW_HOST, ...listOf(process.env.EXPO_PUBLIC_KIVO_PAGE_HOSTS)]),
];

/** Where links that open the app begin. It wants a host of its own: phones that know it open the app for all its addresses. */
export const LINK_HOST: string = host(process.env.EXPO_PUBLIC_KIVO_LINK_HOST);

/** Where the short links begin that the service makes of them. The app opens for these, too. */
export const SHORT_LINKS: string = page(process.env.EXPO_PUBLIC_KIVO_SHORT_LINKS, '/l/');

/** Where links begin that a messenger opens the app with, such as "messenger123://share". Empty means there are none. */
export const MESSENGER_LINK_HOST: string = process.env.EXPO_PUBLIC_KIVO_MESSENGER_LINK_HOST ?? '';

/** Host of the short links to places, which open in an app of their own. Empty means there are none. */
export const PLACE_LINK_HOST: string = withoutSlash(process.env.EXPO_PUBLIC_KIVO_PLACE_LINK_HOST ?? '');

/** Free and without a key. It names those who made it on the map. */
const PUBLIC_MAP_STYLE = 'https://tiles.openfreemap.org/styles/positron';

/**
 * Address of the style that draws the streets under the map in the browser. The local service has a town of its own, so
 * that nothing is asked of other machines. Empty means a plain light ground.
 */
export const MAP_STYLE: string =
  process.env.EXPO_PUBLIC_KIVO_MAP_STYLE ??
  (DEVELOPMENT || givenService ? `${SERVICE_ADDRESS}/map/style.json` : PUBLIC_MAP_STYLE);

/** Pages of other companies. The local service has those that riders come to; the other test values lead nowhere. */
export const OUTSIDE_PAGES = {
  /** Where a phone gets a newer version. Whoever is told to update has no other way on. */
  appStore: {
    android: page(process.env.EXPO_PUBLIC_KIVO_STORE_PAGE_ANDROID, '/appStore/android'),
    ios: page(process.env.EXPO_PUBLIC_KIVO_STORE_PAGE_IOS, '/appStore/ios'),
  },
  lineAccount: page(process.env.EXPO_PUBLIC_KIVO_LINE_PAGE, '/webView/chat'),
  survey: page(process.env.EXPO_PUBLIC_KIVO_SURVEY_PAGE, '/mail/survey/consumer-end.html'),
  blog: process.env.EXPO_PUBLIC_KIVO_BLOG_PAGE ?? 'https://blog.example',
  /** The last three are for testers. */
  chatAssistant: process.env.EXPO_PUBLIC_KIVO_ASSISTANT_PAGE ?? 'https://assistant.example',
  shortVideos: process.env.EXPO_PUBLIC_KIVO_SHORT_VIDEO_PAGE ?? 'https://shorts.example',
  pageDrafts: process.env.EXPO_PUBLIC_KIVO_DRAFT_PAGE ?? 'https://drafts.example',
};

/** The customer chat: page address with the query `channelType=chat`, and the brand key. */
export const TWC_LINK: string = page(process.env.EXPO_PUBLIC_KIVO_CHAT_PAGE, '/webView/chat?channelType=chat');
export const TWC_BRAND_KEY: string = process.env.EXPO_PUBLIC_KIVO_CHAT_BRAND_KEY ?? '';

/** The chat of the messenger's channel. */
export const KAKAOTALK_LINK: string = page(process.env.EXPO_PUBLIC_KIVO_MESSENGER_CHAT_PAGE, '/webView/chat');

/** Numbers that nobody owns. */
const TEST_PHONE = { insurance: '02-000-0100', KR: '02-000-0000', US: '800-555-0100', TH: '02-000-0001' };

/** Whom riders call: after an accident, and the customer centre of their country. */
export const PHONE_NUMBERS = {
  insurance: process.env.EXPO_PUBLIC_KIVO_PHONE_INSURANCE ?? TEST_PHONE.insurance,
  customerCenter: {
    KR: process.env.EXPO_PUBLIC_KIVO_PHONE_KR ?? TEST_PHONE.KR,
    US: process.env.EXPO_PUBLIC_KIVO_PHONE_US ?? TEST_PHONE.US,
    TH: process.env.EXPO_PUBLIC_KIVO_PHONE_TH ?? TEST_PHONE.TH,
  },
};

/** Where the vendor of the phone identity check keeps its terms. */
export const IDENTITY_TERMS_HOST: string = host(process.env.EXPO_PUBLIC_KIVO_IDENTITY_TERMS_HOST);

/** Opens only what the local service enciphers. */
export const TEST_CRYPTO_KEY = 'a2l2by1sb2NhbC1zZXJ2aWNlLXRlc3Qta2V5LTMyYnk';

/** Deciphers identity results, the vehicles' Bluetooth data and the address for uploads. Empty means nothing is read. */
export const CRYPTO_KEY: string = process.env.EXPO_PUBLIC_KIVO_CRYPTO_KEY ?? (DEVELOPMENT ? TEST_CRYPTO_KEY : '');

/** The vehicle maker issues both: a letter with five digits, and 32 hexadecimal digits. */
export const VEHICLE_KIT = {
  applicationId: process.env.EXPO_PUBLIC_KIVO_VEHICLE_APP_ID ?? '',
  applicationKey: process.env.EXPO_PUBLIC_KIVO_VEHICLE_APP_KEY ?? '',
};

/**
 * Address to which the developer tools write script documents, enciphered with `CRYPTO_KEY` and this vector. A release must
 * not hold it: whoever reads the bundle could publish documents to all riders, and name his own hosts in them.
 */
export const S3_WRITE_ENCRYPED_END_POINT: string =
  process.env.EXPO_PUBLIC_KIVO_DEVELOPMENT === '1' ? (process.env.EXPO_PUBLIC_KIVO_UPLOAD_END_POINT ?? '') : '';
export const S3_WRITE_ENCRYPED_IV_BASE64: string =
  process.env.EXPO_PUBLIC_KIVO_DEVELOPMENT === '1' ? (process.env.EXPO_PUBLIC_KIVO_CRYPTO_IV ?? '') : '';

/** A phone number that contains one of these, with commas between them, gets no text message with its code. */
export const TEST_PHONE_PATTERNS: readonly string[] = listOf(process.env.EXPO_PUBLIC_KIVO_TEST_PHONES);
