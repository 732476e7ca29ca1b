/*
 * Draws one card of a gift pass with fixed texts, price and coupon picture. The item it gets only
 * decides whether there is a card at all. The card sets its own height but no outer margins:
 * StoreView applies the exported ones to its rows and adds the top margin to the height of its
 * pages.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { Badge } from '../../../OvRNLibrary/src/common/images/Badge';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';

/**
 * This and the margins are worked out once at load, so card, list rows and pages agree on the same
 * numbers.
 */
export const STORE_ITEM_HEIGHT = ScaleSize(140);
export const STORE_ITEM_MARGIN_TOP = ScaleSize(20);
/**
 * Negative, so it takes back part of the next row's top margin: at a scale of 1 two cards stand 20
 * - 4 = 16 apart.
 */
export const STORE_ITEM_MARGIN_BOTTOM = ScaleSize(-4);
export const STORE_ITEM_MARGIN_HORIZONTAL = ScaleSize(12);

/**
 * Takes the place of %d in the badge's format, behind the close glyph.
 */
const COINS = 10;

/** Always the same pass: the shop is a draft. */
export function StoreItemCard({ item }: { item?: object }): ReactNode {
  // None of the item's fields are read, so two different items look alike.
  if (!item) return <View />;
  // Takes the unscaled size and scales it here. The extra style comes later in the array and wins
  // over the size if it sets one.
  const text = (content: string, fontSize: number, style?: object) => (
    <StyledText style={[{ fontSize: ScaleSize(fontSize) }, style]}>{content}</StyledText>
  );
  return (
    <View style={[styles.card, { height: STORE_ITEM_HEIGHT }]}>
      <View style={styles.head}>
        <View style={styles.line}>
          {text('할인권', 14, styles.bold)}
          {text('New', 12, styles.fresh)}
        </View>
        <View style={styles.price}>
          {text('선물하기 할인가', 11, styles.light)}
          <View style={styles.line}>
            {text('43%', 14, styles.fresh)}
            {text('10,000원', 14, styles.bold)}
          </View>
        </View>
      </View>
      <View style={styles.details}>
        <Badge count={COINS} format="[@ICOMOON=9~close]%d">
          <Image source={APP_IMAGES.COUPON_GOLD as ImageSourcePropType} style={styles.coupon} />
        </Badge>
        <View style={styles.texts}>
          {text('아이언쿠폰팩', 16, styles.bold)}
          {text('20장 구매 시 + 10장 더 (50% 추가 증정)', 12, styles.light)}
        </View>
      </View>
    </View>
  );
}

/**
 * The head keeps its 52 while the card's height scales, and details takes the rest: 140 - 52 = 88
 * at a scale of 1, room for the coupon's 68.
 */
const styles = StyleSheet.create({
  card: { borderRadius: 8, backgroundColor: APP_COLOR.appWhite, boxShadow: '0 1px 6px #00000022' },
  head: { height: 52, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  price: { alignItems: 'flex-end' },
  details: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 12 },
  coupon: { width: 68, height: 68 },
  texts: { flex: 1, gap: 4 },
  bold: systemWeights.bold,
  light: { color: APP_COLOR.appLightText },
  fresh: { color: APP_COLOR.appOrange, ...systemWeights.bold },
});
