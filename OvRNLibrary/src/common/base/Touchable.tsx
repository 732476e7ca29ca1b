import type { ReactNode } from 'react';
import {
  Platform,
  Pressable,
  View,
  type Insets,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

export type TouchableProps = Omit<PressableProps, 'style' | 'children'> & {
  children?: ReactNode;
  /** Opacity while pressed. */
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  /** Laid over it while pressed. */
  pressedStyle?: ViewStyle;
};

/** Phones keep the look of a quick tap for a moment; a browser would take it back before anybody has seen it. */
const SEEN = Platform.OS === 'web' && { delayPressOut: 100 };

/** An iPhone has no word for a tab, and would read mere letters. */
const TAB = Platform.OS === 'ios' ? 'button' : 'tab';

/** Browsers know no `hitSlop`: a part that reaches as far takes the presses there. */
function Reach({ by }: { by: NonNullable<TouchableProps['hitSlop']> }) {
  const to = (side: keyof Insets) => -(typeof by === 'number' ? by : (by[side] ?? 0));
  return (
    <View
      style={{ position: 'absolute', top: to('top'), left: to('left'), right: to('right'), bottom: to('bottom') }}
    />
  );
}

/** A pressable area that fades while it is pressed. The platform's own fading one forgets its `role` on phones. */
export function Touchable({ activeOpacity = 0.5, style, pressedStyle, role, children, ...props }: TouchableProps) {
  return (
    <Pressable
      {...SEEN}
      {...props}
      role={role === 'tab' ? TAB : role}
      style={({ pressed }) => [style, pressed && [{ opacity: activeOpacity }, pressedStyle]]}
    >
      {Platform.OS === 'web' && props.hitSlop ? <Reach by={props.hitSlop} /> : null}
      {children}
    </Pressable>
  );
}
