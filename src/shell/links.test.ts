/*
 * Checks how app links are written and read, and how App_Linking takes them when the app starts or
 * wakes. The first tests call the encoder and parser directly. The last two drive whole
 * App_Linking objects through a captured link listener and a fake clock, and count what reaches
 * the mocked HandleUrlSchemeQuery. These two share wake, leave, initial and the state inside the
 * links module, so they must run in this order.
 */
import { GetAppLog } from '../foundation/appLog';
import { SERVICE_ADDRESS as HOST } from '../foundation/settings';
import { links } from '../platform/links';
import { dispatch } from './actions/dispatcher';
import { HandleUrlSchemeQuery } from './actions/intakes';
import { App_Linking, EncodeAppUrl, ParseAppUrl } from './links';

jest.mock('./actions/dispatcher', () => ({ dispatch: jest.fn() }));
jest.mock('./actions/intakes', () => ({ HandleUrlSchemeQuery: jest.fn() }));
jest.mock('../script/engine/downloads', () => ({ DownloadDeepLinkingData: async () => undefined }));
// The span in which a repeated link is dropped runs on setTimeout, so the tests move the clock
// instead of waiting.
jest.useFakeTimers();

const MAIN = 'YWN0aW9uP3R5cGU9Tk9ORSZwcm9wZXJ0aWVzPXsibWVudUtleSI6Ik1haW4ifQ==';

test('links are written in base64, and a value may hold any sign', async () => {
  expect(EncodeAppUrl('action', { type: 'NONE', properties: { menuKey: 'Main' } })).toBe(`${HOST}/${MAIN}`);
  expect(EncodeAppUrl('')).toBeUndefined();
  // The signs %, & and + would end or change a value, so the encoder escapes them. An = may stay,
  // since a pair is cut at its first one only.
  const params = { properties: '{"url":"https://a.kr/?q=1&r=2+3%20%","t":"키보"}', message: '100% & +1 = ?' };
  expect(await ParseAppUrl(EncodeAppUrl('action', params))).toEqual({ urlType: 'action', params });
});

const menu = { urlType: 'action', params: { type: 'MESSAGE', menuKey: 'Main' } };
const none = { urlType: '', params: {} };
const json = '{"url":"https://a.kr/?q=1&r=2"}';
const withJson = { urlType: 'action', params: { properties: json } };

// Here undefined stands for a vehicle's code and the empty kind for text that is no app link. The
// border lies at seven characters: b=1234567 gives undefined, while b=123456 is passed on as a
// parameter. Base64 is read with or without its padding and after a leading question mark. The
// host is compared whole, so our own name in front of an @ does not match.
test.each<[string, unknown]>([
  [`${HOST}/action?type=MESSAGE&menuKey=Main`, menu],
  [`${HOST.toUpperCase()}/YWN0aW9uP3R5cGU9TUVTU0FHRSZtZW51S2V5PU1haW4`, menu],
  [`${HOST}/?YWN0aW9uP3R5cGU9TUVTU0FHRSZtZW51S2V5PU1haW4=`, menu],
  [`${HOST}/action?title=a+%2B+b%26c`, { urlType: 'action', params: { title: 'a + b&c' } }],
  [`${HOST}/action?properties=${encodeURIComponent(json)}`, withJson],
  [`${HOST}/action?properties=${encodeURIComponent(encodeURIComponent(json))}`, withJson],
  [`${HOST}/x?b=1234567`, undefined],
  [`${HOST}/action?b=123456`, { urlType: 'action', params: { b: '123456' } }],
  [`${HOST}/other?type=NONE`, none],
  [`${HOST}/l/Ab3_9xQw`, none],
  [`${HOST}/action?title=%E0%A`, none],
  [`${HOST}/`, none],
  ['https://evil.example/action?type=NONE', none],
  [`https://${HOST.replace(/^.*\//, '')}@evil.example/action?type=NONE`, none],
  ['1234', none],
])('%s is read as %j', async (url, expected) => {
  expect(await ParseAppUrl(url)).toEqual(expected);
});

// The key picks the script, and what is left, code=1234, fills it. An unknown key keeps the kind
// "script" but has null for params, which runs nothing.
test('a script link fills the script with its other parameters', async () => {
  const link = await ParseAppUrl(`${HOST}/script?key=VERIFY_CODE&code=1234`);
  expect(link).toMatchObject({ urlType: 'script', params: { appFunction: { props: { value: '1234' } } } });
  expect(await ParseAppUrl(`${HOST}/script?key=NOBODY`)).toEqual({ urlType: 'script', params: null });
});

const [a, b] = ['A', 'B'].map((menuKey) => `${HOST}/action?menuKey=${menuKey}`);
const initial = jest.spyOn(links, 'initial').mockResolvedValue(a);
/**
 * The module registers its listener once, however many App_Linking objects are mounted, so the
 * function caught in the first test also serves the second.
 */
let wake = (_link: string) => {};
jest.spyOn(links, 'onLink').mockImplementation((listener) => ((wake = listener), () => {}));
const taken = () =>
  jest.mocked(HandleUrlSchemeQuery).mock.calls.map(([params]) => (params as { menuKey: string }).menuKey);
let leave = () => {};

// A runs at 0 ms. At 500 its repeat is dropped and B runs, which restarts the second. At 1200 B is
// only 700 ms old and is dropped; at 1500 it is forgotten, so at 1600 it runs again.
test('a link is taken once in a second, also when it started the app', async () => {
  const linking = new App_Linking();
  leave = linking.extentionDidMount();
  await jest.advanceTimersByTimeAsync(500);
  wake(a);
  wake(b);
  await jest.advanceTimersByTimeAsync(700);
  // The second of the first link is over, that of the other is not.
  wake(b);
  await jest.advanceTimersByTimeAsync(400);
  wake(b);
  await jest.advanceTimersByTimeAsync(0);
  expect(taken()).toEqual(['A', 'B', 'B']);
  expect(GetAppLog()[0]).toMatchObject({ title: 'appWokeUp', message: HOST });

  expect(await linking.loadDeepLink(`${HOST}/script?key=QRSCAN`)).toBe(true);
  expect(dispatch).toHaveBeenCalledWith(expect.objectContaining({ sender: 'link' }));
  expect(await linking.loadDeepLink('no link')).toBe(false);
});

test('a link for which Android draws a new screen is taken once, though it is told twice', async () => {
  jest.mocked(HandleUrlSchemeQuery).mockClear();
  // With no screen mounted, the event still runs through the first object and is remembered as
  // early. The next screen gets the same link from initial(), finds it equal to early and skips
  // it.
  leave();
  wake(a);
  await jest.advanceTimersByTimeAsync(3000);
  leave = new App_Linking().extentionDidMount();
  await jest.advanceTimersByTimeAsync(3000);
  expect(taken()).toEqual(['A']);
  // Where the system has forgotten the old screen, the link comes once.
  leave();
  initial.mockResolvedValue(b);
  new App_Linking().extentionDidMount();
  await jest.advanceTimersByTimeAsync(0);
  wake(b);
  await jest.advanceTimersByTimeAsync(3000);
  wake(a);
  await jest.advanceTimersByTimeAsync(0);
  expect(taken()).toEqual(['A', 'B', 'A']);
});
