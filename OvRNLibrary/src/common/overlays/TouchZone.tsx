import type { ReactNode } from 'react';
import { Pressable, View, type StyleProp, type ViewStyle } from 'react-native';
import { ButtonPress } from '../base/press';

type Props = {
  /** Runs at the touch, not at its end. */
  onTouch?: () => void;
  onPress?: () => void;
  /** Where nothing else closes the content, the Tab key and screen readers find the area by this name. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

const always = () => true;

/** An area around some content whose touch closes it. Without a name the Tab key and screen readers pass it by. */
export function TouchZone({ onTouch, onPress, label, style, children }: Props) {
  const reach = label
    ? ({ role: 'button', 'aria-label': label } as const)
    : { accessible: false, tabIndex: -1 as const };
  if (onPress) {
    return (
      <Pressable {...reach} onPress={() => ButtonPress(onPress)} style={style}>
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
