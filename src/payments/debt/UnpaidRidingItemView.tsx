/*
 * Shows the ride whose payment failed and charges it when the button is pressed. A press works out
 * the amount, has the payment method checked and then hands the charge to payDebt. While mounted,
 * the page is among the followers of the debt, so outcomes reach it even for a payment begun
 * elsewhere, and success leads through `leave` to whatever waited for the payment. Once the page
 * is closed, the callback given to payDebt answers instead, with the settings chosen at the press.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { changeText, tellChange } from '../../api/failureText';
import type { Outcome } from '../../api/outcome';
import { APP_COLOR } from '../../foundation/looks/colors';
import { lightAllBorder, ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { onSet, SetInitializePoint } from '../../foundation/points';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { IsUserAvailablePayment } from '../../foundation/user/store';
import { isRecord, isValidNumber, isValidObject } from '../../foundation/values';
import { TimeDiffInMinute, TimeStampToString } from '../../foundation/words/formats';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetCurNavigation, GoMain, NavigationGoBack } from '../../navigation/registry';
import { ExcuteDynamicFunction } from '../../script/engine/functions';
import { ShowPopupMessageBox, type PopupMessageBox } from '../../script/view/messageBoxes';
import { VehicleSerialS } from '../../script/view/vehicleSerial';
import { CheckUserPayment } from '../beforeRide';
import { amountToPay, followDebt, payDebt, type UnpaidRide } from './payDebt';

type Props = {
  order?: UnpaidRide;
  /** Goes on once the debt is paid: a function, or a block of a script that may say where to go first. */
  afterPaidFn?: unknown;
};

const title = (name: string) => APP_TEXT('ACCOUNT', 'TITLE', name);
const item = (name: string) => APP_TEXT('RIDING', 'ITEM', name);

/**
 * The box is modal and takes no back button, so the rider answers it with its own button. `box` is
 * spread last and can replace any default.
 */
const showBox = (name: string, box: Partial<PopupMessageBox>) => {
  const size = ScaleSize(18);
  ShowPopupMessageBox(GetCurNavigation(), {
    modal: true,
    disableBackButton: true,
    customIcon: 'parking',
    title: APP_TEXT('ACCOUNT', 'MESSAGE', name),
    tltleStyle: { fontSize: size, lineHeight: size * 1.4 },
    messageStyle: { marginTop: 8 },
    rightButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'OK'),
    ...box,
  });
};

/**
 * Used after a refusal: the rider goes to the main view, and what waited for the payment is not
 * run.
 */
const goMain = () => {
  GoMain();
  return true;
};

/** The one ride whose payment failed, and the button that pays it. */
export class UnpaidRidingItemView extends SafeMountComponent<Props> {
  static componentName = 'UnpaidRidingItemView';

  /** One charge a page: after a failure the rider comes back to a fresh one. */
  private isCharging = false;

  /**
   * Hands back the function that takes this page out of the followers again. While it stays in,
   * payDebt prefers the newest page to the callback of the charge.
   */
  didMount = () => followDebt((outcome) => this.tell(outcome, { rightButtonFn: this.leave }));

  private press = (): void => {
    // Adds fare and return fee, not the total on display: 1.1 and 2.2 give 3.3, rounded to two
    // decimals. Without an order both count as 0, and the press ends on the next line.
    const amount = amountToPay(this.props.order ?? {});
    if (this.isCharging || !isValidNumber(amount) || amount <= 0) return;
    // Who closes this page no longer wants what waited for the payment. Registering a payment method closes it, too.
    const componentWillUnmountFn = IsUserAvailablePayment() ? undefined : this.goOn;
    const paid = { rightButtonFn: () => true, componentWillUnmountFn };
    void CheckUserPayment({ checkUnpaidAmount: false, onFinished: () => this.charge(amount, paid) });
  };

  /** `paid` is for the rider who has left the page by then. */
  private charge(amount: number, paid: Partial<PopupMessageBox>): void {
    // Asked again because a press does not set the flag: two presses may both be waiting for the
    // check, and only the first to finish it may charge.
    if (this.isCharging) return;
    this.isCharging = true;
    void payDebt(amount, (outcome) => this.tell(outcome, paid));
  }

  private tell(outcome: Outcome<unknown>, paid: Partial<PopupMessageBox>): void {
    if (outcome.kind === 'unclear') {
      // Only an unclear outcome allows another press on the same page. After a refusal or a
      // success the flag stays set, and the box leads away.
      this.isCharging = false;
      tellChange('PAYMENT', outcome);
    } else if (outcome.kind === 'refused') {
      const message = changeText('PAYMENT', outcome);
      showBox('FAILED_PAID_UNPAID_FEE', { message, rightButtonFn: goMain });
    } else showBox('PAID_UNPAID_FEE', paid);
  }

