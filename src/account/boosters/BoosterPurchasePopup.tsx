/*
 * Shows a pass before it is bought, with its coupons, its price and its agreements, and lets the
 * rider buy it. Ticks live in the state for drawing, while the answers for the service gather
 * beside it in terms_conditions; setAgreement is the one place that changes both. The button opens
 * up once the pass is offered and mayBuy accepts the ticks, and buy then hands the answers to the
 * caller's function and closes the popup.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { showBusy } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { GetIPhoneXBottomSpace, GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import type { Booster } from '../../api/answers';
import { app } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { isRecord, isValidArray, isValidString, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { RenderCheckBox } from '../../script/view/controls';
import { RenderCoupon } from '../coupons/CouponItemCard';
import { couponPeriod } from '../coupons/look';
import { agreementsOf, mayBuy, type Agreement } from './agreements';
import { paymentRow, paymentTypeRow, popupText } from './paymentRow';

type Props = {
  booster: Booster;
  /**
   * Gets undefined when the pass has no agreements, otherwise the answers by agreement key.
   */
  buy: (terms_conditions: AnyRecord | undefined) => Promise<unknown>;
  closeFn?: (result?: unknown) => void;
  navigation?: Navigation;
};
type State = {
  agreements: Agreement[];
  /** The service may sell a pass only after the rider has said something to its agreements, or not at all. */
  isOffered: boolean;
};

/**
 * Milliseconds for which the busy indicator outlasts the call that closes the popup.
 */
const LEAVING = 250;

/** What a pass brings, what it costs and what the rider agrees to, before it is bought. */
export class BoosterPurchasePopup extends SafeMountComponent<Props, State> {
  static componentName = 'BoosterPurchasePopup';

  /**
   * Read from the booster once, at the start; a later change of the prop does not reset the ticks.
   * Only an enable of exactly false holds the pass back, so a record without that field is
   * offered.
   */
  state: State = { agreements: agreementsOf(this.props.booster), isOffered: this.props.booster.enable !== false };
  /**
   * Not part of the state because nothing drawn depends on it. It holds only the agreements that
   * the rider has touched: an untouched one is absent, not false.
   */
  private readonly terms_conditions: AnyRecord = {};
  private isBuying = false;

  /**
   * The tick and the value are separate because an agreement accepted on its own sheet is sent as
   * the record which that sheet returned, not as true. Any answer makes the pass offered, even one
   * that takes a tick away.
   */
  private setAgreement = (key: string, checked: boolean, value: unknown): void => {
    this.terms_conditions[key] = value;
    this.setState(({ agreements }) => ({
      isOffered: true,
      agreements: agreements.map((one) => (one.agreementKey === key ? { ...one, checked } : one)),
    }));
  };

  private press = ({ agreementKey, checked, externalAction }: Agreement): void => {
    // Taking a tick away never opens the sheet. Without a sheet, a first press stores true and a
    // second one false under the same key.
    if (checked || !externalAction) {
      this.setAgreement(agreementKey, !checked, !checked);
      return;
    }
    // Closing the sheet without a record as its result leaves the agreement as it was, so just
    // looking at it does not count as accepting.
    const closeFn = (result?: unknown) => {
      if (isRecord(result)) this.setAgreement(agreementKey, true, result);
    };
    // Put last so that it replaces a closeFn in the properties. Both levels are copied, which
    // leaves the agreement's own action unchanged for the next press.
    const properties = { ...externalAction.properties, closeFn };
    app.HandleExternalAction({ externalAction: { ...externalAction, properties } });
  };

  private buy = async (): Promise<void> => {
    // A field and not state, because it must hold at once: a second press during the purchase ends
    // here and cannot buy twice.
    if (this.isBuying) return;
    this.isBuying = true;
    const endBusy = showBusy();
    // The popup stays open, under the busy indicator, until the purchase has settled.
    await this.props.buy(this.state.agreements.length > 0 ? this.terms_conditions : undefined);
    this.props.closeFn?.();
    setTimeout(endBusy, LEAVING);
  };

  private renderAgreement = (agreement: Agreement): ReactNode => (
    <View key={agreement.agreementKey} style={styles.agreement}>
      {RenderCheckBox({
        text: agreement.title ?? '',
        selected: agreement.checked,
        // The keyboard's focus is drawn around it, clear of the text.
        style: { width: undefined, alignSelf: 'flex-start', paddingRight: 4 },
        checkColor: APP_COLOR.appWhite,
        // Drawn anew after each change, so press sees the current tick and can turn it round.
        onValueChangeFn: () => this.press(agreement),
      })}
      {isValidString(agreement.description) && (
        <StyledText style={[styles.small, { fontSize: ScaleSize(11) }]}>{agreement.description}</StyledText>
      )}
    </View>
  );

