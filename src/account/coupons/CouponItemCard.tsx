/*
 * Draws a coupon as a ticket and, for lists, puts a line of dates above it. CouponItemCard settles
 * whether the coupon is spent, fills the upper strip and hands the rest to RenderCoupon, which can
 * also draw a ticket by itself at another height. Picture, headline, colour and value come from
 * couponLook, so kinds of coupon are told apart there and not here. The expired flag travels down
 * the same path and turns texts, badge and icon grey.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { PlaceHolderFastImage, type PictureSource } from '../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import { FittedText } from '../../../OvRNLibrary/src/common/text/FittedText';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import type { Coupon } from '../../api/answers';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { asText, isValidNumber } from '../../foundation/values';
import { TimeStampToString } from '../../foundation/words/formats';
import { APP_TEXT } from '../../foundation/words/texts';
import {
  COUPON_IMAGE_HEIGHT,
  COUPON_ITEM_HEIGHT,
  COUPON_ITEM_MARGIN_HORIZONTAL,
  couponLook,
  couponPeriod,
  isUsed,
} from './look';
import { Perforation } from './Perforation';

/** Shown where a card is drawn without a coupon. */
export const TestCoupon: Partial<Coupon> = {
  id: 10,
  code: 'welcome',
  coupon_code: '',
  marketing_coupon_code: '',
  title: '첫 이용 쿠폰',
  description: '첫 이용 요금에서 빼드려요',
  number: 20,
  unit: '원',
  start_time: 1589532400,
  end_time: 1589532400,
};

type CouponProps = {
  item?: Partial<Coupon>;
  index?: number;
  /**
   * The height the ticket takes up on screen. The content is laid out at COUPON_IMAGE_HEIGHT and
   * then scaled to this, so fonts and paddings need no sizes of their own for a small ticket.
   */
  height: number;
  expired?: boolean;
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
};

/** The ticket: a stub with a picture, the perforation, and what the coupon is worth. */
export function RenderCoupon({
  item = TestCoupon,
  index,
  height,
  expired = false,
  backgroundColor = '#ffffff',
  style,
}: CouponProps): ReactNode {
  // CouponItemCard calls RenderCoupon as a plain function inside its own render, so a hook added
  // here would run within a class component and throw.
  const { picture, headline, headlineColor, value } = couponLook(item, expired);
  // The badge appears from two upwards: a bunch_count of 3 reads "x3매", while 1 or a missing count
  // draws none.
  const count = item.bunch_count;
  const scale = height / COUPON_IMAGE_HEIGHT;
  const pictureSize = ScaleSize(60);
  // With an image height of 138 and a height of 69, scale is 0.5 and translateY is -34.5. Scaling
  // about the middle leaves the ticket between 34.5 and 103.5, and the shift brings it to 0 to 69.
  // The shift stands before the scale in the list; the other way round it would be halved too.
  const body: ViewStyle = {
    height: COUPON_IMAGE_HEIGHT,
    // A smaller card shrinks about its middle; its top stays where the card begins.
    transform: [{ translateY: (height - COUPON_IMAGE_HEIGHT) / 2 }, { scale }],
  };
  return (
    <View
      key={isValidNumber(index) ? `Coupon_${index}` : undefined}
      style={[{ height, flexShrink: 0, backgroundColor }, style]}
    >
      <View style={[styles.ticket, body]}>
        <View style={[styles.stub, { width: ScaleSize(92) }]}>
          {picture ? (
            <PlaceHolderFastImage
              source={picture as PictureSource}
              resizeMode="contain"
              style={{ width: pictureSize, height: pictureSize }}
            />
          ) : (
            RenderVectorIcon({
              vectorIconNames: { customIconName: 'kivoter' },
              iconSize: pictureSize,
              iconStyle: { color: expired ? '#BDBDBD' : '#00a83c' },
            })
          )}
          {isValidNumber(count) && count > 1 && (
            <View style={[styles.badge, { backgroundColor: expired ? '#BFBFBF' : '#4C94E9' }]}>
              <StyledText style={styles.count}>{` x${count}매 `}</StyledText>
            </View>
          )}
        </View>
        <Perforation />
        <View style={styles.texts}>
          <StyledText
            numberOfLines={1}
            style={[systemWeights.semibold, { fontSize: ScaleSize(13), color: headlineColor }]}
          >
            {asText(headline)}
          </StyledText>
          <FittedText style={[systemWeights.bold, { fontSize: ScaleSize(26), color: expired ? '#BFBFBF' : '#000000' }]}>
            {asText(value)}
          </FittedText>
          <StyledText
            numberOfLines={3}
            style={{ fontSize: ScaleSize(12), maxHeight: 48, color: expired ? '#BFBFBF' : APP_COLOR.appLightText }}
          >
            {asText(item.description)}
          </StyledText>
        </View>
      </View>
    </View>
  );
}

