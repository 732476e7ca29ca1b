/*
 * Draws a bubble with an arrow over a spot of the map, steered through a handle instead of props.
 * Opening shows it at the spot with a loading animation; a caption that follows is first laid out
 * unseen, and once its size is known the bubble takes that size and shows the words. One `shown`
 * state carries this sequence: a missing caption or size tells which stage is drawn. Hiding plays
 * the animation backwards and then empties the state, so a caption only counts between an opening
 * and the end of the next hiding.
 */
import { useImperativeHandle, useState, type ReactNode, type Ref } from 'react';
import { Animated, Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { useReadOut } from '../../../OvRNLibrary/src/common/overlays/spoken';
import { GetWindowSize } from '../../../OvRNLibrary/src/common/style/screen';
import { GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { isValidString, type AnyRecord } from '../../foundation/values';
import { Lottie } from '../../platform/lottie';
import type { Point } from '../../platform/map/types';
import LOADING_DOTS from '../../res/animations/loadingDots.json';
import { ARROW, getBoundPopupPosition, MARGIN, RADIUS } from '../rules/captionPlace';

/** What the service says of a place. */
export interface AreaCaption {
  /**
   * Either text may be missing or empty: that part is then neither drawn nor read out.
   */
  title?: string;
  description?: string;
  titleStyle?: AnyRecord;
  descriptionStyle?: AnyRecord;
}

export interface ServiceAreaPopupHandle {
  /** Waits for a caption; `y` counts up from the bottom of the map. */
  open(position: Point): void;
  /**
   * Does nothing when no bubble is shown, so a caption cannot open one by itself.
   */
  tell(caption: AreaCaption): void;
  hide(): void;
}

interface Shown {
  position: Point;
  caption?: AreaCaption;
  /** That of the caption, once it has been laid out. */
  size?: { width: number; height: number };
}

/**
 * The size until a caption has been measured, and also the least size of a bubble with a caption.
 */
const WAITING = { width: 72, height: 48 };
/** The bubble and its arrow touch. */
const ABOVE_ARROW = ARROW.height - 1;

const { GREY } = APP_COLOR.KIVOTER;

/** The bubble over a tapped spot of the map. It draws itself alone, and touches go through it. */
export function ServiceAreaPopup({ ref }: { ref: Ref<ServiceAreaPopupHandle> }): ReactNode {
  const [shown, setShown] = useState<Shown>();
  // Runs from 0 to 1 and sets both opacity and scale. Being state with an initializer, it is one
  // and the same value through all redraws.
  const [opened] = useState(() => new Animated.Value(0));
  useReadOut([shown?.caption?.title, shown?.caption?.description].filter(isValidString).join(', '));

  // `opened` stays the same object, so the handle is built once and its holder can keep it. For
  // that reason its methods use state updaters and never read `shown`, which would be out of date
  // here.
  useImperativeHandle(ref, () => {
    const animate = (toValue: number, duration: number, done?: () => void) =>
      Animated.timing(opened, { toValue, duration, useNativeDriver: false }).start(({ finished }) => {
        // Another tap may already have opened it again.
        if (finished) done?.();
      });
    return {
      open(position) {
        // Also stops a hiding that is still running. That one ends as not finished, so it does not
        // clear the spot set on the next line.
        opened.setValue(0);
        // A new object without caption and size: the bubble starts again with the dots, and the
        // next caption is measured afresh.
        setShown({ position });
        animate(1, 100);
      },
      tell: (caption) => setShown((last) => last && { ...last, caption }),
      // The state goes only after the 50 ms, or the bubble would vanish without its animation.
      hide: () => animate(0, 50, () => setShown(undefined)),
    };
  }, [opened]);

  if (!shown) return null;
  const { position, caption, size = WAITING } = shown;
  // The window's height is taken for the map's. With a window of 800, a status bar of 40 and a
  // waiting bubble of 48, `highest` is 712 less `ABOVE_ARROW`; a tap at 750 gets its bubble at
  // that lower height.
  const { width: mapWidth, height: mapHeight } = GetWindowSize();
  const { left, arrowPosition } = getBoundPopupPosition(position.x, size.width, mapWidth);
  /** Over a spot near the upper edge it would lose its first line. */
  const highest = mapHeight - GetStatusBarHeight() - size.height - ABOVE_ARROW;
  return (
    <View style={[styles.layer, { bottom: Math.min(position.y, highest) }]}>
      {caption && !shown.size && (
        // Only the caption itself knows how much room it takes.
        <View
          style={[styles.measured, { maxWidth: mapWidth - 2 * MARGIN }]}
          onLayout={({ nativeEvent: { layout } }) => {
            // Rounding up keeps a fraction of a point from forcing the text into one more line. A
            // caption measured at 50.2 by 60.4 gives a bubble of 72 by 61.
            const width = Math.max(WAITING.width, Math.ceil(layout.width));
            const height = Math.max(WAITING.height, Math.ceil(layout.height));
            // With the size set, the measuring view is no longer drawn. If hiding has ended
            // meanwhile, the state stays empty.
            setShown((last) => last && { ...last, size: { width, height } });
          }}
        >
          <Caption {...caption} />
        </View>
      )}
      <Animated.View
        accessibilityLiveRegion="polite"
        style={[styles.box, size, { left, opacity: opened, transform: [{ scale: opened }] }]}
      >
        <View style={[styles.bubble, size]}>
          {caption && shown.size ? (
            <Caption {...caption} />
          ) : (
            <Lottie source={LOADING_DOTS} autoPlay resizeMode="cover" style={StyleSheet.absoluteFill} />
          )}
        </View>
        <Image
          source={APP_IMAGES.MAP_TOOLTIP_ARROW as ImageSourcePropType}
          style={[styles.arrow, { left: arrowPosition }]}
        />
      </Animated.View>
    </View>
  );
}

/**
 * Used both for measuring and for showing, so that the two layouts agree. The caption's own styles
 * come last and win over the defaults.
 */
function Caption({ title, description, titleStyle, descriptionStyle }: AreaCaption): ReactNode {
  return (
    <>
      {isValidString(title) && <StyledText style={[styles.title, titleStyle]}>{title}</StyledText>}
      {isValidString(description) && (
        <StyledText style={[styles.description, descriptionStyle]}>{description}</StyledText>
      )}
    </>
  );
}

/**
 * `measured` and `bubble` need the same gap. The padding stands in `measured` alone, because it is
 * already part of the size that the bubble is given.
 */
const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
  measured: { position: 'absolute', left: 0, opacity: 0, padding: 10, gap: 2 },
  box: { position: 'absolute', bottom: 0 },
  bubble: {
    position: 'absolute',
    bottom: ABOVE_ARROW,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    overflow: 'hidden',
    borderRadius: RADIUS,
    backgroundColor: GREY[1200],
  },
  arrow: { position: 'absolute', bottom: 0, width: ARROW.width, height: ARROW.height },
  title: { color: APP_COLOR.KIVOTER.WHITE, fontWeight: '800', fontSize: 12, lineHeight: 16, textAlign: 'center' },
  description: { color: GREY[600], fontWeight: '500', fontSize: 10, textAlign: 'center' },
});
