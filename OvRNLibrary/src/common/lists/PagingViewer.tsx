/*
 * Shows its children as pages in a horizontal scroll view, with dots, a counter and a timed turn.
 * The first layout gives the pages their width, jumps to the initial page and, after a pause,
 * starts the timer. Swipes and timed turns alike move the scroll view, and its scroll events set
 * `curCenterIndex`; a change of that tells the owner, redraws the counter and starts the waiting
 * time again. The dots follow the raw scroll offset through an animated value, so moving them
 * needs no new drawing of the pages.
 */
import { createRef, type ReactNode } from 'react';
import {
  Animated,
  ScrollView,
  StyleSheet,
  View,
  type ColorValue,
  type NativeScrollEvent,
  type ScrollViewProps,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { APP_WHITE } from '../../../../src/foundation/looks/colors';
import { ScaleSize } from '../../../../src/foundation/looks/styles';
import { isValidNumber } from '../../../../src/foundation/values';
import { ForceUpdateComponent } from '../base/ForceUpdateComponent';
import { HapticFeedback } from '../base/haptics';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { GetScreenSize } from '../style/screen';
import { OvText } from '../text/OvText';
import { PageDots } from './PageDots';

/** Time between the first layout and the first automatic turn's own waiting time. */
const START_TIME = 1000;

export type PagingViewerProps = {
  children?: ReactNode;
  /** What the pages show, for screen readers. In a browser the keyboard can turn them. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  /** Horizontal padding inside each page. */
  pageInset?: number;
  hideIndicator?: boolean;
  indicatorSize?: number;
  activeDotRatio?: number;
  indicatorColor?: ColorValue;
  indicatorHeight?: number;
  indicatorBoxStyle?: StyleProp<ViewStyle>;
  indicatorStyle?: StyleProp<ViewStyle>;
  /**
   * Stops the finger only: automatic turns and `setPageIndex` still scroll.
   */
  enableScroll?: boolean;
  /** A haptic at every change of page. */
  feedback?: boolean;
  /** Shows "2 / 5" in the corner. */
  renderPager?: boolean;
  pagerStyle?: StyleProp<ViewStyle>;
  /**
   * Applied before `pagerTextStyle`, which wins where both set the same property.
   */
  pagetTextStyle?: StyleProp<TextStyle>;
  pagerTextStyle?: StyleProp<TextStyle>;
  /** Milliseconds between automatic turns; 0 or less: none. */
  autoScrollDuration?: number;
  /**
   * Counted from 0 and used at the first layout only; undefined leaves the pager at its start.
   */
  initialPageIndex?: number | (() => number | undefined);
  onChangedIndex?: (index: number, count: number) => void;
  onScrollBeginDrag?: ScrollViewProps['onScrollBeginDrag'];
};

type Timer = ReturnType<typeof setTimeout>;

/**
 * Drops what `condition && page` leaves behind. The number 0 and an empty string pass and count as
 * pages.
 */
const isPresent = (child: ReactNode) => child !== undefined && child !== null && typeof child !== 'boolean';

/** Pages to swipe through sideways, with dots and an automatic turn that begins again after the last page. */
export class PagingViewer extends SafeMountComponent<PagingViewerProps, { contentWidth: number }> {
  /**
   * The screen width stands in until the first layout tells the real one.
   */
  state = { contentWidth: GetScreenSize().width };

  /**
   * Index, from 0, of the page nearest the middle. It follows the scroll events, so after
   * `setPageIndex` it stays old until the movement is reported.
   */
  curCenterIndex = 0;

  private readonly offset = new Animated.Value(0);
  private readonly scrollView = createRef<ScrollView>();
  private readonly badge = createRef<ForceUpdateComponent>();
  private startTimer: Timer | undefined;
  private turnTimer: Timer | undefined;
  /**
   * Keeps `componentDidUpdate` from starting the timer before the first layout.
   */
  private wasLaidOut = false;

  /**
   * The returned function stops both timers; a pending turn would otherwise set itself again and
   * again after the pager is gone.
   */
  didMount = (): (() => void) => () => {
    clearTimeout(this.startTimer);
    clearTimeout(this.turnTimer);
  };

  /** Banners often come one by one, and with a single page nothing turns. */
  componentDidUpdate(before: PagingViewerProps): void {
    // `autoScroll` sets no timer for fewer than two pages, so somebody has to call it when the
    // second arrives. From 1 page to 2 it starts here; from 2 to 3 nothing is done.
    if (this.wasLaidOut && this.pages(before).length < 2 && this.pages().length > 1) {
      this.autoScroll(this.props.autoScrollDuration);
    }
  }

  /**
   * Scrolls to the left edge of a page: index 2 at a width of 360 goes to x = 720.
   */
  setPageIndex(index: number, animated = true): void {
    this.scrollView.current?.scrollTo({ x: this.state.contentWidth * index, y: 0, animated });
  }

  /**
   * At most one turn is pending: each call drops the old one first, so it also serves to start the
   * waiting time again. Without a positive duration, or with fewer than two pages, it only stops
   * the turning.
   */
  autoScroll(duration?: number): void {
    clearTimeout(this.turnTimer);
    const count = this.pages().length;
    if (!isValidNumber(duration) || duration <= 0 || count < 2) return;
    this.turnTimer = setTimeout(() => {
      this.setPageIndex(this.curCenterIndex + 1 < count ? this.curCenterIndex + 1 : 0);
      // A pager out of sight reports no arrival; it must go on when it is seen again.
      this.autoScroll(duration);
    }, duration);
  }

  /** The present children. Absent ones leave no gap. */
  private pages({ children }: PagingViewerProps = this.props): ReactNode[] {
    // Nested lists are opened, so each of their elements is a page of its own: [A, [B, undefined]]
    // gives A and B.
    return (Array.isArray(children) ? (children.flat(Infinity) as ReactNode[]) : [children]).filter(isPresent);
  }

  private onScroll = ({ contentOffset, layoutMeasurement }: NativeScrollEvent): void => {
    const { contentWidth } = this.state;
    this.offset.setValue(contentOffset.x);
    // Distance between the middle of the view and the middle of the first page. If the view is as
    // wide as a page, this is the offset itself: at 360, an offset of 500 gives 1.39 and page 1,
    // while 550 gives 1.53 and page 2.
    const center = contentOffset.x - contentWidth / 2 + layoutMeasurement.width / 2;
    const count = this.pages().length;
    // A finger can pull beyond the first and the last page.
    const index = Math.max(0, Math.min(Math.round(center / contentWidth), count - 1));
    // One turn brings many scroll events; those that stay on the same page end here, so the
    // haptic, the callback and the new waiting time come once for each change.
    if (index === this.curCenterIndex) return;
    this.curCenterIndex = index;
    const { feedback = true, onChangedIndex, autoScrollDuration, children } = this.props;
    if (feedback === true) HapticFeedback();
    onChangedIndex?.(index, Array.isArray(children) ? count : 0);
    // `curCenterIndex` is not state, so the counter has to be told to draw itself again.
    this.badge.current?.forceUpdate();
    this.autoScroll(autoScrollDuration);
  };

  /**
   * The first layout counts even if its width equals the assumed one, because the initial page and
   * the timer depend on it. Later only another width matters.
   */
  private onLayout(width: number): void {
    if (width <= 0 || (this.wasLaidOut && width === this.state.contentWidth)) return;
    const isFirst = !this.wasLaidOut;
    this.wasLaidOut = true;
    // `setPageIndex` multiplies by the width in the state, so the jump has to wait until this
    // update is done.
    this.setState({ contentWidth: width }, () => {
      const { initialPageIndex, autoScrollDuration } = this.props;
      const initial = typeof initialPageIndex === 'function' ? initialPageIndex() : initialPageIndex;
      // Turned to another width later, the pager stays on its page.
      const index = isFirst ? initial : this.curCenterIndex;
      if (isValidNumber(index)) setTimeout(() => this.setPageIndex(index, false));
      clearTimeout(this.startTimer);
      // Cleared first, so that two layouts in quick succession leave one start. With a duration of
      // 5000 the first turn comes 6000 ms after the layout, unless a change of page sets the timer
      // sooner.
      this.startTimer = setTimeout(() => this.autoScroll(autoScrollDuration), START_TIME);
    });
  }

  render(): ReactNode {
    const { label, style, pageInset = ScaleSize(16), enableScroll = true, renderPager = true } = this.props;
    const { contentWidth } = this.state;
    const pages = this.pages();
    return (
      <View style={[styles.pager, style]} onLayout={({ nativeEvent }) => this.onLayout(nativeEvent.layout.width)}>
        {pages.length > 0 && (
          <ScrollView
            ref={this.scrollView}
            role={label ? 'group' : undefined}
            aria-label={label}
            horizontal
            pagingEnabled
            showsHorizontalScrollIndicator={false}
            scrollEnabled={enableScroll === true}
            scrollEventThrottle={16}
            onScroll={({ nativeEvent }) => this.onScroll(nativeEvent)}
            onScrollBeginDrag={this.props.onScrollBeginDrag}
            style={styles.scroll}
            contentContainerStyle={styles.pages}
          >
            {pages.map((page, index) => (
              <View key={index} style={[styles.page, { width: contentWidth, paddingHorizontal: pageInset }]}>
                {page}
              </View>
            ))}
          </ScrollView>
        )}
        {pages.length > 1 && this.renderDots(pages.length)}
        {renderPager && pages.length > 0 && (
          <ForceUpdateComponent ref={this.badge} propsRender={() => this.renderBadge()} />
        )}
      </View>
    );
  }

  /**
   * The offset divided by the page width is the position in pages: 540 at a width of 360 gives
   * 1.5, where the dots of pages 1 and 2 are both halfway between small and full.
   */
  private renderDots(count: number): ReactNode {
    const { hideIndicator, indicatorSize = ScaleSize(8), activeDotRatio = 1, indicatorColor = APP_WHITE } = this.props;
    const { indicatorHeight = ScaleSize(16), indicatorBoxStyle, indicatorStyle } = this.props;
    if (hideIndicator === true) return null;
    return (
      <PageDots
        position={Animated.divide(this.offset, this.state.contentWidth)}
        count={count}
        size={indicatorSize}
        activeRatio={activeDotRatio}
        color={indicatorColor}
        style={[{ height: indicatorHeight }, indicatorBoxStyle]}
        dotStyle={indicatorStyle}
      />
    );
  }

  /**
   * Reads the index and the pages while drawing, so that `forceUpdate` on the badge is enough to
   * show the new number.
   */
  private renderBadge(): ReactNode {
    const { pagerStyle, pagetTextStyle, pagerTextStyle } = this.props;
    return (
      <View style={[styles.badge, pagerStyle]}>
        <OvText style={[styles.badgeText, pagetTextStyle, pagerTextStyle]}>
          {`${this.curCenterIndex + 1} / ${this.pages().length}`}
        </OvText>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  pager: { flexDirection: 'column', alignItems: 'stretch', justifyContent: 'center' },
  scroll: { overflow: 'visible' },
  pages: { alignItems: 'stretch' },
  page: { height: '100%' },
  badge: {
    position: 'absolute',
    top: 16,
    right: 16,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 100,
    backgroundColor: '#2D405BAA',
    pointerEvents: 'none',
  },
  badgeText: { color: 'white', fontSize: 9 },
});
