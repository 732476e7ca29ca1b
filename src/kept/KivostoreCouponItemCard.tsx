/*
 * Draws one coupon of a partner shop: a strip with the issue date and the shop's name, and below
 * it a ticket with title, description, expiry date and two pictures. The card decides once per
 * drawing whether the coupon is over and splits its title into shop and coupon. It hands both
 * results to the ticket function, so strip and ticket agree on the coupon's state. The ticket
 * keeps no state and can also be drawn without the strip.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../OvRNLibrary/src/common/base/SafeMountComponent';
import { lightTopBorder } from '../../OvRNLibrary/src/common/style/constants';
import { StyledText } from '../../OvRNLibrary/src/common/text/StyledText';
import type { Coupon } from '../api/answers';
import { APP_COLOR } from '../foundation/looks/colors';
import { APP_IMAGES } from '../foundation/looks/images';
import { ScaleSize, systemWeights } from '../foundation/looks/styles';
import { asText, isRecord } from '../foundation/values';
import { GetNow } from '../foundation/words/dates';
import { getStoreAndCouponTitle, TimeStampToString } from '../foundation/words/formats';
import { APP_TEXT } from '../foundation/words/texts';
import { isOver } from '../account/coupons/look';

/**
 * The strip gets what the image height leaves of the card: 148 - 100 = 48 before scaling. A
 * caller's own `height` therefore changes the strip and not the ticket.
 */
export const KIVOSTORE_COUPON_ITEM_HEIGHT = ScaleSize(148);
export const KIVOSTORE_COUPON_IMAGE_HEIGHT = ScaleSize(100);
export const KIVOSTORE_COUPON_ITEM_MARGIN_HORIZONTAL = ScaleSize(12);
/**
 * The card's own style applies only the horizontal margin; vertical room has to come from the list
 * or through `style`.
 */
export const KIVOSTORE_COUPON_ITEM_MARGIN_TOP = ScaleSize(8);
export const KIVOSTORE_COUPON_ITEM_MARGIN_BOTTOM = ScaleSize(8);

type Props = { item?: Partial<Coupon>; style?: StyleProp<ViewStyle>; showIssuedDate?: boolean; height?: number };

/**
 * A plain function and no component: the caller works out `usedOrExpired` and the title, and
 * nothing here checks them against the item.
 */
export function RenderKivostoreCoupon(item: Partial<Coupon>, usedOrExpired: boolean, couponTitle: string): ReactNode {
  // Height of the ticket and both sides of the square button picture, so the picture fills the
  // ticket from top to bottom.
  const side = ScaleSize(96);
  // The pictures change together with the logo's distance from the right edge, 16 for a coupon
  // that is over and 14 for one still open.
  const [button, logo, right] = usedOrExpired
    ? [APP_IMAGES.KIVOSTORE_USED_COUPON_POPUP_BTN, APP_IMAGES.KIVOSTORE_GRAY_COUPON_LOGO, 16]
    : [APP_IMAGES.KIVOSTORE_UN_USED_COUPON_POPUP_BTN, APP_IMAGES.KIVOSTORE_GREEN_COUPON_LOGO, 14];
  const small = [styles.light, { fontSize: ScaleSize(12) }];
  // A coupon that is over loses its expiry line, and its title box shrinks from 32 to 20.
  return (
    <View style={[styles.ticket, { height: side }]}>
      <View style={styles.texts}>
        <View style={[styles.title, { height: usedOrExpired ? 20 : 32 }]}>
          <StyledText
            numberOfLines={1}
            ellipsizeMode="middle"
            style={[systemWeights.bold, { fontSize: ScaleSize(18) }]}
          >
            {asText(couponTitle)}
          </StyledText>
        </View>
        <StyledText numberOfLines={2} ellipsizeMode="middle" style={small}>
          {asText(item.description)}
        </StyledText>
        {!usedOrExpired && (
          <View style={styles.expiry}>
            <StyledText style={small}>{` - ${TimeStampToString(item.end_time, 'll')}`}</StyledText>
          </View>
        )}
      </View>
      <Image source={button as ImageSourcePropType} style={{ width: side, height: side }} />
      <Image source={logo as ImageSourcePropType} style={[styles.logo, { right }]} />
    </View>
  );
}

/** The coupon of a partner shop as a row of a list. */
export class KivostoreCouponItemCard extends SafeMountComponent<Props> {
  static componentName = 'KivostoreCouponItemCard';

  render(): ReactNode {
    const { item, style, showIssuedDate = false, height = KIVOSTORE_COUPON_ITEM_HEIGHT } = this.props;
    // Leaves before any field of the item is read; the empty view takes neither `height` nor
    // `style`.
    if (!isRecord(item)) return <View />;
    // Compared with the clock at each drawing, so a coupon that runs out while it is on screen
    // changes its look only when drawn again.
    const usedOrExpired = isOver(item, GetNow());
    const { storeTitle, couponTitle } = getStoreAndCouponTitle(item.title);
    const issued = `${APP_TEXT('RIDING', 'COUPON', 'ISSUED_DATE')} ${TimeStampToString(item.start_time, 'll')}`;
    const size = { fontSize: ScaleSize(14) };
    return (
      <View style={[styles.card, { height }, style]}>
        <View style={[styles.strip, { height: height - KIVOSTORE_COUPON_IMAGE_HEIGHT }]}>
          <StyledText style={[styles.light, size]}>{!usedOrExpired && showIssuedDate ? issued : ''}</StyledText>
          <StyledText style={size}>{asText(storeTitle)}</StyledText>
        </View>
        {RenderKivostoreCoupon(item, usedOrExpired, couponTitle)}
      </View>
    );
  }
}

/**
 * The logo is placed within the ticket, centred at 36 + 24 / 2 = 48, half of the unscaled 96.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: KIVOSTORE_COUPON_ITEM_MARGIN_HORIZONTAL },
  strip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  ticket: { flexDirection: 'row', borderRadius: 8, overflow: 'hidden', backgroundColor: APP_COLOR.appWhite },
  texts: { flex: 1, justifyContent: 'center', paddingHorizontal: 12 },
  title: { justifyContent: 'center' },
  light: { color: APP_COLOR.appLightText },
  expiry: { marginTop: 6, paddingTop: 6, ...lightTopBorder },
  logo: { position: 'absolute', top: 36, width: 32, height: 24 },
});
