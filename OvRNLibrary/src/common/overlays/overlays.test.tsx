import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { ActivityIndicator, Animated, Text, View } from 'react-native';
import { currentValue, moveValues } from './animate';
import { SetAppInstance, type AppInstance } from './appInstance';
import { BottomSheet } from './BottomSheet';
import { HideIndicator, RenderIndicator, showBusy, ShowIndicator, whileBusy } from './indicator';
import {
  CloseBottomSheet,
  GetBottomPadding,
  GetBottomSheetHeightValue,
  HideAllBottomSheet,
  RenderBottomSheet,
  ShowBottomSheet,
} from './sheets';
import { RenderToast, ShowToast, Toast } from './toast';
import { CloseTopMostPopup, RenderTopMostPopup, ShowTopMostPopup } from './topMostPopup';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  act(() => jest.runOnlyPendingTimers());
  jest.useRealTimers();
});

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

describe('busy layer', () => {
  const app: AppInstance = {};
  const show = (...args: Parameters<typeof ShowIndicator>) => act(() => ShowIndicator(...args));
  const hide = () => act(() => HideIndicator());
  const catchesTouches = () => app.disableTouch === true;

  beforeEach(() => {
    SetAppInstance(app);
    render(<View>{RenderIndicator(app)}</View>);
  });
  afterEach(() => {
    hide();
    pass(300);
    SetAppInstance(undefined);
  });

  test('a forced show takes over the time of the one before', () => {
    show(null, { timer: 5000 });
    show(null, { timer: 180000, force: true });
    pass(6000);
    expect(catchesTouches()).toBe(true);
    pass(175000);
    expect(catchesTouches()).toBe(false);
  });

  test('the end of a fade-out leaves a newer show alone', () => {
    show();
    hide();
    show();
    pass(1000);
    expect(catchesTouches()).toBe(true);
    hide();
    pass(250);
    expect(catchesTouches()).toBe(false);
  });

  test('shows do not nest, and an unforced one changes nothing', () => {
    show(null, { message: 'Unlocking' });
    show(null, { message: 'Something else', timer: 10 });
    pass(100);
    expect(screen.getByText('Unlocking')).toBeTruthy();
    hide();
    pass(250);
    expect(screen.queryByText('Unlocking')).toBeNull();
  });

  test('it is busy as long as one caller is, and nobody ends the layer of another', async () => {
    const text = () => screen.queryByText(/ing$/)?.props.children;
    const begin = (message: string) => {
      let end = () => {};
      act(() => {
        end = showBusy({ message });
      });
      return () => act(end);
    };
    const paid = begin('Paying');
    show(null, { message: 'Loading', timer: 5000 });
    hide();
    pass(6000);
    expect([text(), catchesTouches()]).toEqual(['Paying', true]);
    show(null, { message: 'Loading' });
    const sent = begin('Sending');
    paid();
    paid();
    expect(catchesTouches()).toBe(true);
    sent();
    pass(250);
    expect([text(), catchesTouches()]).toEqual(['Loading', true]);
    hide();
    pass(250);
    expect([text(), catchesTouches()]).toEqual([undefined, false]);

    const failing = act(() => whileBusy(() => Promise.reject(new Error('offline'))));
    expect(catchesTouches()).toBe(true);
    await expect(failing).rejects.toThrow('offline');
    pass(250);
    expect(catchesTouches()).toBe(false);
  });

  test('what blocks touches unseen hides no spinner', () => {
    const unseen = { type: 'hidden', backgroundColor: 'transparent' } as const;
    const ends: (() => void)[] = [];
    const spinner = () => screen.UNSAFE_queryByType(ActivityIndicator);
    act(() => void ends.push(showBusy(unseen)));
    expect(spinner()).toBeNull();
    act(() => void ends.push(showBusy()));
    act(() => ShowIndicator(null, unseen));
    expect(spinner()).not.toBeNull();
    act(() => ends.forEach((end) => end()));
    expect([spinner(), catchesTouches()]).toEqual([null, true]);
    // It has nothing to fade, and the rider sees buttons that he may press.
    hide();
    expect(catchesTouches()).toBe(false);
  });

  test('a start-up layer that nobody hides goes after a minute', () => {
    const host = { disableTouch: true };
    render(<View>{RenderIndicator(host, { initialShow: true })}</View>);
    pass(61000);
    expect(host.disableTouch).toBe(false);
  });
});

