import type { LayoutChangeEvent, LayoutRectangle, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * For `onLayout` of what is drawn by its own size. In a browser a page that another one covers is told that it has none, and
 * whoever draws for that blinks when the page returns.
 */
export const whenSized =
  (resized: (layout: LayoutRectangle) => void) =>
  ({ nativeEvent: { layout } }: LayoutChangeEvent): void => {
    if (layout.width > 0 || layout.height > 0) resized(layout);
  };

/** Which part of a scrolled content is in sight. */
export type InSight = { top: number; bottom: number; contentHeight: number };

/** At most one report in that many ms. */
const SCROLL_STEPS = 50;

/** For the props of a `ScrollView`: reports what is in sight at first and after each change. */
export function whenScrolled(changed: (inSight: InSight) => void) {
  const sizes = { top: 0, height: 0, contentHeight: 0 };
  const report = (change: Partial<typeof sizes>) => {
    const { top, height, contentHeight } = Object.assign(sizes, change);
    if (height > 0 && contentHeight > 0) changed({ top, bottom: top + height, contentHeight });
  };
  return {
    onLayout: whenSized(({ height }) => report({ height })),
    onContentSizeChange: (_width: number, contentHeight: number) => report({ contentHeight }),
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
      report({ top: nativeEvent.contentOffset.y }),
    scrollEventThrottle: SCROLL_STEPS,
  };
}
