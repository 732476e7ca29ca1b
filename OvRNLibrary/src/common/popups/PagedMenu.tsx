/*
 * Lays out menu blocks in a vertical scroller, with a horizontal, paging one inside for the swiped
 * pages. The horizontal scroll position feeds an Animated.Value, which moves the dots without
 * rendering the menu again. All rows and the free space of a page share the one close function
 * from the props.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { isValidNumber } from '../../../../src/foundation/values';
import { PageDots } from '../lists/PageDots';
import { TouchZone } from '../overlays/TouchZone';
import { COMMON_COLOR } from '../style/palette';
import { RenderMenuItem } from './menuItems';
import type { PopupMenuBlock } from './menuPages';

type BlockProps = { block: PopupMenuBlock; close: () => void; style?: StyleProp<ViewStyle> };

function MenuBlock({ block, close, style }: BlockProps) {
  // The radius is a property on the block's array itself, beside its items; anything but a valid
  // number gives 8.
  const borderRadius = isValidNumber(block.borderRadius) ? block.borderRadius : 8;
  return (
    <View style={[styles.block, { borderRadius }, style]}>
      {block.map((item, index) => RenderMenuItem(item, index, close))}
    </View>
  );
}

/**
 * The width is that of one page, in the same unit as the scroll offset. It may be 0 at first: the
 * start page is then scrolled to once a width arrives.
 */
type Props = {
  pages: PopupMenuBlock[][];
  plain: PopupMenuBlock[];
  width: number;
  close: () => void;
  pageIndex?: number;
  pageStyle?: StyleProp<ViewStyle>;
  blockStyle?: StyleProp<ViewStyle>;
  plainStyle?: StyleProp<ViewStyle>;
  dots?: { size?: number; activeRatio?: number; style?: StyleProp<ViewStyle>; dotStyle?: StyleProp<ViewStyle> };
};

/**
 * The blocks of a menu: pages to swipe through with their dots, then the plain blocks. A menu with more of them than the
 * screen holds is scrolled.
 */
export function PagedMenu(props: Props) {
  const { pages, plain, width, close, pageIndex = 0, pageStyle, blockStyle, plainStyle, dots = {} } = props;
  // The initialiser runs once, so the dots follow the same value for as long as the menu is
  // mounted.
  const [offset] = useState(() => new Animated.Value(0));
  const row = useRef<ScrollView>(null);
  const isReady = width > 0 && pages.length > 0;
  useEffect(() => {
    // Page 2 at a width of 360 starts at x = 720. Page 0 needs no scroll, and later changes of
    // pageIndex do not move the row.
    if (isReady && pageIndex > 0) row.current?.scrollTo({ x: pageIndex * width, animated: false });
    // Once, when the row has its width.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [isReady]);

  // In each page the growing touch zone comes first: it pushes the blocks of a shorter page to the
  // bottom, and a tap on that space closes the menu. The dots get the offset divided by the width,
  // so 540 at 360 is 1.5, halfway between the second and third page; the divisor 1 avoids a
  // division by zero before the width is known.
  return (
    <ScrollView style={styles.menu} alwaysBounceVertical={false}>
      {pages.length > 0 && (
        <ScrollView
          ref={row}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => offset.setValue(nativeEvent.contentOffset.x)}
          style={styles.pages}
        >
          {pages.map((blocks, page) => (
            <View key={page} style={[{ width }, pageStyle]}>
              <TouchZone style={styles.grow} onPress={close} />
              {blocks.map((block, index) => (
                <MenuBlock key={index} block={block} close={close} style={blockStyle} />
              ))}
            </View>
          ))}
        </ScrollView>
      )}
      {pages.length > 1 && (
        <PageDots
          position={Animated.divide(offset, width || 1)}
          count={pages.length}
          size={dots.size ?? 8}
          activeRatio={dots.activeRatio}
          color={COMMON_COLOR.appBackground}
          style={dots.style}
          dotStyle={dots.dotStyle}
        />
      )}
      {plain.map((block, index) => (
        <MenuBlock key={index} block={block} close={close} style={[styles.plain, blockStyle, plainStyle]} />
      ))}
    </ScrollView>
  );
}

/**
 * A ScrollView grows by default; flexGrow 0 keeps the menu and its page row as high as their
 * content.
 */
const styles = StyleSheet.create({
  menu: { flexGrow: 0 },
  pages: { flexGrow: 0, width: '100%' },
  grow: { flexGrow: 1 },
  block: { marginHorizontal: 8, marginVertical: 6, overflow: 'hidden' },
  plain: { backgroundColor: COMMON_COLOR.appWhite },
});
