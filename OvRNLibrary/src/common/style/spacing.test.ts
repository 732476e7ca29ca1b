/*
 * Checks the status bar height and bottom space worked out from the insets of several devices.
 */
import { Platform } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { GetIPhoneXBottomSpace, GetStatusBarHeight } from './spacing';

jest.mock('react-native-safe-area-context', () => ({ initialWindowMetrics: { insets: {} } }));

// With a top inset of 59 the header space is 59 - 20 = 39, which gives 20 + 39 = 59; the bottom is
// 34 + 4 = 38.
test.each([
  ['ios', 'a home button', 20, 0, 20, 0],
  ['ios', 'a notch', 47, 34, 44, 38],
  ['ios', 'a Dynamic Island', 59, 34, 59, 38],
  ['android', 'a camera in its status bar', 47, 48, 20, 0],
] as const)('%s with %s', (os, _, top, bottom, statusBar, bottomSpace) => {
  jest.replaceProperty(Platform, 'OS', os);
  Object.assign(initialWindowMetrics!.insets, { top, bottom });
  expect([GetStatusBarHeight(), GetIPhoneXBottomSpace()]).toEqual([statusBar, bottomSpace]);
});
