import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import type { KeyboardSpacerProps } from './types';

/** The keyboard lies over the page: only the part of it that can be seen becomes smaller. */
function keyboardHeight(): number {
  const seen = window.visualViewport;
  if (!seen || !document.activeElement?.matches('input, textarea')) return 0;
  // An enlarged page shows less of itself as well.
  return Math.max(0, Math.round(document.documentElement.clientHeight - seen.height * seen.scale));
}

/**
 * The browser has pushed the whole page up to get the field out from under the keyboard. Above the spacer there is room for
 * it now, and the page's head belongs to the top of the screen.
 */
function pullPageDown(keyboard: number): void {
  const field = document.activeElement;
  field?.scrollIntoView({ block: 'nearest' });
  const bottom = (field?.getBoundingClientRect().bottom ?? 0) + window.scrollY;
  if (bottom <= document.documentElement.clientHeight - keyboard) window.scrollTo(0, 0);
}

export function KeyboardSpacer({ topSpacing = 0, onToggle, style }: KeyboardSpacerProps) {
  const [height, setHeight] = useState(0);
  const toggled = useRef(onToggle);
  useEffect(() => {
    toggled.current = onToggle;
  });
  useEffect(() => {
    let last = 0;
    const follow = () => {
      const keyboard = keyboardHeight();
      if (keyboard === last) return;
      last = keyboard;
      const next = keyboard > 0 ? keyboard + topSpacing : 0;
      setHeight(next);
      toggled.current?.(next > 0, next);
    };
    follow();
    window.visualViewport?.addEventListener('resize', follow);
    return () => window.visualViewport?.removeEventListener('resize', follow);
  }, [topSpacing]);
  useLayoutEffect(() => {
    if (height > 0) pullPageDown(height);
  }, [height]);
  return <View style={[{ height }, style]} />;
}
