import { useEffect, useRef, type ReactNode } from 'react';
import { Platform, ScrollView, StyleSheet, View, type Text, type ViewStyle } from 'react-native';
import { StyledText } from '../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../foundation/looks/colors';
import { ScaleSize } from '../foundation/looks/styles';

export const WHEEL_PICKER_HEIGHT = 208;
export const WHEEL_PICKER_ITEM_HEIGHT = 32;

interface WheelProps {
  labels: string[];
  selected: number;
  /** Gets each row that comes into the middle. */
  onTurn: (index: number) => void;
}

/** A list that always stops with one row in its middle. A press on a row turns to it. */
export function WheelPicker({ labels, selected, onTurn }: WheelProps): ReactNode {
  const list = useRef<ScrollView>(null);
  const rows = useRef<(Text | null)[]>([]);
  /** The row in the middle, so that only a change from outside moves the wheel. */
  const middle = useRef(0);

  const turnTo = (index: number, animated: boolean) =>
    list.current?.scrollTo({ y: index * WHEEL_PICKER_ITEM_HEIGHT, animated });

  useEffect(() => {
    if (middle.current !== selected) turnTo(selected, false);
    middle.current = selected;
  }, [selected, labels]);

  const scroll = (y: number) => {
    const index = Math.min(Math.max(Math.round(y / WHEEL_PICKER_ITEM_HEIGHT), 0), labels.length - 1);
    if (index === middle.current) return;
    middle.current = index;
    onTurn(index);
  };

  /** In a browser the Tab key finds the wheel once, and the arrow keys turn it. */
  const keysOf = (index: number) =>
    Platform.OS === 'web' && {
      tabIndex: index === selected ? (0 as const) : (-1 as const),
      onKeyDown(event: { key: string; preventDefault(): void }) {
        const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
        if (!step) return;
        event.preventDefault();
        const row = rows.current[index + step];
        if (!row) return;
        turnTo(index + step, true);
        (row as unknown as HTMLElement).focus({ preventScroll: true });
      },
    };

  return (
    <ScrollView
      ref={list}
      role="radiogroup"
      style={[styles.wheel, SNAPPING]}
      contentContainerStyle={styles.content}
      snapToInterval={WHEEL_PICKER_ITEM_HEIGHT}
      decelerationRate="fast"
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => scroll(nativeEvent.contentOffset.y)}
    >
      {labels.map((label, index) => (
        <View key={label} style={[styles.row, SNAP]}>
          <StyledText
            setReference={(row) => {
              rows.current[index] = row;
            }}
            // Of a text an iPhone tells neither that it is one of several, nor that it is checked.
            {...(Platform.OS === 'ios'
              ? { role: 'button', 'aria-selected': index === selected }
              : { role: 'radio', 'aria-checked': index === selected })}
            onPress={() => turnTo(index, true)}
            {...keysOf(index)}
            numberOfLines={1}
            style={{ fontSize: ScaleSize(20), color: index === selected ? BLACK : GREY[800] }}
          >
            {label}
          </StyledText>
        </View>
      ))}
    </ScrollView>
  );
}

const { BLACK, GREY } = APP_COLOR.KIVOTER;

// Browsers snap by their own style rules.
const SNAPPING = Platform.OS === 'web' && ({ scrollSnapType: 'y mandatory' } as ViewStyle);
const SNAP = Platform.OS === 'web' && ({ scrollSnapAlign: 'center' } as ViewStyle);

const styles = StyleSheet.create({
  wheel: { flex: 1, height: WHEEL_PICKER_HEIGHT },
  content: { paddingVertical: (WHEEL_PICKER_HEIGHT - WHEEL_PICKER_ITEM_HEIGHT) / 2 },
  row: { height: WHEEL_PICKER_ITEM_HEIGHT, alignItems: 'center', justifyContent: 'center' },
});
