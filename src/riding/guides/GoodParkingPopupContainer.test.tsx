/*
 * Plays the popup through under fake timers, once left to close by itself and once closed by its
 * mark during the wait.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import { GoodParkingPopupContainer } from './GoodParkingPopupContainer';

jest.useFakeTimers();
const guide_list = [{ text: 'By the wall' }, { text: 'Off the road' }];
SetScriptDocument({ POPUP_VIEWS: { good_parking_popup: { guide_list } } });

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test('the parking guide closes once, a moment after its last rule is ticked or at once by its mark', () => {
  const closeFn = jest.fn();
  const tickAll = () => {
    closeFn.mockClear();
    render(<GoodParkingPopupContainer closeFn={closeFn} />);
    for (const { text } of guide_list) {
      // A press less than 300 ms after a counted one is ignored, so without this pause the second
      // rule would stay unticked.
      wait(300);
      fireEvent.press(screen.getByText(text));
    }
  };
  tickAll();
  expect(closeFn).not.toHaveBeenCalled();
  wait(250);
  expect(closeFn).toHaveBeenCalledTimes(1);
  screen.unmount();

  tickAll();
  fireEvent.press(screen.getAllByRole('button')[0]);
  expect(closeFn).toHaveBeenCalledTimes(1);
  // Goes well past the 250 ms, to show that the pending close does not call closeFn again.
  wait(1000);
  expect(closeFn).toHaveBeenCalledTimes(1);
});
