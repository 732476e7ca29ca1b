/*
 * Drives the viewers through the real `AppNavigator`, from opening a page to its last callback.
 * Each test starts with only the main page open and fake timers running; steps go through `doing`,
 * which also lets the transitions finish. The results are read from the names of the open pages,
 * from the callbacks and from the closers that the opening functions return. Page numbers in the
 * expected names count separately for each kind of viewer.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { FillToolkitHost, type Navigation } from '../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowActionSheet } from '../../OvRNLibrary/src/common/popups/actionSheet';
import { APP_TEXT } from '../foundation/words/texts';
import { backKey } from '../platform/backKey';
import { AppNavigator } from './AppNavigator';
import { SetRightButtonFn } from './bindButtons';
import type { Handle } from './Handle';
import { GetCurNavigation, GetLastRouteName, GoMain, NavigationGoBack, SetRootNavigation } from './registry';
import { mountedButtons, RenderTitleButton } from './titleButtons';
import { toolkitEntries } from './toolkitEntries';
import {
  GetPopupViewerStackCount,
  GetStackViewerStackCount,
  ResetStackViewStack,
  ShowPopupViewer,
  ShowStackViewer,
  ShowTitlePopupViewer,
  ShowWebpageViewer,
} from './viewers';

function Main({ navigation }: { navigation: Navigation }) {
  // The state initializer runs during the first drawing, so the root navigation is set before a
  // test opens anything without naming a navigation.
  useState(() => SetRootNavigation(navigation));
  return <Text>Main</Text>;
}

/**
 * The fixed `componentName` makes all pages with this screen alike but for their title, which is
 * what tells 'x' from 'y' in the tests below.
 */
class Hosted extends SafeMountComponent<{
  name?: string;
  navigation: Navigation;
  closeFn: (result?: unknown) => void;
}> {
  static componentName = 'Hosted';
  didMount = () => SetRightButtonFn(this as never);
  render = () => <Text>{this.props.name}</Text>;
}

const openNames = () => (GetCurNavigation() as Handle).pages.map(({ name }) => name).join(' ');
/**
 * Two seconds outlast the 300 to 400 ms of the page transitions.
 */
const settle = () => act(() => jest.advanceTimersByTime(2_000));

/**
 * The asynchronous `act` lets pending promises run before the timers move on. Without it, a
 * closing that awaits its opener would not have gone back yet.
 */
async function doing<T>(step: () => T): Promise<T> {
  let result!: T;
  await act(async () => {
    result = step();
  });
  settle();
  return result;
}

/**
 * `more` is spread last, so a test can override the properties as well.
 */
const stack = (title: string, more = {}) =>
  doing(() => ShowStackViewer({ Screen: Hosted, title, properties: { name: title }, ...more }));

// The fake timers have to be in place before the drawing, or timers started by it would run on the
// real clock.
beforeEach(async () => {
  jest.useFakeTimers();
  render(<AppNavigator first="Main" Screen={Main} />);
  settle();
});

afterEach(() => {
  // Or the next test's first press would count as a second one.
  settle();
  jest.useRealTimers();
});

test('an open stacked page comes back instead of opening twice, and what lay above it closes', async () => {
  const onClosed = jest.fn();
  const onStacked = jest.fn();
  await stack('x', { onStacked });
  await stack('y', { onClosed });
  await doing(() => ShowPopupViewer({ Screen: Hosted }));
  // A popup reports this common route name, while its page is named with a number, as in
  // 'PopupViewer1'.
  expect(GetLastRouteName()).toBe('PopupView');
  // Whoever has covered the app until the page shows has to hear of it.
  const again = { componentDidMountFn: jest.fn(), componentWillUnmountFn: jest.fn() };
  expect(await stack('x', again)).toBeUndefined();
  expect(openNames()).toBe('Main StackViewer1');
  const heard = () => Object.values(again).map(({ mock }) => mock.calls.length);
  // The order is mounted, then unmounted. The page was open already, so the first callback is
  // called by `ShowStackViewer` itself and the second waits until the page closes.
  expect(heard()).toEqual([1, 0]);
  expect(onClosed).toHaveBeenCalledTimes(1);
  // Still a single call: the page came back without mounting again.
  expect(onStacked.mock.calls).toEqual([[1]]);
  expect([GetStackViewerStackCount(), GetPopupViewerStackCount()]).toEqual([1, 0]);
  // Going to the main page closes the stacked one, which brings the waiting unmount callback, and
  // calls the mount callback passed along once more.
  await doing(() => GetCurNavigation()?.navigate('Main', { componentDidMountFn: again.componentDidMountFn }));
  expect(heard()).toEqual([2, 1]);
});

