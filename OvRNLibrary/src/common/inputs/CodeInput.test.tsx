import { fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Keyboard, Platform } from 'react-native';
import { CodeInput } from './CodeInput';

jest.useFakeTimers();

test.each([
  [
    'keeps the keyboard that a slow phone opens after that of the page before has gone',
    [300, 'Hide', 500, 'Show'],
    false,
  ],
  ['can be pressed for a keyboard that has never come', [300, 'Hide'], true],
  ['can be pressed again after the back key', [60, 'Show', 5000, 'Hide'], true],
])('on Android a code %s', (_, events, isReleased) => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const release = jest.spyOn(Keyboard, 'dismiss').mockClear();
  DeviceEventEmitter.emit('keyboardDidShow', {});
  render(<CodeInput count={4} label="Code" onChangeText={() => {}} />);
  fireEvent(screen.getAllByLabelText('Code').at(-1)!, 'focus');
  for (const event of events) {
    if (typeof event === 'string') DeviceEventEmitter.emit(`keyboardDid${event}`, {});
    else jest.advanceTimersByTime(event);
  }
  jest.advanceTimersByTime(1000);
  expect(release.mock.calls.length > 0).toBe(isReleased);
});
