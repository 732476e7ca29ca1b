import { Platform, Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

export type TouchableProps = Omit<PressableProps, 'style'> & {
  /** Opacity while pressed. */
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  /** Laid over it while pressed. */
  pressedStyle?: ViewStyle;
};

/** Phones keep the look of a quick tap for a moment; a browser would take it back before anybody has seen it. */
const SEEN = Platform.OS === 'web' && { delayPressOut: 100 };

/** A pressable area that fades while it is pressed. The platform's own fading one forgets its `role` on phones. */
export function Touchable({ activeOpacity = 0.5, style, pressedStyle, ...props }: TouchableProps) {
  return (
    <Pressable
      {...SEEN}
      {...props}
      style={({ pressed }) => [style, pressed && [{ opacity: activeOpacity }, pressedStyle]]}
    />
  );
}
