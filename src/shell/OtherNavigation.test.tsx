/*
 * Runs the app's first navigator together with the second one, which lies over it, and checks what
 * is there after each step. `open` asks for the second navigator and puts a popup with a text on
 * it, `close` keeps the way to close each popup, and `shown` lists the texts that are present.
 * Steps go through `doing`, which also lets the timers run, and both navigators are mounted anew
 * before each test.
 */
import { act, render, screen } from '@testing-library/react-native';
import { useContext, useState, type ReactElement } from 'react';
import { Text } from 'react-native';
import type { Navigation } from '../../OvRNLibrary/src/common/base/host';
import { ExcuteAppFunction } from '../foundation/appFunctions';
import { IsInitialize } from '../foundation/points';
import { AppNavigator } from '../navigation/AppNavigator';
import { GoMain, NavigationGo, SetRootNavigation } from '../navigation/registry';
import { ShowPopupViewer, ShowStackViewer } from '../navigation/viewers';
import { Seen } from '../platform/appState/seen';
import { scriptWorld } from '../script/engine/fixture';
import { hideOtherNavigation, leaveOtherNavigation, showOtherNavigation } from '../script/view/otherNavigation';
import { App_OtherNavigation } from './OtherNavigation';

function Main({ navigation }: { navigation: Navigation }) {
  // The initialiser of a state runs once, during the first render, so the navigation is registered
  // before any effect runs and not again on later renders. The state itself is not used.
  useState(() => SetRootNavigation(navigation));
  const isSeen = useContext(Seen);
  return (
    <>
      <Text>Main</Text>
      {isSeen && <Text>Seen</Text>}
    </>
  );
}
const Scanner = () => <Text>Scanner</Text>;

/**
 * The result follows the order of this list, not the order of opening or stacking. Hidden elements
 * count too, as a page may be covered and still be there.
 */
const shown = () =>
  ['Main', 'Scanner', 'First', 'Second'].filter((text) => screen.queryByText(text, { includeHiddenElements: true }));

/** What closes the popups that are open, by their texts. */
const close: Record<string, (() => void) | undefined> = {};

/** Opens as the popups of the app do. */
async function open(text: string): Promise<void> {
  const navigation = await showOtherNavigation();
  // There is no navigation if the second navigator was hidden before it was ready. Then no popup
  // opens and `close` gets no entry.
  if (!navigation) return;
  const Element = () => <Text>{text}</Text>;
  // Each popup that got the navigator gives it up again when it unmounts; once the last has done
  // so, the navigator can hide.
  close[text] = ShowPopupViewer({ navigation, Element, componentWillUnmountFn: leaveOtherNavigation });
}

async function doing(step: () => void): Promise<void> {
  // Two separate rounds: the first carries out the step and lets its promises and effects settle,
  // so that the timers they set exist before the second moves the clock on.
  await act(async () => step());
  await act(async () => jest.advanceTimersByTime(2_000));
}

beforeAll(() => void scriptWorld());
beforeEach(async () => {
  // Microtasks stay real, so work queued that way runs without the clock being moved.
  jest.useFakeTimers({ doNotFake: ['queueMicrotask'] });
  const { renderOtherNavigation } = new App_OtherNavigation({});
  render(
    <>
      <AppNavigator first="Main" Screen={Main} screens={{ Scanner: { Screen: Scanner } }} />
      {renderOtherNavigation()}
    </>,
  );
  // An empty step, which lets the first mount settle before a test begins.
  await doing(() => {});
});
afterEach(() => jest.useRealTimers());

test('of popups that are asked for at once, or while another closes, none is lost', async () => {
  await doing(() => {
    void open('First');
    void open('Second');
  });
  expect(shown()).toEqual(['Main', 'First', 'Second']);
  await doing(() => close.Second?.());
  expect(shown()).toEqual(['Main', 'First']);
  await doing(() => {
    // The closing popup is still on its way out when the next is asked for, so the navigator must
    // not hide under the new one.
    close.First?.();
    void open('Second');
  });
  expect(shown()).toEqual(['Main', 'Second']);

  await doing(() => close.Second?.());
  expect(shown()).toEqual(['Main']);
  // An empty navigator would still take every touch.
  expect(IsInitialize('HIDE_OTHER_NAVIGATION')).toBe(true);
});

test('who waits for a navigator that hides before it is there goes on without it', async () => {
  const went = jest.fn();
  await doing(() => {
    void showOtherNavigation().then(went);
    hideOtherNavigation();
  });
  // The promise settles exactly once and with undefined, so a waiting caller is neither stuck nor
  // handed a navigator that has gone.
  expect(went.mock.calls).toEqual([[undefined]]);
});

test('a popup that the next screen asks for, while the last one is still there with its own, opens on the next one', async () => {
  await doing(() => void open('First'));
  const next = new App_OtherNavigation({});
  // Has to be taken before the next render, after which `screen` stands for the new tree.
  const { unmount } = screen;
  render(next.renderOtherNavigation() as ReactElement);
  await doing(() => void open('Second'));
  await doing(unmount);
  // `Main` is missing because the new tree holds only a second navigator; the first one went with
  // the old tree.
  expect(shown()).toEqual(['Second']);
});

test('a page that fades is seen until the next one has come up below it, but nothing opens there any more', async () => {
  await doing(() => void open('First'));
  // Goes without `doing`, so the clock stands still and the test can see the state before the fade
  // has run.
  await act(async () => ExcuteAppFunction('ShowOtherNavigation', { fades: true }));
  // The popup is still drawn, yet the navigator already counts as hidden.
  expect([shown(), IsInitialize('HIDE_OTHER_NAVIGATION')]).toEqual([['Main', 'First'], true]);
  await doing(() => NavigationGo({ screenName: 'Scanner' }));
  expect(shown()).toEqual(['Main', 'Scanner']);
});

test('a page that only the first navigator has opens there, below the popup', async () => {
  await doing(() => void open('First'));
  await doing(() => NavigationGo({ screenName: 'Scanner' }));
  expect(shown()).toEqual(['Main', 'Scanner', 'First']);
});

test('the home knows when nobody sees it: below a page of either navigator, but not below a popup', async () => {
  // Each step starts from what the one before it left open, so their order matters.
  const steps: [string, () => void][] = [
    ['a popup', () => void open('First')],
    ['a page below it', () => NavigationGo({ screenName: 'Scanner' })],
    ['none', () => GoMain()],
    [
      'a page over all',
      () => void showOtherNavigation().then((navigation) => ShowStackViewer({ navigation, Screen: Scanner })),
    ],
    ['none again', hideOtherNavigation],
  ];
  const seen: string[] = [];
  for (const [name, step] of steps) {
    await doing(step);
    // Notes the steps after which the home counts as seen. The two that are absent from the
    // expected list are those that put a page over it.
    if (screen.queryByText('Seen', { includeHiddenElements: true })) seen.push(name);
  }
  expect(seen).toEqual(['a popup', 'none', 'none again']);
});