describe('toast', () => {
  const closed = jest.fn();
  const toast = (message: string) => ShowToast({ message, onClose: (reason) => closed(message, reason) });

  beforeEach(() => {
    closed.mockClear();
    render(<View>{RenderToast()}</View>);
  });
  afterEach(() => {
    act(() => Toast.hide());
    pass(300);
  });

  test('of several that wait for the old one only the last shows, and everybody is told once', () => {
    act(() => toast('A'));
    pass(500);
    act(() => {
      toast('B');
      toast('C');
    });
    pass(500);
    expect(screen.queryByText('B')).toBeNull();
    expect(screen.getByText('C')).toBeTruthy();
    pass(3300);
    expect(closed.mock.calls).toEqual([
      ['B', 'hide'],
      ['A', 'hide'],
      ['C', 'timeout'],
    ]);
  });

  test.each([
    ['the next screen is there at once', true],
    ['there is no screen for a while', false],
  ])('a toast asked for while the old one fades out with its screen blocks no later one: %s', (_when, isThere) => {
    const old = render(<View>{RenderToast()}</View>);
    act(() => toast('A'));
    pass(500);
    act(() => toast('B'));
    old.unmount();
    if (isThere) render(<View>{RenderToast()}</View>);
    pass(500);
    expect(closed.mock.calls).toEqual([['A', 'hide'], ...(isThere ? [] : [['B', 'hide']])]);
    if (!isThere) render(<View>{RenderToast()}</View>);
    act(() => toast('C'));
    pass(500);
    expect(screen.getByText('C')).toBeTruthy();
  });

  test('a direct show while one is visible is told at once', () => {
    act(() => toast('A'));
    const ignored = jest.fn();
    act(() => Toast.show({ message: 'B', onClose: ignored }));
    expect(ignored).toHaveBeenCalledWith('hide');
    expect(closed).not.toHaveBeenCalled();
  });
});

describe('bottom sheet', () => {
  const height = () => currentValue(GetBottomSheetHeightValue());
  const layOut = (value: number) =>
    fireEvent(screen.getByTestId('content').parent!.parent!, 'layout', { nativeEvent: { layout: { height: value } } });

  const show = (options: object) =>
    act(() => ShowBottomSheet({ isDraggable: false, child: <View testID="content" />, ...options }));

  beforeEach(() => {
    render(<View>{RenderBottomSheet()}</View>);
  });
  afterEach(() => {
    act(() => CloseBottomSheet());
    pass(300);
  });

  test('the height value follows the content, also when it shrinks by the height of the overlap', () => {
    const onClose = jest.fn();
    const onFinished = jest.fn();
    show({ onClose, onFinished });
    expect(height()).toBe(0);
    for (const [laidOut, value] of [
      [224, 200],
      [284, 260],
      [260, 236],
    ]) {
      layOut(laidOut);
      pass(300);
      expect(height()).toBe(value);
    }
    expect(onFinished).toHaveBeenCalledTimes(3);
    expect(GetBottomPadding(10)).toBe(26);
    act(() => CloseBottomSheet());
    pass(300);
    expect(onClose.mock.calls).toEqual([['close']]);
    expect([height(), GetBottomPadding(10)]).toEqual([0, 10]);
  });

  test.each([
    ['another', 204],
    ['its first', undefined],
  ])('a sheet whose content got %s height while it was kept away comes back with it', (_, before) => {
    show({});
    if (before) layOut(before);
    pass(300);
    act(() => HideAllBottomSheet());
    pass(250);
    expect(height()).toBe(-1);
    layOut(304);
    pass(300);
    expect(height()).toBe(-1);
    act(() => HideAllBottomSheet({ hide: false }));
    pass(250);
    expect(height()).toBe(280);
  });

  test.each([0, 50])('a sheet that is called back %i ms after it was sent away turns round', (time) => {
    show({});
    layOut(204);
    pass(300);
    act(() => HideAllBottomSheet());
    pass(time);
    act(() => HideAllBottomSheet({ hide: false }));
    pass(300);
    expect([height(), currentValue(BottomSheet.sharedInstance!.animatedValue)]).toEqual([180, 1]);
  });
});

