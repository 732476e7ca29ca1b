import { act, render } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { PlaceHolderFastImage } from './PlaceHolderFastImage';

beforeEach(() => jest.useFakeTimers());

test('a failing picture is asked for under both names, given up once, and a new one starts afresh', () => {
  const onLoadFailed = jest.fn();
  const draw = (source: string) => <PlaceHolderFastImage source={source} reloadCount={3} onLoadFailed={onLoadFailed} />;
  const screen = render(draw('a'));
  const asked = () => screen.UNSAFE_getByType(Image).props.source;
  const refuse = () =>
    act(() => {
      screen.UNSAFE_getByType(Image).props.onError({ error: '404' });
    });
  const fail = () => {
    refuse();
    act(() => jest.advanceTimersByTime(2000));
    return asked();
  };
  expect([asked(), fail(), fail(), fail()]).toEqual(['a', 'a.png', 'a', 'a.png']);
  expect(onLoadFailed).not.toHaveBeenCalled();
  fail();
  expect(onLoadFailed).toHaveBeenCalledTimes(1);

  screen.rerender(draw('b'));
  expect(asked()).toBe('b');
  refuse();
  screen.rerender(draw('c'));
  act(() => jest.advanceTimersByTime(5000));
  expect(asked()).toBe('c');
});
