import { act, render, screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';
import { ToggleSwitch, type ToggleSize } from './ToggleSwitch';

test.each<[string, ToggleSize, number]>([
  ['the usual one', {}, 3],
  ['that of the ride options', { width: 90, padding: 23, circleWidth: 40, circleHeight: 40, translateX: 48 }, 1],
])('the knob of a switch, %s, stands as far from either end of its track', (_, size, space) => {
  jest.useFakeTimers();
  const { width = 50, circleWidth = 24 } = size;
  const spaces = [false, true].map((value) => {
    render(<ToggleSwitch value={value} size={size} circleChild={<View testID="knob" />} />);
    act(() => jest.runAllTimers());
    const { left, transform } = StyleSheet.flatten(screen.getByTestId('knob').parent!.parent!.props.style);
    const start = left + transform[0].translateX;
    return value ? width - circleWidth - start : start;
  });
  expect(spaces).toEqual([space, space]);
  jest.useRealTimers();
});