test('a value that somebody sets while it moves stays theirs', () => {
  const [kept, moved] = [new Animated.Value(0), new Animated.Value(0)];
  const done = jest.fn();
  const moves = [kept, moved].map((value) => ({ value, to: 1 }));
  moveValues(moves, 250, done);
  pass(100);
  kept.setValue(5);
  expect(done).not.toHaveBeenCalled();
  pass(200);
  expect([currentValue(kept), currentValue(moved)]).toEqual([5, 1]);
  expect(done).toHaveBeenCalledTimes(1);
});

/** Their places outlive the test. */
function closeAll(): void {
  act(() => [() => Toast.hide(), CloseBottomSheet, CloseTopMostPopup, HideIndicator].forEach((close) => close()));
  pass(600);
}

test('what a caller throws when its overlay has closed stops neither the app nor the next overlay', () => {
  render(<View>{[RenderToast(), RenderBottomSheet(), RenderTopMostPopup()]}</View>);
  const overlays = { toast: ShowToast, sheet: ShowBottomSheet, popup: ShowTopMostPopup };
  const onClose = jest.fn(() => {
    throw new Error('offline');
  });
  for (const [name, show] of Object.entries(overlays)) {
    const next = `next ${name}`;
    act(() => show({ child: <Text>{name}</Text>, onClose }));
    pass(300);
    act(() => show({ child: <Text>{next}</Text> }));
    pass(600);
    expect(screen.queryByText(name)).toBeNull();
    expect(screen.getByText(next)).toBeTruthy();
  }
  expect(onClose).toHaveBeenCalledTimes(3);
  closeAll();
});

test('content that cannot be drawn is left out, and the next one shows', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const app: AppInstance = {};
  SetAppInstance(app);
  render(<View>{[RenderToast(), RenderBottomSheet(), RenderTopMostPopup(), RenderIndicator(app)]}</View>);
  const busy = ({ child }: { child?: ReactNode }) => ShowIndicator(null, { child });
  for (const show of [ShowToast, ShowBottomSheet, ShowTopMostPopup, busy]) {
    // As a script or an answer of the service may bring it.
    act(() => show({ child: { text: 'no element' } as never }));
    closeAll();
    act(() => show({ child: <Text>{show.name}</Text> }));
    pass(600);
    expect(screen.getByText(show.name)).toBeTruthy();
    closeAll();
  }
  SetAppInstance(undefined);
  jest.restoreAllMocks();
});

test('a top-most popup without content only takes the current one away', () => {
  const onClose = jest.fn();
  render(<View testID="app">{RenderTopMostPopup()}</View>);
  act(() => ShowTopMostPopup({ child: <Text>Discount area</Text>, onClose }));
  pass(200);
  expect(within(screen.getByTestId('app')).getByText('Discount area')).toBeTruthy();
  act(() => ShowTopMostPopup());
  pass(200);
  expect(screen.queryByText('Discount area')).toBeNull();
  act(() => CloseTopMostPopup());
  expect(onClose.mock.calls).toEqual([['close']]);
});

test.each([
  ['open', () => {}],
  ['about to close', CloseTopMostPopup],
])('who waits for a top-most popup hears of its end when its screen goes while it is %s', (_how, before) => {
  const onClose = jest.fn();
  const app = render(<View>{RenderTopMostPopup()}</View>);
  act(() => ShowTopMostPopup({ child: <Text>Discount area</Text>, onClose }));
  pass(200);
  act(before);
  app.unmount();
  pass(200);
  expect(onClose.mock.calls).toEqual([['close']]);
});
