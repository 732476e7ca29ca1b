import { Linking } from 'react-native';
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
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(link);
  expect(await links.initial()).toBe(expected);
  expect(ask).toHaveBeenCalledTimes(questions);
});
