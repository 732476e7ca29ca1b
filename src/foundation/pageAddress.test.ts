import { isAllowedPage } from './pageAddress';
import { SetScriptDocument } from './scriptDocument';

jest.mock('./settings', () => ({
  ...jest.requireActual('./settings'),
  PAGE_HOSTS: ['https://web.example', 'https://api.example:8443/v1', 'http://test.example', 'https://Help.example/'],
}));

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

test('a service that has moved names its new hosts in the document', () => {
  SetScriptDocument({ SERVER_INFO: { page_hosts: ['https://moved.example', 'http://open.example', 17] } });
  const pages = [
    'https://moved.example/kr/cs',
    'http://open.example/',
    'https://web.example/',
    'https://other.example/',
  ];
  expect(pages.map(isAllowedPage)).toEqual([true, false, true, false]);
});
