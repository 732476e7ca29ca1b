import { act, render, screen } from '@testing-library/react-native';
import { Seen } from '../../platform/appState/seen';
import { BannerScrollView } from './BannerScrollView';

test('banners take turns before the eyes of a rider, and wait for him while he sees nothing of them', () => {
  jest.useFakeTimers();
  const banners = ['First', 'Second'].map((text) => ({ text, rotationDuration: 3000 }));
  const bar = (isSeen: boolean) => (
    <Seen value={isSeen}>
      <BannerScrollView banners={banners} />
    </Seen>
  );
  const shownAfter = (ms: number) => {
    act(() => jest.advanceTimersByTime(ms));
    return screen.queryByText('First') ? 'First' : 'Second';
  };
  render(bar(true));
  expect([shownAfter(2900), shownAfter(200)]).toEqual(['First', 'Second']);
  screen.rerender(bar(false));
  const timers = () => (shownAfter(10_000), jest.getTimerCount());
  expect([timers(), shownAfter(0)]).toEqual([0, 'Second']);
  screen.rerender(bar(true));
  expect([shownAfter(2900), shownAfter(200)]).toEqual(['Second', 'First']);
  jest.useRealTimers();
});
