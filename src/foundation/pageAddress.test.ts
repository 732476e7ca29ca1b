/*
 * Checks which addresses count as the service's own pages, from three sources: the hosts in the
 * settings, the backend in use and the hosts named in the script document. Stored records and the
 * script document are shared by the tests.
 */
import { isAllowedPage } from './pageAddress';
import { SetScriptDocument } from './scriptDocument';
import { InitialLoadLocalStorage, SetLocalStorageValue } from './stored/records';

// Jest hoists this above the imports, which matters because `pageAddress` works out its own
// origins once, on loading.
jest.mock('./settings', () => ({
  ...jest.requireActual('./settings'),
  PAGE_HOSTS: ['https://web.example', 'https://api.example:8443/v1', 'http://test.example', 'https://Help.example/'],
}));

beforeAll(() => InitialLoadLocalStorage());

test.each([
  ['https://web.example/kr/cs', true],
  ['https://api.example:8443/api/v1/faqs/3', true],
  ['https://help.example:443/?q', true],
  ['https://api.example/api/v1/faqs/3', false],
  ['http://web.example/kr/cs', false],
  ['http://test.example/', false],
  ['https://web.example.other.example/', false],
  ['https://web.example@other.example/', false],
  ['http://localhost:4010/kr/cs', false],
])('of the named hosts only secure pages are own ones: %s, %s', (address, isOwn) => {
  expect(isAllowedPage(address)).toBe(isOwn);
});

test('of the backends only the one in use has own pages', async () => {
  const at = (api: string) => ({ base_url: { api } });
  SetScriptDocument({
    API_ENDPOINT: {
      production: at('https://api.example/v1'),
      test: at('https://test.example'),
      pre: at('http://pre.example'),
    },
  });
  const pages = ['https://api.example/faqs/3', 'https://test.example/faqs/3', 'http://pre.example/faqs/3'];
  expect(pages.map(isAllowedPage)).toEqual([true, false, false]);
  await SetLocalStorageValue('SERVER_TYPE', 'test');
  expect(pages.map(isAllowedPage)).toEqual([false, true, false]);
  // Without a value the key is removed, so the choice of backend does not reach the next test.
  await SetLocalStorageValue('SERVER_TYPE');
});

test('a service that has moved names its new hosts in the document', () => {
  // The number 17 yields no origin and so matches nothing.
  SetScriptDocument({ SERVER_INFO: { page_hosts: ['https://moved.example', 'http://open.example', 17] } });
  const pages = [
    'https://moved.example/kr/cs',
    'http://open.example/',
    'https://web.example/',
    'https://other.example/',
  ];
  expect(pages.map(isAllowedPage)).toEqual([true, false, true, false]);
});