test('several pages opened in one go are all there, and the back key closes them one by one', async () => {
  // All three open before anything is drawn again, so each has to build on the pages left by the
  // one before. If it started from the drawn pages, only the last would remain.
  await doing(() => {
    ShowPopupViewer({ Screen: Hosted });
    ShowStackViewer({ Screen: Hosted, title: 'x' });
    ShowPopupViewer({ Screen: Hosted, modal: true });
  });
  expect(openNames()).toBe('Main PopupViewer1 StackViewer1 PopupViewer2');
  await doing(() => backKey.press());
  // The popup on top is modal and holds the back key, so nothing has closed. `NavigationGoBack`
  // still closes it.
  expect(openNames()).toBe('Main PopupViewer1 StackViewer1 PopupViewer2');
  await doing(() => NavigationGoBack());
  await doing(() => backKey.press());
  expect(openNames()).toBe('Main PopupViewer1');
  await doing(() => backKey.press());
  // On the main page alone the press is reported as not handled.
  expect(await doing(() => backKey.press())).toBe(false);
});

test('an eleventh popup is refused without a trace', async () => {
  const show = () => ShowPopupViewer({ Screen: Hosted, ref });
  const ref = jest.fn();
  for (let count = 0; count < 10; count++) await doing(show);
  expect(await doing(show)).toBeUndefined();
  // Ten popups, and ten calls of `ref`: the refused request never reached it.
  expect([GetPopupViewerStackCount(), ref.mock.calls.length]).toEqual([10, 10]);
  await doing(() => GoMain());
  expect(GetPopupViewerStackCount()).toBe(0);
  // With the others closed, the same request gets a closer again, so the refusal leaves no lasting
  // state.
  expect(await doing(show)).toBeInstanceOf(Function);
});

test('a closer closes its own viewer under the page above, once, and hands over the result', async () => {
  const closeFn = jest.fn();
  const close = await stack('x', { closeFn });
  await stack('y');
  // Both calls come before the page has gone; the viewer takes the first and drops the second.
  await doing(() => {
    close?.('result');
    close?.('again');
  });
  // The upper page keeps its number 2 although number 1 is free now.
  expect(openNames()).toBe('Main StackViewer2');
  await doing(() => close?.('late'));
  expect(closeFn.mock.calls).toEqual([['result']]);
});

test('a popup waits for its opener before it closes, and reports when it has gone', async () => {
  let finish = () => {};
  // The promise stays open until the test calls `finish`, which holds the popup between handing
  // over its result and going back.
  const waits = new Promise<void>((resolve) => {
    finish = resolve;
  });
  const order: string[] = [];
  const close = await doing(() =>
    ShowPopupViewer({ Screen: Hosted, closeFn: () => waits, onClosed: () => order.push('closed') }),
  );
  await doing(() => close?.());
  expect(openNames()).toBe('Main PopupViewer1');
  await doing(finish);
  expect(openNames()).toBe('Main');
  await stack('x', { onClosed: () => order.push('page gone') });
  await doing(() => NavigationGoBack({ onFinished: () => order.push('finished') }));
  // `onFinished` comes after the `onClosed` of the page that went.
  expect(order).toEqual(['closed', 'page gone', 'finished']);
});

test('a forced level closes the pages from there up and mounts a fresh one', async () => {
  await stack('x');
  await stack('y');
  const onStacked = jest.fn();
  // Level 1 replaces the stacked pages from the first on, here both. Their numbers are free again,
  // so the new page is StackViewer1 and reports level 1.
  await stack('z', { forceStackCount: 1, onStacked });
  expect([openNames(), onStacked.mock.calls]).toEqual(['Main StackViewer1', [[1]]]);
});

test('after a reset the next page takes the place of all stacked ones, even of one like it', async () => {
  await stack('x');
  await stack('y');
  ResetStackViewStack();
  // A closer instead of undefined shows that a new page was opened. While a reset is pending, the
  // search for an open page like it is skipped.
  expect(await stack('x')).toBeInstanceOf(Function);
  expect(openNames()).toBe('Main StackViewer1');
  // The reset was used up by the page before, so this one stacks on top as usual.
  await stack('y');
  expect(openNames()).toBe('Main StackViewer1 StackViewer2');
});

// Without `componentName` and `screenName` the function itself goes into the page key. The two
// arrow functions look alike but are different objects, so the equal titles do not matter.
test('screens without a name of their own are told apart', async () => {
  const open = (Screen: () => null) => doing(() => ShowStackViewer({ Screen, title: 'x' }));
  await open(() => null);
  await open(() => null);
  expect(openNames()).toBe('Main StackViewer1 StackViewer2');
});

test('the same title popup opens once in a row, and again after one has closed', async () => {
  const show = () => ShowTitlePopupViewer({ Screen: Hosted, title: 't' });
  await doing(show);
  const refused = await doing(show);
  // The refused call still returns a function, but one that does nothing: the popup opened first
  // has to stay.
  refused();
  expect(openNames()).toBe('Main TitlePopupViewer1');
  // Unmounting the popup resets the record of the last title, without which the next call would be
  // refused too.
  await doing(() => GoMain());
  await doing(show);
  expect(openNames()).toBe('Main TitlePopupViewer1');
});

