import type { ReactNode } from 'react';
import { Pressable, type StyleProp, type ViewStyle } from 'react-native';
import { ButtonPress } from '../base/press';

type Props = {
  /** Runs at the touch, not at its end. */
  onTouch?: () => void;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** An area around some content whose touch closes it. No button: the Tab key and screen readers pass it by. */
export function TouchZone({ onTouch, onPress, style, children }: Props) {
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPressIn={onTouch && (() => ButtonPress(onTouch))}
      onPress={onPress && (() => ButtonPress(onPress))}
      style={style}
    >
      {children}
    </Pressable>
  );
}
