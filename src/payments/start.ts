import { RegisterItemPresenter } from '../foundation/refresh';
import { whenOpened } from '../navigation/whenOpened';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { PaymentGateFunctions } from './beforeRide';
import { CardFunctions } from './cards/register';
import { PaymentMethodsManagementFunctions } from './commands';
import { settleOpenDebt } from './debt/payDebt';

/** Makes the payment pages known by their names. Call it once, after the script engine has started. */
export function StartPaymentsModule(): void {
  RegisterCommandGroups(PaymentMethodsManagementFunctions, PaymentGateFunctions, CardFunctions);
  // The account has been read: somebody is logged in, and the service can be reached.
  RegisterItemPresenter({
    reference: { forceUpdate: () => void settleOpenDebt() },
    itemKey: 'UPDATED_USER_INFO',
    componentName: 'OpenDebtPayment',
  });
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
