/*
 * Shows one coupon of a partner shop in a popup and redeems it when the button is pressed.
 * ShowKivostoreCouponPopup opens the popup with the coupon's fields as props. A press runs
 * confirm, which sends USE_COUPON through compared together with a way to count the coupons before
 * and after, and the outcome ends in tell. On success the popup closes, a large toast appears, and
 * account and list are read again; otherwise the rider gets a message and the popup closes a
 * little later. While a request runs, isChecking holds back further presses.
 */
import type { ReactNode } from 'react';
import { ImageBackground, ScrollView, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { GET_COUPON_LIST, USE_COUPON } from '../../api/accountRequests';
import type { Coupon } from '../../api/answers';
import { compared } from '../../api/certain';
import { tellChange } from '../../api/failureText';
import { askCount } from '../../api/entryCount';
import type { Outcome } from '../../api/outcome';
import { ExcuteFunction } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { asText, isValidNumber, isValidString } from '../../foundation/values';
import { TimeStampToString } from '../../foundation/words/formats';
import { APP_TEXT } from '../../foundation/words/texts';
import { ShowDynamicModalViewer } from '../../script/view/DynamicModalViewer';
import { GetAccountInfo } from '../accountFunctions';
import { wordsOf } from '../shops/shopTexts';
import { PARTNER } from './look';

/**
 * The request takes its id from coupon_id, not from the id that a Coupon carries, so whoever opens
 * the popup has to fill it in. Without it the popup still draws, but confirm sends nothing.
 */
export type KivostoreCouponProps = Partial<Coupon> & {
  vendorTitle?: string;
  couponTitle?: string;
  coupon_id?: number;
  onRefresh?: () => void;
  closeFn?: () => void;
};

/**
 * The keys on the left are what text() is called with below; a new line in the popup needs an
 * entry here first.
 */
const text = wordsOf('kivoplace_coupon_popup', {
  title: ['title^kivoplace_coupon', 'SERVICE_COUPON_POPUP^MESSAGE^TITLE'],
  expiry: ['title^expired_date', 'SERVICE_COUPON_POPUP^MESSAGE^HEADER_DATE_TITLE'],
  guide: ['message^use_guide_1', 'SERVICE_COUPON_POPUP^MESSAGE^HEADER_GUIDE'],
  confirm: ['button^confirm_coupon', 'SERVICE_COUPON_POPUP^BUTTON^CONFIRM'],
  staffOnly: ['message^use_guide_2', 'SERVICE_COUPON_POPUP^MESSAGE^GUIDE1'],
  warning: ['message^use_guide_3', 'SERVICE_COUPON_POPUP^MESSAGE^GUIDE2'],
  done: ['message^use_toast_1', 'SERVICE_COUPON_POPUP^MESSAGE^TOAST_MESSAGE'],
});

function showDone(): void {
  const { width, height } = GetScreenSize();
  // Serves as least height and as corner radius, which makes the toast nearly a circle. On a
  // screen 390 wide it is 295, next to a toast width of 390 less ScaleSize(100).
  const round = width / 2 + 100;
  ShowToast({
    mode: 'MESSAGE',
    message: text('done'),
    color: APP_COLOR.appGreen,
    duration: 3000,
    topOffset: height / 2 - 130,
    toastStyle: {
      width: width - ScaleSize(100),
      minHeight: round,
      borderRadius: round,
      backgroundColor: '#138A39CC',
      justifyContent: 'center',
    },
    iconStyle: { fontSize: ScaleSize(50) },
    textStyle: { lineHeight: ScaleSize(26) },
  });
}

/** How many the rider can still use. */
export const countCoupons = (): Promise<number | undefined> => askCount<Coupon>(GET_COUPON_LIST);

/** The coupon of a partner shop, held out at the counter. The staff presses its button. */
export class KivostoreCouponDetail extends SafeMountComponent<KivostoreCouponProps, { isChecking: boolean }> {
  static componentName = 'KivostoreCouponDetail';

  /**
   * True from the press until a failed outcome. After a success it is not set back, so the button
   * stays disabled while the popup goes away.
   */
  state = { isChecking: false };

  private confirm = async (): Promise<void> => {
    const { coupon_id, coupon_code } = this.props;
    // A press during a running request, or without a valid id and code, ends here without a
    // message.
    if (this.state.isChecking || !isValidNumber(coupon_id) || !isValidString(coupon_code)) return;
    this.setState({ isChecking: true });
    const request = { vendor_type: PARTNER, coupon_id, coupon_code };
    // One that was used up before must not count as taken by this shop.
    const question = { ask: countCoupons, isDone: (now: number, before: number) => now < before };
    // The count decides where the answer alone does not: 3 coupons before and 2 now means used, 3
    // and 3 means not used. The fields in answering are spread last, so they win over fields of
    // the same name in request. tell is handed to compared and is also called below with the
    // outcome that compared returns, so it has to cope with each kind of outcome.
    const outcome = await compared((answering) => USE_COUPON({ ...request, ...answering }), question, this.tell);
    // The popup closes before tell runs, so the refresh of the list and the toast come after the
    // closing has been asked for.
    if (outcome.kind === 'done') ExcuteFunction(this.props.closeFn);
    else {
      // Gives the button back, since nothing is known to have been redeemed.
      this.setState({ isChecking: false });
      // Leaves the popup up for one more second, so that it does not vanish at the very moment the
      // message appears. closeFn is read from the props when the timer fires.
      setTimeout(() => ExcuteFunction(this.props.closeFn), 1000);
    }
    this.tell(outcome);
  };

  /** The account is read afterwards: a coupon that is used must not look unused because that fails. */
  private tell = (outcome: Outcome<unknown>): void => {
    // Everything but a plain success ends here, so neither the account nor the list is read again.
    if (outcome.kind !== 'done') {
      tellChange('CHANGE', outcome, { duration: 5000 });
      return;
    }
    showDone();
    // Not awaited: the list refresh below starts without waiting for the account.
    GetAccountInfo();
    ExcuteFunction(this.props.onRefresh);
  };

  render(): ReactNode {
    // vendorTitle and couponTitle are the two parts of the coupon's title, split by the caller.
    // Missing ones pass through asText, while the date goes straight to TimeStampToString.
    const { vendorTitle, couponTitle, description, end_time, closeFn } = this.props;
    const smallSize = { fontSize: ScaleSize(13) };
    return (
      <View style={styles.popup}>
        <ImageBackground
          source={APP_IMAGES.KIVOSTORE_COUPON_HEADER_BACKGROUND as ImageSourcePropType}
          style={[styles.header, { height: ScaleSize(120) }]}
        >
          <View style={styles.titleLine}>
            <StyledText style={[styles.white, { fontSize: ScaleSize(14) }]}>{text('title')}</StyledText>
            <Touchable
              role="button"
              aria-label={APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE')}
              hitSlop={12}
              onPress={() => ButtonPress(closeFn)}
            >
              {RenderVectorIcon({ vectorIconNames: { customIconName: 'close' }, iconStyle: { color: '#ffffff' } })}
            </Touchable>
          </View>
          <StyledText
            numberOfLines={2}
            ellipsizeMode="middle"
            style={[styles.white, systemWeights.bold, { fontSize: ScaleSize(24) }]}
          >
            {asText(vendorTitle)}
          </StyledText>
        </ImageBackground>
        <ScrollView contentContainerStyle={styles.body}>
          <StyledText style={[styles.grey, smallSize]}>
            {`${text('expiry')} - ${TimeStampToString(end_time, 'll')}`}
          </StyledText>
          <StyledText style={[styles.grey, smallSize]}>{text('guide')}</StyledText>
          <View style={styles.separator} />
          <StyledText style={[styles.coupon, { fontSize: ScaleSize(32), lineHeight: ScaleSize(40) }]}>
            {asText(couponTitle)}
          </StyledText>
          <StyledText style={[styles.centred, { fontSize: ScaleSize(14) }]}>{asText(description)}</StyledText>
        </ScrollView>
        <View style={styles.footer}>
          {ShowColorButton({
            text: text('confirm'),
            enable: !this.state.isChecking,
            buttonColor: '#00A843',
            buttonHeight: ScaleSize(56),
            buttonStyle: { borderRadius: 8 },
            textStyle: { color: '#ffffff', ...systemWeights.bold },
            disableStyle: { buttonStyle: { backgroundColor: APP_COLOR.buttonDisabled } },
            // confirm is asynchronous and reports through tell, so its promise is dropped here.
            onButtonPress: () => void this.confirm(),
          })}
          <StyledText style={[styles.grey, styles.centred, smallSize]}>{text('staffOnly')}</StyledText>
          <StyledText style={[styles.grey, styles.centred, smallSize]}>{text('warning')}</StyledText>
        </View>
      </View>
    );
  }
}

/**
 * The props are a copy of the coupon's fields taken at opening; a later refresh of the list does
 * not reach a popup that is already open. The returned function is the one from
 * ShowDynamicModalViewer.
 */
export function ShowKivostoreCouponPopup(navigation: Navigation | undefined, coupon: KivostoreCouponProps): () => void {
  return ShowDynamicModalViewer(navigation, {
    Elements: [{ elementType: 'ELEMENT', Element: KivostoreCouponDetail, elementProps: { ...coupon } }],
    transitionType: 'fadeIn',
    properties: {
      modalViewStyle: { maxHeight: ScaleSize(540), paddingHorizontal: ScaleSize(40) },
      modalViewContentsStyle: { padding: 0 },
    },
  });
}

/**
 * Header and footer stand outside the ScrollView, so a long description scrolls between them and
 * the confirm button stays in view. overflow 'hidden' on the popup cuts the header picture to the
 * rounded corners.
 */
const styles = StyleSheet.create({
  popup: { flex: 1, borderRadius: 8, overflow: 'hidden', backgroundColor: '#ffffff' },
  header: { padding: 16, justifyContent: 'space-between' },
  titleLine: { flexDirection: 'row', justifyContent: 'space-between' },
  white: { color: '#ffffff' },
  grey: { color: APP_COLOR.appLightText },
  body: { padding: 16, gap: 4 },
  separator: { height: 1, backgroundColor: '#E0E0E0', marginVertical: 12 },
  coupon: { ...systemWeights.bold, color: '#00A843', textAlign: 'center', marginVertical: 8 },
  centred: { textAlign: 'center' },
  footer: { padding: 16, paddingTop: 0, gap: 4 },
});
