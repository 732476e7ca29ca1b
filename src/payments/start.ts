import { onRefresh } from '../foundation/refresh';
import { whenOpened } from '../navigation/whenOpened';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { PaymentGateFunctions } from './beforeRide';
import { CardFunctions, settleOpenCard } from './cards/register';
import { PaymentMethodsManagementFunctions } from './commands';
import { settleOpenDebt } from './debt/payDebt';

/** A payment may have been under way when the app was closed. */
function settleMoney(): void {
  void settleOpenDebt();
  void settleOpenCard();
}

/** Makes the payment pages known by their names. Call it once, after the script engine has started. */
export function StartPaymentsModule(): void {
  RegisterCommandGroups(PaymentMethodsManagementFunctions, PaymentGateFunctions, CardFunctions);
  // The account has been read: somebody is logged in, and the service can be reached.
  onRefresh('UPDATED_USER_INFO', settleMoney);
  AddDynamicComponents({
    PaymentMethodsManagementScreen: whenOpened(
      'PaymentMethodsManagementScreen',
      () => import('./methods/PaymentMethodsManagementScreen'),
    ),
    NavigationButtonForTogglePaymentMethodsEditMode: whenOpened(
      'NavigationButtonForTogglePaymentMethodsEditMode',
      () => import('./methods/NavigationButtonForTogglePaymentMethodsEditMode'),
    ),
    UnpaidRidingItemView: whenOpened('UnpaidRidingItemView', () => import('./debt/UnpaidRidingItemView')),
    CreditCardEditor: whenOpened('OldCreditCardEditor', () => import('./cards/OldCreditCardEditor')),
    MyCreditCardInfo: whenOpened('MyCreditCardInfo', () => import('./cards/MyCreditCardInfo')),
  });
}
