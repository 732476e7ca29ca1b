/*
 * Tests the timer registry together with the text that follows a key, on fake time. `pass` moves
 * the clock and the interval together, so ticks and seconds agree. The records live in module
 * state, so the shared key is reset after each test.
 */
import { act, render } from '@testing-library/react-native';
import { GetTimerSeconds, HoldTimerKey, ResetTimerKey, SetTimerKey } from './registry';
import { TimerText } from './timeTexts';

const timerKey = 'RIDE';

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2026-05-01T10:00:00Z') });
});

afterEach(() => ResetTimerKey({ timerKey }));

const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));

test('values come from the clock, and the tick stops with the last key', () => {
  SetTimerKey({ timerKey, offset: 60 });
  SetTimerKey({ timerKey: 'PHOTO', offset: 60, countdown: true });
  pass(10);
  expect([GetTimerSeconds(timerKey), GetTimerSeconds('PHOTO')]).toEqual([70, 50]);
  // Moves the clock without firing a tick. One hour plus the offset of 60 gives 3660, while the
  // countdown, long past its end, stops at 0.
  jest.setSystemTime(new Date('2026-05-01T11:00:00Z'));
  expect([GetTimerSeconds(timerKey), GetTimerSeconds('PHOTO')]).toEqual([3660, 0]);
  ResetTimerKey({ timerKey: 'PHOTO' });
  expect(GetTimerSeconds('PHOTO')).toBe(0);
  // The remaining key still needs the one shared interval.
  expect(jest.getTimerCount()).toBe(1);
  ResetTimerKey({ timerKey });
  expect(jest.getTimerCount()).toBe(0);
});

test('a clock that is held stands still until it is set again', () => {
  SetTimerKey({ timerKey, offset: 60 });
  pass(10);
  HoldTimerKey({ timerKey });
  pass(90);
  expect(GetTimerSeconds(timerKey)).toBe(70);
  // Setting the key again clears the hold. The held value serves as the offset, so 70 goes on to
  // 75 after five seconds.
  SetTimerKey({ timerKey, offset: 70 });
  pass(5);
  expect(GetTimerSeconds(timerKey)).toBe(75);
});

test('a countdown ends once, also after its text has left the screen', () => {
  const onChanged = jest.fn();
  const onFinished = jest.fn();
  SetTimerKey({ timerKey, offset: 3, countdown: true });
  // The text is gone before the first tick, but its update function stays on the record.
  render(<TimerText timerKey={timerKey} onChanged={onChanged} onFinished={onFinished} />).unmount();
  pass(10);
  // The third tick reaches 0 and removes the key, so the other seven seconds report nothing.
  expect(onChanged.mock.calls).toEqual([[{ timer: 2 }], [{ timer: 1 }], [{ timer: 0 }]]);
  expect(onFinished).toHaveBeenCalledTimes(1);
  expect(GetTimerSeconds(timerKey)).toBe(0);
});

test('a clock that counts up does not end, also where it is held at 0', () => {
  const onFinished = jest.fn();
  SetTimerKey({ timerKey });
  HoldTimerKey({ timerKey });
  render(<TimerText timerKey={timerKey} onFinished={onFinished} />);
  pass(5);
  expect(onFinished).not.toHaveBeenCalled();
  SetTimerKey({ timerKey });
  pass(5);
  expect(GetTimerSeconds(timerKey)).toBe(5);
});

test('a timer that is started anew at its end goes on, and one that fails ends all the same', () => {
  let rounds = 0;
  const again = () => {
    // A restart changes the start time, which keeps the key from being removed. The ends fall at
    // 2, 4 and 6 seconds; the third throws, and its key is removed all the same.
    if (++rounds < 3) SetTimerKey({ timerKey, offset: 2, countdown: true });
    else throw new Error('no more');
  };
  SetTimerKey({ timerKey, offset: 2, countdown: true });
  render(<TimerText timerKey={timerKey} onFinished={again} />);
  expect(() => pass(20)).toThrow('no more');
  pass(20);
  expect(rounds).toBe(3);
});

test('a text that leaves the screen does not take the clock of the text that took over its key', () => {
  const first = jest.fn();
  const second = jest.fn();
  SetTimerKey({ timerKey, offset: 60 });
  const old = render(<TimerText timerKey={timerKey} onChanged={first} />);
  const current = render(<TimerText timerKey={timerKey} onChanged={second} />);
  const before = JSON.stringify(current.toJSON());
  // Detaching compares update functions, and the record already holds the second text's.
  old.unmount();
  pass(3);
  expect(first).not.toHaveBeenCalled();
  expect(second).toHaveBeenCalledTimes(3);
  expect(JSON.stringify(current.toJSON())).not.toBe(before);
});
