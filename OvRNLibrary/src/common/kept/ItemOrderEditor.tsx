/*
 * Shows items in a scrolling column and lets a held row be dragged to another place. The rows keep
 * their order in the React tree: `places` lists their first indexes in the current order, and an
 * animated shift carries each row there from where it was laid out. A touch runs from the hold
 * timer through `lift` and `drag` to `drop`. During the drag `movedOrder` works out the order, the
 * other rows settle around the finger, and each new order is reported at once, not at the end.
 */
import type { ReactNode } from 'react';
import {
  Animated,
  PanResponder,
  ScrollView,
  StyleSheet,
  View,
  type PanResponderInstance,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { moveValues } from '../overlays/animate';
import { lightBottomBorder } from '../style/constants';
import { ZINDEX } from '../style/layers';

const GAP = 8;
const HOLD_TIME = 150;
/** A finger that moves further than this before the row is lifted wants to scroll. */
const SLACK = 8;

type Props<T> = {
  /** Read once. */
  srcItems?: readonly T[];
  itemRenderFn?: (item: T) => ReactNode;
  itemStyle?: StyleProp<ViewStyle>;
  /** Gets the places that the items had at first, in their new order. */
  changedIndexOrderFn?: (order: number[]) => void;
};

type Row = {
  /** Place and height as first laid out, gap included. */
  top: number;
  height: number;
  shift: Animated.Value;
  lift: Animated.Value;
  responder: PanResponderInstance;
};

/** The order after the dragged row's middle has come to `center`. */
export function movedOrder(order: number[], dragged: number, center: number, heights: number[]): number[] {
  const others = order.filter((index) => index !== dragged);
  let top = 0;
  const place = others.findIndex((index) => {
    const middle = top + heights[index] / 2;
    top += heights[index];
    return center < middle;
  });
  others.splice(place < 0 ? others.length : place, 0, dragged);
  return others;
}

/** A list whose rows are held and dragged into a new order. */
export class ItemOrderEditor<T = any> extends SafeMountComponent<Props<T>, { scrolls: boolean }> {
  static componentName = 'ItemOrderEditor';

  state = { scrolls: true };
  itemOrderedIndex: number[] | undefined;

  private readonly items: readonly T[] = this.props.srcItems ?? [];
  private places = this.items.map((_, index) => index);
  /**
   * Indexed by an item's first place, whatever the order is now. `items` must be initialized
   * above, as fields are set from top to bottom.
   */
  private readonly rows = this.items.map((_, index): Row => this.createRow(index));
  private dragged: number | undefined;
  private startShift = 0;
  private holdTimer: ReturnType<typeof setTimeout> | undefined;

  didMount = (): (() => void) => () => clearTimeout(this.holdTimer);

  private createRow(index: number): Row {
    const drop = () => this.drop();
    const responder = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderGrant: () => {
        // Moving more than `SLACK` before this fires stops the timer, and only a new touch starts
        // it again, so that touch can no longer lift the row.
        this.holdTimer = setTimeout(() => this.lift(index), HOLD_TIME);
      },
      onPanResponderMove: (_, { dy }) => {
        if (this.dragged === index) this.drag(index, dy);
        else if (Math.abs(dy) > SLACK) clearTimeout(this.holdTimer);
      },
      onPanResponderRelease: drop,
      onPanResponderTerminate: drop,
      // Until a row is lifted the scroll view may take the touch over; afterwards the drag keeps
      // it.
      onPanResponderTerminationRequest: () => this.dragged === undefined,
    });
    return { top: 0, height: 0, shift: new Animated.Value(0), lift: new Animated.Value(0), responder };
  }

  private lift(index: number): void {
    this.dragged = index;
    // A row that was moved before starts from its present shift, since `dy` counts from zero at
    // each touch.
    this.startShift = this.shiftOf(index);
    this.setState({ scrolls: false });
    moveValues([{ value: this.rows[index].lift, to: 1 }], 100);
  }

  private drag(index: number, dy: number): void {
    const { top, height, shift } = this.rows[index];
    shift.setValue(this.startShift + dy);
    const heights = this.rows.map((row) => row.height);
    // Row 0 of height 60, pulled down by 100 from its first place, has its centre at 0 + 0 + 100 +
    // 30 = 130.
    const order = movedOrder(this.places, index, top + this.startShift + dy + height / 2, heights);
    if (order.every((item, place) => item === this.places[place])) return;
    this.places = order;
    this.itemOrderedIndex = order;
    this.settle(index);
    // A copy goes out, so that a caller changing it cannot disturb `places`.
    this.props.changedIndexOrderFn?.([...order]);
  }

  private drop(): void {
    clearTimeout(this.holdTimer);
    const index = this.dragged;
    // A tap or a scroll ends here, as no row was lifted.
    if (index === undefined) return;
    this.dragged = undefined;
    this.setState({ scrolls: true });
    this.settle();
    moveValues([{ value: this.rows[index].lift, to: 0 }], 100);
  }

  /** Moves the rows to their places in the current order, but for the one under the finger. */
  private settle(except?: number): void {
    const moves = this.places
      .filter((index) => index !== except)
      .map((index) => ({ value: this.rows[index].shift, to: this.shiftOf(index) }));
    moveValues(moves, 100);
  }

  /**
   * Sums the heights of the rows now above and takes off the row's first top. With heights 60, 60
   * and 100 in the order 1, 0, 2, row 0 gets 60 - 0 = 60 and row 1 gets 0 - 60 = -60.
   */
  private shiftOf(index: number): number {
    const above = this.places.slice(0, this.places.indexOf(index));
    return above.reduce((sum, other) => sum + this.rows[other].height, 0) - this.rows[index].top;
  }

  render(): ReactNode {
    return (
      <ScrollView showsVerticalScrollIndicator={false} scrollEnabled={this.state.scrolls} style={styles.list}>
        {this.items.map((item, index) => this.renderRow(item, index))}
      </ScrollView>
    );
  }

  private renderRow(item: T, index: number): ReactNode {
    const { itemRenderFn, itemStyle } = this.props;
    const { shift, lift, responder } = this.rows[index];
    // The layer reaches 10 within the first hundredth of the lift, so the row is above its
    // neighbours almost from the start and until it has nearly come down.
    const level = lift.interpolate({ inputRange: [0, 0.01], outputRange: [0, 10], extrapolate: 'clamp' });
    const scale = lift.interpolate({ inputRange: [0, 1], outputRange: [1, 1.025] });
    const opacity = lift.interpolate({ inputRange: [0, 1], outputRange: [0.9, 1] });
    return (
      <Animated.View
        key={index}
        {...responder.panHandlers}
        onLayout={({ nativeEvent: { layout } }) =>
          Object.assign(this.rows[index], { top: layout.y, height: layout.height + GAP })
        }
        style={[styles.row, { [ZINDEX]: level, transform: [{ translateY: shift }, { scale }] }]}
      >
        <Animated.View style={[StyleSheet.absoluteFill, styles.shadow, { opacity: lift }]} />
        <Animated.View style={[lightBottomBorder, itemStyle, styles.content, { opacity }]}>
          {typeof itemRenderFn === 'function' ? itemRenderFn(item) : <View />}
        </Animated.View>
      </Animated.View>
    );
  }
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: { marginBottom: GAP, cursor: 'pointer', userSelect: 'none' },
  shadow: { boxShadow: '2px 1px 4px #00000040' },
  content: { pointerEvents: 'none' },
});
