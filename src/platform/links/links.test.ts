import { Linking, Platform } from 'react-native';
import { links } from '.';
import { LINK_HOST, SHORT_LINKS } from '../../foundation/settings';

jest.mock('../../foundation/settings', () => ({
  ...jest.requireActual('../../foundation/settings'),
  LINK_HOST: 'https://links.example',
  SHORT_LINKS: 'https://short.example/s/',
}));

const LONG = `${LINK_HOST}/action?menuKey=Main`;
const KNOWN: Record<string, string> = { [`${SHORT_LINKS}known`]: LONG };

const ask = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
  const location = KNOWN[address as string];
  if (!location) throw new Error('no network');
  return { headers: new Headers({ location }) } as Response;
});

test.each([
  ['a short link', `${SHORT_LINKS}known`, LONG, 1],
  ['a short link without network', `${SHORT_LINKS}unknown`, `${SHORT_LINKS}unknown`, 1],
  ['a long link', LONG, LONG, 0],
  ['a link of another host', 'https://elsewhere.example/l/known', 'https://elsewhere.example/l/known', 0],
])('%s', async (_, link, expected, questions) => {
  ask.mockClear();
  const heard = jest.fn();
  const listen = jest.spyOn(Linking, 'addEventListener');
  links.onLink(heard);
  listen.mock.lastCall?.[1]({ url: link });
  await new Promise(setImmediate);
  expect(heard.mock.calls).toEqual([[expected]]);
  expect(ask).toHaveBeenCalledTimes(questions);
});

test("the link that has started an iPhone's app opens nothing again when its screen is made anew", async () => {
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(LONG);
  expect([await links.initial(), await links.initial()]).toEqual([LONG, null]);
  jest.replaceProperty(Platform, 'OS', 'android');
  expect(await links.initial()).toBe(LONG);
});
