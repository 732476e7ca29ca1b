import type { ReactNode } from 'react';
import {
  Animated,
  PanResponder,
  type GestureResponderEvent,
  type PanResponderGestureState,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { boundedOffset } from './zoom';

export type OvZoomViewProps = {
  /** While true, one finger belongs to what lies inside; false lets it move the content. */
  editable?: boolean;
  scalable?: boolean;
  minScale?: number;
  maxScale?: number;
  initOffsetX?: number;
  initOffsetY?: number;
  /** The content's own size; the view's when absent. */
  viewWidth?: number;
  viewHeight?: number;
  maxOffsetLeft?: number;
  maxOffsetRight?: number;
  maxOffsetTop?: number;
  maxOffsetBottom?: number;
  style?: StyleProp<ViewStyle>;
  componentWillZoom?: (scale: number) => void;
  componentDidZoom?: (scale: number) => void;
  children?: ReactNode;
};

/** Content that two fingers enlarge and move. */
export class OvZoomView extends SafeMountComponent<OvZoomViewProps> {
  static componentName = 'OvZoomView';

  scale = this.props.minScale ?? 1;
  offsetX = this.props.initOffsetX ?? 0;
  offsetY = this.props.initOffsetY ?? 0;

  private last = { scale: this.scale, x: this.offsetX, y: this.offsetY };
  private distance = 0;
  private pinched = false;
  private layout = { width: 0, height: 0 };
  private readonly animated = {
    scale: new Animated.Value(this.scale),
    x: new Animated.Value(this.offsetX),
    y: new Animated.Value(this.offsetY),
  };

  private readonly responder = PanResponder.create({
    onStartShouldSetPanResponder: () => false,
    onMoveShouldSetPanResponder: (_event, { numberActiveTouches }) => {
      const { scalable = true, editable = true } = this.props;
      return scalable && (!editable || numberActiveTouches === 2);
    },
    onPanResponderGrant: () => {
      this.distance = 0;
      this.pinched = false;
      this.props.componentWillZoom?.(this.scale);
    },
    onPanResponderMove: (event, gesture) => this.move(event, gesture),
    onPanResponderRelease: () => this.finish(),
    onPanResponderTerminate: () => this.finish(),
    onPanResponderTerminationRequest: () => true,
    onShouldBlockNativeResponder: () => false,
  });

  private move({ nativeEvent: { touches } }: GestureResponderEvent, { dx, dy }: PanResponderGestureState): void {
    if (touches.length === 2) {
      const [a, b] = touches;
      const distance = Math.hypot(a.pageX - b.pageX, a.pageY - b.pageY);
      // The second finger may come later than the first.
      this.distance ||= distance;
      this.pinch((distance / this.distance) * this.last.scale, dx, dy);
    } else if (touches.length === 1 && this.props.editable === false) {
      // Lifting one of two fingers makes the travel jump.
      const travel = this.pinched ? { x: 0, y: 0 } : { x: dx, y: dy };
      this.pinched = false;
      this.offsetX = this.last.x + travel.x / this.scale;
      this.offsetY = this.last.y + travel.y / this.scale;
      this.apply();
    }
  }

  private pinch(scale: number, dx: number, dy: number): void {
    const { minScale = 1, maxScale = 2, viewWidth, viewHeight, ...bounds } = this.props;
    const { width, height } = this.layout;
    const offsetX = this.last.x + dx / this.scale;
    const offsetY = this.last.y + dy / this.scale;
    this.pinched = true;
    this.scale = Math.min(Math.max(scale, minScale), maxScale);
    this.offsetX = boundedOffset({
      scale: this.scale,
      offset: offsetX,
      view: width,
      content: viewWidth ?? width,
      before: bounds.maxOffsetLeft ?? 0,
      after: bounds.maxOffsetRight ?? 0,
    });
    this.offsetY = boundedOffset({
      scale: this.scale,
      offset: offsetY,
      view: height,
      content: viewHeight ?? height,
      before: bounds.maxOffsetTop ?? 0,
      after: bounds.maxOffsetBottom ?? 0,
    });
    this.apply();
  }

  private apply(): void {
    this.animated.scale.setValue(this.scale);
    this.animated.x.setValue(this.offsetX);
    this.animated.y.setValue(this.offsetY);
  }

  private finish(): void {
    this.last = { scale: this.scale, x: this.offsetX, y: this.offsetY };
    this.props.componentDidZoom?.(this.scale);
  }

  render(): ReactNode {
    const { scale, x, y } = this.animated;
    return (
      <Animated.View
        {...this.responder.panHandlers}
        onLayout={({ nativeEvent }) => {
          this.layout = nativeEvent.layout;
        }}
        style={[{ flex: 1 }, this.props.style, { transform: [{ scale }, { translateX: x }, { translateY: y }] }]}
      >
        {this.props.children}
      </Animated.View>
    );
  }
}