  /**
   * Run by `leave` through the point, or by the box as it unmounts if the page was gone before the
   * outcome.
   */
  private goOn = (): void => void ExcuteDynamicFunction({ function: this.props.afterPaidFn });

  private leave = (): boolean => {
    const { afterPaidFn } = this.props;
    const key = 'MAIN_VEIW_FOCUSED';
    ForceUpdateItemPresenterReference({ itemKey: 'UserDataStore' });
    // Cleared before moving, so that goOn waits for the coming arrival and not for one that has
    // already happened.
    SetInitializePoint({ key, set: false });
    // Only an explicit false goes back one page. A plain function, or a block without goMain,
    // leads to the main view.
    if (isRecord(afterPaidFn) && afterPaidFn.goMain === false) {
      // The point is set here once the way back is finished, which releases goOn.
      NavigationGoBack({ target: this, onFinished: () => SetInitializePoint({ key }) });
    } else GoMain();
    // With nothing to go on with, the rider just leaves.
    if (isValidObject(afterPaidFn)) onSet(key, this.goOn);
    return true;
  };

  /**
   * Text gets the style of a value, and isWarning colours only text. Any other node, such as the
   * vehicle's serial, is placed as it is.
   */
  private renderRow(name: string, value: ReactNode, isWarning = false): ReactNode {
    return (
      <View style={[styles.row, { minHeight: ScaleSize(32) }]}>
        <StyledText style={[styles.name, { fontSize: ScaleSize(14) }]}>{name}</StyledText>
        {typeof value === 'string' ? (
          <StyledText style={[styles.value, { fontSize: ScaleSize(14) }, isWarning && styles.warning]}>
            {value}
          </StyledText>
        ) : (
          value
        )}
      </View>
    );
  }

  render(): ReactNode {
    // Without an order the amounts are empty texts. The row of the return fee appears only above
    // 0: a missing fee compares as undefined > 0, which is false.
    const { start_time, end_time, scooter_number, total_amount, pay_amount, return_cost } = this.props.order ?? {};
    const minutes = TimeDiffInMinute(end_time, start_time);
    return (
      <View style={styles.page}>
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.total}>
            <StyledText style={{ fontSize: ScaleSize(16) }}>{title('UNPAID_FEE')}</StyledText>
            <StyledText style={[styles.amount, { fontSize: ScaleSize(36), lineHeight: ScaleSize(48) }]}>
              {total_amount?.display_value ?? ''}
            </StyledText>
          </View>
          {this.renderRow(item('START_DATE'), TimeStampToString(end_time, 'LL'))}
          {this.renderRow(item('VEHICLE_ID'), scooter_number ? VehicleSerialS(scooter_number) : '')}
          {this.renderRow(item('START_TIME'), TimeStampToString(start_time, 'A h:mm'))}
          {this.renderRow(item('RIDING_TIME'), `${minutes} ${APP_TEXT('APP_COMMON', 'DATE', 'MIN')}`)}
          {this.renderRow(title('RIDING_FEE'), pay_amount?.display_value ?? '')}
          {return_cost?.value > 0 && this.renderRow(title('WITHDRAW_FEE'), return_cost?.display_value ?? '')}
          {this.renderRow(title('PAY_INFO'), title('PAY_FAILED'), true)}
        </ScrollView>
        <View style={[styles.bottom, { paddingBottom: Math.max(GetIPhoneXBottomSpace(), 16) }]}>
          {ShowColorButton({
            text: APP_TEXT('ACCOUNT', 'BUTTON', 'PAY_UNPAID_FEE'),
            buttonColor: APP_COLOR.buttonOK,
            buttonHeight: 56,
            buttonStyle: styles.button,
            textStyle: styles.buttonText,
            onButtonPress: () => this.press(),
          })}
          <StyledText style={[styles.footnote, { fontSize: ScaleSize(12) }]}>
            {APP_TEXT('ACCOUNT', 'MESSAGE', 'AUTO_PAY_UNPAID_FEE')}
          </StyledText>
        </View>
      </View>
    );
  }
}

/**
 * These sizes are fixed. Those that go through ScaleSize are worked out at each render and laid
 * over these styles.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { padding: 20, gap: 4 },
  total: { ...lightAllBorder, borderWidth: 1, borderRadius: 12, padding: 20, marginBottom: 16, alignItems: 'center' },
  amount: { ...systemWeights.bold, marginTop: 4 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  name: { color: APP_COLOR.KIVOTER.GREY[800] },
  value: { flexShrink: 1, textAlign: 'right' },
  warning: { color: APP_COLOR.appRed },
  bottom: { paddingHorizontal: 20, gap: 8 },
  button: { borderRadius: 8 },
  buttonText: { color: APP_COLOR.appWhite, fontSize: 16, ...systemWeights.bold },
  footnote: { textAlign: 'center', color: APP_COLOR.KIVOTER.GREY[800] },
});
