/*
 * Answers in place of outside services: finding the address of a position, searching for an
 * address, shortening links and taking uploads. POST /links writes to the world's links and GET
 * /l/{id} reads them, which also serves the invitation links stored there by another module.
 * Uploaded files are handed to keepFile.
 */
import { randomBytes } from 'node:crypto';
import { addressOf } from './api';
import { json, notFound, text } from './http';
import { regionAt, toPlace } from './places';
import { route, type Route } from './route';
import { say } from './say';
import { keepFile, pathOfFile } from './uploads';

const STREETS = [say('Teheran-ro'), say('Gangnam-daero'), say('Seocho-daero'), say('Yeoksam-ro')];

/** As a header can hold it; a "%" that begins no code stands for itself. */
function headerAddress(link: string): string {
  try {
    // Decoding first keeps a link that is already encoded from being encoded twice, which would
    // turn "%20" into "%2520".
    return encodeURI(decodeURI(link));
  } catch {
    return encodeURI(link);
  }
}

/** The services of other companies that the app talks to. */
export const outsideRoutes: Route[] = [
  route('GET /v2/local/geo/coord2address.json', 'ADDRESS_NAME', ({ request }) => {
    // Here y is the latitude and x the longitude.
    const place = toPlace({ lat: request.query.y, lng: request.query.x });
    const region = place && regionAt(place);
    if (!region) return json({ meta: { total_count: 0 }, documents: [] });
    // Street and number follow from the position alone, so the same spot has the same address each
    // time. Latitude 37.4979 gives 37497 % 4 = 1, the second street. Longitude 127.02765 gives
    // 1270276 % 300 + 1 = 77, written as 77-6 in the older form of address.
    const street = STREETS[Math.floor(place.lat * 1000) % STREETS.length];
    const number = (Math.floor(place.lng * 10_000) % 300) + 1;
    const address_name = `${region.name} ${number}-${(number % 9) + 1}`;
    const road_address = { address_name: `${region.name} ${street} ${number}`, building_name: '' };
    return json({ meta: { total_count: 1 }, documents: [{ address: { address_name }, road_address }] });
  }),
  route('GET /v2/local/search/address.json', 'ADDRESS_SEARCH', ({ request }) => {
    // One fixed place is all that can be found; its name is the query just as it was typed.
    const known = /gangnam|강남/i.test(request.query.query ?? '');
    return json({
      meta: { total_count: known ? 1 : 0 },
      documents: known ? [{ address_name: request.query.query, x: '127.027722', y: '37.49737' }] : [],
    });
  }),
  route('POST /links', 'SHORT_LINK', ({ world, request }) => {
    const { link = '' } = (request.json ?? {}) as { link?: string };
    // Anybody may ask, and whoever trusts this host must not be led to another.
    const host = URL.canParse(link) && new URL(link).host;
    // A link that cannot be parsed leaves false here, which equals no host, so it is refused as
    // well. The port is part of the comparison.
    if (host !== request.headers.host) return text('No link of this service', undefined, 400);
    // Twelve bytes make 16 characters that need no encoding in a path.
    const id = randomBytes(12).toString('base64url');
    world.state.links[id] = link;
    return json({ shortLink: `${addressOf(request)}/l/${id}` });
  }),
  route('GET /l/{id}', 'SHORT_LINK', ({ world, path }) => {
    // A plain lookup would also find inherited members, for example under the id "constructor".
    const link = Object.hasOwn(world.state.links, path.id) ? world.state.links[path.id] : undefined;
    return link ? { status: 302, headers: { location: headerAddress(link) } } : notFound();
  }),
  route('POST /upload', 'UPLOAD', ({ world, request }) => {
    // A key of nothing but slashes ends up empty and is refused below.
    const key = (request.fields.key ?? '').replace(/^\/+/, '');
    const file = request.files.find((one) => one.key === 'file');
    if (!key || !file) return text('The form needs a key and a file', undefined, 400);
    keepFile(world, file, key);
    const location = addressOf(request) + pathOfFile(key);
    const answer = text(`<PostResponse><Location>${location}</Location></PostResponse>`, 'application/xml', 201);
    return { ...answer, headers: { ...answer.headers, location } };
  }),
];