type CardProps = {
  item?: Coupon;
  height?: number;
  showIssuedDate?: boolean;
  /**
   * Left out, it counts as good: a card turns grey on an explicit false.
   */
  available?: boolean;
  backgroundColor?: string;
};

/** A coupon in a list, under the dates for which it is good. */
export class CouponItemCard extends SafeMountComponent<CardProps> {
  static componentName = 'CouponItemCard';

  render(): ReactNode {
    const { item, height = COUPON_ITEM_HEIGHT, showIssuedDate = false, available, backgroundColor } = this.props;
    // Without a coupon the card stays empty, so TestCoupon does not show up in a list.
    if (!item) return <View />;
    const expired = available === false;
    const dateSize = { fontSize: ScaleSize(14) };
    // An empty string here means that no real time of use is known, and the strip then says that
    // the coupon went unused.
    const usedOn = isUsed(item.used_time) ? TimeStampToString(item.used_time, 'MMM Do') : '';
    // Strip and ticket add up to height: the unscaled defaults of 186 and 138 leave 48 for the
    // strip. A height below COUPON_IMAGE_HEIGHT would make the strip negative. The date text is
    // drawn even when it is empty, because it holds the left place and so keeps the used or unused
    // text at the right edge.
    return (
      <View style={{ height, paddingHorizontal: COUPON_ITEM_MARGIN_HORIZONTAL, backgroundColor }}>
        <View style={[styles.strip, { height: height - COUPON_IMAGE_HEIGHT }]}>
          <StyledText numberOfLines={1} style={[styles.date, dateSize]}>
            {showIssuedDate ? couponPeriod(item) : ''}
          </StyledText>
          {expired && (
            <StyledText numberOfLines={1} style={[styles.date, dateSize]}>
              {usedOn ? `${usedOn} ${APP_TEXT('RIDING', 'COUPON', 'USED')}` : APP_TEXT('RIDING', 'COUPON', 'UNUSED')}
            </StyledText>
          )}
        </View>
        {RenderCoupon({ item, height: COUPON_IMAGE_HEIGHT, expired, backgroundColor })}
      </View>
    );
  }
}

/**
 * Shared by both halves of the ticket. Each half drops the edge that faces the perforation, so the
 * outline runs around the whole ticket and not through its middle.
 */
const border = { borderColor: '#E0E0E0', borderWidth: 1, backgroundColor: '#ffffff' };

const styles = StyleSheet.create({
  ticket: { flexDirection: 'row' },
  stub: {
    ...border,
    borderRightWidth: 0,
    borderTopLeftRadius: 8,
    borderBottomLeftRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  badge: { position: 'absolute', top: 8, borderRadius: 10, paddingHorizontal: 2, paddingVertical: 2 },
  count: { ...systemWeights.bold, fontSize: 11, color: '#ffffff' },
  texts: {
    ...border,
    flex: 1,
    borderLeftWidth: 0,
    borderTopRightRadius: 8,
    borderBottomRightRadius: 8,
    justifyContent: 'space-between',
    paddingVertical: 16,
    paddingHorizontal: 12,
  },
  strip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  date: { color: APP_COLOR.appLightText, flexShrink: 1 },
});
