import type { ReactNode } from 'react';
import { Pressable, View, type StyleProp, type ViewStyle } from 'react-native';
import { ButtonPress } from '../base/press';

type Props = {
  /** Runs at the touch, not at its end. */
  onTouch?: () => void;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

const always = () => true;

/** An area around some content whose touch closes it. No button: the Tab key and screen readers pass it by. */
export function TouchZone({ onTouch, onPress, style, children }: Props) {
  if (onPress) {
    return (
      <Pressable accessible={false} tabIndex={-1} onPress={() => ButtonPress(onPress)} style={style}>
        {children}
      </Pressable>
    );
  }
  // In a browser a pressable misses the beginning of a quick tap.
  return (
    <View onStartShouldSetResponder={always} onResponderGrant={() => onTouch && ButtonPress(onTouch)} style={style}>
      {children}
    </View>
  );
}
