/*
 * Lists the rider's coupons on two tabs and takes in new ones by code. TabbedList is the base; the
 * overrides here supply what differs by tab, with the flag past choosing the request, the header
 * and the look of the cards. The code field stands above the usable coupons and leads to
 * RegisterCoupon, whose result is either put at the front of items or fetched by a refresh. A
 * press on a card runs select, which tells the owner and, for a partner coupon that is still good,
 * opens the redeeming popup.
 */
import { createRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { ForceUpdateComponent } from '../../../OvRNLibrary/src/common/base/ForceUpdateComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { OvTextInput } from '../../../OvRNLibrary/src/common/inputs/OvTextInput';
import { OvRecyclerList } from '../../../OvRNLibrary/src/common/lists/OvRecyclerList';
import { GetBottomPaddingForRiding } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import type { Coupon } from '../../api/answers';
import { ExcuteFunction } from '../../foundation/extension';
import type { PagedAnswer } from '../../foundation/lists/paging';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { isValidFunction, isValidString, type AnyRecord } from '../../foundation/values';
import { getStoreAndCouponTitle } from '../../foundation/words/formats';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetCouponList } from '../contentFunctions';
import { TabbedList } from '../TabbedList';
import { CouponItemCard } from './CouponItemCard';
import { ShowKivostoreCouponPopup } from './KivostoreCouponDetail';
import { COUPON_ITEM_HEIGHT, COUPON_ITEM_MARGIN_BOTTOM, COUPON_ITEM_MARGIN_TOP, isOver, PARTNER } from './look';
import { RegisterCoupon } from './register';

type Props = {
  data?: PagedAnswer;
  showExpiredCoupon?: boolean;
  /**
   * When given, every card drawn becomes a button; otherwise just the redeemable ones do.
   */
  onSelectCoupon?: (coupon: Coupon) => void;
  navigation?: Navigation;
};

/**
 * Told to the list and also set as the header's style, so both must stay equal. It is the row of
 * 52 plus a padding of 16 above and below.
 */
const HEADER_HEIGHT = 84;

/** At the counter of a partner shop. */
const isRedeemable = (coupon: Coupon) => coupon.code === PARTNER && !isOver(coupon, Date.now() / 1000);

/** The rider's coupons: those that can be used, and those that are over. */
export class MyCouponList extends TabbedList<Props, Coupon> {
  static componentName = 'MyCouponList';

  private readonly input = createRef<OvTextInput>();
  /**
   * Kept outside the state so that typing does not redraw the list. The register button is redrawn
   * by hand through the field below.
   */
  private code = '';
  private button: ForceUpdateComponent | null = null;

  protected startsWithPast(): boolean {
    // Left out or false, the list opens on the usable coupons.
    return this.props.showExpiredCoupon === true;
  }

  protected paramsOf(past: boolean): AnyRecord {
    return { type: past ? 'unusable' : 'available', include_others: 1 };
  }

  protected load(request: AnyRecord): void {
    GetCouponList(request);
  }

  protected tabTitles(): [string, string] {
    return [APP_TEXT('RIDING', 'COUPON', 'OWNED_LIST'), APP_TEXT('RIDING', 'COUPON', 'PASSED_LIST')];
  }

  private select = (coupon: Coupon): void => {
    ExcuteFunction(this.props.onSelectCoupon, coupon);
    // Checked again at the press, because time may have run out since the card was drawn: such a
    // card is still a button, but no popup opens.
    if (!isRedeemable(coupon)) return;
    const { storeTitle: vendorTitle, couponTitle } = getStoreAndCouponTitle(coupon.title);
    // The coupon is spread after the first three fields, so a field of the same name in the coupon
    // itself would win over them. onRefresh comes last and stays as given here.
    ShowKivostoreCouponPopup(this.props.navigation, {
      vendorTitle,
      couponTitle,
      coupon_id: coupon.id,
      ...coupon,
      onRefresh: () => this.pagination?.refreshData(),
    });
  };

  private register = (): void =>
    void RegisterCoupon({
      code: this.code,
      onRegistered: () => this.input.current?.clear(),
      // Called with the new coupon, or with nothing when the answer did not contain it. In the
      // second case the list can only be brought up to date by reading it again.
      updateDataFn: (coupon?: Coupon) => {
        // The other tab shows what is over: the new coupon is there when the rider comes back.
        if (this.state.showsPast) return;
        // A list that is on its way may be from before the new coupon.
        if (!coupon || this.state.loadingData) {
          this.pagination?.refreshData();
          return;
        }
        // Puts the coupon first without a request: [A, B] becomes [new, A, B], and a list not yet
        // loaded becomes [new]. A new array is made instead of changing the old one, and since
        // items is a field and not state, forceUpdate has to follow.
        this.items = [coupon, ...(this.items ?? [])];
        this.forceUpdate();
      },
    });

