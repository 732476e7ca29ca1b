import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

export type TouchableProps = Omit<PressableProps, 'style'> & {
  /** Opacity while pressed. */
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  /** Laid over it while pressed. */
  pressedStyle?: ViewStyle;
};

/** A pressable area that fades while it is pressed. The platform's own fading one forgets its `role` on phones. */
export function Touchable({ activeOpacity = 0.5, style, pressedStyle, ...props }: TouchableProps) {
  return (
    <Pressable {...props} style={({ pressed }) => [style, pressed && [{ opacity: activeOpacity }, pressedStyle]]} />
  );
}
