import { useEffect, useRef, useState } from 'react';
import { Keyboard, LayoutAnimation, Platform, View } from 'react-native';
import type { KeyboardSpacerProps } from './types';

const IOS = Platform.OS === 'ios';
const [SHOW, HIDE] = IOS
  ? (['keyboardWillShow', 'keyboardWillHide'] as const)
  : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** Android says nothing of a keyboard that stays, as from the page of one field to the next. */
function openAlready(topSpacing: number): number {
  const shown = IOS ? undefined : Keyboard.metrics();
  return shown ? shown.height + topSpacing : 0;
}

export function KeyboardSpacer({ topSpacing = 0, onToggle, style }: KeyboardSpacerProps) {
  const [height, setHeight] = useState(() => openAlready(topSpacing));
  const toggled = useRef(onToggle);
  useEffect(() => {
    toggled.current = onToggle;
  });
  useEffect(() => {
    const change = (shown: boolean, next: number) => {
      LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
      setHeight(next);
      toggled.current?.(shown, next);
    };
    const subscriptions = [
      Keyboard.addListener(SHOW, ({ endCoordinates }) => change(true, endCoordinates.height + topSpacing)),
      Keyboard.addListener(HIDE, () => change(false, 0)),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [topSpacing]);
  return <View style={[{ height }, style]} />;
}
