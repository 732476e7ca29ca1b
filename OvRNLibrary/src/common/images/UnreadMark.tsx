import { useEffect, useRef, useState, type ReactNode } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { COMMON_COLOR } from '../style/palette';

export type UnreadMarkProps = { isRead?: boolean; size?: number; color?: string; style?: StyleProp<ViewStyle> };

const SHRINK_TIME = 150;

/** A dot that shows while something is unread, and shrinks away once it is read. */
export function UnreadMark({ isRead = false, size = 8, color, style }: UnreadMarkProps): ReactNode {
  const [shown] = useState(() => new Animated.Value(isRead ? 0 : 1));
  const wasRead = useRef(isRead);

  useEffect(() => {
    const justRead = isRead && !wasRead.current;
    wasRead.current = isRead;
    if (!justRead) {
      shown.setValue(isRead ? 0 : 1);
      return undefined;
    }
    const shrinking = Animated.timing(shown, { toValue: 0, duration: SHRINK_TIME, useNativeDriver: false });
    shrinking.start();
    return () => shrinking.stop();
  }, [isRead, shown]);

  const side = shown.interpolate({ inputRange: [0, 1], outputRange: [0, size] });
  return (
    <Animated.View
      style={[
        {
          width: side,
          height: side,
          marginRight: shown.interpolate({ inputRange: [0, 1], outputRange: [0, 6] }),
          borderRadius: size / 2,
          backgroundColor: color ?? COMMON_COLOR.unread,
        },
        style,
        { opacity: shown, transform: [{ scale: shown }] },
      ]}
    />
  );
}
