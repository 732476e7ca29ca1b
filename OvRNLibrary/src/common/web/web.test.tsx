/*
 * Tests the web viewer with its message bridge, and the rules that sort addresses. A mock replaces
 * the web page: it keeps the props it was drawn with, which the tests call as a real page would,
 * and records what is posted to it.
 */
import { act, fireEvent, render } from '@testing-library/react-native';
import type { WebPageProps } from '../../../../src/platform/webPage/types';
import { SendDataToWebViewer, SetWebViewerMessageHandler, type PageMessageHandler } from './bridge';
import { addressPurpose, SetWebViewerUrlCachingDate, withCachingText } from './pageRules';
import { WebViewer } from './WebViewer';

// Only the list of hosts is replaced; the other settings stay real. Jest lifts this call above the
// imports, so the modules under test already see the new list.
jest.mock('../../../../src/foundation/settings', () => ({
  ...jest.requireActual('../../../../src/foundation/settings'),
  PAGE_HOSTS: ['https://pages.kivo.test'],
}));

/**
 * Jest lets a lifted mock factory use outer variables only if their names begin with `mock`.
 */
const mockPosted: string[][] = [];
let mockPages: WebPageProps[] = [];
jest.mock('../../../../src/platform/webPage', () => ({
  WebPage: (props: WebPageProps) => {
    const { useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
    // A redraw replaces the entry with the same address, so a lookup finds the latest props.
    mockPages = [...mockPages.filter(({ url }) => url !== props.url), props];
    useImperativeHandle(props.ref, () => ({
      post: (text: string, origin = '*') => void mockPosted.push([props.url ?? '', text, origin]),
      reload() {},
      goBack() {},
      run() {},
    }));
    return null;
  },
}));

const OWN = 'https://pages.kivo.test/ask';
const FOREIGN = 'https://elsewhere.test/ask';

beforeEach(() => {
  mockPosted.length = 0;
  mockPages = [];
});

/**
 * `page` picks the viewer by the address it was opened with; `url` is the address the message
 * comes from. The two may differ.
 */
const say = (page: string, url: string, text = '{"action":"GET_USER_INFO"}') =>
  act(() => mockPages.find((props) => props.url === page)?.onMessage?.({ text, url }));

/**
 * Without the caching text the page gets the address unchanged, which `say` relies on to find it.
 */
const open = (url: string, props = {}) => render(<WebViewer url={url} useCachingDate={false} {...props} />);

test('a message is answered to the page that asked, although another viewer lies above it', () => {
  let answer: Parameters<PageMessageHandler>[3] = () => {};
  SetWebViewerMessageHandler((_navigation, _message, _url, reply) => (answer = reply));
  open(OWN);
  say(OWN, OWN);
  // This viewer is now the target for unasked data, but the reply is still bound to the first page
  // and its origin.
  open(`${OWN}/2`);
  answer({ userid: '17' });
  expect(mockPosted).toEqual([[OWN, '{"userid":"17"}', 'https://pages.kivo.test']]);
});

test('only pages on the list are heard and answered, whatever may be shown', () => {
  const handler = jest.fn();
  SetWebViewerMessageHandler(handler);
  open(FOREIGN, { props: { originWhitelist: ['https://*'] } });
  const page = mockPages[0];
  expect(page.mayLoad?.(FOREIGN)).toBe(true);
  // Gives the viewer an origin. Otherwise `SendDataToWebViewer` would stop at the missing origin
  // and never reach the check against the list.
  act(() => page.onLoadStart?.(FOREIGN));
  say(FOREIGN, FOREIGN);
  say(FOREIGN, '');
  say(FOREIGN, OWN, 'no json');
  // What stands before the "@" is user information; the host is `elsewhere.test`.
  say(FOREIGN, 'https://pages.kivo.test@elsewhere.test/');
  SendDataToWebViewer({ sign: 'secret' });
  expect(handler).not.toHaveBeenCalled();
  expect(mockPosted).toEqual([]);
});

test('a viewer with a handler of its own leaves the app-wide one alone', () => {
  const handler = jest.fn();
  const onMessage = jest.fn();
  SetWebViewerMessageHandler(handler);
  open(OWN, { onMessage });
  say(OWN, OWN, '{"buttonKey":"agree","enable":true}');
  expect(onMessage.mock.calls[0][1]).toEqual({ buttonKey: 'agree', enable: true });
  expect(handler).not.toHaveBeenCalled();
});

test('a page without a header can be left while it loads slowly and when it does not come', () => {
  jest.useFakeTimers();
  const closeFn = jest.fn();
  const navigation = { state: { params: { hideHeader: true } } } as never;
  const screen = open(OWN, { closeFn, navigation });
  const wait = () => act(() => jest.advanceTimersByTime(6000));
  // The failure page draws retry first and return last, so the last button is the way back in both
  // states.
  const way = () => screen.queryAllByRole('button').at(-1);
  // These first props stay usable after redraws, as the handlers called here are fields of the
  // viewer.
  const [page] = mockPages;
  expect(way()).toBeUndefined();
  wait();
  fireEvent.press(way()!);
  // The end of loading clears the slow state, and the button goes with it.
  act(() => page.onLoadEnd?.(OWN));
  expect([way(), closeFn.mock.calls.length]).toEqual([undefined, 1]);

  // Phones report the end of the loading after the failure, too.
  act(() => {
    page.onError?.('offline');
    page.onLoadEnd?.(OWN);
  });
  // The failure also stopped the waiting time, so these six seconds do not turn "failed" into
  // "slow".
  wait();
  fireEvent.press(way()!);
  expect(closeFn).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

// In the last case the question mark belongs to the fragment, so the address has no query yet and
// the text starts one.
test.each([
  ['https://a.test/p', 'https://a.test/p?20240101'],
  ['https://a.test/p?lang=en#end', 'https://a.test/p?lang=en&20240101#end'],
  ['https://a.test/p#?', 'https://a.test/p?20240101#?'],
])('the caching text joins %s', (url, expected) => {
  SetWebViewerUrlCachingDate('20240101');
  SetWebViewerUrlCachingDate('');
  expect(withCachingText(url)).toBe(expected);
});

// The ending is what follows the last dot, in lower case: `terms.PDF` gives `pdf`, but
// `terms.pdf?v=2` gives `pdf?v=2` and is no match.
test.each([
  [OWN, 'load'],
  [`${OWN}/terms.PDF`, 'share'],
  [`${OWN}/terms.pdf?v=2`, 'load'],
  [FOREIGN, 'system'],
  ['https://let.in.test/', 'load'],
  ['https://let.in.test.elsewhere.test/', 'system'],
  ['http://let.in.test/', 'system'],
  ['tel:0200000000', 'system'],
  ['about:blank', 'load'],
  ['javascript:alert(1)', 'refuse'],
  [' JavaScript:alert(1)', 'refuse'],
  ['data:text/html,x', 'refuse'],
  ['file:///etc/hosts', 'refuse'],
  ['content://media', 'refuse'],
  ['blob:https://pages.kivo.test/1', 'refuse'],
  ['/relative', 'refuse'],
])('%s: %s', (url, purpose) => {
  const isListed = (address: string) => address.startsWith('https://pages.kivo.test/');
  // A pattern without "*" must equal the whole origin, so neither a longer host nor `http` fits
  // the first one.
  const originWhitelist = ['https://let.in.test', 'intent://*'];
  expect(addressPurpose(url, { isListed, originWhitelist, shareExts: ['pdf'] })).toBe(purpose);
});
