import type { ReactNode } from 'react';
import {
  PanResponder,
  Pressable,
  StyleSheet,
  View,
  type Animated,
  type GestureResponderEvent,
  type PanResponderGestureState,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { SafeMountComponent } from '../base/SafeMountComponent';

export type DragEvent = { nativeEvent: GestureResponderEvent['nativeEvent']; gestureState: PanResponderGestureState };

type Props = {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  onPress?: () => void;
  /** Follows the finger: by its way, or by what `componentDragging` gives. */
  dragAnimatedValue?: Animated.Value;
  componentWillDrag?: (event: DragEvent) => void;
  componentDragging?: (event: DragEvent) => number;
  componentDidDrag?: (event: DragEvent) => void;
};

/** A handle that is dragged up and down. */
export class Draggable extends SafeMountComponent<Props> {
  static componentName = 'Draggable';

  private responder = PanResponder.create({
    // A touch becomes a drag with its first move; until then it may still be a tap.
    onStartShouldSetPanResponder: () => false,
    onMoveShouldSetPanResponder: () => true,
    onPanResponderGrant: ({ nativeEvent }, gestureState) => {
      this.props.componentWillDrag?.({ nativeEvent, gestureState });
    },
    onPanResponderMove: ({ nativeEvent }, gestureState) => {
      if (gestureState.numberActiveTouches !== 1) return;
      const value = this.props.componentDragging?.({ nativeEvent, gestureState }) ?? gestureState.dy;
      this.props.dragAnimatedValue?.setValue(value);
    },
    onPanResponderRelease: ({ nativeEvent }, gestureState) => {
      this.props.componentDidDrag?.({ nativeEvent, gestureState });
    },
    onPanResponderTerminationRequest: () => true,
    onShouldBlockNativeResponder: () => false,
  });

  render(): ReactNode {
    return (
      <View style={[styles.handle, this.props.style]} {...this.responder.panHandlers}>
        <Pressable accessible={false} tabIndex={-1} style={{ flex: 1 }} onPress={() => this.props.onPress?.()}>
          {this.props.children}
        </Pressable>
      </View>
    );
  }
}

// In a browser a drag would otherwise select text or scroll the page.
const browserOnly = { touchAction: 'none' } as ViewStyle;

const styles = StyleSheet.create({ handle: { height: 40, userSelect: 'none', ...browserOnly } });
