import type { LayoutChangeEvent, LayoutRectangle } from 'react-native';

/**
 * For `onLayout` of what is drawn by its own size. In a browser a page that another one covers is told that it has none, and
 * whoever draws for that blinks when the page returns.
 */
export const whenSized =
  (resized: (layout: LayoutRectangle) => void) =>
  ({ nativeEvent: { layout } }: LayoutChangeEvent): void => {
    if (layout.width > 0 || layout.height > 0) resized(layout);
  };
