import { act, render } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { Animated, StyleSheet } from 'react-native';
import { currentValue } from '../overlays/animate';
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

test('a picture takes the size that it gets later, and its placeholder stays where there is none', () => {
  const draw = (width: number, source?: string) => (
    <PlaceHolderFastImage source={source} placeholder={1} style={{ width }} />
  );
  const screen = render(draw(296, 'https://a.kr/spot.jpg'));
  const moved = jest.spyOn(PlaceHolderFastImage.prototype, 'showPlaceHolder');
  const isCovered = () => {
    act(() => jest.advanceTimersByTime(500));
    return moved.mock.lastCall?.[0].show;
  };
  expect(isCovered()).toBe(true);
  act(() => {
    screen.UNSAFE_getByType(Image).props.onLoad({});
  });
  screen.rerender(draw(592, 'https://a.kr/spot.jpg'));
  expect(screen.root).toHaveStyle({ width: 592 });
  expect(isCovered()).toBe(false);
  screen.rerender(draw(592));
  act(() => jest.advanceTimersByTime(500));
  const { style } = screen.UNSAFE_getByType(Animated.View).props;
  expect(currentValue(StyleSheet.flatten(style).opacity)).toBe(1);
});
