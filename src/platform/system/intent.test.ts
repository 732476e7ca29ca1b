import { linkOfIntent } from './intent';

test.each([
  ['intent://pay?id=1#Intent;scheme=bank;package=com.bank;end', 'bank://pay?id=1'],
  ['intent:pay?id=1&to=%E0%B8#Intent;package=com.bank;scheme=bank;end', 'bank:pay?id=1&to=%E0%B8'],
  ['intent://pay#Intent;package=com.bank;end', null],
  ['intent://pay#Intent;scheme=java script;end', null],
  ['https://bank.example/pay', null],
])('%s opens %s', (address, link) => {
  expect(linkOfIntent(address)).toBe(link);
});
