import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Easing, Platform, Pressable, StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { ButtonPress } from '../base/press';
import { NATIVE_DRIVER } from '../overlays/animate';
import { GetScreenSize } from '../style/screen';
import { StyledText } from '../text/StyledText';

export type OvTickerProps = {
  /** The text at the start; `setForceUpdateFn` hands out the function that replaces it. */
  text: string;
  textStyle?: StyleProp<TextStyle>;
  onClick?: () => unknown;
  /** Starts with the text outside the box, so that all of it passes by. */
  initialShowAll?: boolean;
  setForceUpdateFn?: (replaceText: (text: string) => void) => void;
};

const PADDING = 10;
const TIME_PER_POINT = 25;
/** Browsers report whole points, and a box that is half a point too narrow cuts the text. */
const ROUNDING = Platform.OS === 'web' ? 1 : 0;

/** One line of text that runs through its box when it is too long for it. */
export function OvTicker({
  text,
  textStyle,
  onClick,
  initialShowAll = false,
  setForceUpdateFn,
}: OvTickerProps): ReactNode {
  const [shown, setShown] = useState(text);
  const [boxWidth, setBoxWidth] = useState(() => GetScreenSize().width);
  const [textWidth, setTextWidth] = useState(0);
  const [offset] = useState(() => new Animated.Value(GetScreenSize().width));

  useEffect(() => setForceUpdateFn?.(setShown), [setForceUpdateFn]);

  useEffect(() => {
    if (boxWidth <= 0 || textWidth <= 0) return undefined;
    const runs = textWidth > boxWidth;
    offset.setValue(runs && initialShowAll ? boxWidth + PADDING : 0);
    if (!runs) return undefined;
    // A loop begins each round at the value that it was started with.
    const cycle = Animated.loop(
      Animated.timing(offset, {
        toValue: -(textWidth + 2 * PADDING),
        duration: TIME_PER_POINT * (boxWidth + textWidth),
        easing: Easing.linear,
        useNativeDriver: NATIVE_DRIVER,
      }),
    );
    cycle.start();
    return () => cycle.stop();
  }, [boxWidth, textWidth, shown, initialShowAll, offset]);

  const measured = (set: (width: number) => void) => (event: { nativeEvent: { layout: { width: number } } }) => {
    const { width } = event.nativeEvent.layout;
    if (width > 0) set(width);
  };
  return (
    <View style={styles.box} onLayout={measured(setBoxWidth)}>
      <View aria-hidden style={styles.measure}>
        <StyledText numberOfLines={1} style={textStyle} onLayout={measured((width) => setTextWidth(width + ROUNDING))}>
          {shown}
        </StyledText>
      </View>
      <Animated.View style={{ transform: [{ translateX: offset }] }}>
        <Pressable
          style={[styles.row, { width: textWidth ? textWidth + 2 * PADDING : boxWidth }]}
          disabled={!onClick}
          onPress={() => ButtonPress(onClick)}
        >
          <StyledText numberOfLines={1} style={textStyle}>
            {shown}
          </StyledText>
        </Pressable>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, justifyContent: 'center', overflow: 'hidden' },
  measure: { position: 'absolute', width: 10_000, flexDirection: 'row', opacity: 0, pointerEvents: 'none' },
  row: { flexDirection: 'row', justifyContent: 'flex-start', paddingHorizontal: PADDING },
});
