import { StyleSheet, View } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import type { Answers, Booster } from '../../api/answers';
import { isUnanswered, type ApiError } from '../../api/errors';
import { failureText } from '../../api/failureText';
import { ExcuteAppFunction } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { GetUserDataStoreField, SetUserDataStoreField } from '../../foundation/user/store';
import { isRecord, isValidNumber, isValidString, Sprintf, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { ShowPopupViewer } from '../../navigation/viewers';
import { ShowPopupMessageBox, ShowResultMessageBox } from '../../script/view/messageBoxes';
import { BoosterPurchasePopup } from './BoosterPurchasePopup';
import { paymentRow, popupText } from './paymentRow';

type Purchase = Answers['PURCHASE_BOOSTER'];
type Kind = 'issued_coupon' | 'issued_credit';

const LEAVING = 250;
const GONE = 100;

export function outcomeOf({ user_info: account }: Partial<Purchase>): { kind?: Kind; amount?: unknown } {
  const { additional_coupon: coupons, additional_deposit: credit } = account ?? {};
  if (isValidNumber(coupons) && coupons > 0) return { kind: 'issued_coupon', amount: coupons };
  if (isValidNumber(credit?.value) && credit.value > 0) return { kind: 'issued_credit', amount: credit.display_value };
  return {};
}

function showPurchase(navigation: Navigation, answer: Purchase): void {
  ExcuteAppFunction('ShowMenu', false);
  const account = answer.user_info as AnyRecord | undefined;
  for (const field of ['available_deposit', 'my_booster', 'new_coupon']) {
    if (account?.[field] !== undefined) SetUserDataStoreField(field, account[field]);
  }
  ForceUpdateItemPresenterReference({ itemKey: 'UserDataStore' });
  const { kind, amount } = outcomeOf(answer);
  ShowResultMessageBox(navigation, {
    title: popupText('title', 'purchased'),
    tltleStyle: styles.title,
    customIcon: 'checkcircle_bg',
    iconStyle: { color: APP_COLOR.appGreen },
    message: kind ? Sprintf(popupText('message', kind), amount) : '',
    messageStyle: { lineHeight: 22 },
    child: (
      <View style={styles.payment}>
        {paymentRow(
          APP_TEXT('APP_COMMON', 'PAYMENT_TYPE'),
          GetUserDataStoreField('primary_pay_method_info^title') ?? '',
        )}
        {paymentRow(
          APP_TEXT('APP_COMMON', 'PAYMENT_FEE'),
          `${popupText('title', 'vat_include')} ${answer.price ?? ''}`,
          true,
        )}
      </View>
    ),
    leftButtonText: popupText('button', 'purchased_booster_left'),
    leftButtonColor: popupText('button_color', 'purchased_booster_left') || undefined,
    ...(kind && {
      rightButtonText: popupText('button', kind),
      rightButtonColor: APP_COLOR.appGreen,
      rightAction: popupText('button_action', kind) || undefined,
    }),
  });
}

function showRefusal(navigation: Navigation, failure: ApiError): void {
  ShowPopupMessageBox(navigation, {
    modal: true,
    // Without an answer nobody knows that it has failed.
    title: isUnanswered(failure) ? undefined : APP_TEXT('ACCOUNT', 'TITLE', 'PAY_FAILED'),
    tltleStyle: styles.title,
    customIcon: 'exclamation',
    iconStyle: { color: '#E53935' },
    message: failureText(failure),
    rightButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'OK'),
    rightButtonColor: '#E53935',
    rightButtonFn: () => true,
  });
}

type Hooks = {
  onClosed?: () => void;
  /** Nobody knows whether it was bought: the lists are to be read again. */
  onUnknown?: () => void;
};

/** Sells a pass, and tells what it brought. */
export function ShowBoosterPurchasePopup(
  navigation: Navigation | undefined,
  booster: Booster,
  { onClosed, onUnknown }: Hooks = {},
): void {
  if (!navigation) return;
  ShowPopupViewer({
    navigation,
    Element: BoosterPurchasePopup,
    properties: { booster },
    transitionType: 'fadeIn',
    onClosed,
    closeFn: (result?: unknown) => {
      if (!isRecord(result)) return;
      if (!isValidNumber(result.errCode)) {
        if (!isValidString(result.message)) setTimeout(showPurchase, GONE, navigation, result);
        return;
      }
      if (isValidString(result.message)) setTimeout(showRefusal, LEAVING, navigation, result);
      if (isUnanswered(result)) onUnknown?.();
    },
  });
}

const styles = StyleSheet.create({
  title: { fontSize: 20, lineHeight: 28 },
  payment: {
    alignSelf: 'stretch',
    width: '100%',
    paddingHorizontal: 20,
    paddingTop: 12,
    marginTop: 12,
    gap: 8,
    borderTopWidth: 1,
    borderTopColor: '#E0E0E0',
  },
});
