/*
 * Checks on a simulated Android device how `ClearOfSystemBars` divides the insets between its own
 * padding and what the screens inside are told.
 */
import { render, screen } from '@testing-library/react-native';
import { Platform, StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ClearOfSystemBars } from './ClearOfSystemBars';

jest.mock('react-native-safe-area-context', () => ({
  ...jest.requireActual('react-native-safe-area-context/jest/mock').default,
  initialWindowMetrics: {
    insets: { top: 40, right: 0, bottom: 48, left: 0 },
    frame: { x: 0, y: 0, width: 390, height: 844 },
  },
}));

test('on Android the app stays clear of the system bars, and its screens need not know', () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  // Writes the insets that a screen would see as text, so the test can look for them.
  const Space = () => <Text>{JSON.stringify(useSafeAreaInsets())}</Text>;
  render(
    <ClearOfSystemBars>
      <Space />
    </ClearOfSystemBars>,
  );
  // Of the 40 at the top, the screens are told the 20 they count on as status bar, and the other
  // 20 become padding. The 48 at the bottom are all padding, so the screens see 0 there.
  screen.getByText('{"top":20,"right":0,"bottom":0,"left":0}');
  expect(StyleSheet.flatten(screen.root.props.style)).toMatchObject({ paddingTop: 20, paddingBottom: 48 });
});
