import { Linking, Platform } from 'react-native';
import { isDangerousAddress } from './address';
import { readIntent } from './intent';

test.each([
  ['intent://pay?id=1#Intent;scheme=bank;package=com.bank;end', { link: 'bank://pay?id=1', app: 'com.bank' }],
  [
    'intent:pay?id=1&to=%E0%B8#Intent;package=com.bank;scheme=bank;end',
    { link: 'bank:pay?id=1&to=%E0%B8', app: 'com.bank' },
  ],
  ['intent:bank://pay?id=1#Intent;end;', { link: 'bank://pay?id=1' }],
  ['intent://pay#Intent;package=com.bank;end', null],
  ['intent:javascript:alert(1)#Intent;package=com.bank;end', null],
  ['intent://pay#Intent;scheme=java script;end', null],
  ['intent://sdcard/login#Intent;scheme=FILE;end', null],
  ['https://bank.example/pay', null],
])('%s opens %j', (address, intent) => {
  expect(readIntent(address)).toEqual(intent);
});

test('nobody but the app that a payment names gets it', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const openIn = jest.fn(async (_app: string, _link: string) => {});
  Object.assign(globalThis.expo.modules, { SystemKit: { openIn } });
  const { system } = jest.requireActual<typeof import('.')>('.');
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const payment = 'intent://pay?id=1#Intent;scheme=bank;package=com.bank;end';
  expect(await system.openIntent(payment)).toBe(true);
  await system.openUrl(payment);
  openIn.mockRejectedValue(new Error('not installed'));
  expect(await system.openIntent(payment)).toBe(false);
  expect([openIn.mock.lastCall, open.mock.calls]).toEqual([['com.bank', 'bank://pay?id=1'], []]);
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
