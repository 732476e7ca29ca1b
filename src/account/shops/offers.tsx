/** Coupons that a partner shop gives away, and how one gets into the rider's coupon box. */
import { useEffect, useState, type ReactNode } from 'react';
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { whileBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { byPlatform, lightTopBorder } from '../../../OvRNLibrary/src/common/style/constants';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { markupWords } from '../../../OvRNLibrary/src/common/text/markup';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { DOWNLOAD_COUPON } from '../../api/accountRequests';
import type { Coupon, Shop } from '../../api/answers';
import { compared } from '../../api/certain';
import { tellChange } from '../../api/failureText';
import type { Outcome } from '../../api/outcome';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { GetNow } from '../../foundation/words/dates';
import { IsLoggedIn } from '../../foundation/user/store';
import { asText, isValidNumber } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { ShowDynamicModalViewer } from '../../script/view/DynamicModalViewer';
import { ShowLoginMessagePopup, ShowPopupMessageBox } from '../../script/view/messageBoxes';
import { GetAccountInfo } from '../accountFunctions';
import { Perforation } from '../coupons/Perforation';
import { countCoupons, ShowKivostoreCouponPopup } from '../coupons/KivostoreCouponDetail';
import { PARTNER } from '../coupons/look';
import { PARTNER_GREEN } from './ShopBlocks';
import { offerText } from './shopTexts';

/**
 * Each field may be missing, so the code below has a fallback or a check where it needs one.
 */
export type Offer = Partial<Shop['coupons'][number]>;

/**
 * Sent as vendor_type with the request for a coupon.
 */
export const VendorCode = { KIVO_STATION: PARTNER } as const;

/**
 * How many coupons show before unfolding. Two coupons get no button, three get one.
 */
const FEW = 2;

type ListProps = { coupons?: Offer[]; showCouponDownLoadPopup?: (coupon: Offer) => void };

/**
 * Shows the offers as tickets, each with a download button. The button only hands its coupon to
 * showCouponDownLoadPopup; the download is up to the caller. The number in the heading counts all
 * coupons, also those still folded away. A coupon without an id takes its place in the list as
 * key.
 */
export function CouponsComponent({ coupons = [], showCouponDownLoadPopup = () => {} }: ListProps): ReactNode {
  // Folding only changes how many tickets are drawn: of five coupons the first two, or all five.
  const [expanded, setExpanded] = useState(false);
  const more = APP_TEXT('APP_COMMON', 'BUTTON', 'MORE');
  return (
    <View style={styles.list}>
      <View style={styles.heading}>
        <StyledText style={[styles.bold, { fontSize: ScaleSize(16) }]}>
          {`${APP_TEXT('RIDING', 'COUPON', 'ISSUE_AVAILABEL_COUPON')}  [@C=${APP_COLOR.appDarkText}@W=400~${coupons.length}]`}
        </StyledText>
        {coupons.length > FEW && (
          <Touchable
            role="button"
            aria-expanded={expanded}
            hitSlop={20}
            onPress={() => ButtonPress(() => setExpanded(!expanded))}
          >
            <StyledText style={{ fontSize: ScaleSize(14) }}>
              {`${more} [@ICOMOON=${ScaleSize(13)}~${expanded ? 'arrow_close' : 'arrow_spread'}]`}
            </StyledText>
          </Touchable>
        )}
      </View>
      {(expanded ? coupons : coupons.slice(0, FEW)).map((coupon, index) => (
        <View key={coupon.id ?? index} style={[styles.ticket, { height: ScaleSize(96) }]}>
          <View style={styles.offer}>
            <StyledText numberOfLines={1} ellipsizeMode="middle" style={[styles.bold, { fontSize: ScaleSize(20) }]}>
              {asText(coupon.title)}
            </StyledText>
            <StyledText numberOfLines={2} style={[styles.light, { fontSize: ScaleSize(14) }]}>
              {coupon.description ?? ''}
            </StyledText>
          </View>
          <Perforation />
          <Touchable
            role="button"
            aria-label={markupWords(asText(coupon.title))}
            onPress={() => ButtonPress(() => showCouponDownLoadPopup(coupon))}
            style={styles.stub}
          >
            <View style={styles.circle}>
              {RenderVectorIcon({
                vectorIconNames: { customIconName: 'download' },
                iconSize: 20,
                iconStyle: { color: APP_COLOR.appWhite },
              })}
            </View>
          </Touchable>
        </View>
      ))}
    </View>
  );
}

type ReceivedProps = { title?: string; onGone?: () => void };

/**
 * The content of the popup that follows a successful download: logo, the coupon's title and two
 * lines of text. It also reports its own end through onGone, which showReceived uses to open the
 * next popup.
 */
export function CouponDownLoadPopupComponent({ title, onGone }: ReceivedProps): ReactNode {
  // The effect does nothing but return onGone as its cleanup, so React calls it when the component
  // unmounts. It would also run if a new onGone came in, so the caller must pass the same function
  // for as long as the popup is open.
  useEffect(() => onGone, [onGone]);
  return (
    <View style={styles.received}>
      <Image
        source={APP_IMAGES.KIVOSTORE_COUPON_LOGO as ImageSourcePropType}
        resizeMode="contain"
        style={{ width: ScaleSize(50), height: ScaleSize(40), marginBottom: 10 }}
      />
      <StyledText style={[styles.receivedTitle, { fontSize: ScaleSize(27) }]}>{asText(title)}</StyledText>
      {(['issued', 'inCouponBox'] as const).map((name) => (
        <StyledText key={name} style={[styles.receivedText, { fontSize: ScaleSize(16) }]}>
          {offerText(name)}
        </StyledText>
      ))}
    </View>
  );
}

function showExpired(navigation: Navigation | undefined): void {
  ShowPopupMessageBox(navigation, {
    modal: true,
    title: APP_TEXT('KIVOSTORE', 'SERVICE_COUPON_POPUP', 'MESSAGE', 'EXPIRED_COUPON'),
    tltleStyle: { fontSize: ScaleSize(18) },
    rightButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'OK'),
    rightButtonColor: PARTNER_GREEN,
    rightButtonFn: () => true,
  });
}

