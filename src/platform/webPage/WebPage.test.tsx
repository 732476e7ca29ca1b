import { render } from '@testing-library/react-native';
import { WebViewer } from '../../../OvRNLibrary/src/common/web/WebViewer';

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
