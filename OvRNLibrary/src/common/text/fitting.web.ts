import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, type StyleProp, type Text, type TextStyle } from 'react-native';
import type { StyledTextProps } from './StyledText';
import { SMALLEST_SCALE } from './textScale';

/** Browsers only cut a text that is too long, so it is measured after each drawing. */
export function useFitting(style: StyledTextProps['style']): StyledTextProps {
  const text = useRef<Text>(null);
  const isShrunk = useRef(false);
  const { fontSize } = StyleSheet.flatten(style as StyleProp<TextStyle>) ?? {};

  const fit = () => {
    const node = text.current as unknown as HTMLElement | null;
    // What another page covers has no size, and would blink at the return.
    if (!node || !fontSize || node.getClientRects().length === 0) return;
    // Written only where it must be: a page of buttons would otherwise be laid out once for each of them.
    if (isShrunk.current) node.style.fontSize = `${fontSize}px`;
    // The node's own `scrollWidth` is rounded, and half a point is enough for the browser to cut the text.
    const letters = document.createRange();
    letters.selectNodeContents(node);
    const scale = node.getBoundingClientRect().width / letters.getBoundingClientRect().width;
    isShrunk.current = scale < 1;
    if (scale < 1) node.style.fontSize = `${fontSize * Math.max(scale * 0.99, SMALLEST_SCALE)}px`;
  };
  // Still before the change is seen, but once for all that change: measured at once, each would have the page laid out.
  useLayoutEffect(() => {
    const frame = requestAnimationFrame(fit);
    return () => cancelAnimationFrame(frame);
  });
  // Also when its place gets narrower, or the letters of the app's own font arrive.
  return { setReference: text, onLayout: fit };
}
