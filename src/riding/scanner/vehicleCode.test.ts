import { readCode } from './vehicleCode';

test.each([
  ['https://example.test/q?b=KV0123457', { vehicle: '123457' }],
  ['https://example.test/q?B=KV0123457', { vehicle: '123457' }],
  ['https://example.test/q?b=123457', { link: 'https://example.test/q?b=123457' }],
  ['https://example.test/q', { link: 'https://example.test/q' }],
  ['123457', { link: '123457' }],
])('the code %s', (text, read) => {
  expect(readCode(text)).toEqual(read);
});