  render(): ReactNode {
    const { booster, closeFn } = this.props;
    // Both conditions count for the button. With enable false and one optional agreement, mayBuy
    // is true from the start, yet the button waits until that box has been pressed.
    const { agreements, isOffered } = this.state;
    const { width, height } = GetScreenSize();
    // Leaves at least the height of the status bar free at both ends, so a centered card stays
    // clear of it. With a height of 800, a status bar of 40 and a bottom space of 34, it is 800 -
    // 40 - 40 = 720.
    const maxHeight = height - GetStatusBarHeight() - Math.max(GetStatusBarHeight(), GetIPhoneXBottomSpace());
    // Each coupon sits in a row 8 higher than this, which makes the gap between them.
    const couponHeight = ScaleSize(125);
    return (
      <View style={[styles.card, { width: width - ScaleSize(16) * 2, maxHeight }]}>
        <View style={styles.head}>
          <StyledText numberOfLines={1} style={[styles.title, { fontSize: ScaleSize(20) }]}>
            {booster.title}
          </StyledText>
          <StyledText numberOfLines={1} style={{ fontSize: ScaleSize(13) }}>
            {booster.summary}
          </StyledText>
          <Touchable
            role="button"
            aria-label={APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE')}
            style={styles.close}
            onPress={() => ButtonPress(() => closeFn?.())}
          >
            {RenderVectorIcon({ vectorIconNames: { customIconName: 'close' } })}
          </Touchable>
        </View>
        {isValidArray(booster.coupons) && (
          <ScrollView style={styles.coupons} contentContainerStyle={styles.couponList}>
            {booster.coupons.map((coupon, index) => (
              <View key={coupon.id ?? index} style={{ height: couponHeight + 8 }}>
                {RenderCoupon({
                  item: { ...coupon, bunch_count: coupon.count ?? coupon.bunch_count },
                  height: couponHeight,
                  backgroundColor: '#F5F5F5',
                })}
              </View>
            ))}
          </ScrollView>
        )}
        <View style={styles.payment}>
          {paymentRow(APP_TEXT('APP_COMMON', 'CREDIT_CARD', 'CARD_DATE'), couponPeriod(booster))}
          {paymentTypeRow()}
          {paymentRow(
            APP_TEXT('APP_COMMON', 'PAYMENT_FEE'),
            `${popupText('title', 'vat_include')} ${booster.discount_price ?? ''}`,
            true,
          )}
        </View>
        {agreements.length > 0 && <View style={styles.agreements}>{agreements.map(this.renderAgreement)}</View>}
        {ShowColorButton({
          text: popupText('button', 'purchase_booster'),
          enable: isOffered && mayBuy(agreements),
          buttonColor: popupText('button_color', 'purchase_booster') || APP_COLOR.buttonOK,
          buttonHeight: ScaleSize(56),
          buttonStyle: { borderRadius: 0 },
          viewStyle: { flexGrow: 0 },
          textStyle: { color: APP_COLOR.appWhite, ...systemWeights.bold },
          disableStyle: {
            buttonStyle: { backgroundColor: APP_COLOR.buttonDisabled },
            textStyle: { color: APP_COLOR.appDisabledText },
          },
          onButtonPress: this.buy,
        })}
      </View>
    );
  }
}

/**
 * The coupons alone may shrink: when the card reaches its maximum height they scroll, while the
 * price, the agreements and the button stay in view. The head keeps 60 free on the right, the
 * width of the close button.
 */
const styles = StyleSheet.create({
  card: { borderRadius: 8, overflow: 'hidden', backgroundColor: '#ffffff' },
  head: { height: 86, paddingLeft: 16, paddingRight: 60, justifyContent: 'center', gap: 4 },
  title: systemWeights.bold,
  close: {
    position: 'absolute',
    right: 0,
    top: 0,
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
  },
  coupons: { flexShrink: 1, backgroundColor: '#F5F5F5' },
  couponList: { padding: 12 },
  payment: { padding: 16, gap: 8, borderTopWidth: 1, borderTopColor: '#E0E0E0' },
  agreements: { paddingHorizontal: 16, paddingBottom: 16, gap: 8 },
  agreement: { gap: 2 },
  small: { color: APP_COLOR.appLightText, marginLeft: 28 },
});
