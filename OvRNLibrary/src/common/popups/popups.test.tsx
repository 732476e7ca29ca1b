/*
 * Checks how popups close: which button results end a message box, what the back key leaves, and
 * when an action sheet reports its value. A last test covers the sorting of menu blocks. Fake
 * timers drive every wait, and one shared goBack mock, cleared before each test, counts how often
 * a page is left.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { backKey } from '../../../../src/platform/backKey';
import type { Navigation } from '../base/host';
import { FillToolkitHost } from '../base/host';
import { OvTextInput } from '../inputs/OvTextInput';
import { ActionSheetContainer, ShowActionSheet } from './actionSheet';
import { menuPages, type PopupMenuBlock } from './menuPages';
import { MessageBox, type MessageBoxProps } from './messageBox';

const goBack = jest.fn();
FillToolkitHost({ goBack });

beforeEach(() => {
  jest.useFakeTimers();
  goBack.mockClear();
});
// Lets timers that are still pending run inside act, so their state updates do not fall outside of
// it.
afterEach(() => act(() => jest.runOnlyPendingTimers()));

/**
 * The async variant also lets promises settle between timers, which the awaited button functions
 * need.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

async function press(text: string): Promise<void> {
  fireEvent.press(screen.getByText(text));
  await pass(300);
}

describe('message box', () => {
  const open = (props: MessageBoxProps) =>
    render(<MessageBox messageText="End the ride?" leftButtonText="No" rightButtonText="Yes" {...props} />);

  // The last column is how often the page is left: only a truthy answer closes the box, and an
  // error counts as a refusal.
  test.each<[string, () => unknown, number]>([
    ['answers false', () => false, 0],
    ['answers nothing', () => undefined, 0],
    [
      'throws',
      () => {
        throw new Error('offline');
      },
      0,
    ],
    ['is refused', () => Promise.reject(new Error('offline')), 0],
    ['answers true', () => Promise.resolve(true), 1],
  ])('a button whose function %s', async (_, answer, closed) => {
    const rightButtonFn = jest.fn(answer);
    open({ rightButtonFn });
    await press('Yes');
    expect(goBack).toHaveBeenCalledTimes(closed);
    // The second press tells the two outcomes apart: a closed box ignores it, so the function ran
    // once, while a box that stayed runs it again.
    await press('Yes');
    // A box that stayed can be used again.
    expect(rightButtonFn).toHaveBeenCalledTimes(closed ? 1 : 2);
  });

  test('while one function runs no other starts', async () => {
    // Replaced by the promise's resolve function once the right button is pressed, so the test
    // decides when that function ends.
    let finish = (_result: boolean) => {};
    const leftButtonFn = jest.fn();
    open({ leftButtonFn, rightButtonFn: () => new Promise<boolean>((resolve) => (finish = resolve)) });
    await press('Yes');
    await press('No');
    expect(leftButtonFn).not.toHaveBeenCalled();
    finish(true);
    await pass(300);
    expect(goBack).toHaveBeenCalledTimes(1);
  });

  test('a failing closeFn still closes the page, once', async () => {
    open({ closeFn: () => Promise.reject(new Error('offline')) });
    await press('Yes');
    await press('No');
    expect(goBack).toHaveBeenCalledTimes(1);
  });
});

// The last column lists what was left, in order: "box" for goBack alone, "top" for popToTop, and
// nothing when the key is shut off.
test.each([
  ['nothing is typed', undefined, {}, ['top']],
  ['something is typed', 'Kim', {}, ['box']],
  ['what was typed is gone again', '', {}, ['top']],
  ['the key is shut off', 'Kim', { disableBackButton: true }, []],
])('the back key on a message box while %s below', (_, typed, props, closed) => {
  const ends: string[] = [];
  goBack.mockImplementation(() => ends.push('box'));
  const navigation = { popToTop: () => ends.push('top') } as unknown as Navigation;
  const { unmount } = render(
    <>
      <OvTextInput aria-label="Name" />
      <MessageBox navigation={navigation} {...props} />
    </>,
  );
  if (typed !== undefined) {
    // Types a letter first, so that the empty string in the third case is a real change back to an
    // empty field.
    fireEvent.changeText(screen.getByLabelText('Name'), 'K');
    fireEvent.changeText(screen.getByLabelText('Name'), typed);
  }
  act(() => void backKey.press());
  // The second press must add nothing, which shows that the box closes only once.
  act(() => void backKey.press());
  expect(ends).toEqual(closed);
  unmount();
});

test('an action sheet closes once and hands over the latest value when it has gone', async () => {
  const onClosed = jest.fn();
  const params: Record<string, unknown>[] = [];
  const navigation = { navigate: (_, given) => params.push(given ?? {}), goBack } as Navigation;
  const props = { navigation, onClosed };
  const close = ShowActionSheet(props);
  // The sheet is not mounted yet, so the holder is empty and this call does nothing.
  close('too early');
  expect(props.navigation).toBe(navigation);
  expect(params[0]).not.toHaveProperty('navigation');

  const { unmount } = render(<ActionSheetContainer {...params[0]} />);
  close('first');
  // The sheet is already closing: this call brings no second goBack but replaces the value that is
  // handed over on unmount.
  close('second');
  await pass(200);
  expect(goBack).toHaveBeenCalledTimes(1);
  expect(onClosed).not.toHaveBeenCalled();
  unmount();
  expect(onClosed.mock.calls).toEqual([['second']]);
  close('too late');
});

test('menu blocks: a page that does not exist yet becomes the next one', () => {
  const block = (text: string, page?: number): PopupMenuBlock => Object.assign([{ text }], { page });
  const [a, b, c, d] = [block('a', 0), block('b', 2), block('c'), block('d', 1)];
  // Block b asks for page 2 while only page 0 exists, so it becomes page 1, where d joins it. The
  // empty block is dropped, and c, having no page, goes to the plain list.
  expect(menuPages([a, b, [], c, d])).toEqual({ pages: [[a], [b, d]], plain: [c] });
});