/**
 * Tells the rider that the coupon has arrived and offers to use it at once. An answer without
 * content becomes an empty object: the popup still opens, but without the button to use the
 * coupon, since there is no id to open it with.
 */
function showReceived(
  navigation: Navigation | undefined,
  shop: Partial<Shop>,
  offer: Offer,
  coupon: Partial<Coupon> = {},
): void {
  // Shared by the use button, which sets it, and onGone, which reads it when the popup goes.
  // Closing in another way leaves it false, and nothing further opens.
  let usesNow = false;
  // What the shop and the offer tell comes first and the answer is spread over it, so a field that
  // both have is taken from the answer.
  const showCoupon = () => {
    const known = { vendorTitle: shop.title, couponTitle: offer.title, coupon_id: coupon.id };
    ShowKivostoreCouponPopup(navigation, { ...known, ...coupon });
  };
  // Common to both buttons: with flex 1 they share the width evenly, and a button standing alone
  // takes all of it.
  const button = { buttonWrapStyle: { flex: 1 }, buttonStyle: styles.button };
  const use = {
    ...button,
    text: offerText('use'),
    buttonColor: PARTNER_GREEN,
    // The flag must be set before closing, because closing is what makes the content unmount and
    // onGone read it. The other way round the coupon might not open.
    onButtonPress: () => {
      usesNow = true;
      close();
    },
  };
  // Gives back the function that closes the popup. The use button above already refers to it,
  // which works because its handler runs only on a press, when this constant has its value.
  const close = ShowDynamicModalViewer(navigation, {
    transitionType: 'fadeIn',
    Elements: [
      {
        elementType: 'ELEMENT',
        Element: CouponDownLoadPopupComponent,
        // There is one such page: it can show the coupon only once it has closed.
        elementProps: { title: offer.title, onGone: () => usesNow && showCoupon() },
      },
    ],
    properties: {
      modalViewStyle: { maxHeight: ScaleSize(byPlatform(350, 300)), paddingHorizontal: 30 },
      modalViewContentsStyle: { padding: 20, paddingTop: 20 },
      buttonAreaStyle: styles.buttons,
      buttonItems: [
        {
          ...button,
          text: APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE'),
          textStyle: { color: PARTNER_GREEN },
          buttonColor: 'transparent',
          buttonStyle: [styles.button, styles.outline],
          // The wrapping function is needed: this object is built before close has its value, so
          // naming close directly here would fail.
          onButtonPress: () => close(),
        },
        // Where the answer was lost, it waits in the coupon box.
        ...(isValidNumber(coupon.id) ? [use] : []),
      ],
    },
  });
}

