import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Image, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { whenSized } from '../../../OvRNLibrary/src/common/base/layout';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { Alert } from '../../../OvRNLibrary/src/common/overlays/spoken';
import { moveValues, NATIVE_DRIVER } from '../../../OvRNLibrary/src/common/overlays/animate';
import { VectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { SetAnalyticsActionEvent } from '../../foundation/analytics';
import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { GetScriptData } from '../../foundation/scriptDocument';
import { absoluteFillObject, ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { isValidArray, isValidString, type AnyRecord } from '../../foundation/values';
import { Seen } from '../../platform/appState/seen';
import { GetScript } from '../engine/scripts';
import { GetDynamicValue } from '../engine/values';
import { areSameBanners, changeBanner, NO_ROTATION, stayOf, type BannerItem, type Showing } from './bannerRotation';

export const BANNER_BAR_HEIGHT = 48;

const DEFAULT_STAY = 5000;

export interface BannerScrollViewProps {
  /** A list, or a block that gives one. */
  banners?: any;
  rotationDuration?: number;
  animationDuration?: number;
  showArrow?: boolean;
  /** Slides sideways instead of upwards. */
  horizontal?: boolean;
  style?: StyleProp<ViewStyle>;
  bannerStyle?: ViewStyle;
  bannerViewStyle?: ViewStyle;
  textStyle?: TextStyle;
  textProps?: AnyRecord;
  iconStyle?: TextStyle;
  imageStyle?: AnyRecord;
  /** The app function that a press runs with the banner. Without it the bar takes no presses. */
  onPressBannerFunctionName?: string;
  analyticsKey?: string;
}

/** A bar that shows one banner at a time and goes through the list. */
export class BannerScrollView extends SafeMountComponent<BannerScrollViewProps> {
  static componentName = 'BannerScrollView';
  static contextType = Seen;

  private rotation = NO_ROTATION;
  private timer: ReturnType<typeof setTimeout> | undefined;
  /** The time of the current banner is over, and nobody was there to see the next. */
  private isLate = false;
  /** Loaded at the first update of a bar that can be pressed. */
  private settings: { timer_duration?: number; default_banner?: BannerItem } | undefined;
  private readonly area = { width: 0, height: BANNER_BAR_HEIGHT };

  didMount = (): (() => void) => {
    const banners = this.currentBanners();
    if (isValidArray(banners)) this.changeNext(banners, true, true);
    return () => clearTimeout(this.timer);
  };

  componentDidUpdate(previous: BannerScrollViewProps): void {
    if (this.isLate && this.context) {
      this.isLate = false;
      this.scheduleNext();
    }
    if (previous === this.props) return;
    const banners = this.currentBanners();
    if (isValidString(this.props.onPressBannerFunctionName) && !this.settings) {
      this.settings = GetScriptData('SERVER_INFO', 'notification_center');
      const changed = this.changeNext(banners, this.rotation.index === undefined);
      if (changed || this.settings) this.forceUpdate();
    } else if (!areSameBanners(banners ?? [], this.rotation.banners)) {
      this.changeNext(banners);
      this.forceUpdate();
    }
  }

  private currentBanners(): BannerItem[] | undefined {
    return GetDynamicValue({ scriptBlock: this.props.banners });
  }

  /** Moves on in a list; true when another place of it is shown or `force` is set, which also draws at once. */
  changeNext(banners: BannerItem[] | undefined, initial = false, force = false): boolean {
    clearTimeout(this.timer);
    this.isLate = false;
    const before = this.rotation.index;
    this.rotation = changeBanner(this.rotation, banners, { initial, defaultBanner: this.settings?.default_banner });
    if (this.rotation.banners.length > 1) this.scheduleNext();
    if (force) this.forceUpdate();
    return force || this.rotation.index !== before;
  }

  private scheduleNext(): void {
    const { rotationDuration = DEFAULT_STAY } = this.props;
    const own = this.rotation.current?.banner.rotationDuration;
    const stay = stayOf(own, rotationDuration, this.settings?.timer_duration, DEFAULT_STAY);
    if (stay > 0) this.timer = setTimeout(this.rotate, stay);
  }

  private rotate = (): void => {
    if (!this.context) this.isLate = true;
    else if (this.changeNext(this.rotation.banners)) this.forceUpdate();
  };

  private press = (): void => {
    const { analyticsKey, onPressBannerFunctionName } = this.props;
    const banner = this.rotation.current?.banner;
    void SetAnalyticsActionEvent({ eventName: analyticsKey, params: banner });
    ButtonPress(ExcuteAppFunction, onPressBannerFunctionName, banner);
  };

  private measure = whenSized(({ width, height }) => void Object.assign(this.area, { width, height }));

  render(): ReactNode {
    const { style, showArrow = true, onPressBannerFunctionName } = this.props;
    const { current, outgoing, isInitial } = this.rotation;
    const minHeight = StyleSheet.flatten(style)?.minHeight ?? BANNER_BAR_HEIGHT;
    const content = (
      <View style={styles.row}>
        <View style={[styles.area, { minHeight }]} onLayout={this.measure}>
          {outgoing && this.drawFrame(outgoing, 'out')}
          {current && this.drawFrame(current, isInitial ? 'still' : 'in')}
        </View>
        <VectorIcon
          iconNames={{ customIconName: 'arrow_next' }}
          size={14}
          style={[styles.arrow, showArrow ? styles.shownArrow : styles.hiddenArrow]}
        />
      </View>
    );
    return (
      <Animated.View style={[styles.bar, style]}>
        {isValidString(onPressBannerFunctionName) ? (
          <Touchable
            role="button"
            activeOpacity={0.85}
            pressedStyle={styles.pressed}
            style={styles.touch}
            onPress={this.press}
          >
            {content}
          </Touchable>
        ) : (
          // A text by itself tells what has just happened, such as why a vehicle cannot be ridden.
          <Alert
            words={this.rotation.banners.length === 1 ? (current?.banner.text ?? '') : undefined}
            style={styles.touch}
          >
            {content}
          </Alert>
        )}
      </Animated.View>
    );
  }

  private drawFrame({ banner, turn }: Showing, move: Move): ReactNode {
    const { horizontal = false, animationDuration = 250, ...look } = this.props;
    const template: BannerItem = isValidString(banner.key) ? GetScript('Banners^StyledBanner', banner.key) : {};
    return (
      <SlidingFrame
        key={`${turn}_${move === 'out' ? 'out' : 'in'}`}
        move={move}
        distance={horizontal ? this.area.width : this.area.height}
        horizontal={horizontal}
        duration={animationDuration}
        style={[look.bannerStyle, template.bannerStyle, banner.bannerStyle] as StyleProp<ViewStyle>}
      >
        <BannerContent banner={banner} template={template} look={look} />
      </SlidingFrame>
    );
  }
}

type Move = 'in' | 'out' | 'still';

/** Slides once, when it appears. */
function SlidingFrame({
  move,
  distance,
  horizontal,
  duration,
  style,
  children,
}: {
  move: Move;
  distance: number;
  horizontal: boolean;
  duration: number;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}) {
  // Taken when the frame appears: later measurements must not make it jump.
  const [start] = useState(() => ({ progress: new Animated.Value(move === 'still' ? 1 : 0), distance, duration }));
  useEffect(() => {
    if (move !== 'still') moveValues([{ value: start.progress, to: 1 }], start.duration, undefined, NATIVE_DRIVER);
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);
  const leaves = move === 'out';
  // Sideways the old banner is gone halfway, or both texts would lie over each other.
  const inputRange = leaves && horizontal ? [0, 0.5, 1] : [0, 1];
  const range = (from: number, to: number) => ({
    inputRange,
    outputRange: inputRange.length === 3 ? [from, to, to] : [from, to],
  });
  const shift = start.progress.interpolate(leaves ? range(0, -start.distance) : range(start.distance, 0));
  const opacity = start.progress.interpolate(leaves ? range(1, 0) : range(0, 1));
  return (
    <Animated.View
      aria-hidden={leaves}
      pointerEvents={leaves ? 'none' : 'auto'}
      style={[
        styles.frame,
        leaves && styles.leavingFrame,
        style,
        { opacity, transform: [horizontal ? { translateX: shift } : { translateY: shift }] },
      ]}
    >
      {children}
    </Animated.View>
  );
}

function BannerContent({
  banner,
  template,
  look,
}: {
  banner: BannerItem;
  template: BannerItem;
  look: BannerScrollViewProps;
}) {
  const image = banner.image ?? template.image;
  const icon = banner.icon ?? template.icon;
  return (
    <View style={[styles.bannerRow, look.bannerViewStyle, template.bannerViewStyle, banner.bannerViewStyle]}>
      <View style={styles.content}>
        {image?.source && <Image {...image} source={image.source} style={[look.imageStyle, image.style]} />}
        {icon && <VectorIcon {...icon} style={[look.iconStyle, icon.style]} />}
        <StyledText
          style={[styles.text, look.textStyle, template.textStyle, banner.textStyle]}
          {...look.textProps}
          {...template.textProps}
          {...banner.textProps}
        >
          {banner.text ?? ''}
        </StyledText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { opacity: 1, flexGrow: 1 },
  pressed: { backgroundColor: '#D4DBE5' },
  touch: { borderRadius: 6, flexGrow: 1, width: '100%' },
  row: { flexGrow: 1, flexDirection: 'row' },
  area: { flexGrow: 1, flexShrink: 1, overflow: 'hidden', justifyContent: 'center' },
  arrow: { alignSelf: 'center' },
  shownArrow: { marginRight: 8 },
  hiddenArrow: { width: 0, opacity: 0 },
  frame: { flexGrow: 1, justifyContent: 'center' },
  leavingFrame: absoluteFillObject,
  bannerRow: { flexDirection: 'row', alignItems: 'center' },
  content: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'flex-start' },
  text: {
    fontSize: ScaleSize(13),
    paddingHorizontal: ScaleSize(12),
    ...systemWeights.semibold,
    flexGrow: 1,
    flexShrink: 1,
  },
});
