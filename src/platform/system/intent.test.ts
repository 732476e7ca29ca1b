import { isDangerousAddress } from './address';
import { linkOfIntent } from './intent';

test.each([
  ['intent://pay?id=1#Intent;scheme=bank;package=com.bank;end', 'bank://pay?id=1'],
  ['intent:pay?id=1&to=%E0%B8#Intent;package=com.bank;scheme=bank;end', 'bank:pay?id=1&to=%E0%B8'],
  ['intent:bank://pay?id=1#Intent;package=com.bank;end;', 'bank://pay?id=1'],
  ['intent://pay#Intent;package=com.bank;end', null],
  ['intent:javascript:alert(1)#Intent;package=com.bank;end', null],
  ['intent://pay#Intent;scheme=java script;end', null],
  ['intent://sdcard/login#Intent;scheme=FILE;end', null],
  ['https://bank.example/pay', null],
])('%s opens %s', (address, link) => {
  expect(linkOfIntent(address)).toBe(link);
});

test.each([
  ['javascript:alert(1)', true],
  [' Java\nScript\t:alert(1)', true],
  ['\u0001data:text/html,x', true],
  ['file:///etc/hosts', true],
  ['content://media', true],
  ['blob:https://kivo.test/1', true],
  ['//evil.example/pay', true],
  ['\\t/pay', true],
  ['https://kivo.test/?next=javascript:1', false],
  ['tel:0200000000', false],
  ['bank://pay?id=1', false],
])('%j is dangerous: %s', (address, expected) => {
  expect(isDangerousAddress(address)).toBe(expected);
});
