import { useEffect, useRef, useState } from 'react';
import { Dimensions, Keyboard, type KeyboardEvent, LayoutAnimation, Platform, View } from 'react-native';
import type { KeyboardSpacerProps } from './types';

const IOS = Platform.OS === 'ios';
const [SHOW, HIDE] = IOS
  ? (['keyboardWillShow', 'keyboardWillHide'] as const)
  : (['keyboardDidShow', 'keyboardDidHide'] as const);

/**
 * The app reaches to the edges of the screen, and there Android makes no room for the keyboard any more. The height that
 * it tells leaves out the navigation bar, which the keyboard covers as well.
 */
const coveredBy = ({ endCoordinates: { height, screenY } }: KeyboardEvent) =>
  IOS ? height : Math.max(0, Dimensions.get('screen').height - screenY);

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
      Keyboard.addListener(SHOW, (event) => change(true, coveredBy(event) + topSpacing)),
      Keyboard.addListener(HIDE, () => change(false, 0)),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [topSpacing]);
  return <View style={[{ height }, style]} />;
}
