/*
 * Lays its children side by side in a paging scroll view and draws a bar with buttons and dots
 * over it. Control runs in one direction: a button only scrolls, scrolling moves `parallax`, and
 * once no scroll event has come for a while `comeToRest` turns the offset into `state.index`. The
 * dots get both the live `parallax` and the settled index, while the buttons go by the index
 * alone. `restTimer` tells in between that the pages are still moving.
 */
import { Children, createRef, type ReactNode } from 'react';
import { Animated, ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { DoneButton, EmptyPill, SkipButton, type LabelStyles } from './buttons';
import { RenderDots, type DotStyles } from './dots';

interface Props {
  /** The pages. */
  children: ReactNode;
  defaultIndex?: number;
  showSkipButton?: boolean;
  showDoneButton?: boolean;
  showDots?: boolean;
  /** The dots follow the finger. */
  isAnimationDotStyle?: boolean;
  animationDotStyles?: DotStyles;
  doneBtnLabel?: string;
  nextBtnLabel?: string;
  skipBtnLabel?: string;
  rightTextColor?: string;
  leftTextColor?: string;
  customStyles?: LabelStyles & { dotStyle?: StyleProp<ViewStyle>; activeDotStyle?: StyleProp<ViewStyle> };
  onSlideChange?: (index: number, total: number) => void;
  onDoneBtnClick?: () => void;
  onNextBtnClick?: (index: number) => void;
  onSkipBtnClick?: (index: number) => void;
}

/**
 * In milliseconds, and shorter than `AT_REST_AFTER`: each event puts the timer off again, so a gap
 * between events longer than that would count as rest in mid-swipe.
 */
const SCROLL_EVENTS_EVERY = 64;
/** On such a screen dots and button need all the room there is. */
const NARROW = 350;
/** Browsers do not tell when a list has come to rest. */
const AT_REST_AFTER = 120;

/** Pages to swipe through, with a button that turns them and a dot for each. */
export class IntroSlider extends SafeMountComponent<Props, { index: number }> {
  static componentName = 'IntroSlider';

  state = { index: this.props.defaultIndex ?? 0 };
  /**
   * Measured once and before `parallax`, which needs it: pages, offsets and the way back from
   * offset to index must share one width.
   */
  private readonly width = GetScreenSize().width;
  /**
   * Starts where the first page will be, so the dots are right before any scroll event: index 2 at
   * a width of 360 gives 720.
   */
  private readonly parallax = new Animated.Value(this.state.index * this.width);
  private readonly pager = createRef<ScrollView>();
  /**
   * Set while the pages move and undefined once they rest, so it also serves `next` as a flag.
   */
  private restTimer: ReturnType<typeof setTimeout> | undefined;

  didMount = (): (() => void) => {
    if (this.state.index > 0) this.pager.current?.scrollTo({ x: this.state.index * this.width, animated: false });
    return () => clearTimeout(this.restTimer);
  };

  private get total(): number {
    return Children.count(this.props.children);
  }

  /**
   * The dots change width and colour, which the native driver cannot animate.
   */
  private onScroll = Animated.event([{ nativeEvent: { contentOffset: { x: this.parallax } } }], {
    useNativeDriver: false,
    listener: ({ nativeEvent }: { nativeEvent: { contentOffset: { x: number } } }) => {
      const { x } = nativeEvent.contentOffset;
      clearTimeout(this.restTimer);
      this.restTimer = setTimeout(() => this.comeToRest(x), AT_REST_AFTER);
    },
  });

  private comeToRest(x: number): void {
    this.restTimer = undefined;
    // Rounds to the nearest page: at a width of 360 an offset of 700 is 1.94 and gives 2.
    // `onSlideChange` is also called when a swipe falls back to the page it came from.
    const index = Math.round(x / this.width);
    this.setState({ index });
    this.props.onSlideChange?.(index, this.total);
  }

  private forward(pages: number): void {
    this.pager.current?.scrollTo({ x: Math.min(this.state.index + pages, this.total - 1) * this.width });
  }

  private next = (): void => {
    // While the pages move, `state.index` still names the old page, and a second press would aim
    // at the same target again.
    if (this.restTimer || this.total < 2) return;
    this.forward(1);
    this.props.onNextBtnClick?.(this.state.index);
  };

  /**
   * Aims one page past the end and leaves it to `forward` to stop at the last: from index 1 of 6,
   * 1 + 5 = 6 becomes 5.
   */
  private skip = (): void => {
    this.forward(this.total - this.state.index);
    this.props.onSkipBtnClick?.(this.state.index);
  };

  /**
   * Counts the offset in pages. Dot 2 with widths 28 and 11 is 28 wide at position 2, 19.5 at 1.5,
   * and 11 from 3 on, as `clamp` holds the ends.
   */
  private transform = (dot: number, active: string | number, inactive: string | number) =>
    Animated.divide(this.parallax, this.width).interpolate({
      inputRange: [dot - 1, dot, dot + 1],
      outputRange: [inactive, active, inactive] as number[],
      extrapolate: 'clamp',
    });

  render(): ReactNode {
    return (
      <View style={styles.slider}>
        <Animated.ScrollView
          ref={this.pager}
          horizontal
          pagingEnabled
          bounces={false}
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={SCROLL_EVENTS_EVERY}
          onScroll={this.onScroll}
        >
          {Children.map(this.props.children, (page) => (
            <View style={[styles.page, { width: this.width }]}>{page}</View>
          ))}
        </Animated.ScrollView>
        {this.drawBar()}
      </View>
    );
  }

  private drawBar(): ReactNode {
    const { showSkipButton = true, showDoneButton = true, showDots = true, customStyles } = this.props;
    const { index } = this.state;
    const isLast = index >= this.total - 1;
    const labels = {
      controllText: [styles.label, customStyles?.controllText],
      nextButtonText: [styles.label, customStyles?.nextButtonText],
    };
    return (
      <View
        style={[
          styles.bar,
          this.width < NARROW && styles.narrowBar,
          { bottom: Math.max(16, GetIPhoneXBottomSpace()) + 16 },
        ]}
      >
        {showSkipButton && (
          <SkipButton
            styles={labels}
            isSkipBtnShow={!isLast}
            skipBtnLabel={this.props.skipBtnLabel ?? 'Skip'}
            leftTextColor={this.props.leftTextColor ?? '#fff'}
            onSkipBtnClick={this.skip}
          />
        )}
        {showDots && (
          <View aria-hidden style={[styles.dots, this.width < NARROW && styles.narrowDots]}>
            {RenderDots(index, this.total, {
              dotStyles: customStyles?.dotStyle,
              activeDotStyles: [styles.activeDot, customStyles?.activeDotStyle],
              animationDotStyles: this.props.animationDotStyles,
              isAnimationDotStyle: this.props.isAnimationDotStyle ?? true,
              getTransform: this.transform,
            })}
          </View>
        )}
        {showDoneButton ? (
          <DoneButton
            styles={labels}
            isDoneBtnShow={isLast}
            doneBtnLabel={this.props.doneBtnLabel ?? 'Done'}
            nextBtnLabel={this.props.nextBtnLabel ?? '›'}
            rightTextColor={this.props.rightTextColor ?? '#fff'}
            onDoneBtnClick={() => this.props.onDoneBtnClick?.()}
            onNextBtnClick={this.next}
          />
        ) : (
          <EmptyPill />
        )}
      </View>
    );
  }
}

/**
 * The `box-none` of the bar lets touches between its buttons through to the pages below, so a
 * swipe can begin there.
 */
const styles = StyleSheet.create({
  slider: { flex: 1 },
  page: { height: '100%' },
  bar: {
    position: 'absolute',
    left: 24,
    right: 24,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  narrowBar: { left: 16, right: 16 },
  narrowDots: { marginLeft: 0 },
  dots: { flexDirection: 'row', marginLeft: 15, pointerEvents: 'none' },
  activeDot: { width: 28, borderRadius: 50, backgroundColor: '#34D384' },
  label: { fontSize: 20 },
});