describe('what cannot be drawn', () => {
  const Broken = () => {
    throw new Error('no such form');
  };
  const gone = jest.fn();
  // React logs errors thrown while drawing, even caught ones; the mock keeps them out of the test
  // output.
  beforeEach(() => jest.spyOn(console, 'error').mockImplementation(() => {}));
  afterEach(() => jest.restoreAllMocks());

  // The header lies outside the hosted screen and stacked pages have a back button by default, so
  // the page may stay open and empty.
  test('leaves its page empty, with a back button', async () => {
    const onClosed = jest.fn();
    await doing(() => ShowStackViewer({ Screen: Broken, title: 'Terms', onClosed }));
    expect([screen.getByText('Terms'), openNames()]).toEqual([expect.anything(), 'Main StackViewer1']);
    fireEvent.press(screen.getByLabelText(APP_TEXT('APP_COMMON', 'BUTTON', 'RETURN')));
    settle();
    expect([openNames(), onClosed.mock.calls.length]).toEqual(['Main', 1]);
  });

  test('costs a header only the part that is broken', async () => {
    const record = { text: 'no element' };
    // A plain record cannot be drawn as an element. The properties also become page parameters,
    // which is how these three reach the header.
    const properties = { headerTitle: record, leftButton: record, rightButton: record };
    await doing(() => ShowStackViewer({ Screen: Hosted, title: 'Terms', properties }));
    expect(screen.getByText('Terms')).toBeTruthy();
    fireEvent.press(screen.getByLabelText(APP_TEXT('APP_COMMON', 'BUTTON', 'RETURN')));
    settle();
    expect(openNames()).toBe('Main');
  });

  // None of these offers a back button, and two are modal as well, so the failed drawing itself
  // has to close the page. `onClosed` must still be called, and only once.
  test.each([
    ['popup', () => ShowPopupViewer({ Screen: Broken, modal: true, onClosed: gone })],
    ['page without a header', () => ShowStackViewer({ Screen: Broken, hideHeader: true, onClosed: gone })],
    ['sheet', () => ShowActionSheet({ child: <Broken />, modal: true, onClosed: gone })],
  ])('takes its %s along, which nobody could close', async (_, show) => {
    gone.mockClear();
    // The action sheet belongs to the toolkit, which opens pages through the functions filled in
    // here.
    FillToolkitHost(toolkitEntries);
    await doing(show);
    settle();
    expect([openNames(), gone.mock.calls.length]).toEqual(['Main', 1]);
  });
});

test.each(['', 'javascript:alert(1)', 'file:///etc/hosts', 'terms'])(
  'a web page at "%s" opens nothing',
  async (url) => {
    // A refused address also gives a function, one that does nothing, so only the page list below
    // shows that no page opened.
    expect(await doing(() => ShowWebpageViewer({ title: 't', url }))).toBeInstanceOf(Function);
    expect(openNames()).toBe('Main');
  },
);

test('a header button calls the function of the hosted screen that it names', async () => {
  const rightButton = RenderTitleButton({ materialIconName: 'clear', functionName: 'closeFn', label: 'Leave' });
  const pressed = jest.fn();
  // The button finds its function by name on the mounted screen, so the subclass puts a mock in
  // the place of the inherited `closeFn`.
  class Page extends Hosted {
    closeFn = pressed;
  }
  await doing(() => ShowStackViewer({ Screen: Page, title: 'x', properties: { rightButton } }));
  fireEvent.press(screen.getByLabelText('Leave'));
  expect(pressed).toHaveBeenCalledTimes(1);
});

test('a header button takes several changes at once, and a new one keeps nothing of the one before', async () => {
  const old = jest.fn();
  const fresh = jest.fn();
  const button = (pressFn: () => void) => RenderTitleButton({ materialIconName: 'clear', label: 'Leave', pressFn });
  const leave = () => screen.getByLabelText('Leave');
  await stack('x', { rightButton: button(old) });
  // Index 0 is the main page, so 1 is the stacked one.
  const page = (GetCurNavigation() as Handle).pages[1];
  // The three changes come before the next drawing. If each started from the drawn state, the last
  // would undo the first and the button would be enabled again.
  await doing(() => {
    const [mounted] = mountedButtons(page.params.rightButton) ?? [];
    mounted.setEnable(false);
    mounted.setVisible(false);
    mounted.setButtonState({ iconSize: 12 });
  });
  expect(leave()).toBeDisabled();
  // Only the parameter changes; the page stays mounted. The new button must not inherit the
  // disabled state, or the press below would do nothing.
  await doing(() =>
    (GetCurNavigation() as Handle).change((pages) =>
      pages.map((each) => ({ ...each, params: { ...each.params, rightButton: button(fresh) } })),
    ),
  );
  fireEvent.press(leave());
  expect([old.mock.calls.length, fresh.mock.calls.length]).toEqual([0, 1]);
});
