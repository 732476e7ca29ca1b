import { whenOpened } from '../navigation/whenOpened';
import { RegisterCommandGroups } from '../script/commands/group';
import { AddDynamicComponents } from '../script/engine/components';
import { PaymentGateFunctions } from './beforeRide';
import { CardFunctions } from './cards/register';
import { PaymentMethodsManagementFunctions } from './commands';

/** Makes the payment pages known by their names. Call it once, after the script engine has started. */
export function StartPaymentsModule(): void {
  RegisterCommandGroups(PaymentMethodsManagementFunctions, PaymentGateFunctions, CardFunctions);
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
