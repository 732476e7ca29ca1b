import { useEffect, useRef, useState } from 'react';
import { Keyboard, LayoutAnimation, Platform, View } from 'react-native';
import type { KeyboardSpacerProps } from './types';

const IOS = Platform.OS === 'ios';
const [SHOW, HIDE] = IOS
  ? (['keyboardWillShow', 'keyboardWillHide'] as const)
  : (['keyboardDidShow', 'keyboardDidHide'] as const);

export function KeyboardSpacer({ topSpacing = 0, onToggle, style }: KeyboardSpacerProps) {
  const [height, setHeight] = useState(0);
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