  /**
   * An arrow function, because the list gets it as a bare reference and calls it without this
   * instance.
   */
  private renderRegistration = (): ReactNode => (
    <View style={styles.header}>
      <View style={styles.row}>
        <OvTextInput
          ref={this.input}
          autoCorrect={false}
          autoCapitalize="none"
          placeholder={APP_TEXT('RIDING', 'MESSAGE', 'TYPE_COUPON_NUMBER')}
          onChangeText={(text) => {
            // The code must be stored before the button is redrawn, as the button reads it to
            // decide whether it is enabled. Any character counts, a blank too, since nothing is
            // trimmed.
            this.code = text;
            this.button?.forceUpdate();
          }}
          style={[styles.input, { fontSize: ScaleSize(16) }]}
        />
        <ForceUpdateComponent
          ref={(button: ForceUpdateComponent | null) => {
            // React passes null when the button goes away, for instance with the header on the
            // other tab, hence the optional call above.
            this.button = button;
          }}
          propsRender={() =>
            ShowColorButton({
              text: APP_TEXT('APP_COMMON', 'BUTTON', 'REGISTER'),
              enable: this.code !== '',
              buttonColor: APP_COLOR.buttonSelect,
              buttonHeight: 50,
              viewStyle: { flexGrow: 0, minWidth: ScaleSize(96) },
              buttonStyle: styles.button,
              textStyle: { color: '#ffffff', ...systemWeights.bold },
              disableStyle: { textStyle: { color: '#ffffff99' } },
              onButtonPress: this.register,
            })
          }
        />
      </View>
    </View>
  );

  /** Only what a press leads somewhere from is a button. */
  private renderCoupon(item: Coupon, past: boolean): ReactNode {
    // Grey or not follows from the tab, not from the clock: a coupon that runs out while the list
    // is open keeps its colours until it is loaded again, though it can no longer be redeemed.
    const card = (
      <CouponItemCard
        item={item}
        height={COUPON_ITEM_HEIGHT}
        showIssuedDate
        available={!past}
        backgroundColor={APP_COLOR.appLGBackground}
      />
    );
    return isValidFunction(this.props.onSelectCoupon) || isRedeemable(item) ? (
      <Touchable
        role="button"
        activeOpacity={0.8}
        style={styles.item}
        onPress={() => ButtonPress(() => this.select(item))}
      >
        {card}
      </Touchable>
    ) : (
      <View style={styles.item}>{card}</View>
    );
  }

  protected renderList(past: boolean): ReactNode {
    // At least 16, or 8 more than the bottom space of the device: a space of 34 gives 42, none
    // gives 16. GetBottomPaddingForRiding has the last word on the result.
    const paddingBottom = GetBottomPaddingForRiding(Math.max(GetIPhoneXBottomSpace() + 8, 16));
    return (
      <OvRecyclerList<Coupon>
        data={this.items}
        itemHeight={COUPON_ITEM_HEIGHT + COUPON_ITEM_MARGIN_TOP + COUPON_ITEM_MARGIN_BOTTOM}
        backgroundColor={APP_COLOR.appLGBackground}
        style={styles.list}
        keyboardShouldPersistTaps="handled"
        // Above the field for a code there may be a button.
        ListHeaderComponentStyle={!past && styles.white}
        header={past ? undefined : { height: HEADER_HEIGHT, render: this.renderRegistration }}
        noItem={{
          // Nothing is drawn while loading, so the rider is not told that the list is empty before
          // that is known.
          render: () =>
            this.state.loadingData ? null : (
              <StyledText style={styles.none}>{this.emptyText(APP_TEXT('RIDING', 'COUPON', 'EMPTY_LIST'))}</StyledText>
            ),
        }}
        renderItem={(item) => (isValidString(item?.code) ? this.renderCoupon(item, past) : null)}
        keyExtractor={({ id }) => `Coupon_${id}`}
        contentInset={{ bottom: paddingBottom }}
        contentContainerStyle={{ paddingBottom, backgroundColor: APP_COLOR.appLGBackground }}
        {...this.listProps(-12)}
      />
    );
  }
}

/**
 * The paddings of item are the margins counted in itemHeight above; changing one side alone would
 * make rows and their contents disagree. The button's right corners have a radius of 3 because
 * they lie inside the row's border of 1 with its radius of 4.
 */
const styles = StyleSheet.create({
  none: { paddingTop: 120, textAlign: 'center', fontSize: 14, color: APP_COLOR.KIVOTER.GREY[700] },
  list: { flex: 1, backgroundColor: APP_COLOR.appLGBackground },
  white: { backgroundColor: APP_COLOR.appWhite },
  header: { height: HEADER_HEIGHT, padding: 16, justifyContent: 'flex-end', backgroundColor: APP_COLOR.appWhite },
  row: { height: 52, flexDirection: 'row', borderWidth: 1, borderColor: '#D3D3D2', borderRadius: 4 },
  input: { flex: 1, minWidth: 0, paddingHorizontal: 12 },
  button: { borderTopLeftRadius: 0, borderBottomLeftRadius: 0, borderTopRightRadius: 3, borderBottomRightRadius: 3 },
  item: {
    flex: 1,
    paddingTop: COUPON_ITEM_MARGIN_TOP,
    paddingBottom: COUPON_ITEM_MARGIN_BOTTOM,
    backgroundColor: APP_COLOR.appLGBackground,
  },
});
