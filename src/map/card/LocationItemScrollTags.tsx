/*
 * Shows the tags of a vehicle in a strip that scrolls sideways, with a fading arrow at each end
 * where more tags lie. The tags are held in state and turned into scripts for
 * DynamicComponentView. Scrolling and measuring write to two animated values, the hidden widths on
 * the left and on the right, and Fade turns each into an opacity. Neither touches the state, so
 * the tags are not rendered again while the strip moves.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Animated, ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { whenSized } from '../../../OvRNLibrary/src/common/base/layout';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { VectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { answerWhileMounted } from '../../foundation/appFunctions';
import { APP_COLOR, WHITE, WTRANSPARENT } from '../../foundation/looks/colors';
import { ScaleSize } from '../../foundation/looks/styles';
import type { FunctionPropsHook } from '../../script/engine/functions';
import type { StyleRecord } from '../../script/engine/types';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';
import type { LocationItem } from '../types';
import { GetLocationItemAllTag, MakeTagScript, type Tag } from '../rules/tags';

export interface LocationItemScrollTagsProps {
  locationItem?: LocationItem;
  style?: StyleProp<ViewStyle>;
  tagStyle?: StyleRecord;
  getFunctionPropsForKey?: FunctionPropsHook;
}

/**
 * Milliseconds without a new measure before the right arrow is set.
 */
const SETTLING_TIME = 250;
/** Behind the last tag lies a margin, but nothing to see; widths are rounded besides. */
const AFTER_LAST = ScaleSize(8) + 1;

/** A row of tags that is scrolled sideways; arrows tell on which side there are more. */
export class LocationItemScrollTags extends SafeMountComponent<LocationItemScrollTagsProps, { allTags: Tag[] }> {
  static componentName = 'LocationItemScrollTags';

  /**
   * The tags are worked out once, from the first props. A later change of locationItem alone
   * leaves them as they are; SetItemAllTags replaces them.
   */
  state = { allTags: GetLocationItemAllTag({ locationItem: this.props.locationItem }) };

  /**
   * Both start at 0, which Fade draws as invisible, so no arrow shows before the strip is measured
   * or scrolled.
   */
  private readonly hiddenOnLeft = new Animated.Value(0);
  private readonly hiddenOnRight = new Animated.Value(0);
  private width = 0;
  private contentWidth = 0;
  private settling: ReturnType<typeof setTimeout> | undefined;

  commands() {
    return { SetItemAllTags: ({ allTags }: { allTags: Tag[] }) => this.setState({ allTags }) };
  }

  /**
   * The timer has to go together with the commands, or it would still fire after the strip is
   * gone.
   */
  didMount = (): (() => void) => {
    const withdraw = answerWhileMounted(this.commands());
    return () => {
      withdraw();
      clearTimeout(this.settling);
    };
  };

  /**
   * Width that lies out of sight on the right when the strip is at its start. With tags of 500, a
   * strip of 300 and an AFTER_LAST of 9 it is 191. It is negative when all tags fit, which Fade
   * treats like 0.
   */
  private get beyond(): number {
    return this.contentWidth - this.width - AFTER_LAST;
  }

  /**
   * In the example above an offset of 191 leaves 0 on the right, so that arrow goes while the left
   * one shows.
   */
  private scrolled = (offset: number): void => {
    this.hiddenOnLeft.setValue(offset);
    this.hiddenOnRight.setValue(this.beyond - offset);
  };

  /** The width of the strip and of its tags arrive one after the other. */
  private resized(widths: { width?: number; contentWidth?: number }): void {
    // The keys must be named like the private fields, since they are copied straight onto the
    // instance. A call brings one of them and leaves the other as it was.
    Object.assign(this, widths);
    clearTimeout(this.settling);
    // The difference is taken when the timer fires, not when it is set. Were it taken at once, a
    // content width that arrives while width is still 0 would make the right arrow flash up.
    this.settling = setTimeout(() => this.hiddenOnRight.setValue(this.beyond), SETTLING_TIME);
  }

  render(): ReactNode {
    const { style, tagStyle, getFunctionPropsForKey } = this.props;
    return (
      <View style={style}>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={64}
          onScroll={({ nativeEvent }) => this.scrolled(nativeEvent.contentOffset.x)}
          onLayout={whenSized(({ width }) => this.resized({ width }))}
          onContentSizeChange={(contentWidth) => this.resized({ contentWidth })}
        >
          <DynamicComponentView
            scripts={this.state.allTags.map((tag) => MakeTagScript({ ...tag, style: tagStyle }))}
            defaultKey="ItemCard_AllTags"
            style={styles.tags}
            getFunctionPropsForKey={getFunctionPropsForKey}
          />
        </ScrollView>
        <Fade side="left" hidden={this.hiddenOnLeft} />
        <Fade side="right" hidden={this.hiddenOnRight} />
      </View>
    );
  }
}

/** An arrow beside the strip, for as long as tags are hidden there. */
function Fade({ side, hidden }: { side: 'left' | 'right'; hidden: Animated.Value }) {
  // The opaque end must lie outward on both sides, so the right side swaps the two colours.
  const colors = [WHITE, WTRANSPARENT] as const;
  // Almost a switch: up to 0.9 the arrow is invisible, from 1 on it shows in full, and 0.95 gives
  // one half. Without the clamp, hidden widths in the hundreds or below zero would run far out of
  // the range of an opacity.
  const opacity = hidden.interpolate({ inputRange: [0.9, 1], outputRange: [0, 1], extrapolate: 'clamp' });
  return (
    <Animated.View style={[styles.fade, { [side]: -OUTSIDE, opacity }]}>
      <LinearGradient
        colors={side === 'left' ? colors : [colors[1], colors[0]]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={styles.gradient}
      >
        <VectorIcon
          iconNames={{ customIconName: side === 'left' ? 'arrow_previous' : 'arrow_next' }}
          size={16}
          style={{ color: APP_COLOR.KIVOTER.GREY[800] }}
        />
      </LinearGradient>
    </Animated.View>
  );
}

/**
 * How far an arrow stands out beyond the strip. The fade is 8 wider than this, so that much of it
 * covers the tags; it takes no touches, and the strip can still be dragged there.
 */
const OUTSIDE = 24;

const styles = StyleSheet.create({
  tags: { flexDirection: 'row', justifyContent: 'flex-start' },
  fade: { position: 'absolute', top: 0, bottom: 0, width: OUTSIDE + 8, pointerEvents: 'none' },
  gradient: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
