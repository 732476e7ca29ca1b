/*
 * Tests the service's web pages from the outside: requests go through handle, as a browser's
 * would, and the HTML that comes back is reduced to its readable words. One test gathers the page
 * addresses from the app's built-in documents and opens each of them. The other compares languages
 * and prices by country. Both share one world, created once.
 */
import { SERVICE_ADDRESS } from '../src/foundation/settings';
import { builtInDocument } from '../src/script-data/documents';
import { DOCUMENT_TYPES } from './documents';
import { handle } from './handle';
import { createWorld } from './newWorld';

/** Events that have ended. */
const OVER = /^\/(webView\/(index|k2-introduction)\.html|please\/|samiljeol)/;

/**
 * Shared by all requests below, so a request that changed its state would be felt by later ones.
 */
const world = createWorld();

/**
 * Drops the fragment, which a browser doesn't send either, and splits path from query:
 * "/kr/cs?userid=5#top" becomes path "/kr/cs" and query { userid: "5" }.
 */
const open = (address: string, language = 'en') => {
  const [path, query = ''] = address.split('#')[0].split('?');
  return handle(
    {
      method: 'GET',
      path,
      query: Object.fromEntries(new URLSearchParams(query)),
      headers: { 'accept-language': language },
      fields: {},
      files: [],
    },
    world,
  );
};

/**
 * Styles and scripts go first, contents included; stripping tags first would leave their code
 * behind as text.
 */
const text = (address: string, language?: string) =>
  String(open(address, language).body)
    .replace(/<(style|script)[^]*?<\/\1>/g, '')
    .replace(/<[^>]*>/g, ' ');

test('each page that the app opens has something to read, and nothing that only developers want to see', () => {
  const documents = JSON.stringify(DOCUMENT_TYPES.map((type) => builtInDocument(type)));
  // The match ends at a quote or backslash, where the address ends inside the JSON text.
  const found = documents.match(new RegExp(`${SERVICE_ADDRESS}(/[^"@\\\\]*)`, 'g')) ?? [];
  const pages = [...new Set(found)]
    .map((address) => address.slice(SERVICE_ADDRESS.length))
    .filter(
      (address) =>
        /^\/(kr|us|th|appStore|policy|service|webViews?|webviews|mail|eterms)\//.test(address) && !OVER.test(address),
    );
  // Without this floor, a pattern that found no addresses would leave nothing to open, and the
  // test would pass.
  expect(pages.length).toBeGreaterThan(80);
  const broken = pages.filter(
    (address) =>
      open(address).status !== 200 ||
      /userid|sign=|%1|webView|\.html|undefined/.test(text(address).replace(/\s+/g, ' ')),
  );
  expect(broken).toEqual([]);
});

test('pages speak the language of the reader, and their prices are those of the country', () => {
  expect(text('/kr/service/fare', 'ko-KR')).toMatch(/탄 만큼만 내요[^]*₩1,000/);
  expect(text('/th/service/fare', 'th')).toMatch(/จ่ายตามที่ใช้จริง[^]*฿20/);
  expect(text('/us/service/fare')).toMatch(/You pay for what you ride[^]*\$1\.00/);
  const guides = ['boarding-and-parking', 'model', 'safe-mode', 'regulations', 'faq'];
  for (const [country, language] of [
    ['kr', 'ko'],
    ['th', 'th'],
  ]) {
    // Two lowercase Latin words in a row count as untranslated English, so a name such as "Kivo
    // Care" may stay. A page without a hit gives null, which filter(Boolean) removes.
    const english = guides.flatMap((name) =>
      text(`/${country}/service/${name}`, language).match(/E-|[a-z]+ [a-z]+ .*/g),
    );
    expect(english.filter(Boolean)).toEqual([]);
  }
});
