/** The service's own web pages, each by its whole address. */
import { join } from 'node:path';
import { addressOf } from './api';
import { articleOf } from './articles';
import { chat, customerCentre, mailForm, mailSent, survey, surveySent } from './contact';
import { drawnFiles } from './drawnFiles';
import {
  accident,
  COUNTRY_GUIDES,
  distanceFare,
  NUMBERED_GUIDES,
  serviceGuide,
  type Guide,
  type Where,
} from './guides';
import { notFound } from './http';
import { discounts, invitation, openedLink, welfare } from './offers';
import type { Country } from './places';
import { boosterInsurance, identityTerms, INSURANCE_TERMS, POLICIES } from './policies';
import { route, type Call, type Route } from './route';
import { say } from './say';
import { lead, onceRead, picture, points, sheet, type Sheet } from './sheet';

const COUNTRIES: Country[] = ['kr', 'us', 'th'];

/**
 * Registers a GET page. A ready Sheet is built once, when this module loads, and serves every
 * request; content that depends on the query, the path or the world must be a function, which runs
 * for each call.
 */
const page = (address: string, content: Sheet | ((call: Call) => Sheet)): Route =>
  route(`GET ${address}`, 'PAGE', (call) => sheet(typeof content === 'function' ? content(call) : content));

/**
 * Korea is the default for pages whose address names no country, such as /action.
 */
const placeOf = ({ request }: Call, country: Country = 'kr'): Where => ({ country, address: addressOf(request) });

/**
 * The guide's body is built for each request, because it receives the country and the address that
 * was asked for. Leave header false where the app draws its own header over the page.
 */
const guide = (address: string, { title, body }: Guide, country: Country, header = false): Route =>
  page(address, (call) => ({ title, body: body(placeOf(call, country)), header }));

/**
 * For "th" this gives /th/service, one page below it for each entry of COUNTRY_GUIDES, and /th/cs.
 */
const ofCountry = (country: Country): Route[] => [
  guide(`/${country}/service`, serviceGuide, country, true),
  ...Object.entries(COUNTRY_GUIDES).map(([name, content]) =>
    guide(`/${country}/service/${name}`, content, country, true),
  ),
  page(`/${country}/cs`, (call) => {
    // Query values are text, so the id is turned into text before comparing. With no userid, or an
    // unknown one, rider is undefined and customerCentre has to cope with that.
    const rider = call.world.state.riders.find(({ id }) => String(id) === call.request.query.userid);
    return customerCentre(placeOf(call, country), rider);
  }),
];

/** These folders name Korea, but otherwise a language. */
const FOLDERS: [string, Country][] = [
  ['kr', 'kr'],
  ['en', 'us'],
  ['th', 'th'],
];

/**
 * Only the headline differs between the two tow guides. The body is a single string of markup
 * joined from its parts, so their order here is the order on the page.
 */
const towing = (headline: string): Sheet => ({
  title: say('Tow guide'),
  body:
    lead(headline) +
    picture('/goodparking/goodparking-1.png') +
    points([
      say('A vehicle that stands in the way is towed away, and the rider who left it there may have to pay for it.'),
      say('Keep clear of crossings, bus stops, station exits and driveways.'),
      say('Take a photo of the parked vehicle: it shows that you parked it properly.'),
    ]),
});

/** The operator may let nobody end or pause a ride in a towing area who has not read it. */
const towingArea: Sheet = {
  ...towing(say('Vehicles are towed away here')),
  script: onceRead({ action: 'APP_FUNCTION', appFunction: { functionName: 'SetReadTowawayZone', props: true } }),
};

const INTRODUCTIONS = '/webviews/torvan-kivoter-api-server/introduces';

/**
 * Shown for content that has ended. The status stays 404 although the reader gets a proper page,
 * and routes outside the app's header spread it to add their own.
 */
const GONE: Sheet = {
  title: 'Kivo',
  status: 404,
  body: lead(say('This page is no longer available.'), say('The event or offer has ended.')),
};