/** Puts an offer into the rider's coupon box. */
export async function downloadOffer(
  navigation: Navigation | undefined,
  shop: Partial<Shop>,
  offer: Offer,
): Promise<void> {
  // Both checks come before the request, so a rider who is not logged in or an offer that has
  // ended costs no call to the service. The login comes first: without it, even an ended offer
  // leads to the login popup.
  if (!IsLoggedIn()) {
    ShowLoginMessagePopup(navigation);
    return;
  }
  // An offer without an end time passes, and so does one at the exact moment of its end; only a
  // later time is refused here.
  if (offer.issue_ended_time && GetNow() > offer.issue_ended_time) {
    showExpired(navigation);
    return;
  }
  // The fixed part of the request. What compared passes in as answering is spread over it when
  // DOWNLOAD_COUPON is called.
  const request = { vendor_type: VendorCode.KIVO_STATION, vendor_id: shop.kivostation_id, coupon_id: offer.id };
  // A way to tell from the coupon box whether the download went through: the count must have
  // grown. From 3 to 4 counts as done, 3 and still 3 does not.
  const question = { ask: countCoupons, isDone: (now: number, before: number) => now > before };
  // The one place where an outcome reaches the rider. It is used for the awaited result and also
  // handed to compared, so both ways lead to the same messages.
  const tell = (outcome: Outcome<Coupon | undefined>) => {
    if (outcome.kind === 'done') {
      // Not awaited, so the popup does not wait for the account to be read again.
      GetAccountInfo();
      showReceived(navigation, shop, offer, outcome.answer);
    } else tellChange('CHANGE', outcome, { duration: 5000 });
  };
  // The result is told only after whileBusy has finished, so the popup or message does not come up
  // while the work is still running.
  tell(
    await whileBusy(() =>
      compared<Coupon, number>((answering) => DOWNLOAD_COUPON({ ...request, ...answering }), question, tell),
    ),
  );
}

/**
 * Spread first into both halves of a ticket, since each then takes away the side that faces the
 * perforation. Spread last, it would still leave those sides open, but the order lets each half
 * override it.
 */
const border = { borderColor: '#E0E0E0', borderWidth: 1 };

/**
 * A ticket is made of two boxes with the perforation between them: offer has the rounded left
 * corners and takes the free width, stub the right ones and a fixed 60.
 */
const styles = StyleSheet.create({
  list: { marginTop: 24, gap: 8 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  bold: systemWeights.bold,
  light: { color: APP_COLOR.appLightText },
  ticket: { flexDirection: 'row' },
  offer: {
    ...border,
    flex: 1,
    borderRightWidth: 0,
    borderTopLeftRadius: 8,
    borderBottomLeftRadius: 8,
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 12,
  },
  stub: {
    ...border,
    width: 60,
    borderLeftWidth: 0,
    borderTopRightRadius: 8,
    borderBottomRightRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  circle: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#4C94E9',
  },
  received: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 2 },
  receivedTitle: { color: PARTNER_GREEN, textAlign: 'center', marginBottom: 6, ...systemWeights.bold },
  receivedText: { color: APP_COLOR.appDarkText, textAlign: 'center', ...systemWeights.medium },
  buttons: { flexDirection: 'row', gap: 5, paddingTop: 16, ...lightTopBorder },
  button: { borderRadius: 4 },
  outline: { borderWidth: 1, borderColor: PARTNER_GREEN },
});
