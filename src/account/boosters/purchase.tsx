import { StyleSheet, View } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import type { Booster } from '../../api/answers';
import { UNCLEAR } from '../../api/certain';
import { changeText, tellChange } from '../../api/failureText';
import { app } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { SetUserDataStoreField } from '../../foundation/user/store';
import { isValidNumber, Sprintf, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetCurNavigation } from '../../navigation/registry';
import { ShowPopupViewer } from '../../navigation/viewers';
import { ShowPopupMessageBox, ShowResultMessageBox } from '../../script/view/messageBoxes';
import { GetAccountInfo } from '../accountFunctions';
import type { CardOperations } from './BoosterItemCard';
import { BoosterPurchasePopup } from './BoosterPurchasePopup';
import { PurchaseBooster, purchases, type Purchase, type Sale } from './buy';
import { paymentRow, paymentTypeRow, popupText } from './paymentRow';

type Kind = 'issued_coupon' | 'issued_credit';

const LEAVING = 250;
const GONE = 100;

export function broughtBy({ user_info: account }: Purchase): { kind?: Kind; amount?: unknown } {
  const { additional_coupon: coupons, additional_deposit: credit } = account ?? {};
  if (isValidNumber(coupons) && coupons > 0) return { kind: 'issued_coupon', amount: coupons };
  if (isValidNumber(credit?.value) && credit.value > 0) return { kind: 'issued_credit', amount: credit.display_value };
  return {};
}

function takeAccount({ user_info: account }: Purchase = {}): void {
  if (!account) GetAccountInfo();
  for (const field of ['available_deposit', 'my_booster', 'new_coupon'] as const) {
    if (account?.[field] !== undefined) SetUserDataStoreField(field, account[field]);
  }
  ForceUpdateItemPresenterReference({ itemKey: 'UserDataStore' });
}

function showPurchase(answer: Purchase): void {
  app.ShowMenu(false);
  const { kind, amount } = broughtBy(answer);
  ShowResultMessageBox(GetCurNavigation(), {
    title: popupText('title', 'purchased'),
    tltleStyle: styles.title,
    customIcon: 'checkcircle_bg',
    iconStyle: { color: APP_COLOR.appGreen },
    message: kind ? Sprintf(popupText('message', kind), amount) : '',
    messageStyle: { lineHeight: 22 },
    child: (
      <View style={styles.payment}>
        {paymentTypeRow()}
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

function showRefusal(message: string): void {
  ShowPopupMessageBox(GetCurNavigation(), {
    modal: true,
    title: APP_TEXT('ACCOUNT', 'TITLE', 'PAY_FAILED'),
    tltleStyle: styles.title,
    customIcon: 'exclamation',
    iconStyle: { color: '#E53935' },
    message,
    rightButtonText: APP_TEXT('APP_COMMON', 'BUTTON', 'OK'),
    rightButtonColor: '#E53935',
    rightButtonFn: () => true,
  });
}

/** Tells how a purchase ended. */
export function tellSale(sale: Sale, known: Purchase): void {
  if (sale.kind === 'done') takeAccount(sale.answer);
  purchases.tell(sale, () => {
    if (sale.kind === 'done') showPurchase({ ...known, ...sale.answer });
    else if (sale.kind === 'unclear') tellChange('PAYMENT', sale);
    else {
      const message = changeText('PAYMENT', sale);
      if (message) showRefusal(message);
    }
  });
}

/** Sells a pass, and tells what it brought. */
export async function ShowBoosterPurchasePopup(
  navigation: Navigation | undefined,
  booster: Booster & CardOperations,
): Promise<void> {
  if (!navigation) return;
  if (await purchases.isOpen()) {
    tellChange('PAYMENT', UNCLEAR);
    void purchases.settle();
    return;
  }
  const tell = (sale: Sale) => tellSale(sale, { price: booster.discount_price });
  booster.selectBoosterItem?.(true);
  ShowPopupViewer({
    navigation,
    Element: BoosterPurchasePopup,
    properties: {
      booster,
      buy: async (terms?: AnyRecord) => {
        const sale = await PurchaseBooster(booster, terms, tell);
        setTimeout(tell, sale.kind === 'done' ? GONE : LEAVING, sale);
      },
    },
    transitionType: 'fadeIn',
    onClosed: () => booster.selectBoosterItem?.(false),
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