/**
 * Looks a picture up by name. The folder is relative to this module, so moving the module means
 * changing the path.
 */
const APP_PICTURES = drawnFiles(join(__dirname, '../src/res/images'));

/**
 * Exact addresses come first and the {rest*} ones near the end, because they overlap:
 * /service/{rest*} also covers /service/th/ and its guides. Keep new pages above them, so that a
 * router that tries routes in order can't answer with GONE too early. Some content is listed under
 * several addresses: each policy has three, with no prefix, with a language, and with country and
 * language. Under /service/ the folder "en" shows the guides with the country "us". An article id
 * for which articleOf returns null or undefined falls back to GONE.
 */
export const pageRoutes: Route[] = [
  ...COUNTRIES.flatMap(ofCountry),
  page('/kr/benefit', discounts),
  page('/kr/benefit/welfare', welfare),
  page('/kr/benefit/welfare-new', { ...welfare, header: true }),
  page('/kr/invite', (call) =>
    invitation({ world: call.world, rider: call.request.query.userid ?? '', place: placeOf(call) }),
  ),
  page('/action', (call) => openedLink(placeOf(call), call.request.query.type)),

  ...FOLDERS.flatMap(([folder, country]) =>
    Object.entries(NUMBERED_GUIDES).map(([name, content]) => guide(`/service/${folder}/${name}`, content, country)),
  ),
  guide('/webView/model-detail.html', COUNTRY_GUIDES.model, 'kr'),
  guide('/webView/pause.html', COUNTRY_GUIDES['temporary-lock'], 'kr'),
  guide(`${INTRODUCTIONS}/price.html`, distanceFare, 'kr'),
  guide('/notices/171', distanceFare, 'kr'),
  ...['ko', 'en'].flatMap((language) => [
    guide(`${INTRODUCTIONS}/${language}/insurance_popup.html`, accident, 'kr'),
    page(`/webView/${language}/tow-guide.html`, towingArea),
    page(`/webView/${language}/tow-guide-wos.html`, towing(say('Park so that nobody has to tow it'))),
  ]),

  ...Object.entries(POLICIES).flatMap(([file, policy]) =>
    [`/policy/${file}`, `/policy/{language}/${file}`, `/policy/{country}/{language}/${file}`].map((address) =>
      page(address, policy),
    ),
  ),
  page('/eterms/agreement_all.jsp', identityTerms),
  page('/webView/booster-insurance.html', boosterInsurance),
  ...Object.entries(INSURANCE_TERMS).map(([file, terms]) => page(`/webView/${file}`, terms)),

  ...['notices', 'banners', 'announcements'].map((kind) =>
    page(`/webView/${kind}/{id}`, ({ path }) => articleOf(kind, Number(path.id)) ?? GONE),
  ),

  page('/webView/chat', chat),
  page('/appStore/{platform}', { title: 'Kivo', body: lead(say('Here your phone gets the newest Kivo.')) }),
  page('/service/{language}/mail', mailForm),
  route('POST /service/{language}/mail', 'MAIL', () => sheet(mailSent)),
  ...['/mail/consumer-end.html', '/mail/survey/consumer-end.html'].flatMap((address) => [
    page(address, survey),
    route(`POST ${address}`, 'SURVEY', () => sheet(surveySent)),
  ]),

  ...['policy', 'service', 'webView', 'webviews', 'mail', 'please'].map((folder) => page(`/${folder}/{rest*}`, GONE)),
  // The app draws no header over these.
  ...[...COUNTRIES.map((country) => `/${country}/{rest*}`), '/samiljeol'].map((address) =>
    page(address, { ...GONE, header: true }),
  ),

  route('GET /app/{name}', 'PICTURE', ({ path }) => {
    const body = APP_PICTURES(path.name);
    // An unknown name gets the plain notFound answer, not the GONE page, since a picture was asked
    // for and not something to read.
    return body ? { status: 200, headers: { 'content-type': 'image/png' }, body } : notFound();
  }),
];
