import { isAllowedPage } from './pageAddress';

jest.mock('./settings', () => ({
  ...jest.requireActual('./settings'),
  WEB_HOST: 'https://web.example',
  API_HOSTS: { live: 'https://api.example:8443/v1', test: 'http://test.example' },
  PAGE_HOSTS: ['https://Help.example/'],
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
