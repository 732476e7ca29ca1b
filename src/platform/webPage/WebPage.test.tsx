import { render } from '@testing-library/react-native';
import { createRef } from 'react';
import { Platform } from 'react-native';
import { WebViewer } from '../../../OvRNLibrary/src/common/web/WebViewer';
import type { WebPageHandle } from './types';
import { WebPage } from './WebPage';

const mockView = jest.fn();
jest.mock('react-native-webview', () => ({
  WebView: (props: object) => {
    mockView(props);
    return null;
  },
}));
// Phones fetch the page's code when it is first needed.
jest.mock('.', () => jest.requireActual('./WebPage'));

test("a script sets up the phone's view, but neither what may load nor who hears the page", () => {
  const settings = { allowsBackForwardNavigationGestures: true, bounces: true, onMessage: 'none', source: {} };
  render(<WebViewer html="<p>" props={{ ...settings, originWhitelist: ['https://a.example'] }} />);
  expect(mockView).toHaveBeenLastCalledWith(
    expect.objectContaining({
      allowsBackForwardNavigationGestures: true,
      bounces: true,
      source: { html: '<p>' },
      originWhitelist: ['*'],
      onMessage: expect.any(Function),
      onShouldStartLoadWithRequest: expect.any(Function),
    }),
  );
});

test.each([
  ['https://bank.example/step', false, true],
  ['about:srcdoc', false, true],
  ['bankapp://pay?id=1', false, false],
  ['https://bank.example/step', true, false],
])('%s loads without a question where the top frame is %s: %s', (url, isTopFrame, isUnasked) => {
  render(<WebPage url="https://shop.example" mayLoad={(next) => next === 'https://shop.example'} />);
  const { onShouldStartLoadWithRequest } = mockView.mock.lastCall![0];
  expect(onShouldStartLoadWithRequest({ url, isTopFrame })).toBe(isUnasked);
});

test('on Android no page asks for what would end the logins of all others', () => {
  render(<WebPage url="https://notice.example" incognito />);
  expect(mockView.mock.lastCall![0].incognito).toBe(true);
  jest.replaceProperty(Platform, 'OS', 'android');
  render(<WebPage url="https://notice.example" incognito />);
  expect(mockView.mock.lastCall![0].incognito).toBe(false);
});

test('a page that the host refuses leaves a way out, also where the host has led elsewhere first; one behind it needs none', () => {
  const onError = jest.fn();
  const handle = createRef<WebPageHandle>();
  render(<WebPage ref={handle} url="https://notice.example" onError={onError} />);
  const { onHttpError, onLoadEnd } = mockView.mock.lastCall![0];
  const nativeEvent = { url: 'https://notice.example/gone', statusCode: 404 };
  for (const _ of ['opened', 'asked for again']) {
    onHttpError({ nativeEvent });
    onLoadEnd({ nativeEvent });
    handle.current?.reload();
  }
  onLoadEnd({ nativeEvent });
  onHttpError({ nativeEvent });
  expect(onError.mock.calls).toEqual([['404'], ['404']]);
});
