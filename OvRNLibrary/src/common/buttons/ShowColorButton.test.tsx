import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { SetInitializePoint } from '../../../../src/foundation/points';
import { ForceUpdateItemPresenterReference } from '../../../../src/foundation/refresh';
import { ShowColorButton } from './ShowColorButton';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.runOnlyPendingTimers());

const refresh = (itemKey: string, props: object) =>
  act(() => ForceUpdateItemPresenterReference({ itemKey, componentName: 'COLOR_BUTTON', props }));

const press = (text: string) => {
  fireEvent.press(screen.getByText(text));
  act(() => jest.advanceTimersByTime(300));
};

const busy = () => screen.getAllByRole('button').map((button) => button.props.accessibilityState?.busy === true);

test('buttons that wait for one point are all busy, take no presses, and are all free again once it is set', () => {
  const pressed = jest.fn(() => ({ buttonKey: 'UPDATED_USER_INFO', showIndicator: true }));
  render(
    <View>
      {ShowColorButton({ text: 'First', onButtonPress: pressed })}
      {ShowColorButton({ text: 'Second', onButtonPress: pressed })}
    </View>,
  );
  press('First');
  press('Second');
  expect(busy()).toEqual([true, true]);
  press('First');
  expect(pressed).toHaveBeenCalledTimes(2);
  act(() => SetInitializePoint({ key: 'UPDATED_USER_INFO' }));
  expect(busy()).toEqual([false, false]);
  press('First');
  expect(pressed).toHaveBeenCalledTimes(3);
});

test('a refresh reaches every button of a key, and a button that leaves takes only itself out', () => {
  const button = (name: string) => ShowColorButton({ text: name, key: 'RING' });
  const { rerender } = render(
    <>
      {button('a')}
      {button('b')}
    </>,
  );
  refresh('RING', { text: 'ringing' });
  expect(screen.getAllByText('ringing')).toHaveLength(2);
  rerender(<>{button('a')}</>);
  refresh('RING', { showIndicator: true });
  // Each refresh replaces the last one whole, so the label is the button's own again.
  expect(screen.getByText('a')).toBeTruthy();
  expect(busy()).toEqual([true]);
});

test('a negative height makes the button square and leaves the record of the caller alone', () => {
  const viewStyle = Object.freeze({ height: -1, width: 60 });
  render(<>{ShowColorButton({ text: 'Q', viewStyle })}</>);
  fireEvent(screen.getByText('Q'), 'layout', { nativeEvent: { layout: { width: 60, height: 44 } } });
  expect(screen.getByRole('button')).toHaveStyle({ width: 60, height: 60 });
});
