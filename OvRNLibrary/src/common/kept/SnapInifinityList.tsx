import { createRef, PureComponent, type ReactNode } from 'react';
import {
  FlatList,
  Platform,
  StyleSheet,
  View,
  type ListRenderItem,
  type NativeScrollEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { BLACK, WHITE } from '../../../../src/foundation/looks/colors';
import { HapticFeedback } from '../base/haptics';
import { COMMON_COLOR } from '../style/palette';

export type SnapInifinityListProps<T> = {
  data: readonly T[];
  itemHeight: number;
  initIndex?: number;
  renderItem: ListRenderItem<T>;
  changeIndexFn?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
};

/** Rows above and below the chosen one that the bands cover. */
const ROWS_BESIDE = 3;
/** Browsers do not tell when a scroll has come to rest. */
const REST_TIME = 120;

/** A wheel that can be turned endlessly and stops at whole rows. */
export class SnapInifinityList<T> extends PureComponent<SnapInifinityListProps<T>> {
  curCenterIndex = 0;

  private readonly list = createRef<FlatList<T>>();
  private resting: ReturnType<typeof setTimeout> | undefined;

  componentWillUnmount(): void {
    clearTimeout(this.resting);
  }

  private scroll = ({ contentOffset, layoutMeasurement }: NativeScrollEvent): void => {
    const { data, itemHeight, changeIndexFn } = this.props;
    const centre = Math.round((contentOffset.y - itemHeight / 2 + layoutMeasurement.height / 2) / itemHeight);
    if (centre !== this.curCenterIndex) {
      this.curCenterIndex = centre;
      HapticFeedback('selection');
      changeIndexFn?.(centre % data.length);
    }
    if (Platform.OS !== 'web') return;
    clearTimeout(this.resting);
    this.resting = setTimeout(() => this.rest(contentOffset.y), REST_TIME);
  };

  /** Back to the same row of the middle copy, so that there is always more to turn to on both sides. */
  private rest(y: number): void {
    const { data, itemHeight } = this.props;
    const length = data.length * itemHeight;
    const copies = y < length ? 1 : y > 2 * length ? -1 : 0;
    if (copies === 0) return;
    // The row in the centre stays the same one, so nobody needs to hear of it.
    this.curCenterIndex += copies * data.length;
    this.list.current?.scrollToOffset({ offset: y + copies * length, animated: false });
  }

  render(): ReactNode {
    const { data, itemHeight, initIndex = 0, renderItem, style } = this.props;
    const band = { height: ROWS_BESIDE * itemHeight, borderRightColor: COMMON_COLOR.darkBorder };
    return (
      <View style={style}>
        <FlatList
          ref={this.list}
          data={[...data, ...data, ...data]}
          renderItem={renderItem}
          keyExtractor={(_item, index) => `SnapInifinityList${index}`}
          getItemLayout={(_data, index) => ({ length: itemHeight, offset: itemHeight * index, index })}
          initialScrollIndex={Math.max(0, data.length + initIndex - ROWS_BESIDE)}
          snapToInterval={itemHeight}
          decelerationRate={0}
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => this.scroll(nativeEvent)}
          onMomentumScrollEnd={({ nativeEvent }) => this.rest(nativeEvent.contentOffset.y)}
          contentContainerStyle={styles.content}
          style={SNAPPING}
          CellRendererComponent={Platform.OS === 'web' ? SnappingCell : undefined}
        />
        <View style={[styles.band, { top: 0 }, band]} />
        <View style={[styles.band, { bottom: 0 }, band]} />
      </View>
    );
  }
}

// The browser snaps by its own style rules.
const SNAPPING = Platform.OS === 'web' && ({ scrollSnapType: 'y mandatory' } as ViewStyle);
const SNAP = { scrollSnapAlign: 'start' } as ViewStyle;

function SnappingCell({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) {
  return <View style={[style, SNAP]}>{children}</View>;
}

const styles = StyleSheet.create({
  content: { backgroundColor: WHITE },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    pointerEvents: 'none',
    backgroundColor: `${BLACK}55`,
    borderRightWidth: StyleSheet.hairlineWidth,
  },
});
